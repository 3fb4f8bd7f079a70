import { useEffect, useState } from 'react';
import { useIsFront } from '#/core/useIsFront';
import { appState } from '#/platform/appState';

/** The screen is in front, and so is the app. */
export function useIsWatched(): boolean {
  const [isActive, setIsActive] = useState(true);
  useEffect(() => appState.onChange((state) => setIsActive(state === 'active')), []);
  return useIsFront() && isActive;
}
