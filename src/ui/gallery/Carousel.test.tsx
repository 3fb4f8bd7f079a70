/*
 * Tests the carousel's own turning and its handling of a shrinking list, with fake timers in place
 * of real waiting.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from '../Text';
import { Carousel } from './Carousel';

const banners = (slides: string[], onChange?: (index: number) => void) => (
  <Carousel slides={slides} loop autoplay onChange={onChange} renderSlide={(slide) => <Text>{slide}</Text>} />
);
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());

test('turns every ten seconds, from the last slide on to the first, however often its screen redraws', () => {
  const onChange = jest.fn();
  render(banners(['甲', '乙', '丙'], onChange));
  // Six halves of five seconds make three turns. Each redraw at mid-turn would put off the next
  // turn if it restarted the timer.
  for (let half = 0; half < 6; half++) {
    wait(5000);
    screen.rerender(banners(['甲', '乙', '丙'], onChange));
  }
  expect(onChange.mock.calls).toEqual([[1], [2], [0]]);
  expect(screen.getByText('甲')).toBeTruthy();
});

test('shows what is left when its slides become fewer', () => {
  render(banners(['甲', '乙']));
  // This turns to place 1, which the single slide left then clamps to 0.
  wait(10_000);
  screen.rerender(banners(['丁']));
  expect(screen.getByText('丁')).toBeTruthy();
});
