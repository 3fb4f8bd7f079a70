/*
 * Pins down how versions compare and how the installed name leads to an edition.
 */
import { device } from '#/platform/device';
import { checkVersion, getCompanyConfig } from './editions';

// `3.9` against `3.9.1` gives NaN for the third part, which differs from 0 but is not above it,
// hence false. In `3.9.2-beta` the third part still reads as 2.
test.each([
  ['3.9.2', '3.9.1', true],
  ['3.10.0', '3.9.1', true],
  ['4.0', '3.9.1', true],
  ['3.9.2-beta', '3.9.1', true],
  ['3.9.1', '3.9.1', false],
  ['3.8.9', '3.9.1', false],
  ['3.9.1.5', '3.9.1', false],
  ['4.0', '3.9', false],
  ['3.9', '3.9.1', false],
  ['3.x.9', '3.9.1', false],
  [undefined, '3.9.1', false],
  ['3.9.2', '', false],
])('%s is newer than "%s": %s', (offered, installed, isNewer) => {
  expect(checkVersion(offered, installed)).toBe(isNewer);
});

test('the installed name picks the edition, and an unknown one counts as the main edition', () => {
  jest.spyOn(device, 'name').mockReturnValueOnce('Dalvy').mockReturnValueOnce('Expo Go');
  expect([getCompanyConfig().mode, getCompanyConfig().mode]).toEqual(['app_client_dalvy', 'app_client']);
  expect(getCompanyConfig('Expo Go')).toBeUndefined();
});
