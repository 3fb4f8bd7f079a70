import { circle, glyph, moved, WHITE, words } from '../../files/drawing/svg';
import type { City, Point } from '../../seed/geography';
import { spacedAlong } from '../geometry';
import { BUS_STOP, ESTATE, type Sight, sightsOf } from '../sights';
import { metresPerPixel, type Pixel, project, type Sheet, TILE_SIZE } from './sheet';

interface Label {
  text: string;
  at: Point;
  size: number;
  colour: string;
  bold?: boolean;
  /** In radians, for a name along a street or a river. */
  slope?: number;
  /** Stands on the spot, with the text below it. */
  symbol?: string;
}

interface PlacedLabel extends Label {
  centre: Pixel;
  /** Half of its width and of its height. */
  reach: Pixel;
}

/** By the first word of a place's category. */
const LOOKS: Record<string, [symbol: string, colour: string]> = {
  教育: ['mortarboard', '#7C8FC9'],
  医疗: ['hospital', '#DB8888'],
  购物: ['shopping-bag-2', '#D9995B'],
  娱乐: ['tree', '#62A572'],
  生活: ['store-2', '#C79A78'],
  交通: ['bus', '#5E9BDB'],
};
const ESTATE_LOOK = ['building-2', '#8C8FA8'] as const;

/** Pixels from one name of a street to its next. */
const NAME_SPACING = 240;
const BREATHING_ROOM = 6;

const placed = new Map<string, PlacedLabel[]>();

/** Labels are placed for a whole city at once, so that neighbouring tiles agree on those that they share. */
export function drawLabels({ zoom, origin }: Sheet, city: City): string {
  const key = `${city.code}/${zoom}`;
  const labels = placed.get(key) ?? withoutOverlaps(labelsOf(city, zoom), zoom);
  placed.set(key, labels);

  const half = TILE_SIZE / 2;
  return labels
    .filter((label) => overlap(label, { centre: [origin[0] + half, origin[1] + half], reach: [half, half] }))
    .map((label) => moved(`translate(${label.centre[0] - origin[0]} ${label.centre[1] - origin[1]})`, draw(label)))
    .join('');
}

/** The more important first. */
function labelsOf(city: City, zoom: number): Label[] {
  const between = (least: number, most: number, labels: () => Label[]) =>
    zoom >= least && zoom <= most ? labels() : [];
  const region = (size: number, colour: string) => (place: { name: string; centre: Point }) => ({
    text: place.name,
    at: place.centre,
    size,
    colour,
    bold: true,
  });
  const sights = (choose: (sight: Sight) => unknown) => () => sightsOf(city).filter(choose).map(labelOfSight);
  const lines = (named: { name: string; line: Point[] }[], colour: string) => () =>
    named.flatMap(({ name, line }) => namesAlong(name, line, colour, zoom));

  return [
    ...between(0, 11, () => [city].map(region(15, '#4B4E63'))),
    ...between(10, 12, () => city.districts.map(region(12, '#6B6E82'))),
    ...between(12, 15, () => city.districts.flatMap(({ areas }) => areas).map(region(zoom > 13 ? 13 : 11, '#85879B'))),
    ...between(
      14,
      20,
      sights((sight) => sight.isProminent && sight.category !== ESTATE),
    ),
    ...between(
      15,
      20,
      sights((sight) => sight.category === ESTATE),
    ),
    ...between(
      12,
      20,
      lines(
        city.rivers.filter(({ width }) => width > 100 || zoom > 14),
        '#5C94C7',
      ),
    ),
    ...between(
      13,
      20,
      lines(
        city.streets.filter(({ main }) => main),
        '#96804C',
      ),
    ),
    ...between(
      15,
      20,
      lines(
        city.streets.filter(({ main }) => !main),
        '#85858C',
      ),
    ),
    ...between(
      17,
      20,
      sights((sight) => !sight.isProminent),
    ),
  ];
}

function labelOfSight({ title, category, at }: Sight): Label {
  const [symbol, colour] = LOOKS[category.slice(0, 2)] ?? ESTATE_LOOK;
  const isIndoors = category.startsWith('娱乐') && !category.endsWith('公园');
  return { text: category === BUS_STOP ? '' : title, at, size: 10.5, colour, symbol: isIndoors ? 'star' : symbol };
}

function namesAlong(text: string, line: Point[], colour: string, zoom: number): Label[] {
  return spacedAlong(line, NAME_SPACING * metresPerPixel(Math.min(zoom, 18))).map(({ at, segment }) => {
    const [from, to] = [project(segment[0], zoom), project(segment[1], zoom)];
    return { text, at, size: zoom > 16 ? 12 : 10, colour, slope: Math.atan((to[1] - from[1]) / (to[0] - from[0])) };
  });
}

function withoutOverlaps(labels: Label[], zoom: number): PlacedLabel[] {
  const kept: PlacedLabel[] = [];
  for (const label of labels) {
    const { text, size, slope = 0, symbol } = label;
    const length = (text.length * size) / 2;
    const [wide, high] = [length * Math.cos(slope), length * Math.abs(Math.sin(slope))];
    const reach = [wide + BREATHING_ROOM + 3, high + BREATHING_ROOM + (symbol ? 17 : 4)] as const;
    const next = { ...label, centre: project(label.at, zoom), reach };
    if (!kept.some((other) => overlap(other, next))) kept.push(next);
  }
  return kept;
}

function overlap(one: PlacedLabel, other: Pick<PlacedLabel, 'centre' | 'reach'>): boolean {
  return (
    Math.abs(one.centre[0] - other.centre[0]) < one.reach[0] + other.reach[0] &&
    Math.abs(one.centre[1] - other.centre[1]) < one.reach[1] + other.reach[1]
  );
}

function draw({ text, size, colour, bold, slope, symbol }: Label): string {
  const write = (letters: string, x: number, y: number) => {
    const outlines = letters && words(letters, x, y, size, colour, { bold });
    // The halo is measured in the font's own units, a thousand to the letter.
    return `<g stroke="${WHITE}" stroke-width="220" stroke-linejoin="round">${outlines}</g>${outlines}`;
  };
  if (symbol)
    return circle(0, 0, 8, WHITE) + circle(0, 0, 7, colour) + glyph(symbol, WHITE, 0, 0, 9) + write(text, 0, 16);
  if (slope === undefined) return write(text, 0, 0);

  // Along a line the letters stay upright, and read from the left or from the top.
  const direction = slope < -Math.PI / 4 ? slope + Math.PI : slope;
  const step = (size * 1.08) / Math.max(Math.abs(Math.cos(slope)), Math.abs(Math.sin(slope)));
  return [...text]
    .map((letter, i) => {
      const offset = (i - (text.length - 1) / 2) * step;
      return write(letter, offset * Math.cos(direction), offset * Math.sin(direction));
    })
    .join('');
}
