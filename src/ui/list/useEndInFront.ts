import { useContext, useEffect, useMemo, useRef, useState } from 'react';
import { frontScreenId, onNavigation } from '#/core/navigation';
import { ScreenIdContext } from '#/core/screen';

/**
 * A browser may give the rows of a covered screen no height, and their list would take that for room for all that there
 * is. So it asks for no more until it is in front again, where the same rows, handed over as new ones, make it look anew.
 */
export function useEndInFront<Row>(rows: readonly Row[], onEnd?: () => void) {
  const screenId = useContext(ScreenIdContext);
  const [looks, setLooks] = useState(0);
  const owesLook = useRef(false);
  // What lies over the screens has no id.
  const isCovered = () => screenId !== undefined && screenId !== frontScreenId();

  useEffect(
    () =>
      onNavigation(() => {
        if (!owesLook.current || isCovered()) return;
        owesLook.current = false;
        // By then it is laid out.
        requestAnimationFrame(() => setLooks((before) => before + 1));
      }),
    [screenId],
  );

  return {
    data: useMemo(() => (looks > 0 ? [...rows] : rows), [rows, looks]),
    onEndReached() {
      owesLook.current = isCovered();
      if (!owesLook.current) onEnd?.();
    },
  };
}
