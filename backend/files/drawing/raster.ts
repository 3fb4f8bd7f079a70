import { join } from 'node:path';
import sharp, { type Sharp } from 'sharp';
import { type Drawing, PHOTO_FOLDER, toSvg } from './svg';

/** Pixels per point: three for small pictures, two for those that fill a screen. */
const sharpness = ({ width, height }: Drawing) => (width * height > 80_000 ? 2 : 3);

export async function rasterize(drawing: Drawing, scale = sharpness(drawing)): Promise<Sharp> {
  const frames = await Promise.all(
    drawing.frames.map(async (frame) => toSvg(drawing, await withPhotographs(frame), scale)),
  );
  if (frames.length === 1) return sharp(frames[0]);
  const stills = await Promise.all(frames.map((frame) => sharp(frame).png().toBuffer()));
  return sharp(stills, { join: { animated: true } }).gif({ loop: 0, delay: stills.map(() => 80) });
}

/** The SVG renderer reads neither files nor WebP. */
async function withPhotographs(frame: string): Promise<string> {
  let filled = frame;
  for (const [address, name] of frame.matchAll(/photo:([\w-]+)/g)) {
    const jpeg = await sharp(join(PHOTO_FOLDER, `${name}.webp`))
      .jpeg({ quality: 90 })
      .toBuffer();
    filled = filled.replace(address, `data:image/jpeg;base64,${jpeg.toString('base64')}`);
  }
  return filled;
}
