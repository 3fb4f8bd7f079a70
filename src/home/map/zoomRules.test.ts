import { afterCameraStop, type Layer } from './zoomRules';

type Case = [what: string, before: number, zoom: number, layer: Layer | undefined, after: number, also?: object];

test.each<Case>([
  ['out to the city', 12, 10.5, 'city', 10.5],
  ['from the estates straight out to the city', 17, 9, 'city', 9],
  ['about the city', 10, 10.5, undefined, 10.5],
  ['not yet at the districts', 10.5, 11.5, undefined, 11.5],
  ['in to the districts', 11.5, 12, 'districts', 12],
  ['about the districts', 12, 14, undefined, 14],
  ['out to the districts', 17, 14, 'districts', 14],
  ['in to exactly 15', 14, 15, undefined, 15],
  ['in to the estates', 12, 16, 'estates', 13],
  ['from the city straight to the estates', 10, 16, 'estates', 11],
  ['out again while the remembered zoom lags', 13, 14, undefined, 14],
  ['the stop at which the remembered zoom catches up', 15, 17, undefined, 17],
  ['panning', 17, 17, 'estates', 17],
  ['panning during a load', 17, 17, undefined, 17, { isLoading: true }],
  ['panning over projects', 17, 17, undefined, 17, { isNewHomes: true }],
  ['in to the projects', 12, 17, 'estates', 13, { isNewHomes: true }],
  ['out to between city and districts', 17, 11.5, 'estates', 11.5],
])('%s', (_, remembered, zoom, layer, after, ...[also]) => {
  expect(afterCameraStop({ remembered, zoom, isLoading: false, ...also })).toEqual({ layer, remembered: after });
});
