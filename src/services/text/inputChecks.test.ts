/*
 * Feeds accepted and rejected input to the checks, and typed text to the number-field filter.
 */
import { isNumber, isPhone, priceRegexp, validNumber } from './inputChecks';

test.each([
  [
    'a mobile number',
    isPhone,
    ['13800138000', '19912345678'],
    ['12800138000', '1380013800', '138001380001', undefined],
  ],
  ['a number', isNumber, ['-3', '0.5', 12], ['', '1.', '.5', '1e3']],
  ['a price', priceRegexp, ['0', '0.5', '120.25'], ['012', '1.234', '1.', '-1']],
])('%s is told from its look-alikes', (_, check, good, bad) => {
  // Getting back exactly the good entries proves both sides at once.
  expect([...good, ...bad].filter(check)).toEqual(good);
});

test.each([
  ['a1b2.3.4', '12.34'],
  ['007', '7'],
  ['00.5', '0.5'],
  ['000', ''],
  ['0', '0'],
  ['.5', '0.5'],
  ['10.', '10.'],
])('a number field turns %p into %p', (typed, kept) => {
  // "00.5" is trimmed to ".5" and regains one zero; a lone "0" is never trimmed.
  expect(validNumber(typed)).toBe(kept);
});
