/*
 * Walks layerAt through series of zooms, feeding each result into the next call, because between
 * 11 and 12 the answer depends on the layer shown before.
 */
import { type Layer, layerAt } from './zoomRules';

test.each<[from: Layer, zooms: number[], layers: Layer[]]>([
  ['city', [11, 12, 13, 14, 15, 16], ['city', 'districts', 'districts', 'districts', 'estates', 'estates']],
  ['estates', [15, 14, 11.5, 10.9, 11.5], ['estates', 'districts', 'districts', 'city', 'city']],
  ['city', [16], ['estates']],
  ['estates', [9], ['city']],
])('from the %s over the zooms %j', (from, zooms, layers) => {
  let shown = from;
  expect(zooms.map((zoom) => (shown = layerAt(zoom, shown)))).toEqual(layers);
});
