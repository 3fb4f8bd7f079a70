/*
 * Carries an offer for a house from its terms to the order and the payment, and gathers the facts
 * for its contract. What she types lies in `choices`, on top of terms read from the props, so
 * `offer` is derived and not stored. pay and postpone check the price and the product, close the
 * modal and place the order; pay then goes on to the guarantee and WeChat. Two stores outlive the
 * modal: unsentForms brings back an offer that was not placed, and factsDraft the facts typed so
 * far.
 */
import Big from 'big.js';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { Located } from '#/core/records/city';
import type { BuyerOrder, OnlineHouseOrder } from '#/core/records/onlineOrder';
import type { OrderProduct } from '#/core/records/order';
import { means } from '#/core/refusals';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { EARLIER_STANDS, sendOnce } from '#/core/sendOnce';
import { Draft } from '#/core/session/drafts';
import type { Failure } from '#/core/to';
import { showInfo, showToast } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { houseOf } from '#/services/orderedHouse';
import { onePayment, type Payment } from '#/services/pay';
import type { BiddingProps, PropertyFacts } from '../biddingProps';
import { confirmsGuarantee, openOrderCentre, payInWechat, WAITING } from '../guarantee';
import { acceptsAsDecimal, NOT_A_NUMBER, withoutLoosePoint } from '../typedNumbers';
import { unsentForms } from '../unsentForms';
import { loadEarnestProducts } from './earnestProducts';

/**
 * The `step` of the props carries these same numbers, so they cannot be changed here alone.
 */
export const STEP = { offer: 1, order: 2, realName: 4, property: 5 } as const;

/** Of the offers that are neither cancelled nor expired. */
const OPEN_STATUSES = [2, 3, 4, 5, 6, 7];
const NOT_IN_THIS_CITY = '当前城市暂未开启此功能';

export interface Offer {
  /** In 万, as typed. */
  myPrice: string;
  /** The hours for which it holds. */
  orderDate: number;
  payWay: string;
  /**
   * Called `tax` in an order; offerOf and saleOrder translate between the two.
   */
  taxationWay: string;
}

/** A house for sale, from the counter-offer to the facts for its contract. */
export class SaleOrderModel {
  /**
   * next() moves this on, while props.step keeps saying how the modal was opened. The latter
   * decides how houseInfo is read: as a house at step 1, otherwise as an order.
   */
  orderStep: number;
  /** What she has typed and chosen. The rest follows the house, whose price may change while the form is open. */
  private choices: Partial<Offer>;
  facts: PropertyFacts;
  /** The facts were confirmed with one of them missing. */
  showMsg = false;
  readonly dickerCount: Loader<number>;
  private readonly products: Loader<OrderProduct[]>;
  private readonly factsDraft: Draft<PropertyFacts>;

  constructor(
    private readonly modal: ScreenVisit,
    private props: BiddingProps,
  ) {
    const { houseInfo: house, step = STEP.offer } = props;
    this.orderStep = step;
    // Brings back what close() stored for this guid, unless the order has been placed since.
    this.choices = unsentForms.get(house.guid) ?? {};
    this.factsDraft = new Draft(`propertyFacts/${house.guid}`);
    this.facts = {
      AliasName: house.aliasName ?? '',
      CertificateNo: '',
      Square: String(house.square ?? ''),
      no: '',
    };
    // Tells her as soon as the list arrives empty, without waiting for a press.
    this.products = new Loader(modal, () => loadEarnestProducts(this.house), {
      onValue: () => this.isOffered(),
    });
    // After the first step houseInfo.guid names an order, so the house has to be taken from
    // houseGuid.
    const houseGuid = step === STEP.offer ? house.guid : house.houseGuid;
    // Loads at once only if the modal opens on the order step. Coming from the offer, next() asks
    // for the count.
    this.dickerCount = new Loader(modal, () => RealHouseService.getOnlineOrderDickerCount(this.house, { houseGuid }), {
      lazy: step !== STEP.order,
    });
    makeModel(this);
    // The draft is read asynchronously, so the form starts with the facts of the house until the
    // typed ones replace them.
    if (step === STEP.property) this.factsDraft.read().then((typed) => typed && this.setFacts(typed));
  }

  /**
   * Leaves `choices` alone, so a new price of the house does not overwrite a typed one.
   */
  takeProps(props: BiddingProps): void {
    this.props = props;
  }

  get offer(): Offer {
    const { houseInfo: house, step = STEP.offer } = this.props;
    // The choices come last and win: with the house at 108 and 105 typed, myPrice is '105', while
    // terms she has not touched keep their usual values.
    return { ...offerOf(step === STEP.offer ? { dealPrice: house.price } : house), ...this.choices };
  }

  /** The earnest money, in yuan. */
  get handsel(): number | undefined {
    return this.products.value?.[0]?.salePrice;
  }

