import type { Locator } from '@playwright/test';
import { SAMPLES } from '../../backend/im/agents/samples';
import { talkOf } from '../../backend/im/agents/talk';
import { demoAgents } from '../../backend/im/past/conversations';
import { NOTICES } from '../../backend/im/past/notices';
import { post } from '../../backend/im/post';
import { marketOf } from '../../backend/market';
import { DEMO_CUSTOMER } from '../../backend/seed/customers';
import { found } from '../../test/openings/scene';
import type { AppDriver } from '../support/AppDriver';
import { expect, test } from '../support/test';

// The entries are read from the screens, so a new one is followed without a change here.

const MS_PER_ENTRY = 30_000;
const softly = expect.configure({ soft: true });

/** The entries that open no screen, with what they say instead. */
const ANSWERS: [entry: RegExp, answer: string][] = [
  [/立即拨打|点击回拨/, '拨打电话'],
  [/^视频通话$/, '是否向经纪人发起通话'],
  [/邀您使用找房卡/, '快速创建'],
  [/房源发布后即可查看/, '您的房源还未发布'],
  [/楼盘已售罄/, '该楼盘已售罄'],
  [/租房需求/, '验真已失效'],
];

/** Samples that are played, shown or answered within the chat. */
const WITHIN_CHAT = ['图片', '语音', '通话授权'];

/** The notices and failures since the last tap. A toast may be gone before a slow machine looks for it. */
const toasts: string[] = [];

test.beforeEach(async ({ app, page }, { tags }) => {
  page.on('response', (response) => {
    const isPage = response.request().resourceType() === 'document';
    if (response.status() === 401) app.faults.push(`Forced logout: ${response.url()}`);
    if (isPage && response.status() >= 400) app.faults.push(`Missing page: ${response.url()}`);
  });
  await page.exposeFunction('reportToast', (text: string) => toasts.push(text));
  await page.addInitScript(`{
    const seen = new WeakSet();
    new MutationObserver(() => {
      for (const toast of document.querySelectorAll('[data-testid=toast-fail], [data-testid=toast-info]')) {
        if (!seen.has(toast)) reportToast(toast.textContent);
        seen.add(toast);
      }
    }).observe(document, { childList: true, subtree: true });
  }`);
  await app.control('im/agents', { answer: false });
  await app.start({ loggedIn: !tags.includes('@guest') });
  await app.settle();
});

for (const [place, name] of ['banner', 'small entry'].entries()) {
  test(`every ${name} of the home tab leads to content`, async ({ app }) => {
    const carousel = app.screen('homePage').getByRole('group', { name: '轮播' }).nth(place);
    const pages = await pagesOf(carousel);

    for (let page = 1; page <= pages; page++) {
      await followAll(app, carousel.getByRole('button'), async () => {
        await app.open('homePage');
        await turnTo(carousel, page);
      });
    }
  });
}

/** Screens of entries, with the text at which their list of homes begins. */
const HOMES = { homePage: '推荐', newEstateHome: '区域', rentHouseListNew: '区域', setting: undefined };

for (const [key, listHead] of Object.entries(HOMES)) {
  test(`every entry of ${key} leads to content`, async ({ app }) => {
    const screen = app.screen(key);
    const aboveList = listHead ? `[following::*[text()="${listHead}"]]` : '';
    const entries = screen
      .locator(
        `xpath=.//button${aboveList}[not(ancestor::*[@role="group"])][not(@aria-label="返回" or @aria-label="刷新")]`,
      )
      .and(screen.getByRole('button'))
      // It only fills the search row.
      .filter({ hasNotText: '附近' });
    await followAll(app, entries, () => reopen(app, key));
  });
}

test('the page of links shows a guest only what a guest may open', { tag: '@guest' }, async ({ app }) => {
  // The banners turn by themselves.
  await expect(async () => {
    const banners = app.screen('homePage').getByRole('group', { name: '轮播' }).first();
    await turnTo(banners, await pagesOf(banners));
    await app.button('homePage', '页面导航').click({ timeout: 8000 });
  }).toPass();
  const url = await app.screen('onlineSign').locator('iframe').getAttribute('src');
  await followAll(app, linksOf(app), () => reopen(app, 'onlineSign', { title: '页面导航', url }));
});

const SHARES = 4;

for (let share = 0; share < SHARES; share++) {
  const isInShare = (_: unknown, place: number) => place % SHARES === share;

  test(`every link of the page of links leads to content, ${share + 1} of ${SHARES}`, async ({ app }) => {
    const open = () => reopen(app, 'onlineSign', { title: '页面导航', url: `${app.origin}/pages/links` });
    await followAll(app, linksOf(app), open, isInShare);
  });

  test(`every sample card of an agent leads to content, ${share + 1} of ${SHARES}`, async ({ app, server }) => {
    const { brokerage } = server;
    const known = demoAgents(brokerage);
    const strangers = marketOf(brokerage).agents.filter((agent) => !known.includes(agent));
    const talk = talkOf(brokerage, found(known[0]), DEMO_CUSTOMER.accountGuid, []);
    const samples = Object.entries(SAMPLES).filter(([name]) => !WITHIN_CHAT.includes(name));

    // Each comes from another agent, and so stands alone in its chat.
    for (const [place, [name, sample]] of samples.filter(isInShare).entries()) {
      const sender = found(strangers[place]);
      post(brokerage, sender.accountGuid, DEMO_CUSTOMER.accountGuid, found(sample(talk)));
      const buttons = messagesOf(app).locator(`button:not([aria-label="${sender.name}"], [aria-label="刷新"])`);
      await test.step(name, () => followAll(app, buttons, () => reopen(app, 'msgChat', { agentGuid: sender.guid })));
    }
  });
}

