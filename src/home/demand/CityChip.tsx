/*
 * Draws a city name and a caret as one tappable pill. The chosen city is not received here, so the
 * owner has to pass the new name in.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { push } from '#/core/navigation';
import { Icon } from '#/ui/Icon';
import { CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/** The city that a card is for. A tap opens the city picker. */
export function CityChip({ city = '', color, style }: { city?: string; color: string; style: StyleProp<ViewStyle> }) {
  return (
    <Tap label={`切换城市 ${city}`} hitSlop={8} onPress={() => push('location')} style={[styles.chip, style]}>
      <Text numberOfLines={1} style={[styles.city, { color }]}>
        {city}
      </Text>
      <Icon filled name="caret-down" size={10} color={color} />
    </Tap>
  );
}

/**
 * The pill stops growing at 120, and the name can shrink, so a long name is cut to one line and
 * leaves room for the caret.
 */
const styles = StyleSheet.create({
  chip: { ...CFlex.row, ...CFlex.cc, gap: 4, maxWidth: 120, height: 28, paddingHorizontal: 12, borderRadius: 14 },
  city: { flexShrink: 1, fontSize: 13 },
});
