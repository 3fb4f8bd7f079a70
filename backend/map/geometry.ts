/*
 * Measures and divides lines of [lng, lat] points. A line is first cut into segments between
 * neighbouring points; lengths and evenly spaced points are worked out segment by segment.
 * Distances are in metres, while points are interpolated and crossed in plain degrees.
 */
import { sum } from '../lists';
import type { Point } from '../seed/geography';
import { metresBetween } from '../seed/places';

export type Segment = readonly [from: Point, to: Point];

export function segmentsOf(line: readonly Point[]): Segment[] {
  // The index in the shortened copy is that of the point before in `line`. Fewer than two points
  // give no segments.
  return line.slice(1).map((to, i) => [line[i] ?? to, to]);
}

export function lengthOf(line: readonly Point[]): number {
  return sum(segmentsOf(line).map((segment) => metresBetween(...segment)));
}

/** `share` is 0 at the segment's start and 1 at its end. */
export function along([from, to]: Segment, share: number): Point {
  return [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share];
}

/** Points about `metres` apart, none of them at a bend, each with the segment it lies on. */
export function spacedAlong(line: readonly Point[], metres: number): { at: Point; segment: Segment }[] {
  return segmentsOf(line).flatMap((segment) => {
    // A segment of 1000 m at 480 m apart gets round(2.08) = 2 points, at 250 m and 750 m. One
    // shorter than half of `metres` gets none.
    const count = Math.round(metresBetween(...segment) / metres);
    return Array.from({ length: count }, (_, i) => ({ at: along(segment, (i + 0.5) / count), segment }));
  });
}

/** The point of the segment that is nearest to `point`. */
export function footOn(segment: Segment, point: Point): Point {
  const [from, to] = segment;
  // A degree of longitude shrinks with the cosine of the latitude. Both factors of the product
  // shrink, hence the square.
  const squeeze = Math.cos((from[1] * Math.PI) / 180) ** 2;
  const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
  // For a segment without length, `|| 1` avoids 0 / 0; the share is then 0 and the foot is its
  // start.
  const share = ((point[0] - from[0]) * dx * squeeze + (point[1] - from[1]) * dy) / (dx * dx * squeeze + dy * dy || 1);
  return along(segment, Math.min(Math.max(share, 0), 1));
}

export function crossingOf(one: Segment, other: Segment): Point | undefined {
  const step = ([from, to]: Segment): Point => [to[0] - from[0], to[1] - from[1]];
  const cross = (a: Point, b: Point) => a[0] * b[1] - a[1] * b[0];
  const between = step([one[0], other[0]]);
  const turn = cross(step(one), step(other));
  // Parallel segments make `turn` 0, and the resulting NaN or infinity fails the range check
  // below. Segments that only touch at an end do cross, as 0 and 1 are allowed.
  const shares = [cross(between, step(other)) / turn, cross(between, step(one)) / turn] as const;
  return shares.every((share) => share >= 0 && share <= 1) ? along(one, shares[0]) : undefined;
}
