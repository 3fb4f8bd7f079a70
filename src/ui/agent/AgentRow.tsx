import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import { frames } from '../row/frames';
import { CColor, CFlex, CStyle } from '../style';
import { TapArea, type TapProps } from '../Tap';
import { Text } from '../Text';
import { Avatar } from './Avatar';
import { CallAndChat } from './CallAndChat';

interface Props {
  agent: Agent;
  guid?: string;
  name?: string;
  /** Replaces the round avatar. */
  picture?: ReactNode;
  /** Replaces the phone and chat icons, for a list that has its own rules for them. */
  contact?: ReactNode;
  style?: TapProps['style'];
  iconStyle?: TapProps['style'];
  /** The lines under the name. */
  children: ReactNode;
}

/** Picture, name and the two ways to reach an agent. A tap opens the agent's page. */
export function AgentRow({ agent, guid = agent.guid, name = agent.trueName, style, children, ...parts }: Props) {
  return (
    <TapArea
      label={name || '经纪人'}
      onPress={() => push('agentDetail', { guid })}
      style={[frames.row, frames.beside, style]}
    >
      {parts.picture ?? <Avatar agent={agent} size={50} />}
      <View style={frames.lines}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {children}
      </View>
      <View style={styles.contact}>
        {parts.contact ?? <CallAndChat agent={agent} cardFor={null} iconStyle={parts.iconStyle} />}
      </View>
    </TapArea>
  );
}

/** The figures of an agent's row, by their captions. */
export function AgentFigures({ figures }: { figures: Record<string, string | number> }) {
  return (
    <View style={styles.figures}>
      {Object.entries(figures).map(([caption, figure]) => (
        <View key={caption}>
          <Text style={styles.figure}>{figure}</Text>
          <Text style={styles.caption}>{caption}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  name: { ...CStyle.weightFont, fontSize: 16, lineHeight: 24 },
  contact: { marginLeft: -24, paddingTop: 6 },
  figures: { ...CFlex.row, gap: 24, marginTop: 6 },
  figure: { ...CStyle.weightFont, minHeight: 22, fontSize: 16, lineHeight: 22 },
  caption: { marginTop: 2, fontSize: 11, color: CColor.CommonDarkGray },
});
