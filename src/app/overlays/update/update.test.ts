/*
 * Checks how long a closed prompt stays away and what installUpdate does with a package. A set of
 * paths plays the phone's files, and each download is a promise that a test finishes or fails by
 * hand, so a half-loaded file can be held for as long as needed. The installer keeps its state in
 * the module, so a test has to end the download it began if another test follows that needs one.
 */
import { nimStore } from '#/core/nimStore';
import { requestPermission } from '#/core/permission';
import { setting } from '#/core/settings/environment';
import { openDialogs, removeLoading } from '#/platform/dialogs';
import { links } from '#/platform/links';
import { packages } from '#/platform/packages';
import { toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { installUpdate } from './installUpdate';
import { updatePrompt } from './updatePrompt';

jest.useFakeTimers();
jest.mock('#/core/permission');
jest.mock('#/core/settings/environment', () => {
  const environment = jest.requireActual('#/core/settings/environment');
  // The real function runs behind the mock, so settings keep their real values until a test
  // replaces the answer, as the last one does.
  return { ...environment, setting: jest.fn(environment.setting) };
});
jest.mock('#/platform/links');
jest.mock('#/platform/device', () => ({ ...jest.requireActual('#/platform/device'), ISANDROID: true }));
jest.mock('#/platform/packages', () => ({
  packages: {
    folder: () => '/downloads',
    exists: jest.fn(),
    remove: jest.fn(),
    download: jest.fn(),
    install: jest.fn(),
  },
}));

const phone = jest.mocked(packages);
const platform = jest.requireMock('#/platform/device');
const offer = { version: '3.9.2', path: 'https://example.com/app.apk' };
const installed = () => phone.install.mock.calls.map(([path]) => path);

let files: Set<string>;
let downloads: { finish(): void; fail(): void }[];

beforeEach(() => {
  files = new Set();
  downloads = [];
  platform.ISANDROID = true;
  nimStore.reset();
  removeLoading();
  jest.spyOn(console, 'warn').mockImplementation();
  // Math.floor(0.565 * 100) + 1 is 57, the number that ends the file names below: version 3.9.2
  // gives 3.9.257.
  jest.spyOn(Math, 'random').mockReturnValue(0.565);
  jest.mocked(requestPermission).mockResolvedValue(true);
  phone.exists.mockImplementation(async (path) => files.has(path));
  phone.remove.mockImplementation(async (path) => void files.delete(path));
  // The path is there from the start of the download, and a failure leaves it there, just as a
  // broken download leaves part of a file.
  phone.download.mockImplementation((_address, path) => {
    files.add(path);
    return new Promise((resolve, reject) => downloads.push({ finish: () => resolve(path), fail: reject }));
  });
});
afterEach(() => jest.spyOn(Math, 'random').mockRestore());

test('a closed prompt stays away for twelve hours; one that was obeyed does not', async () => {
  const isShownAfter = async (minutes: number) => {
    await jest.advanceTimersByTimeAsync(minutes * 60_000);
    await updatePrompt.offer(offer);
    return updatePrompt.showUpdate;
  };

  expect(await isShownAfter(0)).toBe(true);
  updatePrompt.hide();
  expect(await isShownAfter(0)).toBe(true);
  updatePrompt.close();
  // After 719 minutes the prompt is still quiet. One more makes 720, where the time passed is no
  // longer less than twelve hours. The two waits run one after the other, so their minutes add up.
  expect([await isShownAfter(719), await isShownAfter(1)]).toEqual([false, true]);
});

test('a package is downloaded once, and installed only when it is whole', async () => {
  await settle(() => installUpdate(offer));
  await settle(() => installUpdate(offer));
  // The second call met the running download, so it only showed the notice again.
  expect([downloads.length, installed()]).toEqual([1, []]);
  expect(openDialogs.toasts.at(-1)?.text).toBe('正在后台下载中，请勿关闭应用');

  await settle(downloads[0]?.finish);
  await installUpdate(offer);
  expect(downloads).toHaveLength(1);
  // One install follows the finished download. The other belongs to the third call, which found
  // the file both remembered as finished and present, and loaded nothing.
  expect(installed()).toEqual(Array(2).fill('/downloads/clientcorvel-customer-3.9.257.apk'));
});

test('what a broken download left behind is deleted and loaded anew', async () => {
  await settle(() => installUpdate(offer));
  await settle(downloads[0]?.fail);
  await settle(() => installUpdate(offer));
  expect([phone.remove.mock.calls.length, downloads.length, installed()]).toEqual([1, 2, []]);
  // Finishing clears isDownloading. Left set, it would make the next test return before its own
  // download.
  await settle(downloads[1]?.finish);
});

test("the server's version cannot name another folder", async () => {
  await settle(() => installUpdate({ ...offer, version: '4/../../x' }));
  await settle(downloads[0]?.finish);
  // Only digits and dots survive, so '4/../../x' becomes '4....' and the slashes are gone before
  // the path is built.
  expect(installed()).toEqual(['/downloads/clientcorvel-customer-4....57.apk']);
});

test('nothing is loaded without the permission or without an address', async () => {
  // Without a path the call returns before it asks for anything, so the one toast expected below
  // comes from the second call.
  await installUpdate({});
  jest.mocked(requestPermission).mockResolvedValue(false);
  await installUpdate(offer);
  expect(downloads).toEqual([]);
  expect(toasts()).toEqual(['您未授权存储访问权限, 无法下载更新文件']);
});

test.each([
  [false, '', true],
  [true, 'on', true],
  [true, 'off', false],
])('on Android: %s, updated by a shop: "%s", the store page opens: %s', async (isAndroid, shop, opens) => {
  platform.ISANDROID = isAndroid;
  jest.mocked(setting).mockReturnValue(shop);
  await settle(() => installUpdate(offer));
  // The two ways exclude each other: either the address is opened and nothing is downloaded, or
  // one download begins and no link is opened.
  expect([jest.mocked(links.open).mock.calls, downloads.length]).toEqual(opens ? [[[offer.path]], 0] : [[], 1]);
});
