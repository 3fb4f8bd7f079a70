/*
 * Supplies the parts that the call screens have in common: the row at the foot, the round buttons
 * and the status text. A button gets its appearance by a key into `LOOKS`, while label and action
 * come from the screen, or from `loudspeakerSwitch` for the loudspeaker.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '#/ui/Icon';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { loudspeakerSwitch } from './loudspeakerSwitch';

export const HANG_UP_RED = '#F5484A';
const GLASS = 'rgba(110,118,140,0.55)';

/**
 * Accepting and hanging up share one phone icon and differ by colour and rotation. The
 * loudspeaker's two states share an icon as well and differ by their colours.
 */
const LOOKS = {
  accept: { icon: 'phone', ground: '#2FC76B', color: CColor.CommonWhite, turn: '90deg' },
  hangUp: { icon: 'phone', ground: HANG_UP_RED, color: CColor.CommonWhite, turn: '225deg' },
  loudspeaker: { icon: 'sound', ground: CColor.CommonWhite, color: CColor.CommonBlack, turn: '0deg' },
  earpiece: { icon: 'sound', ground: GLASS, color: CColor.CommonWhite, turn: '0deg' },
  camera: { icon: 'camera', ground: GLASS, color: CColor.CommonWhite, turn: '0deg' },
} as const;

/** The row of round buttons at the foot of a call screen. */
export function ControlRow({ children }: { children: ReactNode }) {
  return (
    <View style={styles.foot}>
      <View style={styles.row}>{children}</View>
      <SafeBottom />
    </View>
  );
}

interface ButtonProps {
  look: keyof typeof LOOKS;
  label: string;
  /**
   * The result is `unknown` so that handlers returning a promise, such as `accept`, fit too.
   */
  onPress: () => unknown;
}

export function CallButton({ look, label, onPress }: ButtonProps) {
  const { icon, ground, color, turn } = LOOKS[look];
  return (
    <Tap onPress={onPress} style={styles.button}>
      <View style={[styles.disc, { backgroundColor: ground }]}>
        <Icon name={icon} filled size={36} color={color} style={{ transform: [{ rotate: turn }] }} />
      </View>
      <Text style={styles.label}>{label}</Text>
    </Tap>
  );
}

/**
 * `atFirst` counts until the customer has chosen. On iOS the label is the same in both states, so
 * there the look alone shows whether the loudspeaker is on.
 */
export const LoudspeakerButton = observer(function LoudspeakerButton({ atFirst }: { atFirst: boolean }) {
  const { isOn, ...button } = loudspeakerSwitch(atFirst);
  return <CallButton look={isOn ? 'loudspeaker' : 'earpiece'} {...button} />;
});

export function StatusLine({ text }: { text: string }) {
  return <Text style={styles.status}>{text}</Text>;
}

/**
 * Digits of equal width keep the centred clock from shifting with each second. The disc's radius
 * of 40 is half its side of 80, which makes it a circle.
 */
const styles = StyleSheet.create({
  foot: { paddingBottom: 50 },
  row: { ...CFlex.row, justifyContent: 'space-evenly' },
  button: { alignItems: 'center', gap: 10 },
  disc: { ...CFlex.cc, width: 80, height: 80, borderRadius: 40 },
  label: { fontSize: 13, color: CColor.CommonWhite },
  status: { fontSize: 16, textAlign: 'center', fontVariant: ['tabular-nums'], color: 'rgba(255,255,255,0.85)' },
});
