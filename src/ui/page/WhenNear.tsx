import { createContext, type ReactNode, useCallback, useContext, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getWindow } from '#/platform/device';

/** So far below the window it begins to load, to be there when it comes into sight. */
const AHEAD = 200;

/** A scrolling page calls these whenever its content has moved. */
export const MoveListeners = createContext<Set<() => void> | undefined>(undefined);

/** Fills its parent with something costly, such as a map, once the page has brought it near. It then stays. */
export function WhenNear({ children }: { children: ReactNode }) {
  const listeners = useContext(MoveListeners);
  const frame = useRef<View>(null);
  const [isNear, setIsNear] = useState(!listeners);
  const check = useCallback(() => {
    frame.current?.measureInWindow((_left, top) => top < getWindow().HEIGHT + AHEAD && setIsNear(true));
  }, []);
  useEffect(() => {
    if (!isNear) listeners?.add(check);
    return () => void listeners?.delete(check);
  }, [listeners, check, isNear]);

  return (
    <View ref={frame} onLayout={check} style={StyleSheet.absoluteFill}>
      {isNear && children}
    </View>
  );
}
