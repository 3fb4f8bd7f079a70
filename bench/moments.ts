import type { JSHandle, Locator, Page } from '@playwright/test';
import type { AppDriver } from '../e2e/support/AppDriver';
import type { RemoteControl } from '../src/app/examples/remoteControl';

declare const corvel: RemoteControl;

/** A quick tap. With a finger that lifts as it lands, the work of its landing would count as coming after the lift. */
const FINGER_RESTS_MS = 50;

/** What the customer waits to see: an element that matches `within`, holds the text, and is on the screen. */
export interface Sight {
  within: string;
  text: string;
  /** A part of the address of a picture that must have come too. */
  picture?: string;
}

/** Nobody taps in the first seconds. The app uses them to fetch the code of the usual screens; the bare app has its own. */
export async function lookAround(app: AppDriver): Promise<void> {
  await app.page.waitForTimeout(3000);
  await app.settle();
}

/** Opens a screen as a tap on a row does, and gives the time until the sight is drawn. */
export async function timeOpening(page: Page, key: string, params: object | JSHandle, sight: Sight): Promise<number> {
  const drawnAt = await lookOutFor(page, sight);
  const openedAt = await page.evaluate(
    ([key, params]) => {
      const now = performance.now();
      corvel.open(key, params);
      return now;
    },
    [key, params] as const,
  );
  return (await drawnAt()) - openedAt;
}

/** Taps, and gives the time from the lifting of the finger until the sight is drawn. */
export async function timeTap(button: Locator, sight: Sight): Promise<number> {
  const page = button.page();
  const lifted = await page.evaluateHandle(() => {
    const lifted = { at: Number.NaN };
    addEventListener('pointerup', ({ timeStamp }) => Object.assign(lifted, { at: timeStamp }), { once: true });
    return lifted;
  });
  const box = await button.boundingBox();
  if (!box) throw new Error(`${button} is not on the screen`);
  const screen = await page.context().newCDPSession(page);
  const drawnAt = await lookOutFor(page, sight);
  // By position: the locator's own tap would search the page while the clock runs.
  const touchPoints = [{ x: box.x + box.width / 2, y: box.y + box.height / 2 }];
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
  await page.waitForTimeout(FINGER_RESTS_MS);
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  return (await drawnAt()) - (await lifted.jsonValue()).at;
}

/**
 * Begins to look out for a sight that is not there yet. The function that it gives tells when the first frame with
 * it was drawn, by the page's clock.
 */
export async function lookOutFor(page: Page, sight: Sight): Promise<() => Promise<number>> {
  const watch = await page.evaluateHandle(({ within, text, picture }) => {
    function isShown() {
      const part = [...document.querySelectorAll(within)].findLast((it) => it.textContent?.includes(text));
      if (!part || part.closest('[aria-hidden="true"]')) return false;
      if (picture) {
        const image = part.querySelector<HTMLImageElement>(`img[src*="${picture}"]`);
        if (!image?.complete || !image.naturalWidth || image.closest('[aria-hidden="true"]')) return false;
      }
      const { top, bottom } = part.getBoundingClientRect();
      for (let frame = part.parentElement; frame; frame = frame.parentElement) {
        if (frame.scrollTop > 0 && frame.getBoundingClientRect().bottom <= top) return false;
      }
      return bottom > 0 && top < innerHeight && part.checkVisibility({ opacityProperty: true });
    }
    if (isShown()) throw new Error(`"${text}" is there before its time`);

    const drawnAt = new Promise<number>((resolve, reject) => {
      // A new observer is told between layout and paint; a message posted then arrives when the frame is drawn.
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => resolve(performance.now());
      const observer = new ResizeObserver(() => {
        observer.disconnect();
        if (isShown()) port2.postMessage(null);
        else requestAnimationFrame(lookAtNextFrame);
      });
      const lookAtNextFrame = () => observer.observe(document.documentElement);
      lookAtNextFrame();
      setTimeout(() => reject(new Error(`"${text}" did not show`)), 30_000);
    });
    return { drawnAt };
  }, sight);
  return () => watch.evaluate(({ drawnAt }) => drawnAt);
}
