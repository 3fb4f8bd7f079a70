/*
 * Checks the page frame in two states: loaded, with one block that throws while rendering, and
 * still loading, without blocks.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { log } from '#/core/log';
import { Text } from '#/ui/Text';
import { DetailPage } from './DetailPage';

function Broken(): never {
  throw new TypeError('tags.split is not a function');
}

afterEach(() => jest.restoreAllMocks());

test('a block that cannot be rendered is left out and logged, and the page stays', () => {
  // React reports caught render errors on the console too; this keeps them out of the test output.
  jest.spyOn(console, 'error').mockImplementation();
  const logged = jest.spyOn(log, 'error').mockImplementation();
  render(
    <DetailPage bar={<Text>在线咨询</Text>}>
      <Text>概况</Text>
      <Broken />
      <Text>周边</Text>
    </DetailPage>,
  );

  // The last block is not rendered at first. The test renderer does no layout, so the events are
  // fired by hand to bring it on.
  expect(screen.queryByText('周边')).toBeNull();
  for (const block of screen.UNSAFE_getAllByType(View).filter(({ props }) => props.onLayout)) {
    fireEvent(block, 'layout', { persist() {}, nativeEvent: { layout: { height: 100 } } });
  }

  for (const text of ['概况', '周边', '在线咨询']) expect(screen.getByText(text)).toBeOnTheScreen();
  expect(logged).toHaveBeenCalledWith(expect.any(String), expect.any(TypeError));
});

test('a page that is still loading can be left, and offers nothing else', () => {
  const onBack = jest.fn();
  render(<DetailPage onBack={onBack} buttons={<Text>分享</Text>} bar={<Text>在线咨询</Text>} />);

  // Buttons and bar were both passed in, yet neither may show before there are blocks.
  expect(screen.queryByText(/分享|在线咨询/)).toBeNull();
  fireEvent.press(screen.getByLabelText('返回'));
  expect(onBack).toHaveBeenCalled();
});
