/*
 * Draws four-digit picture codes and redeems them, so that SMS codes are not sent without one.
 * Drawing stores the digits under a new uuid and gives the app only that uuid and the image;
 * redeeming takes the entry out and compares. The open codes are kept per brokerage and timed by
 * its clock.
 */
import { randomInt } from 'node:crypto';
import sharp from 'sharp';
import type { Captcha } from '#/core/records/customer';
import { refuse } from '../api/envelope';
import type { Call } from '../api/operation';
import { type Brokerage, state } from '../brokerage';
import { newGuid } from '../guid';
import { MINUTE } from '../time';

const CODE_LASTS = 10 * MINUTE;

// Pen strokes in a box of 20 × 32, so that no font has to be installed.
const DIGITS = [
  'M10 1C-2 1-2 31 10 31S22 1 10 1',
  'M4 7l7-6v30',
  'M2 8C3-2 19-1 18 9C17 17 5 23 2 31h17',
  'M2 5C10-4 26 8 9 15C27 18 15 38 1 28',
  'M14 31V1L1 22h19',
  'M17 1H5L3 14C24 8 23 38 1 29',
  'M16 2C0-1-3 31 10 31C22 31 21 8 2 18',
  'M1 1h18L7 31',
  'M10 15C-3 10 4 1 10 1S23 10 10 15C-5 21 3 31 10 31S25 21 10 15',
  'M4 30C20 33 23 1 10 1C-2 1-1 24 18 14',
];
/**
 * One colour for each of the four places, whatever digit stands there.
 */
const INKS = ['#4b4bd1', '#c44842', '#1c7c6c', '#8a4bb8'];

const openCodesOf = state(() => new Map<string, { digits: string; endsAt: number }>());

export async function drawPictureCode(brokerage: Brokerage): Promise<Captcha> {
  const uuid = newGuid();
  // The upper bound is excluded, so this gives 1000 to 9999 and never a leading zero.
  const digits = String(randomInt(1000, 10_000));
  openCodesOf(brokerage).set(uuid, { digits, endsAt: brokerage.now() + CODE_LASTS });
  const gif = await sharp(Buffer.from(picture(digits)))
    .gif({ effort: 1 })
    .toBuffer();
  return { uuid, img: gif.toString('base64') };
}

/** A picture allows one guess; the app loads a new one after every refusal. */
export function redeemPictureCode({ brokerage, input }: Call) {
  const typed = input.requiredText('code', '请输入校验码');
  const uuid = input.text('uuid') ?? '';
  const shown = openCodesOf(brokerage).get(uuid);
  // Deleted before anything is compared, so a wrong guess uses the picture up too.
  openCodesOf(brokerage).delete(uuid);
  if (!shown || shown.endsAt < brokerage.now()) refuse('校验码已失效，请重新输入');
  if (shown.digits !== typed) refuse('校验码错误');
}

export function lastPictureCode(brokerage: Brokerage): string | undefined {
  // A Map keeps the order of insertion, so this is the newest picture not yet redeemed.
  return [...openCodesOf(brokerage).values()].at(-1)?.digits;
}

function picture(digits: string): string {
  // The digits start at 12, 40, 68 and 96, so the last box of 20 ends at 116 within the width of
  // 128. Each is shifted and turned a little at random around its middle.
  const strokes = [...digits].map(
    (digit, i) =>
      `<path d="${DIGITS[Number(digit)]}" stroke="${INKS[i]}"
        transform="translate(${12 + i * 28} ${randomInt(4, 11)}) rotate(${randomInt(-14, 15)} 10 16)"/>`,
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="92" viewBox="0 0 128 46">
    <rect width="128" height="46" fill="#f1f1fd"/>
    <g fill="none" stroke-width="3" stroke-linecap="round" stroke-linejoin="round">
      <path d="M0 ${randomInt(8, 38)}Q40 0 64 23T128 ${randomInt(8, 38)}" stroke="#b9b9ea" stroke-width="1.2"/>
      ${strokes.join('')}
    </g>
  </svg>`;
}
