import type { PlainOption } from '#/core/records/filters';
import { yuanToWan } from '#/services/money';
import { customerState } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import type { Input } from '../api/input';
import { type Call, type CustomerCall, forAnyone, forCustomer, orForGuest } from '../api/operation';
import { state } from '../brokerage';
import { reward } from '../coins/earnings';
import { TASK } from '../coins/tasks';
import { newGuid } from '../guid';
import { removeWhere } from '../lists';
import { marketOf, refuseGoneHouse } from '../market';
import { requireHouseType } from '../newHomes/newHomes';
import { recordEntrustedHouse } from '../owner/entrusting';
import { ownerOf } from '../owner/register';
import { cityOfCode } from '../seed/geography';
import { type House, RENT, SALE, type Trade } from '../seed/houses/house';
import { timeText } from '../time';
import { DEMAND_OPTIONS } from './options';

const DEMAND = {
  buy: 1,
  sell: 2,
  offer: 3,
  rent: 4,
  groupBuy: 5,
  release: 10,
  unitedSell: 11,
  letting: 12,
  design: 13,
  goodRoom: 14,
};
const OWNERS_DEMANDS = [DEMAND.sell, DEMAND.release, DEMAND.unitedSell, DEMAND.letting, DEMAND.goodRoom];
/** Whoever says what she looks for has a card of it from then on. */
const WISHES = [DEMAND.buy, DEMAND.rent];
const DOWN_PAYMENT = 1;
/** What can be bought for each yuan of a down payment. */
const LEVERAGE = 2.5;
/** The `houseType` under which the app asks for the card for renting; any other means the one for buying. */
const RENT_CARD = 4;
const NEW_HOME = 2;
const LONGEST_WISH = 300;
const EARLIER_DESIGN_REQUESTS = 1286;

export type Card = ReturnType<typeof readCard>;

interface Demand {
  guid: string;
  type: number;
  mobile: string;
  createTime: string;
  /** As the app sent it. */
  form: Record<string, unknown>;
}

/** One for buying and one for renting in each city. */
const cardsOf = customerState('houseCards', (): Card[] => []);

export const demandsOf = customerState('demands', (): Demand[] => []);

/** Of customers and of guests, in this run. */
const receivedDemandsOf = state((): Demand[] => []);

export const demandOperations = [
  forAnyone.get('/real/customer/buyHouse/parameter', () => DEMAND_OPTIONS),

  forAnyone.get(
    '/real/customer/buyHouse/card',
    orForGuest(null, (call) => cardOf(call, call.input.number('houseType') === RENT_CARD ? RENT : SALE)),
  ),

  // Not HTTP 401: the login page would take the place of the form, with all that the guest has filled in.
  forAnyone.post('/real/customer/buyHouse/card', (call) =>
    saveCard({ ...call, customer: call.customer ?? refuse('请先登录后再保存找房卡') }),
  ),

  forCustomer.delete('/real/customer/buyHouse/card', (call) => {
    const card = cardsOf(call).find(({ guid }) => guid === call.input.text('guid')) ?? refuse('找房卡不存在', 404);
    removeWhere(cardsOf(call), (other) => other === card);
    return true;
  }),

  forAnyone.post('/real/customer/buyHouse', (call) => {
    const { brokerage, customer } = call;
    const demand = readDemand(call);
    if (customer && WISHES.includes(demand.type)) noteWish({ ...call, customer });
    if (customer && OWNERS_DEMANDS.includes(demand.type)) {
      recordEntrustedHouse(
        { ...call, customer },
        {
          wantsGoodHouse: demand.type === DEMAND.goodRoom,
          wantsJointSale: demand.type === DEMAND.unitedSell,
        },
      );
    }
    if (customer) demandsOf({ brokerage, customer }).unshift(demand);
    if (customer && demand.type === DEMAND.offer) {
      const offer = yuanToWan(call.input.requiredNumber('totalPrice'));
      brokerage.emit('priceOffered', offeredHouse(call), customer, offer);
    }
    receivedDemandsOf(brokerage).push(demand);
    return true;
  }),

  forAnyone.get(
    '/real/customer/goodHouse/vrEntrustHeat',
    ({ brokerage }) =>
      EARLIER_DESIGN_REQUESTS + receivedDemandsOf(brokerage).filter(({ type }) => type === DEMAND.design).length,
  ),
];

/** The customer's card in the city that the call names. */
export function cardOf(call: CustomerCall, trade: Trade): Card | undefined {
  return cardsOf(call).find((card) => card.tradeType === trade && card.cityCode === call.input.text('cityCode'));
}

