/*
 * Composes the larger pictures: banners, posters, backdrops, empty pages, cards and a street map.
 * The inner helpers return pieces of SVG as strings, and the exported pictures hand lists of such
 * pieces to `scene`. Pieces are painted in the order of the list, so a ground comes first and
 * words or glyphs come after what they stand on. Sizes are largely shares of the width and height,
 * which lets one design serve many formats. Nothing is kept between calls.
 */
import type { Banner, Tint } from '../addresses';
import { plainMark } from './icons';
import {
  art,
  box,
  CREAM,
  circle,
  clipped,
  faded,
  fading,
  GREY,
  glyph,
  INK,
  line,
  moved,
  outline,
  type Picture,
  photograph,
  rich,
  scene,
  shape,
  soft,
  TINTS,
  WHITE,
  words,
} from './svg';

const BOLD = { bold: true };

/** Blocks of flats standing on the line `y`, between `x` and `x + width`. */
function skyline(x: number, y: number, width: number, height: number, color: string): string {
  // Shares of `height`, repeated from the start when there are more blocks than entries. The
  // fourth block is the first to reach the full height.
  const heights = [0.45, 0.7, 0.52, 1, 0.62, 0.84, 0.4, 0.66];
  // Blocks are about 0.4 of the height wide, and there are at least three. A width of 351 and a
  // height of 42 give 351 / 16.8, rounded to 21 blocks.
  const count = Math.max(3, Math.round(width / (height * 0.4)));
  const step = width / count;
  const blocks = Array.from({ length: count }, (_, i) => {
    const left = x + i * step;
    const top = y - height * (heights[i % heights.length] ?? 1);
    const pane = step * 0.16;
    // The outline covers 0.9 of a step, so a gap of a tenth parts neighbouring blocks.
    let path = `M${left} ${y}V${top}h${step * 0.9}V${y}z`;
    // Windows sit two in a row, with rows two panes apart, and stop above the ground. `width` must
    // be above 0: with a pane of 0 the row would never advance.
    for (let row = top + pane * 1.3; row < y - pane * 2; row += pane * 2) {
      // Each pane runs the opposite way round from the block's outline, so the default fill rule
      // cuts it out as a hole and the ground shows through.
      for (const column of [0.2, 0.54]) path += `M${left + step * column} ${row}v${pane}h${pane}v${-pane}z`;
    }
    return path;
  });
  // One path for all blocks, so the whole skyline takes a single fill.
  return shape(blocks.join(''), color);
}

function sparkle(x: number, y: number, size: number, color: string): string {
  // Four curves from tip to tip, all bent towards the centre, which makes a star with four hollow
  // sides. `size` is the distance from centre to tip.
  return shape(
    `M${x} ${y - size}Q${x} ${y} ${x + size} ${y}Q${x} ${y} ${x} ${y + size}Q${x} ${y} ${x - size} ${y}Q${x} ${y} ${x} ${y - size}`,
    color,
  );
}

/** A coloured ground for white words. */
export function ground(width: number, height: number, tint: Tint, radius = 0): string {
  // The shorter side sets the size of the decoration, so it keeps its proportions on wide and
  // upright grounds. At 351 × 100 the first circle has a radius of 62 around (321, 10) and runs
  // over the top and right edges, where it is cut off.
  const unit = Math.min(width, height);
  return clipped(
    box(0, 0, width, height, WHITE, radius),
    box(0, 0, width, height, rich(tint)),
    faded(0.1, circle(width - unit * 0.3, unit * 0.1, unit * 0.62, WHITE)),
    faded(0.07, circle(unit * 0.1, height, unit * 0.5, WHITE), skyline(0, height, width, unit * 0.42, WHITE)),
  );
}

/** An illustration with a halo and a few sparkles. */
export function hero(name: string, x: number, y: number, size: number, halo = '#FFFFFF38'): string {
  // All distances are shares of `size`. The sparkles reach furthest, about 0.82 of `size` to
  // either side of `x`, so callers have to leave that much room.
  return [
    circle(x, y, size * 0.66, halo),
    art(name, x, y, size),
    sparkle(x - size * 0.72, y - size * 0.36, size * 0.1, '#FFD45C'),
    sparkle(x + size * 0.68, y - size * 0.5, size * 0.07, '#FFD45C'),
    sparkle(x + size * 0.72, y + size * 0.34, size * 0.09, '#FFD45C'),
  ].join('');
}

