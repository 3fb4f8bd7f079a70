/*
 * Supplies stateless building blocks for viewing screens, from the head with an agent's avatar and
 * company to buttons and lines of text. Callers pass in the text, the press handlers and, where
 * there is room for them, children; the look comes mostly from the one sheet below. openEntrust
 * alone navigates by itself, pushing the web view.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import { getCompanyNameByAgent } from '#/services/text/companyTexts';
import { Avatar } from '#/ui/agent/Avatar';
import { Chip } from '#/ui/row/tags';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

// What several screens about viewings show alike.

export function openEntrust(url: string | undefined): void {
  push('myWebView', { url, title: '带看委托' });
}

/** An agent with their company. `children` are the buttons at the right. */
export function AgentHead({ agent, children }: { agent: Agent; children?: ReactNode }) {
  // An empty company text leaves out the chip, and the name then stands alone beside the avatar.
  const company = getCompanyNameByAgent(agent);
  return (
    <View style={styles.head}>
      <Avatar agent={agent} size={44} />
      <View style={styles.who}>
        <Text numberOfLines={1} style={styles.name}>
          {agent.name}
        </Text>
        {!!company && <Chip text={company} style={styles.company} />}
      </View>
      {children}
    </View>
  );
}

interface ButtonProps {
  text: string;
  onPress: () => unknown;
  isFilled?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function PillButton({ text, onPress, isFilled, style }: ButtonProps) {
  // The caller's style comes last and so wins over the filled look. hitSlop adds 5 on each side,
  // which makes the 34 high pill 44 high to the touch.
  return (
    <Tap hitSlop={5} onPress={onPress} style={[styles.pill, isFilled && styles.filled, style]}>
      <Text style={[styles.pillText, isFilled && styles.white]}>{text}</Text>
    </Tap>
  );
}

export function FootBar({ children }: { children: ReactNode }) {
  return <View style={styles.bar}>{children}</View>;
}

export function Heading({ text }: { text: string }) {
  return (
    <Text role="heading" style={styles.heading}>
      {text}
    </Text>
  );
}

export function InfoLine({ text }: { text: string }) {
  return <Text style={styles.info}>{text}</Text>;
}

/**
 * `who` takes the free width, which pushes the children to the right edge, and lets touches
 * through to what lies behind. A radius of 17 is half the pill's height of 34, so its ends are
 * round; change both together. The bar's shadow is offset by -2px to fall upwards, over the
 * content above it.
 */
const styles = StyleSheet.create({
  head: { ...CFlex.row, ...CFlex.sc, gap: 8 },
  who: { flex: 1, alignItems: 'flex-start', gap: 3, marginLeft: 2, pointerEvents: 'none' },
  name: { maxWidth: '100%', fontSize: 16, fontWeight: 'bold', color: CColor.CommonBlack },
  company: { marginBottom: 0 },
  pill: { ...CFlex.cc, height: 34, paddingHorizontal: 13, borderRadius: 17, backgroundColor: CColor.PalePurple },
  filled: { backgroundColor: CColor.CommonPurple },
  pillText: { fontSize: 13, fontWeight: 'bold', color: CColor.CommonPurple },
  white: { color: CColor.CommonWhite },
  bar: {
    ...CFlex.row,
    ...CFlex.sc,
    gap: 8,
    padding: 12,
    backgroundColor: CColor.CommonWhite,
    boxShadow: '0 -2px 8px rgba(0,0,0,0.06)',
  },
  heading: { fontSize: 17, fontWeight: 'bold', color: CColor.CommonBlack },
  info: { fontSize: 13, lineHeight: 20, color: CColor.CommonGeneralGray },
});
