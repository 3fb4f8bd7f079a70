/*
 * Lets a party read and sign a paper in the browser, and shows how the paper stands afterwards.
 * The key in the address leads to both the paper and the signer, so each party has a view of its
 * own. A GET gives the signing field, an objection or the plain document, according to the state;
 * a POST to the same address checks the picture, hands it to `sign` and then informs the dealings
 * that depend on the paper.
 */
import { isRecord } from '#/core/isRecord';
import type { Brokerage } from '../brokerage';
import { followAgreement } from '../deals/escrow/news';
import { followSignature } from '../deals/online/progress';
import { completedAt, findByLink, objectionTo, type Paper, type Signer, sign } from '../deals/signing/papers';
import { followOwnersSignature } from '../owner/promotion/promotion';
import { timeText } from '../time';
import { clausesOf } from './agreements';
import { type Html, html, opens, type Page } from './html';
import type { PageRequest } from './pageHost';

const PAD = html`<h2>请在下方签名</h2>
  <canvas class="pad" width="700" height="300" role="img" aria-label="签名区"></canvas>
  <div class="actions"><button id="clear">重写</button><button id="sign" class="main">确认签署</button></div>
  <p class="problem" role="alert"></p>`;

/** The paper with a field to sign in; once this party has signed, the document. */
export function signingPage(request: PageRequest): Page | undefined {
  const { paper, signer } = findByLink(request.brokerage, request.params.key) ?? {};
  // An unknown key also goes to `documentPage`, which looks it up again and gives undefined, so
  // the 404 is decided in one place.
  if (!paper || !signer || paper.isWithdrawn || signer.signedAt !== undefined) return documentPage(request);
  // Asked only while a signature is still due, so a party who has signed sees the document
  // whatever the objection would be.
  const objection = objectionTo(request.brokerage, signer);
  if (objection) {
    return {
      title: paper.agreement.title,
      script: 'waiting',
      body: html`<main class="notice"><h1>暂时不能签署</h1><p>${objection}</p><p>可在“交易订单”下方办理实名认证。</p>
        <div class="actions"><button class="main" ${opens('selectDocumentType')}>去实名认证</button></div></main>`,
    };
  }
  return {
    title: paper.agreement.title,
    script: 'signing',
    body: html`<main class="prose">${textOf(paper)}${PAD}</main>`,
  };
}

export function documentPage({ brokerage, params }: PageRequest): Page | undefined {
  const { paper, signer } = findByLink(brokerage, params.key) ?? {};
  if (!paper || !signer) return undefined;
  return {
    title: paper.agreement.title,
    body: html`<main class="prose"><p class="verdict" role="status">${verdictOn(paper, signer)}</p>${textOf(paper)}</main>`,
  };
}

export function acceptSignature(brokerage: Brokerage, key: string, body: unknown): boolean {
  const picture = isRecord(body) && body.signature;
  // Accepts only a PNG as a base64 data address with at least one character of content. The form
  // matters later too, because `signerRow` puts the picture into an `img` as its source.
  if (typeof picture !== 'string' || !/^data:image\/png;base64,[\w+/=]+$/.test(picture)) return false;
  const { paper, signer } = findByLink(brokerage, key) ?? {};
  // Must be read before `sign`, which may set this time; read afterwards, a first signature could
  // pass for a repeated one.
  const isFirst = signer?.signedAt === undefined;
  if (!paper || !sign(brokerage, key, picture)) return false;
  // These two run after every signature that `sign` accepts, so they must bear a repeated call for
  // the same paper. The owner's follow-up runs for the first signature alone.
  followSignature(brokerage, paper.id);
  followAgreement(brokerage, paper.id);
  if (isFirst) followOwnersSignature(brokerage, paper.id);
  return true;
}

function verdictOn(paper: Paper, reader: Signer): string {
  // The order counts: a withdrawn paper is reported as such even if all have signed, and the
  // reader's own signature matters only while the paper is incomplete.
  if (paper.isWithdrawn) return '该文件已撤回';
  if (completedAt(paper) !== undefined) return '各方已签署，文件已生效';
  return reader.signedAt === undefined ? '文件尚未签署' : '您已签署，其他各方签署后即生效';
}

function textOf({ agreement, facts, signers }: Paper): Html {
  return html`${clausesOf(agreement, facts)}<h2>签署方</h2>${signers.map(signerRow)}`;
}

function signerRow({ role, name, signedAt, signature }: Signer): Html {
  // A signer without a stored picture gets words instead. Either mark appears only once `signedAt`
  // is set.
  const mark = signature ? html`<img src="${signature}" alt="${role}签名">` : html`<i>已签署</i>`;
  return html`<div class="signer">
    <span>${role}：${name}<small>${signedAt === undefined ? '待签署' : timeText(signedAt)}</small></span>
    ${signedAt !== undefined && mark}
  </div>`;
}
