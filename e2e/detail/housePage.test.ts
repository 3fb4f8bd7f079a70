/*
 * The house page is tested from the first tap to what the agent receives. Consults are checked
 * twice, as the chat shows them and as the brokerage holds them, because either side alone could
 * hide a lost or doubled message. Tests that talk to an agent use a newcomer with no earlier
 * conversations, so whatever is found was written during the test. The remaining tests hold the
 * page itself to its tabs, a steady scroll position, the end of a missing house and requests that
 * are not repeated.
 */
import type { Route } from '@playwright/test';
import type { AppDriver } from '../support/AppDriver';
import { logInByCode } from '../support/logIn';
import { expect, test } from '../support/test';

const FOR_SALE = '48f559b3179c30b63e45ab1ecb98edac';
const FOR_RENT = '9eb50a1d3d1d1d9dd222ca8959c359af';
/** A customer without agents or conversations. */
const NEWCOMER = '13900139000';
const QUESTION = /^你好，请帮我算下【.+】的首付和税费\?$/;
/**
 * The order counts: the card naming the house comes first, the question second.
 */
const CARD_AND_QUESTION = [expect.stringContaining(FOR_SALE), expect.stringMatching(QUESTION)];
const SCROLL_REPORTED_MS = 400;

const house = (app: AppDriver) => app.screen('houseDetail');
const chat = (app: AppDriver) => app.screen('msgChat');
const cards = (app: AppDriver) => chat(app).getByText('立即砍价');

/** What the newcomer has written, and what she has been answered, as the brokerage holds it. */
async function talk(app: AppDriver) {
  // Own messages are those whose sender is the customer of the conversation. The target of the
  // first one is the agent, and what that agent sent anywhere counts as an answer. As long as
  // nothing is written there is no target, so no sender matches and the answers stay empty.
  const conversations = await app.conversations(NEWCOMER);
  const own = conversations.flatMap(({ messages, customer }) => messages.filter((one) => one.fromGuid === customer));
  const answers = conversations.flatMap(({ messages }) =>
    messages.filter((one) => one.fromGuid === own[0]?.targetGuid),
  );
  return { written: own.map(({ data }) => data), answers: answers.map(({ data }) => data) };
}

async function askForDownPayment(app: AppDriver) {
  await app.start({ loggedIn: { mobile: NEWCOMER } });
  // Opens the house only once the newcomer's device is connected to the messaging server, so the
  // consult does not race the connection.
  await expect.poll(() => app.control('im/state', { mobile: NEWCOMER })).toMatchObject({ devices: 1 });
  await app.open('houseDetail', { guid: FOR_SALE, tradeType: 2 });
  await house(app).getByRole('button', { name: '咨询经纪人首付、税费及贷款' }).click();
  await expect(chat(app).getByText(QUESTION)).toHaveCount(1, { timeout: 20_000 });
}

test('from the list to a house, through its pictures, to a viewing that the agent gets', async ({ app, page }) => {
  await app.start();
  await app.screen('homePage').getByRole('button', { name: /\d万/ }).first().click();
  await expect(house(app).getByText('挂牌价')).toBeVisible();

  await house(app).getByRole('tab', { name: '图片' }).click();
  await page.mouse.move(320, 120);
  await page.mouse.down();
  // A drag of 260 pixels to the left, split into six moves so the page sees a movement and not one
  // jump; the counter then starts with 2.
  await page.mouse.move(60, 120, { steps: 6 });
  await page.mouse.up();
  await expect(house(app).getByText(/^2\/\d+$/)).toBeVisible();

  await house(app).getByRole('button', { name: '查看大图' }).click();
  const viewer = app.screen('imageListViewer');
  await viewer.getByRole('tab', { name: '户型图 (1)' }).click();
  await expect(viewer.getByRole('heading')).toHaveText('户型图');
  // The floor plan group holds a single picture, so one step back leaves the group and the heading
  // changes.
  await viewer.getByRole('button', { name: '上一张' }).click();
  await expect(viewer.getByRole('heading')).not.toHaveText('户型图');
  await viewer.getByRole('button', { name: '返回' }).click();

  await house(app).getByRole('button', { name: '在线约看' }).click();
  // The guest's press is kept over the login, and the viewing sheet opens by itself.
  await logInByCode(app, NEWCOMER);
  const sheet = page.getByRole('dialog', { name: '预约看房' });
  await sheet.getByRole('radio', { name: '线下商议' }).click();
  await sheet.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('发起预约成功')).toBeVisible();
  // The toast alone proves nothing about delivery; this asks the brokerage and expects this one
  // message and no other.
  await expect.poll(async () => (await talk(app)).written).toEqual(['预约看房']);
});

test('a consult sends card and question, opens the chat, and is answered', async ({ app }) => {
  await askForDownPayment(app);
  await expect(cards(app)).toHaveCount(1);

  // Waits until an answer exists before reading both sides together, otherwise answers[0] below
  // could be missing.
  await expect.poll(async () => (await talk(app)).answers, { timeout: 20_000 }).not.toEqual([]);
  const { written, answers } = await talk(app);
  expect(written).toEqual(CARD_AND_QUESTION);
  await expect(chat(app).getByText(answers[0] ?? '')).toBeVisible();
  // Neither a message still being sent nor a failed one may remain.
  await expect(chat(app).getByLabel(/^发送(中|失败)$/)).toHaveCount(0);
});

test("a guest's consult reaches the agent whole after the login", async ({ app }) => {
  await app.start();
  await app.open('houseDetail', { guid: FOR_SALE, tradeType: 2 });
  await house(app).getByRole('button', { name: '咨询经纪人首付、税费及贷款' }).click();
  await logInByCode(app, NEWCOMER);

  await expect(chat(app).getByText(QUESTION)).toHaveCount(1, { timeout: 20_000 });
  await expect.poll(async () => (await talk(app)).written).toEqual(CARD_AND_QUESTION);
});