function readDemand(call: Call): Demand {
  const { brokerage, customer, input } = call;
  const type = input.requiredNumber('type');
  if (!Object.values(DEMAND).includes(type)) refuse('未知的委托类型');
  if (type === DEMAND.offer) {
    const owner = ownerOf(brokerage, offeredHouse(call));
    if (owner && owner.guid === customer?.guid) refuse('不能对自己的房源出价');
    if ((input.number('totalPrice') ?? 0) <= 0) refuse('请输入正确的出价');
  }
  if (type === DEMAND.groupBuy) {
    const { project } = requireHouseType(input.text('estateHouseTypeGuid'));
    if (project.guid !== input.text('estateGuid')) refuse('该户型不属于所选楼盘');
  }
  const mobile = input.text('mobile') ? input.mobile() : (customer?.phone ?? refuse('请填写手机号，或先登录'));
  return { guid: newGuid(), type, mobile, createTime: timeText(brokerage.now()), form: input.all() };
}

function offeredHouse({ brokerage, input }: Call): House {
  return marketOf(brokerage).houses.find(({ houseNo }) => houseNo === input.text('houseNo')) ?? refuseGoneHouse();
}

/** A wish for a new home takes the place of no card, by which homes are found for her already. */
function noteWish(call: CustomerCall) {
  if (call.input.number('houseType') !== NEW_HOME || !cardOf(call, SALE)) saveCard(call);
}

function saveCard(call: CustomerCall) {
  const card = readCard(call.input, call.brokerage.now());
  removeWhere(cardsOf(call), ({ cityCode, tradeType }) => cityCode === card.cityCode && tradeType === card.tradeType);
  cardsOf(call).push(card);
  reward(call, TASK.houseCard, { cityCode: card.cityCode });
  return true;
}

/**
 * A card for buying has total prices in 万. A demand has its bounds in yuan, as `budget` and `maxBudget`: of the rent, of
 * the total price or of the down payment.
 */
function readBudget(input: Input, isRent: boolean) {
  const [budget, maxBudget] = [input.number('budget'), input.number('maxBudget')];
  if (isRent) return { budget, maxBudget };
  if (!budget) return { minBudget: input.number('minBudget'), maxBudget };
  const leverage = input.number('payType') === DOWN_PAYMENT ? LEVERAGE : 1;
  return { minBudget: yuanToWan(budget * leverage), maxBudget: maxBudget && yuanToWan(maxBudget * leverage) };
}

function readCard(input: Input, now: number) {
  const city = cityOfCode(input.text('cityCode')) ?? refuse('请选择已开通的城市');
  const isRent = input.number('tradeType') === RENT || input.number('type') === DEMAND.rent;
  const { budget, minBudget, maxBudget } = readBudget(input, isRent);
  if (maxBudget && (minBudget ?? budget ?? 0) > maxBudget) refuse('最低预算不能高于最高预算');
  const otherDemand = input.text('otherDemand') ?? '';
  if (otherDemand.length > LONGEST_WISH) refuse(`其他需求不能超过${LONGEST_WISH}字`);

  const choices = DEMAND_OPTIONS.buyHouseParam;
  const namesOf = (field: string, offered: PlainOption[]) =>
    offered.filter(({ value }) => input.numbers(field).includes(Number(value))).map(({ name }) => name);
  return {
    guid: newGuid(),
    createTime: timeText(now),
    tradeType: isRent ? RENT : SALE,
    cityCode: city.code,
    cityName: city.name,
    regionCode: input.text('regionCode'),
    regionName: input.text('regionName'),
    houseType: isRent ? RENT_CARD : input.number('houseType'),
    buyTime: isRent ? undefined : input.number('buyTime'),
    budget,
    minBudget,
    maxBudget,
    houseRoom: input.numbers('houseRoom'),
    destination: input.number('destination'),
    destinationDesc: namesOf('destination', choices.destination)[0],
    areas: input.numbers('area'),
    areasDesc: namesOf('area', choices.area),
    orientation: input.numbers('orientation'),
    orientationDesc: namesOf('orientation', choices.orientation),
    floor: input.numbers('floor'),
    floorDesc: namesOf('floor', choices.floor),
    houseAge: input.numbers('houseAge'),
    houseAgeDesc: namesOf('houseAge', choices.houseAge),
    rentType: isRent ? input.number('rentType') : undefined,
    rentDemand: input.texts('rentDemand'),
    otherDemand,
  };
}
