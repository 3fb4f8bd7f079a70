/*
 * Runs `rentOf` and `offerOf` over tables of partial house records, each with or without a room.
 */
import { offerOf, rentOf } from './priceHeader';

const room = { paymentModeList: [{ payMode: '日付' }] };

// In the third row 900 - 860 gives the discount of 40. The fourth has a larger gap but no
// discount, because a room rules it out.
test.each([
  [{}, undefined, { rent: '--', terms: '元/月' }],
  [
    { rentPrice: 900, trueRentPrice: 900, miniRentPayModeType: '季付' },
    undefined,
    { rent: '900', terms: '元/月(季付)' },
  ],
  [{ rentPrice: 900, trueRentPrice: 860 }, undefined, { rent: '860', terms: '元/月', fullRent: 900, discount: 40 }],
  [{ rentPrice: 900, trueRentPrice: 60, rentTypeCode: 2 }, room, { rent: '60', terms: '元/日(日付)起' }],
])('the rent of %j', (house, room, rent) => {
  expect(rentOf(house, room)).toEqual(rent);
});

// The first two rows show that 'consult' wins over 'orderMark'; the last, that a room needs no
// tags.
test.each([
  [['省心租', '线上下定'], 2, undefined, 'consult'],
  [['线上下定'], 2, undefined, 'orderMark'],
  [['省心租', '线上下定'], 1, undefined, 'orderTile'],
  [['省心租'], 1, undefined, undefined],
  [[], 2, room, 'orderTile'],
])('beside the rent of a house tagged %j, of rent type %i', (tag, rentTypeCode, room, offer) => {
  expect(offerOf({ tag, rentTypeCode }, room)).toBe(offer);
});
