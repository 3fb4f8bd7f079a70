import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Font, parse } from 'opentype.js';
import type { Tint } from '../addresses';

/** Sizes are in points. More than one frame makes an animation. */
export interface Drawing {
  width: number;
  height: number;
  frames: string[];
}

/** A table row costs nothing until somebody asks for its picture. */
export type Picture = (origin: string) => Drawing;

export const PHOTO_FOLDER = join(__dirname, '../../photos');

export const ACCENT = '#706EF6';
export const WHITE = '#FFFFFF';
export const INK = '#333333';
export const GREY = '#999999';
export const PALE = '#CCCCCC';
export const RED = '#F75151';
export const ORANGE = '#FF8D0B';
export const GOLD = '#FFB930';
export const GREEN = '#1FB877';
export const BROWN = '#6B4514';
export const CREAM = '#FFE9BD';

export const TINTS: Record<Tint, { light: string; deep: string; pale: string }> = {
  purple: { light: '#9C9AFF', deep: '#625FF0', pale: '#E6E5FF' },
  blue: { light: '#6DBBFF', deep: '#3380F5', pale: '#DDECFF' },
  teal: { light: '#52DCD2', deep: '#12AAB8', pale: '#D8F5F4' },
  green: { light: '#62DCA0', deep: '#18AE6E', pale: '#DCF5E8' },
  gold: { light: '#FFD45C', deep: '#F9A11B', pale: '#FFEFCC' },
  orange: { light: '#FFB061', deep: '#FF7426', pale: '#FFE7D3' },
  red: { light: '#FF8468', deep: '#EE3F3A', pale: '#FFE1DC' },
  pink: { light: '#FF92B6', deep: '#F2508A', pale: '#FFE2EC' },
  night: { light: '#4A4884', deep: '#22214A', pale: '#E7E8F0' },
};

/** Fills: a tint's full gradient, its pale one, and its pale colour fading down into white. */
export const rich = (tint: Tint) => `url(#rich-${tint})`;
export const soft = (tint: Tint) => `url(#soft-${tint})`;
export const fading = (tint: Tint) => `url(#fading-${tint})`;

const gradient = (id: string, from: string, to: string, x2: number) =>
  `<linearGradient id="${id}" x2="${x2}" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

const GRADIENTS = Object.entries(TINTS)
  .flatMap(([tint, { light, deep, pale }]) => [
    gradient(`rich-${tint}`, light, deep, 1),
    gradient(`soft-${tint}`, pale, `${pale}70`, 1),
    gradient(`fading-${tint}`, pale, WHITE, 0),
  ])
  .join('');

export function toSvg({ width, height }: Drawing, frame: string, scale: number): Buffer {
  const size = `width="${Math.round(width * scale)}" height="${Math.round(height * scale)}"`;
  return Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" ${size} viewBox="0 0 ${width} ${height}"><defs>${GRADIENTS}</defs>${frame}</svg>`,
  );
}

/** A still picture of the given layers, the lowest first. */
export function scene(width: number, height: number, layers: (origin: string) => string[]): Picture {
  return (origin) => ({ width, height, frames: [layers(origin).join('')] });
}

/** A loop of twelve frames; `phase` runs from 0 to 1. */
export function animation(width: number, height: number, layers: (phase: number) => string[]): Picture {
  return () => ({ width, height, frames: Array.from({ length: 12 }, (_, i) => layers(i / 12).join('')) });
}

export const box = (x: number, y: number, width: number, height: number, fill: string, radius = 0, more = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}" ${more}/>`;

export const circle = (x: number, y: number, radius: number, fill: string, more = '') =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" ${more}/>`;

export const shape = (path: string, fill: string) => `<path d="${path}" fill="${fill}"/>`;

export const outline = (color: string, width = 1) => `stroke="${color}" stroke-width="${width}"`;

export const line = (path: string, color: string, width = 1, more = '') =>
  `<path d="${path}" fill="none" ${outline(color, width)} stroke-linecap="round" stroke-linejoin="round" ${more}/>`;

export const faded = (opacity: number, ...layers: string[]) => `<g opacity="${opacity}">${layers.join('')}</g>`;

export const moved = (transform: string, ...layers: string[]) => `<g transform="${transform}">${layers.join('')}</g>`;

