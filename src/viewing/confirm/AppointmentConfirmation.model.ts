/*
 * Loads a viewing order and its agent, lets the customer mark stops, and sends the confirmation.
 * The order comes first: its arrival fills the stops and then loads the agent, whose data the
 * sending needs. What is listed, asked and sent depends on a kind derived from how the screen was
 * opened and what the order says. After a success a flag blocks further confirming until the order
 * has been loaded again, which happens on an event or when the screen returns to the front.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { isDue, markDone, marks } from '#/core/onceADay';
import type { Agent } from '#/core/records/agent';
import type { ViewingOrder, ViewingStop } from '#/core/records/viewing';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import type { Failure } from '#/core/to';
import { type Message, showAlert, showFail } from '#/platform/dialogs';
import { CustomerService } from '#/services/api/CustomerService';
import { TakeLookOrderService } from '#/services/api/TakeLookOrderService';
import { callMerchant } from '#/services/phone';
import { trackPosition } from '#/services/position';
import { userInfo } from '#/services/userInfo';
import { submit, succeed } from '#/ui/form/submit';
import type { Choosable } from '#/ui/row/ChoiceMark';
import { stopsOf } from '../viewingRow';
import { type Confirmation, type Kind, kindOf, VIEWING } from './kinds';
import { NO_CONTRACT, notFoundText, ON_SITE, type Opening, readOpening, requestOrder } from './sources';

/**
 * The values of a stop's `type`. toggle relies on 0 being falsy: a stop with 0 or no type becomes
 * 1, and one with 1 goes back to 0.
 */
const [UNCHOSEN, CHOSEN, BOOKED] = [0, 1, 2];
const APPOINTMENT_BOOKED = 4;

export class AppointmentConfirmationModel {
  readonly order: Loader<ViewingOrder>;
  readonly agent: Loader<Agent>;
  /** The listed records as they came, and as they go back: with a mark where the customer picks. */
  stops: Choosable<ViewingStop>[] = [];
  isShowTip = false;
  /** From a success until the order has been loaded again. */
  private isConfirmed = false;
  private readonly opening: Opening;
  private readonly position;
  /**
   * Read once on creation, so a number that changes in the store later does not reach the answer.
   */
  private readonly userMobile = nimStore.currentUserInfo.phone;

  constructor(
    private readonly visit: ScreenVisit,
    params: unknown,
  ) {
    // The opening and the position come before the loaders, whose callbacks use them. load() runs
    // last, after makeModel, because it is also handed on as a bare callback and needs its `this`.
    this.opening = readOpening(params);
    this.position = trackPosition(visit, { alertTitle: '温馨提醒' });
    this.order = new Loader(visit, () => requestOrder(this.opening), {
      lazy: true,
      onValue: (order) => this.show(order),
      onFailure: (failure) => this.fail(failure),
    });
    this.agent = new Loader(visit, () => this.requestAgent(), { lazy: true });
    makeModel(this);

    isDue(marks.viewingAgentTip()).then(this.setShowTip);
    this.load();
    visit.listen('updateHouseConfirmInfo', this.load);
    // The back key leaves the result page without that event.
    visit.onFront(() => this.isConfirmed && this.load());
  }

  /**
   * Until the order has loaded, an empty one stands in, so a proposed order counts as an
   * appointment until its appointType is known.
   */
  get kind(): Kind {
    return kindOf(this.opening, this.order.value ?? {});
  }

  get errMsg(): string | undefined {
    const { failure } = this.order;
    // An empty message from the server also falls back to the not-found text, which is why this is
    // not `??`.
    return failure && (failure.msg || notFoundText(this.opening));
  }

  get buttonText(): string | undefined {
    return this.kind.button?.(this.order.value ?? {});
  }

  get infoLines(): string[] {
    const { appointDate, address } = this.order.value ?? {};
    const lines = [appointDate && `约看时间: ${appointDate}`, address && `约看地点: ${address}`];
    // A missing date or address leaves an empty entry that flatMap drops: with just an address,
    // one line remains. Without stops there are no lines at all.
    return this.stops.length > 0 ? lines.flatMap((line) => line || []) : [];
  }

  /**
   * Replaces the stop with a copy instead of changing it. Marks 0, 0, 0 become 0, 1, 0 after
   * toggle(1), and 0, 0, 0 after the same call again. A booked stop keeps its mark and leads to
   * the agent.
   */
  toggle(index: number): void {
    const type = this.stops[index]?.type;
    if (type === BOOKED) this.tell('当前预约已发起,请联系经纪人再次预约');
    else this.stops = this.stops.map((stop, at) => (at === index ? { ...stop, type: type ? UNCHOSEN : CHOSEN } : stop));
  }

  /**
   * Signing sends nothing from here; the contract screen takes this one's place. Otherwise `once`
   * keeps a second tap from asking again while the first is under way.
   */
  async confirm(): Promise<void> {
    const { confirms } = this.kind;
    if (confirms === 'bySigning') this.visit.replace('onlineSign', { guid: this.opening.contractGuid });
    else if (confirms && !this.isConfirmed) await this.visit.once('confirm', () => this.send(confirms));
  }

