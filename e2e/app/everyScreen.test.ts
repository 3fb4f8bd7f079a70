/*
 * Opens the screens of a room one after another, one test per room, and compares each with the
 * text and parameters that allOpenings gives for it. The content checks are soft, so a bad screen
 * does not hide the ones after it.
 */
import { screensByRoom } from '../../src/app/screens';
import type { RouteKey } from '../../src/core/routes';
import { allOpenings } from '../../test/openings/all';
import { expect, test } from '../support/test';

// The same rows open every screen as Android and as iOS, in `test/phones/`.

for (const [room, screens] of Object.entries(screensByRoom)) {
  test(`every screen of ${room} shows its content`, async ({ app, page, server }) => {
    test.slow();
    const openings = allOpenings(server);
    const messaging = () => app.control<{ devices: number; call?: object }>('im/state');
    page.on('response', (response) => {
      const isPage = response.request().resourceType() === 'document';
      if (isPage && response.status() >= 400) app.faults.push(`Missing page: ${response.url()}`);
    });
    await app.control('im/agents', { answer: false });
    await app.start({ loggedIn: true });
    await expect.poll(async () => (await messaging()).devices).toBe(1);
    await app.settle();

    for (const key of Object.keys(screens) as RouteKey[]) {
      await test.step(key, async () => {
        // A screen without a row is searched for the words "a row for" and its key, so the failure
        // names what has to be added.
        const [content = `a row for ${key}`, params] = openings[key] ?? [];
        if (key === 'talkingView') await app.control('im/ring');
        else await app.open(key, params);

        const screen = app.screen(key);
        await expect.soft(app.content(key, content)).toBeAttached();
        await expect.soft(screen).not.toContainText(/NaN|undefined|null|\[object/);

        // The server must know of the call before it can be hung up, and the call screen must be
        // gone before the next key.
        if (key.startsWith('talking')) {
          await expect.poll(async () => (await messaging()).call).toBeDefined();
          await app.control('im/hangUp');
          await expect(screen).toHaveCount(0);
        }
        await app.open('homePage');
      });
    }
  });
}
