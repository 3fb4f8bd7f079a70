/*
 * Lists the recommended agents and offers ready-made questions. The two parts are independent: the
 * list can be empty while the questions remain. A question goes to the page's agent, not to one of
 * those listed, and passes the login guard first.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { consult } from '#/im/consult';
import { showFail } from '#/platform/dialogs';
import { afterLogin } from '#/services/loginGuard';
import { QuickQuestions } from '#/ui/detail/agents/QuickQuestions';
import { RecommendAgentItem } from '#/ui/detail/agents/RecommendAgentItem';
import { Block, BlockTitle } from '#/ui/detail/Block';
import type { RecommendAgentProps } from '#/ui/detail/blockProps';

/** The agents who know the house, and ready-made questions for the page's agent. */
export const RecommendAgent = memo(function RecommendAgent({
  recommendAgents,
  agent: asked,
  isRentHouse,
  cardFor,
}: RecommendAgentProps) {
  // Runs inside afterLogin, so a missing agent is reported after the login step, not before it.
  // The card is made at that moment, for the agent being asked.
  function ask(question: string) {
    if (asked?.guid) consult(asked, { card: cardFor(asked), question });
    else showFail('暂无经纪人');
  }

  // With no agents the title goes too, and with it the way to the full list.
  return (
    <Block>
      {recommendAgents.length > 0 && (
        <View style={styles.agents}>
          <BlockTitle
            title="推荐经纪人"
            more="查看更多"
            onPress={() => push('recommendAgent', { type: 1, agentData: recommendAgents, cardFor })}
            style={styles.title}
          />
          {recommendAgents.map((agent) => (
            <RecommendAgentItem key={agent.guid} agent={agent} cardFor={cardFor} />
          ))}
        </View>
      )}
      <QuickQuestions
        isHomeForSale={!isRentHouse}
        icon="app_icon_im_v1.png"
        onAsk={(question) => afterLogin(() => ask(question))}
      />
    </Block>
  );
});

const styles = StyleSheet.create({
  agents: { marginBottom: 24 },
  title: { marginBottom: 0 },
});