  openAgent(): void {
    this.setShowTip(false);
    markDone(marks.viewingAgentTip());
    push('agentDetail', { guid: this.agent.value?.guid });
  }

  callAgent(): void {
    if (this.agent.value) callMerchant(this.agent.value);
  }

  private load(): void {
    this.order.reload();
    // On site the opening alone tells that a position is needed. A past viewing shows itself by
    // the order's appointType, so `show` requests it there.
    if (this.opening.type === ON_SITE) this.position.request();
  }

  /**
   * Needs the order to be stored in the loader already, since `kind` reads it from there. Picks
   * are matched by guid, so they survive a reload that changes the sequence of the stops. Once the
   * order has a status, all its stops count as booked.
   */
  private show(order: ViewingOrder): void {
    const { onlyViewed, hasMarks } = this.kind;
    const listed = stopsOf(order).filter(({ finishStatus }) => finishStatus || !onlyViewed);
    const chosen = this.stops.flatMap(({ type, guid }) => (type === CHOSEN ? guid : []));
    const markOf = ({ guid }: ViewingStop) => (chosen.includes(guid) ? CHOSEN : UNCHOSEN);
    this.stops = hasMarks ? listed.map((stop) => ({ ...stop, type: order.status ? BOOKED : markOf(stop) })) : listed;
    this.isConfirmed = false;
    if (order.appointType === VIEWING) this.position.request();
    this.agent.reload();
  }

  /**
   * A missing contract closes the screen after its message. With no answer at all the agent is not
   * requested either, as the view then offers a retry.
   */
  private fail({ code, msg, isUnanswered }: Failure): void {
    if (code === NO_CONTRACT) showFail(msg, 2, () => this.visit.close());
    else if (!isUnanswered) this.agent.reload();
  }

  /** An order that can no longer be answered, such as an expired one, still names its agent. */
  private async requestAgent() {
    const { orderKey: orderGuid } = this.opening;
    // Without a loaded order the agent's guid comes from a second query; if that has none either,
    // the result is undefined.
    const { agentGuid } = this.order.value ?? (await TakeLookOrderService.getItemByGuidV2({ orderGuid })).data ?? {};
    return agentGuid ? CustomerService.getAgentDetialByGuid({ agentGuid }) : undefined;
  }

  private async send({ ask, send, next }: Confirmation): Promise<void> {
    const stops = this.stops.filter(({ type }) => type === CHOSEN || !this.kind.hasMarks);
    const agent = this.agent.value;
    // The agent is checked first, so that no question is asked that could not be followed by a
    // send. `ended` is checked last, because the customer may leave while the dialog is open.
    if (!agent || !(await ask(stops.length)) || this.visit.ended) return;

    // Built after the question, so a position that arrived in the meantime is included.
    const answer = {
      orderKey: this.opening.orderKey,
      stops,
      agent,
      mobile: this.userMobile,
      position: this.position.last(),
    };
    // findOut loads the order afresh: while it has no status the result is false, otherwise a
    // reply of the same shape as that of `send`.
    const sending = sendOnce({
      form: this.visit,
      about: ['viewing confirmed', answer.orderKey],
      content: stops.map(({ guid }) => guid),
      send: () => send(answer),
      findOut: async () => {
        const { data: order } = await requestOrder(this.opening);
        return !!order.status && { data: order.guid ?? answer.orderKey };
      },
    });
    const reply = await submit('提交中···', sending, {
      visit: this.visit,
      onRefused: ({ msg }) => {
        this.order.reload();
        this.tell(msg);
      },
      onEarlier: this.order.reload,
    });
    // A reply of false for an appointment stops here. True becomes the text 'true', which the
    // result branch never reads.
    if (reply?.data) this.leadOn(next, String(reply.data));
  }

  private leadOn(next: Confirmation['next'], orderGuid: string): void {
    const { visit } = this;
    // Set before the 1.5 seconds of the message, during which another tap must not send again.
    this.isConfirmed = true;
    if (next === 'result') {
      const openResult = () => visit.isFront && push('houseDetailEditSuccess', { type: APPOINTMENT_BOOKED });
      succeed(visit, '您已完成预约,即将离开···', 1.5, openResult);
      return;
    }
    userInfo.updateCustomerEntrustCount(1);
    // A rent order is rated with type 2, any other with 1.
    const type = this.order.value?.rentOrder ? 2 : 1;
    succeed(visit, '带看成功，请为我的服务打分~', 1.5, () => visit.replace('evaluateAgent', { orderGuid, type }));
  }

  /** The agent can put the matter right. */
  private tell(message: Message): void {
    // Away from the front a brief message is enough, since the alert's call button belongs to this
    // screen.
    if (!this.visit.isFront) return void showFail(message);
    const call = { text: '联系经纪人', onPress: this.callAgent };
    showAlert('温馨提示', message, [...(this.agent.value ? [call] : []), { text: '确定', style: 'cancel' }]);
  }

  private setShowTip(isShown: boolean): void {
    this.isShowTip = isShown;
  }
}
