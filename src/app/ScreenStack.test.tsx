/*
 * Renders the real stack with empty screens and checks that claiming the back key also turns off
 * the swipe back.
 */
import { act, render, screen } from '@testing-library/react-native';
import { attachScreenTree, frontScreenId, push } from '#/core/navigation';
import { ScreenVisit } from '#/core/screen';
import { ScreenStack } from './ScreenStack';

jest.mock('./tabs/TabBar', () => ({ TabBar: () => null }));
jest.mock('./tabs/TabScreen', () => ({ TabScreen: () => null }));
jest.mock('./ScreenHost', () => ({ ScreenHost: () => null }));

test('an iPhone cannot swipe away a screen that claims the back key', () => {
  render(<ScreenStack onReady={attachScreenTree} onChange={() => {}} />);
  act(() => push('aboutUs'));
  act(() => push('feedback'));
  // Only the front screen, `feedback`, claims the key; `aboutUs` below it has to keep its gesture.
  act(() => void new ScreenVisit(frontScreenId()).onBackKey(() => true));

  // Looks for the native screen elements by name, since the gesture setting ends up in their
  // properties.
  const barred = screen.root.findAll(
    ({ type, props }) => String(type) === 'RNSScreen' && props.gestureEnabled === false,
  );
  expect(barred.map(({ props }) => props.screenId)).toEqual([frontScreenId()]);
});
