import { seedShops } from '../seed/agents/shops';
import { Chance } from '../seed/chance';
import { COMPANIES } from '../seed/companies';
import { seedEstates } from '../seed/estates';
import type { City, Point } from '../seed/geography';
import { metresBetween, metresToBank, metresToLine, moved } from '../seed/places';
import { along, type Segment } from './geometry';

/** A city with what its geography leaves out: the blocks between its streets, its parks and its estates. */
export interface Town {
  city: City;
  blocks: Block[];
  parks: { at: Point; radius: number }[];
  estates: { name: string; address: string; at: Point }[];
}

export interface Block {
  /** Seeds whatever stands on it. */
  id: string;
  centre: Point;
  /** South-west first, then against the clock. */
  corners: [Point, Point, Point, Point];
  lanes: Segment[];
  metresToStreet: number;
  /** Whether it is water, park or street at its centre. */
  isTaken: boolean;
}

/** The side of a block: some 230 metres. */
const BLOCK_DEGREES = 0.0022;
/** In metres from the centre of an area: built up all over, and built up along the streets. */
const CORE = 1250;
const OUTSKIRTS = 2800;

const towns = new Map<City, Town>();

export function townOf(city: City): Town {
  const town = towns.get(city) ?? layOut(city);
  towns.set(city, town);
  return town;
}

export function metresToStreet(city: City, point: Point): number {
  return Math.min(...city.streets.map(({ line }) => metresToLine(point, line)));
}

/** Whether a house or a lane fits there, `margin` metres clear of water and parks. */
export function isDryLand({ city, parks }: Town, point: Point, margin: number): boolean {
  return (
    parks.every(({ at, radius }) => metresBetween(at, point) > radius + margin) && metresToBank(city, point) > margin
  );
}

/** A point of the block; both shares run from 0 to 1. */
export function within({ corners: [a, b, c, d] }: Block, east: number, north: number): Point {
  return along([along([a, b], east), along([d, c], east)], north);
}

/** An uneven ring, for a park or a wood. */
export function patchAround(centre: Point, radius: number): Point[] {
  const chance = new Chance(centre.join());
  return Array.from({ length: 9 }, (_, i) => {
    const reach = radius * chance.between(0.7, 1.2);
    const angle = (i / 9) * 2 * Math.PI;
    return moved(centre, reach * Math.cos(angle), reach * Math.sin(angle));
  });
}

function layOut(city: City): Town {
  const estates = COMPANIES.filter((company) => company.city === city)
    .flatMap((company) => seedEstates(company, seedShops(company)))
    .flatMap(({ name, address, lng, lat }) => (lng && lat ? [{ name, address, at: [lng, lat] as const }] : []));
  const parks = city.landmarks
    .filter(({ kind }) => kind === 'park')
    .map(({ name, at }) => {
      const room = Math.min(...estates.map((estate) => metresBetween(estate.at, at) - 60));
      return { at, radius: Math.max(Math.min(name.endsWith('广场') ? 130 : 380, room), 60) };
    });
  const town: Town = { city, estates, parks, blocks: [] };
  town.blocks = builtUpCells(city).map(([column, row]) => blockAt(town, column, row));
  return town;
}

function builtUpCells(city: City): Point[] {
  const reach = Math.ceil(OUTSKIRTS / 210);
  const cells = new Map<string, Point>();
  for (const { centre } of city.districts.flatMap(({ areas }) => areas)) {
    const [midColumn, midRow] = [Math.round(centre[0] / BLOCK_DEGREES), Math.round(centre[1] / BLOCK_DEGREES)];
    for (let column = midColumn - reach; column <= midColumn + reach; column++) {
      for (let row = midRow - reach; row <= midRow + reach; row++) {
        const middle = corner(column + 0.5, row + 0.5);
        const metres = metresBetween(centre, middle);
        const id = `${column},${row}`;
        if (metres > OUTSKIRTS || cells.has(id)) continue;
        if (metres < CORE || metresToStreet(city, middle) < 520) cells.set(id, [column, row]);
      }
    }
  }
  return [...cells.values()];
}

function blockAt(town: Town, column: number, row: number): Block {
  const id = `${column},${row}`;
  const chance = new Chance(id);
  const centre = corner(column + 0.5, row + 0.5);
  const corners: Block['corners'] = [
    corner(column, row),
    corner(column + 1, row),
    corner(column + 1, row + 1),
    corner(column, row + 1),
  ];
  const sides: Segment[] = [
    [corners[0], corners[1]],
    [corners[0], corners[3]],
  ];
  const runsBesideStreet = (lane: Segment) =>
    [0, 0.5, 1].every((at) => metresToStreet(town.city, along(lane, at)) < 85);
  const lanes = sides.filter(
    (lane) => chance.happens(0.85) && lane.every((end) => isDryLand(town, end, 15)) && !runsBesideStreet(lane),
  );
  const setBack = metresToStreet(town.city, centre);
  return { id, centre, corners, lanes, metresToStreet: setBack, isTaken: setBack < 25 || !isDryLand(town, centre, 40) };
}

/** The grid is bent and stretched a little, as a town grows. */
function corner(column: number, row: number): Point {
  return [
    (column + 0.2 * Math.sin(column * 1.9) + 0.45 * Math.sin(row * 0.27)) * BLOCK_DEGREES,
    (row + 0.2 * Math.sin(row * 2.3) + 0.45 * Math.sin(column * 0.21)) * BLOCK_DEGREES,
  ];
}
