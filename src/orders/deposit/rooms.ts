import type { ActivityRoom } from '#/core/records/newHome';

/** `statusCode` of a room. What 2 means only the server says; it decides whether such a room can still be had. */
export const FREE = 1;
export const MAYBE_FREE = 2;

/** "3栋1单元" */
export function placeOf({ buildingName, unitName }: ActivityRoom): string {
  return `${buildingName ?? ''}${unitName ?? ''}`;
}
