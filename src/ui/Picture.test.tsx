/*
 * Drives the handlers that `Picture` gives to its image and checks what it remembers of an address
 * once the source changes.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { Picture } from './Picture';

/**
 * Looked up anew on each call, since props kept from before a render would be stale.
 */
const image = () => screen.UNSAFE_getByType(Image).props;

test('a broken picture gives way to its fallback, but not the next one of a recycled row', () => {
  render(<Picture source="broken.jpg" fallback="default.png" />);
  act(() => image().onError());
  expect(image().source).toBe('default.png');

  // Only "broken.jpg" is remembered as broken, so the new address gets its own try.
  screen.rerender(<Picture source="next.jpg" fallback="default.png" />);
  expect(image().source).toBe('next.jpg');
});

test('the ground of a photo goes when it has come, and is there again for the next one', () => {
  const hasGround = () => !!StyleSheet.flatten(image().style).backgroundColor;
  render(<Picture photo source="plan.png" />);
  expect(hasGround()).toBe(true);
  act(() => image().onLoad({ source: { width: 4, height: 3 } }));
  expect(hasGround()).toBe(false);

  screen.rerender(<Picture photo source="next.png" />);
  expect(hasGround()).toBe(true);
});
