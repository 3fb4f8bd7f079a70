/*
 * Holds back the answer to one request and looks at the toasts on both sides of the 500 ms
 * patience, then once more after the answer is refused.
 */
import { showLoading } from '#/platform/dialogs';
import { toasts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer, settle, wait } from '#test/scriptedServer';
import { HttpClient } from './http/HttpClient';
import { HttpConfig } from './settings/HttpConfig';
import { to } from './to';

jest.useFakeTimers();

test.each<[string, 'GET' | 'POST', { byItself?: boolean; words?: string; query?: object }, string[]]>([
  ['what a tap sends shows', 'POST', {}, ['提交中...']],
  ['what a tap only loads does not', 'GET', {}, []],
  ['nor a page of a list', 'POST', { query: { page: 1, itemsPerPage: 10 } }, []],
  ['nor what the app sends by itself', 'POST', { byItself: true }, []],
  ['nor what the screen has words for', 'POST', { words: '抵扣中...' }, ['抵扣中...']],
])('while an answer takes long, %s', async (_, method, { byItself, words, query }, shown) => {
  const answers = scriptServer().hold('/deed');
  const visit = openScreens().visit('register');
  // `to` hands a refusal back as a value, so refusing the answer later rejects nothing here.
  const send = () => to(HttpClient.doRequest(HttpConfig.BASEURL, '/deed', method, query));
  if (words) showLoading(words, 1);
  if (byItself) send();
  else visit.once('deed', send);

  // 400 ms is still within the patience, so just the screen's own words may stand; at 600 ms the
  // sign has had its chance.
  await settle();
  await wait(400);
  expect(toasts()).toEqual(words ? [words] : []);
  await wait(200);
  expect(toasts()).toEqual(shown);
  await answers[0]?.refuse();
  await wait(400);
  expect(toasts()).toEqual([]);
});
