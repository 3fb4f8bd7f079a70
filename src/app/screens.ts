import type { ComponentType } from 'react';
import type { RouteKey, RouteParams } from '#/core/routes';

export type ScreenLoader<Params> = () => Promise<{ default: ComponentType<Params> }>;

/** The code of each screen, loaded when it is first opened. A key without a line shows `ScreenToCome`. */
export const screens: { [Key in RouteKey]?: ScreenLoader<RouteParams[Key]> } = {
  // Pages shown by every room
  // Account, login and personal centre
  // Home, search and house lists
  // House and estate detail
  // Messages, chat and calls
};
