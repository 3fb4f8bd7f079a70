import type { network as phoneNetwork } from './network';

export const network: typeof phoneNetwork = {
  isConnected: async () => navigator.onLine !== false || reachesOwnOrigin(),

  onReturn(run) {
    window.addEventListener('online', run);
    return () => window.removeEventListener('online', run);
  },
};

/** A machine with nothing but loopback counts as offline, although the brokerage on it answers. */
function reachesOwnOrigin(): Promise<boolean> {
  return fetch('/', { method: 'HEAD', cache: 'no-store' }).then(
    () => true,
    () => false,
  );
}
