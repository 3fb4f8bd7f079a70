/*
 * Holds the colours and style fragments that screens and controls build their own styles from.
 * They are plain objects, so a caller can spread one into a style or read a single field, as Chip
 * does with the background of `tag_wrap_new`. The groups build on each other from top to bottom:
 * colours, then alignments, then texts, tags and forms. Many entries are the same object under
 * several names, so changing one in place would change the others too.
 */
import type { FlexStyle, TextStyle, ViewStyle } from 'react-native';

/**
 * Used with `satisfies`, this checks that each entry is a valid style but keeps the exact type of
 * each entry, so a misspelt key is still an error for callers.
 */
type Fragments = Record<string, TextStyle & ViewStyle>;

/**
 * Go by the value rather than the name: CommonBlack is a dark grey, CommonDarkBlack is full black,
 * and CommonBlackSort is a middle grey.
 */
export const CColor = {
  CommonPurple: '#6D6DF7',
  CommonWhite: '#fff',
  CommonBlack: '#333333',
  CommonDarkBlack: '#000',
  CommonGeneralGray: '#666666',
  CommonDarkGray: '#999999',
  CommonBlackSort: '#808080',
  CommonWhiteGray: '#CCCCCC',
  CommonGray: '#EEEEEE',
  CommonBackground: '#f5f5f5',
  CommonRed: '#F52121',
  CommonDarkRed: '#C44842',
  CommonOrgin: '#ff8547',
  CommonOrginRed: '#F95E5A',
  CommonYellow: '#FEC002',
  CommonBlue: '#2972F9',
  CommonGreen: '#59C18C',
  PalePurple: '#F1F1FF',
  PaleGray: '#F7F8FA',
} as const;

/**
 * The parameter types keep the values within what flexbox accepts; without them the results would
 * be typed as plain strings and fail the check on CFlex.
 */
const align = (justifyContent: FlexStyle['justifyContent'], alignItems: FlexStyle['alignItems']) => ({
  justifyContent,
  alignItems,
});

/** The first letter names the main axis, the last the cross axis: start, centre, end; `sb` between, `sa` around. */
const alignments = {
  ss: align('flex-start', 'flex-start'),
  sc: align('flex-start', 'center'),
  se: align('flex-start', 'flex-end'),
  cs: align('center', 'flex-start'),
  cc: align('center', 'center'),
  ce: align('center', 'flex-end'),
  es: align('flex-end', 'flex-start'),
  ec: align('flex-end', 'center'),
  ee: align('flex-end', 'flex-end'),
  sb: align('space-between', 'center'),
  sbs: align('space-between', 'flex-start'),
  sbe: align('space-between', 'flex-end'),
  sac: align('space-around', 'center'),
  sas: align('space-around', 'flex-start'),
  sae: align('space-around', 'flex-end'),
};

/**
 * The alignments set no direction, so in React Native's default column the main axis runs
 * downwards; spread `row` as well to turn it. The long names are aliases of the short ones, and
 * the three ending in `Flex` stand for space-around: SpaceBetweenFlex is `sac`.
 */
export const CFlex = {
  ...alignments,
  StartStart: alignments.ss,
  StartCenter: alignments.sc,
  StartEnd: alignments.se,
  CenterStart: alignments.cs,
  CenterCenter: alignments.cc,
  CenterEnd: alignments.ce,
  EndStart: alignments.es,
  EndCenter: alignments.ec,
  EndEnd: alignments.ee,
  SpaceBetween: alignments.sb,
  SpaceBetweenStart: alignments.sbs,
  SpaceBetweenEnd: alignments.sbe,
  SpaceBetweenFlex: alignments.sac,
  SpaceBetweenStartFlex: alignments.sas,
  SpaceBetweenEndFlex: alignments.sae,
  row: { flexDirection: 'row' },
  column: { flexDirection: 'column' },
  warp: { flexWrap: 'wrap' },
  Vcenter: { textAlign: 'center' },
  VEnd: { justifyContent: 'flex-end' },
} as const satisfies Fragments;

