import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '#/ui/Icon';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/** A card stands this far from the edges of the screen, and its content this far from the card's. */
export const BLOCK_MARGIN = 8;
export const BLOCK_PADDING = 12;

/** The white card of one block on the grey page, with the gap to the next below it. */
export function Block({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  return <View style={[styles.card, style]}>{children}</View>;
}

interface TitleProps {
  title: string;
  /** The words before the arrow. With `onPress` the whole row is a button. */
  more?: string;
  onPress?: () => unknown;
  /** A heading within a block. */
  minor?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function BlockTitle({ title, more, onPress, minor, style }: TitleProps) {
  const heading = (
    <Text role="heading" numberOfLines={1} style={[styles.title, minor && styles.minorTitle]}>
      {title}
    </Text>
  );
  if (!onPress) return <View style={[styles.titleRow, style]}>{heading}</View>;
  return (
    <Tap onPress={onPress} hitSlop={{ top: 10, bottom: 10 }} style={[styles.titleRow, style]}>
      {heading}
      <Text style={styles.more}>{more}</Text>
      <Arrow />
    </Tap>
  );
}

/** A tinted button across the foot of a block. */
export function BlockButton({
  text,
  onPress,
  style,
}: {
  text: string;
  onPress: () => unknown;
  style?: StyleProp<ViewStyle>;
}) {
  return (
    <Tap hitSlop={2} onPress={onPress} style={[styles.button, style]}>
      <Text style={styles.buttonText}>{text}</Text>
    </Tap>
  );
}

/** Says that a row leads on. */
export function Arrow({ color = CColor.CommonDarkGray }: { color?: string }) {
  return <Icon name="right" size={12} color={color} />;
}

export function Divider({ style }: { style?: StyleProp<ViewStyle> }) {
  return <View style={[styles.divider, style]} />;
}

/** A grey label and its value on one line. */
export function Fact({ label, value, style }: { label: string; value: string; style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.fact, style]}>
      <Text style={styles.factLabel}>{label}</Text>
      <Text numberOfLines={1} style={styles.factValue}>
        {value}
      </Text>
    </View>
  );
}

interface KeyFiguresProps {
  figures: [value: string, caption: string][];
  color?: string;
  size?: number;
}

/** Bold values over grey captions, side by side. */
export function KeyFigures({ figures, color = CColor.CommonBlack, size = 17 }: KeyFiguresProps) {
  return (
    <View style={styles.figures}>
      {figures.map(([value, caption]) => (
        <View key={caption} style={styles.figure}>
          <Text numberOfLines={1} style={[styles.figureValue, { color, fontSize: size, lineHeight: size + 6 }]}>
            {value}
          </Text>
          <Text numberOfLines={1} style={styles.caption}>
            {caption}
          </Text>
        </View>
      ))}
    </View>
  );
}

/** Keeps the room that an awaited list usually takes, so that nothing is pushed aside when it comes. */
export function Awaited({ height, style }: { height: number; style?: StyleProp<ViewStyle> }) {
  return <View style={[styles.awaited, { height }, style]} />;
}

/** Stands in for an empty list. */
export function EmptyText({ text }: { text: string }) {
  return <Text style={styles.empty}>{`- ${text} -`}</Text>;
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: BLOCK_MARGIN,
    marginBottom: 10,
    paddingHorizontal: BLOCK_PADDING,
    paddingVertical: 16,
    borderRadius: 8,
    backgroundColor: CColor.CommonWhite,
  },
  titleRow: { ...CFlex.row, alignItems: 'center', gap: 2, minHeight: 24, marginBottom: 12 },
  title: { flex: 1, fontSize: 18, fontWeight: 'bold', color: CColor.CommonBlack },
  minorTitle: { fontSize: 15 },
  more: { fontSize: 13, color: CColor.CommonDarkGray },
  button: { ...CFlex.cc, height: 40, marginTop: 8, borderRadius: 6, backgroundColor: CColor.PalePurple },
  buttonText: { fontSize: 14, fontWeight: 'bold', color: CColor.CommonPurple },
  divider: { height: StyleSheet.hairlineWidth, marginVertical: 14, backgroundColor: CColor.CommonGray },
  fact: { ...CFlex.row, alignItems: 'center', minHeight: 30 },
  factLabel: { fontSize: 14, color: CColor.CommonDarkGray },
  factValue: { flex: 1, fontSize: 14, color: CColor.CommonBlack },
  figures: { ...CFlex.row, gap: 8 },
  figure: { flexGrow: 1, flexShrink: 1, gap: 4 },
  figureValue: { fontWeight: 'bold' },
  caption: { fontSize: 12, color: CColor.CommonDarkGray },
  awaited: { borderRadius: 6, backgroundColor: CColor.PaleGray },
  empty: { paddingVertical: 4, textAlign: 'center', fontSize: 13, color: '#B3B3B3' },
});
