import { OWN_ORIGIN } from '../origin';
import { inTurn } from '../seed/chance';

// An address says all that is needed to draw its picture and has no query, since the app appends size suffixes.
// A `seed` is any whole number from 0 up, such as a record's place in its list: the same seed, the same picture.

export const FILES = `${OWN_ORIGIN}/files`;

/** How many photographs `backend/photos` holds of each subject. */
export const PHOTO_COUNTS = {
  living: 32,
  bedroom: 22,
  kitchen: 8,
  bath: 8,
  dining: 8,
  child: 7,
  study: 6,
  bare: 6,
  building: 12,
  garden: 6,
  shop: 6,
  office: 6,
  project: 8,
} as const;
export type Subject = keyof typeof PHOTO_COUNTS;

/** Each photograph is served in this many takes, mirrored and framed differently. */
const TAKES = 8;
const FILM_COUNT = 5;

export interface Layout {
  rooms: number;
  halls: number;
  baths: number;
  /** In square metres. */
  area: number;
}

export interface HousePhoto {
  subject: Subject;
  /** "客厅", "餐厅", "卧室", "厨房" or "卫生间". */
  kind: string;
  /** Tells rooms of one kind apart: "主卧", "次卧", "儿童房", "书房". */
  name: string;
  url: string;
}

export function photo(subject: Subject, seed: number): string {
  const count = PHOTO_COUNTS[subject];
  const number = String((seed % count) + 1).padStart(2, '0');
  return `${FILES}/photos/${subject}-${number}-${(seed + Math.floor(seed / count)) % TAKES}.jpg`;
}

/**
 * The covers of homes, which are dealt in turn. The pale living rooms (up to 16) look alike, so they stand far apart.
 * Their number is prime, so that a list of every second or tenth home still goes through all of them.
 */
// biome-ignore format: a living room by its number, or a bedroom
const COVERS: (number | { bedroom: number })[] = [
  17, 18, 21, { bedroom: 15 }, 20, 24, 5, 19, 25, { bedroom: 16 }, 32, 29, 26, 8, { bedroom: 22 },
  28, 27, 22, { bedroom: 19 }, 31, 1, 30, { bedroom: 21 }, 23, 11, { bedroom: 17 }, 14, { bedroom: 20 }, 9,
];

/** One photograph for each room of the house. The first is its cover. */
export function housePhotos(seed: number, { rooms, halls, baths }: Omit<Layout, 'area'>, isBare = false): HousePhoto[] {
  const cover = inTurn(COVERS, seed);
  const [lead, number] = typeof cover === 'number' ? ['living', cover] : ['bedroom', cover.bedroom];
  const round = Math.floor(seed / COVERS.length);
  const shot = (subject: Subject, kind: string, name = kind, offset = 0): HousePhoto => {
    const first = subject === lead ? number - 1 + round * PHOTO_COUNTS[subject] : scatter(seed, subject.length);
    return { subject, kind, name, url: photo(subject, first + offset) };
  };
  const bedrooms = [
    shot('bedroom', '卧室', '主卧'),
    shot('bedroom', '卧室', '次卧', 5),
    shot('child', '卧室', '儿童房'),
    shot('study', '卧室', '书房'),
    shot('bedroom', '卧室', '客卧', 9),
  ].slice(0, Math.max(rooms, 1));
  const shared = [shot('living', '客厅'), shot('dining', '餐厅')].slice(0, halls);
  const wet = [shot('kitchen', '厨房'), shot('bath', '卫生间'), shot('bath', '卫生间', '主卫', 3)].slice(0, baths + 1);
  const photos = [...shared, ...bedrooms, ...wet];
  if (isBare) return barePhotos(seed, photos);
  const place = photos.findIndex(({ subject }) => subject === lead);
  return [...photos.splice(Math.max(place, 0), 1), ...photos];
}

/** Bare concrete shows neither a kitchen nor whose room it will be, so only halls and plain bedrooms are taken. */
function barePhotos(seed: number, furnished: HousePhoto[]): HousePhoto[] {
  return furnished
    .filter(({ subject }) => ['living', 'dining', 'bedroom'].includes(subject))
    .map((room, i) => ({ ...room, subject: 'bare', url: photo('bare', seed + i) }));
}

