/*
 * Shows a customer's deals as contracts, with their state, signing parties, schedule and document
 * addresses. Nothing is stored here: contractOf joins a deal with its paper, if there is one, and
 * stateOf reads the state from that paper. The list and the schedule then pass through withEnd,
 * which replaces the state of a signed lease that is over. Access rests on dealsOf and
 * requireDeal, which start from the caller.
 */
import type { DealContract, DealOrder, DealSchedule, SigningParty } from '#/core/records/deal';
import type { Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { forCustomer } from '../api/operation';
import { rowsOf } from '../api/paging';
import { inEdition } from '../api/scope';
import { RENT_STATUS, wasSigned } from '../orders/order';
import { leaseOrdersOf } from '../orders/store';
import type { Belonging } from '../seed/companies';
import { RENT } from '../seed/houses/house';
import { timeText } from '../time';
import { commissionOf, contractNoOf, type Deal, sideOf } from './deal';
import { dealGuidOf } from './online/orderDeal';
import { dealsOf, requireDeal } from './register';
import { completedAt, documentAddress, findPaper, hasSigned, type Paper, signingAddress } from './signing/papers';
import { stepsOf } from './steps';

const SALE_TRADE = 0;
/**
 * A status without an entry gives undefined, and withEnd then leaves the contract as it is.
 */
const LEASE_ENDS: Record<number, string> = { [RENT_STATUS.expired]: '已到期', [RENT_STATUS.void]: '已退租' };

type Contract = DealContract & DealOrder & Belonging & { contractNo: string };

export const contractOperations = [
  forCustomer.get('/house/customer/online/contract', (call) => {
    // Only type 1 asks for leases; another type, or none, lists the sales.
    const wantsLeases = call.input.number('type') === 1;
    const listed = inEdition(contractsOf(call), call).filter(
      ({ contractTrade }) => wantsLeases === (contractTrade === RENT),
    );
    // Cuts out the page first, so the search through the lease orders in withEnd runs for the
    // shown rows only.
    return rowsOf(listed, call.input).map((contract) => withEnd(call, contract));
  }),

  // What she has signed waits for somebody else.
  forCustomer.get('/house/customer/online/contract/status', (call) =>
    inEdition(contractsOf(call), call).filter(({ guid }) => {
      // A deal without a paper stays in the list, since there is nothing yet that she could have
      // signed.
      const paper = findPaper(call.brokerage, guid);
      return !paper || !hasSigned(paper, call.customer);
    }),
  ),

  forCustomer.get('/house/customer/online/contract/:guid', (call) =>
    contractOf(
      call,
      requireDeal(call, ({ guid }) => guid === call.input.text('guid')),
    ),
  ),

  forCustomer.get('/house/customer/online/contract/step/:guid', (call): DealSchedule => {
    const deal = requireDeal(call, ({ guid }) => guid === call.input.text('guid'));
    const commission = commissionOf(deal);
    // 1 stands for the seller and 0 for the other side.
    const personTypeCode = sideOf(deal, call.customer) === 'seller' ? 1 : 0;
    // Both sides are shown the same commission, and a lease has no steps.
    return {
      contract: {
        ...withEnd(call, contractOf(call, deal)),
        personTypeCode,
        ownerComm: commission,
        custComm: commission,
      },
      companyGuid: deal.companyGuid,
      cityCode: deal.cityCode,
      step: deal.trade === RENT ? [] : stepsOf(call, deal),
    };
  }),

  forCustomer.get('/house/customer/online/contract/detail', (call): SigningParty[] => {
    const deal = requireDeal(call, ({ contractId }) => contractId === call.input.number('contractId'));
    // The place in the paper decides the role: the first signer is shown as the seller and those
    // after as buyers, so the order of the signers must be kept. Without a paper the list is
    // empty.
    return (findPaper(call.brokerage, deal.guid)?.signers ?? []).map(({ name, signedAt }, place) => ({
      name,
      personType: place === 0 ? '卖方' : '买方',
      signStatusDesc: signedAt === undefined ? '待签' : '已签',
      creatorName: deal.agent.Name,
      contractCreateDate: timeText(deal.createdAt),
      contractTrade: deal.trade === RENT ? RENT : SALE_TRADE,
    }));
  }),

  // Any paper of the e-signing service, whichever part of the business laid it out.
  forCustomer.get('/auth/fadada/contractUrl', ({ brokerage, customer, input }) => {
    // Here contractId is the text id of a paper, which for a deal is its guid, and not the numeric
    // contractId used by the call above.
    const paper = findPaper(brokerage, input.text('contractId'));
    // A missing paper and a paper without an address for this customer end in the same 404.
    return (paper && documentAddress(paper, customer)) ?? refuse('未找到该合同', 404);
  }),
];

/**
 * Returns the contracts of every edition and without the ends of leases; the calls above add
 * inEdition and withEnd where they need them.
 */
export function contractsOf(owner: Owner): Contract[] {
  return dealsOf(owner).map((deal) => contractOf(owner, deal));
}

function contractOf({ brokerage, customer }: Owner, deal: Deal): Contract {
  const { guid, contractId, houseName, address, price, cityCode, companyGuid, headCompanyGuid, companyName } = deal;
  const paper = findPaper(brokerage, guid);
  const state = stateOf(paper);
  // A withdrawn paper has revokeStatus 1 and neither address. Otherwise the signing address is
  // there as soon as a paper exists, and the document's address once the state is 已签.
  return {
    ...{ guid, contractId, houseName, address, price, cityCode, companyGuid, headCompanyGuid, companyName },
    contractNo: contractNoOf(deal),
    contractTrade: deal.trade === RENT ? RENT : SALE_TRADE,
    contractCreateDate: timeText(deal.createdAt),
    houseImgUrl: deal.cover,
    statusDesc: state,
    signStatusDesc: state,
    revokeStatus: paper?.isWithdrawn ? 1 : 0,
    signUrl: paper && !paper.isWithdrawn ? signingAddress(paper, customer) : undefined,
    contractUrl: paper && state === '已签' ? documentAddress(paper, customer) : undefined,
  };
}

/** The document of a lease stays signed when the lease is over, but whoever sees the deal is told. */
function withEnd({ brokerage }: Owner, contract: Contract): Contract {
  // Lease orders and deals have guids of their own, so the match goes through dealGuidOf.
  const lease = leaseOrdersOf(brokerage).find((order) => dealGuidOf(order) === contract.guid);
  // An order can expire without having been signed, such as a paid renewal that nobody signs.
  // wasSigned keeps that from being shown as a lease that ran its course.
  const end = lease && wasSigned(lease) && LEASE_ENDS[lease.status];
  return end ? { ...contract, statusDesc: end, signStatusDesc: end } : contract;
}

/**
 * Withdrawal is checked before completion, so a paper that was fully signed and then withdrawn
 * reads 已撤单 and not 已签.
 */
function stateOf(paper: Paper | undefined): string {
  if (!paper) return '合同拟定中';
  if (paper.isWithdrawn) return '已撤单';
  return completedAt(paper) === undefined ? '已发起签约' : '已签';
}
