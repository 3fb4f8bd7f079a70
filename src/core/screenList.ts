import type { ComponentType } from 'react';
import type { RouteKey, RouteParams } from './routes';

export type ScreenLoader<Params> = () => Promise<{ default: ComponentType<Params> }>;

/** A room's screens by route key. The code of each is loaded when it is first opened. */
export type ScreenList = { [Key in RouteKey]?: ScreenLoader<RouteParams[Key]> };
