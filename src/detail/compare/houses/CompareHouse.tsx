/*
 * Draws a comparison as a table with one column per house: a card on top, and below it the values
 * of the rows that the model lets through. The screen makes the model and hands its state to
 * `ComparisonTable`, which gets the cards and cells as render functions. Taps go back to the
 * model, and the changed state redraws what has read it. Cards and values are observers of their
 * own, since those functions run outside the render of the screen.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ComparableHouse } from '#/core/records/house';
import { RENT } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { notFormatSalePrice } from '#/services/money';
import { Icon } from '#/ui/Icon';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { ChoiceMark } from '#/ui/row/ChoiceMark';
import { Cover } from '#/ui/row/Cover';
import { labelled, withUnit } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { ComparisonTable } from '../ComparisonTable';
import { PinBadge, RemoveButton } from '../controls';
import { CompareHouseModel, maxDataLength } from './CompareHouse.model';
import type { HouseRow } from './houseRows';

export default observer(function CompareHouseScreen(params: RouteParams['compareHouse']) {
  const comparison = useModel((visit) => new CompareHouseModel(visit, params));
  // `addSlot` is false while four houses are shown. `comparison.add` is handed over as a bare
  // function and needs the binding to its model, while the two options are wrapped so that each
  // can pass its own name.
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title="房源对比" />
      <WhenLoaded record={comparison.answers} waiting={<View />} none={null}>
        {() => (
          <ComparisonTable
            strips={comparison.strips}
            rows={comparison.rows}
            items={comparison.houses}
            pinned={comparison.pinned}
            columnWidth={135}
            cardHeight={220}
            corner={
              <>
                <Option
                  name="隐藏相同"
                  isOn={comparison.hidesSame}
                  onPress={() => comparison.toggleOption('hidesSame')}
                />
                <Option
                  name="标记最优"
                  isOn={comparison.marksBest}
                  onPress={() => comparison.toggleOption('marksBest')}
                />
              </>
            }
            card={(house) => <HouseCard comparison={comparison} house={house} />}
            cell={(row, house) => <Value comparison={comparison} row={row} house={house} />}
            addSlot={comparison.canAdd && <AddSlot onPress={comparison.add} />}
          />
        )}
      </WhenLoaded>
    </RenderRoot>
  );
});

/**
 * One of the switches in the corner of the table. `ChoiceMark` takes a number, so off becomes 0
 * and on becomes 1.
 */
function Option({ name, isOn, onPress }: { name: string; isOn: boolean; onPress: () => void }) {
  return (
    <Tap role="checkbox" label={name} aria-checked={isOn} onPress={onPress} style={styles.option}>
      <ChoiceMark state={Number(isOn)} size={14} />
      <Text style={styles.optionName}>{name}</Text>
    </Tap>
  );
}

interface HouseProps {
  comparison: CompareHouseModel;
  house: ComparableHouse;
}

const HouseCard = observer(function HouseCard({ comparison, house }: HouseProps) {
  const isPinned = house === comparison.pinned;
  // No price or a price of 0 leaves the line blank. In a rent comparison this value isn't used;
  // the line shows `rentPrice`.
  const salePrice = house.price ? notFormatSalePrice(house.price) : '';
  // The delete button lies beside the tap area, not inside it, so that deleting doesn't open the
  // house. It is absent for the pinned house and when one house is left, by the same test with
  // which `delete` refuses.
  return (
    <View style={styles.card}>
      <PinBadge
        label={isPinned ? '已钉住' : '钉在左侧'}
        isPinned={isPinned}
        onPress={() => comparison.togglePin(house)}
      />
      <View>
        <Tap onPress={() => comparison.open(house)}>
          <Cover source={house.coverImage} style={styles.cover} />
          <Text numberOfLines={1} style={styles.name}>
            {house.title || house.estateName}
          </Text>
          <Text numberOfLines={1} style={styles.layout}>
            {withUnit(house.room, '室') + withUnit(house.hall, '厅') + labelled(' ', house.buildingArea, 'm²')}
          </Text>
          <Text numberOfLines={1} style={styles.facts}>
            {withUnit(house.orientation, '/') + (house.decorate ?? '')}
          </Text>
          <Text numberOfLines={1} style={styles.price}>
            {comparison.tradeType === RENT ? withUnit(house.rentPrice, '元/月') : salePrice}
          </Text>
        </Tap>
        {comparison.canDelete(house) && <RemoveButton label="删除房源" onPress={() => comparison.delete(house)} />}
      </View>
    </View>
  );
});

function AddSlot({ onPress }: { onPress: () => void }) {
  return (
    <Tap onPress={onPress} style={styles.addSlot}>
      <Icon name="plus" size={32} color={CColor.CommonPurple} />
      <Text style={styles.addTitle}>添加房源</Text>
      <Text style={styles.facts}>{`最多可添加${maxDataLength}个`}</Text>
    </Tap>
  );
}

/**
 * Draws one cell. Title rows have no `text`, and undefined or 0 becomes an empty string. Prose
 * returns before the mark is asked for: its rows have no key and could never be best.
 */
const Value = observer(function Value({ comparison, row, house }: HouseProps & { row: HouseRow }) {
  const text = row.text?.(house) || '';
  if (row.look === 'prose') {
    // Prose rows have a fixed height of 180, so a longer text scrolls inside its cell; on Android
    // that needs `nestedScrollEnabled` when the cell sits in another scroll view.
    return (
      <ScrollView nestedScrollEnabled contentContainerStyle={styles.prose}>
        <Text style={styles.proseText}>{text}</Text>
      </ScrollView>
    );
  }
  const isMarked = comparison.isMarked(row, house);
  return (
    <View testID={isMarked ? 'best' : undefined} style={[styles.value, isMarked && styles.best]}>
      <Text numberOfLines={2} style={row.look === 'price' ? styles.largePrice : styles.valueText}>
        {text}
      </Text>
    </View>
  );
});

/**
 * Picture and text of a card take 84 + 6 + 20 + 19 + 17 + 22 = 168 of the 220 given as
 * `cardHeight`. With the gap of 8 that leaves 44 for the pin badge and any space around the card,
 * so a larger line height here eats into it.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  option: { ...CFlex.row, ...CFlex.cc, alignSelf: 'stretch', gap: 4, height: 44 },
  optionName: { fontSize: 12, color: CColor.CommonBlack },
  card: { gap: 8 },
  cover: { height: 84, marginBottom: 6 },
  name: { fontSize: 13, lineHeight: 20, fontWeight: 'bold', color: CColor.CommonBlack },
  layout: { fontSize: 12, lineHeight: 19, color: CColor.CommonBlack },
  facts: { fontSize: 11, lineHeight: 17, color: CColor.CommonDarkGray },
  price: { fontSize: 15, lineHeight: 22, fontWeight: 'bold', color: CColor.CommonRed },
  addSlot: {
    ...CFlex.cc,
    flex: 1,
    borderRadius: 8,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#C9C9FB',
    backgroundColor: '#FAFAFF',
  },
  addTitle: { marginTop: 10, marginBottom: 2, fontSize: 14, color: CColor.CommonPurple },
  value: { ...CFlex.cc, flex: 1, paddingHorizontal: 6 },
  best: { backgroundColor: '#EAEEF9' },
  valueText: { textAlign: 'center', fontSize: 12, lineHeight: 16, color: CColor.CommonBlack },
  largePrice: { fontSize: 18, fontWeight: 'bold', color: CColor.CommonRed },
  prose: { padding: 10 },
  proseText: { fontSize: 12, lineHeight: 19, color: CColor.CommonBlack },
});