export function button(
  text: string,
  x: number,
  y: number,
  width: number,
  height: number,
  fill: string,
  color: string,
): string {
  // `x` and `y` are the button's centre. The radius of half the height makes round ends, and long
  // words are held to 0.86 of the width.
  return (
    box(x - width / 2, y - height / 2, width, height, fill, height / 2) +
    words(text, x, y, height * 0.44, color, { bold: true, maxWidth: width * 0.86 })
  );
}

/** Words at the left and an illustration at the right; upright, they stand above each other. */
export function banner(
  { title, subtitle, action, tint = 'purple', art: name, width = 351, height = 100, lowered = 0 }: Banner,
  radius = 0,
): Picture {
  // A square still counts as a flat banner. `lowered` is not passed on, so it moves nothing in a
  // poster.
  if (height > width) return poster({ title, subtitle, action, tint, art: name, width, height }, radius);
  return scene(width, height, () => {
    // At 351 × 100 this is 62, from the height; the share of the width only takes over in narrower
    // formats.
    const size = Math.min(height * 0.62, width * 0.27);
    // The title's size, from which the subtitle, the button and the gaps between them follow. It
    // is smaller with an action, to make room for the button: 21 in place of about 25 at 351 ×
    // 100.
    const type = Math.min(height * (action ? 0.21 : 0.27), width * 0.072);
    // Keeps the words clear of the illustration. At 351 × 100 they end by 234, while the leftmost
    // sparkle begins near 240. Without an illustration they may use 0.88 of the width.
    const left = { left: true, maxWidth: width * 0.88 - (name ? size * 1.55 : 0) };
    const x = width * 0.06;
    // The title's line. It moves up for each line below it, so that the group as a whole stays
    // near the middle. With subtitle and action at 351 × 100 the title stands at 24, the subtitle
    // at 49 and the button at 77.
    const y = height / 2 + lowered - (subtitle ? type * 0.55 : 0) - (action ? type * 0.68 : 0);
    // The button grows with its words, as it starts at the left edge of the title and has no fixed
    // width. Four characters at a type of 21 make it about 69 wide.
    const pill = type * (0.52 * (action?.length ?? 0) + 1.2);
    return [
      ground(width, height, tint, radius),
      name ? hero(name, width * 0.96 - size * 0.75, height / 2, size) : '',
      title ? words(title, x, y, type, WHITE, { ...left, bold: true }) : '',
      subtitle ? words(subtitle, x, y + type * 1.2, type * 0.56, '#FFFFFFE6', left) : '',
      action
        ? button(action, x + pill / 2, y + type * (subtitle ? 2.5 : 1.5), pill, type * 1.1, WHITE, TINTS[tint].deep)
        : '',
    ];
  });
}

function poster(
  { title, subtitle, action, tint = 'purple', art: name, width = 250, height = 305 }: Banner,
  radius: number,
): Picture {
  // Keeps the content together on very tall formats: at 375 × 812 it is spread over the upper 600
  // and only the ground goes on below. At 250 × 305 the full height is used.
  const span = Math.min(height, width * 1.6);
  return scene(width, height, () => [
    ground(width, height, tint, radius),
    title ? words(title, width / 2, span * 0.13, width * 0.096, WHITE, { bold: true, maxWidth: width * 0.86 }) : '',
    subtitle ? words(subtitle, width / 2, span * 0.23, width * 0.054, WHITE, { maxWidth: width * 0.86 }) : '',
    name ? hero(name, width / 2, span * 0.53, width * 0.38) : '',
    action ? button(action, width / 2, span * 0.87, width * 0.68, width * 0.16, CREAM, TINTS[tint].deep) : '',
  ]);
}

/**
 * Without words a banner is just its ground and the illustration, if one is named. An upright
 * backdrop takes the poster's layout, with the illustration in the middle of the width.
 */
export const backdrop = (width: number, height: number, tint: Tint, name?: string): Picture =>
  banner({ width, height, tint, art: name });

/** A pale ground for dark words, with an illustration at the right when one is named. */
export const paleBackdrop = (width: number, height: number, tint: Tint, name?: string): Picture =>
  scene(width, height, () => {
    // At 375 × 200 the width decides, with 82.5 against 92. The skyline below fills the right half
    // only, under the illustration.
    const size = Math.min(height * 0.46, width * 0.22);
    return [
      box(0, 0, width, height, fading(tint)),
      faded(0.1, skyline(width * 0.5, height, width * 0.5, Math.min(height, width) * 0.5, TINTS[tint].light)),
      name ? hero(name, width - size * 0.95, height * 0.42, size, '#FFFFFF90') : '',
    ];
  });

