import type { Locator } from '@playwright/test';
import { screensByRoom } from '../../src/app/screens';
import { isTabKey, type RouteKey } from '../../src/core/routes';
import { allOpenings } from '../../test/openings/all';
import type { AppDriver } from '../support/AppDriver';
import { expect, test } from '../support/test';

// Every screen is opened while the servers are down, and then they answer again. Servers ask more of a screen than a
// dead network does: nothing tells it when they are back, so it has to offer another try itself.

/** What a screen can only know from an answer. */
const UNTRUE = {
  'that there is none': /暂无|暂时没有|没有搜索到|没有更多|您还没有|还没有用户|我是有底线的/,
  'a sum or count of 0': /^(.*[：:])?\s*[¥￥]?\s*0\s*[元万套条人次]?$|(^|\D)0人/m,
  'a unit without its figure': /^([¥￥]|万|万元|元(\/.*)?|m²)$/m,
  'a label without its value': /^.{1,9}[：:]\n+.{1,9}[：:]$/m,
  'a value of the program': /NaN|undefined|null|\[object/,
};

/** Buttons that act on the record of the screen. */
const ACTS_ON_RECORD = /^(立即(?!赚钱)|提交|保存|确认|去支付|关注$|免费致电|成为)/;

const FIELDS_TO_FILL = /^says a (unit|label)/;

/** What is meant so, and why. */
const MEANT: { [Key in RouteKey]?: RegExp } = {
  decorationEntrust: FIELDS_TO_FILL,
  estateDiscount: FIELDS_TO_FILL,
  putEstateForm: FIELDS_TO_FILL,
  registerDev: FIELDS_TO_FILL,
  releaseHouse: FIELDS_TO_FILL,
  // The rating needs only the agent's id.
  chatComment: /^offers/,
  faceEvaluation: /^offers/,
  // The houses only accompany a result, and the most questions stand in the app itself.
  houseDetailEditSuccess: /^offers no way/,
  coinQuestion: /^offers no way/,
  // A map loads again wherever it is moved.
  mapHouse: /^offers no way/,
};

const NAMES = ['aria-label', 'placeholder', 'alt', 'title'];
const SERVERS = ['/api', '/map', '/erp'];

for (const [room, screens] of Object.entries(screensByRoom)) {
  test(`without servers the screens of ${room} say only what they know, and come right where they are`, async ({
    app,
    server,
  }) => {
    test.slow();
    const openings = allOpenings(server);
    await app.control('im/agents', { answer: false });
    await app.start({ loggedIn: true });
    await app.settle();

    for (const key of Object.keys(screens) as RouteKey[]) {
      // Calls need only the messaging server.
      if (key.startsWith('talking')) continue;
      await test.step(key, async () => {
        const [content = `a row for ${key}`, params] = openings[key] ?? [];
        const faults = await openWithoutServers(app, key, content, params);
        const wrong = faults.filter((fault) => !MEANT[key]?.test(fault));
        expect.soft(wrong, key).toEqual([]);
        for (const alert of await app.page.getByRole('alertdialog').all()) await tap(alert.getByRole('button'));
        await app.open('homePage');
      });
    }
  });
}

/** Blocks whose answer is lost among many: what stands there all the same, what must not, and what comes later. */
const ONE_LOST: [key: RouteKey, path: string, title: string, untrue: string, content?: string][] = [
  ['houseDetail', '/realhouse/agent/recommendV3', '附近门店', '暂无', '推荐经纪人'],
  ['houseDetail', '/house/customer/house/estate/', '附近门店', '附近暂无门店', 'A级门店'],
  ['estateDetail', '/house/estate/agent/recommend', '小区优质经纪人', '暂无优质经纪人', 'TOP1'],
  ['newEstateDetail', '/estate/customer/houseType', '户型介绍', '户型介绍(0)', '全部('],
  ['newEstateDetail', '/estate/customer/possibleLike', '你可能还喜欢', '暂无匹配度高'],
  ['shopDetails', '/realhouse/introduction', '房源介绍', '暂无介绍'],
  ['shopDetails', '/realhouse/recommend', '发现更多优质房源', '暂无数据'],
  ['houseTypeDetailOrder', '/real/estate/customer/detail', '活动价', '地  址', '地  址'],
  ['citySaleHouseDetail', '/unitedSell/deal', '近期成交', '暂无数据', '成交了'],
];

test('a page without one of its answers does not say that there is nothing, and completes itself', async ({
  app,
  server,
}) => {
  test.slow();
  const openings = allOpenings(server);
  await app.start({ loggedIn: true });
  for (const [key, path, title, untrue, content] of ONE_LOST) {
    await test.step(`${key} without ${path}`, async () => {
      await app.control('drop', { path, times: -1 });
      await app.open(key, openings[key]?.[1]);
      await expect(app.screen(key)).toContainText(title);
      await app.settle();
      await expect.soft(app.screen(key)).not.toContainText(untrue);

      await app.control('mend');
      await returnNetwork(app);
      if (content) await expect.soft(app.screen(key)).toContainText(content);
      await app.open('homePage');
    });
  }
});

/** Gives what is wrong. A screen that closes itself is fine: it has said why. */
async function openWithoutServers(app: AppDriver, key: RouteKey, content: string, params?: object): Promise<string[]> {
  const screen = app.screen(key);
  const shown = screen.getByText(content).or(screen.locator(NAMES.map((name) => `[${name}*="${content}"]`).join()));
  const retry = screen.getByText('重试');
  const pull = screen.getByRole('button', { name: '刷新', exact: true });

  for (const path of SERVERS) await app.control('drop', { path, times: -1 });
  // The tabs have been open since the start.
  if (isTabKey(key)) await app.start();
  await app.open(key, params);
  await app.settle();

  const [text = ''] = await screen.allInnerTexts();
  const faults = Object.entries(UNTRUE).flatMap(([kind, words]) => {
    const said = text.match(words);
    return said ? `says ${kind}: ${said[0].trim()}` : [];
  });
  if (!(await isThere(shown))) {
    const buttons = await screen.getByRole('button', { disabled: false }).evaluateAll(namesOf);
    faults.push(...buttons.filter((name) => ACTS_ON_RECORD.test(name)).map((name) => `offers ${name}`));
    const leadsOn = async () => !(await isThere(screen)) || (await isThere(shown.or(retry).or(pull)));
    if (!(await comesTrue(leadsOn))) faults.push('offers no way to load again');
  }

  await app.control('mend');
  const isWhole = async () => !(await isThere(screen)) || ((await isThere(shown)) && !(await isThere(retry)));
  for (const help of [() => returnNetwork(app), () => tap(retry), () => tap(pull)]) {
    await help();
    if (await comesTrue(isWhole)) return faults;
  }
  return [...faults, 'stays broken'];
}

async function returnNetwork({ page }: AppDriver): Promise<void> {
  await page.context().setOffline(true);
  await page.context().setOffline(false);
}

async function isThere(part: Locator): Promise<boolean> {
  return (await part.count()) > 0;
}

function comesTrue(holds: () => Promise<boolean>): Promise<boolean> {
  return expect
    .poll(holds, { timeout: 2500, intervals: [100] })
    .toBe(true)
    .then(
      () => true,
      () => false,
    );
}

/** The button may go at any moment, which is no fault. */
function tap(button: Locator): Promise<void> {
  return button.evaluateAll(([first]) => (first as HTMLElement | undefined)?.click());
}

const namesOf = (buttons: Element[]) => buttons.map((button) => button.ariaLabel ?? button.textContent ?? '');
