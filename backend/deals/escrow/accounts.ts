/*
 * Answers a customer's questions about the escrow accounts of her sales: the list, the agreement
 * with its signatures, and the sums. Every figure is worked out anew from the Escrow that the bank
 * module derives for a deal, so nothing is stored here. The helpers that find an account and
 * compute its sums also serve the transfers, which keeps the limit of a transfer equal to the
 * amount on display.
 */
import type { EscrowList, FundAmountItem, FundDetail, FundDetailWithAmount, FundParty } from '#/core/records/escrow';
import { refuse } from '../../api/envelope';
import { type CustomerCall, forCustomer } from '../../api/operation';
import { inEdition } from '../../api/scope';
import { Chance } from '../../seed/chance';
import { timeText } from '../../time';
import { type Person, sideOf } from '../deal';
import { dealsOf, requireOwnMobile } from '../register';
import { hasSigned, signingAddress } from '../signing/papers';
import { fundNoOf } from './agreement';
import { type Escrow, escrowOf, escrowsOf } from './bank';

export const FUND = '/house/online/contract/fund';

const BANKS = ['中国工商银行', '中国建设银行', '中国农业银行', '乐山市商业银行'];

export const accountOperations = [
  forCustomer.get(FUND, (call): EscrowList => {
    requireOwnMobile(call, 'mobile');
    // Deals without an account, such as leases and unsigned sales, drop out here because escrowOf
    // gives nothing for them. Reading is not free of effects: escrowOf also opens the agreement
    // and records votes that have fallen due.
    const FundList = inEdition(dealsOf(call), call)
      .flatMap((deal) => escrowOf(call, deal) ?? [])
      .map((escrow) => ({
        Id: escrow.deal.contractId,
        ContractType: sideOf(escrow.deal, call.customer) === 'buyer' ? '买房' : '卖房',
        Address: escrow.deal.houseName,
        FundNo: fundNoOf(escrow.deal),
        HouseAmount: frozenHouseMoney(escrow),
        TotalAmount: frozenHouseMoney(escrow) + frozenRetention(escrow),
        MonitorName: '银行全额存管',
        Status: escrow.paidAt ? 'End' : 'Signing',
        ContractStatus: escrow.settledAt ? '资金已结清' : signingStateOf(call, escrow),
      }));
    return { Count: FundList.length, FundList };
  }),

  forCustomer.get(`${FUND}/detail`, (call): FundDetail => {
    requireOwnMobile(call, 'mobile');
    const escrow = requireEscrow(call);
    const { deal, agreement, settledAt } = escrow;
    return {
      Status: signingStateOf(call, escrow),
      CreateDate: timeText(agreement.createdAt),
      FundNo: fundNoOf(deal),
      Address: deal.address,
      Creator: deal.agent.Name,
      PayUserName: deal.buyer.name,
      ReceiveUserName: deal.seller.name,
      Amount: {
        TotalMoney: frozenHouseMoney(escrow) + frozenRetention(escrow),
        AccountItem: [
          { Name: '房款', Money: frozenHouseMoney(escrow), UnFreeze: !!settledAt },
          { Name: '交房保证金', Money: frozenRetention(escrow), UnFreeze: !!settledAt },
        ],
      },
      MyContract: {
        SignUrl: signingAddress(agreement, call.customer),
        Creator: deal.agent.Name,
        FundProgress: agreement.signers.map(({ name, signedAt }) => ({
          Name: name,
          Status: signedAt ? '已签约' : '待签约',
          CreateDate: signedAt ? timeText(signedAt) : '',
        })),
      },
    };
  }),

  forCustomer.get(`${FUND}/detailWithAmount`, (call): FundDetailWithAmount => {
    const escrow = requireEscrow(call);
    return {
      Buyer: bankOf(escrow.deal.buyer),
      Seller: bankOf(escrow.deal.seller),
      Amount: { Items: itemsOf(escrow), FKAmount: frozenHouseMoney(escrow) },
      Status: escrow.paidAt ? 1 : 0,
    };
  }),
];

/**
 * Searches the caller's own deals only, so the account of somebody else gives the same 404 as a
 * number that does not exist.
 */
export function requireEscrow(call: CustomerCall, field = 'id'): Escrow {
  return (
    escrowsOf(call).find(({ deal }) => deal.contractId === call.input.number(field)) ?? refuse('未找到该存管账户', 404)
  );
}

/**
 * Zero until the buyer has paid in, though the sum is agreed by then. With 980,000 yuan agreed and
 * 300,000 released, 680,000 remain.
 */
export function frozenHouseMoney({ paidAt, houseMoney, released }: Escrow): number {
  return paidAt ? houseMoney - released : 0;
}

/**
 * Never released in part: it stays whole until the last of the house money has left, and is zero
 * from then on.
 */
function frozenRetention({ paidAt, settledAt, retention }: Escrow): number {
  return paidAt && !settledAt ? retention : 0;
}

/**
 * The paid sum stays at the agreed one after a release; only the released sum grows. Callers rely
 * on the house money coming first and the retention second.
 */
export function itemsOf({ houseMoney, retention, released, paidAt, settledAt }: Escrow): FundAmountItem[] {
  const item = (Name: string, agreed: number, JieDongMoney: number) => ({
    Name,
    YueDingMoney: agreed,
    YiFuMoney: paidAt ? agreed : 0,
    JieDongMoney,
  });
  return [item('房款', houseMoney, released), item('交房保证金', retention, settledAt ? retention : 0)];
}

/**
 * The name alone seeds the choice, so bank and number need no storage, and two people of the same
 * name share them. The bank is drawn before the number; swapping the draws would change both.
 */
export function bankOf({ name }: Person): FundParty {
  const chance = new Chance(`bank of ${name}`);
  return { Name: name, BankName: chance.pick(BANKS), BankAccount: `62220000${chance.whole(10_000_000, 99_999_999)}` };
}

/**
 * Depends on who is looking: while one signature is lacking, the party that has signed reads 待他人签约
 * and the other 待签约.
 */
function signingStateOf({ customer }: CustomerCall, { agreement, paidAt }: Escrow): string {
  if (paidAt) return '签约完成';
  return hasSigned(agreement, customer) ? '待他人签约' : '待签约';
}
