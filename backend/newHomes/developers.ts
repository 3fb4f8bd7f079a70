/*
 * Keeps each customer's developer account: one application, its decision and the projects listed
 * under it. The state is never stored as such; `statusOf` works it out from the decision and the
 * clock whenever it is asked, and `isActive` guards the listings with it. `reviewDeveloper` writes
 * the decision from outside, and `isAwaitingReview` tells other code whether an unknown guid is
 * one of the asker's own listings. Input is read in full before anything is stored, so a refusal
 * changes nothing.
 */
import type { DeveloperAccount, NewEstate } from '#/core/records/newHome';
import { accountOfMobile, hashPassword } from '../accounts/accounts';
import { customerState, type Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import type { Input } from '../api/input';
import { type Call, forCustomer } from '../api/operation';
import { rowsOf } from '../api/paging';
import type { Brokerage } from '../brokerage';
import { newGuid } from '../guid';
import { OWN_ORIGIN } from '../origin';
import { DEMO_CUSTOMER } from '../seed/customers';
import { cityOfCode } from '../seed/geography';
import { SECOND } from '../time';

const NOT_APPLIED = 0;
const PENDING = 1;
const ACTIVE = 3;
/**
 * `NOT_APPLIED` has no text here, so it must be answered before this is looked up. Codes 2 and 4
 * can only come from a decision, never from waiting.
 */
const STATES: Record<number, string> = { [PENDING]: '待审核', 2: '审核未通过', [ACTIVE]: '已开通', 4: '已停用' };
const OPERATOR_MOBILE = '0833-2100168';
/** Long enough to see the application pending, and shorter than filling in a listing takes. */
const REVIEW_TAKES = 10 * SECOND;
const PASSWORD_LENGTH = { least: 6, most: 16 };

interface Application {
  filedAt: number;
  /** The operator's decision. Without one, the application is let in once `REVIEW_TAKES` has passed. */
  decision?: number;
  applyMobile: string;
  applyName: string;
  companyName: string;
  companyMobile: string;
  cityCode: string;
  license: string;
  passwordHash: string;
}

/** `listings` has the newest first. */
const portalOf = customerState('developerPortal', (): { application?: Application; listings: NewEstate[] } => ({
  listings: [],
}));

export const developerOperations = [
  forCustomer.get('/auth/apply/company/exist/bindComapny', (call): DeveloperAccount => {
    const { application } = portalOf(call);
    // Without an application there is no mobile to return either, so the answer is the bare code.
    if (!application) return { statusCode: NOT_APPLIED };
    const { applyMobile } = application;
    const statusCode = statusOf(call);
    const url = `${OWN_ORIGIN}/h5/developer`;
    return { statusCode, status: STATES[statusCode], operatorMobile: OPERATOR_MOBILE, applyMobile, url };
  }),

  forCustomer.post('/auth/apply/company', (call) => {
    // Looks at whether an application exists, not at its state, so one that was refused also
    // blocks a second.
    if (portalOf(call).application) refuse('您已提交过申请，请勿重复注册');
    portalOf(call).application = readApplication(call.input, call.brokerage.now());
    return true;
  }),

  forCustomer.get('/real/estate/customer/listDevEstateInfo', (call) =>
    isActive(call) ? rowsOf(portalOf(call).listings, call.input) : [],
  ),

  forCustomer.post('/real/estate/agent', (call) => {
    // Checked before the fields are read, so an account that is not active hears about its state
    // and not about a missing field.
    if (!isActive(call)) refuse('开发商账号审核通过后才能放盘');
    portalOf(call).listings.unshift(readListing(call.input));
    return true;
  }),
];

/** What the operator does in the back office: lets an application in, unless `statusCode` says otherwise. */
export function reviewDeveloper(brokerage: Brokerage, input: Input): string {
  // Without a mobile the decision falls on the demo customer.
  const customer =
    accountOfMobile(brokerage, input.text('mobile') ?? DEMO_CUSTOMER.phone) ?? refuse('No such customer');
  const application = portalOf({ brokerage, customer }).application ?? refuse('This customer has not applied');
  const statusCode = input.number('statusCode') ?? ACTIVE;
  // Looked up before the decision is written, so a code outside the table is refused and the
  // former decision stands.
  const status = STATES[statusCode] ?? refuse('`statusCode` runs from 1 to 4');
  application.decision = statusCode;
  return status;
}

/** Whether this is a project that the asking customer has listed. None is published here. */
export function isAwaitingReview({ brokerage, customer }: Call, guid: string | undefined): boolean {
  // A guest has no customer and therefore no portal to search; the answer is then false.
  return !!customer && portalOf({ brokerage, customer }).listings.some((listing) => listing.guid === guid);
}

function isActive(owner: Owner): boolean {
  return statusOf(owner) === ACTIVE;
}

function statusOf(owner: Owner): number {
  const { application } = portalOf(owner);
  if (!application) return NOT_APPLIED;
  // A decision outranks the clock, even a decision of 1, which keeps the application pending for
  // good. Without one, an application filed at 50,000 is pending up to 59,999 and active from
  // 60,000, with `SECOND` being 1,000. No timer is involved.
  return application.decision ?? (owner.brokerage.now() < application.filedAt + REVIEW_TAKES ? PENDING : ACTIVE);
}

function readApplication(input: Input, filedAt: number): Application {
  // Not through `text`, which would trim it.
  const { password } = input.all();
  // The type check comes first because `length` is read next, and it lets `hashPassword` below
  // take a string. Both bounds are inclusive: 6 and 16 characters pass, 5 and 17 do not.
  if (
    typeof password !== 'string' ||
    password.length < PASSWORD_LENGTH.least ||
    password.length > PASSWORD_LENGTH.most
  ) {
    refuse('密码应为6-16位');
  }
  // The fields are read from top to bottom, so the first one that fails decides the message. Only
  // the hash of the password is kept.
  return {
    filedAt,
    applyMobile: input.mobile('applyMobile'),
    applyName: input.requiredText('applyName', '请填写申请人姓名'),
    companyName: input.requiredText('companyName', '请填写公司名称'),
    companyMobile: input.requiredText('companyMobile', '请填写公司联系电话'),
    cityCode: cityAsked(input).code,
    license: input.requiredText('license', '请上传施工许可证'),
    passwordHash: hashPassword(password),
  };
}

function readListing(input: Input): NewEstate {
  // Zero, a negative amount and NaN are all refused: -5 is raised to 0, which is falsy like NaN,
  // so `||` goes on to `refuse`. 8000 passes unchanged.
  const amount = (name: string, message: string) => Math.max(input.amount(name), 0) || refuse(message);
  // These three are required of the form but do not enter the listing that is returned.
  input.requiredText('name', '请填写楼盘负责人');
  input.requiredText('mobile', '请填写联系电话');
  input.requiredText('houseTypeImage', '请上传户型图');
  return {
    guid: newGuid(),
    name: input.requiredText('estateName', '请填写楼盘名'),
    cityCode: cityAsked(input).code,
    address: input.requiredText('address', '请填写楼盘地址'),
    propertyType: amount('propertyType', '请选择物业类型'),
    propertyTypeDesc: input.text('propertyTypeName'),
    averagePrice: amount('averagePrice', '请填写参考均价'),
    totalPrices: amount('totalPrice', '请填写参考总价'),
    areas: String(amount('houseTypeArea', '请填写户型面积')),
    coverImage: input.requiredText('coverImage', '请上传封面图'),
    tag: JSON.stringify(['审核中', input.flag('licence') ? '已取得预售证' : '暂无预售证']),
  };
}

function cityAsked(input: Input) {
  // A code that is absent or belongs to no known city ends in the same refusal.
  return cityOfCode(input.text('cityCode')) ?? refuse('请选择已开通的城市');
}
