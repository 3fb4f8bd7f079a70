import { Loader } from '#/core/loader';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import type { Agent } from '#/core/records/agent';
import type { ViewingOrder, ViewingStop } from '#/core/records/viewing';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { TakeLookOrderService } from '#/services/api/TakeLookOrderService';
import { stopsOf } from '../viewingRow';

export type Schedule = ViewingOrder & { agent?: Agent };

export class HouseScheduleDetailModel {
  readonly order: Loader<Schedule>;
  showAgent = false;

  constructor(visit: ScreenVisit, orderGuid: string | undefined) {
    this.order = new Loader(visit, () => loadSchedule(orderGuid), { required: true });
    makeModel(this);
  }

  get stops(): ViewingStop[] {
    return stopsOf(this.order.value ?? {});
  }

  get finishTime(): string | undefined {
    return this.order.value?.statusDesc === '带看完成' ? this.stops[0]?.finishTime : undefined;
  }

  setShowAgent(isShown: boolean): void {
    this.showAgent = isShown;
  }
}

/** The order shows also when its agent cannot be loaded. */
async function loadSchedule(orderGuid: string | undefined): Promise<{ data?: Schedule }> {
  const { data } = await TakeLookOrderService.getItemByGuidV2({ orderGuid });
  if (!data?.agentGuid) return { data };
  const [error, agent] = await to(AgentCustomerService.getAgentByGuid(data.agentGuid));
  if (error) log.info('The agent of a viewing was not loaded', error);
  return { data: { ...data, agent: agent?.data } };
}
