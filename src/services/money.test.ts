/*
 * Pins how amounts are formatted and converted, chiefly at the edges.
 */
import {
  formatRentPrice,
  formatSalePrice,
  getUnitPriceByArea,
  notFormatSalePrice,
  transforNumber,
  wanToYuan,
} from './money';

// '1285049' yuan is 128.5049万, shown with two decimals. The rent '1200' is text and so undecided.
test.each([
  [formatSalePrice, 10_000, '1.00万'],
  [formatSalePrice, '1285049', '128.50万'],
  [notFormatSalePrice, 96.5, '96.5万'],
  [formatRentPrice, 999.6, '1000元/月'],
  [formatRentPrice, '1200', '待定'],
  [transforNumber, 1000, 1000],
  [transforNumber, 1001, '1,001'],
  [transforNumber, '1234567.9', '1,234,567'],
  [transforNumber, null, ''],
])('%p of %p is %p', (format, amount, text) => {
  expect(format(amount)).toBe(text);
});

// Number() turns '' and null into 0, and the others that are not zero into NaN; isPrice rejects
// both.
test.each([0, '0', '', null, undefined, '面议', Number.NaN])('a price of %p is still to be decided', (price) => {
  expect([formatSalePrice(price), notFormatSalePrice(price), formatRentPrice(price)]).toEqual(['待定', '待定', '待定']);
});

// 1,000,000 / 118 is about 8474.58, which is cut, not rounded.
test('the unit price is cut, and missing without an area', () => {
  expect([getUnitPriceByArea(1_000_000, 118), getUnitPriceByArea(1_000_000, 0)]).toEqual([8474, undefined]);
});

test('万 become yuan to the fen', () => {
  expect([100.07, '0.123456'].map(wanToYuan)).toEqual([1_000_700, 1234.56]);
});
