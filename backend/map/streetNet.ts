import type { City, Point, Street } from '../seed/geography';
import { metresBetween } from '../seed/places';
import { crossingOf, footOn, type Segment, segmentsOf } from './geometry';

/** A stretch of one street between two junctions. */
export interface Leg {
  from: Point;
  to: Point;
  street: Street;
}

/** A street that ends so near another one joins it. */
const JOINING_METRES = 160;
/** A place further from every street cannot be reached. */
const REACH_METRES = 2000;
/** How much longer a leg counts once an earlier way has used it. */
const DETOUR = 1.7;

const nets = new Map<City, Leg[]>();

/** Up to `most` different ways along the streets, the shortest first. None where the streets do not lead. */
export function findWays(city: City, from: Point, to: Point, most: number): Leg[][] {
  const net = nets.get(city) ?? joinStreets(city);
  nets.set(city, net);
  const start = enter(net, from);
  const end = start && enter(start.legs, to);
  if (!start || !end) return [];

  const uses = new Map<Leg, number>();
  const ways = new Map<string, Leg[]>();
  for (let attempt = 0; attempt < most; attempt++) {
    const way = shortestWay(end.legs, start.at, end.at, (leg) => DETOUR ** (uses.get(leg) ?? 0));
    if (!way) break;
    for (const leg of way) uses.set(leg, (uses.get(leg) ?? 0) + 1);
    ways.set(way.map((leg) => keyOf(leg.to)).join(), way);
  }
  return [...ways.values()];
}

/** Cuts every street at its junctions. Each leg is there once for each direction. */
function joinStreets({ streets }: City): Leg[] {
  const pieces = streets.flatMap((street) =>
    segmentsOf(street.line).map((segment) => ({ street, segment, cuts: [...segment] })),
  );
  const links: Leg[] = [];
  for (const piece of pieces) {
    for (const other of pieces) {
      const crossing = other.street !== piece.street && crossingOf(piece.segment, other.segment);
      if (crossing) for (const { cuts } of [piece, other]) cuts.push(crossing);
    }
    for (const street of streets.filter((street) => street !== piece.street)) {
      for (const end of [...street.line.slice(0, 1), ...street.line.slice(-1)]) {
        const foot = footOn(piece.segment, end);
        if (metresBetween(end, foot) > JOINING_METRES) continue;
        piece.cuts.push(foot);
        links.push({ from: end, to: foot, street });
      }
    }
  }
  const legs = pieces.flatMap(({ street, segment: [start], cuts }) => {
    const inOrder = cuts.sort((a, b) => metresBetween(start, a) - metresBetween(start, b));
    return segmentsOf(inOrder).map(([from, to]) => ({ from, to, street }));
  });
  return [...legs, ...links].filter(({ from, to }) => keyOf(from) !== keyOf(to)).flatMap(bothWays);
}

/** The point where a place meets the streets, and the net with a junction there. */
function enter(legs: Leg[], place: Point): { at: Point; legs: Leg[] } | undefined {
  const [nearest] = legs
    .map((leg) => ({ leg, at: footOn([leg.from, leg.to], place) }))
    .map((entry) => ({ ...entry, metres: metresBetween(place, entry.at) }))
    .sort((a, b) => a.metres - b.metres);
  if (!nearest || nearest.metres > REACH_METRES) return undefined;
  const { leg, at } = nearest;
  const halves: Segment[] = [
    [at, leg.from],
    [at, leg.to],
  ];
  return { at, legs: [...legs, ...halves.flatMap(([from, to]) => bothWays({ from, to, street: leg.street }))] };
}

/** Dijkstra's search. The net has a few hundred junctions, so a sorted list serves as its queue. */
function shortestWay(legs: Leg[], from: Point, to: Point, weightOf: (leg: Leg) => number): Leg[] | undefined {
  const leaving = new Map<string, Leg[]>();
  for (const leg of legs) leaving.set(keyOf(leg.from), [...(leaving.get(keyOf(leg.from)) ?? []), leg]);

  const open = [{ junction: keyOf(from), cost: 0, way: [] as Leg[] }];
  for (let next = open.pop(); next; next = open.sort((a, b) => b.cost - a.cost).pop()) {
    const { junction, cost, way } = next;
    if (junction === keyOf(to)) return way;
    for (const leg of leaving.get(junction) ?? []) {
      const legCost = metresBetween(leg.from, leg.to) * weightOf(leg);
      open.push({ junction: keyOf(leg.to), cost: cost + legCost, way: [...way, leg] });
    }
    leaving.delete(junction);
  }
  return undefined;
}

function bothWays(leg: Leg): Leg[] {
  return [leg, { ...leg, from: leg.to, to: leg.from }];
}

function keyOf([lng, lat]: Point): string {
  return `${lng.toFixed(6)},${lat.toFixed(6)}`;
}
