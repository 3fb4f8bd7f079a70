import { ScrollView, StyleSheet } from 'react-native';
import { CColor } from '#/ui/style';
import type { FilterBarModel } from '../FilterBar.model';
import { type FilterItem, isChosen, optionsOf } from '../filterItem';
import { OptionChip } from '../panels/OptionChips';

/** The options of one filter as a strip of chips. Each tap searches. */
export function TagRow({ bar, item }: { bar: FilterBarModel; item: FilterItem }) {
  const suffix = item.key === 'rentLeaseTerms' ? '房' : '';
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.chips}
    >
      {optionsOf(item).map((option, index) => (
        <OptionChip
          key={index}
          label={`${option.name ?? option.key ?? ''}${suffix}`}
          isChosen={isChosen(item, option)}
          onPress={() => bar.toggleTag(item, option)}
          style={styles.chip}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, backgroundColor: CColor.CommonWhite },
  chips: { gap: 8, paddingHorizontal: 15, paddingVertical: 8 },
  chip: { height: 28, paddingHorizontal: 14, borderRadius: 14 },
});
