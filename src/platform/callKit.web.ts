import type { CallKit } from './callEngine';

/** A browser has no call engines; in development a stand-in plays their part. */
export const callKit: CallKit = __LOCAL__ ? require('./callStandIn.web').callStandIn : { listen: () => () => {} };
