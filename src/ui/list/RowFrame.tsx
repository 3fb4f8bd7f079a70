import { createContext, useContext, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { listRows, type RowFrame as RowFrameType } from '#/platform/listRows';

/** True while blank cards stand over the rows. */
export const AreRowsCovered = createContext(false);

/** Covered rows keep what they show, unseen: the next ones then only change its texts instead of making all anew. */
export const RowFrame: RowFrameType = ({ children, style, ...frame }) => {
  const isCovered = useContext(AreRowsCovered);
  const content = useRef(children);
  if (!isCovered) content.current = children;
  return (
    <listRows.Frame {...frame} aria-hidden={isCovered} style={[style, isCovered && styles.covered]}>
      {content.current}
    </listRows.Frame>
  );
};

const styles = StyleSheet.create({
  covered: { opacity: 0, pointerEvents: 'none' },
});
