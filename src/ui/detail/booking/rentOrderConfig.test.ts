/*
 * Checks how lease terms are paired with payment modes, with and without sorting. "一年" matches
 * neither mode, so its rent reveals which mode came first: 800 when sorted, 760 when not.
 */
import { rentOrderConfigOf } from './rentOrderConfig';

const quarterly = { payMode: '季付', payModeCode: 2, minRentPrice: 760 };
const monthly = { payMode: '月付', payModeCode: 1, minRentPrice: 800 };
const leaseTermList = [{ value: '季租' }, { value: '一年' }];

test.each([
  [true, ['月付', '季付'], 800],
  [false, ['季付', '月付'], 760],
])('a term takes the mode that begins like it, else the first (sorted: %s)', (sorted, PaymentModeList, Rent) => {
  const paymentModeList = [quarterly, monthly];
  expect(rentOrderConfigOf({ paymentModeList, leaseTermList }, { sorted })).toMatchObject({
    PaymentModeList,
    LeaseTermList: [
      { ...quarterly, Name: '季租', Rent: 760 },
      { Name: '一年', Rent },
    ],
  });
  // Sorting must work on a copy; the room's own list keeps its order.
  expect(paymentModeList).toEqual([quarterly, monthly]);
});

// `toEqual` ignores undefined properties, so the `Rent: undefined` of each term passes here.
test('without payment modes a term has only its name', () => {
  expect(rentOrderConfigOf({ leaseTermList }, { sorted: true }).LeaseTermList).toEqual([
    { Name: '季租' },
    { Name: '一年' },
  ]);
});
