import { fireEvent, render, screen } from '@testing-library/react-native';
import { nimStore } from '#/core/nimStore';
import { openScreens } from '#test/screens';
import { ShareSheet } from './ShareSheet';

beforeEach(() => jest.useFakeTimers());

test.each([
  [true, ['main', 'welfareAllowance']],
  [false, ['main']],
])('a double tap shares once and closes the sheet; as a coin task: %s', async (showShareTip, stack) => {
  const screens = openScreens();
  const [shareWechat, closeModal] = [jest.fn(), jest.fn()];
  nimStore.update({ appExtention: { showShareTip } });
  render(<ShareSheet shareWechat={shareWechat} closeModal={closeModal} />);

  fireEvent.press(screen.getByText('微信'));
  fireEvent.press(screen.getByText('微信'));
  expect(shareWechat).toHaveBeenCalledTimes(1);
  expect(closeModal).not.toHaveBeenCalled();

  await jest.advanceTimersByTimeAsync(500);
  expect(closeModal).toHaveBeenCalledTimes(1);
  expect(screens.keys()).toEqual(stack);
});
