import { nimStore } from '#/core/nimStore';
import { statusStore } from '#/core/statusStore';
import { imSdk } from '#/im/imSdk';
import { imStore } from '#/im/imStore';
import { userInfo } from '#/services/userInfo';

/** The five stores that live for the whole run, for a developer's console. Code imports each where it is read. */
export const stores = { nimStore, userInfo, imSdk, imStore, statusStore };
