/*
 * Turns ways through a city's street net into routes with metres, minutes and a compressed line.
 * `findRoutes` gets the ways, drops those too long for the mode and has each one made into a bus
 * trip or a direct one. Both are measured by `travel`, whose durations decide the final order. A
 * bus trip is a walk, one or more rides and another walk.
 */
import type { Route, RouteStep } from '#/core/records/map';
import { sum } from '../lists';
import { inTurn } from '../seed/chance';
import type { City, Point, Street } from '../seed/geography';
import { metresBetween, placeAt } from '../seed/places';
import { lengthOf } from './geometry';
import { compress } from './positions';
import { BUS_STOP, busesOf, STOP_SPACING, sightsOf } from './sights';
import { findWays, type Leg } from './streetNet';

/**
 * `ways` is how many ways are asked of the street net, and `longest` is in metres. Walking 1500 m
 * at 75 metres a minute takes 20 minutes.
 */
export const TRAVEL_MODES = {
  transit: { metresAMinute: 300, ways: 3, longest: 80_000 },
  driving: { metresAMinute: 480, ways: 3, longest: Number.POSITIVE_INFINITY },
  bicycling: { metresAMinute: 210, ways: 2, longest: 50_000 },
  walking: { metresAMinute: 75, ways: 1, longest: 20_000 },
};
export type TravelMode = keyof typeof TRAVEL_MODES;

type TimedRoute = Route & { duration: number };

/** Nobody boards a bus for less, or changes to another. */
const SHORTEST_RIDE = 500;
const SHORTEST_CHANGE = 1500;
/**
 * Three rides, so at most two changes.
 */
const MOST_RIDES = 3;
const WAITING_MINUTES = 4;

/** The quickest first. None between two cities, far from every street, or too far for the mode. */
export function findRoutes(mode: TravelMode, from: Point, to: Point): Route[] {
  const { city } = placeAt(from);
  const { ways, longest } = TRAVEL_MODES[mode];
  // The limit applies to the way on the streets, without the stretches to the doors. `byBus` may
  // answer with an empty list, which `flatMap` drops.
  return findWays(city, from, to, ways)
    .filter((way) => lengthOf(lineOf(way)) <= longest)
    .flatMap((way) => (mode === 'transit' ? byBus(city, way, from, to) : direct(mode, way, from, to)))
    .sort((a, b) => a.duration - b.duration);
}

function direct(mode: TravelMode, way: Leg[], from: Point, to: Point): TimedRoute[] {
  const trip = travel(mode, [from, ...lineOf(way), to]);
  if (mode !== 'driving') return [trip];
  // A light is counted for each leg on a main street longer than 250 m, except the first leg. Each
  // costs half a minute: 5 lights add round(2.5) = 3.
  const lights = way.slice(1).filter((leg) => leg.street.main && metresBetween(leg.from, leg.to) > 250).length;
  return [{ ...trip, duration: trip.duration + Math.round(lights / 2), traffic_light_count: lights }];
}

function byBus(city: City, way: Leg[], from: Point, to: Point): TimedRoute[] {
  if (lengthOf(lineOf(way)) < SHORTEST_RIDE) return [];
  const walk = (...line: Point[]) => ({ mode: 'WALKING' as const, ...travel('walking', line) });
  const taken: string[] = [];
  // `taken` is shared by the rides and filled in their order, so each knows the buses before it.
  const rides = splitIntoRides(way).map((legs) => ride(city, legs, taken));
  const steps = [walk(from, way[0]?.from ?? from), ...rides, walk(way.at(-1)?.to ?? to, to)] satisfies RouteStep[];
  // The wait applies to every ride, the first included: two rides add 8 minutes.
  const duration = sum(steps.map((step) => step.duration)) + rides.length * WAITING_MINUTES;
  return [{ distance: sum(steps.map((step) => step.distance)), duration, steps }];
}

/** One changes buses where the way turns into another street, if both rides are worth it. */
function splitIntoRides(way: Leg[]): Leg[][] {
  const rides: Leg[][] = [];
  let current: Leg[] = [];
  way.forEach((leg, i) => {
    // The ride so far and all that is left, this leg included, must each exceed 1500 m. On a way
    // of 4000 m with turns at 1200 m and 2000 m, only the second is a change. A turn passed over
    // is not made up for further along the same street.
    const isWorthIt = [current, way.slice(i)].every((legs) => lengthOf(lineOf(legs)) > SHORTEST_CHANGE);
    if (isWorthIt && leg.street !== current.at(-1)?.street && rides.length < MOST_RIDES - 1) {
      rides.push(current);
      current = [];
    }
    current.push(leg);
  });
  return [...rides, current];
}

/** Adds its bus to those `taken`, so that nobody changes into the bus they came with. */
function ride(city: City, legs: Leg[], taken: string[]) {
  const buses = [...new Set<Street>(legs.map((leg) => leg.street))].flatMap(busesOf);
  // If all the buses of these streets are taken already, one of them is used again.
  const title = buses.find((bus) => !taken.includes(bus)) ?? inTurn(buses, 0);
  taken.push(title);
  const trip = travel('transit', lineOf(legs));
  // Cuts the bracketed suffix that `busStops` puts on every title.
  const stations = stopsAlong(city, legs).map((stop) => ({ title: stop.title.replace(/\[.*/, '') }));
  const { distance, duration } = trip;
  return { mode: 'TRANSIT' as const, distance, duration, lines: [{ title, stations, ...trip }] };
}

function stopsAlong(city: City, legs: Leg[]) {
  const stops = sightsOf(city).filter(({ category }) => category === BUS_STOP);
  // A stop is passed if going by way of it makes the leg less than 48 m longer. Sorting by the
  // distance from the leg's start puts the stops in the order of travel.
  const passed = legs.flatMap(({ from, to }) =>
    stops
      .filter(({ at }) => lengthOf([from, at, to]) - metresBetween(from, to) < STOP_SPACING / 10)
      .sort((a, b) => metresBetween(from, a.at) - metresBetween(from, b.at)),
  );
  // A stop near a bend can belong to two legs; the set keeps its first appearance.
  return [...new Set(passed)];
}

function travel(mode: TravelMode, line: Point[]) {
  const distance = Math.round(lengthOf(line));
  // Even the shortest stretch takes a minute: 30 m on foot would round to 0.
  const duration = Math.max(Math.round(distance / TRAVEL_MODES[mode].metresAMinute), 1);
  return { distance, duration, polyline: compress(line) };
}

function lineOf(way: Leg[]): Point[] {
  // Each leg must begin where the one before ended, so only the first adds its start: three legs
  // give four points.
  return way.flatMap((leg, i) => (i ? [leg.to] : [leg.from, leg.to]));
}
