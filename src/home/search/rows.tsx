/*
 * Provides the building blocks that the search page and its suggestions share: the row of a found
 * estate, the highlighted piece of text, and the chips. They hold no state and know nothing of the
 * model; texts and handlers come in as props, and a tap goes back through `onPress`.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Facts } from '#/ui/row/lines';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

interface FoundRowProps {
  /** The grey tag. */
  kind: string | undefined;
  name: string | undefined;
  /**
   * The text to highlight within the name, matched exactly, with case and blanks.
   */
  searched: string;
  place: string | undefined;
  /** A count or a price, at the right end. */
  figure: string;
  onPress: () => void;
}

/** An estate that a search by name has found. */
export function FoundRow({ kind, name = '', searched, place, figure, onPress }: FoundRowProps) {
  // Place of the first match, or -1 without a name or a match, in which case the name is shown
  // plain. For '海棠名苑' and '海棠' it is 0: nothing before, the match highlighted, and '名苑' from index
  // 2 on after it.
  const at = name ? name.indexOf(searched) : -1;
  return (
    <Tap feedback="shade" onPress={onPress} style={searchRow}>
      {kind ? <Text style={styles.kind}>{kind}</Text> : null}
      <View style={styles.lines}>
        <Text numberOfLines={1} style={CStyle.label}>
          {at < 0 ? name : name.slice(0, at)}
          {at >= 0 && <Highlight text={searched} />}
          {at >= 0 && name.slice(at + searched.length)}
        </Text>
        <Facts text={place} style={styles.grey} />
      </View>
      <Facts text={figure} />
    </Tap>
  );
}

export function Highlight({ text }: { text: string }) {
  return <Text style={styles.highlight}>{text}</Text>;
}

/** Chips in wrapping rows. */
export function Chips({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  return <View style={[styles.chips, style]}>{children}</View>;
}

interface ChipProps {
  text: string | undefined;
  icon?: ReactNode;
  color?: string;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
}

/**
 * The chip is 30 high, and the slop of 5 above and below makes 40 to tap. With the gap of 10
 * between wrapped rows the areas meet without overlapping.
 */
export function SearchChip({ text, icon, color = CColor.CommonBlack, style, onPress }: ChipProps) {
  return (
    <Tap hitSlop={{ top: 5, bottom: 5 }} onPress={onPress} style={[styles.chip, style]}>
      {icon}
      <Text numberOfLines={1} style={[styles.chipText, { color }]}>
        {text}
      </Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: { ...CFlex.row, ...CFlex.sc, ...CStyle.border_bottom, minHeight: 50, padding: 15, paddingVertical: 11, gap: 10 },
  kind: {
    paddingHorizontal: 5,
    paddingVertical: 2,
    overflow: 'hidden',
    borderRadius: 3,
    fontSize: 11,
    color: CColor.CommonBlackSort,
    backgroundColor: CColor.CommonGray,
  },
  lines: { flex: 1, gap: 2 },
  grey: { color: CColor.CommonDarkGray },
  highlight: { color: CColor.CommonPurple },
  chips: { ...CFlex.row, ...CFlex.warp, gap: 10 },
  chip: {
    ...CFlex.row,
    ...CFlex.cc,
    maxWidth: '100%',
    height: 30,
    paddingHorizontal: 12,
    gap: 3,
    borderRadius: 15,
    backgroundColor: '#F5F6FA',
  },
  chipText: { flexShrink: 1, fontSize: 13 },
});

/**
 * Shared so that the row for the typed text lines up with the found ones. It must stand below
 * `styles`, which it reads on loading; `FoundRow` reads it later, when it renders.
 */
export const searchRow = styles.row;
