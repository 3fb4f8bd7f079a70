import { isRecord } from '#/core/isRecord';
import { type Brokerage, state } from '../brokerage';
import { OWN_ORIGIN } from '../origin';
import { VIEWING_ENTRUST } from '../seed/content/agreements';
import { clausesOf } from './agreements';
import { calls, html, type Page } from './html';
import type { PageRequest } from './pageHost';

/** The signature of each signed entrust, as the address of a picture. */
const signaturesOf = state(() => new Map<string, string>());

export function signingAddress(entrustGuid: string): string {
  return `${OWN_ORIGIN}/pages/sign/${entrustGuid}`;
}

/** The entrust with a field to sign in; once signed, with its signature. */
export function signingPage({ brokerage, params: { guid = '' } }: PageRequest): Page {
  const signature = signaturesOf(brokerage).get(guid);
  const ending = signature
    ? html`<h2>已签署</h2>
        <img class="pad" src="${signature}" alt="委托人签名">
        <div class="actions"><button ${calls('pushHomePage')}>返回首页</button></div>`
    : html`<h2>请在下方签名</h2>
        <canvas class="pad" width="700" height="300" role="img" aria-label="签名区"></canvas>
        <div class="actions"><button id="clear">重写</button><button id="sign" class="main">确认签署</button></div>
        <p class="problem" role="alert"></p>`;
  return {
    title: VIEWING_ENTRUST.title,
    script: signature ? undefined : 'signing',
    body: html`<main class="prose">${clausesOf(VIEWING_ENTRUST)}${ending}</main>`,
  };
}

/** The first signature stands. */
export function acceptSignature(brokerage: Brokerage, guid: string, body: unknown): boolean {
  const picture = isRecord(body) && body.signature;
  if (typeof picture !== 'string' || !/^data:image\/png;base64,[\w+/=]+$/.test(picture)) return false;
  const signatures = signaturesOf(brokerage);
  if (!signatures.has(guid)) signatures.set(guid, picture);
  return true;
}
