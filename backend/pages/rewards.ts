/*
 * Serves the pages for sample codes, cash help and friends' invitations, together with links that
 * open the matching screens of the app. The two invitation pages first look up whom a code belongs
 * to and give undefined, hence a 404, when there is nobody. The form for cash help is sent by the
 * browser script `friendForm`, so the page supplies the markup and data attributes and takes no
 * post itself.
 */
import { invitedCodeOf } from '../accounts/accounts';
import { cashInvitation } from '../coins/cash';
import { inviterOfCode } from '../coins/invitations';
import { FILES } from '../files/addresses';
import { OWN_ORIGIN } from '../origin';
import { codePicture, SAMPLE_CODES } from '../seed/content/sampleCodes';
import { DEMO_CUSTOMER } from '../seed/customers';
import { type Html, html, opens, type Page } from './html';
import type { PageRequest, Pages } from './pageHost';

/**
 * The table can name functions from further down because function declarations are hoisted.
 */
export const rewardPages: Pages = {
  '/pages/codes': codesPage,
  '/h5/realHouseActivity/1/:code': cashInvitationPage,
  '/h5/toApp/posterHouse': friendInvitationPage,
};

/**
 * Built once, when the module loads, including the demo customer's invitation code. The route in
 * that address stands after a `#`, a part that browsers do not send to the server.
 */
export const rewardLinks: [label: string, action: Html][] = [
  ['红包活动', opens('redBagHouse')],
  ['天天领现金', opens('pinDuoDuoHome')],
  [
    '帮林晓雨助力',
    opens('onlineSign', {
      title: '帮好友助力',
      url: `${OWN_ORIGIN}/h5/#/realHouseActivity/1/${invitedCodeOf(DEMO_CUSTOMER)}`,
    }),
  ],
  ['助力成功', opens('pinDuoDuoHelp', { content: '感谢助力，也送你一份现金' })],
  ['填写好友推广码', opens('posterHouse', { type: 2 })],
  ['示例二维码', opens('myWebView', { title: '示例二维码', url: `${OWN_ORIGIN}/pages/codes`, scrollEnabled: true })],
];

function codesPage(): Page {
  // The key of each sample code leads to its picture, and its title serves as both heading and
  // alternative text.
  const figures = Object.entries(SAMPLE_CODES).map(
    ([name, { title }]) => html`<h2>${title}</h2>
      <img src="${FILES}/lumsey/icon/${codePicture(name)}" alt="${title}" width="220" height="220">`,
  );
  return {
    title: '示例二维码',
    body: html`<main class="prose">
      <h1>示例二维码</h1>
      <p class="lead">用“扫一扫”对准一个码；或保存图片，在“立即使用 → 前往兑换”中从相册选取。</p>
      ${figures}
    </main>`,
  };
}

function cashInvitationPage({ brokerage, params }: PageRequest): Page | undefined {
  const invitation = cashInvitation(brokerage, params.code);
  // An unknown code ends here with a 404; a known one whose round has nothing missing still gets a
  // page, but without a form.
  if (!invitation) return undefined;
  const { name, missing } = invitation;
  if (!missing) {
    return { title: '帮好友助力', body: html`<main class="notice"><h1>${name}的这一轮已经结束了</h1></main>` };
  }
  // The script finds the operation and the code in the form's data attributes, so the names here
  // and in `friendForm` must change together. The thanks section starts hidden, with an empty `em`
  // for the amount.
  return {
    title: '帮好友助力',
    script: 'friendForm',
    body: html`<main class="prose">
      <h1>${name}正在领100元现金</h1>
      <form data-operation="/shop/cashReward/help" data-code="${params.code}">
        <p>还差 <em>${missing}元</em> 就能提现，帮TA一把吧。</p>
        ${nicknameAndButton('帮TA助力')}
      </form>
      <section hidden>
        <p>助力成功，您帮TA获得了 <em></em></p>
        <div class="actions">
          <button class="main" ${opens('pinDuoDuoHelp', { content: `已帮${name}助力，也送你一份现金` })}>我也要领</button>
        </div>
      </section>
    </main>`,
  };
}

/** The rest of a form that `friendForm` sends. */
export function nicknameAndButton(label: string): Html {
  // There is no `form` element here: the caller wraps these fields in its own, with its data
  // attributes and opening words. The button has no type, so inside a form it submits.
  return html`<input class="lead" name="nickname" placeholder="您的微信昵称" aria-label="您的微信昵称" maxlength="20">
    <p class="problem" role="alert"></p>
    <div class="actions"><button class="main">${label}</button></div>`;
}

function friendInvitationPage({ brokerage, params }: PageRequest): Page | undefined {
  // The route has no placeholder, so `num` comes from the query, as in
  // `/h5/toApp/posterHouse?num=...`.
  const inviter = inviterOfCode(brokerage, params.num);
  if (!inviter) return undefined;
  return {
    title: '好友邀请',
    body: html`<main class="prose">
      <h1>${inviter.name}邀请你一起挑选心仪房源</h1>
      <p class="lead">下载 App，注册时填写推广码 <em>${params.num}</em></p>
      <img src="${FILES}/lumsey/icon/app_down_qr_code.png" alt="下载二维码" width="180" height="180">
      <div class="actions"><button class="main" ${opens('posterHouse', { type: 2 })}>已有 App，去填写</button></div>
    </main>`,
  };
}
