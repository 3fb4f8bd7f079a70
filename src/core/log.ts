import { systemLog } from '#/platform/systemLog';
import { masked } from './secrets';

/** The one way to the console. Secrets and identity numbers among the details are masked; keep them out of `message`. */
export const log = {
  /** A trace for the developer, left out of a release. It never takes what somebody wrote. */
  debug(line: string): void {
    if (__LOCAL__) systemLog.debug(line);
  },
  /** What is to be expected now and then: a request that failed, a picker that was closed. */
  info: writer('info'),
  /** What the customer does not see but a developer should. */
  warn: writer('warn'),
  /** A fault of the app itself. */
  error: writer('error'),
};

function writer(level: keyof typeof systemLog) {
  return (message: string, ...details: unknown[]) => systemLog[level](message, ...details.map((part) => masked(part)));
}
