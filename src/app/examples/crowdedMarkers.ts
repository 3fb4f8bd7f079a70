import type { MapCamera, MapMarker } from '#/ui/map/mapContent';

const COLUMNS = 15;
const ROWS = 20;

export const CROWDED_START: MapCamera = { target: { lat: 29.587, lng: 103.7465 }, zoom: 16 };

/** Far more estates than the local brokerage has, in a grid around the start. */
export const CROWDED_MARKERS = Array.from({ length: COLUMNS * ROWS }, (_, index): MapMarker => {
  const { lat, lng } = CROWDED_START.target;
  const row = Math.floor(index / COLUMNS) - ROWS / 2;
  const column = (index % COLUMNS) - COLUMNS / 2 + (row % 2) / 2;
  return {
    id: `${index}`,
    at: { lat: lat + row * 0.001, lng: lng + column * 0.004 },
    look: 'pill',
    text: `小区${index + 1}    均价${6000 + index * 10}元 ${(index % 30) + 1}套`,
  };
});
