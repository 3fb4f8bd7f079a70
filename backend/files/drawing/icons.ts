import type { Tint } from '../addresses';
import {
  ACCENT,
  art,
  box,
  circle,
  clipped,
  faded,
  glyph,
  line,
  moved,
  outline,
  type Picture,
  rich,
  scene,
  shape,
  TINTS,
  WHITE,
  words,
} from './svg';

/** A glyph on nothing. The set leaves a margin around its glyphs, which `zoom` takes back. */
export const icon = (name: string, color: string, zoom = 1.1, width = 28, height = width): Picture =>
  scene(width, height, () => [glyph(name, color, width / 2, height / 2, Math.max(width, height) * zoom)]);

export const arrow = (way: 'up' | 'down' | 'right', color: string): Picture =>
  scene(16, 16, () => [
    moved(`rotate(${{ right: 0, down: 90, up: 270 }[way]} 8 8)`, line('M5 1.5 11.5 8 5 14.5', color, 2)),
  ]);

/** A glyph on a round ground. */
export const disc = (name: string, color: string, ground: string): Picture =>
  scene(48, 48, () => [circle(24, 24, 24, ground), glyph(name, color, 24, 24, 27)]);

export const solidDisc = (name: string, tint: Tint) => disc(name, WHITE, rich(tint));
export const paleDisc = (name: string, tint: Tint) => disc(name, TINTS[tint].deep, TINTS[tint].pale);

/** An entry of a feature grid. A name in capitals, such as "VR", is written instead of drawn. */
export const tile = (name: string, tint: Tint): Picture =>
  scene(48, 48, () => [
    clipped(box(1, 1, 46, 46, WHITE, 16), box(0, 0, 48, 48, rich(tint)), faded(0.14, circle(8, 2, 26, WHITE))),
    /^[A-Z]+$/.test(name) ? words(name, 24, 24, 20, WHITE, { bold: true }) : glyph(name, WHITE, 24, 24, 28),
  ]);

/** For the lower rows of a grid, which are too small for a tile. */
export const tinted = (name: string, tint: Tint): Picture => icon(name, rich(tint), 1.08, 36);

/** A dark outline with a dot of colour behind it. */
export const duotone = (name: string, tint: Tint): Picture =>
  scene(32, 32, () => [
    faded(0.55, circle(22, 22, 8, TINTS[tint].light)),
    glyph(`${name}-line`, '#33334D', 16, 16, 30),
  ]);

export const illustration = (name: string, width = 48, height = width): Picture =>
  scene(width, height, () => [art(name, width / 2, height / 2, Math.min(width, height))]);

/** A face of a rating scale that is not the chosen one. */
export const greyed = (name: string): Picture =>
  scene(48, 48, () => [
    '<filter id="grey"><feColorMatrix type="saturate" values="0"/></filter>',
    `<g filter="url(#grey)" opacity=".5">${art(name, 24, 24, 48)}</g>`,
  ]);

/** Words as a picture, on a pill when a ground is given. */
export const label = (text: string, width: number, height: number, color: string, ground?: string): Picture =>
  scene(width, height, () => [
    ground ? box(0, 0, width, height, ground, height / 2) : '',
    words(text, width / 2, height / 2, height * (ground ? 0.52 : 0.9), color, {
      bold: true,
      maxWidth: width * (ground ? 0.8 : 1),
    }),
  ]);

export const medal = (place: number, tint: Tint): Picture =>
  scene(24, 24, () => [
    shape('M6 1h12a3 3 0 0 1 3 3v14l-9 5.5L3 18V4a3 3 0 0 1 3-3z', rich(tint)),
    words(String(place), 12, 10.5, 14, WHITE, { bold: true }),
  ]);

export const tick = (ground: string, radius = 12): Picture =>
  scene(24, 24, () => [box(0, 0, 24, 24, ground, radius), line('M6.5 12.5l3.8 3.8 7.2-8', WHITE, 2.4)]);

export const emptyChoice: Picture = scene(24, 24, () => [circle(12, 12, 11, WHITE, outline('#C8C8D0', 1.6))]);

export const vrBadge: Picture = scene(32, 32, () => [
  circle(16, 16, 15, '#00000066', outline(WHITE, 1.5)),
  words('VR', 16, 16, 14, WHITE, { bold: true }),
]);

export const EDITION_TINTS = { Corvel: 'purple', Dalvy: 'teal', Merrow: 'orange' } as const;
export type Edition = keyof typeof EDITION_TINTS;

const INITIALS: Record<Edition, string> = {
  Corvel: 'M60 48a14 14 0 1 0 0 20',
  Dalvy: 'M40 45h8a13 13 0 0 1 0 26h-8z',
  Merrow: 'M37 70V47l13 15 13-15v23',
};
const DOOR = 'M38 91V68a12 12 0 0 1 24 0v23';

/** The brand's mark: a house that holds the edition's initial. */
export const mark = (edition: Edition, x: number, y: number, size: number) =>
  houseAround(INITIALS[edition], x, y, size, WHITE);

/** For pictures that all editions show: the same house, with a door in place of an initial. */
export const plainMark = (x: number, y: number, size: number, color = WHITE) => houseAround(DOOR, x, y, size, color);

function houseAround(inside: string, x: number, y: number, size: number, color: string): string {
  return moved(
    `translate(${x - size / 2} ${y - size / 2}) scale(${size / 100})`,
    line('M44 10a9 9 0 0 1 12 0l31 26q4 3 4 9v36q0 10-10 10H19Q9 91 9 81V45q0-6 4-9z', color, 9),
    line(inside, color, 9),
  );
}

/** The mark on its edition's colour; `radius` 0 suits the home screens, which round an icon themselves. */
export const logo = (edition: Edition, radius = 23): Picture =>
  scene(100, 100, () => [box(0, 0, 100, 100, rich(EDITION_TINTS[edition]), radius), mark(edition, 50, 49, 56)]);

/** What the icon set lacks, drawn in its manner on its grid of 24. */
export const strokes = (path: string, color = ACCENT): Picture => scene(24, 24, () => [line(path, color, 2)]);
