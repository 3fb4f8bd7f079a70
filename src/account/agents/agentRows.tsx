import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Agent, BoundAgent } from '#/core/records/agent';
import { getCompanyNameByAgent } from '#/services/text/companyTexts';
import { Avatar } from '#/ui/agent/Avatar';
import { CallAndChat } from '#/ui/agent/CallAndChat';
import { frames } from '#/ui/row/frames';
import { Facts } from '#/ui/row/lines';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { TapArea, type TapProps } from '#/ui/Tap';
import { Text } from '#/ui/Text';

export function BoundAgentRow({ agent }: { agent: BoundAgent }) {
  return (
    <AgentRow agent={agent} guid={agent.agentGuid} name={agent.agentName} style={styles.listed}>
      <Facts text={agent.companyName} />
      <Facts text={agent.city} />
    </AgentRow>
  );
}

export function FollowedAgentRow({ agent }: { agent: Agent }) {
  const { dealCount, score } = agent;
  const figures = { 历史成交: dealCount, 用户评价: score && Number(score).toFixed(1), 评分: score };
  return (
    <AgentRow agent={agent} style={styles.listed} iconStyle={styles.smallIcon}>
      <Facts text={getCompanyNameByAgent(agent)} />
      <View style={styles.figures}>
        {Object.entries(figures).map(([caption, figure]) => (
          <View key={caption}>
            <Text style={styles.figure}>{figure || '--'}</Text>
            <Text style={styles.caption}>{caption}</Text>
          </View>
        ))}
      </View>
    </AgentRow>
  );
}

interface Props {
  agent: Agent;
  guid?: string;
  name?: string;
  style?: TapProps['style'];
  iconStyle?: TapProps['style'];
  /** The lines under the name. */
  children: ReactNode;
}

/** Picture, name and the two ways to reach an agent. A tap opens the agent's page. */
export function AgentRow({ agent, guid = agent.guid, name = agent.trueName, style, iconStyle, children }: Props) {
  return (
    <TapArea
      label={name || '经纪人'}
      onPress={() => push('agentDetail', { guid })}
      style={[frames.row, frames.beside, style]}
    >
      <Avatar agent={agent} size={50} />
      <View style={frames.lines}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {children}
      </View>
      <View style={styles.contact}>
        <CallAndChat agent={agent} iconStyle={iconStyle} />
      </View>
    </TapArea>
  );
}

const styles = StyleSheet.create({
  listed: { ...frames.divided, minHeight: 100, paddingVertical: 18 },
  name: { ...CStyle.weightFont, fontSize: 16, lineHeight: 24 },
  contact: { marginLeft: -24, paddingTop: 6 },
  smallIcon: { width: 24, height: 24, marginLeft: 20 },
  figures: { ...CFlex.row, gap: 24, marginTop: 6 },
  figure: { ...CStyle.weightFont, fontSize: 16 },
  caption: { marginTop: 2, fontSize: 11, color: CColor.CommonDarkGray },
});
