/** One bubble for the city, one for each of its districts, or single estates. */
export type Layer = 'city' | 'districts' | 'estates';

/** What the map shows at a zoom. Just below that of the districts it keeps to what it has shown. */
export function layerAt(zoom: number, shown: Layer): Layer {
  if (zoom >= 15) return 'estates';
  if (zoom >= 12) return 'districts';
  return zoom < 11 || shown === 'city' ? 'city' : 'districts';
}
