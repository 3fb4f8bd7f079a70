/*
 * Draws an agent as a row that opens the agent's page when tapped. RecommendedAgentRow is the bare
 * layout and takes the badge and the buttons from its caller; RecommendAgentItem fills it with a
 * badge chosen by the agent's type and with the contact buttons. Navigation passes on the guid
 * alone.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { CardFor } from '#/core/records/chat';
import { Avatar } from '#/ui/agent/Avatar';
import { CColor } from '#/ui/style';
import { TapArea } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { agentRow, ContactButtons, IdentityCard, scoreText, serviceRecord } from './agentRow';

const ESTATE_EXPERT = 1;

/** A recommended agent with phone and chat. */
export function RecommendAgentItem({ agent, cardFor }: { agent: Agent; cardFor: CardFor }) {
  // An expert's badge replaces the score. Any other agent with a score of 4.5 gets '满意度4.5 分', and
  // one without a score '满意度--'. An undefined `badgeColor` lets the row's default purple apply.
  const isExpert = agent.manType === ESTATE_EXPERT;
  return (
    <RecommendedAgentRow
      agent={agent}
      badge={isExpert ? '楼盘专家' : `满意度${scoreText(agent)}`}
      badgeColor={isExpert ? CColor.CommonRed : undefined}
    >
      <ContactButtons agent={agent} cardFor={cardFor} />
    </RecommendedAgentRow>
  );
}

interface RowProps {
  agent: Agent;
  /**
   * An empty string leaves the badge out.
   */
  badge: string;
  badgeColor?: string;
  /**
   * Left undefined, it makes IdentityCard fall back on its own picture.
   */
  identityCard?: string;
  /** The buttons at the right end. */
  children: ReactNode;
}

export function RecommendedAgentRow({
  agent,
  badge,
  badgeColor = CColor.CommonPurple,
  identityCard,
  children,
}: RowProps) {
  // `||` also passes over an empty `trueName`. With neither name the label of the tap area reads
  // '经纪人', while the visible name stays blank.
  const name = agent.trueName || agent.name;
  return (
    <TapArea
      label={name || '经纪人'}
      feedback="dim"
      onPress={() => push('agentDetail', { guid: agent.guid })}
      style={[agentRow.row, styles.row]}
    >
      <Avatar agent={agent} size={50} />
      <View style={agentRow.lines}>
        <View style={agentRow.head}>
          <Text numberOfLines={1} style={agentRow.name}>
            {name}
          </Text>
          <IdentityCard icon={identityCard} />
          {!!badge && <Text style={[styles.badge, { color: badgeColor, borderColor: badgeColor }]}>{badge}</Text>}
        </View>
        <Text numberOfLines={1} style={agentRow.figures}>
          {serviceRecord(agent)}
        </Text>
      </View>
      {children}
    </TapArea>
  );
}

/**
 * `flexShrink: 0` keeps the badge whole; the name, which may shrink, is cut instead.
 */
const styles = StyleSheet.create({
  row: { marginTop: 14 },
  badge: {
    flexShrink: 0,
    paddingHorizontal: 3,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 3,
    fontSize: 10,
    lineHeight: 14,
  },
});
