/*
 * Checks the pages over real HTTP against one running brokerage, started before the first test and
 * closed after the last. The tests share its state, so what one of them changes is there for those
 * that follow. The escaping test stands apart and calls `html` directly.
 */
import { DALVY } from '../seed/companies';
import { ARTICLES } from '../seed/content/articles';
import { NEW_HOMES } from '../seed/newHomes/projects';
import { type RunningBrokerage, startBrokerage } from '../server';
import { html } from './html';

let running: RunningBrokerage;
beforeAll(async () => {
  running = await startBrokerage({ quiet: true });
});
afterAll(() => running.close());

/**
 * The first of each list is enough. Both may be undefined to the compiler, hence the `?.` in the
 * table below.
 */
const [article] = ARTICLES;
const [project] = NEW_HOMES;

// The text needs only to occur somewhere in the answer. On the 404 rows it is the title of the
// host's own page for missing content.
test.each([
  ['/api/content/customer/useAgreement', 200, 'Corvel找房用户协议'],
  ['/api/content/customer/useAgreement/dalvy', 200, 'Dalvy找房用户协议'],
  ['/api/content/agent/agreement/privacy/merrow', 200, 'Merrow找房隐私政策'],
  ['/api/content/customer/useAgreement/other', 404, '页面不存在'],
  ['/api/content/customer/welfareRule', 200, '每日签到'],
  [`/api/article/web/article/detail/${article?.guid}`, 200, article?.title],
  [`/api/article/web/article/detail/${article?.guid}?companyGuid=${DALVY.guid}`, 200, '东湖天樾'],
  ['/api/article/web/article/detail/gone', 404, '页面不存在'],
  [`/h5/articleDetail/${article?.guid}/category/agent?deep=0`, 200, article?.title],
  ['/h5/goodRoom/156511100/company?isApp=true', 200, 'pushSellHouse'],
  ['/h5/dynamicFind/156510100/', 200, 'pushSellHouse'],
  [`/h5/realHouseEstate/${project?.guid}?companyGuid=`, 200, project?.name],
  ['/h5/realhouseTypeDetail/gone/gone', 404, '页面不存在'],
  ['/h5/toApp/elsewhere', 200, '请在 App 中查看'],
])('%s answers %d with "%s"', async (path, status, text) => {
  const answer = await fetch(running.origin + path);
  expect(answer.status).toBe(status);
  expect(await answer.text()).toContain(text);
});

test("a guest's page of links offers the login until she has logged in", async () => {
  // Taken once, so that both requests go to the same address and the login between them is all
  // that can change the answer.
  const address = `${running.origin}/pages/links?guestSince=${running.brokerage.now()}`;
  const offersLogin = async () => (await (await fetch(address)).text()).includes('登录后查看');
  expect(await offersLogin()).toBe(true);
  await fetch(`${running.origin}/test/login`, { method: 'POST' });
  expect(await offersLogin()).toBe(false);
});

test('a text cannot become markup', () => {
  // The quotes and angle brackets of plain strings become numeric entities, an array is joined
  // without separators, and a nested `html` piece keeps its markup.
  expect(html`<p title="${'" onclick="x'}">${['<b>', html`<br>`]}</p>`.text).toBe(
    '<p title="&#34; onclick=&#34;x">&#60;b&#62;<br></p>',
  );
});
