/*
 * Lets the parties of a sale apply for the release of house money and vote on it. An application
 * is checked against the account, stored with the applicant's own vote and announced to the other
 * party; it is carried out once buyer, seller and agency have all agreed, and a single refusal
 * ends it. State is never stored but read from the votes, and the account's figures follow from
 * the finished transfers.
 */
import type { FundApplyDetail, FundApplyItem, FundApplyStep, TransferParties } from '#/core/records/escrow';
import { refuse } from '../../api/envelope';
import { type CustomerCall, forCustomer } from '../../api/operation';
import { newGuid } from '../../guid';
import { seededGuid } from '../../seed/chance';
import { timeText } from '../../time';
import { type Deal, SIDES, type Side, sideOf } from '../deal';
import { bankOf, FUND, frozenHouseMoney, itemsOf, requireEscrow } from './accounts';
import { allTransfers, escrowsOf } from './bank';
import { followTransfer } from './news';
import { decidedAt, stateOf, type Transfer, VOTERS } from './transfer';

/**
 * The position is the number that a request sends as `status`: 0 for open, 1 for done, 2 for
 * refused.
 */
const LISTED_STATES = ['待同意', '已完成', '已拒绝'];
const ROLES = { buyer: '买方', seller: '卖方', agency: '中介' };
const AGREE = 1;
const REFUSE = 2;

const isOpen = (transfer: Transfer) => stateOf(transfer) === '待同意';

