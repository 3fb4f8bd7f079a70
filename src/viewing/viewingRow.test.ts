/*
 * Checks how `viewingRow` turns a stop into a list row: units, sale against rent, and which guid
 * names it.
 */
import { viewingRow } from './viewingRow';

test.each([
  [
    { price: 1_509_999, square: 100 },
    { price: 150.9999, unitPrice: 15_099, buildingArea: 100 },
  ],
  [
    { price: 150, buildingArea: 100 },
    { price: 150, buildingArea: 100 },
  ],
  [
    { price: 25_000, square: 80, tradeType: 1 },
    { rentPrice: 25_000, buildingArea: 80, tradeType: 1 },
  ],
  [
    { rentPrice: 1800, buildingArea: 80, tradeType: 1 },
    { rentPrice: 1800, buildingArea: 80, tradeType: 1 },
  ],
  [
    { guid: 'entry', houseGuid: 'house' },
    { guid: 'house', houseGuid: 'house' },
  ],
])('%j is shown as %j', (stop, row) => {
  // `toEqual` skips undefined properties, so the `square: undefined` that `viewingRow` leaves
  // behind does not fail the comparison.
  expect(viewingRow(stop)).toEqual(row);
});
