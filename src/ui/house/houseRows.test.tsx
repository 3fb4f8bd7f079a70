/*
 * Pins down what house and estate rows show and where a tap on them leads. Sample records are
 * drawn through the components, and `textsOf` flattens the drawing into strings that a table
 * compares in exact order. Further tests use null fields, changed prices or another edition in
 * `nimStore`, and the tap group presses a row to see which screen is in front and when the click
 * handler was told. The sample records are shared, so a change to one shifts the expected texts of
 * several cases.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { nimStore } from '#/core/nimStore';
import type { RealHouse } from '#/core/records/house';
import type { NewEstate } from '#/core/records/newHome';
import { agentFields, companion } from '#/services/herAgents';
import { openScreens } from '#test/screens';
import { ComparisonEstateItem, EstateItemCard, EstateListItemView, ListEstateItemView } from '../estate/estateKit';
import { drawMixedRow } from '../list/doGroupList';
import { OrderHouseItem } from '../order/orderItems';
import { shownTags } from '../row/tags';
import { HouseListCard } from './HouseListCard';
import { HouseListRow } from './HouseListRow';
import { HomeHouseItem, HouseItemCard } from './homeKit';
import { HouseItem, HouseItemHorizontal, HouseItemVertical } from './listKit';
import { OwnerHouseItem, ProposedHouseItem } from './ownerKit';
import { TabbedHouseList } from './TabbedHouseList';

const flat = { room: 2, hall: 1, bathRoom: 1, buildingArea: 89, orientation: '南', currentFloor: 12, totalFloor: 33 };
/**
 * The tags are a JSON string here and a real array in `rent`, so both forms get read. With 满两年 and
 * 满五年 together, the cases also show which rows drop the shorter term: the list card does, the feed
 * card does not.
 */
const sale: RealHouse = {
  ...flat,
  guid: 'h1',
  houseNo: 'N1',
  title: '江景',
  tradeType: 2,
  propertyTypeCode: 1,
  price: 92,
  unitPrice: 10337,
  tag: '["满两年","满五年","必看好房"]',
  saleAttention: 1200,
};
const rent: RealHouse = {
  ...flat,
  guid: 'h2',
  title: '江景',
  tradeType: 1,
  rentType: '整租',
  rentPrice: 800,
  miniRentPayModeType: '月付',
  elevatorType: 2,
  area2: '市中区',
  estateName: '长卷',
  tag: ['必看好房'],
};
/**
 * Has no title, floor or lift type, so the cards fall back to '合租' alone, '--' and 步梯. Its daily
 * pay mode turns the unit into 元/日.
 */
const room: RealHouse = { rentType: '合租', buildingArea: 20, rentPrice: 50, miniRentPayModeType: '日付' };
const estate: NewEstate = {
  guid: 'e1',
  name: '云境',
  propertyTypeDesc: '住宅',
  areas: '98',
  regionDesc: '市中区-苏稽',
};

type Drawn = ReturnType<typeof screen.toJSON> | string;

/** Every text of the drawing in its order, nested ones joined. */
function textsOf(element: ReactElement): string[] {
  const collect = (node: Drawn): string[] => {
    // A missing node, or an empty string, adds nothing to the list.
    if (!node || typeof node === 'string') return node ? [node] : [];
    if (Array.isArray(node)) return node.flatMap(collect);
    const inner = (node.children ?? []).flatMap(collect);
    // A Text node becomes one string however deeply its parts are nested, so '92' and '万' inside
    // one Text read '92万'. Other nodes pass their children's strings on separately, and a Text
    // without words is dropped.
    return node.type === 'Text' ? [inner.join('')].filter(Boolean) : inner;
  };
  return collect(render(element).toJSON());
}