export const transferOperations = [
  forCustomer.get(`${FUND}/existapply`, (call) => requireEscrow(call, 'fundGuid').transfers.some(isOpen)),
  // Those that wait for her; her own do not.
  forCustomer.get(`${FUND}/todo/count`, (call) => {
    const { deal, transfers } = requireEscrow(call);
    // An applicant's vote is cast with the application itself, which is what keeps her own
    // transfers out of the count.
    return transfers.filter((transfer) => isOpen(transfer) && !transfer.votes[ownSide(call, deal)]).length;
  }),

  forCustomer.get(`${FUND}/param`, (call): TransferParties => {
    const { deal } = requireEscrow(call);
    const payee = (side: Side) => ({ name: deal[side].name, appGuid: payeeGuid(deal, side) });
    return { buyer: payee('buyer'), seller: payee('seller') };
  }),

  forCustomer.post(`${FUND}/apply`, (call) => {
    const { brokerage, input } = call;
    const escrow = requireEscrow(call);
    const { deal } = escrow;
    if (!escrow.paidAt) refuse('存管协议签署完成后才能申请划转');
    // One open transfer at a time, because the frozen sum falls only when a transfer is done. Two
    // open ones could otherwise promise the same money twice.
    if (escrow.transfers.some(isOpen)) refuse('已存在待处理任务，请前往待办事项查看');
    const payee =
      SIDES.find((side) => payeeGuid(deal, side) === input.text('receiveAccountGuid')) ?? refuse('请选择收款人');
    // The text is tested before it is read as a number, since '1e3' or '12.5' would be numbers
    // too. Whatever is not plain digits becomes 0 and is refused with the zero itself.
    const amount = /^\d+$/.test(input.text('amount') ?? '') ? input.number('amount') : 0;
    if (!amount) refuse('转款金额应为大于0的整数');
    if (amount > frozenHouseMoney(escrow)) refuse(`转款金额不能超过剩余房款${frozenHouseMoney(escrow)}元`);

    const applicant = ownSide(call, deal);
    const createdAt = brokerage.now();
    // The remark is read while the object is being built, before anything is stored, so a refusal
    // there leaves no half-made transfer.
    const transfer: Transfer = {
      ...{ applicant, payee, amount, createdAt, guid: newGuid(), dealGuid: deal.guid },
      remark: input.requiredText('remark', '请输入转款理由'),
      votes: { [applicant]: { agrees: true, at: createdAt } },
    };
    // Put in front to keep the latest first: escrowOf takes the first finished transfer as the one
    // that settled the account.
    allTransfers(brokerage).unshift(transfer);
    const other = deal[applicant === 'buyer' ? 'seller' : 'buyer'];
    brokerage.emit('transferToDecide', transfer, other.customerGuid);
    followTransfer(call, deal, transfer);
    return true;
  }),

  forCustomer.get(`${FUND}/todo/statusList`, (call): FundApplyItem[] => {
    // Without a status, or with one outside the list, nothing is found here and the filter below
    // lets all transfers through.
    const wanted = LISTED_STATES[call.input.number('status') ?? -1];
    return requireEscrow(call)
      .transfers.filter((transfer) => !wanted || stateOf(transfer) === wanted)
      .map((transfer) => ({
        applyGuid: transfer.guid,
        status: stateOf(transfer),
        operateTime: timeText(decidedAt(transfer)),
      }));
  }),

  forCustomer.get(`${FUND}/todo/detail`, (call): FundApplyDetail => {
    const { escrow, transfer, hasVoted } = requireTransfer(call);
    const { guid, amount, remark, applicant, payee } = transfer;
    const { Name, BankName, BankAccount } = bankOf(escrow.deal[payee]);
    return {
      ...{ guid, amount, remark, receiveName: Name, bankName: BankName, bankAccount: BankAccount },
      status: stateOf(transfer),
      // Her own part is done once she has agreed, though others may not have.
      itemStatus: isOpen(transfer) && hasVoted ? '已完成' : stateOf(transfer),
      applyName: escrow.deal[applicant].name,
      withAmount: { Items: itemsOf(escrow) },
    };
  }),

  forCustomer.get(`${FUND}/todo/tips`, (call) => {
    const { transfer, hasVoted } = requireTransfer(call);
    if (!isOpen(transfer)) return '';
    return hasVoted ? '您已同意，正在等待其他各方确认' : '同意后不可撤回，请核对金额和收款人';
  }),

  forCustomer.get(`${FUND}/todo/byApplyGuidList`, (call): FundApplyStep[] => {
    const { escrow, transfer } = requireTransfer(call);
    return VOTERS.map((voter) => {
      const vote = transfer.votes[voter];
      const name = voter === 'agency' ? escrow.deal.agent.Name : escrow.deal[voter].name;
      // Also yields 已拒绝 when there is no vote, so it may be shown only where a vote exists; the
      // name below checks that.
      const answer = vote?.agrees ? '已同意' : '已拒绝';
      return {
        type: ROLES[voter],
        name: `${name}（${vote ? answer : '未处理'}）`,
        operateTime: vote && timeText(vote.at),
      };
    });
  }),

  forCustomer.post(`${FUND}/operate`, (call) => {
    const { escrow, transfer, hasVoted } = requireTransfer(call, 'guid');
    const status = call.input.number('status');
    if (status !== AGREE && status !== REFUSE) refuse('请选择同意或拒绝');
    // The first half keeps a vote final, the second stops votes after somebody else's refusal has
    // closed the transfer.
    if (hasVoted || !isOpen(transfer)) refuse('该申请已处理，请勿重复操作');
    // Writes into the stored transfer, as the account holds the same objects. The third agreement
    // completes it, and the released sum follows at the next reading.
    transfer.votes[ownSide(call, escrow.deal)] = { agrees: status === AGREE, at: call.brokerage.now() };
    followTransfer(call, escrow.deal, transfer);
  }),
];

/**
 * Going through the caller's accounts limits the search to her own deals. It also records the
 * absent parties' due votes first, so the state is up to date when it is checked.
 */
function requireTransfer(call: CustomerCall, field = 'applyGuid') {
  for (const escrow of escrowsOf(call)) {
    const transfer = escrow.transfers.find(({ guid }) => guid === call.input.text(field));
    if (transfer) return { escrow, transfer, hasVoted: !!transfer.votes[ownSide(call, escrow.deal)] };
  }
  return refuse('未找到该划款申请', 404);
}

function ownSide({ customer }: CustomerCall, deal: Deal): Side {
  return sideOf(deal, customer) ?? refuse('您不是该交易的当事人', 403);
}

/**
 * Derived from deal and side, so it is the same when the choices are offered and when one comes
 * back, and it exists even for a party without an account.
 */
function payeeGuid(deal: Deal, side: Side): string {
  return seededGuid('payee', deal.guid, side);
}
