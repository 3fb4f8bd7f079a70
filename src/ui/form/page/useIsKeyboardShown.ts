/*
 * Redraws a component as the keyboard listener reports changes, assuming hidden at first.
 */
import { useEffect, useState } from 'react';
import { keyboard } from '#/platform/keyboard';

export function useIsKeyboardShown(): boolean {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => keyboard.listen(setIsShown), []);
  return isShown;
}
