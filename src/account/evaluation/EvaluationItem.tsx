/*
 * Draws an agent's row with two figures, and under it the timeline of services given to this
 * customer. One flag switches between the short card, which ends in a link to the full history,
 * and the full form used on that history screen.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { AgentServiceGroup } from '#/core/records/agent';
import { rowsOf } from '#/core/rows';
import { AgentRow } from '#/ui/agent/AgentRow';
import { Icon } from '#/ui/Icon';
import { Chip } from '#/ui/row/tags';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { TimeLine } from './TimeLine';

interface Props {
  item?: AgentServiceGroup;
  /** The short form: two services, and the way to all of them. */
  showMoreEvaluation?: boolean;
}

/** An agent with the services they gave the customer. */
export function EvaluationItem({ item = {}, showMoreEvaluation = true }: Props) {
  // A missing agent becomes an empty one, so the card still draws. Its figures then read '--', as
  // they do for 0, because || replaces both.
  const agent = item.agentDto ?? {};
  // The flag reaches TimeLine as showAll, where true means the first two services. In the full
  // form the style is false, which React Native ignores, and the link is left out, so the history
  // screen does not lead to itself. The link passes the whole agent, as that screen draws the
  // agent from its route and loads only the services.
  return (
    <View style={showMoreEvaluation && styles.card}>
      <AgentRow agent={agent}>
        <View style={styles.chips}>
          <Chip text={`从业时间 ${agent.serviceYear || '--'} 年`} />
          <Chip text={`服务人数 ${agent.servingCustomer || '--'}`} />
        </View>
      </AgentRow>
      <View style={styles.services}>
        <Text style={styles.caption}>为您提供服务</Text>
        <TimeLine data={rowsOf(item.serviceCommentAgentVos)} showAll={showMoreEvaluation} />
      </View>
      {showMoreEvaluation && (
        <Tap feedback="shade" onPress={() => push('serviceEvaluation', { agent })} style={styles.more}>
          <Text style={styles.moreText}>查看更多服务历史及评价</Text>
          <Icon name="right" size={11} color={CColor.CommonPurple} />
        </Tap>
      )}
    </View>
  );
}

/**
 * The thick bottom border of card parts one agent from the next in a list.
 */
const styles = StyleSheet.create({
  card: { borderBottomWidth: 10, borderBottomColor: CColor.CommonBackground },
  chips: { ...CFlex.row, ...CFlex.warp, marginTop: 3 },
  services: { gap: 12, paddingHorizontal: 15 },
  caption: { ...CStyle.weightFont, fontSize: 14 },
  more: { ...CFlex.row, ...CFlex.cc, gap: 4, height: 46, borderTopWidth: 1, borderTopColor: CColor.CommonBackground },
  moreText: { fontSize: 14, color: CColor.CommonPurple },
});
