/*
 * Draws an estate's name and, if its kind is known, a chip beside it in one of the looks of a
 * fixed table, which the calling row picks by key.
 */
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { Title } from '../row/lines';
import { Chip } from '../row/tags';
import { CColor, CFlex } from '../style';

/**
 * The type of `look` is derived from these keys, so a new entry can be used by callers at once.
 */
const KIND_LOOKS = {
  purple: { backgroundColor: CColor.CommonPurple, color: CColor.CommonWhite },
  blue: { backgroundColor: '#5FA8F5', color: CColor.CommonWhite },
  violet: { backgroundColor: CColor.PalePurple, color: CColor.CommonPurple },
  grey: { backgroundColor: '#F2F2F4', color: CColor.CommonGeneralGray },
  framed: { backgroundColor: 'transparent', color: CColor.CommonPurple },
};

interface EstateNameProps {
  name: string | undefined;
  /** The kind of property, such as "住宅". */
  kind: string | undefined;
  look: keyof typeof KIND_LOOKS;
}

/** A long name gives way to the chip beside it. */
export function EstateName({ name, kind, look }: EstateNameProps) {
  // The colours come from the table, but the outline of `framed` does not: it is added by a style
  // of its own.
  const { backgroundColor, color } = KIND_LOOKS[look];
  const chip: StyleProp<TextStyle> = [styles.kind, { backgroundColor, color }, look === 'framed' && styles.framed];
  return (
    <View style={styles.line}>
      <Title text={name} style={styles.name} />
      {!!kind && <Chip text={kind} style={chip} />}
    </View>
  );
}

/**
 * The chip's margins are zero so that the gap of the line alone sets it apart.
 */
const styles = StyleSheet.create({
  line: { ...CFlex.row, ...CFlex.sc, gap: 6 },
  name: { fontSize: 16, lineHeight: 22 },
  kind: { marginRight: 0, marginBottom: 0 },
  framed: { lineHeight: 15, borderWidth: 0.5, borderColor: CColor.CommonPurple },
});
