/*
 * Shows the form for a real-name check and takes what it posts. Page and form find the check by
 * the key in the address. Once a form is accepted, the customer counts as real-named, and the same
 * address shows success instead of the form.
 */
import { findCheck, isRealNamed, legalNameOf, passRealNameCheck } from '../accounts/realName';
import { Input } from '../api/input';
import type { Brokerage } from '../brokerage';
import { tellWaitingTenants } from '../deals/online/leases';
import { html, type Page } from './html';
import type { PageRequest } from './pageHost';

const TITLE = '个人实名认证';

/** The e-signing service's real-name check. Any number of the right form passes, and it is not kept. */
export function verificationPage({ brokerage, params }: PageRequest): Page | undefined {
  const check = findCheck(brokerage, params.key);
  if (!check) return undefined;
  const { customer, certificate } = check;
  if (isRealNamed({ brokerage, customer })) {
    return { title: TITLE, body: html`<main class="notice"><h1>认证成功</h1><p>请返回 App 继续办理。</p></main>` };
  }
  return {
    title: TITLE,
    script: 'verification',
    body: html`<main class="prose">
      <h1>${TITLE}</h1>
      <p class="lead">这是演示环境，请勿填写真实的证件号码。格式正确即可通过，例如 ${sampleOf(certificate)}。</p>
      <form class="calculator" autocomplete="off">
        <label>姓名<input name="name" value="${legalNameOf({ brokerage, customer })}" required></label>
        <label>${certificate}<input name="number" placeholder="请输入证件号码" required></label>
        <div class="actions"><button class="main">提交认证</button></div>
      </form>
      <p class="problem" role="alert"></p>
    </main>`,
  };
}

export function acceptIdentity(brokerage: Brokerage, key: string, body: unknown): boolean {
  const check = findCheck(brokerage, key);
  const input = new Input(body);
  // An identity card needs 17 digits and then a digit or X, other certificates 8 to 11 letters or
  // digits, in either case of letters. The final check digit is not calculated, which is why the
  // sample number passes.
  const form = check?.certificate === '身份证' ? /^\d{17}[\dX]$/i : /^[A-Z\d]{8,11}$/i;
  if (!check || !input.text('name') || !form.test(input.text('number') ?? '')) return false;
  const owner = { brokerage, customer: check.customer };
  // A form sent twice succeeds again without a second pass or a second message to the tenants.
  if (isRealNamed(owner)) return true;
  passRealNameCheck(owner, input.text('name'));
  tellWaitingTenants(owner);
  return true;
}

/**
 * Both samples must keep fitting the patterns in `acceptIdentity`, since the page promises that
 * they pass.
 */
function sampleOf(certificate: string): string {
  return certificate === '身份证' ? '511100199001010000' : 'E00000000';
}
