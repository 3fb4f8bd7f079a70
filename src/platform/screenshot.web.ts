import type { screenshot as phoneScreenshot } from './screenshot';

const local: typeof import('./localSignals') | undefined = __LOCAL__ ? require('./localSignals') : undefined;

/** A page never learns of a screenshot; in development a switch reports one. */
export const screenshot: typeof phoneScreenshot = {
  listen: (run) => local?.localSignals.on('screenshot', ({ picture }) => run(String(picture))) ?? (() => {}),
};
