/*
 * Draws an area filter as up to three columns, each filled by the choice to its left. The roots
 * come from the filter's options, the districts from the children of `selectedData`, and the
 * sub-areas from `areas`. Nothing is kept in the component: each tap goes through `bar.change`,
 * and the columns follow from the changed filter. The row with reset and confirm appears only
 * where the surrounding panel has none of its own.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '#/ui/Icon';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { emptied, type FilterOption, holds, isChosen, isSame, optionsOf, toggled } from '../filterItem';
import { chosenText } from './OptionChips';
import { ConfirmRow, OptionLine, type PanelProps } from './PanelFrame';

/** City, district and sub-areas side by side. */
export function AreaPanel({ bar, item, withConfirm }: PanelProps) {
  // A shop list's filter has neither `areas` nor `values`; the defaults let it draw two columns.
  const { selectedData, areas = [], values = [] } = item;
  // The test is on `item.areas`, not on the defaulted `areas`: an empty list still means that the
  // filter has a third column, a missing one that it must not get any. A district without children
  // closes the column.
  const chooseDistrict = (district: FilterOption) =>
    bar.change(item, { value: district, ...(item.areas && { areas: district.children ?? [] }) });

  // A tap on a root empties the filter before opening it, because the district and ticks belong to
  // the former root. The sub-areas are ticked one by one through `toggled`: a first tap on 肖坝 adds
  // 'xiaoba' to `values`, a second takes it out.
  return (
    <>
      <View style={styles.columns}>
        <ScrollView style={styles.roots}>
          {optionsOf(item).map((root, index) => (
            <OptionLine
              key={index}
              label={root.name}
              isChosen={isSame(root.value, selectedData?.value)}
              onPress={() => bar.change(item, { ...emptied(item), selectedData: root })}
              style={styles.line}
            />
          ))}
        </ScrollView>
        <ScrollView style={[styles.districts, areas.length > 0 && styles.narrow]}>
          {selectedData?.children?.map((district, index) => (
            <OptionLine
              key={index}
              label={district.name}
              isChosen={isChosen(item, district)}
              onPress={() => chooseDistrict(district)}
              style={styles.line}
            />
          ))}
        </ScrollView>
        {areas.length > 0 && (
          <ScrollView style={styles.areas}>
            {areas.map((area, index) => (
              <SubArea
                key={index}
                name={area.name}
                isTicked={holds(values, area)}
                onPress={() => bar.change(item, { values: toggled(values, area) })}
              />
            ))}
          </ScrollView>
        )}
      </View>
      {withConfirm && <ConfirmRow onReset={() => bar.clearItem(item)} onConfirm={() => bar.confirm('region')} />}
    </>
  );
}

/**
 * The whole row is the checkbox, and the box at its end is only drawn. The tick comes from the
 * parent, so a tap shows once `values` has changed.
 */
function SubArea({ name, isTicked, onPress }: { name?: string; isTicked: boolean; onPress: () => void }) {
  return (
    <Tap role="checkbox" aria-checked={isTicked} onPress={onPress} style={[styles.line, styles.area]}>
      <Text numberOfLines={1} style={[styles.areaName, isTicked && chosenText]}>
        {name}
      </Text>
      <View style={[styles.box, isTicked && styles.ticked]}>
        {isTicked && <Icon name="check" size={12} color={CColor.CommonWhite} />}
      </View>
    </Tap>
  );
}

/**
 * The fixed height makes long columns scroll on their own. The roots keep their 80, and the
 * districts fill the rest until `narrow`, later in the style list, holds them at 100 to make room
 * for the sub-areas.
 */
const styles = StyleSheet.create({
  columns: { flexDirection: 'row', height: 235 },
  roots: { flexGrow: 0, flexShrink: 0, width: 80, backgroundColor: '#efefef' },
  districts: { flexGrow: 1, flexBasis: 0, backgroundColor: '#f7f7f7' },
  narrow: { flexGrow: 0, flexBasis: 100 },
  areas: { flexGrow: 1, flexBasis: 0 },
  line: { height: 35 },
  area: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 15 },
  areaName: { flex: 1, fontSize: 13, color: CColor.CommonBlack },
  box: {
    width: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 3,
    borderColor: CColor.CommonWhiteGray,
  },
  ticked: { borderColor: CColor.CommonPurple, backgroundColor: CColor.CommonPurple },
});
