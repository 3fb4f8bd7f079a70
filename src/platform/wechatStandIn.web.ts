/*
 * Plays WeChat in a browser during development. A login, share or payment opens a modal sheet
 * through `ask`, whose buttons settle the promise that the app is waiting for, and a refusal
 * rejects with a `code` as the phones' kit does. Payments, and shares that carry a link, are also
 * posted to the local server by `askWechat`. `inWechat` wraps all of these requests and signals
 * the return to the app at their end.
 */
import { localSignals } from './localSignals';
import type { ShareCard, WechatKit } from './wechat';

/** Shows what WeChat would be asked to do, and lets whoever tries the app accept, cancel or fail it. */
export const wechatStandIn: WechatKit = {
  register: async () => {},
  isInstalled: async () => true,

  authorise: () =>
    inWechat(() =>
      ask(
        '微信授权登录',
        cardView('申请获得你的昵称、头像', '选择用谁的微信继续'),
        {},
        {
          // The local brokerage tells the accounts by the beginning of the code.
          '允许（演示客户林晓雨的微信）': { code: `own-${Date.now()}` },
          '允许（另一位客户周子航的微信）': { code: `other-${Date.now()}` },
          '允许（新用户的微信，未绑定手机号）': { code: `unbound-${Date.now()}` },
        },
      ),
    ),

  shareToChat: (card) => inWechat(() => share('分享给微信好友', '发送', card)),
  shareToMoments: (card) => inWechat(() => share('分享到朋友圈', '发表', card)),

  pay: (request) =>
    inWechat(async () => {
      // The amount is asked for before the sheet opens, so a refusal by the server ends the
      // payment without showing one. It comes in fen: 1250 is shown as ￥12.50.
      const fen = await askWechat<number>('/wechatPay/amount', request);
      const card = cardView(`￥${(fen / 100).toFixed(2)}`, '向商户付款。这是一笔模拟支付，不会扣款');
      await ask('微信支付', card, request, { 确认支付: true });
      // Reached only after the customer has accepted, since `ask` throws otherwise. A refused
      // charge throws too, so `errCode` 0 means that the server took it.
      await askWechat('/wechatPay/charge', request);
      return { errCode: 0 };
    }),
};

/** WeChat is another app: on the way back from it, this one becomes active again. */
async function inWechat<Answer>(run: () => Promise<Answer>): Promise<Answer> {
  try {
    return await run();
  } finally {
    // In `finally`, because the app also comes back from a cancelled or failed request. The page
    // was never really hidden, so the event has to be sent by hand.
    document.dispatchEvent(new Event('visibilitychange'));
  }
}

const CANCELLED = { code: -2, message: '已取消' };
const FAILED = { code: -1, message: '微信返回错误' };

/** The local brokerage plays WeChat's servers too, and so learns of a payment or a sent card without the app. */
async function askWechat<Data>(path: string, request: object): Promise<Data> {
  const response = await fetch(localSignals.origin + path, { method: 'POST', body: JSON.stringify(request) });
  const { code, data } = await response.json();
  // The `code` in the body decides, not the HTTP status.
  if (code !== 0) throw FAILED;
  return data;
}

async function share(title: string, accept: string, card: ShareCard) {
  // Headline and description are shown on the card, the remaining fields as rows below it.
  const { title: headline, description, ...fields } = card;
  await ask(title, cardView(headline, description, card.thumbImage ?? card.imageUrl), fields, { [accept]: true });
  const link = `${card.webpageUrl ?? ''} ${card.path ?? ''}`;
  // A card with neither address nor path gives a single space, which trims to nothing, and is not
  // reported.
  if (link.trim()) await askWechat('/wechatShare/sent', { link });
}

/** Each entry of `answers` is a button that accepts the request. */
function ask<Answer>(title: string, card: Node, fields: object, answers: Record<string, Answer>): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const button = (label: string, style: string, settle: () => void) => {
      // `styles.button` ends with a semicolon so that a second style can be joined to it.
      const view = element('button', `${styles.button}${style}`, label);
      view.onclick = () => {
        dialog.remove();
        settle();
      };
      return view;
    };

    const sheet = element(
      'div',
      styles.sheet,
      element('div', styles.notice, '微信（开发环境模拟）'),
      element('h2', styles.title, title),
      card,
      fieldsView(fields),
      ...Object.entries(answers).map(([label, answer]) => button(label, styles.accept, () => resolve(answer))),
      element(
        'div',
        styles.row,
        button('模拟失败', styles.fail, () => reject(FAILED)),
        button('取消', '', () => reject(CANCELLED)),
      ),
    );
    const dialog = element('dialog', styles.dialog, sheet);
    dialog.ariaLabel = title;
    // Escape closes a modal dialog without any button, and counts as cancelling. The dialog must
    // also be removed, as its inline `display:flex` would keep it visible when closed.
    dialog.onclose = () => {
      dialog.remove();
      reject(CANCELLED);
    };
    // `showModal` throws for a dialog that is not in the document, so it is appended first.
    document.body.append(dialog);
    dialog.showModal();
  });
}

function cardView(headline = '', description = '', picture?: string): Node {
  const texts = element(
    'div',
    'flex:1;min-width:0',
    element('div', styles.headline, headline),
    element('div', styles.description, description),
  );
  const card = element('div', styles.card, texts);
  if (picture) card.append(Object.assign(element('img', styles.picture), { src: picture, alt: '' }));
  return card;
}

function fieldsView(fields: object): Node {
  const rows = Object.entries(fields)
    .filter(([, value]) => value !== undefined && value !== '')
    .flatMap(([name, value]) => [element('dt', 'color:#999', name), element('dd', 'margin:0', String(value))]);
  return element('dl', styles.fields, ...rows);
}

function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, style: string, ...children: (Node | string)[]) {
  const view = document.createElement(tag);
  view.style.cssText = style;
  // `append` turns strings into text nodes, so markup in a card's title is shown as plain text.
  view.append(...children);
  return view;
}

const styles = {
  dialog: 'width:100%;height:100%;max-width:none;max-height:none;padding:0;border:0;display:flex;background:#0006',
  sheet:
    'margin:auto auto 0;width:100%;max-width:430px;max-height:90%;overflow:auto;box-sizing:border-box;' +
    'padding:20px 16px;border-radius:16px 16px 0 0;background:#f7f7f7;color:#191919;font:15px/1.4 system-ui,sans-serif',
  notice: 'text-align:center;font-size:12px;color:#07a352',
  title: 'margin:4px 0 16px;text-align:center;font-size:18px',
  card: 'display:flex;gap:12px;padding:14px;border-radius:10px;background:#fff;overflow-wrap:anywhere',
  headline: 'font-weight:600',
  description: 'margin-top:4px;font-size:13px;color:#777',
  picture: 'width:64px;height:64px;border-radius:6px;object-fit:cover;background:#eee',
  fields:
    'display:grid;grid-template-columns:max-content 1fr;gap:4px 12px;margin:14px 4px;font-size:12px;color:#555;' +
    'overflow-wrap:anywhere;max-height:28vh;overflow-y:auto',
  row: 'display:flex;gap:10px',
  button:
    'width:100%;height:46px;margin-top:10px;border:0;border-radius:8px;outline-color:#07a352;background:#fff;' +
    'color:inherit;font:inherit;font-weight:600;cursor:pointer;',
  accept: 'background:#07c160;color:#fff',
  fail: 'color:#fa5151',
};
