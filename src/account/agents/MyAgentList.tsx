/*
 * Draws a screen with three tabs of agents, showing the notice and the list of the chosen one.
 * Each branch hands a `Paging` from the model to `AgentList`, with a text for the empty state and
 * a function that draws one row. Swiping a bound or followed row leads through a question to the
 * model's `unbind` or `unfollow`. The code dialog stays mounted under every tab and shows itself
 * by the model's `isDialogOpen`.
 */
import { observer } from 'mobx-react-lite';
import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { useModel } from '#/core/screen';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { FooterList } from '#/ui/list/FooterList';
import { ListTabs } from '#/ui/list/ListTabs';
import { NoticeBar } from '#/ui/list/NoticeBar';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import type { Paging } from '#/ui/paging';
import { SwipeRow } from '#/ui/SwipeRow';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { EvaluationItem } from '../evaluation/EvaluationItem';
import { BoundAgentRow, FollowedAgentRow } from './agentRows';
import { CodeDialog } from './CodeDialog';
import { AGENT_TABS, MyAgentListModel } from './MyAgentList.model';

export default observer(function MyAgentListScreen() {
  const agents = useModel((visit) => new MyAgentListModel(visit));
  const { tab, serving } = agents;
  // The count in the first tab takes the larger of total and loaded rows, because the total falls
  // to 0 when a reply has no data: 0 with 10 rows on hand shows 10. With no rows the count is left
  // out and the empty picture speaks for itself.
  return (
    <RenderRoot>
      <PageHeader title="我的经纪人" noSplit />
      <ListTabs tabs={AGENT_TABS} current={tab} onChoose={agents.selectTab} />
      {tab.notice ? <NoticeBar text={tab.notice} /> : null}

      {tab.list === 'serving' && (
        <>
          {serving.rows.length > 0 && (
            <Text style={styles.count}>{`共${Math.max(agents.servingTotal, serving.rows.length)}位经纪人`}</Text>
          )}
          <AgentList paging={serving} none="暂无服务您的经纪人" draw={(group) => <EvaluationItem item={group} />} />
        </>
      )}
      {tab.list === 'bound' && (
        <>
          <AgentList
            paging={agents.bound}
            none="您还没有推广经纪人"
            draw={(agent) => (
              <SwipeRow
                record={agent}
                action="取消绑定"
                question="确定要取消绑定该经纪人?"
                onAction={() => agents.unbind(agent)}
              >
                <BoundAgentRow agent={agent} />
              </SwipeRow>
            )}
          />
          <SubmitButton label="添加推广经纪人" onPress={() => agents.showDialog(true)} style={styles.add} />
          <SafeBottom />
        </>
      )}
      {tab.list === 'followed' && (
        <AgentList
          paging={agents.followed}
          none="您还没有关注经纪人"
          draw={(agent) => (
            <SwipeRow
              record={agent}
              action="取消关注"
              question="确定要取消关注该经纪人?"
              onAction={() => agents.unfollow(agent)}
            >
              <FollowedAgentRow agent={agent} />
            </SwipeRow>
          )}
        />
      )}
      <CodeDialog agents={agents} />
    </RenderRoot>
  );
});

/**
 * `Row` ties `draw` to the records that `paging` holds, so one list component serves all three
 * record types.
 */
interface ListProps<Row> {
  paging: Paging<Row>;
  none: string;
  draw: (row: Row) => ReactElement;
}

/**
 * Reads the rows inside its own observer, so a loaded page or a removed row redraws the list even
 * where the screen does not read the rows itself, as for bound and followed agents.
 */
const AgentList = observer(function AgentList<Row>({ paging, none, draw }: ListProps<Row>) {
  return (
    <FooterList
      paging={paging}
      data={paging.rows}
      renderItem={({ item }) => draw(item)}
      showEmptyComponent={<EmptyPicture text={none} style={styles.empty} />}
    />
  );
});

const styles = StyleSheet.create({
  count: {
    paddingHorizontal: 15,
    fontSize: 13,
    lineHeight: 34,
    color: CColor.CommonGeneralGray,
    backgroundColor: CColor.CommonBackground,
  },
  empty: { paddingTop: 100 },
  add: { margin: 15, marginTop: 8 },
});
