import { memo } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { CColor } from '#/ui/style';
import type { FilterBarModel } from '../FilterBar.model';
import { type FilterItem, type FilterOption, isChosen, optionsOf } from '../filterItem';
import { OptionChip } from '../panels/OptionChips';

/** The options of one filter as a strip of chips. Each tap searches. */
export function TagRow({ bar, item }: { bar: FilterBarModel; item: FilterItem }) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.strip}
      contentContainerStyle={styles.chips}
    >
      {optionsOf(item).map((option, index) => (
        <Tag key={index} bar={bar} item={item} option={option} isOn={isChosen(item, option)} />
      ))}
    </ScrollView>
  );
}

interface TagProps {
  bar: FilterBarModel;
  item: FilterItem;
  option: FilterOption;
  isOn: boolean;
}

/** The bar redraws at every tap in a panel and with every page of its list; a chip only when it is switched. */
const Tag = memo(function Tag({ bar, item, option, isOn }: TagProps) {
  const suffix = item.key === 'rentLeaseTerms' ? '房' : '';
  return (
    <OptionChip
      label={`${option.name ?? option.key ?? ''}${suffix}`}
      isChosen={isOn}
      onPress={() => bar.toggleTag(item, option)}
      style={styles.chip}
    />
  );
});

const styles = StyleSheet.create({
  strip: { flexGrow: 0, backgroundColor: CColor.CommonWhite },
  chips: { gap: 8, paddingHorizontal: 15, paddingVertical: 8 },
  chip: { height: 28, paddingHorizontal: 14, borderRadius: 14 },
});