test('the chat icon beside an agent takes the house along, also after a login', async ({ app }) => {
  await app.start();
  await app.open('houseDetail', { guid: FOR_SALE, tradeType: 2 });
  // Without exact, other buttons whose names merely contain these words would match too.
  await house(app).getByRole('button', { name: '在线问', exact: true }).first().click();
  await logInByCode(app, NEWCOMER);
  await expect(cards(app)).toBeVisible();
  // This entry sends the card alone, without a question.
  await expect.poll(async () => (await talk(app)).written).toEqual([expect.stringContaining(FOR_SALE)]);
});

test('with the line cut behind the card, each message stands once, as sent or as failed', async ({ app, page }) => {
  let lines = 0;
  // Must be routed before the app starts, as only sockets opened afterwards are caught. Each
  // connection adds to the count, which later proves that the app has reconnected.
  await page.routeWebSocket(/\/im\b/, (line) => {
    lines += 1;
    const server = line.connectToServer();
    line.onMessage((frame) => {
      // Once a handler listens to the page's frames, they are no longer passed on by themselves,
      // so each is sent by hand.
      server.send(frame);
      // The card goes out first and both ends close after it, so the server may hold a card that
      // the page has no confirmation for. A card sent again over a later line is cut off in the
      // same way.
      if (frame.includes(FOR_SALE)) void Promise.all([line.close(), server.close()]);
    });
  });
  await askForDownPayment(app);

  await expect.poll(() => lines, { timeout: 20_000 }).toBeGreaterThan(1);
  await expect(chat(app).getByLabel('发送中')).toHaveCount(0, { timeout: 20_000 });
  // Each of the two messages must be either held by the brokerage or marked as failed: 2 + 0 and 1
  // + 1 both pass. A silently lost message gives 1, and one that was delivered yet marked as
  // failed gives 3.
  const sentOrFailed = async () => (await talk(app)).written.length + (await chat(app).getByLabel('发送失败').count());
  await expect.poll(sentOrFailed, { timeout: 20_000 }).toBe(2);
  await expect(cards(app)).toHaveCount(1);
  await expect(chat(app).getByText(QUESTION)).toHaveCount(1);
});

test('the tabs of a rent house lead to their sections', async ({ app, page }) => {
  await app.start();
  await app.open('houseDetail', { guid: FOR_RENT, tradeType: 1 });
  await expect(house(app).getByText('房源核验码')).toBeAttached();
  await app.settle();
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, 300);

  await house(app).getByRole('tab', { name: '推荐经纪人' }).click();
  await expect(house(app).getByRole('tab', { name: '推荐经纪人', selected: true })).toBeVisible();
  // A selected tab does not prove that the page has scrolled, so the section's heading is checked
  // as well.
  await expect(house(app).getByRole('heading', { name: '推荐经纪人' })).toBeInViewport();
});

test('a block that fills late does not move the one below it, which the customer is reading', async ({ app, page }) => {
  // The promise resolves with the intercepted request and does nothing else to it, so the deals
  // stay unanswered until the test continues the route.
  const deals = new Promise<Route>((hold) => void page.route('**/deal/contract/v3', hold));
  await app.start();
  await app.open('houseDetail', { guid: FOR_SALE, tradeType: 2 });
  await expect(house(app).getByText(/^带看反馈/)).toBeAttached();
  await expect(house(app).getByText('A级门店')).toHaveCount(2);

  // The end of the estate's block, where the deals will come, stays in view above the heading.
  const agents = house(app).getByRole('heading', { name: '推荐经纪人' });
  const placeOfAgents = async () => Math.round((await agents.boundingBox())?.y ?? 0);
  await page.mouse.move(200, 400);
  // Scrolls by the distance that puts the heading at y 250: from 900 it takes a wheel of 650.
  await page.mouse.wheel(0, (await placeOfAgents()) - 250);
  await expect.poll(placeOfAgents).toBe(250);
  // The position is right before the page's own code has necessarily heard of the scroll, so it
  // gets a moment before the late block arrives.
  await page.waitForTimeout(SCROLL_REPORTED_MS);

  await (await deals).continue();
  await expect(house(app).getByText(/^同小区成交/)).toBeAttached();
  await app.settle();
  // One pixel of difference is allowed for rounding.
  expect(Math.abs((await placeOfAgents()) - 250)).toBeLessThanOrEqual(1);
});

test('a house that is gone says so and closes', async ({ app, page }) => {
  await app.start();
  await app.open('houseDetail', { guid: 'gone' });
  await expect(page.getByText(/该房源已下架/)).toBeVisible();
  await expect.poll(() => app.currentScene()).toBe('homePage');
});

test('the page and its blocks ask the brokerage each thing once', async ({ app, page }) => {
  await app.start({ loggedIn: true });
  // The home page's own requests have to be over before the listener starts, or they would be
  // counted too.
  await app.settle();
  const asked: string[] = [];
  page.on('request', (request) => {
    if (request.method() === 'GET' && request.url().includes('/api/')) asked.push(request.url());
  });

  await app.open('houseDetail', { guid: FOR_SALE, tradeType: 2 });
  await expect(app.screen('houseDetail').getByText('周边推荐')).toBeAttached();
  await app.settle();
  // Keeps each URL that occurred earlier in the list, so a, b, a leaves a. Whole URLs are
  // compared, which means the same path with other parameters is a different question.
  expect(asked.filter((url, index) => asked.indexOf(url) !== index)).toEqual([]);
});
