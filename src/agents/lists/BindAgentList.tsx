/*
 * Shows the bound agents as swipeable rows, with a button in the header to invite another. Swiping
 * hands the agent to the model's `unbind`, which removes the row after the server has agreed. The
 * screen keeps no state of its own and draws what the model's paging holds.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import type { BoundAgent } from '#/core/records/agent';
import { useModel } from '#/core/screen';
import { AgentRow } from '#/ui/agent/AgentRow';
import { CallAndChat } from '#/ui/agent/CallAndChat';
import { NoticeBar } from '#/ui/list/NoticeBar';
import { PageList } from '#/ui/list/PageList';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { frames } from '#/ui/row/frames';
import { Facts } from '#/ui/row/lines';
import { SwipeRow } from '#/ui/SwipeRow';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { BindAgentListModel } from './BindAgentList.model';

export default observer(function BindAgentListScreen() {
  const list = useModel((visit) => new BindAgentListModel(visit));
  // `list.add` is handed over as a bare function. That works because its body does not use `this`;
  // if it comes to need the model, wrap the call in an arrow function.
  const add = (
    <Tap onPress={list.add} style={styles.add}>
      <Text style={styles.addText}>添加</Text>
    </Tap>
  );
  return (
    <RenderRoot>
      <PageHeader title="已绑经纪人" rightComponent={add} noSplit />
      <NoticeBar text="滑动可解除绑定" />
      <PageList
        {...list.paging.listProps}
        renderItem={({ item }) => (
          <SwipeRow
            record={item}
            action="取消绑定"
            question="确定要取消绑定该经纪人?"
            onAction={() => list.unbind(item)}
          >
            <BoundRow agent={item} />
          </SwipeRow>
        )}
      />
    </RenderRoot>
  );
});

/**
 * A `BoundAgent` names its fields `agentGuid` and `agentName`, so both are passed to `AgentRow`
 * explicitly.
 */
function BoundRow({ agent }: { agent: BoundAgent }) {
  const { agentGuid, agentName, mobile } = agent;
  // Calling is offered only when the record has a non-empty `mobile`.
  const contact = <CallAndChat agent={agent} canCall={!!mobile} cardFor={null} />;
  return (
    <AgentRow agent={agent} guid={agentGuid} name={agentName} contact={contact} style={styles.row}>
      <Facts text={agent.companyName} />
      <Facts text={agent.city} />
    </AgentRow>
  );
}

const styles = StyleSheet.create({
  add: { ...CFlex.cc, width: 60, height: 50 },
  addText: { fontSize: 15, color: CColor.CommonPurple },
  row: { ...frames.divided, minHeight: 100, paddingVertical: 18 },
});
