/*
 * Drives the comparison of houses and its picker against a scripted server, with choices sent
 * through the event that the picker emits. `compare` sets up a scene, opens an empty comparison
 * and chooses houses, each letter of a string being one guid. Tests that must control when an
 * answer arrives call `server.hold` and then index the held requests in the order in which they
 * were sent, so adding a request to such a test shifts the indexes after it.
 */
import { emit } from '#/core/events';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { comparisonScene, letters } from '../compare.fixture';
import { CompareHouseModel } from './CompareHouse.model';
import { CompareHouseSelectModel } from './CompareHouseSelect.model';

const CHECK = HttpConfig.REALHOUSE_BYID_CHECKHOUSEDETAIL_GET;
/**
 * A string is spread into its letters: 'axb' is sent as the guids a, x and b.
 */
const choose = (guids: string) => settle(() => emit('addCompareHouse', [...guids]));

/** The house "x" is off the market, and "d" alone has another price. */
async function compare(guids: string) {
  const { server, screens } = comparisonScene();
  server.answer(CHECK, ({ path }) => {
    const guid = path.at(-1);
    return guid === 'x' ? null : { guid, price: guid === 'd' ? 90 : 100 };
  });
  const comparison = new CompareHouseModel(screens.visit('compareHouse'), {});
  await settle();
  await choose(guids);
  const house = (guid: string) => comparison.houses.find((one) => one.guid === guid) ?? {};
  return { server, screens, comparison, house };
}

test('a house that is off the market is dropped with a word, and the fourth house takes the add slot', async () => {
  const { comparison, house } = await compare('axb');
  expect([letters(comparison.houses), comparison.canAdd, toasts()]).toEqual(['ab', true, ['已下架的房源不显示']]);
  await choose('abcd');
  expect(comparison.canAdd).toBe(false);
  comparison.delete(house('c'));
  expect(comparison.canAdd).toBe(true);
});

// With a and b both at 100 the price row agrees, and so does the unit price that neither has; both
// are hidden, and the title 房源信息 moves up to second place. House d costs 90, so the price row
// returns.
test('a hidden row comes back when a house is added that differs in it', async () => {
  const { comparison } = await compare('ab');
  const firstRows = () => comparison.rows.slice(0, 2).map(({ label }) => label);
  comparison.toggleOption('hidesSame');
  expect(firstRows()).toEqual(['价格', '房源信息']);
  await choose('abd');
  expect(firstRows()).toEqual(['价格', '总售价']);
});

test('the pinned and the last house cannot be deleted, and a pin waits for its house', async () => {
  const { comparison, house } = await compare('ab');
  comparison.togglePin(house('b'));
  comparison.delete(house('b'));
  expect(letters(comparison.houses)).toBe('ab');
  await choose('a');
  comparison.delete(house('a'));
  expect([letters(comparison.houses), comparison.pinned]).toEqual(['a', undefined]);
  await choose('ab');
  expect(comparison.pinned?.guid).toBe('b');
});

// Requests are numbered across the whole test: 0 and 1 are c and d, 2 is e, 3 and 4 are a and f.
// House a is deleted from the old pair ab while its new answer is pending, and e arrives last, so
// only f may remain.
test('one failure drops the load; only the newest load counts; a house deleted meanwhile stays deleted', async () => {
  const { server, comparison, house } = await compare('ab');
  const held = server.hold(CHECK);
  await choose('cd');
  await held[0]?.answer({ guid: 'c' });
  await held[1]?.refuse();
  expect([letters(comparison.houses), toasts()]).toEqual(['ab', ['服务器开小差了']]);

  await choose('e');
  await choose('af');
  comparison.delete(house('a'));
  await held[3]?.answer({ guid: 'a' });
  await held[4]?.answer({ guid: 'f' });
  await held[2]?.answer({ guid: 'e' });
  expect(letters(comparison.houses)).toBe('f');
});

test('the picker keeps to the limit, loads each list by itself and answers only the uppermost comparison', async () => {
  const { server, screens, comparison: lower } = await compare('a');
  const upper = new CompareHouseModel(screens.visit('compareHouse', { houseGuid: 'b' }), { houseGuid: 'b' });
  const history = server.hold(HttpConfig.REALHOUSE_VIEWLOG_GET);
  server.answer(HttpConfig.COLLECTION_PAGE, { records: [{ guid: 'c' }, { guid: 'd' }, { guid: 'e', lock: true }] });
  const picker = new CompareHouseSelectModel(screens.visit('compareHouseSelect'), {
    houseGuids: ['b'],
    maxDataLength: 2,
  });
  await settle();
  await settle(() => picker.openTab(picker.tabs[1]));
  await history[0]?.answer({ records: [{ guid: 'view', houseGuid: 'd' }] });
  // Reversed, the rows come as e, d, c: e is locked and ignored, d joins b and fills the limit of
  // 2, and c gets the toast.
  for (const house of [...picker.list.rows].reverse()) picker.toggle(house);
  expect(toasts()).toEqual(['最多只能2套房源对比']);

  picker.openTab(picker.tabs[0]);
  expect(picker.list.rows.filter(picker.isChosen)).toMatchObject([{ guid: 'd' }]);
  await settle(picker.start);
  expect([letters(lower.houses), letters(upper.houses), screens.front().key]).toEqual(['a', 'bd', 'compareHouse']);
});

test('the picker offers a house once, however often it was viewed', async () => {
  const { server, screens } = comparisonScene();
  const pages = server.hold(HttpConfig.REALHOUSE_VIEWLOG_GET);
  const views = (guids: string) => ({ records: [...guids].map((houseGuid) => ({ houseGuid })) });
  const picker = new CompareHouseSelectModel(screens.visit('compareHouseSelect'), {});
  await settle();
  // Ten views hold only a, b and c; the second page adds only d.
  await pages[0]?.answer(views('abacabacab'));
  await settle(picker.list.loadMore);
  await pages[1]?.answer(views('bda'));
  expect(letters(picker.list.rows)).toBe('abcd');
});
