/*
 * Checks where the float stands as the scroll flags change, using fake timers to run its slide.
 */
import { act, render, screen } from '@testing-library/react-native';
import { ReservationFloat } from './ReservationFloat';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the float steps aside while the page scrolls, and comes back when it rests', () => {
  render(<ReservationFloat isShowRedEnvelope="agent" />);
  expect(screen.getByTestId('reservation')).toHaveStyle({ left: -21 });

  // One mounted float goes through all steps. The last sets both flags and shows that `endScroll`
  // wins.
  for (const [startScroll, endScroll, left] of [
    [true, false, -30],
    [false, true, -21],
    [true, false, -30],
    [true, true, -21],
  ] as const) {
    screen.rerender(<ReservationFloat isShowRedEnvelope="agent" {...{ startScroll, endScroll }} />);
    // Twice the slide's 50 ms, so it has ended.
    act(() => jest.advanceTimersByTime(100));
    expect(screen.getByTestId('reservation')).toHaveStyle({ left });
  }
});
