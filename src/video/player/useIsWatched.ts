import { useContext, useEffect, useState, useSyncExternalStore } from 'react';
import { frontScreenId, onNavigation } from '#/core/navigation';
import { ScreenIdContext } from '#/core/screen';
import { appState } from '#/platform/appState';

/** No other screen covers this one. */
export function useIsFront(): boolean {
  const screenId = useContext(ScreenIdContext);
  return useSyncExternalStore(onNavigation, () => screenId === frontScreenId());
}

/** The screen is in front, and so is the app. */
export function useIsWatched(): boolean {
  const [isActive, setIsActive] = useState(true);
  useEffect(() => appState.onChange((state) => setIsActive(state === 'active')), []);
  return useIsFront() && isActive;
}
