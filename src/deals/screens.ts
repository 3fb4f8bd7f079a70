import type { ScreenList } from '#/core/screenList';

export const screens = {} satisfies ScreenList;
