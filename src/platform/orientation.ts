import { lockAsync, OrientationLock } from 'expo-screen-orientation';

/** Holds the screen upright (the empty text) or on its side ("right"). */
export function orientation(side: '' | 'right'): void {
  lockAsync(side === 'right' ? OrientationLock.LANDSCAPE_RIGHT : OrientationLock.PORTRAIT_UP).catch((error) =>
    console.warn('The screen could not be turned', error),
  );
}
