import { viewingRow } from './viewingRow';

test.each([
  [
    { price: 1_509_999, square: 100 },
    { price: 150, unitPrice: 15_099, buildingArea: 100 },
  ],
  [
    { price: 9999, unitPrice: 7 },
    { price: 9999, unitPrice: 7 },
  ],
  [
    { price: 25_000, square: 80, tradeType: 1 },
    { rentPrice: 25_000, price: undefined, unitPrice: undefined },
  ],
  [
    { guid: 'entry', houseGuid: 'house' },
    { guid: 'house', unitPrice: undefined },
  ],
])('%j is shown as %j', (stop, row) => {
  expect(viewingRow(stop)).toMatchObject(row);
});
