/*
 * Checks the parameter table without a screen: which values count as the same across estates, and
 * what text a row shows for full, empty and missing details.
 */
import { checkSameValues, type DetailedEstate, houseTypeTexts, SECTIONS } from './parameters';

const green = (greeningRate?: number) => ({ property: { greeningRate } });

// Zero and a missing detail both count as empty, so they agree. The number 2 and the text `2` do
// not, as values are compared strictly.
test.each<[string, string, DetailedEstate[], boolean]>([
  ['equal details', 'greeningRate', [green(30), green(30)], true],
  ['the last differs', 'greeningRate', [green(30), green(30), green(35)], false],
  ['nothing left of a value', 'greeningRate', [{}, green(30)], false],
  ['nothing right of a value', 'greeningRate', [green(30), green()], false],
  ['nothing anywhere', 'greeningRate', [{}, green(0)], true],
  ['text and number', 'managementPrice', [2, '2'].map((managementPrice) => ({ property: { managementPrice } })), false],
  ['own records before details', 'name', ['甲', '乙'].map((name) => ({ name: '同', info: { name } })), true],
  ['an own value on the right only', 'averagePrice', [{}, { averagePrice: 7200 }], false],
  ['an empty own value', 'address', [{ address: '' }, { address: '凤凰路' }], false],
])('same values: %s', (_, key, estates, same) => {
  expect(checkSameValues(estates)[key]).toBe(same);
});

test.each<[string, DetailedEstate, string]>([
  ['在售楼栋', { building: [{ name: '5', units: 2, totalHouse: 120 }] }, '5栋2单元 ( 120户)'],
  ['在售楼栋', { building: [{ name: '3', units: 0, totalHouse: 80 }] }, '3栋 ( 80户)'],
  ['在售楼栋', { building: [] }, '暂无信息'],
  ['交房时间', { sellInfo: { recentlyDeliveryTime: '2027-06-03 00:00:00' } }, '2027年06月03日'],
  ['开盘时间', {}, ''],
  ['占地面积', { property: { floorArea: 52300.5 } }, '52,300 ㎡'],
  ['绿化率', green(0), '暂无信息'],
])('%s of %j reads "%s"', (label, estate, text) => {
  // Looks the row up by its label, so a renamed label fails here too.
  const row = SECTIONS.flatMap(({ parameters }) => parameters).find((parameter) => parameter.label === label);
  // A row that is missing or not of the text kind gives undefined or false, neither of which
  // equals the expected text.
  expect(row?.look === 'text' && row.text(estate)).toBe(text);
});

// The zero halls drop out, and without area and price those texts are empty.
test('a house type names only the rooms it has', () => {
  expect(houseTypeTexts({ room: 2, hall: 0, bathRoom: 1 })).toEqual({ layout: '2室1卫', area: '', price: '' });
});
