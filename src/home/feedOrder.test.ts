/*
 * Pins down the order of rows in a feed, with single letters and digits standing for whole records
 * so that a result reads as a string.
 */
import { firstPageRows, mixBatch } from './feedOrder';

test.each([
  [{ agent: 'agent', pinned: ['top'] }, 'agent top a b'],
  [{ agent: 'agent', pinned: ['top'], pinnedFirst: true }, 'top agent a b'],
  [{ pinned: ['top'] }, 'top a b'],
  [{}, 'a b'],
])('a first page led by %j reads %s', (leaders, order) => {
  expect(firstPageRows(['a', 'b'], leaders).join(' ')).toBe(order);
});

const ALL = { article: 'A', estate: 'E', rent: 'R' };

// Six houses show the fallback: the article goes last and makes seven rows, so the estate still
// gets place 5: 12345E6A, then R.
test.each([
  ['1234567', ALL, '123A4E567R'],
  ['123456', ALL, '12345E6AR'],
  ['12345', ALL, '12345AER'],
  ['1234567', { estate: 'E' }, '12345E67'],
  ['', ALL, 'AER'],
])('the sale houses "%s" mixed with %j read %s', (sale, others, order) => {
  expect(mixBatch([...sale], others).join('')).toBe(order);
});
