/*
 * Checks the sums and the offered payment modes with two tables. The figures are read with
 * Object.values, so a row lists them in the order in which leaseCosts builds its result, and
 * reordering those fields breaks the test.
 */
import { leaseCosts, paymentModesFor } from './leaseCosts';

/**
 * The empty mode in the list must not show up among the offered ones.
 */
const TERMS = {
  LeaseTermList: [
    { Name: '月租', depositMoney: 900 },
    { Name: '年租', depositMoney: 1999 },
  ],
  PaymentModeList: ['日付', '月付', '', '季付', '年付'],
  PropertyFee: 50,
};

// biome-ignore format: a table
test.each([
  // term, mode, rent, other terms → deposit, property fee, agency fee, rent of the period, total
  ['季租', '月付', 1500, { Deposit: 1500 }, [1500, 150, 360, 1500, 3510]],
  ['月租', '月付', 1999, {}, [900, 50, 159.92, 1999, 3108.92]],
  ['年租', '季付', 1000, { Deposit: 0, PropertyFeePayer: '甲方' }, [1999, 0, 960, 3000, 5959]],
  ['日租', '日付', 120.1, { PropertyFee: 0.2 }, [0, 0.2, 9.608, 120.1, 129.908]],
  ['半年租', '月付', 1000, {}, [0, 50, 0, 1000, 1050]],
  ['年租', '半年付', 1000, {}, [1999, 600, 960, 0, 0]],
  ['', '', 0, { Deposit: 800 }, [800, 0, 0, 0, 0]],
])('%s, %s at %d with %j', (term, mode, rent, more, figures) => {
  // For 季租 at 1500 the property fee is 50 × 3 = 150 and the agency fee 1500 × 3 × 0.08 = 360, so
  // the total is 1500 + 360 + 150 + 1500 = 3510.
  expect(Object.values(leaseCosts({ ...TERMS, ...more }, { term, mode, rent }))).toEqual(figures);
});

test.each([
  ['月租', '日付,月付'],
  ['季租', '日付,月付,季付'],
  ['年租', '日付,月付,季付,年付'],
  ['', ''],
])('the term %p offers %p', (term, modes) => {
  expect(paymentModesFor(TERMS, term).join()).toBe(modes);
});
