/*
 * Shows the houses of one trade for an agent, with a bar to chat with her or call her. Name,
 * company and phone number come from the route's agent, so the bar lacks them when the caller
 * passed no record.
 */
import { observer } from 'mobx-react-lite';
import { push } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { callMerchant } from '#/services/phone';
import { PageList } from '#/ui/list/PageList';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { BarAgent, CallButton, ChatButton, ContactBar } from '../ContactBar';
import { AgentHouseModel } from './AgentHouse.model';
import { AgentHouseRow } from './AgentHouseRow';

export default observer(function AgentHouseScreen(params: RouteParams['agentHouse']) {
  const list = useModel((visit) => new AgentHouseModel(visit, params));
  // The trade is taken from the model, which has turned the route's value into a number; the rows
  // compare it strictly with SALE, so a string from the route would be priced as rent.
  const { agent, tradeType } = list;
  // Chat falls back to the route's agentGuid when the agent record has no guid. BarAgent gets no
  // handler and so cannot be pressed.
  return (
    <RenderRoot>
      <PageHeader title="经纪人店铺" />
      <PageList
        {...list.paging.listProps}
        renderItem={({ item }) => (
          <AgentHouseRow house={item} tradeType={tradeType} showsUnitPrice onPress={() => list.open(item)} />
        )}
      />
      <ContactBar>
        <BarAgent agent={agent} name={agent.name} line={agent.companyName} />
        <ChatButton onPress={() => push('msgChat', { agentGuid: agent.guid || params.agentGuid })} />
        {!!agent.mobile && <CallButton onPress={() => callMerchant(agent)} />}
      </ContactBar>
    </RenderRoot>
  );
});
