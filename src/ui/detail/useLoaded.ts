import { type DependencyList, useEffect, useState } from 'react';
import { log } from '#/core/log';
import { to } from '#/core/to';

export interface Loaded<Reply> {
  reply?: Reply;
  /** Nothing has been answered yet, so it is too early to say that there is nothing. */
  isPending: boolean;
}

/**
 * What a block loads for itself, asked anew whenever one of `about` changes; an overtaken answer is dropped.
 * When the load fails, or `ask` finds nothing to ask, the reply before stays, unless `otherwise` is "empty".
 */
export function useLoaded<Reply>(
  ask: () => Promise<Reply> | undefined,
  about: DependencyList,
  otherwise: 'keep' | 'empty' = 'keep',
): Loaded<Reply> {
  const [loaded, setLoaded] = useState<Loaded<Reply>>({ isPending: true });

  useEffect(() => {
    let isWanted = true;
    const giveUp = () =>
      setLoaded(({ reply }) => ({ reply: otherwise === 'keep' ? reply : undefined, isPending: false }));
    const asking = ask();
    if (!asking) return giveUp();

    to(asking).then(([error, reply]) => {
      if (!isWanted) return;
      if (!error) return setLoaded({ reply, isPending: false });
      log.info('A block could not be loaded', error);
      giveUp();
    });
    return () => {
      isWanted = false;
    };
  }, about);

  return loaded;
}
