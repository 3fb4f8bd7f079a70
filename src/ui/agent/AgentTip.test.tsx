/*
 * Runs the tip on fake timers to see it go.
 */
import { act, render, screen } from '@testing-library/react-native';
import { AgentTip } from './AgentTip';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the tip uncovers the end of the page by itself', () => {
  render(<AgentTip />);
  expect(screen.getByText(/点击我/)).toBeVisible();
  // Goes past the 5000 ms for which the tip stays.
  act(() => jest.advanceTimersByTime(6000));
  expect(screen.queryByText(/点击我/)).toBeNull();
});
