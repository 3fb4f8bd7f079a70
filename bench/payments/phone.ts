/*
 * Lets a program pay in the app by tapping: navigation works on a plain list of open screens, and
 * each paying screen is reduced to its model and one main button. `start` has to run first, since
 * it supplies the goods and the dice and attaches the list to the navigation. From then on a push
 * or pop arrives in `show`, which ends the visits of screens that are gone and builds models for
 * new ones. `tap` presses the button in front, which may push the next screen. All of this state
 * belongs to the module, so one copy serves one customer.
 */
import { emit } from '#/core/events';
import { attachScreenTree, jump, type OpenScreen, pop, push, reportNavigation, screenId } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { Customer } from '#/core/records/customer';
import type { RealHouse } from '#/core/records/house';
import type { RentOrderConfig } from '#/core/records/onlineOrder';
import type { RouteParams } from '#/core/routes';
import { ScreenVisit } from '#/core/screen';
import { storage } from '#/core/storage';
import { DepositOrder } from '#/orders/deposit/DepositOrder';
import { actionsOnDetail } from '#/orders/earnest/earnestOrder';
import { OrderListModel } from '#/orders/earnest/OrderList.model';
import { RealOrderDetailModel } from '#/orders/earnest/RealOrderDetail.model';
import { OrderDetailModel } from '#/orders/pay/OrderDetail.model';
import { PayModel } from '#/orders/pay/Pay.model';
import type { AlertButton } from '#/platform/dialogs';
import type { PayReply } from '#/platform/wechat';
import { onePayment } from '#/services/pay';
import { LeaseOrderModel } from '#/ui/order/bidding/lease/LeaseOrder.model';
import { SaleOrderModel } from '#/ui/order/bidding/sale/SaleOrder.model';
import { DownPaymentModel } from '#/ui/order/DownPayment.model';

// The models of the paying screens on a stack that renders nothing. Every customer runs a copy of this bundle.

/** The person who holds the phone. */
export interface Holder {
  sees(buttons: AlertButton[]): void;
  paysInWechat(prepayment: object): Promise<PayReply>;
}

/** What there is to order. It is little, so that customers get in each other's way. */
export interface Goods {
  houses: RealHouse[];
  leases: { house: RealHouse; terms: RentOrderConfig }[];
  houseTypeGuids: string[];
}

type Pick = <T>(choices: readonly T[]) => T;
/** The main button of a screen. */
type Button = () => unknown;

/**
 * Deposits draw from the first few rooms of a house type, so that several customers want the same
 * one.
 */
const ROOMS_IN_DEMAND = 4;

/**
 * `buttonOf` has no case for this key, so a tap on the main screen goes browsing.
 */
let screens: OpenScreen[] = [{ id: 'main', key: 'main', tab: 'homePage' }];
const opened = new Map<string, { visit: ScreenVisit; button?: Button }>();
let goods: Goods;
let pick: Pick;

export async function start(token: string, customer: Customer, onOffer: Goods, chance: Pick) {
  goods = onOffer;
  pick = chance;
  await storage.save({ key: 'token', data: token });
  nimStore.update({ currentUserInfo: customer });
  attachScreenTree({ routeKeys: [], screens: () => screens, show });
}

/** Taps the main button of the screen in front. Where there is none, goes on to something to order. */
export function tap(): void {
  const button = opened.get(screens.at(-1)?.id ?? '')?.button;
  if (button) button();
  else browse();
}

/** One screen back, or all the way. */
export function leave(): void {
  pick([pop, () => jump('homePage')])();
}

export function comeBack(): void {
  emit('APP_ACTIVE', {});
}

/** Whether a payment could begin now. */
export async function canPay(): Promise<boolean> {
  let hasBegun = false;
  // The task does nothing but set the flag, so no order is touched. If `onePayment` refuses to run
  // it, the answer stays false. The visit is a new one, so the answer does not hang on a screen
  // that has closed.
  await onePayment(new ScreenVisit(), async () => (hasBegun = true));
  return hasBegun;
}

