import { useEffect, useState } from 'react';
import { useIsFront } from '#/core/useIsFront';
import { CallStatus, imStore } from '#/im/imStore';
import { appState } from '#/platform/appState';

/** Nothing covers the screen, and no call rings or runs, which must be heard. Only an observer sees the call begin. */
export function useMayPlay(): boolean {
  return useIsFront() && imStore.callStatus === CallStatus.idle;
}

/** The same, while the app is active. */
export function useIsWatched(): boolean {
  const [isActive, setIsActive] = useState(true);
  useEffect(() => appState.onChange((state) => setIsActive(state === 'active')), []);
  return useMayPlay() && isActive;
}
