import type { Chance } from './chance';
import { type Area, CITIES, type City, type District, type Landmark, type Point, type Street } from './geography';

const METRES_PER_DEGREE = 111_320;
const AREA_RADIUS = 900;

export interface Place {
  city: City;
  district: District;
  area: Area;
}

/** A piece of ground with its address. */
export interface Plot extends Place {
  at: Point;
  street: Street;
  address: string;
}

export const PLACES: Place[] = CITIES.flatMap((city) =>
  city.districts.flatMap((district) => district.areas.map((area) => ({ city, district, area }))),
);

export function placeNamed(areaName: string): Place {
  const place = PLACES.find(({ area }) => area.name === areaName);
  if (!place) throw new Error(`No city has an area called ${areaName}`);
  return place;
}

/** The business area nearest to a position, however far that is. */
export function placeAt(point: Point): Place {
  return nearest(PLACES, ({ area }) => metresBetween(area.centre, point));
}

export function nearestStreet(city: City, point: Point): Street {
  return nearest(city.streets, (street) => metresToLine(point, street.line));
}

export function nearestLandmark(city: City, kind: Landmark['kind'], point: Point): Landmark {
  const landmarks = city.landmarks.filter((landmark) => landmark.kind === kind);
  return nearest(landmarks, ({ at }) => metresBetween(at, point));
}

/** Negative in the water. */
export function metresToBank(city: City, point: Point): number {
  return Math.min(...city.rivers.map((river) => metresToLine(point, river.line) - river.width / 2));
}

/** Dry ground in the area, beside a street and clear of the plots that are taken. */
export function findPlot(place: Place, chance: Chance, taken: Point[] = []): Plot {
  const { city, area } = place;
  for (let attempt = 0; attempt < 1000; attempt++) {
    const at = moved(area.centre, chance.between(-AREA_RADIUS, AREA_RADIUS), chance.between(-AREA_RADIUS, AREA_RADIUS));
    const street = nearestStreet(city, at);
    const setBack = metresToLine(at, street.line);
    if (setBack < 40 || setBack > 200 || metresToBank(city, at) < 80) continue;
    if (taken.some((other) => metresBetween(other, at) < 250)) continue;
    return { ...place, at, street, address: `${street.name}${chance.whole(6, 899)}号` };
  }
  throw new Error(`${area.name} has no room for another plot`);
}

/** Dry ground a short walk north or south of a plot, and no nearer than that to the centre of its district. */
export function findPlotBeside(neighbour: Plot, chance: Chance, taken: Point[]): Plot {
  const { city, district } = neighbour;
  // Names on the map are wide, so two plots must not stand side by side.
  const isInTheWay = ([east, north]: [number, number]) => Math.abs(east) < 220 && Math.abs(north) < 75;
  for (let attempt = 0; attempt < 1000; attempt++) {
    const at = moved(neighbour.at, chance.between(-85, 85), chance.between(-340, 340));
    const street = nearestStreet(city, at);
    if (metresToLine(at, street.line) < 40 || metresToBank(city, at) < 80) continue;
    if (metresBetween(district.centre, at) <= metresBetween(district.centre, neighbour.at)) continue;
    if (taken.some((other) => isInTheWay(offset(other, at)))) continue;
    return { ...neighbour, at, street, address: `${street.name}${chance.whole(6, 899)}号` };
  }
  throw new Error(`There is no room for another plot beside ${neighbour.address}`);
}

export function moved([lng, lat]: Point, metresEast: number, metresNorth: number): Point {
  const sixDecimals = (degrees: number) => Math.round(degrees * 1e6) / 1e6;
  return [sixDecimals(lng + metresEast / metresPerDegreeEast(lat)), sixDecimals(lat + metresNorth / METRES_PER_DEGREE)];
}

export function metresBetween(from: Point, to: Point): number {
  return Math.hypot(...offset(from, to));
}

export function metresToLine(point: Point, line: Point[]): number {
  const distances = line.map((start, i) => {
    const [x, y] = offset(start, point);
    const [dx, dy] = offset(start, line[i + 1] ?? start);
    const along = Math.min(Math.max((x * dx + y * dy) / (dx * dx + dy * dy || 1), 0), 1);
    return Math.hypot(x - along * dx, y - along * dy);
  });
  return Math.min(...distances);
}

/** Metres east and north. Within a province the earth is flat enough. */
function offset(from: Point, to: Point): [number, number] {
  return [(to[0] - from[0]) * metresPerDegreeEast(from[1]), (to[1] - from[1]) * METRES_PER_DEGREE];
}

function metresPerDegreeEast(lat: number): number {
  return METRES_PER_DEGREE * Math.cos((lat * Math.PI) / 180);
}

function nearest<T>(things: T[], distanceOf: (thing: T) => number): T {
  const measured = things.map((thing) => ({ thing, distance: distanceOf(thing) }));
  return measured.reduce((best, next) => (next.distance < best.distance ? next : best)).thing;
}

/** The three levels of the region tree, by name and by code, as houses and estates carry them. */
export function regionOf({ city, district, area }: Place) {
  return {
    area1: city.name,
    area2: district.name,
    area3: area.name,
    regionCodes: [city.code, district.code, area.code] as [city: string, district: string, area: string],
  };
}

export type Region = ReturnType<typeof regionOf>;
