/*
 * Plays a customer at the filter bar: taps and typing go in by visible text or label, and the
 * queries that a real ListFilter makes are compared at the end. Tests wait for drawBar before they
 * touch anything, since the entries come from scripted answers. The array it returns goes on
 * growing with later taps, so its indexes count the searches of one test.
 */
import Portal from '@ant-design/react-native/es/portal';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { ScreenVisit } from '#/core/screen';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openDialogs } from '#/platform/dialogs';
import { scriptServer } from '#test/scriptedServer';
import { getNewEstateParams, getSellParams } from './builders';
import { FilterBar } from './FilterBar';
import type { FilterItem } from './filterItem';
import { ListFilter } from './ListFilter';
import { offer } from './offer.fixture';
import type { Presets } from './presets';
import { createNewEstateSearch, createSearchObject } from './writers';

// The tests find things by text, label or test id, so an icon may draw nothing.
jest.mock('#/ui/Icon', () => ({ Icon: () => null }));

/** Draws a bar over the server's options, and gives the queries of its searches as they come. */
async function drawBar(
  build: () => Promise<FilterItem[]> = () => getSellParams('', 2, true),
  write = createSearchObject,
  opening?: Presets,
) {
  // Both addresses answer with the same offer, so the builders for sale and for new estates can
  // each be used. The answers must stand before `load` runs the builder.
  const server = scriptServer();
  server.answer(HttpConfig.HOUSE_PARAMETER_GET_V2, offer);
  server.answer(HttpConfig.NEW_ESTATE_PARAMS, offer);
  const searches: Record<string, unknown>[] = [];
  // The spread keeps the query as it was at this moment; a later choice does not change it. The
  // first `load` has no former items and calls no restart, so the array starts empty.
  const restart = (origin?: string) => searches.push({ ...filter.query, origin });
  const filter: ListFilter = new ListFilter(new ScreenVisit(), { subject: () => ({}), opening, write, restart });
  await filter.load(build);
  // As an observer it draws anew when confirmed items, text or presets change, which closes the
  // circle from a search back to the labels of the entries.
  const Bar = observer(() => <FilterBar {...filter.barProps} searchType={1} placeholder="小区名" />);
  render(<Bar />, { wrapper: Portal.Host });
  return searches;
}

function tap(...texts: string[]) {
  // `getByText` throws unless exactly one element matches, so each tap also checks that its text
  // is there, and there only once.
  for (const text of texts) fireEvent.press(screen.getByText(text));
}

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
/**
 * The button stands only in an open panel. `queryByText` gives null for a missing text, where
 * `getByText` would throw.
 */
const isOpen = () => screen.queryByText('确定') !== null;

// The message about a bad price goes by a timer, which a test can then move on by hand.
beforeEach(() => jest.useFakeTimers());

test('an area is sent with its ticks, and without those of a district that was left', async () => {
  const searches = await drawBar();
  tap('区域', '市中区', '肖坝', '确定');
  expect(searches).toMatchObject([{ region: 'centre', area2: 'centre', area3: ['xiaoba'], origin: 'region' }]);

  // The entry now bears the name of the chosen district, so that is the text to tap. The tick on
  // 肖坝 must not go along to 沙湾区.
  tap('市中区', '沙湾区', '确定');
  expect(searches[1]).toMatchObject({ region: 'shawan', area3: [] });
  tap('沙湾区', '重置', '确定');
  // A filter that was reset is not narrowed, so the writer never gets it and the field is missing
  // altogether.
  expect(searches[2]).not.toHaveProperty('region');
});

test('chips and typed bounds exclude each other, and crossed bounds are swapped', async () => {
  const searches = await drawBar();
  tap('价格', '50万以下', '50-80万', '确定', '多选');
  // The letter is dropped, so this counts as 300. With 100 as the upper bound the two are crossed,
  // and "100-300" is sent in place of both chips.
  type('最小', '3a00');
  type('最大', '100');
  // The entry shows the typed range as its label. Opened again, one chip is enough to displace the
  // bounds.
  tap('确定', '100-300万', '50-80万', '确定');
  expect(searches.map(({ price }) => price)).toEqual([['0-50', '50-80'], ['100-300'], ['50-80']]);
});

test('a bound that is no price keeps the panel open, with a message for a moment', async () => {
  const searches = await drawBar();
  tap('价格');
  type('最大', '1.234');
  tap('确定');
  expect(screen.getByText('请输入正确的价格区间!')).toBeTruthy();
  // Hiding the message changes state, so the clock has to move inside `act`.
  act(() => jest.advanceTimersByTime(1500));
  expect(screen.queryByText('请输入正确的价格区间!')).toBeNull();
  expect(isOpen()).toBe(true);
  expect(searches).toEqual([]);
});

