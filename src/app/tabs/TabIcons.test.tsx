/*
 * Checks what the icons take from shared state: the unread count in `imStore`, the scroll offset
 * that arrives as an event, and the list handle in `nimStore`. Changes that a mounted icon must
 * show are wrapped in `act`, so that the redraw is done before the next expectation.
 */
import { act, render, screen } from '@testing-library/react-native';
import { emit } from '#/core/events';
import { nimStore } from '#/core/nimStore';
import { imStore } from '#/im/imStore';
import { openScreens } from '#test/screens';
import { HomeTabIcon, MessageTabIcon, pressHomeTab } from './TabIcons';

test('the badge follows the unread messages', () => {
  render(<MessageTabIcon title="消息" />);
  expect(screen.queryByTestId('unread-badge')).toBeNull();

  // 99 is the last count shown as a number; 100 is the first to become dots.
  act(() => imStore.update({ globalUnread: 99 }));
  expect(screen.getByTestId('unread-badge')).toHaveTextContent('99');
  act(() => imStore.update({ globalUnread: 100 }));
  expect(screen.getByTestId('unread-badge')).toHaveTextContent('···');
});

test('beyond an offset of 400 the home icon offers the way back to the top', () => {
  render(<HomeTabIcon focused title="首页" />);
  // The limit itself still counts as near the top, as the comparison is strict.
  act(() => emit('homePageScrollEmit', 400));
  expect(screen.getByTestId('home-logo')).toBeTruthy();
  act(() => emit('homePageScrollEmit', 401));
  expect(screen.getByTestId('home-to-top')).toBeTruthy();
});

test('a tap on the home icon shows the home tab, and the top of its list once there is one', () => {
  const screens = openScreens();
  screens.visit('message');
  pressHomeTab();
  expect(screens.front().key).toBe('homePage');

  // `scrollToOffset` is all that `pressHomeTab` uses of the list, so this much of a handle is
  // enough.
  const scrollToOffset = jest.fn();
  nimStore.update({ homePageScrollRef: { scrollToOffset } });
  pressHomeTab();
  expect(scrollToOffset).toHaveBeenCalledWith({ offset: 0, animated: true });
});
