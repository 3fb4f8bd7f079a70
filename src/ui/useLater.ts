import { useEffect, useState } from 'react';

/** True once the condition has held for so long. For what need not be in the first drawing. */
export function useLater(ms: number, condition = true): boolean {
  const [hasPassed, setHasPassed] = useState(false);
  useEffect(() => {
    if (!condition) return setHasPassed(false);
    const timer = setTimeout(() => setHasPassed(true), ms);
    return () => clearTimeout(timer);
  }, [ms, condition]);
  return condition && hasPassed;
}
