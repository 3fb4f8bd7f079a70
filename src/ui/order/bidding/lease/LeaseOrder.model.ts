/*
 * Holds the state of a lease order and carries it from the choice to the payment. Only the choice
 * changes; modes and costs are derived from it, the config and the props, and a new order is sent
 * with those same sums. confirm places a new order or, where one exists, asks to pay that one
 * again, and then goes on to the order centre and WeChat. If this request fails, isSettledBy
 * decides whether the sheet closes, and the failure is thrown on to tell.
 */
import { makeModel } from '#/core/model';
import { RENT } from '#/core/records/house';
import type { RentOrder, RentOrderConfig } from '#/core/records/onlineOrder';
import type { WechatPayParams } from '#/core/records/order';
import { means } from '#/core/refusals';
import { rowsOf } from '#/core/rows';
import { underOneNumber } from '#/core/sendOnce';
import { type Failure, to } from '#/core/to';
import { showInfo } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { houseOf } from '#/services/orderedHouse';
import { onePayment, type Payment, reloadOrders } from '#/services/pay';
import type { BiddingProps } from '../biddingProps';
import { confirmsGuarantee, openOrderCentre, payInWechat, WAITING } from '../guarantee';
import { isCountedInMonths, type LeaseChoice, leaseCosts, monthsOf, paidForLease, paymentModesFor } from './leaseCosts';

/**
 * The value of rentAgain that marks an order as placed but unpaid. Any other value, or none, means
 * a new order.
 */
const PAY_AGAIN = 1;

/** A lease: its term, its payment mode and what they cost. */
export class LeaseOrderModel {
  /**
   * The rent is copied in when a term is chosen, so the sums need no second look at the list for
   * it.
   */
  choice: LeaseChoice = { term: '', mode: '', rent: 0 };
  private readonly config: RentOrderConfig;

  /**
   * Without a config the fees stay undefined, and the sums count them as 0.
   */
  constructor(private readonly props: BiddingProps) {
    const { LeaseTermList, PaymentModeList, ...fees } = props.rentOrderConfig ?? {};
    this.config = { ...fees, LeaseTermList: rowsOf(LeaseTermList), PaymentModeList: rowsOf(PaymentModeList) };
    const { rentTypeSelect = '', rentPayTypeSelect = '', rentPrice = 0 } = props.houseInfo;
    if (this.isPlaced) this.choice = { term: rentTypeSelect, mode: rentPayTypeSelect, rent: rentPrice };
    // The form hands chooseTerm, chooseMode and confirm on without their object, as confirm does
    // with tell, so they depend on being bound here.
    makeModel(this);
  }

  /** The order exists and waits for its money, so the form only shows it. */
  get isPlaced(): boolean {
    return this.props.rentAgain === PAY_AGAIN;
  }

  /**
   * A term without a name is left out, because flatMap drops the empty array that takes its place.
   */
  get terms(): string[] {
    return rowsOf(this.config.LeaseTermList).flatMap(({ Name }) => Name || []);
  }

  get modes(): string[] {
    const { term } = this.choice;
    // A placed order by the day, or of an unknown term, shows no modes. For a new order such a
    // term rules out none of the listed ones.
    return this.isPlaced && !isCountedInMonths(term) ? [] : paymentModesFor(this.config, term);
  }

  /** A placed order keeps its sums, whatever the landlord asks today. */
  get costs() {
    const today = leaseCosts(this.config, this.choice);
    if (!this.isPlaced) return today;
    const { cashPledge = 0, propertyFee = 0, agencyFee = 0 } = this.props.houseInfo;
    const { rent: rentPrice, mode: payWay } = this.choice;
    // A mode of unknown length gives a total of 0. That affects only the display, as paying again
    // sends no sums.
    const total = paidForLease({ rentPrice, payWay, cashPledge, propertyFee, agencyFee }) ?? 0;
    // Only periodRent is taken over from today's reckoning, and it too rests on the rent and mode
    // of the record.
    return { ...today, deposit: cashPledge, propertyFee, agencyFee, total };
  }

  /**
   * Sets the three parts together, so that the rent belongs to the term. A mode the new term does
   * not offer becomes '': 年付 is lost on the way from 年租 to 月租, while 月付 stays.
   */
  chooseTerm(term: string): void {
    if (this.isPlaced) return;
    const rent = rowsOf(this.config.LeaseTermList).find(({ Name }) => Name === term)?.Rent ?? 0;
    const mode = paymentModesFor(this.config, term).find((offered) => offered === this.choice.mode) ?? '';
    this.choice = { term, mode, rent };
  }

  chooseMode(mode: string): void {
    if (!this.isPlaced) this.choice = { ...this.choice, mode };
  }