  get listedPrice(): number | undefined {
    return this.props.houseInfo.listedPrice ?? this.props.houseInfo.price;
  }

  /** The owner has the offer already, so the form only shows it. */
  get isPlaced(): boolean {
    return Boolean(this.props.orderGuid);
  }

  /**
   * Typing and stepping the price end here too, so this one check keeps a placed order unchanged.
   */
  choose(choice: Partial<Offer>): void {
    if (!this.isPlaced) this.choices = { ...this.choices, ...choice };
  }

  /**
   * Text that is no decimal is dropped, and the field stays as it was. An empty text passes, as
   * does '112.', whose point is removed when the order is built.
   */
  typePrice(myPrice: string): void {
    if (acceptsAsDecimal(myPrice)) this.choose({ myPrice });
  }

  stepPrice(by: 1 | -1): void {
    // An empty price counts as 0, so a step up gives '1' and a step down is ignored. Big keeps
    // decimals exact: 73.6 becomes 72.6.
    const myPrice = new Big(this.offer.myPrice || 0).plus(by);
    if (myPrice.gt(0)) this.choose({ myPrice: myPrice.toString() });
  }

  next(): void {
    if (!this.hasPrice()) return;
    this.dickerCount.reload();
    this.orderStep = STEP.order;
  }

  /** "考虑一下": orders without paying. */
  async postpone(): Promise<void> {
    if (!this.hasPrice() || !this.isOffered()) return;
    const steps = async (payment: Payment) => {
      // The modal closes before the order is sent; close() stores the choices first, so a failure
      // does not lose them.
      this.close();
      // While the products are still loading, handsel is undefined and the order goes out without
      // a payPrice. pay() fetches the product instead, as it cannot do without one.
      await this.place(payment, this.handsel);
      openOrderCentre(this.props);
    };
    await onePayment(this.props.visit, steps, {
      onFailure: (failure) => {
        this.tell(failure);
        // Opens after a failure too, once tell has spoken.
        openOrderCentre(this.props);
      },
    });
  }

  async pay(): Promise<void> {
    if (!this.hasPrice() || !this.isOffered()) return;
    const steps = async (payment: Payment) => {
      this.close();
      // Falls back on a load of its own if the list has not come or has failed.
      const product = this.products.value?.[0] ?? (await requireProduct(payment, this.house));
      const refGuid = await this.place(payment, product.salePrice);
      // Declining ends here: the order has been placed and stays unpaid.
      if (!(await confirmsGuarantee(payment))) return;
      const orderItems = [{ productGuid: product.guid, quantity: 1 }];
      const prepayment = await payment.fetch(WAITING, RealHouseService.payOrder(this.house, { orderItems, refGuid }));
      // Waits for the prepayment, so a failure before this point does not move her to another
      // screen.
      openOrderCentre(this.props);
      await payInWechat(payment, prepayment);
    };
    await onePayment(this.props.visit, steps, { onFailure: this.tell });
  }

  verifyName(): void {
    push('selectDocumentType');
    this.props.closeModal();
  }

  typeFact(name: keyof PropertyFacts, text: string): void {
    // Square is the one fact that must be a number; the others take any text.
    if (name === 'Square' && !acceptsAsDecimal(text, '请输入正确的面积数字~')) return;
    this.setFacts({ ...this.facts, [name]: text });
    this.factsDraft.save(this.facts);
  }

  async confirmFacts(): Promise<void> {
    this.showMsg = this.lacksFact;
    if (this.showMsg) return void showToast('请完善产权信息~');
    const facts = { ...this.facts, Square: withoutLoosePoint(this.facts.Square) };
    // The draft goes only when createContract reports success. A false, or no createContract at
    // all, keeps it for the next opening.
    if (await this.props.createContract?.(facts)) this.factsDraft.discard();
  }

  private setFacts(facts: PropertyFacts): void {
    this.facts = facts;
    // Can clear the mark but not set it: typing removes the warning once nothing is missing, and
    // only confirmFacts raises it.
    this.showMsg &&= this.lacksFact;
  }

  /** Its company sets the earnest money and is paid. */
  private get house() {
    return houseOf(this.props.houseInfo);
  }

  private get lacksFact(): boolean {
    // Text of nothing but spaces counts as missing.
    return Object.values(this.facts).some((text) => !text.trim());
  }

  private hasPrice(): boolean {
    // An empty price becomes 0 and fails here, as does anything that is not a number.
    const isPrice = Number(this.offer.myPrice) > 0;
    if (!isPrice) showToast(NOT_A_NUMBER);
    return isPrice;
  }

  /** An order without earnest money could never be paid. */
  private isOffered(): boolean {
    // Only a list that arrived empty counts as a no. While it is undefined she may go on, and
    // requireProduct makes the check later.
    const isOffered = this.products.value?.length !== 0;
    if (!isOffered) showInfo(NOT_IN_THIS_CITY);
    return isOffered;
  }

