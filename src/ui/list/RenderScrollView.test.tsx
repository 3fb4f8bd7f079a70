/*
 * Fires one scroll event at a page 1000 high in a view 600 high and counts the calls of `onMore`.
 * Its very end is offset 400, and 5 short of that still counts: 395 + 600 reaches 995, 394 + 600
 * does not.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { RenderScrollView } from './RenderScrollView';

jest.mock('#/ui/Icon', () => ({ Icon: () => null }));

test.each([
  ['a fling that ends 5 above the end', 'momentumScrollEnd', 395, 1],
  ['a fling that ends 6 above the end', 'momentumScrollEnd', 394, 0],
  ['a slow drag to the very end', 'scroll', 400, 0],
])('%s', (_, event, y, pagesAsked) => {
  const onMore = jest.fn();
  render(<RenderScrollView testID="page" noMore onMore={onMore} />);
  const nativeEvent = { contentOffset: { y }, layoutMeasurement: { height: 600 }, contentSize: { height: 1000 } };
  fireEvent(screen.getByTestId('page'), event, { nativeEvent });
  expect(onMore).toHaveBeenCalledTimes(pagesAsked);
});