function browse(): void {
  pick([
    () => push('houseDetail', { guid: pick(goods.houses).guid, showActivityHouse: true, appointAgent: null }),
    () => {
      // A house that stands in both lists has two chances here, and `onlineOrder` then treats it
      // as a lease, because it looks there first.
      const { guid } = pick([...goods.houses, ...goods.leases.map(({ house }) => house)]);
      push('houseDetail', { guid, appointAgent: null });
    },
    () => push('houseTypeDetailOrder', { guid: pick(goods.houseTypeGuids), appointAgent: null }),
    () => push('orderList'),
  ])();
}

function show(next: OpenScreen[]): void {
  // Must precede the report, because the navigation reads the stack through the getter given to
  // `attachScreenTree`.
  screens = next;
  reportNavigation();
  for (const [id, { visit }] of opened) if (!next.some((screen) => screen.id === id)) visit.end();
  // A screen that was merely covered is already in `opened` and keeps its model, with whatever was
  // chosen on it.
  for (const screen of next.filter(({ id }) => !opened.has(id))) {
    const visit = new ScreenVisit(screenId(screen));
    opened.set(screen.id, { visit, button: buttonOf(screen, visit) });
  }
}

function buttonOf({ key, params = {} }: OpenScreen, visit: ScreenVisit): Button | undefined {
  const { guid = '', id = '', showActivityHouse } = params as RouteParams['houseDetail'] & { id?: string };
  switch (key) {
    case 'houseDetail':
      return showActivityHouse ? earnestMoney(visit, guid) : onlineOrder(visit, guid);
    case 'houseTypeDetailOrder':
      return deposit(visit, guid);
    case 'pay':
      // Handed over without its object, so `pay` must not depend on how it is called. The same
      // holds for `confirm` and the other methods passed on below.
      return new PayModel(visit, params).pay;
    case 'orderList': {
      const list = new OrderListModel(visit, {});
      return () => {
        // Also the case while the first page is still loading.
        if (list.paging.rows.length === 0) return browse();
        const order = pick(list.paging.rows);
        const { guid } = order;
        pick([
          () => list.act(order),
          () => push('realOrderDetail', { id: guid }),
          () => push('orderDetail', { guid }),
        ])();
      };
    }
    case 'realOrderDetail': {
      const page = new RealOrderDetailModel(visit, id);
      // The actions are read at each tap, since the order arrives after the screen opens and
      // changes later. The fixed last entry keeps the choice from being empty.
      return () => page.act(pick([...actionsOnDetail(page.order.value ?? {}), '使用券包']));
    }
    case 'orderDetail': {
      const page = new OrderDetailModel(visit, guid);
      return () => pick([page.payForOrder, page.cancel])();
    }
    default:
      return undefined;
  }
}

function earnestMoney(visit: ScreenVisit, guid: string): Button {
  const sheet = new DownPaymentModel(visit);
  const data = goods.houses.find((house) => house.guid === guid) ?? {};
  return () => {
    // Consent is a toggle: a second tap without this check would withdraw it.
    if (!sheet.isAgreed) sheet.toggleConsent();
    sheet.submit({ show: true, data, updateState() {} });
  };
}

function onlineOrder(visit: ScreenVisit, guid: string): Button {
  const common = { visit, fromDetail: true, closeModal() {} };
  const lease = goods.leases.find(({ house }) => house.guid === guid);
  if (lease) {
    const form = new LeaseOrderModel({ ...common, houseInfo: lease.house, rentAgain: 2, rentOrderConfig: lease.terms });
    // Chosen once, as the screen opens, so repeated taps confirm the same term and mode.
    form.chooseTerm(pick(form.terms));
    form.chooseMode(pick(form.modes));
    return form.confirm;
  }
  const houseInfo = goods.houses.find((house) => house.guid === guid) ?? {};
  const sale = new SaleOrderModel(visit, { ...common, houseInfo });
  // Paying is listed twice to outweigh postponing.
  return () => pick([sale.pay, sale.pay, sale.postpone])();
}

function deposit(visit: ScreenVisit, houseTypeGuid: string): Button {
  const order = new DepositOrder(visit, houseTypeGuid);
  return () => {
    if (order.stage === 'paid') return leave();
    // No rooms to choose from yet, or none at all: the tap does nothing.
    if (order.rooms.length === 0) return;
    order.checkEvent(pick(order.rooms.slice(0, ROOMS_IN_DEMAND)));
    if (!order.hasReadNotice) order.toggleNotice();
    order.goOn();
  };
}
