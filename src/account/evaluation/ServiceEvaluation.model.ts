import { runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import type { AgentServiceComment } from '#/core/records/agent';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { loadOrLeave } from './loadOrLeave';

export class ServiceEvaluationModel {
  services?: AgentServiceComment[] = undefined;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly accountGuid: string | undefined,
  ) {
    makeModel(this);
    visit.listen('refreshServiceCustomerEmit', this.load);
    this.load();
  }

  private async load(): Promise<void> {
    const everything = { accountGuid: this.accountGuid, page: -1, itemsPerPage: 10 };
    const page = await loadOrLeave(this.visit, AgentCustomerService.getServiceCommentCustomerPage(everything));
    if (page) runInAction(() => (this.services = rowsOf(page)));
  }
}