/**
 * `weightFont` brings a colour along with the bold weight, so a style that wants another colour
 * must set it after the spread.
 */
export const CStyle = {
  label: { fontSize: 15, color: CColor.CommonBlack },
  value: { fontSize: 15, color: '#B3B3B3' },
  weightFont: { fontWeight: 'bold', color: CColor.CommonBlack },
  empty_container: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    zIndex: 999,
    backgroundColor: CColor.CommonWhite,
  },
  split: { height: 1, backgroundColor: CColor.CommonGray },
  border_bottom: { borderBottomWidth: 1, borderBottomColor: CColor.CommonBackground },
  tag_wrap: { ...CFlex.cc, height: 20, paddingHorizontal: 6, borderRadius: 2, backgroundColor: CColor.PalePurple },
  tag_text: { fontSize: 12, color: CColor.CommonPurple },
  tag_wrap_new: { ...CFlex.cc, height: 16, paddingHorizontal: 4, borderRadius: 2, backgroundColor: '#F2F5F9' },
  tag_text_new: { fontSize: 10, color: '#5A6C8F' },
  form_item: { ...CFlex.row, ...CFlex.sb },
  form_item_right: { ...CFlex.row, ...CFlex.ec, flex: 1 },
  button: { ...CFlex.row, ...CFlex.cc, height: 44, borderRadius: 10, backgroundColor: CColor.CommonPurple },
} as const satisfies Fragments;

/**
 * `as const` keeps 'right' a literal; as a plain string it would not pass as a `textAlign`.
 */
const formValue = { flex: 1, height: 50, fontSize: 15, color: '#888888', textAlign: 'right' } as const;

/**
 * `form_value` adds a line height equal to its height of 50, which centres a single line of text
 * vertically; `form_input` goes without it. Likewise `form_item` fixes the row at 50, while
 * `form_input_item` leaves the height to its content.
 */
export const CForm = {
  form: { paddingHorizontal: 15 },
  form_item_top_line: { borderTopWidth: 0.5, borderBottomWidth: 0.5, borderColor: CColor.CommonGray },
  form_item_line: { borderBottomWidth: 0.5, borderBottomColor: CColor.CommonGray },
  form_title_bg: { height: 50, justifyContent: 'center', paddingHorizontal: 15, backgroundColor: CColor.CommonGray },
  form_title: { fontSize: 15, color: CColor.CommonDarkGray },
  form_item: { ...CStyle.form_item, height: 50 },
  form_label: { fontSize: 15, color: CColor.CommonDarkBlack },
  form_value: { ...formValue, lineHeight: 50 },
  form_input: formValue,
  form_input_item: CStyle.form_item,
} as const satisfies Fragments;

/** The vocabulary of the tab bar, the chat and the account pages. Its "green" is the brand's purple. */
export const GobalStyles = {
  CommonGreen: CColor.CommonPurple,
  CommonWhite: CColor.CommonWhite,
  CommonGray: CColor.CommonGray,
  CommonFontColor: '#4A4A4A',
  CommonGavyColor: CColor.CommonGeneralGray,
  HeaderFontSize: 18,
  ContentCenter: CFlex.cc,
  ContentStart: CFlex.cs,
  ContentEnd: CFlex.ce,
} as const;

/**
 * The border has the colour of the ground, so a border width added by a caller doesn't show as a
 * line of its own.
 */
const purpleGround = { backgroundColor: CColor.CommonPurple, borderColor: CColor.CommonPurple };

export const EStyle = {
  buttonStyle: { ...purpleGround, ...CFlex.cc, zIndex: 99 },
  buttonActivityStyle: { ...purpleGround, color: CColor.CommonWhite },
  mainTitleText: { fontSize: 16, color: '#3A3A3A' },
  row: CFlex.row,
} as const satisfies Fragments;
