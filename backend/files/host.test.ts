/*
 * Starts one brokerage server for the whole run and asks it for files over real HTTP, so routing,
 * size suffixes, drawing and headers are tried together. Addresses come from three places: names
 * found in the app's source, the picture tables, and the functions that make the seed's addresses.
 * The later tests pin down photo sizes, byte ranges, the etag answer and the record of missing
 * paths. The tests only read files, so they can share the server.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import sharp from 'sharp';
import { OWN_ORIGIN } from '../origin';
import { type RunningBrokerage, startBrokerage } from '../server';
import {
  banner,
  estatePhotos,
  face,
  film,
  floorPlan,
  groundsViews,
  housePhotos,
  PHOTO_COUNTS,
  photo,
  roundViews,
  type Subject,
  tileIcon,
} from './addresses';
import { missingFilesOf } from './host';
import { NAMED_PICTURES } from './studio';

let running: RunningBrokerage;
beforeAll(async () => {
  running = await startBrokerage({ quiet: true });
});
afterAll(() => running.close());

/**
 * Seed addresses carry OWN_ORIGIN, which is cut off here so that the request goes to the port of
 * the running server. Addresses that already start with a slash pass unchanged.
 */
const get = (address: string, headers?: Record<string, string>) =>
  fetch(running.origin + address.replace(OWN_ORIGIN, ''), { headers });
const pictureAt = async (address: string) => sharp(Buffer.from(await (await get(address)).arrayBuffer()));

/**
 * Gathers the failures instead of stopping at the first, so a failed comparison with an empty list
 * prints the addresses at fault. An answer of zero bytes counts as a failure too.
 */
async function unanswered(addresses: string[]) {
  const failed: string[] = [];
  for (const address of addresses) {
    const answer = await get(address);
    if (!answer.ok || (await answer.arrayBuffer()).byteLength === 0) failed.push(address);
  }
  return failed;
}

test('every picture and sound that the app names is answered', async () => {
  const app = join(__dirname, '../../src');
  const names = readdirSync(app, { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.tsx?$/.test(file) && !file.startsWith('platform'))
    .flatMap((file) => readFileSync(join(app, file), 'utf8').split('\n'))
    .filter((line) => !/require\(|^\s*(\/\/|\/?\*)/.test(line))
    .flatMap(
      (line) =>
        line.match(/(?<=['"`/]|_URL\w*\})((faces|films|photos|plans)\/|[a-zA-Z])[\w-]+\.(png|jpg|gif|mp3)\b/g) ?? [],
    )
    .filter((name) => !name.startsWith('emoji_'));

  // Guards the scan itself: if the patterns above stopped matching, the list would be empty and
  // the next check would pass without asking for anything.
  expect(names).toContain('default_estate.png');
  expect(
    await unanswered([...new Set(names)].filter((name) => !NAMED_PICTURES.has(name)).map((name) => `/files/${name}`)),
  ).toEqual([]);
});

test('every picture of the tables can be drawn, and none is blank', async () => {
  const blank = await Promise.all(
    [...NAMED_PICTURES.keys()].map(async (name) => {
      const pixels = await (await pictureAt(`/files/lumsey/icon/${name}?imageView2/2/w/32`))
        .ensureAlpha()
        .raw()
        .toBuffer();
      // Raw pixels are four bytes each once the alpha channel is ensured, so indexes 3, 7, 11 and
      // so on hold opacity. One value above zero is enough to prove that something was drawn.
      return pixels.some((value, i) => i % 4 === 3 && value > 0) ? [] : [name];
    }),
  );
  expect(blank.flat()).toEqual([]);
});

test('every kind of address that the seed is given leads to a file', async () => {
  const layout = { rooms: 5, halls: 2, baths: 3, area: 188.35 };
  const addresses = [
    ...Object.entries(PHOTO_COUNTS).map(([subject, count]) => photo(subject as Subject, count - 1)),
    ...housePhotos(899, layout).map(({ url }) => url),
    ...estatePhotos(39),
    ...[...roundViews(3), ...groundsViews(0)].flatMap(({ url, preview }) => [url, preview]),
    floorPlan(layout, 1),
    floorPlan({ rooms: 1, halls: 0, baths: 0, area: 18 }),
    face(7, 'female'),
    film(4).url,
    film(4).poster,
    banner({ title: '新春 <购房> 节 100%', art: 'key' }),
    tileIcon('home-3', 'teal'),
  ];
  expect(await unanswered(addresses)).toEqual([]);
});

// The photograph is 880 × 660. A width of 200 gives 200 × 660 / 880 = 150, and a 500 × 400 limit
// is bound by its width, giving 375. Oversized or unreadable measures leave the full size.
test.each([
  ['?imageView2/1/w/520/h/360/q/75', 520, 360],
  ['?imageView2/2/w/200', 200, 150],
  ['?imageView2/3/w/99999/h/99999', 880, 660],
  ['?imageMogr2/auto-orient/thumbnail/500x400/blur/1x0/quality/75', 500, 375],
  ['?imageView2/1/w/-3/h/x', 880, 660],
])('a photograph asked for with %s is %i × %i', async (suffix, width, height) => {
  expect(await (await pictureAt(photo('living', 0) + suffix)).metadata()).toMatchObject({ width, height });
});

test('a film is served in ranges, and not again to one who has it', async () => {
  const { url } = film(0);
  const answer = await get(url);
  const whole = Buffer.from(await answer.arrayBuffer());
  const range = async (bytes: string) => Buffer.from(await (await get(url, { range: `bytes=${bytes}` })).arrayBuffer());

  // The end of an HTTP range is inclusive while that of subarray is not, so 4-11 is eight bytes
  // and matches subarray(4, 12).
  expect(await range('4-11')).toEqual(whole.subarray(4, 12));
  expect(await range('-9')).toEqual(whole.subarray(-9));
  expect((await get(url, { range: `bytes=${whole.length}-` })).status).toBe(416);
  expect((await get(url, { 'if-none-match': answer.headers.get('etag') ?? '' })).status).toBe(304);
});

test.each([
  'lumsey/icon/nothing.png',
  'photos/living-99-0.jpg',
  'tiles/red/nothing.png',
  'films/../../server.ts',
  'constructor',
])('%s is missing, and noted as such', async (path) => {
  // Encoding turns slashes into %2F, so fetch can't resolve the ".." by itself and the path
  // reaches the host whole.
  expect((await get(`/files/${encodeURIComponent(path)}`)).status).toBe(404);
  expect(missingFilesOf(running.brokerage)).toContain(path);
});
