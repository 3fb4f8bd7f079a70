/*
 * Draws the rows for bound and followed agents on the same `AgentRow` frame, with different lines
 * below the name.
 */
import { StyleSheet } from 'react-native';
import type { Agent, BoundAgent } from '#/core/records/agent';
import { getCompanyNameByAgent } from '#/services/text/companyTexts';
import { AgentFigures, AgentRow } from '#/ui/agent/AgentRow';
import { oneDecimal } from '#/ui/agent/score';
import { frames } from '#/ui/row/frames';
import { Facts } from '#/ui/row/lines';

/**
 * A bound record has its own `guid` beside the agent's, such as `here` and `agent-1`, so the
 * agent's guid and name are passed explicitly.
 */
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
  // With `||` a count or score of 0 is drawn as '--' too, while `??` replaces just a missing
  // result of `oneDecimal`.
  const figures = { 历史成交: dealCount || '--', 用户评价: oneDecimal(score) ?? '--', 评分: score || '--' };
  return (
    <AgentRow agent={agent} style={styles.listed} iconStyle={styles.smallIcon}>
      <Facts text={getCompanyNameByAgent(agent)} />
      <AgentFigures figures={figures} />
    </AgentRow>
  );
}

const styles = StyleSheet.create({
  listed: { ...frames.divided, minHeight: 100, paddingVertical: 18 },
  smallIcon: { width: 24, height: 24, marginLeft: 20 },
});
