/*
 * Draws one home as a card: a row that opens the house detail, with two buttons below it for
 * contacting someone about the home. The texts come from activityTexts and the shared row helpers,
 * while the contact actions come from the caller. The buttons lie outside the ListRow, so a tap on
 * them is not a tap on the row.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { RealHouse } from '#/core/records/house';
import { RENT } from '#/core/records/house';
import { OutlinedButton } from '#/home/OutlinedButton';
import { companion } from '#/services/herAgents';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { ListRow } from '#/ui/row/frames';
import { ChipLine, Facts, Title } from '#/ui/row/lines';
import { Price, PriceLine } from '#/ui/row/Price';
import { Chip, getTagName } from '#/ui/row/tags';
import { withUnit } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { activityBadge, activityFacts, propertyName } from './activityTexts';

/**
 * Both callbacks receive the whole record, so one pair of functions can serve every card of a
 * list.
 */
interface Props {
  house: RealHouse;
  onConsult: (house: RealHouse) => void;
  onCall: (house: RealHouse) => void;
}

/**
 * The estate name is preferred, and an empty one falls back to the title as a missing one does.
 * The trade type decides which price field is read: rentPrice in 元/月 for RENT, otherwise price in
 * 万.
 */
export function ActivityHouseCard({ house, onConsult, onCall }: Props) {
  const { tradeType, guid } = house;
  // This may be an empty string, which is turned into false below so that no empty chip is drawn.
  const kind = propertyName(house);
  return (
    <View style={styles.card}>
      <ListRow
        onPress={() => push('houseDetail', { tradeType, guid, ...companion() })}
        style={styles.row}
        cover={
          <Cover source={house.coverImage} style={styles.cover}>
            <CoverBadge text={activityBadge(house)} />
          </Cover>
        }
      >
        <View style={styles.titleLine}>
          <Title text={house.estateName || house.title} style={styles.title} />
          {!!kind && <Chip text={kind} style={styles.kind} />}
        </View>
        <Facts text={activityFacts(house)} />
        <ChipLine chips={getTagName(house.tag)} />
        <PriceLine aside={withUnit(house.unitPrice, '元/平')}>
          {tradeType === RENT ? (
            <Price amount={house.rentPrice} unit="元/月" />
          ) : (
            <Price amount={house.price} unit="万" />
          )}
        </PriceLine>
      </ListRow>
      <View style={styles.buttons}>
        <OutlinedButton title="在线咨询" color={CColor.CommonOrgin} onPress={() => onConsult(house)} />
        <OutlinedButton title="电话咨询" color={CColor.CommonOrgin} onPress={() => onCall(house)} />
      </View>
    </View>
  );
}

/**
 * The card hides its overflow so that the row and the buttons are clipped to the rounded corners.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: 12,
    marginBottom: 12,
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: CColor.CommonWhite,
  },
  row: { paddingHorizontal: 12, paddingBottom: 8 },
  cover: { width: 100, height: 80 },
  titleLine: { ...CFlex.row, ...CFlex.sc, gap: 6 },
  title: { fontSize: 18, lineHeight: 24 },
  kind: { marginRight: 0, marginBottom: 0, backgroundColor: '#FFF0E7', color: CColor.CommonOrgin },
  buttons: {
    ...CFlex.row,
    ...CFlex.ec,
    gap: 10,
    marginHorizontal: 12,
    paddingVertical: 10,
    borderTopWidth: 1,
    borderTopColor: CColor.CommonBackground,
  },
});