/** The ground of a tile whose caption the app writes: an illustration at `artY`, over a pale skyline. */
export const tileGround = (
  width: number,
  height: number,
  tint: Tint,
  name: string,
  artY: number,
  size: number,
): Picture =>
  scene(width, height, () => [
    box(0, 0, width, height, fading(tint)),
    faded(0.22, skyline(0, height, width, 24, TINTS[tint].light)),
    hero(name, width / 2, artY, size, '#FFFFFF90'),
  ]);

export const plain = (width: number, height: number, fill: string, radius = 0): Picture =>
  scene(width, height, () => [box(0, 0, width, height, fill, radius)]);

/**
 * `shade` is the opacity of the dark layer over the photograph, from 0 for none to 1 for a covered
 * picture.
 */
export const photoScene = (name: string, width: number, height: number, shade = 0): Picture =>
  scene(width, height, () => [
    photograph(name, 0, 0, width, height),
    faded(shade, box(0, 0, width, height, '#14132B')),
  ]);

/** An illustration that stands free on the page. */
export const vignette = (name: string, width: number, height: number, tint: Tint = 'purple'): Picture =>
  scene(width, height, () => [
    hero(name, width / 2, height / 2, Math.min(width, height) * 0.6, `${TINTS[tint].pale}B0`),
  ]);

/** A quiet street with one house, 230 × 180, and a bubble that says what is missing. */
function street(bubble: string): string {
  // Drawn at fixed coordinates, so callers scale and move the result as one group. The order
  // counts: the chimney comes before the roof, which hides its foot, and the glyph comes after its
  // bubble.
  return [
    '<ellipse cx="115" cy="152" rx="100" ry="13" fill="#706EF614"/>',
    skyline(28, 150, 176, 92, '#706EF61C'),
    line('M30 46h26M40 38h24M182 92h22', '#706EF624', 6),
    box(78, 96, 74, 56, WHITE, 4, outline('#C9C8FB', 2)),
    box(134, 66, 9, 20, '#B4B3FA', 2),
    `<path d="M70 99l45-36 45 36z" fill="#9C9AFF" ${outline('#9C9AFF', 6)} stroke-linejoin="round"/>`,
    circle(115, 86, 5, WHITE),
    box(90, 116, 20, 36, '#B4B3FA', 3),
    box(120, 116, 20, 17, '#FFE3A3', 3),
    line('M130 116v17M120 124.5h20', WHITE, 1.5),
    circle(54, 126, 13, '#C9C8FB'),
    line('M54 128v23', '#9C9AFF', 2.5),
    circle(172, 143, 9, '#C9C8FB'),
    circle(183, 146, 6, '#DAD9FC'),
    shape('M160 58l-3 13 14-8z', '#8886F9'),
    circle(172, 44, 20, rich('purple')),
    glyph(bubble, WHITE, 172, 44, 22),
  ].join('');
}

export const emptyState = (bubble: string, width = 230, height = 180): Picture =>
  scene(width, height, () => {
    // The largest scale at which the whole street fits; what is left over is split evenly between
    // opposite sides. At 460 × 270 the scale is 1.5, so the street is 345 wide with 57.5 free at
    // the left and right.
    const scale = Math.min(width / 230, height / 180);
    return [
      moved(`translate(${(width - 230 * scale) / 2} ${(height - 180 * scale) / 2}) scale(${scale})`, street(bubble)),
    ];
  });

/** A whole page that is one big button. */
export const invitation = (bubble: string, title: string, subtitle: string, action: string): Picture =>
  scene(375, 600, () => [
    moved('translate(60 90) scale(1.1)', street(bubble)),
    words(title, 187.5, 316, 18, INK, BOLD),
    words(subtitle, 187.5, 346, 13, GREY),
    button(action, 187.5, 404, 170, 40, rich('purple'), WHITE),
  ]);

/** Stands in for a missing cover; lists crop it, so all that matters is near the middle. */
export const missingCover = (caption: string): Picture =>
  scene(260, 180, () => [
    box(0, 0, 260, 180, '#F0F0F8'),
    skyline(0, 180, 260, 64, '#E8E8F4'),
    plainMark(130, 74, 56, '#C3C2E2'),
    words(caption, 130, 126, 17, '#A9A8CC'),
  ]);

/**
 * The order is fixed, as the cards take the entries apart by position. The first is the name of a
 * glyph and not a character to print.
 */
export type Point = [glyph: string, title: string, text: string];

