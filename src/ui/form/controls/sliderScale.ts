/** The stops stand evenly along the track, however far apart their values are. A share is 0 at its start, 1 at its end. */
export interface SliderScale {
  stops: number[];
  step: number;
}

export function valueAt(share: number, { stops, step }: SliderScale): number {
  const sections = stops.length - 1;
  const place = Math.min(Math.max(share, 0), 1) * sections;
  const section = Math.min(Math.floor(place), sections - 1);
  const [from = 0, to = 0] = stops.slice(section);
  return Math.round((from + (to - from) * (place - section)) / step) * step;
}

export function shareOf(value: number, { stops }: SliderScale): number {
  const section = Math.max(stops.findIndex((stop) => stop >= value) - 1, 0);
  const [from = 0, to = 0] = stops.slice(section);
  return (section + (value - from) / (to - from)) / (stops.length - 1);
}

/** The range with one handle moved. It stays on the track and a step away from the other. */
export function withHandle(
  [low, high]: [number, number],
  handle: 0 | 1,
  value: number,
  { stops, step }: SliderScale,
): [number, number] {
  if (handle === 0) return [Math.max(Math.min(value, high - step), Math.min(...stops)), high];
  return [low, Math.min(Math.max(value, low + step), Math.max(...stops))];
}
