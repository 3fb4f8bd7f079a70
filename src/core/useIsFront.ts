/*
 * Subscribes a component to navigation, which then redraws it just when its screen gains or loses
 * the front.
 */
import { useContext, useSyncExternalStore } from 'react';
import { frontScreenId, onNavigation } from './navigation';
import { ScreenIdContext } from './screen';

/** No other screen covers this one. */
export function useIsFront(): boolean {
  const screenId = useContext(ScreenIdContext);
  return useSyncExternalStore(onNavigation, () => screenId === frontScreenId());
}
