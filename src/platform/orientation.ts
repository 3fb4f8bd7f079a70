import { lockAsync, OrientationLock } from 'expo-screen-orientation';
import { systemLog } from './systemLog';

/** Holds the screen upright (the empty text) or on its side ("right"). */
export function orientation(side: '' | 'right'): void {
  lockAsync(side === 'right' ? OrientationLock.LANDSCAPE_RIGHT : OrientationLock.PORTRAIT_UP).catch((error) =>
    systemLog.warn('The screen could not be turned', error),
  );
}
