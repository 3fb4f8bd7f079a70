/*
 * Taps the WeChat tile twice and checks that one share at most goes out, that a missing WeChat is
 * told once, and that the sheet closes later.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { NOT_AVAILABLE, wechat } from '#/platform/wechat';
import { toasts } from '#test/dialogs';
import { ShareSheet } from './ShareSheet';

beforeEach(() => jest.useFakeTimers());

test.each([
  [true, 1, []],
  [false, 0, [NOT_AVAILABLE]],
])('a double tap shares once and closes the sheet; on a phone with WeChat: %s', async (isInstalled, shares, told) => {
  jest.spyOn(wechat, 'isInstalled').mockResolvedValue(isInstalled);
  const [shareWechat, closeModal] = [jest.fn(), jest.fn()];
  render(<ShareSheet showShareTimeLine={false} shareWechat={shareWechat} closeModal={closeModal} />);

  // Both taps come before the answer of `isInstalled`, so the second meets a share still under
  // way.
  fireEvent.press(screen.getByText('微信'));
  fireEvent.press(screen.getByText('微信'));
  // Moving the clock by 0 ms lets the awaited promises settle without starting the 500 ms that
  // precede closing.
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(shareWechat).toHaveBeenCalledTimes(shares);
  expect([toasts(), closeModal.mock.calls]).toEqual([told, []]);

  await jest.advanceTimersByTimeAsync(500);
  expect(closeModal).toHaveBeenCalledTimes(1);
});
