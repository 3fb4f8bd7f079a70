import type { RealNameOptions } from '#/core/records/deal';
import { refuse } from '../api/envelope';
import { forCustomer } from '../api/operation';
import { type Brokerage, state } from '../brokerage';
import { reward } from '../coins/earnings';
import { TASK } from '../coins/tasks';
import { newGuid } from '../guid';
import { OWN_ORIGIN } from '../origin';
import { DEMO_CUSTOMER, isDemo, OTHER_CUSTOMER } from '../seed/customers';
import { type Account, accountsOf } from './accounts';
import { customerState, type Owner } from './customerState';

const NOT_VERIFIED = 5003;
const MAINLAND = '0';
const PNG_BASE64 = /^iVBORw0KGgo[\w+/]+=*$/;

// biome-ignore format: one row for each question
const OPTIONS = {
  customerIdentType: [{ key: '身份证', value: MAINLAND }, { key: '其他证件', value: '1' }],
  idPhotoOptional: [{ key: '只需头像面', value: '0' }, { key: '头像面与国徽面', value: '1' }, { key: '无需上传', value: '2' }],
  certType: [{ key: '护照', value: '1' }, { key: '港澳居民来往内地通行证', value: 'B' }, { key: '台湾居民来往大陆通行证', value: 'C' }],
  verifyedWay: [{ key: '三要素认证', value: '1' }],
} satisfies RealNameOptions;

/**
 * The name under which the signing service has verified the customer, and the number of that day; none before the check.
 * A number changes only by proof of both, so the check stays good under the next one.
 */
const realNameOf = customerState('realName', ({ customer }): { mobile?: string; name?: string } =>
  isDemo(customer) ? { mobile: customer.phone, name: DEMO_CUSTOMER.name } : {},
);

const sealOf = customerState('seal', (): { picture?: string } => ({}));

/** The checks that have been started, by the random part of their links. */
const checksOf = state(() => new Map<string, { customerGuid: string; certificate: string }>());

export const realNameOperations = [
  forCustomer.get('/auth/fadada/info', (call) => ({ mobile: isRealNamed(call) ? call.customer.phone : undefined })),
  forCustomer.get('/auth/fadada/personInfoStatus', (call) =>
    isRealNamed(call) ? { status: 2, verifyStatus: true } : { status: 0, verifyStatus: false },
  ),
  forCustomer.get('/auth/fadada/param', () => OPTIONS),

  forCustomer.get('/auth/fadada/getPersonVerifyUrl', ({ brokerage, customer, input }) => {
    const question = input.text('customerIdentType') === MAINLAND ? 'customerIdentType' : 'certType';
    const certificate =
      OPTIONS[question].find(({ value }) => value === input.text(question)) ?? refuse('请选择证件类型');
    const key = newGuid();
    checksOf(brokerage).set(key, { customerGuid: customer.guid, certificate: certificate.key });
    return `${OWN_ORIGIN}/pages/verify/${key}`;
  }),

  forCustomer.post('/auth/fadada/companySignature', (call) => {
    const picture = call.input.requiredText('value', '请上传印章');
    if (!PNG_BASE64.test(picture)) refuse('请上传PNG格式的图片');
    if (sealOf(call).picture) refuse('印章已上传，不可修改');
    sealOf(call).picture = picture;
  }),
];

export function isRealNamed(owner: Owner): boolean {
  return !!realNameOf(owner).mobile;
}

/** Why the customer may not sign, with the code that the signing screen knows. */
export function barToSigning(owner: Owner): [message: string, code: number] | undefined {
  return isRealNamed(owner) ? undefined : ['您还未进行实名认证，请先完成认证再签署', NOT_VERIFIED];
}

export function requireRealName(owner: Owner) {
  const bar = barToSigning(owner);
  if (bar) refuse(...bar);
}

/** For contracts: the verified name, whatever the customer calls herself in the app. */
export function legalNameOf(owner: Owner): string {
  return realNameOf(owner).name ?? seededNameOf(owner) ?? owner.customer.name;
}

/** Whether somebody whom nobody plays passes the check: nobody but the seed's customers has a name to pass it with. */
export function passesAlone(owner: Owner): boolean {
  const name = seededNameOf(owner);
  if (name) passRealNameCheck(owner, name);
  return isRealNamed(owner);
}

function seededNameOf({ customer }: Owner): string | undefined {
  return [DEMO_CUSTOMER, OTHER_CUSTOMER].find(({ guid }) => guid === customer.guid)?.name;
}

export function passRealNameCheck(owner: Owner, name = owner.customer.name) {
  if (isRealNamed(owner)) return;
  Object.assign(realNameOf(owner), { mobile: owner.customer.phone, name });
  reward(owner, TASK.realName, {});
}

export function findCheck(brokerage: Brokerage, key = ''): { customer: Account; certificate: string } | undefined {
  const check = checksOf(brokerage).get(key);
  const customer = accountsOf(brokerage).find(({ guid }) => guid === check?.customerGuid);
  return check && customer && { customer, certificate: check.certificate };
}
