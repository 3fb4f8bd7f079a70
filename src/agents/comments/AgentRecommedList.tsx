/*
 * Lists all viewing comments on one agent, page by page, in the long form with the remark.
 */
import { observer } from 'mobx-react-lite';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { PageList } from '#/ui/list/PageList';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { startPaging } from '../pagingWithToast';
import { ViewingCommentRow } from './ViewingCommentRow';

export default observer(function AgentRecommedListScreen({ guid }: RouteParams['agentRecommedList']) {
  // Uses the same service call as the agent page's block, but the page number and size come from
  // the paging instead of being fixed.
  const comments = useModel((visit) =>
    startPaging(visit, (page) => AgentCustomerService.getAgentRecommendByGuid({ agentGuid: guid, ...page })),
  );
  return (
    <RenderRoot>
      <PageHeader title="全部评论" />
      <PageList {...comments.listProps} renderItem={({ item }) => <ViewingCommentRow comment={item} />} />
    </RenderRoot>
  );
});
