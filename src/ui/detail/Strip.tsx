import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { BLOCK_PADDING } from './Block';

/** Cards side by side, which scroll out under the edges of their block. */
export function Strip({ gap = 12, children }: { gap?: number; children: ReactNode }) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.strip}
      contentContainerStyle={[styles.cards, { gap }]}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, marginHorizontal: -BLOCK_PADDING },
  cards: { paddingHorizontal: BLOCK_PADDING },
});
