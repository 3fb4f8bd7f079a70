/*
 * Checks how message JSON becomes records, and how records become the words and figures on screen.
 * Some tables start from JSON and go through a reader, others pass a record straight to the
 * function under test. Much of it pins what happens to missing values: a placeholder, a fallback
 * or a dropped line.
 */
import {
  houseLines,
  pictureRatio,
  readHouse,
  readHouseCard,
  type SentHouse,
  sentHouseCardLines,
  takesOffers,
  textPieces,
  voiceSeconds,
} from './contents';

test.each(['', 'null', '[]', '"text"', '{broken'])('%j is no record', (data) => {
  expect(readHouse(data)).toBeUndefined();
});

// The string "3" still counts as the number 3, but an object is no title, so estateName steps in.
// The 未知 in the title stands for decorate, the one in the facts for orientation.
test('fields of another kind count as missing', () => {
  const card = readHouse('{"title":{"a":1},"estateName":"嘉州长卷","room":"3","hall":"","agent":7,"price":[1]}') ?? {};
  expect(houseLines(card)).toEqual({ title: '嘉州长卷 未知', facts: '3室/未知', price: '待定' });
});

// For a rental only rentPrice counts: the second row shows 1500元/月 although price is 10000. A
// traded house loses its price whatever it was.
test.each<[SentHouse, object]>([
  [
    { price: 10_000, room: 2, bathRoom: 1, buildingArea: 80, orientation: '南' },
    { facts: '2室1卫/80平/南', price: '1.00万' },
  ],
  [{ tradeType: 1, rentPrice: 1500, price: 10_000 }, { price: '1500元/月' }],
  [{ tradeType: 1, rentPrice: 0 }, { price: '待定' }],
  [{ traded: true, price: 10_000 }, { price: '暂无数据' }],
  [
    { isEstate: true, title: '青江樾', price: '80-120', buildingSetion: '90平', propertyTypeDesc: '住宅' },
    { title: '青江樾', facts: '90平/住宅', price: '80-120万' },
  ],
  [{ isEstate: true }, { price: '待定' }],
])('the lines of %j', (card, lines) => {
  expect(houseLines(card)).toMatchObject(lines);
});

test('offers are taken on a sale that names its house, company and shop', () => {
  const sale = { tradeType: 2, houseNo: 'LS1', companyGuid: 'c', agent: { departmentGuid: 'd' } };
  const changes = [{}, { tradeType: 1 }, { houseNo: '' }, { agent: {} }, { traded: true }];
  expect(changes.map((change) => takesOffers({ ...sale, ...change }))).toEqual([true, false, false, false, false]);
});

// An upper budget of 9999 reads 不限, while a null minimum or a zero maximum drops the budget line.
// Only the first two areas are shown.
test.each<[object, string[]]>([
  [{ minBudget: 0, maxBudget: 100, houseRoom: [2, 3] }, ['总价预算：0-100万', '居室：2,3居']],
  [{ minBudget: 80, maxBudget: 9999, houseRoom: [] }, ['总价预算：80-不限']],
  [{ minBudget: null, maxBudget: 90, regionName: '市中区' }, ['区域：市中区']],
  [{ minBudget: 50, maxBudget: 0, areasDesc: ['a', 'b', 'c'] }, ['面积：a | b']],
  [{ orientationDesc: ['南', '东'], floorDesc: [], houseAgeDesc: ['5年内'] }, ['偏好：南 | 5年内']],
])('the find-house card %j', (card, lines) => {
  expect(sentHouseCardLines(readHouseCard(JSON.stringify(card)) ?? {}).map((line) => line.join(''))).toEqual(lines);
});

test('texts, pictures and voices', () => {
  // Empty brackets and an unclosed one are no tokens, so they stay together as plain text.
  expect(textPieces('好[大笑][]][未完')).toEqual(['好', '[大笑]', '[]][未完']);
  const sizes = [
    { w: 2, h: 1, width: 1, height: 9 },
    { w: 0, h: 5, width: 2, height: 3 },
    { height: 3 },
    { w: 1, h: 100_000 },
  ];
  // A zero w falls back to width and height, 3 / 2 = 1.5. A lone height gives 1, and 100000 is
  // capped at 4.
  expect(sizes.map(pictureRatio)).toEqual([0.5, 1.5, 1, 4]);
  expect([{ dur: 2400 }, { dur: 400 }, {}].map(voiceSeconds)).toEqual([2, 0, 1]);
});
