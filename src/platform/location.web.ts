/*
 * Asks the browser for one position and turns its callbacks into a promise. A failure rejects with
 * a plain object of code and message, where a code without a text of its own, such as 2, gets the
 * general one.
 */
import type { location as phoneLocation } from './location';

/** By the browser's error code; its own texts are English. */
const REASONS: Record<number, string> = { 1: '您已拒绝定位授权', 3: '定位超时' };

export const location: typeof phoneLocation = {
  current: (options) =>
    new Promise((resolve, reject) => {
      navigator.geolocation.getCurrentPosition(
        ({ coords: { latitude, longitude, accuracy } }) => resolve({ coords: { latitude, longitude, accuracy } }),
        ({ code }) => reject({ code, message: REASONS[code] ?? '定位失败' }),
        options,
      );
    }),
};
