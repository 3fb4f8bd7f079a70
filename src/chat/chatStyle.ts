/*
 * Holds the look of the chat in two groups: fixed styles, created once on loading, and
 * `useChatSizes`, whose measures are computed from the window's units. The constants at the top
 * are spread into these groups, so a change to one of them reaches the styles built on it.
 */
import { StyleSheet } from 'react-native';
import { CColor, CFlex } from '#/ui/style';
import { RPX, windowStyles } from '#/ui/units';

/**
 * Used by the fixed input bar and by the window-sized text field, which keeps their borders alike.
 */
const LINE = '#DDDDDD';
const square = (side: number) => ({ width: side, height: side });
const peersBubble = { borderRadius: 5, backgroundColor: CColor.CommonWhite };
/**
 * `as const` keeps `overflow` a literal; widened to string, it would no longer fit the style type
 * where this is spread. Hidden overflow also cuts the content at the round corners.
 */
const ownBubble = { borderRadius: 5, backgroundColor: '#CDE5FD', overflow: 'hidden' } as const;

export const globalStyle = StyleSheet.create({
  container: { flex: 1 },
});

/**
 * Where a style spreads a `CFlex` piece, its own keys come after it and win, such as `alignItems`
 * in `wrapper`. `left`, `right` and `center` set nothing but `justifyContent`, so they can be laid
 * over a row without undoing the rest.
 */
export const chatStyle = StyleSheet.create({
  // The input box
  chatBoxWrapper: { borderTopWidth: RPX, borderBottomWidth: RPX, borderColor: LINE, backgroundColor: '#F7F7F7' },
  chatBox: { ...CFlex.row, ...CFlex.sb, padding: 10 },
  chatItemWraper: { paddingVertical: 20 },
  chatItemRow: { ...CFlex.row, justifyContent: 'space-evenly' },

  // A message's row
  wrapper: { ...CFlex.row, alignItems: 'flex-start', marginTop: 5, padding: 10 },
  left: { justifyContent: 'flex-start' },
  right: { justifyContent: 'flex-end' },
  center: { justifyContent: 'space-around' },
  timetag: { maxWidth: 100, fontSize: 12, color: '#aeb1b5', textAlign: 'center' },

  // Its bubble. A text has a tail where the others keep a margin.
  contentLeft: { ...peersBubble, marginLeft: 5 },
  contentLeftNoMargin: peersBubble,
  contentRight: { ...ownBubble, marginRight: 10 },
  contentRightNoMargin: ownBubble,
  contentImage: { height: 150 },
  contentTitle: { fontSize: 14, color: CColor.CommonDarkBlack },
});

/** What grows with the window. */
export const useChatSizes = windowStyles(({ WIDTH, RVW, RFT }) => {
  const messageText = { fontSize: 3.8 * RFT, lineHeight: 5 * RFT, color: CColor.CommonBlack };
  return {
    // The input box
    chatText: { width: 64 * RVW, fontSize: 4.5 * RFT, borderWidth: RPX, borderColor: LINE, borderRadius: 4 },
    chatBtn: { width: 84 * RVW, height: 9 * RFT },
    chatBtnText: { fontSize: 4.5 * RFT, lineHeight: 8.5 * RFT, fontWeight: 'bold', textAlign: 'center' },
    chatItem: { ...square(12 * RVW), borderRadius: 2 * RVW },
    iconSmall: square(10 * RFT),

    // A message
    icon: { ...square(5 * RFT), marginTop: 3.2 * RVW, marginRight: 5 },
    content: { maxWidth: 64 * RVW, borderRadius: 6, flexWrap: 'wrap' },
    text: messageText,
    emojiInText: { ...square(5 * RFT), verticalAlign: 'bottom' },
    actionText: { ...messageText, color: CColor.CommonPurple },
    houseMsg: { width: 64 * RVW, minWidth: WIDTH / 1.7 },

    // The emoji panel
    emojiWrapper: { ...CFlex.column, ...CFlex.warp, height: 50 * RVW },
    emoji: { ...square(10 * RVW), borderWidth: RPX, borderColor: CColor.CommonGray },
    album: { ...square(10 * RVW), borderWidth: 2 * RPX, borderColor: CColor.CommonGray },
    emojiPicture: square(6 * RVW),
  };
});
