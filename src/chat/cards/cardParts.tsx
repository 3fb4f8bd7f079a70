/*
 * Supplies the building blocks from which chat cards are put together: the tappable card itself,
 * its title, head, foot and link lines, a cover with text beside it, and a grid of four values.
 * The parts hold no state and get their texts and taps from the card that uses them. Shared text
 * styles are exported as `cardStyle`, while layout that belongs to one part stays private.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ChatMessage } from '#/im/chatRecords';
import { Icon } from '#/ui/Icon';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { useChatSizes } from '../chatStyle';

export interface CardProps {
  msg: ChatMessage;
}

/** A notice as wide as the conversation, all of it one button. */
export function Card({ onPress, children }: { onPress: () => unknown; children: ReactNode }) {
  // The `Tap` is the card's outermost element, so a press anywhere on it runs `onPress`. The space
  // between its parts comes from the `gap` of the card's style, so they need no margins for that.
  return (
    <Tap feedback="shade" onPress={onPress} style={cardStyle.card}>
      {children}
    </Tap>
  );
}

/**
 * Missing or empty text draws nothing at all, so the card's `gap` leaves no hole where the title
 * would be.
 */
export function CardTitle({ text }: { text: string | undefined }) {
  return text ? <Text style={cardStyle.title}>{text}</Text> : null;
}

/** A title, and at its right where the card leads. */
export function CardHead({ title, link }: { title: string; link: string }) {
  // The title takes the free width and wraps, which keeps the link and its arrow at the right
  // edge.
  return (
    <View style={styles.head}>
      <Text style={[cardStyle.title, styles.fill]}>{title}</Text>
      <Text style={styles.more}>{link}</Text>
      <Icon name="right" size={12} color={CColor.CommonDarkGray} />
    </View>
  );
}

/** The last line of a card, which says what a tap does. */
export function CardFoot({ text }: { text: string }) {
  // This line has no tap of its own and relies on the card around it being the button.
  return (
    <View style={styles.foot}>
      <Text style={styles.footText}>{text}</Text>
      <Icon name="right" size={12} color={CColor.CommonDarkGray} />
    </View>
  );
}

/** A centred link under a thin line, on a card that is no button itself. */
export function CardLink({ text, onPress }: { text: string; onPress: () => unknown }) {
  // The text style comes from the chat's sizes, unlike the fixed sizes of the other parts, so the
  // hook ties this link to a component's render.
  const { actionText } = useChatSizes();
  return (
    <Tap onPress={onPress} style={styles.link}>
      <Text style={actionText}>{text}</Text>
    </Tap>
  );
}

/** A cover with its lines beside it. */
export function Beside({ cover, children }: { cover: ReactNode; children: ReactNode }) {
  // The lines take the width that the cover leaves and spread over the row's height, with the
  // first at the top and the last at the bottom.
  return (
    <View style={styles.beside}>
      {cover}
      <View style={styles.lines}>{children}</View>
    </View>
  );
}

/** Four values over their labels, in a cross. */
export function Quarters({ cells, onPicture }: { cells: [label: string, value?: string][]; onPicture?: boolean }) {
  // On a picture both value and label turn white. Otherwise `ink` is falsy, which React Native
  // skips in a style list, and the dark colours stay.
  const ink = onPicture && styles.white;
  const borderColor = onPicture ? 'rgba(255,255,255,0.25)' : CColor.CommonGray;
  // The borders follow from the index. Cells 1 and 3 get a left line, cells 2 and 3 a top line and
  // cell 0 neither, which together draws the cross without an outer frame. The label is the key,
  // so the labels must differ.
  return (
    <View style={styles.quarters}>
      {cells.map(([label, value], index) => (
        <View
          key={label}
          style={[styles.quarter, { borderColor, borderLeftWidth: index % 2, borderTopWidth: index < 2 ? 0 : 1 }]}
        >
          <Text numberOfLines={1} style={[styles.value, ink, onPicture && styles.wide]}>
            {value}
          </Text>
          <Text style={[styles.label, ink]}>{label}</Text>
        </View>
      ))}
    </View>
  );
}

export const cardStyle = StyleSheet.create({
  card: { marginHorizontal: 12, padding: 14, gap: 10, borderRadius: 10, backgroundColor: CColor.CommonWhite },
  title: { fontSize: 16, lineHeight: 22, fontWeight: 'bold', color: CColor.CommonBlack },
  sentence: { fontSize: 14, lineHeight: 20, color: CColor.CommonGeneralGray },
  remark: { fontSize: 12, lineHeight: 17, color: CColor.CommonDarkGray },
  price: { fontSize: 16, lineHeight: 22, fontWeight: 'bold', color: CColor.CommonRed },
  line: { height: 1, backgroundColor: CColor.CommonBackground },
});

/**
 * Has to stand before `styles`, which spreads it as soon as the module loads.
 */
const topLine = { borderTopWidth: 1, borderTopColor: CColor.CommonBackground };

/**
 * Two quarters of 50% fill a row. A value has a fixed height of 20, so a missing one leaves its
 * label where it would otherwise be. `wide` comes after `value` in the style list and so replaces
 * the limit of 100 with 88% of the cell.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  head: { ...CFlex.row, ...CFlex.sc, gap: 2 },
  more: { marginLeft: 10, fontSize: 13, color: CColor.CommonDarkGray },
  foot: { ...CFlex.row, ...CFlex.sb, ...topLine, marginTop: 2, paddingTop: 12 },
  footText: { fontSize: 14, color: CColor.CommonPurple },
  link: { ...CFlex.cc, ...topLine, height: 44 },
  beside: { ...CFlex.row, gap: 12 },
  lines: { flex: 1, justifyContent: 'space-between', gap: 2 },
  quarters: { ...CFlex.row, ...CFlex.warp },
  quarter: { ...CFlex.cc, width: '50%', height: 54, gap: 2 },
  value: { maxWidth: 100, height: 20, fontSize: 14, lineHeight: 20, fontWeight: 'bold', color: CColor.CommonBlack },
  wide: { maxWidth: '88%' },
  label: { fontSize: 11, color: CColor.CommonDarkGray },
  white: { color: CColor.CommonWhite },
});
