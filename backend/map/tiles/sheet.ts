import { toMap } from '#/services/coordinates';
import type { Point } from '../../seed/geography';
import { inSeed } from '../positions';

export const TILE_SIZE = 256;

export interface Tile {
  zoom: number;
  x: number;
  y: number;
}

export type Pixel = readonly [x: number, y: number];

/** Where a position of the seed lies on the whole world's map at that zoom. */
export function project([lng, lat]: Point, zoom: number): Pixel {
  const point = toMap({ lng, lat });
  const world = TILE_SIZE * 2 ** zoom;
  const north = Math.asinh(Math.tan((point.lat * Math.PI) / 180)) / (2 * Math.PI);
  return [(point.lng / 360 + 0.5) * world, (0.5 - north) * world];
}

/** True at 30° north, where the three cities lie. */
export function metresPerPixel(zoom: number): number {
  return 135_600 / 2 ** zoom;
}

/** One tile while it is drawn: what it shows, and the outlines of things on it. */
export class Sheet {
  readonly zoom: number;
  readonly origin: Pixel;
  readonly southWest: Point;
  readonly northEast: Point;

  constructor({ zoom, x, y }: Tile) {
    const corner = (column: number, row: number) =>
      inSeed({
        lng: (column / 2 ** zoom - 0.5) * 360,
        lat: (Math.atan(Math.sinh(Math.PI * (1 - (2 * row) / 2 ** zoom))) * 180) / Math.PI,
      });
    this.zoom = zoom;
    this.origin = [x * TILE_SIZE, y * TILE_SIZE];
    this.southWest = corner(x, y + 1);
    this.northEast = corner(x + 1, y);
  }

  /** Whether something that reaches so many metres around a point may show. */
  touches([lng, lat]: Point, metres: number): boolean {
    const margin = metres / 90_000;
    const { southWest, northEast } = this;
    const isBetween = (value: number, axis: 0 | 1) =>
      value > southWest[axis] - margin && value < northEast[axis] + margin;
    return isBetween(lng, 0) && isBetween(lat, 1);
  }

  /** A length on the ground, but never thinner than `least` pixels. */
  pixels(metres: number, least = 0): number {
    return Math.max(metres / metresPerPixel(this.zoom), least);
  }

  path(line: readonly Point[]): string {
    return `M${line.map((point) => this.place(point)).join('L')}`;
  }

  ring(corners: readonly Point[]): string {
    return `${this.path(corners)}Z`;
  }

  place(point: Point): string {
    const [x, y] = project(point, this.zoom);
    return `${(x - this.origin[0]).toFixed(2)} ${(y - this.origin[1]).toFixed(2)}`;
  }
}
