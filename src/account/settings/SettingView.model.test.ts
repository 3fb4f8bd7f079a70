/*
 * Tests the recommendation switch and the update check, which both ask the same version endpoint.
 * The switch is judged by what a newly built model reads from storage, the update check by its
 * messages, the emitted event and the stored IS_UPDATE.
 */
import { on } from '#/core/events';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { getItem, setItem } from '#/core/storedItems';
import { device } from '#/platform/device';
import { openDialogs } from '#/platform/dialogs';
import { toasts } from '#test/dialogs';
import { accountScene } from '../account.fixture';
import { SettingViewModel } from './SettingView.model';

test('recommendations go off only when the server answers, and stay off for the next opening', async () => {
  const { server, screens } = accountScene();
  const visit = screens.visit('settingView');
  async function isOffAfterClosing() {
    new SettingViewModel(visit).toggleRecommendation();
    // Presses the first button of the alert, which goes ahead with closing; the second one
    // cancels.
    await openDialogs.alerts[0]?.buttons[0]?.onPress?.();
    const reopened = new SettingViewModel(visit);
    // The constructor starts to read the stored switch without waiting, so the value counts only
    // after the pending steps have run.
    await jest.advanceTimersByTimeAsync(0);
    return reopened.closeRecommendSetting;
  }
  server.drop(HttpConfig.VERSION_CHECK);
  expect(await isOffAfterClosing()).toBe(false);
  server.answer(HttpConfig.VERSION_CHECK, {});
  expect(await isOffAfterClosing()).toBe(true);
});

test.each([
  [{ version: '3.9.2' }, [], 1, null],
  [{ version: '3.9.1' }, ['当前版本是最新的'], 0, 1],
  [null, [], 0, 1],
])('the update check with the answer %j', async (answer, texts, offers, closedAt) => {
  const { server, screens } = accountScene();
  jest.spyOn(device, 'version').mockReturnValue('3.9.1');
  server.answer(HttpConfig.VERSION_CHECK, answer);
  await setItem(Constants.IS_UPDATE, 1);
  const offered = jest.fn();
  on('toUpdateEmit', offered);

  await new SettingViewModel(screens.visit('settingView'))._checkSystemVersion();
  expect([toasts(), offered.mock.calls.length, await getItem(Constants.IS_UPDATE)]).toEqual([texts, offers, closedAt]);
});
