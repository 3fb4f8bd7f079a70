/*
 * Draws the row of entries over a FilterBarModel and tells the model which one was tapped. It
 * holds no state: what is open, chosen or fixed is read from the items at each drawing. FilterBar
 * shows it on the page and once more in the sheet above an open panel, and as both have the same
 * model, a tap means the same in either.
 */
import { StyleSheet, View } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { type FilterBarModel, OWN_ENTRIES } from '../FilterBar.model';
import { type FilterItem, isNarrowed, isSame, optionsOf } from '../filterItem';

interface Props {
  bar: FilterBarModel;
  /**
   * Left undefined, as FilterBar passes it on when its owner gives none, each colour falls back to
   * its default.
   */
  backgroundColor?: string;
  borderBottomColor?: string;
}

/** The first three filters, "更多" for the others, and the sort. */
export function EntryRow({ bar, backgroundColor = CColor.CommonWhite, borderBottomColor = CColor.CommonGray }: Props) {
  // The model is told positions in this full list. So the sort is skipped while mapping, not
  // filtered out before: that would shift the entries behind it and open the wrong panel.
  const { items } = bar;
  // Until the filters have come there is no empty strip with a border.
  if (items.length === 0) return null;
  return (
    <View style={[styles.row, { backgroundColor, borderBottomColor }]}>
      {items
        .slice(0, OWN_ENTRIES)
        .map(
          (item, position) =>
            item.type !== 'sort' && (
              <Entry
                key={item.key}
                label={entryLabel(item)}
                isOpen={Boolean(item.visable)}
                isOn={isNarrowed(item)}
                disabled={item.canEdit === false}
                onPress={() => bar.updateShowModal(position)}
              />
            ),
        )}
      {items.length > OWN_ENTRIES && (
        <Entry
          label="更多"
          isOpen={bar.showMore}
          isOn={bar.moreItems.some(({ item }) => isNarrowed(item))}
          onPress={() => bar.updateShowMore()}
        />
      )}
      {items.map(
        (item, position) =>
          item.type === 'sort' && (
            <Tap
              key={item.key}
              label={item.name}
              aria-expanded={Boolean(item.visable)}
              hitSlop={REACH}
              onPress={() => bar.updateShowModal(position)}
              style={styles.entry}
            >
              <Picture source={`${IMAGE_ICON_URL}/app_icon_sort.png`} style={styles.sort} />
            </Tap>
          ),
      )}
    </View>
  );
}

/**
 * What the entry says: typed bounds first, then the name of a single choice, then the one ticked
 * option or 多选, and the filter's own name when none of these gives a text.
 */
function entryLabel(item: FilterItem): string {
  const { key, type, name, value, selectedData, inputData, isEdit, company = '万' } = item;
  const { minVal, maxVal } = inputData ?? {};
  // Bounds 100 and 300 read "100-300万", a maximum of 300 alone "0-300万", a minimum of 100 alone
  // "100万以上". `isEdit` must be set too, so bounds left in `inputData` do not hide a ticked option.
  if (isEdit && (minVal || maxVal)) return maxVal ? `${minVal || 0}-${maxVal}${company}` : `${minVal}${company}以上`;
  // A value that is no array is one option, such as a district, and carries its own name.
  if (!Array.isArray(value)) return value.name || name;
  // Only rooms with a rent type beside them get this prefix, as in "合租·二室"; without a chosen type
  // it stays empty.
  const side = key === 'room' && type === 'side' && selectedData?.name ? `${selectedData.name}·` : '';
  // A range's options stand under its tab.
  const only = [...optionsOf(item), ...(selectedData?.children ?? [])].find((option) => isSame(option.value, value[0]));
  // A single value that no option has falls back to the filter's name, so `[99]` among the rooms
  // reads 户型.
  return side + (value.length > 1 ? '多选' : (only?.name ?? name));
}

interface EntryProps {
  label: string;
  isOpen: boolean;
  /** Something is chosen there. */
  isOn?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

function Entry({ label, isOpen, isOn, disabled, onPress }: EntryProps) {
  const closedColor = disabled ? CColor.CommonWhiteGray : CColor.CommonBlack;
  // Open or chosen comes before disabled: an entry that cannot be edited but holds a choice is
  // still purple.
  const color = isOpen || isOn ? CColor.CommonPurple : closedColor;
  return (
    <Tap aria-expanded={isOpen} disabled={disabled} hitSlop={REACH} onPress={onPress} style={styles.entry}>
      <Text numberOfLines={1} style={[styles.label, { color }]}>
        {label}
      </Text>
      <View style={[styles.arrow, { borderTopColor: color }, isOpen && styles.up]} />
    </Tap>
  );
}

/**
 * The row is 40 high with a border of 1, so an entry of 39 reaches 44 with these 5.
 */
const REACH = { top: 2, bottom: 3 };

/**
 * The arrow is a view without content: its top border has the colour, the transparent side borders
 * cut it to a triangle pointing down, and `up` turns it over while the panel is open.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: 40, borderBottomWidth: 1 },
  entry: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingHorizontal: 2 },
  label: { flexShrink: 1, fontSize: 12 },
  arrow: {
    marginLeft: 4,
    borderTopWidth: 3,
    borderLeftWidth: 3,
    borderRightWidth: 3,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  up: { transform: [{ rotate: '180deg' }] },
  sort: { width: 18, height: 18 },
});
