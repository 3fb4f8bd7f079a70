/*
 * Decides what the customer's list of viewings shows: orders of one type and state, or the log of
 * VR viewings. Tabs and states change the fields, and `reset` then carries the marked tab over to
 * the list and restarts the paging, whose requests read those fields anew for each page. A change
 * of city takes the same way. Calls and chats with the agent run beside it.
 */
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { ViewingSummary, VrViewing } from '#/core/records/viewing';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { showInfo } from '#/platform/dialogs';
import { TakeLookOrderService } from '#/services/api/TakeLookOrderService';
import { submit } from '#/ui/form/submit';
import { type PageRequest, Paging } from '#/ui/paging';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';

/** The `orderType` of the two main tabs. */
export const SECOND_HAND = 1;
export const NEW_HOMES = 2;
const ALL = -1;

export const STATE_CHOICES = {
  [SECOND_HAND]: [
    { title: '全部', value: ALL },
    { title: '待看房', value: 1 },
    { title: '已看房', value: 2 },
  ],
  [NEW_HOMES]: [
    { title: '全部', value: ALL },
    { title: '未带看', value: 1 },
    { title: '已带看', value: 2 },
  ],
};

export type OrderType = keyof typeof STATE_CHOICES;

export class HouseMangeModel {
  orderType: OrderType = SECOND_HAND;
  status = ALL;
  isVrMarked = false;
  /** What the list holds. It follows the marked tab only once the drop-down has closed. */
  holdsVrLog = false;
  isDropDownOpen = false;
  agentToCall: Agent = {};
  showAgent = false;
  readonly paging: Paging<ViewingSummary & VrViewing>;
  readonly chosen: FollowedCity;

  constructor(private readonly visit: ScreenVisit) {
    const itemsPerPage = Constants.ERP_ITEMS_PER_PAGE;
    // The arrow function defers the lookup of `request` and its fields to the moment a page is
    // wanted, so `loadMore` uses the current filter.
    this.paging = new Paging(visit, { request: (page) => this.request(page), itemsPerPage });
    this.chosen = followChosenCity(visit, () => this.reset());
    makeModel(this);
    // She has booked, moved or confirmed a viewing on a screen above, or her agent has begun it.
    visit.onFront(() => this.paging.isLoaded && this.paging.reload());
  }

  chooseMainTab(orderType: OrderType): void {
    if (orderType === this.orderType) return;
    this.orderType = orderType;
    // Must come before `chooseState`, whose `reset` copies this mark to the list; otherwise the
    // new tab would show the VR log. The state starts again at -1, since it was chosen for the
    // other type.
    this.isVrMarked = false;
    this.chooseState(ALL);
  }

  openDropDown(): void {
    // Marks the tab without touching the list. Only `reset` moves `holdsVrLog`, so paging goes on
    // with the old source until then.
    this.isVrMarked = false;
    this.isDropDownOpen = true;
  }

  showVrLog(): void {
    if (this.isVrMarked) return;
    this.isVrMarked = true;
    this.reset();
  }

  chooseState(status: number): void {
    this.status = status;
    this.reset();
  }

  reset(): void {
    this.isDropDownOpen = false;
    this.holdsVrLog = this.isVrMarked;
    // Without a city the flags change but nothing is requested.
    if (this.chosen.city) this.paging.restart();
  }

  offerCall({ agentMobile, agentName, agentGuid }: VrViewing): void {
    this.agentToCall = { fixTel: agentMobile, name: agentName, guid: agentGuid };
    this.showAgent = true;
  }

  /** The list names the agent of an order only in words. */
  contactAgent({ guid: orderGuid }: ViewingSummary): Promise<void> {
    const { visit } = this;
    return visit.once('contact', async () => {
      const order = await submit('加载中...', TakeLookOrderService.getItemByGuidV2({ orderGuid }), { visit });
      // The customer may have left during the request, and no chat may then open over another
      // screen. A failed request yields no order and ends here as well.
      if (!order || !visit.isFront) return;
      if (order.data?.agentGuid) push('msgChat', { agentGuid: order.data.agentGuid });
      else showInfo('暂无经纪人');
    });
  }

  closeCall(): void {
    this.showAgent = false;
  }

  private request({ page, itemsPerPage }: PageRequest) {
    const { orderType, status } = this;
    const cityCode = this.chosen.city?.city_code;
    // Goes by what the list holds, not by the marked tab, so that one list does not mix pages from
    // two sources. The log takes neither type nor state.
    return this.holdsVrLog
      ? TakeLookOrderService.getVrTakeLookLog({ page, itemsPerPage, cityCode })
      : TakeLookOrderService.getCostomerOrderByGuid({
          orderType,
          status,
          pageIndex: page,
          pageSize: itemsPerPage,
          cityCode,
        });
  }
}
