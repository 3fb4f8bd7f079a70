/*
 * Draws `MapView` with a recorder of props for its canvas, and checks that `onReady` alone makes
 * it pass the current markers again.
 */
import { act, render } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import type MapCanvas from './canvas/MapCanvas';
import { MapView } from './MapView';
import type { MapMarker } from './mapContent';

type CanvasProps = ComponentProps<typeof MapCanvas>;

const mockCanvas = jest.fn((_: CanvasProps) => null);
// Jest lifts this call above the constant, so `mockCanvas` may be read only at drawing time.
jest.mock('../page/whenNeeded', () => ({ whenNeeded: () => (props: CanvasProps) => mockCanvas(props) }));

const HERE = { lat: 29.6, lng: 103.7 };

test('markers that came while the web view of a phone was loading are sent again when it is ready', async () => {
  const markers: MapMarker[] = [{ id: 'city', at: HERE, look: 'bubble' }];
  render(<MapView target={HERE} zoom={10} />).rerender(<MapView target={HERE} zoom={10} markers={markers} />);
  const [missed] = mockCanvas.mock.lastCall ?? [];
  // Otherwise the markers passed before `onReady` would already satisfy the check.
  mockCanvas.mockClear();

  await act(async () => missed?.onReady());
  expect(mockCanvas.mock.lastCall?.[0].markers).toEqual(markers);
});
