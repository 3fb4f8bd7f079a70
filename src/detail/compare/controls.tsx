/*
 * Holds the small controls that the comparison pages share: a badge for pinning, a cross for
 * removing and a button along the bottom. None of them keeps state; the caller passes in the look
 * and gets the press back.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '#/ui/Icon';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/**
 * The label is visible text on the badge and the footer button. The cross shows no text and hands
 * its label to Tap instead.
 */
interface ButtonProps {
  label: string;
  onPress: () => unknown;
}

/**
 * The badge is 24 high, and 10 more above and below make 44 to touch.
 */
export function PinBadge({ label, isPinned, onPress }: ButtonProps & { isPinned: boolean }) {
  // One colour for icon and text, always the opposite of the ground: white on purple when pinned,
  // purple on pale purple otherwise.
  const color = isPinned ? CColor.CommonWhite : CColor.CommonPurple;
  return (
    <Tap hitSlop={{ top: 10, bottom: 10 }} onPress={onPress} style={[styles.pin, isPinned && styles.pinned]}>
      <Icon name="pushpin" size={12} color={color} />
      <Text style={[styles.pinText, { color }]}>{label}</Text>
    </Tap>
  );
}

/** The cross on a card's top right corner. */
export function RemoveButton({ label, onPress }: ButtonProps) {
  // The area to touch is 44 by 44, though the cross measures only 18. It is placed absolutely, so
  // the card around it decides which corner it lies in.
  return (
    <Tap label={label} onPress={onPress} style={styles.remove}>
      <View style={styles.cross}>
        <Icon name="close" size={10} color={CColor.CommonWhite} />
      </View>
    </Tap>
  );
}

interface FooterProps extends ButtonProps {
  disabled: boolean;
  /** Replaces half opacity as the look of the disabled button. */
  disabledStyle?: StyleProp<ViewStyle>;
}

/**
 * A given disabledStyle takes the place of the dimming and is not added to it, so a caller who
 * still wants the button paler must say so there.
 */
export function FooterButton({ label, disabled, disabledStyle = styles.dimmed, onPress }: FooterProps) {
  return (
    <View style={styles.footer}>
      <Tap disabled={disabled} onPress={onPress} style={[CStyle.button, disabled && disabledStyle]}>
        <Text style={styles.footerText}>{label}</Text>
      </Tap>
      <SafeBottom />
    </View>
  );
}

const styles = StyleSheet.create({
  pin: { ...CFlex.row, ...CFlex.cc, gap: 3, height: 24, borderRadius: 12, backgroundColor: CColor.PalePurple },
  pinned: { backgroundColor: CColor.CommonPurple },
  pinText: { fontSize: 11 },
  remove: { ...CFlex.se, position: 'absolute', top: 0, right: 0, width: 44, height: 44, padding: 4 },
  cross: { ...CFlex.cc, width: 18, height: 18, borderRadius: 9, backgroundColor: 'rgba(0,0,0,0.55)' },
  footer: {
    paddingHorizontal: 15,
    paddingVertical: 10,
    borderTopWidth: 1,
    borderTopColor: CColor.CommonBackground,
    backgroundColor: CColor.CommonWhite,
  },
  dimmed: { opacity: 0.5 },
  footerText: { fontSize: 16, fontWeight: '500', color: CColor.CommonWhite },
});
