/*
 * Exercises ListFilter without drawing a bar, through its own methods and the screen visit it is
 * given. One test lets loading fail and comes back to the screen; the other opens a list with
 * presets, acts once, and compares the names still shown with the fields still sent.
 */
import { pop, push } from '#/core/navigation';
import { openScreens } from '#test/screens';
import { settle } from '#test/scriptedServer';
import type { FilterItem } from './filterItem';
import { ListFilter } from './ListFilter';
import { offer } from './offer.fixture';
import { houseFilters } from './offeredFilters';
import { createSearchObject } from './writers';

test('filters that did not come are asked for again, unless others have been since', async () => {
  const filter = new ListFilter(openScreens().visit('houseDetail'), {
    subject: () => ({}),
    write: () => ({}),
    restart() {},
  });
  const build = jest
    .fn()
    .mockRejectedValueOnce({ msg: '请求错误' })
    .mockResolvedValue([{ key: 'price', value: [] }]);
  // Another screen covers this one and goes again, which gives a failed load its second chance.
  const returnToFront = () =>
    settle(() => {
      push('aboutUs');
      pop();
    });

  await filter.load(build);
  // A failure does not reject `load`; it leaves the items as they were, here empty.
  expect(filter.items).toEqual([]);
  await returnToFront();
  expect(filter.items).toEqual([{ key: 'price', value: [] }]);

  build.mockRejectedValueOnce({ msg: '请求错误' });
  await filter.load(build);
  // Every `load` first calls off the retry that waits. Otherwise the return to the front would run
  // `build` again and put the price back in place of the rooms.
  await filter.load(async () => [{ key: 'room', value: [] }] as unknown as typeof filter.items);
  await returnToFront();
  expect(filter.items).toEqual([{ key: 'room', value: [] }]);
});

const shawan = { name: '沙湾区', value: 'shawan' };

// Each row gives an act and the names that outlive it. A district ends the position, a name ends
// position and opening time, and neither touches 公寓.
test.each<[string, (filter: ListFilter) => void, named: string[]]>([
  ['nothing', () => {}, ['附近', '最近开盘', '公寓']],
  [
    'another filter',
    ({ items, onSearch }) => onSearch(choose(items, 'decorate', [2]), ''),
    ['附近', '最近开盘', '公寓'],
  ],
  ['a district', ({ items, onSearch }) => onSearch(choose(items, 'city', shawan), ''), ['最近开盘', '公寓']],
  ['a name', ({ searchFor }) => searchFor('青江蓝湾'), ['公寓']],
  ['a tap on it', ({ drop }) => drop('公寓'), ['附近', '最近开盘']],
])('what no entry of the bar shows is named until %s ends it', async (_, act, named) => {
  // The bar has entries for the rooms, the rent type and the sort, so it takes these over. 最近开盘 is
  // still named for its `firstTime`, since a sort alone names nothing.
  const opening = {
    附近: { lat: 29.5, lng: 103.7 },
    最近开盘: { sort: 1, firstTime: 3 },
    公寓: { houseType: [9] },
    户型: { room: [1, 2, 3] },
    合租: { rentType: 2 },
  };
  const filter = new ListFilter(openScreens().visit('rentHouseList'), {
    subject: () => ({}),
    opening,
    write: createSearchObject,
    restart() {},
  });
  await filter.load(async () => houseFilters({ ...offer, rentSort: offer.sort }, { tradeType: 1, showRentType: true }));
  act(filter);
  expect(filter.presets).toEqual(named);

  const { lat, firstTime, houseType, ...query } = filter.query;
  // One field speaks for each name, so the next check proves that what is named and what is sent
  // agree.
  const asked = { 附近: lat, 最近开盘: firstTime, 公寓: houseType };
  expect(Object.entries(asked).flatMap(([name, value]) => (value ? name : []))).toEqual(named);
  expect(query).toMatchObject({ sort: 1, rentType: 2, room: [1, 2, 3] });
});

/**
 * Replaces one item by a copy with the new value, so the filter's confirmed items are not changed
 * before `onSearch` takes the new list.
 */
function choose(items: FilterItem[], key: string, value: FilterItem['value']): FilterItem[] {
  return items.map((item) => (item.key === key ? { ...item, value } : item));
}
