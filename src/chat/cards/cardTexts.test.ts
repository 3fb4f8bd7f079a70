/*
 * Pins the exact Chinese wording of the card text helpers on partial records, where each row shows
 * what stands in for a missing field.
 */
import { demandFacts, houseOrderFacts, listingTaskLines, rankedHouseFacts } from './cardTexts';

test.each([
  [
    { Trade: '买房', FirstPayMin: 50, FirstPayMax: 80, SquareMax: 90 },
    '期望总价:50-80万 物业类型:-- 面积:90m²以下 居室:--',
  ],
  [{ FirstPayMin: 900, Usage: '住宅', CountType: '二室' }, '期望租价:900元/月以上 物业类型:住宅 面积:-- 居室:二室'],
])('the demand %j', (demand, facts) => {
  expect(
    demandFacts(demand)
      .map((fact) => fact.join(''))
      .join(' '),
  ).toBe(facts);
});

test.each([
  [
    { EstateName: '绿心', Hall: 1, HasElevator: true, Price: 60, Untprice: 7200.9 },
    ['绿心 · 1厅 · 带电梯', '60万', '7,200元/平'],
  ],
  [{ Trade: '出租', Square: 50, RentPrice: 900, Untprice: 7200 }, ['50㎡', '租价900元/月', '']],
  [{ Trade: '出租', Price: 60 }, ['', '暂无数据', '']],
])('the listing %j', (house, lines) => {
  // Object.values follows the order in which listingTaskLines writes its keys: title, price,
  // unitPrice.
  expect(Object.values(listingTaskLines(house))).toEqual(lines);
});

test('what is missing leaves no trace', () => {
  // The zero hall drops out, and 1,235,000 yuan becomes 123.5万.
  expect(houseOrderFacts({ room: 2, hall: 0, housePrice: 1_235_000 })).toBe('2室  ￥123.5万');
  expect(rankedHouseFacts({ area1: '市', estateName: '绿心', totalFloor: 6 })).toBe('绿心 I 共6层');
});
