/*
 * Renders the router and expects the home tab's text to be there and no button beside it.
 */
import { render, screen } from '@testing-library/react-native';
import { AppRouter } from './AppRouter';

jest.mock('./stack/ScreenStack', () => {
  const { Text } = require('#/ui/Text');
  return { ScreenStack: () => <Text>首页</Text> };
});
jest.mock('#/platform/backstage', () => ({
  backstage: {
    Stage() {
      throw new Error('The scene cannot be drawn');
    },
  },
}));

test('a rehearsal that fails leaves the screens as they are', () => {
  // React reports errors thrown while drawing through `console.error`, which would clutter the
  // test's output.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  render(<AppRouter />);
  expect(screen.root).toHaveTextContent('首页');
  expect(screen.queryByRole('button')).toBeNull();
});
