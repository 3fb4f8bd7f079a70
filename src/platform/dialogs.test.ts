/*
 * Checks the dialogs through the lists of what is open and the answers they give, with nothing
 * drawn. The device is mocked as not iOS, so a sheet goes into the app's own list, and the fake
 * clock moves only when a test moves it.
 */
import { ActionSheetIOS } from 'react-native';
import {
  cancelSheets,
  openDialogs,
  removeLoading,
  showFail,
  showLoading,
  showModal,
  showSheetOptions,
} from './dialogs';
import { systemSheet } from './systemSheet';

jest.useFakeTimers();
jest.mock('./device', () => ({ ISIOS: false, device: { name: () => 'Corvel找房' } }));

test('a toast closes once, by its time or by its key, and leaves the others', () => {
  const onClose = jest.fn();
  const waiting = showLoading('加载中', 6, onClose);
  showFail({ code: 500, msg: '请求错误' }, 2, onClose);

  removeLoading(waiting);
  expect(openDialogs.toasts.map(({ text }) => text)).toEqual(['请求错误']);
  // Removing by key has cleared the first toast's timer, so only the 2 second one is left to run,
  // and `onClose` has run twice in all.
  jest.runAllTimers();
  expect(openDialogs.toasts).toHaveLength(0);
  expect(onClose).toHaveBeenCalledTimes(2);
});

// Each row holds the count, the texts, the button pressed and where `true` lands. A lone confirm
// is button 0 but answers at position 1.
test.each([
  [1, ['确认'], 0, 1],
  [2, ['取消', '确认'], 0, 0],
  [3, ['取消', '确认', '再想想'], 2, 2],
])('an alert with %d buttons shows %j', async (count, texts, pressed, positionOfTrue) => {
  const answer = showModal('确定吗？', count, undefined, { otherButton: '再想想' });
  const buttons = openDialogs.alerts[0]?.buttons ?? [];
  expect(buttons.map(({ text }) => text)).toEqual(texts);

  buttons[pressed]?.onPress?.();
  expect((await answer).indexOf(true)).toBe(positionOfTrue);
  expect(openDialogs.alerts).toHaveLength(0);
});

test('only the first answer of a sheet counts', async () => {
  const answer = showSheetOptions('请选择方式', ['本地拍摄', '从相册选择']);
  // The sheet opens only after a pause of 100 ms; the async form also lets the promise behind it
  // continue.
  await jest.advanceTimersByTimeAsync(100);
  const [sheet] = openDialogs.sheets;
  sheet?.choose(1);
  sheet?.choose(-1);
  expect(await answer).toBe(1);
});

test('the sheet of iOS, which goes away without an answer, is cancelled once', () => {
  jest.spyOn(ActionSheetIOS, 'showActionSheetWithOptions').mockImplementation();
  const dismiss = jest.spyOn(ActionSheetIOS, 'dismissActionSheet').mockImplementation();
  const onAnswer = jest.fn();
  systemSheet.show('', ['拍照'], onAnswer);
  for (const _call of [1, 2]) cancelSheets();
  expect([onAnswer.mock.calls, dismiss.mock.calls]).toEqual([[[-1]], [[]]]);
});
