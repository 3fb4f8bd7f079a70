/*
 * Draws a pill-shaped button whose border and title take the one colour it is given.
 */
import { StyleSheet } from 'react-native';
import { CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/** A small way to reach an agent, on a card. */
export function OutlinedButton({ title, color, onPress }: { title: string; color: string; onPress: () => unknown }) {
  return (
    <Tap hitSlop={{ top: 7, bottom: 7 }} onPress={onPress} style={[styles.button, { borderColor: color }]}>
      <Text style={[styles.title, { color }]}>{title}</Text>
    </Tap>
  );
}

/**
 * The radius is half the height, which rounds the ends fully. The height of 30 and the hit area of
 * 7 above and below make 44 to tap on.
 */
const styles = StyleSheet.create({
  button: { ...CFlex.cc, height: 30, paddingHorizontal: 12, borderRadius: 15, borderWidth: 1 },
  title: { fontSize: 13, fontWeight: '500' },
});
