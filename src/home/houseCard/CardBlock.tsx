/*
 * Shows the state of the page model's `card` in one of three ways: nothing, an offer to create a
 * card, or the card's conditions with its buttons. Creating, editing and removing are left to the
 * model, whose changes draw the block again. `blocks` holds the look that other blocks of the page
 * reuse.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { appPictures } from '#/ui/appPictures';
import { budgetFigures } from '#/ui/house/houseCard/budgetFigures';
import { HouseCardCommon, HouseCardLine } from '#/ui/house/houseCard/HouseCardCommon';
import { Icon, type IconName } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { HouseCardListModel } from './HouseCardList.model';

/** What the card asks for, or the offer to make one; neither while it is not known whether there is one. */
export const CardBlock = observer(function CardBlock({ page }: { page: HouseCardListModel }) {
  const { card } = page;
  // `undefined` and `null` mean different things here. A plain check for a falsy card would offer
  // to create one before the answer is known.
  if (card === undefined) return null;
  if (card === null) return <CreateBlock onCreate={page.create} />;

  // Past both returns the card is a real object. When no budget comes out of it, the price line is
  // left out altogether.
  const budget = budgetFigures(card);
  // A card for rent can be deleted but has no edit button, and its budget is labelled 租金 instead
  // of 总价.
  return (
    <View role="group" aria-label="我的找房条件" style={[blocks.card, styles.block]}>
      <View style={styles.header}>
        <Text role="heading" style={[blocks.heading, styles.title]}>
          我的找房条件
        </Text>
        {!page.isRent && <IconButton label="修改找房卡" icon="edit" onPress={page.edit} />}
        <IconButton label="删除找房卡" icon="delete" onPress={page.remove} />
      </View>
      {!!budget && (
        <HouseCardLine picture="house_card_price.png" text={`${page.isRent ? '租金' : '总价'}  ${budget}`} />
      )}
      <HouseCardCommon data={card} />
    </View>
  );
});

function CreateBlock({ onCreate }: { onCreate: () => void }) {
  return (
    <View style={[blocks.card, styles.block, CFlex.cc]}>
      <Picture source={appPictures['house_card_im_create.png']} style={styles.picture} />
      <Text style={styles.noCard}>当前城市下，您还没有找房卡</Text>
      <Text style={styles.hint}>快去生成吧</Text>
      <Tap onPress={onCreate} style={styles.create}>
        <Text style={styles.createText}>开始生成</Text>
      </Tap>
    </View>
  );
}

/**
 * The icon has no text, so `label` is what names the button.
 */
function IconButton({ label, icon, onPress }: { label: string; icon: IconName; onPress: () => void }) {
  return (
    <Tap label={label} onPress={onPress} style={styles.iconButton}>
      <Icon name={icon} size={20} color={CColor.CommonGeneralGray} />
    </Tap>
  );
}

/** What the blocks of the card page share. */
export const blocks = StyleSheet.create({
  card: { borderRadius: 10, backgroundColor: CColor.CommonWhite },
  heading: { fontSize: 17, lineHeight: 24, fontWeight: 'bold', color: CColor.CommonBlack },
});

/**
 * The header's margin of -12 makes up for the empty rim of the icon buttons. A 20-wide icon
 * centred in 44 has 12 on each side; the block's padding of 16 less 12 puts the button 4 from the
 * edge, and 4 + 12 lines the icon up with the padding at 16.
 */
const styles = StyleSheet.create({
  block: { marginTop: -14, marginHorizontal: 12, paddingHorizontal: 16, paddingTop: 6, paddingBottom: 16 },
  header: { ...CFlex.row, ...CFlex.sc, marginRight: -12 },
  title: { flex: 1 },
  iconButton: { ...CFlex.cc, width: 44, height: 44 },
  picture: { width: 180, height: 160 },
  noCard: { fontSize: 15, fontWeight: 'bold', color: CColor.CommonBlack },
  hint: { marginTop: 6, fontSize: 13, color: CColor.CommonDarkGray },
  create: {
    ...CFlex.cc,
    width: 180,
    height: 44,
    marginTop: 16,
    marginBottom: 6,
    borderRadius: 22,
    borderWidth: 1,
    borderColor: CColor.CommonBlue,
  },
  createText: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonBlue },
});
