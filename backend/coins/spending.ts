/*
 * Lets a customer spend coins on days at the top of the list for her house, or on a deduction from
 * a contract's fee. Both orders make their checks first, each ending the call through `refuse`,
 * then take the coins with `spend`, and last record what was bought. That order matters, because
 * `spend` itself refuses when the balance is too low. A QR code hands out the contract's data, and
 * `deduct` compares what comes back with the contract again.
 */
import type { QRCodeInfo } from '#/core/records/rewards';
import { accountOfMobile } from '../accounts/accounts';
import { customerState } from '../accounts/customerState';
import { isRealNamed } from '../accounts/realName';
import { refuse } from '../api/envelope';
import { type CustomerCall, forAnyone, forCustomer, orForGuest } from '../api/operation';
import { companyAsked } from '../api/scope';
import type { Brokerage } from '../brokerage';
import { ownHouses, requireForSale } from '../owner/ownHouses';
import { TOP_PRICES } from '../seed/content/configurations';
import { CODED_CONTRACTS, type CodedContract, type ContractParty } from '../seed/content/contractCodes';
import { timeText } from '../time';
import { spend } from './ledger';
import { putOnTop } from './tops';

/**
 * Any other `type`, or none, is taken as the contract's customer.
 */
const AS_OWNER = 4;

/** The ids of the contracts on which the customer has spent coins. */
const deductionsOf = customerState('deductions', (): number[] => []);

export const spendingOperations = [
  forAnyone.get(
    '/auth/welfareAllowance/owner',
    orForGuest(false, (call) => ownHouses(call).length > 0),
  ),
  forCustomer.post('/real/house/customer/houseTOP/top', orderTop),

  forCustomer.get('/auth/company/qRCodeInfo', ({ brokerage, input }) => {
    const contract = CODED_CONTRACTS.find(({ guid }) => guid === input.text('guid')) ?? refuse('二维码已失效');
    // `JSON.stringify` drops undefined fields, so the code has no `IdCard` for a party whose name
    // hasn't been checked.
    return Buffer.from(JSON.stringify(infoOf(brokerage, contract))).toString('base64');
  }),
  forCustomer.post('/auth/welfareAllowance/contractDeduction', deduct),
];

function orderTop(call: CustomerCall): string {
  const { house } = requireForSale(call);
  if (!companyAsked(call).switches.welfareSwitch) refuse('当前城市暂未开通福利津贴');
  if (call.input.text('cityCode') !== house.cityCode) refuse('请切换到房源所在的城市后再置顶');
  // The number of days must equal one of the priced lengths; nothing is rounded or put together
  // from shorter ones.
  const price = TOP_PRICES.find(({ topDays }) => topDays === call.input.number('days')) ?? refuse('没有这个置顶时长');

  // Comes before `putOnTop`, so a customer with too few coins gets no place.
  spend(call, price.topSpend, `房源置顶${price.topDays}天（${house.houseNo}）`);
  const { until } = putOnTop(call.brokerage, house.guid, price.topDays);
  return `您的房源已开始置顶，将展示至${timeText(until).slice(0, 16)}。`;
}

/**
 * Nothing is awaited between the check for an earlier deduction and the push that records this
 * one, so two requests can't both pass it.
 */
function deduct(call: CustomerCall): true {
  const { brokerage, customer, input } = call;
  const contract = CODED_CONTRACTS.find(({ id }) => id === input.number('ContractId')) ?? refuse('合同不存在');
  const party = input.number('type') === AS_OWNER ? contract.owner : contract.customer;
  if (party.mobile !== customer.phone) refuse('您不是该合同的当事人');
  // Undefined when the party hasn't passed the real-name check, which is refused here before the
  // number sent is compared.
  const idCard = idCardOf(brokerage, party) ?? refuse('请先完成实名认证');
  if (input.text('IdCard') !== idCard) refuse('身份信息与合同不符');
  // The sum is all or nothing: for a contract that grants 200, a request for 1 is refused.
  if (input.number('Amount') !== party.amount) refuse('抵扣金额与合同不符');
  if (deductionsOf(call).includes(contract.id)) refuse('该合同已兑换过福利津贴');

  spend(call, party.amount, `佣金抵扣（${contract.number}）`);
  // Marked after the coins are taken, so a refusal for a low balance leaves the contract open for
  // another try.
  deductionsOf(call).push(contract.id);
  return true;
}

function infoOf(brokerage: Brokerage, { id, number, trade, owner, customer }: CodedContract): QRCodeInfo {
  const named = (party: ContractParty) => [{ Mobile: party.mobile, IdCard: idCardOf(brokerage, party) }];
  return {
    ContractId: id,
    ContractNo: number,
    Trade: trade,
    OwnerAmount: owner.amount,
    CustomerAmount: customer.amount,
    Owners: named(owner),
    Customers: named(customer),
  };
}

/** A contract names the papers only of a party whose name has been checked. */
function idCardOf(brokerage: Brokerage, { mobile, idCard }: ContractParty): string | undefined {
  // A mobile number without an account gives undefined too, just like an unchecked name.
  const customer = accountOfMobile(brokerage, mobile);
  return customer && isRealNamed({ brokerage, customer }) ? idCard : undefined;
}