  private close(): void {
    const { houseInfo, closeModal } = this.props;
    // Stored for a new offer only; place() deletes it again when the order exists.
    if (!this.isPlaced) unsentForms.set(houseInfo.guid, this.choices);
    closeModal();
  }

  /** Gives the guid of the order: of the one that exists, else of a new one. */
  private async place(payment: Payment, payPrice: number | undefined): Promise<string> {
    const { orderGuid, houseInfo } = this.props;
    if (orderGuid) return orderGuid;
    // Read once, so that the order sent, the content compared and the later lookup all speak of
    // the same terms.
    const { offer } = this;
    const order = saleOrder(this.props, offer, payPrice);
    // If an answer got lost, the next try with the same content first looks for the offer on the
    // server and takes its guid instead of ordering twice. Other content for the same house is
    // turned down with EARLIER_STANDS.
    const placing = sendOnce({
      form: this.modal,
      about: ['offer', houseInfo.guid],
      content: offer,
      send: () => RealHouseService.onlineOrderHouseBuyer(this.house, order),
      async findOut() {
        const placed = await findOffer(houseInfo.guid, offer);
        return !!placed && { data: placed.guid };
      },
    });
    const guid = await payment.fetch(WAITING, placing);
    unsentForms.delete(houseInfo.guid);
    return guid;
  }

  private tell(failure: Failure): void {
    // EARLIER_STANDS is recognised as the very object that sendOnce fails with. A refusal by the
    // server with the same meaning is shown with the same text.
    const isWaiting = failure === EARLIER_STANDS || means(failure, 'offerExists');
    if (isWaiting) this.props.visit.replace('onlineOrderHouse');
    showInfo(isWaiting ? EARLIER_STANDS : failure);
  }
}

/** What an order says, and the usual terms where it says nothing. */
function offerOf({ dealPrice, validHour, payWay, tax }: BuyerOrder): Offer {
  // A dealPrice of 0 becomes '' and so counts as no price. The other terms fall back only when
  // they are null or undefined.
  return {
    myPrice: String(dealPrice || ''),
    orderDate: validHour ?? 12,
    payWay: payWay ?? '一次性',
    taxationWay: tax ?? '买方',
  };
}

/** The order that stands for this very offer. */
async function findOffer(houseGuid: string | undefined, offer: Offer): Promise<OnlineHouseOrder | undefined> {
  const query = { page: 1, itemsPerPage: 10, status: OPEN_STATUSES };
  const orders = rowsOf((await RealHouseService.loadOnlineOrderPage(query)).data);
  // Compares the price as a number, so that '112.' equals 112, and sorts the other terms, so that
  // the order of the fields does not matter.
  const termsOf = ({ myPrice, ...terms }: Offer) => JSON.stringify([Number(myPrice), Object.entries(terms).sort()]);
  // Goes through offerOf, so a record that leaves out a usual term still matches an offer that has
  // it.
  return orders.find((order) => order.houseGuid === houseGuid && termsOf(offerOf(order)) === termsOf(offer));
}

async function requireProduct(payment: Payment, house: Promise<Located>): Promise<OrderProduct> {
  // Hands on only the message of a failed load, without whatever else the failure carries.
  const withoutCode = loadEarnestProducts(house).catch(({ msg }: Failure) => Promise.reject({ msg }));
  const [product] = await payment.fetch(WAITING, withoutCode);
  // Thrown before the order is placed, so that no offer is made which could not be paid.
  if (!product) throw { msg: NOT_IN_THIS_CITY };
  return product;
}

/**
 * A price of 120 with '112.' typed gives a listedPrice of 120 and a dealPrice of '112'. Missing
 * parts of the address are skipped by join: 乐山, no area2, 通江 and 1号 make 乐山通江1号.
 */
function saleOrder({ houseInfo: house, agent }: BiddingProps, offer: Offer, payPrice: number | undefined): BuyerOrder {
  return {
    dealPrice: withoutLoosePoint(offer.myPrice),
    houseCoverImage: house.coverImage,
    houseGuid: house.guid,
    houseNo: house.houseNo,
    houseId: house.houseId,
    houseTitle: house.title,
    listedPrice: house.price,
    payPrice,
    payWay: offer.payWay,
    tax: offer.taxationWay,
    validHour: offer.orderDate,
    sellerGuid: house.ownerGuid || house.sellerGuid || '',
    aliasName: [house.area1, house.area2, house.area3, house.address].join(''),
    square: house.buildingArea,
    squareUse: house.useArea,
    estateName: house.estateName,
    commissionPaymentRate: house.commissionPaymentRate,
    agentGuid: agent?.guid,
    agentMobile: agent?.fixTel || agent?.mobile,
    type: 0,
    shareType: '客户主动',
    shareMode: 'APP',
  };
}