// biome-ignore format: a table reads best with one case a line
const wordings: [string, () => ReactElement, string[]][] = [
  ['compact row', () => <HouseItem item={sale} cameWith={companion} status="已看" />, ['已看', '江景', '2室1厅1卫/89m²/南 /12/33', '满两年', '满五年', '92万', '10337元/m²']],
  ['compact row without facts', () => <HouseItem item={{ title: '江景', orientation: '未选择', price: 0 }} cameWith={companion} />, ['江景']],
  ['proposed house', () => <ProposedHouseItem item={{ ...sale, floor: 12 }} cameWith={companion} />, ['江景', '2室 | 1厅 | 1卫 | 89㎡ | 12 33层', '满五年', '必看好房', '92万', '10337元/m²']],
  ['home row', () => <HomeHouseItem item={sale} tradeType={2} isAgentHouse />, ['江景', '2室1厅1卫 |  89m² | 南 ', '满五年', '必看好房', '92万', '10,337元/m²']],
  ['home row, rent by default', () => <HomeHouseItem item={rent} />, ['必看好房', '江景', '2室1厅1卫 |  89m² | 南 ', '必看好房', '租价800元/月']],
  ['feed card, sale by default', () => <HouseItemCard item={sale} />, ['江景', '2室1厅 I 89m² I 南', '满两年', '满五年', '92万', '10,337元/平', '荐', '1200人关注该房源']],
  ['rent card in the mixed feed', () => <HouseItemCard item={rent} tradeType={1} weight={0} />, ['租房  I  ', '市中区·长卷', '江景', '2室1厅 I 89m² I 南', '必看好房', '800元/月']],
  ['rent card in its own feed', () => <HouseItemCard item={{ ...rent, tag: [] }} tradeType={1} />, ['市中区', '江景', '2室1厅 I 89m² I 南', '800元/月']],
  ['list card', () => <HouseListCard item={sale} tradeType={2} />, ['必看好房', '江景', '2室1厅1卫 |89m² |南', '满五年', '必看好房', '92万', '10337元/平', '荐', '1200人关注该房源']],
  ['list card of a rental', () => <HouseListCard item={rent} tradeType={1} />, ['江景', '2室1厅1卫 |89m² |南', '必看好房', '租价800元/月']],
  ['list card with an offer', () => <HouseListCard item={{ weightsType: 4, depositStatus: 1 }} tradeType={2} />, ['礼包房源', '在线下定立享限时优惠']],
  ['dense row', () => <HouseListRow item={{ ...sale, tag: [], activityHouse: true }} tradeType={2} />, ['92万', '江景 2室1厅', '89m²/南/12(共33层)', '红包房源']],
  ['band card', () => <TabbedHouseList house={[sale, { ...sale, propertyTypeCode: 8, price: 0 }]} tradeType={2} />, ['江景', '2室1厅/89m²/南', '92万', '10337元/平', '江景', '89m²/南', '10337元/平']],
  ['large rent card', () => <HouseItemVertical item={rent} />, ['市中区', '整租·江景', '89m² | 2室1厅 | 12 | 电梯', '800元/月(月付)', '必看好房']],
  ['large card of a room', () => <HouseItemVertical item={room} />, ['合租', '20m²  | -- | 步梯', '50元/日(日付)']],
  ['small card of a room', () => <HouseItemHorizontal item={room} />, ['合租', '20m² | -- | 步梯', '50元/日(日付)']],
  ['own house', () => <OwnerHouseItem item={{ ...sale, propertyTypeDesc: '住宅' }} />, ['江景', '2室1厅1卫  |  89m² |  住宅', '浏览量: 暂无', '关注量: 999', '房源编号: N1', '92万', '10337元/m²']],
  ['estate card', () => <EstateItemCard estate={{ ...estate, rooms: '/2/3' }} weight={0} />, ['效果图', '新房  I  ', '市中区·苏稽', '云境', '住宅 I 98m² I 2,3居', '暂无数据']],
  ['estate to compare', () => <ComparisonEstateItem estate={{ ...estate, totalPrices: 80, maxTotalPrice: 120 }} />, ['云境', '住宅', '80-120万/套', '市中区-苏稽/建面98m²']],
  ['estate row', () => <ListEstateItemView source={{ title: '云境', propertyTypeDesc: '未选择', averagePrice: 8200, firstSellTime: '2025-05-08 00:00:00' }} />, ['云境', '8200 元/m²', '开盘时间：2025-05-08']],
  ['estate with unreadable tags', () => <EstateListItemView source={{ item: { name: '云境', tag: '[' } }} />, ['云境']],
  ['ordered house', () => <OrderHouseItem source={{ ...flat, houseName: '江景', housePrice: 1_239_000, price: 2000, count: 1 }} />, ['江景', '￥2000', '89m² 2室1厅1卫 南 ￥123.9万', '数量：1']],
];

// The order counts as well as the words: a chip that moves in front of the title fails its case.
test.each(wordings)('the wording of the %s', (_, draw, texts) => {
  expect(textsOf(draw())).toEqual(texts);
});

test('an edition that takes no orders for homes offers nothing for them', () => {
  // The store is shared by the tests, hence the reset at the end. With `depositStatus` 1 the list
  // card shows its online offer in the table above, so the edition's name is what takes it away
  // here.
  nimStore.update({ appName: 'Dalvy' });
  const item = { ...sale, saleAttention: 0, depositStatus: 1 };
  for (const Row of [HomeHouseItem, HouseListCard, HouseListRow])
    expect(textsOf(<Row item={item} tradeType={2} />).join()).not.toContain('在线下定');
  nimStore.reset();
});