test('every notice of the system accounts leads to content', async ({ app, page }) => {
  // Tall enough for a whole conversation: rows out of sight are not rendered.
  await page.setViewportSize({ width: 390, height: 1600 });
  for (const account of new Set(NOTICES.map(({ from }) => from))) {
    const buttons = messagesOf(app).locator('button:not([aria-label="刷新"])');
    await followAll(app, buttons, () => reopen(app, 'msgChat', { agentAccountGuid: account, roles: 'robot' }));
  }
});

const linksOf = (app: AppDriver) => app.screen('onlineSign').frameLocator('iframe').getByRole('button');
const messagesOf = (app: AppDriver) => app.screen('msgChat').getByTestId('messages');

async function pagesOf(carousel: Locator) {
  return Number(found((await carousel.getAttribute('aria-label'))?.match(/共(\d+)页/)?.[1]));
}

async function turnTo(carousel: Locator, page: number) {
  const isThere = async () => (await carousel.getAttribute('aria-label'))?.includes(`第${page}页`);
  while (!(await isThere())) await carousel.press('ArrowRight');
}

async function reopen(app: AppDriver, key: string, params?: object) {
  await app.open('homePage');
  await app.open(key, params);
}

/** Taps each of `entries`; `comeBack` brings their screen to the front before every tap. */
async function followAll(
  app: AppDriver,
  entries: Locator,
  comeBack: () => Promise<void>,
  isWanted = (_name: string, _place: number) => true,
) {
  await comeBack();
  await expect(entries.first()).toBeVisible();
  await app.settle();
  const names = await namesOf(entries);

  for (const [place, name] of names.entries()) {
    if (!isWanted(name, place)) continue;
    test.setTimeout(test.info().timeout + MS_PER_ENTRY);
    await test.step(name, async () => {
      if (place > 0) await comeBack();
      await expect.poll(() => entries.count(), name).toBeGreaterThanOrEqual(names.length);
      const now = await namesOf(entries);
      // Time goes on: a contract may wait for her since, or a message have come.
      await follow(app, name, entries.nth(now[place] === name || !now.includes(name) ? place : now.indexOf(name)));
      for (const alert of await app.page.getByRole('alertdialog').all())
        await alert.getByRole('button').first().click();
    });
  }
}

function namesOf(entries: Locator): Promise<string[]> {
  return entries.evaluateAll((all) => all.map((entry) => entry.ariaLabel ?? entry.textContent ?? ''));
}

async function follow(app: AppDriver, name: string, entry: Locator) {
  const { page } = app;
  const front = page
    .getByTestId(/^screen-/)
    .filter({ visible: true })
    .last();
  const source = await front.elementHandle();
  const addresses = () => String(page.frames().map((frame) => frame.url()));
  const before = addresses();
  toasts.length = 0;
  // The button of a card that holds further buttons lies under its content, which takes the tap in its place.
  await entry.click({ force: await entry.evaluate((button) => !button.hasChildNodes()) });

  const [, answer] = ANSWERS.find(([pattern]) => pattern.test(name)) ?? [];
  if (answer) {
    const said = async () => String([...toasts, ...(await page.locator('[aria-modal]').allTextContents())]);
    await softly.poll(said, name).toContain(answer);
    return;
  }

  const hasLeft = async () => !(await source?.isVisible()) || addresses() !== before;
  await softly.poll(hasLeft, `${name} opens a screen or a page`).toBe(true);
  await app.settle();
  await softly.poll(() => front.evaluate(hasContent), `${name} shows content`).toBe(true);
  await softly(front, name).not.toContainText(/加载失败|NaN|undefined|null|\[object/);
  await softly(front.locator('img[src*="app_empty_bg"]'), `${name} shows no empty state`).toHaveCount(0);
  softly(
    toasts.filter((text) => text !== '跳转中...'),
    name,
  ).toEqual([]);
}

/** More than a header: some lines of text, a field, or a page, picture, map or film. */
function hasContent(screen: HTMLElement): boolean {
  // biome-ignore lint/performance/useDomNodeTextContent: only the rendered text has lines
  const lines = screen.innerText.split('\n').filter((line) => /\p{L}/u.test(line));
  return (
    lines.length > 2 ||
    !!screen.querySelector('input') ||
    [...screen.querySelectorAll('iframe, img, video')].some((part) => part.clientHeight > 150)
  );
}
