/*
 * Counts slow frames by noting the time of each animation frame inside the page while an action
 * runs, then comparing neighbouring times.
 */
import type { Page } from '@playwright/test';

const SLOW_FRAME_MS = 20;

/** The per cent of the frames drawn during `act` that took too long. */
export async function shareOfSlowFrames(page: Page, act: () => Promise<unknown>): Promise<number> {
  // The handle points at the live array, which goes on filling until jsonValue copies it.
  const recording = await page.evaluateHandle(() => {
    const times: number[] = [];
    const note = (time: number) => {
      times.push(time);
      requestAnimationFrame(note);
    };
    requestAnimationFrame(note);
    return times;
  });
  await act();
  const times = await recording.jsonValue();
  // Times of 0, 16 and 50 give lengths of 16 and 34; one of the two exceeds 20, so the share is
  // 50.
  const lengths = times.slice(1).map((time, index) => time - (times[index] ?? time));
  return (100 * lengths.filter((ms) => ms > SLOW_FRAME_MS).length) / lengths.length;
}
