/*
 * Runs the comparison list and its picker against a scripted server and the real store functions.
 * Several lists can be open over the same store, which shows how they keep up with one another.
 * Estates are named by single letters, so an order reads as a word.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { comparisonScene, letters } from '../compare.fixture';
import { AddEstateListModel } from './AddEstateList.model';
import { EstateComparisonModel } from './EstateComparison.model';
import { readStoredEstates, storeEstates } from './storedEstates';

const estates = (guids: string) => [...guids].map((guid) => ({ guid }));

/**
 * Stores the given estates before the first list opens, since that list reads the store when it
 * loads.
 */
async function listOf(stored: string, handedOver?: string) {
  const { server, screens } = comparisonScene();
  // Read anew at each request, so a test can change a price between two openings. Estates other
  // than a have none.
  const prices = { a: 9000 };
  // A null answer plays an estate that is gone.
  server.answer(HttpConfig.NEW_ESTATE_BASE_INFO, ({ query: { estateGuid } }) =>
    estateGuid === 'x' ? null : { guid: estateGuid, averagePrice: prices[estateGuid as 'a'] },
  );
  await storeEstates(estates(stored));
  // Each call opens one more list over the same store, with or without an estate handed over.
  async function open(guid?: string) {
    // The handed-over price of 9900 differs from the server's 9000, so a test can tell which of
    // them is shown.
    const params = { estateInfo: guid ? { guid, averagePrice: 9900 } : undefined };
    const list = new EstateComparisonModel(screens.visit('estateComparison', params), params);
    await settle();
    return list;
  }
  return { server, screens, prices, open, list: await open(handedOver) };
}

test('the handed-over estate stands first, once; five can be ticked and are compared in that order', async () => {
  const { screens, list } = await listOf('abcdef', 'c');
  expect(letters(list.localData)).toBe('cabdef');
  // Ticks f, e, d, c and b; a would be the sixth and only brings up the message.
  for (const estate of estates('fedcba')) list.handleLeftIcon(estate);
  expect([list.startLabel, toasts()]).toEqual(['开始对比(5)', ['最多可添加5个楼盘进行对比']]);

  // Deleting d takes its tick too, which leaves f, e, c, b in their order.
  await list.delete({ guid: 'd' });
  list.start();
  expect(screens.front().params).toMatchObject({ chooseEstateList: estates('fecb') });
});

// x is stored but answered with null, so only a and b show. The second opening hands nothing over
// and still finds a.
test('the handed-over estate is kept, each shows what it costs today, and one that is gone does not show', async () => {
  const { open, prices, list } = await listOf('bx', 'a');
  expect([letters(list.localData), list.localData[0]?.averagePrice]).toEqual(['ab', 9000]);
  prices.a = 8800;
  const [later] = (await open()).localData;
  expect(later).toMatchObject({ guid: 'a', averagePrice: 8800 });
});

test('a deleted estate comes back neither through a reload nor through a list further down', async () => {
  const { open, list: lower } = await listOf('bc', 'a');
  const upper = await open('a');
  // The upper list was opened with a, so its reload must not store a once more.
  await settle(() => upper.delete({ guid: 'a' }));
  expect([letters(upper.localData), letters(lower.localData)]).toEqual(['bc', 'bc']);
  await lower.delete({ guid: 'b' });
  expect(letters(await readStoredEstates())).toBe('c');
});

// a, b and c are ticked in turn and stand as c, b, a before the listed d, whose press only gives
// the message.
test('the picker puts its ticks first, the last one on top, also after a refresh', async () => {
  const { server, screens, list } = await listOf('d');
  server.answer(HttpConfig.ESTATE_ATTENTION_LIST, estates('abcd'));
  const picker = new AddEstateListModel(screens.visit('addEstateList'), { localData: list.localData });
  await settle();
  for (const estate of picker.data) picker.handleLeftIcon(estate);
  // Pulling replaces the rows; the marks checked next must have outlived that.
  await settle(picker.paging.pull);
  expect([picker.data.map(({ type }) => type), toasts()]).toEqual([[1, 1, 1, 2], ['该楼盘已在列表中']]);

  await settle(picker.addEstateList);
  expect([letters(list.localData), list.startLabel]).toEqual(['cbad', '开始对比']);
  expect(screens.front().key).toBe('estateComparison');
});
