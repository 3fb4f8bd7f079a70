/*
 * Builds the rows for deals, signing, escrow and service promises. It looks up one demo deal in
 * the brokerage and derives its escrow and contract document from it, so the rows about money and
 * papers agree. Expected amounts and titles are computed from those records and follow the seed
 * when it changes.
 */
import { accountsOf } from '../../backend/accounts/accounts';
import { frozenHouseMoney } from '../../backend/deals/escrow/accounts';
import { allTransfers, escrowOf } from '../../backend/deals/escrow/bank';
import { allDeals } from '../../backend/deals/register';
import { documentAddress, findPaper } from '../../backend/deals/signing/papers';
import { OWN_ORIGIN } from '../../backend/origin';
import { DEMO_CUSTOMER } from '../../backend/seed/customers';
import { demoDealGuid } from '../../backend/seed/deals/deals';
import { PROMISE_GROUPS } from '../../backend/seed/deals/promises';
import { found, type Openings, type Scene } from './scene';

export function openings({ brokerage, origin }: Scene): Openings {
  // Found by the guid that belongs to the `inEscrow` demo deal; a missing one throws here, before
  // any row is made.
  const deal = found(allDeals(brokerage).find(({ guid }) => guid === demoDealGuid('inEscrow')));
  const { guid, contractId: id } = deal;
  // The escrow is asked for on behalf of the first account.
  const escrow = found(escrowOf({ brokerage, customer: found(accountsOf(brokerage)[0]) }, deal));
  // The document's address names `OWN_ORIGIN`, which is swapped for the origin the server really
  // has. Without an address the result is undefined.
  const contractUrl = documentAddress(found(findPaper(brokerage, guid)), DEMO_CUSTOMER)?.replace(OWN_ORIGIN, origin);
  const promise = found(PROMISE_GROUPS[0]?.promises[0]);
  const mobile = DEMO_CUSTOMER.phone;
  return {
    dealOrderList: ['安心服务承诺'],
    dealSchedule: ['房款划转', { guid }],
    servicePromise: [promise.title],
    myDeal: [promise.articleTitle, { articleGuid: promise.guid }],
    serviceInformation: ['服务指南图'],
    agreementDetail: ['签约情况', { contractUrl, contractId: id }],
    contractTransferTemp: ['加载中...', { guid: demoDealGuid('unfinished') }],
    onlineSign: ['查看更多', { guid: 'none' }],
    selectDocumentType: ['只需头像面'],
    uploadSignImage: ['添加图片'],
    priceList: [`￥${frozenHouseMoney(escrow)}`, { mobile }],
    pricePoster: ['资金存管有哪些优势？'],
    priceDetail: ['提前划转', { id, mobile }],
    priceMore: ['提前转款', { id }],
    waitingMatter: ['去处理', { id }],
    waitingMatterDetail: ['同意付款', { id: allTransfers(brokerage)[0]?.guid }],
    onlineOrderHouse: ['诚意金支付'],
  };
}
