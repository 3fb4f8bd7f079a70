/*
 * Turns a path below the resource root into the bytes and type of a file. `make` first tries what
 * needs no drawing (films, unsized round views, sounds), then asks `drawingOf` for a picture to
 * rasterize, and turns to `photographOf` when there is none. Drawings and photographs both end as
 * a sharp image that `encode` sizes and writes in the format of the path's ending. `resize` feeds
 * the same `encode` with a file that exists already.
 */
import { readFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import sharp, { type Sharp } from 'sharp';
import { isRecord } from '../../src/core/isRecord';
import type { Banner, Tint } from './addresses';
import { portrait } from './drawing/faces';
import { floorPlan } from './drawing/floorPlan';
import { tile } from './drawing/icons';
import { rasterize } from './drawing/raster';
import { banner } from './drawing/scenes';
import { PHOTO_FOLDER, type Picture, TINTS } from './drawing/svg';
import type { HostedFile } from './hostedFile';
import { BUNDLED } from './pictures/bundled';
import { GRID_ICONS } from './pictures/grids';
import { ICONS } from './pictures/icons';
import { SCENES } from './pictures/scenes';
import type { Size } from './sizeSuffix';
import { SOUNDS } from './sounds';

/**
 * Where two tables share a name the later one wins, so a scene replaces a bundled picture. Being a
 * Map, it finds nothing under names like `constructor`, which a plain object would inherit.
 */
export const NAMED_PICTURES = new Map(Object.entries({ ...BUNDLED, ...ICONS, ...GRID_ICONS, ...SCENES }));

/** The folders in which the app looks for pictures by name. A name means the same picture in each. */
const NAMED = /^\/?(?:(?:lumsey|pellam)\/(?:app|avatar|gif|icon|nav|other)\/+)?([^/]+)$/;

/** Beyond this a drawing goes out as WebP, whatever its name: a banner or a photograph weighs a fraction so. */
const HEAVY_PNG_BYTES = 30_000;

/** Makes the file of a path below the resource root; nothing when there is no such file. */
export async function make(path: string, size: Size | undefined, origin: string): Promise<HostedFile | undefined> {
  if (/^films\/(film-\d|risk-notice)\.mp4$/.test(path))
    return { type: 'video/mp4', body: await original(path.slice('films/'.length)) };
  // Without a size the stored WebP goes out untouched. With one it falls through to
  // `photographOf`, which opens the same original for `encode` to scale.
  const [, round] = /^rounds\/([a-z\d-]+\.webp)$/.exec(path) ?? [];
  if (round && !size) return { type: 'image/webp', body: await original(round) };
  // `hasOwn` keeps an inherited name such as `toString` from being called as a sound.
  const sound = Object.hasOwn(SOUNDS, path) && SOUNDS[path];
  if (sound) return { type: 'audio/wav', body: sound() };

  const picture = drawingOf(path);
  const image = picture ? await rasterize(picture(origin)) : await photographOf(path);
  if (!image) return undefined;
  const file = await encode(image, extname(path), size);
  // The weight is taken after sizing, so a large drawing asked for as a thumbnail can stay PNG.
  // The second `encode` gets no size because the picture has its final one by now; it therefore
  // writes at the default quality of 84.
  const isHeavy = file.type === 'image/png' && file.body.length > HEAVY_PNG_BYTES;
  return isHeavy ? encode(sharp(file.body), '.webp') : file;
}

export function resize({ type, body }: HostedFile, size: Size): Promise<HostedFile> {
  // Turns the pixels by the camera's orientation tag first, since the tag is not written to the
  // result. Whatever is not JPEG comes out as PNG.
  return encode(sharp(body).autoOrient(), type === 'image/jpeg' ? '.jpg' : '.png', size);
}

async function encode(image: Sharp, ending: string, size?: Size): Promise<HostedFile> {
  // A GIF leaves before the size is looked at, so it keeps its dimensions.
  if (ending === '.gif') return { type: 'image/gif', body: await image.toBuffer() };
  // Only a crop has both its sides bounded: a narrow picture blown up to a width would have no end.
  const withoutEnlargement = size?.fit !== 'cover';
  // One side is enough, as sharp derives the other: 80 × 40 at width 20 becomes 20 × 10, and at
  // width 160 it stays 80 × 40. `resize` changes the image in place, so its result needs no
  // assignment.
  if (size?.width || size?.height) image.resize(size.width, size.height, { fit: size.fit, withoutEnlargement });
  const quality = size?.quality ?? 84;
  if (ending === '.jpg') return { type: 'image/jpeg', body: await image.jpeg({ quality }).toBuffer() };
  if (ending === '.webp') return { type: 'image/webp', body: await image.webp({ quality, effort: 0 }).toBuffer() };
  return { type: 'image/png', body: await image.png().toBuffer() };
}

function drawingOf(path: string): Picture | undefined {
  // `Number` turns the whole match into NaN, which the destructuring skips.
  // `plans/3-2-1-8950-1.png` gives 3 rooms, 2 halls, 1 bath, an area of 89.5 and a mirrored plan.
  const plan = /^plans\/(\d)-(\d)-(\d)-(\d{1,8})-([01])\.png$/.exec(path)?.map(Number);
  if (plan) {
    const [, rooms = 1, halls = 0, baths = 0, hundredths = 0, mirrored] = plan;
    return floorPlan({ rooms, halls, baths, area: hundredths / 100 }, mirrored === 1);
  }
  // Fifteen digits stay below 2^53, so `Number` keeps the seed exact and two seeds cannot merge
  // into one face.
  const [, sex, seed] = /^faces\/(male|female)-(\d{1,15})\.png$/.exec(path) ?? [];
  if (sex === 'male' || sex === 'female') return portrait(Number(seed), sex);
  const [, tint, glyph] = /^tiles\/(\w+)\/([\w-]+)\.png$/.exec(path) ?? [];
  // A tint that is not in `TINTS` draws no tile, and as no later pattern fits such a path, the
  // request ends without a file.
  if (isTint(tint) && glyph) return tile(glyph, tint);
  const [, design] = /^banners\/([\w-]+)\.png$/.exec(path) ?? [];
  if (design) return banner(readBanner(design));
  return NAMED_PICTURES.get(NAMED.exec(path)?.[1] ?? '');
}

const isTint = (name: unknown): name is Tint => typeof name === 'string' && Object.hasOwn(TINTS, name);

/**
 * The whole design travels in the file name as base64url JSON, so each field is checked for its
 * type and a wrong one becomes undefined. Text that is not JSON, or not a record, throws.
 */
function readBanner(encoded: string): Banner {
  const design: unknown = JSON.parse(Buffer.from(encoded, 'base64url').toString());
  if (!isRecord(design)) throw new Error('a banner is described by a record');
  const text = (value: unknown) => (typeof value === 'string' ? value : undefined);
  // Bounds the canvas that a path can order: 5 becomes 20, and 4000 becomes 1500.
  const side = (value: unknown) => (typeof value === 'number' ? Math.min(Math.max(value, 20), 1500) : undefined);
  return {
    title: text(design.title),
    subtitle: text(design.subtitle),
    action: text(design.action),
    art: text(design.art),
    tint: isTint(design.tint) ? design.tint : undefined,
    width: side(design.width),
    height: side(design.height),
    lowered: typeof design.lowered === 'number' ? design.lowered : undefined,
  };
}

/** The framings of a photograph of 880 × 660. Each makes two takes: as it is, and mirrored. */
const FRAMINGS = [
  { left: 0, top: 0, width: 880, height: 660 },
  { left: 0, top: 60, width: 740, height: 555 },
  { left: 140, top: 60, width: 740, height: 555 },
  { left: 90, top: 100, width: 700, height: 525 },
];

/** The middle of a round view, where it is hardly bent. */
const AHEAD = { left: 1500, top: 760, width: 860, height: 700 };

async function photographOf(path: string): Promise<Sharp | undefined> {
  // The cut of 860 × 700 shrinks to 222 wide, so about 181 high.
  const [, round] = /^rounds\/ahead\/([a-z\d-]+)\.jpg$/.exec(path) ?? [];
  if (round)
    return sharp(await original(`${round}.webp`))
      .extract(AHEAD)
      .resize(222);

  const [, whole] = /^(?:rounds|films)\/([a-z\d-]+)\.(?:webp|jpg)$/.exec(path) ?? [];
  if (whole) return sharp(await original(`${whole}.webp`));

  // The last digit holds framing and mirroring together: take 5 is the third framing (5 / 2
  // rounded down is 2), mirrored because 5 is odd. Takes 8 and 9 have no framing. A path that fits
  // no pattern makes the index NaN and leaves by the same return.
  const [, name, take] = /^photos\/([a-z]+-\d\d)-(\d)\.jpg$/.exec(path) ?? [];
  const framing = FRAMINGS[Math.floor(Number(take) / 2)];
  if (!framing) return undefined;
  return sharp(await original(`${name}.webp`))
    .extract(framing)
    .flop(Number(take) % 2 === 1)
    .linear([0.96, 0.95, 0.94], [22, 21, 20]) // a brighter, warmer print
    .modulate({ saturation: 1.15 });
}

const original = (name: string) => readFile(join(PHOTO_FOLDER, name));
