/*
 * Draws the options of one filter as a wrapping grid of small chips. `OptionChips` asks `isChosen`
 * about each option and hands the tapped option to its caller, while `OptionChip` draws one chip
 * from plain props and can be used without a filter. Neither keeps state, so a chip changes its
 * look only when the caller passes new props.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useWindow } from '#/platform/device';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { type FilterItem, type FilterOption, isChosen } from '../filterItem';

interface Props {
  item: FilterItem;
  options: FilterOption[];
  /** Four chips fit a line, unless they are made wider. */
  minWidth?: number;
  onPress: (option: FilterOption) => void;
}

export function OptionChips({ item, options, minWidth, onPress }: Props) {
  // The 60 is the panel's padding of 15 on both sides plus three gaps of 10. A window 375 wide
  // gives 78.75, floored below to 78, so four chips and their gaps take 342 of the 345 available.
  // Longer labels can still widen a chip.
  const quarter = (useWindow().WIDTH - 60) / 4;
  return (
    <View role="group" aria-label={item.title} style={styles.grid}>
      {options.map((option, index) => (
        <OptionChip
          key={index}
          label={option.name ?? ''}
          isChosen={isChosen(item, option)}
          onPress={() => onPress(option)}
          style={{ minWidth: Math.floor(minWidth ?? quarter) }}
        />
      ))}
    </View>
  );
}

interface ChipProps {
  label: string;
  isChosen: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

export function OptionChip({ label, isChosen, onPress, style }: ChipProps) {
  // `style` comes last, so the caller's values win. The `hitSlop` of 5 is half the grid's gap of
  // 10, so the touch areas of neighbours meet without overlapping.
  return (
    <Tap
      role="checkbox"
      aria-checked={isChosen}
      hitSlop={5}
      onPress={onPress}
      style={[styles.chip, isChosen && styles.chosenChip, style]}
    >
      <Text numberOfLines={1} style={[styles.label, isChosen && chosenText]}>
        {label}
      </Text>
    </Tap>
  );
}

/**
 * `as const` keeps `'bold'` a literal type, which a text style needs; a plain `string` would not
 * fit `fontWeight`.
 */
export const chosenText = { color: CColor.CommonPurple, fontWeight: 'bold' } as const;

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  chip: {
    height: 30,
    maxWidth: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 3,
    borderRadius: 4,
    backgroundColor: '#F5F6FA',
  },
  chosenChip: { backgroundColor: '#EDEDFF' },
  label: { fontSize: 11, color: CColor.CommonGeneralGray },
});
