import type { push as phonePush } from './push';

const local: typeof import('./localSignals') | undefined = __LOCAL__ ? require('./localSignals') : undefined;

/** A browser gets no notifications, except in development those of the local brokerage. */
export const push: typeof phonePush = {
  start({ localBrokerage }) {
    if (localBrokerage) local?.localSignals.connect(localBrokerage);
  },
  onOpened: (run) => local?.localSignals.on('notification', run) ?? (() => {}),
  setAlias() {},
  deleteAlias() {},
};
