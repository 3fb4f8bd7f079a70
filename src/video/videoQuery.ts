import { withPermissionBanner } from '#/core/permission';
import { findMe } from '#/services/position';

/** The `sort` with which the server puts the videos that it recommends first. */
export const RECOMMENDED_FIRST = 12;

/** Sent in place of a position that is not known. */
export const NOWHERE = { lat: 0, lng: 0 };

export const findPosition = () => withPermissionBanner('ACCESS_FINE_LOCATION', findMe);
