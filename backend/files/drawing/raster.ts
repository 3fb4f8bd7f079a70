import sharp, { type Sharp } from 'sharp';
import { type Drawing, toSvg } from './svg';

/** Pixels per point: three for small pictures, two for those that fill a screen. */
const sharpness = ({ width, height }: Drawing) => (width * height > 80_000 ? 2 : 3);

export async function rasterize(drawing: Drawing, scale = sharpness(drawing)): Promise<Sharp> {
  const frames = drawing.frames.map((frame) => toSvg(drawing, frame, scale));
  if (frames.length === 1) return sharp(frames[0]);
  const stills = await Promise.all(frames.map((frame) => sharp(frame).png().toBuffer()));
  return sharp(stills, { join: { animated: true } }).gif({ loop: 0, delay: stills.map(() => 80) });
}
