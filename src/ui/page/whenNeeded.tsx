import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { log } from '#/core/log';

interface StandIns<Props> {
  waiting?: ReactNode;
  failed?: (retry: () => void, props: Props) => ReactNode;
}

/**
 * A component whose code is fetched when it is first drawn, or before by `fetchCode`. A fetch that failed is tried
 * again the next time; React's `lazy` would remember the failure for good, and hold the waiting view for 300 ms.
 */
export function whenNeeded<Props extends object>(
  load: () => Promise<{ default: ComponentType<Props> }>,
  { waiting, failed }: StandIns<Props> = {},
): ComponentType<Props> & { fetchCode(): Promise<void> } {
  let Loaded: ComponentType<Props> | undefined;

  async function fetchCode() {
    Loaded = (await load()).default;
  }

  function WhenNeeded(props: Props) {
    const [state, setState] = useState<'loading' | 'ready' | 'failed'>(Loaded ? 'ready' : 'loading');

    useEffect(() => {
      if (state !== 'loading') return;
      fetchCode().then(
        () => setState('ready'),
        (error) => {
          log.warn('A part of the app could not be loaded', error);
          setState('failed');
        },
      );
    }, [state]);

    if (Loaded) return <Loaded {...props} />;
    return state === 'failed' ? failed?.(() => setState('loading'), props) : waiting;
  }

  return Object.assign(WhenNeeded, { fetchCode });
}
