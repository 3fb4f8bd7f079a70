/*
 * Carries out the buttons on the order cards and what is submitted from the panels above them.
 * press looks up the deed for a button's text and runs it as the one running action of that order;
 * the deed may ask first, sends its request, and ends in a panel, another screen or a reload. The
 * orders share a single panel, which show guards. Contracts are left to OrderContracts, which
 * works on the same visit and list. Rows are not patched here: after a change the list is loaded
 * again.
 */
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import { RENT, SALE } from '#/core/records/house';
import type { OnlineHouseOrder, OrderAgent, RentOrderConfig } from '#/core/records/onlineOrder';
import type { ScreenVisit } from '#/core/screen';
import { confirmsDeed, showFail, showInfo, showModal } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { RoomService } from '#/services/api/RoomService';
import { agentFields, companion } from '#/services/herAgents';
import { renewOrder } from '#/services/houseOrders';
import { houseOf } from '#/services/orderedHouse';
import { callMerchant } from '#/services/phone';
import type { PropertyFacts } from '#/ui/order/bidding/biddingProps';
import { paidForLease } from '#/ui/order/bidding/lease/leaseCosts';
import { joined, labelled } from '#/ui/row/wording';
import { rentConfigOfRoom } from './contractRequests';
import { OrderContracts, type OrderList } from './OrderContracts';
import { type ButtonText, isDealt, isUnpaid } from './orderStates';
import { OwnerForm } from './panels/OwnerForm';
import { waitFor } from './waitFor';

type Order = OnlineHouseOrder;

/** What lies open over the list, and for which order. */
export type Panel = { order: Order } & (
  | { kind: 'earnestMoney' | 'propertyFacts' | 'awaitingRealName' | 'urged' }
  | { kind: 'changeOwner'; form: OwnerForm }
  | { kind: 'rent'; config?: RentOrderConfig; isRenewal: boolean }
);

const REAL_NAMED = '已实名';
/**
 * For lookups whose callers carry on without an answer: a refusal is passed over, and the caller
 * gets undefined.
 */
const QUIETLY = { onRefused() {} };