test('only "确定" makes a choice, and a second tap on the entry takes it back', async () => {
  const searches = await drawBar();
  tap('户型', '二室');
  fireEvent.press(screen.getByTestId('backdrop'));
  expect([isOpen(), searches]).toEqual([false, []]);
  // Going over to 价格 throws the unconfirmed 二室 away. Had it stayed, the search would ask for rooms
  // 1 and 2 instead of 1 alone.
  tap('户型', '二室', '价格', '户型', '一室', '确定');
  // Taken while the panel is closed: once it is open, an option has the same text and the lookup
  // would be ambiguous.
  const entry = screen.getByText('一室');
  fireEvent.press(entry);
  tap('二室');
  fireEvent.press(entry);
  // The second tap on the entry searches too, with neither the confirmed 一室 nor the unconfirmed
  // 二室.
  expect(searches.map(({ room }) => room)).toEqual([[1], undefined]);
  expect(screen.getByText('户型')).toBeTruthy();
});

test('"更多" resets its own filters only, and a sort searches at once', async () => {
  const searches = await drawBar();
  // 一室 is confirmed under an entry of its own, so "重置" in this panel must leave it alone, while 精装
  // goes.
  tap('户型', '一室', '确定', '更多', '精装', '重置', '70-90㎡', '有视频', '确定');
  expect(searches[1]).toMatchObject({ room: [1], area: ['70-90'], existVideo: true });
  expect(searches[1]).not.toHaveProperty('decorate');

  // The sort entry is a picture without text, so only its label finds it.
  fireEvent.press(screen.getByLabelText('排序'));
  tap('最新发布');
  expect(searches[2]).toMatchObject({ sort: 1, room: [1], origin: 'region' });
});

test('each tag searches, and a fourth one is refused', async () => {
  const searches = await drawBar();
  tap('VR', '急售', '满五年', '随时看房', 'VR');
  // Five taps make four searches: 随时看房 would be the fourth tag and starts none, and the second tap
  // on VR takes it out.
  expect(searches.map(({ tags }) => String(tags))).toEqual(['VR', 'VR,急售', 'VR,急售,满五年', '急售,满五年']);
  expect(openDialogs.toasts.at(-1)?.text).toBe('最多只能选择3个标签哦!');
});

test('a rent type is sent once it has been chosen, and another one empties the rooms', async () => {
  const searches = await drawBar(() => getSellParams('', 1, true, [], { showRentType: true }));
  // Without a rent type the entry reads just 一室. Choosing 合租 empties the rooms; otherwise 二室 would
  // make it two, and the label would end in 多选.
  tap('户型', '一室', '确定', '一室', '合租', '二室', '确定', '合租·二室', '重置', '确定');
  expect(searches.map(({ rentType, room }) => [rentType, room])).toEqual([
    [undefined, [1]],
    [2, [2]],
    [undefined, undefined],
  ]);
});

test('rooms that the list was opened with and no option shows go with the first change', async () => {
  // No option has the value 99, so she could never untick it. Taking out 一室 must therefore not
  // leave `[99]` behind.
  const opening = { 户型: { room: [1, 99] } };
  const searches = await drawBar(() => getSellParams('', 2, true), createSearchObject, opening);
  tap('多选', '一室', '确定');
  expect(searches).toHaveLength(1);
  expect(searches[0]).not.toHaveProperty('room');
});

test('the unit-price tab starts empty and writes a field of its own, in yuan also what is typed', async () => {
  const searches = await drawBar(() => getNewEstateParams(''), createNewEstateSearch);
  tap('价格', '50-80万', '单价(万/m²)', '0.8-1万', '确定', '0.8-1万');
  type('最低单价', '0.57');
  type('最高单价', '0.9');
  tap('确定');
  // 万 is 10000, so 0.8-1 becomes 8000-10000, and the typed 0.57 and 0.9 become 5700-9000.
  expect(searches.map(({ avgPrice }) => avgPrice)).toEqual([['8000-10000'], ['5700-9000']]);
  // 50-80万 was ticked before the change of tab and must not be sent beside the unit price.
  expect(searches[0]).not.toHaveProperty('price');
});

test('the search text goes out when submitted or cancelled', async () => {
  const searches = await drawBar();
  type('小区名', '长卷');
  fireEvent(screen.getByLabelText('小区名'), 'submitEditing');
  tap('取消');
  // Cancelling sends the empty text, not a missing field: the query sets `estateName` whenever
  // nothing else has.
  expect(searches.map(({ estateName }) => estateName)).toEqual(['长卷', '']);
});
