/*
 * Runs the permission helpers against a mocked permission system on a pretended Android. Most
 * cases go through `askPermission`, which checks, raises the banner in `nimStore` and then
 * requests; the last one asks for a list.
 */
import { device } from '#/platform/device';
import { permissions } from '#/platform/permissions';
import { nimStore } from './nimStore';
import { askPermission, getAndroidAuthListByName } from './permission';

jest.mock('#/platform/permissions');
// Without `ISANDROID`, everything would count as granted before the mocks were reached.
jest.mock('#/platform/device', () => ({ ...jest.requireActual('#/platform/device'), ISANDROID: true, ISIOS: false }));

const system = jest.mocked(permissions);
const broken = () => Promise.reject(new Error('no activity'));

beforeEach(() => jest.spyOn(console, 'warn').mockImplementation());

// A held permission is requested too, just without the banner. A failed check leaves the banner
// down and still asks; a failed request counts as refused.
test.each<[string, () => Promise<boolean>, () => Promise<string>, banner: boolean, granted: boolean]>([
  ['held', async () => true, async () => 'granted', false, true],
  ['missing, then granted', async () => false, async () => 'granted', true, true],
  ['refused for good', async () => false, async () => 'never_ask_again', true, false],
  ['the check fails', broken, async () => 'granted', false, true],
  ['the request fails', async () => false, broken, true, false],
])('the banner stands only while a missing permission is asked for: %s', async (_, check, answer, banner, granted) => {
  let whileAsking: boolean | undefined;
  system.check.mockImplementation(check);
  system.request.mockImplementation(() => {
    // Read during the request, because the banner is down again by the time `askPermission`
    // resolves.
    whileAsking = nimStore.showPermissionsAndroid;
    return answer();
  });

  expect(await askPermission('CAMERA')).toBe(granted);
  expect([whileAsking, nimStore.showPermissionsAndroid]).toEqual([banner, false]);
});

// Each level sits right at its limit: storage is no longer asked for from 33, notifications are
// from 33, Bluetooth from 31.
test.each([
  ['WRITE_EXTERNAL_STORAGE', 33],
  ['POST_NOTIFICATIONS', 32],
  ['BLUETOOTH_CONNECT', 30],
] as const)('%s counts as granted without a request on level %i, which does not have it', async (name, level) => {
  jest.spyOn(device, 'androidLevel').mockReturnValueOnce(level);
  expect(await askPermission(name)).toBe(true);
  expect(system.request).not.toHaveBeenCalled();
});

test('a coarse position is enough', async () => {
  // Answers for the fine and the coarse position; one 'granted' among them suffices.
  system.requestAll.mockResolvedValue(['denied', 'granted']);
  expect(await getAndroidAuthListByName(['ACCESS_FINE_LOCATION', 'ACCESS_COARSE_LOCATION'])).toBe(true);
});