export function clipped(outlineShape: string, ...layers: string[]): string {
  const id = `clip-${Buffer.from(outlineShape).toString('hex')}`;
  return `<clipPath id="${id}">${outlineShape}</clipPath><g clip-path="url(#${id})">${layers.join('')}</g>`;
}

/** One of the photographs, filling the given frame. It is put in when the drawing is turned into pixels. */
export function photograph(name: string, x: number, y: number, width: number, height: number): string {
  return `<image x="${x}" y="${y}" width="${width}" height="${height}" preserveAspectRatio="xMidYMid slice" href="photo:${name}"/>`;
}

/** A one-colour icon around the given centre: the filled form, unless the name ends in "-line". */
export function glyph(name: string, color: string, x: number, y: number, size: number): string {
  const body = iconOf('mingcute', name.endsWith('-line') ? name : `${name}-fill`);
  return moved(
    `translate(${x - size / 2} ${y - size / 2}) scale(${size / 24})`,
    body.replaceAll('currentColor', color),
  );
}

/** A coloured illustration around the given centre. */
export function art(name: string, x: number, y: number, size: number): string {
  return moved(
    `translate(${x - size / 2} ${y - size / 2}) scale(${size / 32})`,
    OWN_ART[name]?.() ?? iconOf('fluent-emoji-flat', name),
  );
}

/** In place of the set's own, whose envelope is square and whose money is dollars. */
const OWN_ART: Record<string, () => string> = {
  'red-envelope': () =>
    box(5, 1, 22, 30, '#E5352B', 3.5) +
    shape('M5 4.5Q5 1 8.5 1h15Q27 1 27 4.5V11q-11 7-22 0z', '#FF5F45') +
    circle(16, 14.5, 5, '#FFD45C') +
    words('¥', 16, 14.4, 7.5, '#D5352B', { bold: true }),
  'money-bag': () =>
    shape('M12 9 9.5 3.5Q9 2 11 2l5 1 5-1q2 0 1.5 1.5L20 9z', '#F9A11B') +
    shape('M12 9h8q9 6 9 14 0 7-8 7H11q-8 0-8-7 0-8 9-14z', rich('gold')) +
    box(10.5, 7.6, 11, 2.6, '#E5352B', 1.3) +
    words('¥', 16, 20, 14, WHITE, { bold: true }),
};

export interface Lettering {
  bold?: boolean;
  /** `x` is the left edge; otherwise it is the middle. */
  left?: boolean;
  /** Longer words are set smaller. */
  maxWidth?: number;
}

/** One line of words as outlines, so that no font of the machine is needed. `y` is the line's middle. */
export function words(text: string, x: number, y: number, size: number, color: string, how: Lettering = {}): string {
  const font = fontOf(how.bold ? 700 : 400);
  const em = font.unitsPerEm;
  let pen = 0;
  const letters = [...text].map((character) => {
    const letter = font.charToGlyph(character);
    // Rounded to whole units, a -0.5 would lose its sign and run into the figure before it.
    const path = letter.getPath(pen, 0, em).toPathData(1);
    pen += letter.advanceWidth ?? em;
    return shape(path, color);
  });
  const scale = Math.min(size / em, (how.maxWidth ?? Number.POSITIVE_INFINITY) / pen);
  const start = how.left ? x : x - (pen * scale) / 2;
  return moved(`translate(${start} ${y + em * scale * 0.38}) scale(${scale})`, ...letters);
}

const fonts = new Map<number, Font>();

function fontOf(weight: number): Font {
  const file = `@fontsource/noto-sans-sc/files/noto-sans-sc-chinese-simplified-${weight}-normal.woff`;
  const font =
    fonts.get(weight) ?? parse(new Uint8Array(readFileSync(require.resolve(file))).buffer, { lowMemory: true });
  fonts.set(weight, font);
  return font;
}

function iconOf(set: 'mingcute' | 'fluent-emoji-flat', name: string): string {
  const icons: Record<string, { body?: string } | undefined> = require(`@iconify-json/${set}/icons.json`).icons;
  const body = icons[name]?.body;
  if (!body) throw new Error(`the set ${set} has no icon "${name}"`);
  return body;
}
