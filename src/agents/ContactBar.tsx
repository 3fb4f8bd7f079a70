/*
 * Lays out a white bar, 64 high, above the safe area at the bottom, and supplies the pieces that a
 * page passes in as its children. The two coloured buttons differ in caption and colour but share
 * one inner button, so a change to that one reaches both. The pieces keep no state: the page hands
 * in the data and the press handlers, and decides which pieces appear.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Agent } from '#/core/records/agent';
import { Avatar } from '#/ui/agent/Avatar';
import { appPictures } from '#/ui/appPictures';
import { Picture } from '#/ui/Picture';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { Facts, Title } from '#/ui/row/lines';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/** The bar at the foot of a page, with the ways to reach an agent or a shop. */
export function ContactBar({ children }: { children: ReactNode }) {
  return (
    <View style={styles.frame}>
      <View style={styles.bar}>{children}</View>
      <SafeBottom />
    </View>
  );
}

export function ChatButton({ text = '在线问', onPress }: ButtonProps) {
  return <BarButton text={text} color={CColor.CommonOrgin} onPress={onPress} />;
}

export function CallButton({ text = '打电话', onPress }: ButtonProps) {
  return <BarButton text={text} color={CColor.CommonPurple} onPress={onPress} />;
}

/**
 * ChatButton and CallButton fill in a caption when text is undefined; BarAction has no such
 * default and would show its icon over an empty caption.
 */
interface ButtonProps {
  text?: string;
  onPress: () => unknown;
}

function BarButton({ text, color, onPress }: ButtonProps & { color: string }) {
  return (
    <Tap onPress={onPress} style={[styles.button, { backgroundColor: color }]}>
      <Text style={styles.buttonText}>{text}</Text>
    </Tap>
  );
}

/** A small icon over its caption, left of the buttons. */
export function BarAction({ icon, text, onPress }: ButtonProps & { icon: ReactNode }) {
  return (
    <Tap onPress={onPress} style={styles.action}>
      {icon}
      <Text style={styles.actionText}>{text}</Text>
    </Tap>
  );
}

interface BarAgentProps {
  agent: Agent;
  name: string | undefined;
  line?: string;
  onPress?: () => unknown;
}

export function BarAgent({ agent, name, line, onPress }: BarAgentProps) {
  const content = (
    <>
      <View style={styles.portrait}>
        <Avatar agent={agent} size={42} />
        <Picture source={appPictures['house_icon_agent_bg.png']} style={styles.badge} />
      </View>
      <View style={styles.lines}>
        <Title text={name} />
        <Facts text={line} />
      </View>
    </>
  );
  // Without a handler the same content sits in a plain View, so it does not pose as something to
  // press. Both branches use styles.agent and therefore take the same space.
  if (!onPress) return <View style={styles.agent}>{content}</View>;
  return (
    <Tap onPress={onPress} style={styles.agent}>
      {content}
    </Tap>
  );
}

/**
 * The agent's 1.7 is weighed against 1 for a button: on a bar 375 wide with two buttons, 375 - 30
 * padding - 16 gaps leaves 329, about 151 for the agent and 89 for either button. The badge's
 * negative margin pulls it 9 up over the 42-high portrait, so the pair is 42 + 14 - 9 = 47 high
 * and fits the bar.
 */
const styles = StyleSheet.create({
  frame: { borderTopWidth: 1, borderTopColor: CColor.CommonGray, backgroundColor: CColor.CommonWhite },
  bar: { ...CFlex.row, ...CFlex.sc, gap: 8, height: 64, paddingHorizontal: 15 },
  button: { ...CFlex.cc, flex: 1, height: 44, borderRadius: 8 },
  buttonText: { fontSize: 15, fontWeight: 'bold', color: CColor.CommonWhite },
  action: { ...CFlex.cc, gap: 3, width: 48, height: 48 },
  actionText: { fontSize: 11, color: CColor.CommonGeneralGray },
  agent: { ...CFlex.row, ...CFlex.sc, flex: 1.7, gap: 8 },
  portrait: { alignItems: 'center' },
  badge: { width: 41, height: 14, marginTop: -9 },
  lines: { flex: 1 },
});
