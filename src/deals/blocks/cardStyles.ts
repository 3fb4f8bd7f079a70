import { StyleSheet } from 'react-native';
import { CColor, CFlex, CStyle } from '#/ui/style';

/** White cards on a grey page, and the lines in them. */
export const cards = StyleSheet.create({
  page: { backgroundColor: CColor.CommonBackground },
  card: {
    gap: 10,
    marginHorizontal: 12,
    marginTop: 12,
    padding: 14,
    borderRadius: 12,
    backgroundColor: CColor.CommonWhite,
  },
  end: { paddingBottom: 30 },
  between: { ...CFlex.row, ...CFlex.sb, gap: 10 },
  beside: { ...CFlex.row, ...CFlex.sc, gap: 10 },
  buttons: { ...CFlex.row, ...CFlex.ec, ...CFlex.warp, gap: 10 },
  grow: { flex: 1 },
  heading: { ...CStyle.weightFont, fontSize: 16 },
  title: { ...CStyle.weightFont, fontSize: 15 },
  line: { fontSize: 14, lineHeight: 21, color: CColor.CommonGeneralGray },
  note: { fontSize: 12, lineHeight: 18, color: CColor.CommonDarkGray },
});
