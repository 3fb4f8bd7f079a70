// Draws the pictures that come with the app into assets/ and writes their table, src/ui/appPictures.ts.
import { mkdir, readdir, rm, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { EDITION_TINTS, type Edition, logo, mark } from '../backend/files/drawing/icons';
import { rasterize } from '../backend/files/drawing/raster';
import { type Picture, scene } from '../backend/files/drawing/svg';
import { BUNDLED } from '../backend/files/pictures/bundled';

const ROOT = join(__dirname, '..');

async function write(path: string, picture: Picture, pixels?: number, opaque = false) {
  const file = join(ROOT, 'assets', path);
  const drawing = picture('');
  const image = await rasterize(drawing, pixels && pixels / drawing.width);
  await mkdir(dirname(file), { recursive: true });
  await (opaque ? image.removeAlpha() : image).png({ compressionLevel: 9 }).toFile(file);
}

async function main() {
  for (const [name, picture] of Object.entries(BUNDLED)) await write(`pictures/${name}`, picture);
  // The folder itself stays: a running bundler loses sight of one that is removed and made anew.
  const folder = join(ROOT, 'assets/pictures');
  for (const name of await readdir(folder)) if (!(name in BUNDLED)) await rm(join(folder, name));

  for (const edition of Object.keys(EDITION_TINTS) as Edition[]) {
    // The App Store refuses an icon with an alpha channel; Android cuts its own shape out of the middle two thirds.
    await write(`editions/${edition}/icon.png`, logo(edition, 0), 1024, true);
    await write(
      `editions/${edition}/adaptive-icon.png`,
      scene(100, 100, () => [mark(edition, 50, 49, 42)]),
      1024,
    );
    await write(`editions/${edition}/splash.png`, logo(edition), 512);
    await write(`editions/${edition}/favicon.png`, logo(edition), 96);
  }

  const rows = Object.keys(BUNDLED).map((name) => `  '${name}': require('../../assets/pictures/${name}'),`);
  const table = `// Written by \`npm run pictures\` from backend/files/pictures/bundled.ts.
import type { ImageRequireSource } from 'react-native';

const files = {
${rows.join('\n')}
};

export type AppPictureName = keyof typeof files;

/** The pictures that come with the app and show without a server. */
export const appPictures: Record<AppPictureName, ImageRequireSource> = files;
`;
  await writeFile(join(ROOT, 'src/ui/appPictures.ts'), table);
}

main();
