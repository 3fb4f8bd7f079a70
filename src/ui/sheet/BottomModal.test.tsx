/*
 * Checks that BottomModal leaves closing to its owner: a tap on the backdrop is reported, and only
 * a changed `show` hides the box.
 */
import Portal from '@ant-design/react-native/es/portal';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from '#/ui/Text';
import { BottomModal } from './BottomModal';

beforeEach(() => jest.useFakeTimers());

test('a modal only reports a tap beside its box, and stays until its owner hides it', () => {
  const onRequestClose = jest.fn();
  const modal = (show?: boolean | 0) => (
    <BottomModal show={show} onRequestClose={onRequestClose} renderContent={<Text>下架原因</Text>} />
  );
  // ModalFrame draws through a Portal, which needs this host around it.
  render(modal(true), { wrapper: Portal.Host });

  fireEvent.press(screen.getByText('下架原因'));
  expect(onRequestClose).not.toHaveBeenCalled();
  fireEvent.press(screen.getByTestId('backdrop', { includeHiddenElements: true }));
  expect(onRequestClose.mock.calls).toEqual([[false]]);

  // Undefined leaves the modal as it was, here open, while the falsy 0 hides it.
  screen.rerender(modal(undefined));
  expect(screen.queryByText('下架原因')).not.toBeNull();
  screen.rerender(modal(0));
  expect(screen.queryByText('下架原因')).toBeNull();
});
