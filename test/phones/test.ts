import { test as base, expect } from '@playwright/test';
import type { System } from '../../scripts/phone/bundle';
import { Phone } from '../../scripts/phone/Phone';

/** One phone for all tests of a worker. The project's name is its system and its size. */
export const test = base.extend<object, { phone: Phone; system: System }>({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads from this pattern which fixtures are needed
  system: [async ({}, use, { project }) => use(project.name.split(' ')[0] as System), { scope: 'worker' }],

  phone: [
    async ({ system }, use, { project }) => {
      const [width, height] = String(project.name.split(' ')[1]).split('x').map(Number);
      const phone = await Phone.start(system, { width, height });
      await phone.control('im/agents', { answer: false });
      await use(phone);
      await phone.close();
    },
    { scope: 'worker', timeout: 300_000 },
  ],
});

export { expect };
