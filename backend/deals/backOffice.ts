/*
 * Lists a customer's shop contracts and shows one in detail. Both calls go through
 * requireOwnMobile first and then choose from shopDealsOf, which keeps the deals where sideOf
 * finds this customer. The deals belong to the brokerage and are filtered anew on each call, and
 * houseOf gives list and detail the same basic fields.
 */
import type { ContractStep, OfflineContract } from '#/core/records/deal';
import type { Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { Input } from '../api/input';
import { forCustomer } from '../api/operation';
import { rowsOf } from '../api/paging';
import { inEdition } from '../api/scope';
import { lastingState } from '../brokerage';
import { type ShopDeal, seedShopDeals } from '../seed/deals/deals';
import { RENT } from '../seed/houses/house';
import { DAY, timeText } from '../time';
import { commissionOf, openContract, sideOf } from './deal';
import { requireOwnMobile } from './register';
import { documentAddress } from './signing/papers';
import { CLERK } from './steps';

const allShopDeals = lastingState('shopDeals', seedShopDeals);

/**
 * The days count from the creation of the deal, not from the step before: 缴税过户 falls on day 21 and
 * 交易完成 on day 30.
 */
const STEPS: [name: string, afterDays: number, info: string][] = [
  ['签订合同', 0, '已在门店签订'],
  ['网签备案', 3, '已在住建部门备案'],
  ['缴税过户', 21, '契税已缴清，不动产权证已办结'],
  ['交易完成', 30, '水电气已过户，钥匙已交付'],
];

/** Contracts that were signed in a shop. */
export const backOfficeOperations = [
  forCustomer.post('/house/customer/offline/contractList', (call) => {
    const { input } = call;
    requireOwnMobile(call, 'Mobile');
    // Both flags must match, so a call gets one of four lists: rent or sale, each as a deposit or
    // as a full contract.
    const listed = inEdition(shopDealsOf(call), call).filter(
      ({ trade, isDeposit }) =>
        (trade === RENT) === input.flag('SearchType') && isDeposit === input.flag('ContractType'),
    );
    // The list has a rent in 万, the detail in yuan.
    const rows = listed.map((deal) => ({ ...houseOf(deal), Price: deal.price / (deal.trade === RENT ? 10_000 : 1) }));
    // A rent of 3500 yuan has become 0.35 by now, while a sale price was divided by 1. The
    // client's page fields are put under the names used for paging here.
    return rowsOf(rows, new Input({ page: input.number('PageIndex'), itemsPerPage: input.number('PageSize') }));
  }),

  forCustomer.post('/house/customer/offline/contractDetail', (call): OfflineContract => {
    requireOwnMobile(call, 'Mobile');
    // Searches this customer's deals only, so the number of somebody else's contract gets the same
    // 404 as one that does not exist.
    const deal = shopDealsOf(call).find(({ contractId }) => contractId === call.input.number('ContractId'));
    if (!deal) refuse('未找到该合同', 404);
    // Rents and deposits get an empty list of steps; only a full sale has them.
    return {
      ...houseOf(deal),
      HouseInfo: houseOf(deal),
      Commission: commissionOf(deal),
      CommissionName: '客户佣金',
      WarrantSteps: deal.trade === RENT || deal.isDeposit ? [] : stepsOf(deal),
      ContractHtmlUrl: documentAddress(openContract(call.brokerage, deal, [], deal.createdAt), call.customer),
    };
  }),
];

function shopDealsOf({ brokerage, customer }: Owner): ShopDeal[] {
  return allShopDeals(brokerage).filter((deal) => sideOf(deal, customer));
}

function houseOf({ contractId, createdAt, cover, houseName, price, trade }: ShopDeal): OfflineContract {
  return {
    ContractId: contractId,
    ContractDate: timeText(createdAt),
    CoverImage: cover,
    HouseName: houseName,
    Price: price,
    Trade: trade === RENT ? '出租' : '出售',
  };
}

function stepsOf({ createdAt, buyer, seller }: ShopDeal): ContractStep[] {
  // Day 0 is the signing, the one step that names buyer and seller. For the others the spread of
  // false adds no fields.
  return STEPS.map(([StepName, days, Info]) => ({
    ...{ StepName, Info, Status: '已办理', Mobile: [CLERK], CreateDate: timeText(createdAt + days * DAY) },
    ...(days === 0 && { BuyerName: buyer.name, SellerName: seller.name }),
  }));
}
