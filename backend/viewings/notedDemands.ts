/*
 * Lets a customer check the housing demands an agent has noted, correct them and confirm them.
 * `notedDemands` holds two seeded entries per customer. The GET route returns one with the choices
 * for the form. The POST route overwrites that entry in place, marks it confirmed and answers with
 * matching homes.
 */
import type { CustomerVerifyDetail, CustomerVerifyParams, DemandVerification } from '#/core/records/viewing';
import { customerState } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { type CustomerCall, forCustomer } from '../api/operation';
import { marketOf } from '../market';
import { inTurn, seededGuid } from '../seed/chance';
import { LESHAN } from '../seed/geography';
import { askingPrice, isHome, RENT, SALE } from '../seed/houses/house';

const [WAITING, CONFIRMED, EXPIRED] = [0, 1, 9];
/**
 * Each name is both the input field and the property of the demand, which lets the POST route copy
 * them in a loop.
 */
const BOUNDS = ['PriceMin', 'PriceMax', 'SquareMin', 'SquareMax', 'FirstPayMin', 'FirstPayMax'] as const;
const CHOICES = ['PropertyUsage', 'CountType', 'CustIntent', 'PayMentStyle'] as const;
const MOST_SUGGESTIONS = 6;

const OPTIONS: CustomerVerifyParams = {
  propertyUsage: ['住宅', '别墅', '公寓', '商铺', '写字楼'],
  countType: ['一室', '二室', '三室', '四室', '五室及以上'],
  custIntent: ['刚需自住', '改善居住', '结婚用房', '孩子上学', '给父母住', '投资'],
  payMentStyle: ['全款', '商业贷款', '公积金贷款', '组合贷款', '月付', '季付'],
  area: LESHAN.districts.map(({ code, name, areas }) => ({
    Id: code,
    Name: name,
    Childs: areas.map((area) => ({ Id: area.code, Name: area.name })),
  })),
};

export const demandGuid = (customer: { guid: string }, trade: '买房' | '租房') =>
  seededGuid('demand', customer.guid, trade);

/** What an agent has noted: a wish to buy that waits to be confirmed, and one to rent for which it is too late. */
export const notedDemands = customerState('notedDemands', ({ brokerage, customer }): CustomerVerifyDetail[] => {
  const district = inTurn(LESHAN.districts, 0);
  const area = inTurn(district.areas, 1);
  // Spreading is shallow, so both demands share this one `Area` object. It has to be replaced as a
  // whole, as the POST route does, or a change to one would show in the other.
  const common = {
    AgentGuid: inTurn(marketOf(brokerage).agents, 0).guid,
    PropertyUsage: '住宅',
    CustIntent: '刚需自住',
    Area: { Name: `${district.name}-${area.name}`, SId: area.code },
  };
  // The price bounds are compared directly with `askingPrice`, so they must be in its unit for the
  // trade: 60 to 90 for the purchase, at most 1800 for the rent.
  return [
    {
      ...common,
      ...{ SId: demandGuid(customer, '买房'), No: 'KY100862', Trade: '买房', ConfirmStatus: WAITING },
      ...{ PriceMin: 60, PriceMax: 90, FirstPayMin: 20, FirstPayMax: 30, SquareMin: 90, SquareMax: 120 },
      ...{ CountType: '三室', PayMentStyle: '组合贷款', Remark: '要电梯房，中高楼层，走路能到小学。' },
    },
    {
      ...common,
      ...{ SId: demandGuid(customer, '租房'), No: 'KY100517', Trade: '租房', ConfirmStatus: EXPIRED },
      ...{ PriceMax: 1800, SquareMin: 60, CountType: '二室', PayMentStyle: '季付' },
    },
  ];
});

export const notedDemandOperations = [
  forCustomer.get('/real/customer/verify', (call): DemandVerification => {
    const detailData = requireDemand(call, 'Guid');
    return { ConfirmStatus: detailData.ConfirmStatus, detailData, paramData: OPTIONS };
  }),

  forCustomer.post('/real/customer/verify', (call) => {
    const { input, customer } = call;
    // `CustomerId` carries the guid of the demand here, not that of the customer.
    const demand = requireDemand(call, 'CustomerId');
    if (input.text('Mobile') !== customer.phone) refuse('号码不一致，请使用登记时的手机号确认');
    if (demand.ConfirmStatus !== WAITING) refuse(demand.ConfirmStatus === EXPIRED ? '该验真已失效' : '该需求已确认过');
    const Remark = input.requiredText('Remark', '请输入备注');

    // A field left out of the request does not keep the agent's value but overwrites it, and the
    // search then treats that bound as open.
    for (const bound of BOUNDS) demand[bound] = input.number(bound);
    for (const choice of CHOICES) demand[choice] = input.text(choice);
    const Area = { Name: input.record('Area').text('Name'), SId: input.record('Area').text('SId') };
    // With the status changed, a second confirmation of the same demand is refused.
    Object.assign(demand, { Area, Remark, ConfirmStatus: CONFIRMED });
    return suggestionsFor(call, demand);
  }),
];

function requireDemand(call: CustomerCall, field: string): CustomerVerifyDetail {
  return notedDemands(call).find(({ SId }) => SId === call.input.text(field)) ?? refuse('未找到该需求', 404);
}

/** Homes within the price and the size, those of the wanted area first. */
function suggestionsFor({ brokerage }: CustomerCall, demand: CustomerVerifyDetail) {
  // Both ends are included, and a maximum that is missing or 0 sets no limit. For the seeded
  // rental, with no minimum and a maximum of 1800, a rent of 1800 passes and 1801 does not.
  const within = (value: number, min: unknown, max: unknown) =>
    value >= Number(min ?? 0) && (!max || value <= Number(max));
  const isThere = ({ regionCodes }: { regionCodes: string[] }) => Number(regionCodes.includes(demand.Area?.SId ?? ''));
  // The area only ranks and does not exclude: with four matches inside it and ten elsewhere, the
  // answer is those four and the first two of the others. Sorting is stable and works on the
  // filtered copy, so the market's own list keeps its order.
  return marketOf(brokerage)
    .houses.filter((house) => house.cityCode === LESHAN.code && isHome(house))
    .filter((house) => house.tradeType === (demand.Trade === '租房' ? RENT : SALE))
    .filter((house) => within(askingPrice(house), demand.PriceMin, demand.PriceMax))
    .filter((house) => within(house.buildingArea, demand.SquareMin, demand.SquareMax))
    .sort((a, b) => isThere(b) - isThere(a))
    .slice(0, MOST_SUGGESTIONS);
}
