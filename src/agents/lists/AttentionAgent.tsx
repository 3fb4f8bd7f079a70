/*
 * Shows the followed agents as rows that can be swiped to stop following. The swipe calls the
 * model's `unfollow`, and the list changes later, through the event the model listens to. The
 * screen is an observer, so it redraws when the paging props it reads change.
 */
import { observer } from 'mobx-react-lite';
import { useModel } from '#/core/screen';
import { oneDecimal } from '#/ui/agent/score';
import { NoticeBar } from '#/ui/list/NoticeBar';
import { PageList } from '#/ui/list/PageList';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { SwipeRow } from '#/ui/SwipeRow';
import { AttentionAgentModel } from './AttentionAgent.model';
import { PortraitRow } from './PortraitRow';

export default observer(function AttentionAgentScreen() {
  const list = useModel((visit) => new AttentionAgentModel(visit));
  // No `name` is passed, which leaves the naming to `AgentRow`. An agent without `dealCount` shows
  // 0 deals, and one without a company shows '--'.
  return (
    <RenderRoot>
      <PageHeader title="关注经纪人" noSplit />
      <NoticeBar text="滑动可取消关注" />
      <PageList
        {...list.paging.listProps}
        renderItem={({ item }) => (
          <SwipeRow
            record={item}
            action="取消关注"
            question="确定要取消关注该经纪人?"
            onAction={() => list.unfollow(item)}
          >
            <PortraitRow
              agent={item}
              employer={item.companyName || '--'}
              figures={{ 历史成交: item.dealCount ?? 0, 用户评价: oneDecimal(item.score) ?? 0, 评分: item.score || 0 }}
            />
          </SwipeRow>
        )}
      />
    </RenderRoot>
  );
});
