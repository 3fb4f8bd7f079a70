import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { Agent } from '#/core/records/agent';
import type { ViewingOrder, ViewingStop } from '#/core/records/viewing';
import type { ScreenVisit } from '#/core/screen';
import { type Failure, isGone } from '#/core/to';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { TakeLookOrderService } from '#/services/api/TakeLookOrderService';
import { stopsOf } from '../viewingRow';

export class HouseScheduleDetailModel {
  readonly order: Loader<ViewingOrder>;
  /** The order shows with its agent, but also without. */
  readonly agent: Loader<Agent>;
  private agentGuid?: string;
  showAgent = false;

  constructor(
    visit: ScreenVisit,
    private readonly orderGuid: string | undefined,
  ) {
    const requestAgent = () => (this.agentGuid ? AgentCustomerService.getAgentByGuid(this.agentGuid) : undefined);
    this.agent = new Loader(visit, requestAgent, { lazy: true });
    this.order = new Loader(visit, () => this.requestOrder(), {
      required: true,
      ages: 'slowly',
      onFailure: (failure) => this.dropCancelled(failure),
    });
    makeModel(this);
    // Her agent moves, begins and ends a viewing from the chat.
    visit.onFront(this.order.reload);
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

  /** What she has cancelled meanwhile does not stay on show: the page says so in its place. */
  private dropCancelled(failure: Failure): void {
    if (isGone(failure) && this.order.value) void this.order.restart();
  }

  private async requestOrder() {
    const reply = await TakeLookOrderService.getItemByGuidV2({ orderGuid: this.orderGuid });
    this.agentGuid = reply.data?.agentGuid;
    await this.agent.reload();
    return reply;
  }
}
