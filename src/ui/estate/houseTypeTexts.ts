import type { EstateHouseType } from '#/core/records/newHome';

/** "3室2厅1卫". Each screen has its own sign for a missing count. */
export function roomLayout({ room, hall, bathRoom }: EstateHouseType, missing: string): string {
  return `${room || missing}室${hall || missing}厅${bathRoom || missing}卫`;
}

/** The back office has two words for an orientation that it does not know. */
export function facing({ orientationDesc }: EstateHouseType): string {
  return orientationDesc === '未选择' || orientationDesc === '未知' ? '--' : (orientationDesc ?? '');
}