  /** The sheet closes once there is something to pay. Until then it keeps what she has chosen, for another try. */
  async confirm(): Promise<void> {
    // The total is 0 until a mode of known length is chosen, and modes are offered only once there
    // is a term, so one check covers both choices.
    if (!this.isPlaced && !this.costs.total) return void showInfo('请选择租房方式和支付方式~');
    const steps = async (payment: Payment) => {
      // The failure comes back as a value, so that the sheet can be closed according to its
      // meaning before it is thrown on to onFailure.
      const [failure, prepayment] = await to(this.isPlaced ? this.payAgain(payment) : this.order(payment));
      if (!failure || this.isSettledBy(failure)) this.props.closeModal();
      if (failure) throw failure;
      // A placed order is paid without asking. Declining the guarantee of a new one skips the
      // payment but still reloads the orders.
      if (this.isPlaced || (await confirmsGuarantee(payment))) {
        // Comes before WeChat, so that the way to the order does not depend on how the payment
        // ends.
        openOrderCentre(this.props, { tradeType: RENT });
        await payInWechat(payment, prepayment);
      }
      // Paid or not, the order stands.
      reloadOrders();
    };
    await onePayment(this.props.visit, steps, { onFailure: this.tell });
  }

  /** Its company is paid. */
  private get house() {
    return houseOf(this.props.houseInfo);
  }

  /**
   * Asks for a number on each try, unlike order(); the order to be paid is named by refGuid.
   */
  private async payAgain(payment: Payment): Promise<WechatPayParams> {
    const orderNo = await payment.fetch(WAITING, RealHouseService.getOrderNo(this.house));
    return payment.fetch(WAITING, RealHouseService.payAgain(this.house, { refGuid: this.props.orderGuid, orderNo }));
  }

  private order(payment: Payment): Promise<WechatPayParams> {
    const order = this.rentOrder();
    // House, room and choice decide whether this is the same lease as before. If it is, and the
    // earlier try got no answer, the order goes out again under its old number instead of a new
    // one.
    return underOneNumber(['lease', order.houseGuid, order.roomId, this.choice], order, {
      newNumber: () => payment.fetch(WAITING, RealHouseService.getOrderNo(this.house)),
      send: (orderNo, sent) =>
        payment.fetch(WAITING, RealHouseService.onlineRentHouse(this.house, { ...sent, orderNo })),
    });
  }

  /**
   * Takes the sums from the getter that the form draws, so that she orders what she saw. The title
   * and first photo of a room go before those of the house. For 日租 with 日付 both month counts are
   * 0, although the rent is reckoned as for one month.
   */
  private rentOrder(): RentOrder {
    const { houseInfo: house, roomData: room, agent, isCotenancy, roomId } = this.props;
    const { choice, costs } = this;
    return {
      houseId: house.houseId,
      houseGuid: house.guid,
      houseTitle: room?.title || house.houseTitle || house.title,
      houseNo: house.houseNo,
      houseCoverImage: room?.photoList?.[0] || house.coverImage || house.houseCoverImage,
      estateName: house.estateName,
      type: 0,
      ownerGuid: house.ownerGuid,
      rentHouseWay: choice.term,
      payWay: choice.mode,
      rentPrice: choice.rent,
      ...monthsOf(choice),
      cashPledge: costs.deposit,
      propertyFee: costs.propertyFee,
      agencyFee: costs.agencyFee,
      totalPrice: costs.total,
      agentGuid: agent?.guid ?? '',
      agentMobile: agent?.mobile ?? '',
      Renewal: true,
      isCotenancy,
      roomId: room?.roomId ?? roomId ?? '',
    };
  }

  /**
   * Another try would change nothing: she has an order already, this one cannot be paid any more, or the sheet shows old
   * terms.
   */
  private isSettledBy(failure: Failure): boolean {
    // A refusal is final for a placed order, whose choices cannot be changed. Without an answer
    // the sheet stays open for another try.
    const isRefused = this.isPlaced && !failure.isUnanswered;
    const meanings = ['leaseExists', 'unpaidLeaseExists', 'leaseTermsChanged'] as const;
    return isRefused || meanings.some((meaning) => means(failure, meaning));
  }

  /**
   * The server's text brings its own comma: '已存在订单，' is continued with '即将前往订单中心~'. An unpaid
   * lease leads away only from a detail page, and other failures are just shown.
   */
  private tell(failure: Failure): void {
    if (means(failure, 'leaseExists')) this.leadToOrderCentre(`${failure.msg}即将前往订单中心~`);
    else if (!means(failure, 'unpaidLeaseExists')) showInfo(failure);
    else if (this.props.fromDetail) this.leadToOrderCentre('已存在未支付订单，即将前往订单中心~');
    else showInfo('已存在未支付订单~');
  }

  private leadToOrderCentre(text: string): void {
    const { visit } = this.props;
    showInfo(text, 2);
    // Leaves two seconds to read the message. The order centre replaces the page, so going back
    // does not lead to the house again.
    visit.after(2000, () => visit.replace('onlineOrderHouse', { tradeType: RENT }));
  }
}
