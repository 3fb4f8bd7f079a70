import { type ComponentType, type CSSProperties, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { backstage as phoneBackstage } from './backstage';

let enqueue: ((scenes: ComponentType[]) => void) | undefined;

/**
 * A browser compiles code, and finds the font of each size and weight, only when it first needs them, which doubles
 * the time of a first drawing. A rehearsal does that earlier: laid out, and gone before it is painted.
 */
export const backstage: typeof phoneBackstage = {
  Stage,
  rehearse: (scenes) => enqueue?.(scenes),
};

// Safari cannot tell when it is idle.
const whenIdle = globalThis.requestIdleCallback ?? setTimeout;

/** Takes one scene in each idle moment. */
function Stage() {
  const [[Scene], setScenes] = useState<ComponentType[]>([]);
  const [isOn, setIsOn] = useState(false);
  const stage = useRef<HTMLDivElement>(null);

  useEffect(() => {
    enqueue = (scenes) => setScenes((waiting) => [...waiting, ...scenes]);
  }, []);

  useEffect(() => {
    if (Scene && !isOn) whenIdle(() => setIsOn(true));
  }, [Scene, isOn]);

  useLayoutEffect(() => {
    if (!isOn) return;
    stage.current?.getBoundingClientRect();
    setIsOn(false);
    setScenes((waiting) => waiting.slice(1));
  }, [isOn]);

  if (!Scene || !isOn) return null;
  return (
    <div ref={stage} style={STAGE}>
      <Scene />
    </div>
  );
}

const STAGE: CSSProperties = {
  position: 'absolute',
  inset: 0,
  display: 'flex',
  flexDirection: 'column',
  contain: 'strict',
};