/** What the buttons of the order cards do. It belongs to the screen: a reload takes the cards away mid-action. */
export class OrderActions {
  panel?: Panel;
  private readonly contracts: OrderContracts;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly list: OrderList,
  ) {
    this.contracts = new OrderContracts(visit, list);
    makeModel(this);
  }

  press(order: Order, button: ButtonText | '合同详情' | '更多详情' | '催一下'): Promise<unknown> {
    // Builds the deed without running it. The question, with what is at stake, comes up only when
    // the button's entry is called, and a "no" ends there.
    const asksFirst = (deed: string, act: (order: Order) => unknown) => async () => {
      if (await confirmsDeed(deed, stakesOf(order, this.list.tradeType))) await act(order);
    };
    // Building this table runs nothing, since each entry is a function. The Record type demands an
    // entry for every button text, so a new button does not compile until it has a deed here.
    const actions: Record<typeof button, () => unknown> = {
      // A home that has been dealt is no longer on show, but its deal is.
      更多详情: () =>
        isDealt(order) ? push('dealOrderList', { tradeType: this.list.tradeType }) : this.openOrderHouse(order),
      浏览房源: () => this.openOrderHouse(order),
      再次下定: () => push('houseDetail', { guid: order.houseGuid, tradeType: SALE, ...companion() }),
      联系客服: async () => callMerchant(await this.contactOf(order), 'Mobile'),
      取消订单: asksFirst('取消订单', this.cancel),
      // The panel gets the renewed order, not the card's, so that she pays on the present terms.
      诚意金支付: () => this.ifUnpaid(order, (unpaid) => this.show({ kind: 'earnestMoney', order: unpaid })),
      支付租金: () => this.ifUnpaid(order, (unpaid) => this.openRentModal(unpaid, false)),
      同意出售: () => this.answerOffer(order, true),
      残忍拒绝: () => this.answerOffer(order, false),
      已同意出售: () => {},
      拒绝出租: asksFirst('拒绝出租', this.refuseTenant),
      确认实名: () => this.confirmRealName(order),
      催一下: () => this.urgeRealName(order),
      // Of the buttons that open a contract, this one also has an answer for a contract that has
      // not been drawn up.
      合同预览: () => this.contracts.openContract(order, () => this.awaitPropertyFacts(order)),
      发起签约: () => this.contracts.startRentSigning(order),
      去签约: () => this.contracts.openContract(order),
      查看合同: () => this.contracts.openContract(order),
      合同详情: () => this.contracts.openContract(order),
      // A renewal is not tested for being unpaid; openRentModal asks instead whether the room can
      // be let again.
      我要续租: () => this.openRentModal(order, true),
      我要退租: asksFirst('退租', this.endLease),
    };
    return this.alone(order, actions[button]);
  }

  closeOrderModal(): void {
    this.show(undefined);
  }

  /** The ordering modal may have changed the order, however it closes. */
  closeAndReload(): void {
    this.closeOrderModal();
    this.list.reloadOrders();
  }

  createSaleContract(order: Order, facts: PropertyFacts): Promise<unknown> {
    // Closed before the request starts, so the facts cannot be sent a second time from the open
    // panel.
    this.closeOrderModal();
    return this.alone(order, () => this.contracts.createSaleContract(order, facts));
  }

  submitChangeOwner(order: Order, form: OwnerForm): Promise<unknown> {
    return this.alone(order, async () => {
      // A form that fails its checks stays open with what was typed.
      if (!form.passesChecks()) return;
      this.show(undefined);
      const request = RealHouseService.orderChangeOwner({
        name: form.name,
        mobile: form.mobile,
        orderGuid: order.guid,
      });
      if (!(await this.change(request, '提交中~'))) return;
      // The draft goes only once the server has accepted it. After a refusal the method has
      // already returned, and the next form for this order starts with the same name and number.
      form.discard();
      await this.tellAndReload('更正业主成功~', false);
    });
  }

  /** One action at a time on an order: from the tap, through its dialogs, until the list shows what came of it. */
  private alone(order: Order, action: () => unknown): Promise<unknown> {
    // The guid in the key keeps orders apart: a second tap on one order is dropped, while two
    // different orders may have actions running at once.
    return this.visit.once(`order ${order.guid}`, action);
  }

  /** A late response does not replace the panel of another order, in which the customer may be about to pay. */
  private show(panel: Panel | undefined): void {
    // Closing works at any time, but opening needs an empty place. With the panel of lease 2 open,
    // the late terms of lease 1 are dropped. A deed that swaps one panel for another has to close
    // the first.
    if (!panel || !this.panel) this.panel = panel;
  }

  /** When it fails, the order may have moved on: the list shows how it stands before anything is offered again. */
  private async change<Data>(request: Promise<{ data?: Data }>, text?: string) {
    const reply = await waitFor(this.visit, request, { text });
    // The reload is done here, so a caller that gets undefined just stops.
    if (!reply) await this.list.reloadOrders();
    return reply;
  }

  private async tellAndReload(text: string, masks = true): Promise<void> {
    if (this.visit.ended) return;
    showInfo(text, 2, undefined, masks);
    // As long as the message stands, so she can read it before the rows change. The order remains
    // busy meanwhile and takes no further tap.
    await this.visit.pause(2000);
    await this.list.reloadOrders();
  }

  private async contactOf({ guid: orderGuid }: Order): Promise<(OrderAgent & Agent) | undefined> {
    const ask =
      this.list.tradeType === RENT ? RealHouseService.onlineRentOrderAgent : RealHouseService.onlineOrderAgent;
    return (await waitFor(this.visit, ask({ orderGuid }), QUIETLY))?.data;
  }

  private async openOrderHouse(order: Order): Promise<void> {
    const { tradeType } = this.list;
    const agent = await this.contactOf(order);
    // The lookup takes time, and she may have gone to another screen, which must not be covered.
    // Without an agent the house opens all the same.
    if (this.visit.isFront) push('houseDetail', { guid: order.houseGuid, tradeType, ...agentFields(agent) });
  }

  /**
   * A cancelled sale is announced before the reload, a cancelled lease goes straight to it. Either
   * request takes the order's guid as its value.
   */
  private async cancel({ guid: value }: Order): Promise<void> {
    if (this.list.tradeType === RENT) {
      if (await this.change(RealHouseService.cancelRentOrder({ value }))) await this.list.reloadOrders();
    } else if (await this.change(RealHouseService.cancelOrder({ value }))) {
      await this.tellAndReload('订单已取消~');
    }
  }

  private async answerOffer(order: Order, agrees: boolean): Promise<void> {
    const identity = '请确认您是否是业主本人，如若不是业主本人，请点击【更换业主】按钮更换业主';
    const buttons = { cancelButton: '更换业主', confirmButton: '我是业主', otherButton: '关 闭' };
    const question = joined('\n', stakesOf(order, SALE), identity);
    const title = agrees ? '确定同意出售吗？' : '确定拒绝还价吗？';
    // The first result stands for 更换业主, the second for 我是业主. Closing the question gives neither,
    // so nothing is sent.
    const [isSomebodyElse, isOwner] = await showModal(question, 3, title, buttons);
    if (isSomebodyElse) this.show({ kind: 'changeOwner', order, form: new OwnerForm(order.guid) });
    // After the form has been shown the deed ends here instead of waiting for it. That frees the
    // order, which submitChangeOwner needs for its own turn.
    if (!isOwner) return;
    const answer = agrees ? RealHouseService.ownerSure : RealHouseService.ownerCancel;
    if (await this.change(answer({ value: order.guid })))
      await this.tellAndReload(agrees ? '同意成功~' : '订单已取消~');
  }

  private async refuseTenant({ guid }: Order): Promise<void> {
    if (!(await this.change(RealHouseService.ownerCancelContract({ guid })))) return;
    showInfo('订单已取消~');
    await this.list.reloadOrders();
  }

  private async confirmRealName(order: Order): Promise<void> {
    const own = await waitFor(this.visit, AgentCustomerService.loadSignStatus(), QUIETLY);
    if (!this.visit.isFront) return;
    // No answer counts like a missing check and leads to the document screen too.
    if (!own?.data?.verifyStatus) return push('selectDocumentType');
    // A landlord has nothing to confirm beyond his check.
    if (this.list.tradeType === RENT) return this.list.loadAfresh();

    const reply = await this.change(RealHouseService.orderSureRealName({ value: order.guid }));
    if (!reply) return;
    const { buyerStatus, sellerStatus } = reply.data ?? {};
    // Each side looks at the other: an owner whose buyer is not yet 已实名 gets the waiting panel,
    // and so does a buyer whose seller is not. When both are 已实名, the order has moved on and the
    // list is loaded again. A reply without data counts as still waiting.
    if ((this.list.isOwner ? buyerStatus : sellerStatus) !== REAL_NAMED) this.show({ kind: 'awaitingRealName', order });
    else if (buyerStatus === sellerStatus) await this.list.reloadOrders();
  }

  private async urgeRealName(order: Order): Promise<void> {
    const { guid, sellerGuid, buyerGuid } = order;
    // Needed before the last step: show would not put the urged panel in the place of one that is
    // still open.
    this.closeOrderModal();
    // The agent is looked up first because the reminder carries his guid and mobile. Both requests
    // count as one wait, and if either fails no panel opens.
    const urging = RealHouseService.onlineOrderAgent({ orderGuid: guid }).then(({ data }) => {
      const agent = { agentGuid: data?.AgentGuid, agentMobile: data?.Mobile };
      return RealHouseService.orderUrgent({ sellerGuid, buyerGuid, isBuyer: false, realName: false, guid, ...agent });
    });
    if (await waitFor(this.visit, urging, { text: '提交中~' })) this.show({ kind: 'urged', order });
  }

  private awaitPropertyFacts(order: Order): void {
    if (this.list.isOwner) this.show({ kind: 'propertyFacts', order });
    else showModal('业主暂未确认产权信息，请等待业主确认产权信息');
  }

  /** Since the list was loaded the order may have lapsed, or have been paid elsewhere. */
  private async ifUnpaid(order: Order, pay: (order: Order) => unknown): Promise<void> {
    const reply = await waitFor(this.visit, renewOrder(this.list, order));
    // Without an answer nothing is offered for payment, since the card's status may be out of
    // date.
    if (!reply) return;
    // An answer without data leaves the known order to be judged by its own status.
    const renewed = reply.data ?? order;
    if (isUnpaid(renewed)) await pay(renewed);
    else await this.tellAndReload('订单已过期或已支付~', false);
  }

  private async openRentModal(order: Order, isRenewal: boolean): Promise<void> {
    const { houseId, roomId, isCotenancy } = order;
    if (isRenewal) {
      const asking = RoomService.getRoomRelet(houseOf(order), { houseId, roomId });
      // A refusal here ends the renewal with the server's reason in a dialog, before any terms are
      // loaded.
      if (!(await waitFor(this.visit, asking, { onRefused: ({ msg }) => showModal(msg) }))) return;
    }
    // Wraps the room's terms in data, so that they have the shape of the whole-house answer and
    // both can be read alike below.
    const termsOfRoom = async () => ({
      data: rentConfigOfRoom((await RoomService.getRoomDetail({ roomId })).data),
    });
    const terms = isCotenancy
      ? await waitFor(this.visit, termsOfRoom(), { onRefused: ({ msg }) => showFail(msg) })
      : await waitFor(this.visit, RealHouseService.loadRentOnlineConfig(houseOf(order), { HouseId: houseId }));
    // Tests for an answer, not for its content: the panel opens even if the terms came back empty,
    // as its config is optional.
    if (terms) this.show({ kind: 'rent', order, config: terms.data, isRenewal });
  }

  private async endLease({ guid: value }: Order): Promise<void> {
    if (!(await this.change(RealHouseService.orderRentRefund({ value })))) return;
    // Waits until she has closed the notice, so the list does not change behind it.
    await showModal('正在通知经纪人和房东，请注意接收短信消息~', 1, undefined, { confirmButton: '我知道了' });
    await this.list.reloadOrders();
  }
}

/** What has been agreed, and all that was paid for it. Only the servers know how much of that comes back. */
function stakesOf(order: Order, tradeType: number): string {
  // For a sale with a dealPrice of 80 and status 我要还价 the sentence has 还价80万 and ends in 尚未付款; its
  // payPrice is left out until the order no longer counts as unpaid.
  const [agreed, paid] =
    tradeType === RENT
      ? [labelled('租金', order.rentPrice, '元/月'), paidForLease(order)]
      : [labelled('还价', order.dealPrice, '万'), order.payPrice];
  return joined('，', order.houseTitle, agreed, isUnpaid(order) ? '尚未付款' : labelled('已付', paid, '元'));
}
