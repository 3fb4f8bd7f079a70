/*
 * Builds the guide page: a head picture with entry buttons on it, the body pictures below and a
 * footer that leads to the rules and the tasks. The pictures come from the model, which picks them
 * by the same owner flag that decides here about the owners' entry. Because the component is an
 * observer, pictures and entries change together once that flag arrives.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { Picture } from '#/ui/Picture';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { openCoinRules } from '../coins/rules';
import type { PosterHouseModel } from './PosterHouse.model';
import { PosterPage } from './PosterPage';

const PICTURES = `${IMAGE_OTHER_URL}/corvel_coin_top_house`;

/**
 * Each place is the React key and also part of the picture's name, as in `_btn_left.png`, so it
 * must be unique and have a picture.
 */
const ENTRIES = [
  { place: 'left', label: '房源置顶', forOwners: true, open: () => push('citySaleHouseList', { type: 4 }) },
  { place: 'center', label: '兑换津贴', open: () => push('myCoinUse') },
  { place: 'right', label: '我的津贴', open: () => push('myCoinUse') },
];

/** What coins are good for, told differently to owners and to other customers. */
export const CoinGuide = observer(function CoinGuide({ page }: { page: PosterHouseModel }) {
  const { head, body } = page.guidePictures;
  // Entries without forOwners pass for everybody. Until the owner flag is known to be true two
  // entries share the row; an owner then gets a third on the left.
  const entries = ENTRIES.filter(({ forOwners }) => !forOwners || page.isOwner.value);
  // Only the body pictures wait for the configuration. The footer stands outside WhenLoaded, so
  // rules and tasks can be reached without it.
  const below = (
    <>
      <WhenLoaded record={page.config} none={null}>
        {() => (
          <View style={styles.body}>
            {body.map(({ url }, place) => (
              <Picture key={place} source={url} style={{ height: place === 0 ? 500 : 400 }} />
            ))}
          </View>
        )}
      </WhenLoaded>
      <View style={styles.footer}>
        <Picture source={`${PICTURES}_footer_bg.png`} fit="fill" style={StyleSheet.absoluteFill} />
        <Tap hitSlop={10} onPress={openCoinRules}>
          <Text style={styles.rules}>{'更多详情，请查看活动规则>'}</Text>
        </Tap>
        <SubmitButton label="做任务领津贴" onPress={page.openTasks} style={styles.tasks} />
      </View>
      <SafeBottom />
    </>
  );
  return (
    <PosterPage poster={head} height={300} below={below}>
      <View style={styles.entries}>
        {entries.map(({ place, label, open }) => (
          <Tap key={place} label={label} onPress={open} style={styles.entry}>
            <Picture source={`${PICTURES}_btn_${place}.png`} style={styles.entryPicture} />
          </Tap>
        ))}
      </View>
    </PosterPage>
  );
});

/**
 * The body's 1330 fits three pictures, 500 + 400 + 400, and leaves 30, which space-evenly splits
 * into four gaps of 7.5. More pictures make it grow and leave no gaps.
 */
const styles = StyleSheet.create({
  entries: { ...CFlex.row, gap: 10, height: 62, marginTop: 'auto', marginHorizontal: 14 },
  entry: { flex: 1, justifyContent: 'center' },
  entryPicture: { height: 42 },
  body: { minHeight: 1330, justifyContent: 'space-evenly', backgroundColor: '#F2F9FF' },
  footer: { ...CFlex.cc, height: 133 },
  rules: { fontSize: 14, color: '#6B4514' },
  tasks: { marginTop: 16, marginHorizontal: 38, borderRadius: 24, backgroundColor: CColor.CommonOrginRed },
});
