import type { scriptUpdate as phoneUpdate } from './scriptUpdate';

/** A page gets its newest scripts whenever it is loaded. */
export const scriptUpdate: typeof phoneUpdate = {
  async sync() {},
};
