/*
 * Holds the state of the order screen: role, trade, chosen tab, real-name status and the paged
 * orders. A change of trade or tab restarts the paging, whose requests read the current trade and
 * tab at that moment. Returning to the app runs loadAfresh, while the refreshOrderList event
 * reloads quietly through catchUp. OrderActions receives this model as its list and calls back
 * into it when a deed has changed an order.
 */
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { RENT, SALE } from '#/core/records/house';
import type { OnlineHouseOrder } from '#/core/records/onlineOrder';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showSuccess } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { loadHouseOrders } from '#/services/houseOrders';
import { askForRealNameCheck } from '#/services/realName';
import { type PageRequest, Paging } from '#/ui/paging';
import { OrderActions } from './OrderActions';
import { type StatusTab, statusTabs } from './orderStates';

export class OnlineOrderHouseModel {
  readonly isOwner: boolean;
  tradeType: number;
  isRealName = false;
  readonly paging: Paging<OnlineHouseOrder>;
  readonly actions: OrderActions;
  private tappedTab?: StatusTab;
  private isCatchingUp = false;

  constructor(
    readonly visit: ScreenVisit,
    { isOwner, tradeType }: RouteParams['onlineOrderHouse'],
  ) {
    this.isOwner = !!isOwner;
    // The route may carry the trade as text or not at all; whatever does not come to RENT is
    // treated as a sale.
    this.tradeType = Number(tradeType) === RENT ? RENT : SALE;
    this.actions = new OrderActions(visit, this);
    this.paging = new Paging(visit, {
      request: (page) => {
        const answer = this.requestPage(page);
        return this.isCatchingUp ? answer : withLoading('加载中~', answer, { seconds: 99, visit });
      },
    });
    // loadAfresh and catchUp are handed over below without a receiver, though they use this, so
    // they must be bound by then: keep this call ahead of those lines.
    makeModel(this);
    // The customer signs, pays and proves her name outside the app.
    visit.onAppReturn(this.loadAfresh);
    visit.listen('refreshOrderList', this.catchUp);
    this.loadAfresh();
  }

  get tabs(): StatusTab[] {
    return statusTabs(this);
  }

  get tab(): StatusTab | undefined {
    return this.tappedTab ?? this.tabs[0];
  }

  selectTrade(tradeType: number): void {
    if (tradeType === this.tradeType) return;
    this.tradeType = tradeType;
    // The tapped tab belongs to the other trade's tabs, so the first tab of the new trade takes
    // over.
    this.tappedTab = undefined;
    this.paging.restart();
  }

  selectTab(tab: StatusTab): void {
    this.tappedTab = tab;
    this.paging.restart();
  }

  async reloadOrders(): Promise<void> {
    if (!this.visit.ended) await this.paging.restart();
  }

  checkRealName(): void {
    if (this.isRealName) showSuccess('您已实名', 1);
    else askForRealNameCheck(() => push('selectDocumentType'));
  }

  /** With what she may do in them. */
  async loadAfresh(): Promise<void> {
    // A failed answer leaves isRealName as it was, and the orders are refreshed all the same.
    const [, reply] = await to(AgentCustomerService.loadSignStatus());
    if (reply) this.setRealName(!!reply.data?.verifyStatus);
    if (!this.visit.ended) this.paging.refresh();
  }

  /** The other party has acted: the orders change under her eyes, without a toast. */
  private catchUp(): void {
    // The request callback reads this flag, so it works only as long as reload asks for its page
    // before it returns.
    this.isCatchingUp = true;
    this.paging.reload();
    this.isCatchingUp = false;
  }

  private setRealName(isRealName: boolean): void {
    this.isRealName = isRealName;
  }

  private requestPage(page: PageRequest) {
    return loadHouseOrders(this, { status: this.tab?.value, ...page });
  }
}