/** A heading over a column of cards. */
export const pointList = (width: number, height: number, tint: Tint, heading: string, points: Point[]): Picture =>
  scene(width, height, () => {
    // An empty heading gives its space to the cards, and its layer is then an empty string, which
    // draws nothing.
    const top = heading ? 62 : 12;
    // The share of one card and the gap of 8 below it. At a height of 400 with a heading and four
    // points it is (400 - 62 - 6) / 4 = 83, so cards are 75 high and start at 62, 145, 228 and
    // 311.
    const step = (height - top - 6) / points.length;
    return [
      box(0, 0, width, height, soft(tint)),
      heading && words(heading, width / 2, 33, 20, TINTS[tint].deep, BOLD),
      ...points.flatMap(([name, title, text], i) => {
        // The middle of the card, without its gap. The first card of that example has it at 99.5,
        // with the title 10 above and the text 11 below.
        const y = top + step * i + (step - 8) / 2;
        return [
          box(14, top + step * i, width - 28, step - 8, WHITE, 10),
          circle(48, y, 20, rich(tint)),
          glyph(name, WHITE, 48, y, 22),
          words(title, 80, y - 10, 15, INK, { bold: true, left: true }),
          words(text, 80, y + 11, 12, '#777777', { left: true, maxWidth: width - 104 }),
        ];
      }),
    ];
  });

/** A white card with a heading over a row of points. */
export const pointRow = (width: number, height: number, heading: string, points: Point[]): Picture =>
  scene(width, height, () => [
    box(12, 8, width - 24, height - 16, WHITE, 12),
    words(heading, width / 2, height * 0.21, 17, INK, BOLD),
    ...points.flatMap(([name, title, text], i) => {
      // The middle of the point's column. A width of 351 with three points gives columns of about
      // 106 and centres near 69, 176 and 282.
      const x = 16 + ((width - 32) / points.length) * (i + 0.5);
      // Title and text hang at fixed distances below this line, so the card needs enough height.
      // At 150 the circle is centred at 72 and the text at 127, while the card ends at 142.
      const y = height * 0.48;
      return [
        circle(x, y, 22, TINTS.purple.pale),
        glyph(name, TINTS.purple.deep, x, y, 24),
        words(title, x, y + 37, 13, INK, BOLD),
        words(text, x, y + 55, 10, GREY),
      ];
    }),
  ]);

/** The frame behind a cover, of which a band with words shows below it. */
export const coverBand = (width: number, height: number, band: number, text: string): Picture =>
  scene(width, height, () => [
    box(0, 0, width, height, rich('purple'), 5),
    words(text, width / 2, height - band / 2, band * 0.52, WHITE, { bold: true, maxWidth: width - 10 }),
  ]);

/** A pale piece of a street map. */
export const streetMap = (width: number, height: number): Picture =>
  scene(width, height, () => [
    box(0, 0, width, height, '#F1F3F9'),
    faded(
      0.9,
      box(232, 8, 50, 30, '#DDF0E0', 5),
      box(160, 62, 52, 40, '#DDF0E0', 5),
      line('M372 20C320 40 330 80 270 120', '#D3E6FA', 16),
      line('M0 66 360 40M140-5l14 120M218-5l8 120M292-5l6 70', WHITE, 6),
      line('M146 24l76-5M185 52V0M226 84l70-6M60 62l6 50', WHITE, 2.5),
    ),
  ]);

/** An open red envelope: a pale letter above for the amount, the flap below, and a cross at the top right. */
export const redEnvelope: Picture = scene(300, 350, () => [
  box(24, 120, 252, 226, '#D5352B', 18),
  box(44, 40, 212, 200, '#FFF6E0', 12),
  box(52, 48, 196, 184, 'none', 8, outline('#F5D9A0')),
  shape('M24 176q126 56 252 0v152q0 18-18 18H42q-18 0-18-18z', '#EA4B38'),
  line('M25 176q125 56 250 0', '#FFD9A0', 2),
  circle(277, 23, 13, '#00000040', outline(WHITE, 1.5)),
  line('M272 18l10 10m0-10-10 10', WHITE, 1.8),
]);

/** One side of an identity card, as a hint of what to photograph. */
export const identityCard = (name: string): Picture =>
  scene(160, 100, () => [
    box(0, 0, 160, 100, '#F3F3FE', 8),
    glyph(name, '#D5D4FA', 120, 46, 50),
    line('M20 28h44M20 44h60M20 60h52M20 80h110', '#E0DFFB', 6),
  ]);
