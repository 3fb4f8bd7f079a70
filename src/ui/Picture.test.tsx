import { act, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { Picture } from './Picture';

const image = () => screen.UNSAFE_getByType(Image).props;

test('a broken picture gives way to its fallback, but not the next one of a recycled row', () => {
  render(<Picture source="broken.jpg" fallback="default.png" />);
  act(() => image().onError());
  expect(image().source).toBe('default.png');

  screen.rerender(<Picture source="next.jpg" fallback="default.png" />);
  expect(image().source).toBe('next.jpg');
});
