/*
 * Pages through the rated services of one agent and keeps their total for the banner above the
 * list.
 */
import { runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import { number } from '#/core/readers';
import type { AgentServiceComment } from '#/core/records/agent';
import { ServiceStatus } from '#/core/records/ratings';
import type { ScreenVisit } from '#/core/screen';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { Paging } from '#/ui/paging';

export class AgentCommentListModel {
  total?: number;
  readonly paging: Paging<AgentServiceComment>;

  constructor(visit: ScreenVisit, accountGuid: string | undefined) {
    this.paging = new Paging(visit, {
      request: async (page) => {
        const query = { accountGuid, ...page, status: ServiceStatus.rated };
        const reply = await AgentCustomerService.getServiceCommentAgentPage(query);
        // The count is taken from the first page alone, so later pages leave it as it was. After
        // the await the code is outside any action, hence runInAction.
        if (page.page === 1) runInAction(() => (this.total = number(reply.data?.total)));
        return reply;
      },
    });
    makeModel(this);
    this.paging.refresh();
  }

  /**
   * Empties the list before asking again, so a pull starts from no rows.
   */
  pull(): Promise<void> {
    this.paging.clear();
    return this.paging.pull();
  }
}