test('a record whose fields are all null shows no word of the programming language', () => {
  // Answers null for any named field, which gets past default values, since those replace only
  // undefined. Symbol lookups get undefined, as on a plain object that lacks them.
  const nulls = new Proxy({}, { get: (_, field) => (typeof field === 'string' ? null : undefined) });
  const rows = [HouseItem, ProposedHouseItem, HomeHouseItem, HouseItemCard, HouseListCard, HouseListRow];
  for (const Row of [...rows, HouseItemVertical, HouseItemHorizontal, OwnerHouseItem]) {
    // Rows take different props, so the union of them is passed to each. The search runs over the
    // joined texts and catches a value that slipped into a template string.
    expect(textsOf(<Row item={nulls} tradeType={2} cameWith={companion} />).join()).not.toMatch(/null|undefined|NaN/);
  }
});

// With room for two chips, 必看好房 gives way beside 特惠好房 or 单边礼包; with room for three it stays. Empty
// and null entries go before the count is applied: five entries leave 急售, VR and 满五年, of which the
// first two show. JSON that holds no list gives no chips.
test.each([
  [['特惠好房', '必看好房', '满五年'], 2, ['特惠好房', '满五年']],
  [['单边礼包', '必看好房'], 2, ['单边礼包']],
  [['特惠好房', '必看好房', '满五年'], 3, ['特惠好房', '必看好房', '满五年']],
  [['', null, '急售', 'VR', '满五年'], 2, ['急售', 'VR']],
  ['{"not":"a list"}', 2, []],
])('of the tags %j, %i chips show %j', (tags, count, shown) => {
  expect(shownTags(tags, count)).toEqual(shown);
});

test.each([
  ['rent card', (price: number) => <HouseItemVertical item={{ ...rent, rentPrice: price }} />, '元/月(月付)'],
  ['small rent card', (price: number) => <HouseItemHorizontal item={{ ...rent, rentPrice: price }} />, '元/月(月付)'],
  ['estate card', (price: number) => <EstateItemCard estate={{ ...estate, averagePrice: price }} />, '元/平'],
])('a %s shows the price of its refreshed record', (_, draw, unit) => {
  render(draw(800));
  // Updates the mounted card instead of drawing a new one, so a memo comparison that overlooked
  // the price would leave 800 on the screen.
  screen.rerender(draw(750));
  expect(screen.getByText(`750${unit}`)).toBeTruthy();
});

describe('a tap', () => {
  // Draws one row, presses its only button and returns the params of the screen then in front.
  // `frontWhenTold` is the key of the front screen at the moment the handler ran, which reveals
  // whether it ran before or after the navigation; it stays undefined if the handler never ran.
  function tap(draw: (click: () => void) => ReactElement) {
    const screens = openScreens();
    let frontWhenTold: string | undefined;
    render(draw(() => (frontWhenTold = screens.front().key)));
    fireEvent.press(screen.getByRole('button'));
    return { params: screens.front().params, frontWhenTold };
  }

  test('on a viewing’s house opens that house, not the entry', () => {
    const cameWith = () => agentFields({ guid: 'agent' });
    // Carries two guids: its own and that of the house. It has no `tradeType`, so the row has to
    // fall back to `tradeTypeCode`, here 1.
    const entry = { guid: 'entry', houseGuid: 'h1', tradeTypeCode: 1 };
    const { params } = tap(() => <HouseItem item={entry} cameWith={cameWith} />);
    expect(params).toEqual({ guid: 'h1', tradeType: 1, appointAgent: { guid: 'agent' } });
  });

  test('tells a feed before the house opens, and a list after', () => {
    // The feed's handler still finds 'homePage' in front, while the list's handler below already
    // finds 'houseDetail'.
    expect(tap((click) => <HouseItemCard item={sale} click={click} />).frontWhenTold).toBe('homePage');
    expect(tap((click) => <HouseListCard item={sale} tradeType={2} click={click} />)).toEqual({
      params: { tradeType: 2, guid: 'h1', houseNo: 'N1', appointAgent: null },
      frontWhenTold: 'houseDetail',
    });
  });

  test('on a red-envelope house opens its activity and tells nobody', () => {
    const item = { ...sale, activityHouse: true, activityHouseGuid: 'a1' };
    // The expected object has no `frontWhenTold`. `toEqual` treats a missing key like an undefined
    // one, so this also proves that `click` was not called.
    expect(tap((click) => <HouseListRow item={item} tradeType={2} click={click} />)).toEqual({
      params: { tradeType: 2, guid: 'h1', acitvityGuid: 'a1', activityShare: true, appointAgent: null },
    });
  });
});

test('a feed draws nothing for an agent who is not known or a project without a guid', () => {
  expect(drawMixedRow({ item: { type: 'agent' }, recommendAgent: {} })).toBeNull();
  expect(drawMixedRow({ item: { isEstate: true } })).toBeNull();
  // The same flag with a guid does give a card, so the null above comes from the missing guid. The
  // element's type is compared without drawing it.
  expect(drawMixedRow({ item: { ...estate, isEstate: true } })?.type).toBe(EstateItemCard);
});