/** Photographs of a shop or an office. The first is its cover. */
export function premisesPhotos(seed: number, isShop: boolean): { name: string; url: string }[] {
  const subject = isShop ? 'shop' : 'office';
  // The seed deals the four kinds of premises in turn, so neighbours in one list are four apart.
  const first = Math.floor(seed / 4);
  // Of six photographs of shops, the first three are fronts; of offices, every third is a meeting room.
  const nameOf = (n: number) => (isShop ? (n % 6 < 3 ? '门头' : '店内') : n % 3 === 1 ? '会议室' : '办公区');
  return [
    ...(isShop ? [first, first + 3] : [first, first + 1, first + 2]).map((n) => ({
      name: nameOf(n),
      url: photo(subject, n),
    })),
    { name: '楼栋外观', url: photo('building', seed) },
    { name: '周边环境', url: photo('garden', seed) },
  ];
}

/** Buildings and gardens in turn. The first is the estate's cover. */
export function estatePhotos(seed: number, count = 5): string[] {
  return Array.from({ length: count }, (_, i) => photo(i % 2 ? 'garden' : 'building', seed + Math.floor(i / 2) * 5));
}

export function floorPlan({ rooms, halls, baths, area }: Layout, seed = 0): string {
  return `${FILES}/plans/${rooms}-${halls}-${baths}-${Math.round(area * 100)}-${seed % 2}.png`;
}

/** The seeds of agents' portraits lie below this one. From it on they are customers', who dress differently. */
export const FIRST_CUSTOMER_FACE = 200;

/** A drawn portrait, 240 × 240. */
export function face(seed: number, sex: 'male' | 'female'): string {
  return `${FILES}/faces/${sex}-${seed}.png`;
}

export interface RoundView {
  name: string;
  /** An equirectangular picture of 4096 × 2048. */
  url: string;
  /** What lies straight ahead in it, as a small flat picture. */
  preview: string;
}

/** The stops of a tour through a home. */
export function roundViews(seed: number): RoundView[] {
  return [
    roundView('客厅', `${1 + (seed % 4)}-living`),
    roundView('卧室', `${5 + (seed % 2)}-bedroom`),
    roundView('餐厅', '7-dining'),
    roundView('厨房', '8-kitchen'),
  ];
}

/** The stops of a tour through the grounds of an estate. Estates begin it at different ones. */
export function groundsViews(seed: number): RoundView[] {
  const stops = [roundView('中庭花园', '9-court'), roundView('景观水池', '10-pond'), roundView('林荫步道', '11-walk')];
  return stops.map((_, i) => inTurn(stops, scatter(seed, 0) + i));
}

function roundView(name: string, file: string): RoundView {
  return { name, url: `${FILES}/rounds/round-${file}.webp`, preview: `${FILES}/rounds/ahead/round-${file}.jpg` };
}

/** An upright film with its first frame: seeds 0 to 2 walk through a home, 3 and 4 look at a building. */
export function film(seed: number) {
  const name = `${FILES}/films/film-${(seed % FILM_COUNT) + 1}`;
  return { url: `${name}.mp4`, poster: `${name}.jpg`, seconds: 12, width: 540, height: 960 };
}

export type Tint = 'purple' | 'blue' | 'teal' | 'green' | 'gold' | 'orange' | 'red' | 'pink' | 'night';

export interface Banner {
  /** Left out, the banner is only a ground for words that the app draws itself. */
  title?: string;
  subtitle?: string;
  /** Words on a button. */
  action?: string;
  tint?: Tint;
  /** An illustration of the set fluent-emoji-flat: "house-with-garden", "wrapped-gift", "key". */
  art?: string;
  /** In points; 351 × 100 unless given. Taller than wide makes a poster. */
  width?: number;
  height?: number;
  /** How far the words stand below the middle, where the app lays its own header over the banner. */
  lowered?: number;
}

export function banner(design: Banner): string {
  return `${FILES}/banners/${Buffer.from(JSON.stringify(design)).toString('base64url')}.png`;
}

/** An icon of a feature grid: a glyph of the set mingcute ("home-3", "calculator") on a coloured tile. */
export function tileIcon(glyph: string, tint: Tint): string {
  return `${FILES}/tiles/${tint}/${glyph}.png`;
}

/** Neighbouring seeds get unrelated numbers, so that a list shows no pattern. */
function scatter(seed: number, salt: number): number {
  const mixed = Math.imul(seed + 1 + salt * 7919, 0x9e3779b1);
  return Math.imul(mixed ^ (mixed >>> 15), 0x85ebca6b) >>> 12;
}
