import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { EstateHouseType } from '#/core/records/newHome';
import { Constants } from '#/core/settings/Constants';
import { Picture } from '#/ui/Picture';
import { ChipLine, Title } from '#/ui/row/lines';
import { Price } from '#/ui/row/Price';
import { Chip, shownTags } from '#/ui/row/tags';
import { CColor, CFlex } from '#/ui/style';

// The pieces of which each screen makes its own row or card of a house type.

export function FloorPlan({ of, style }: { of: EstateHouseType; style: StyleProp<ViewStyle> }) {
  // The caller's style comes last and so overrides the frame. The picture fills the frame by flex,
  // which leaves the size to the caller.
  return (
    <View style={[styles.frame, style]}>
      <Picture source={of.coverImage} fallback={Constants.DEFAULT_HOUSE} fit="contain" style={styles.plan} />
    </View>
  );
}

/** A title, and beside it the chips given as children. */
export function TitleLine({ text, children }: { text: string; children?: ReactNode }) {
  return (
    <View style={styles.line}>
      <Title text={text} />
      {children}
    </View>
  );
}

export function StateChip({ text, look = 'grey' }: { text: string | undefined; look?: keyof typeof LOOKS }) {
  const { backgroundColor, color } = LOOKS[look];
  // An undefined or empty state draws nothing, so no coloured chip is left without words.
  return text ? <Chip text={text} style={[styles.chip, { backgroundColor, color }]} /> : null;
}

export function HouseTypeTags({ of }: { of: EstateHouseType }) {
  // The tag doubles as the key, so the tags shown together must differ.
  const chips = shownTags(of.tag, 3).map((tag) => (
    <Chip key={tag} text={tag} style={tag === 'VR看房' && [styles.red, styles.white]} />
  ));
  return <ChipLine chips={chips} />;
}

export function HouseTypePrice({ of, otherwise }: { of: EstateHouseType; otherwise?: string }) {
  return <Price prefix="约 " amount={of.price} unit=" 万/套" otherwise={otherwise} />;
}

/**
 * Stands below its users, which works because they read it when they draw, after the module has
 * run. The keys form the type of the look prop, so an entry added here becomes a permitted look.
 */
const LOOKS = {
  grey: { backgroundColor: '#F2F2F4', color: CColor.CommonGeneralGray },
  orange: { backgroundColor: CColor.CommonOrgin, color: CColor.CommonWhite },
  purple: { backgroundColor: CColor.CommonPurple, color: CColor.CommonWhite },
};

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', borderRadius: 6, borderWidth: 1, borderColor: CColor.CommonGray },
  plan: { flex: 1, backgroundColor: CColor.CommonWhite },
  line: { ...CFlex.row, ...CFlex.sc, gap: 6 },
  chip: { marginRight: 0, marginBottom: 0 },
  red: { backgroundColor: '#FF5252' },
  white: { color: CColor.CommonWhite },
});
