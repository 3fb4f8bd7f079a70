import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';

const waiting = new Set<() => void>();
/** What the phone is connected by; nothing while it is not. */
let connection: Promise<string | undefined> | undefined;

export const network = {
  /** A state that cannot be read counts as connected. */
  async isConnected(): Promise<boolean> {
    try {
      return (await getNetworkStateAsync()).isConnected !== false;
    } catch {
      return true;
    }
  },

  /** `run` is told whenever a connection is there again, or has become another one, until the returned function is called. */
  onReturn(run: () => void): () => void {
    if (!connection) watchConnection();
    const tell = () => run();
    waiting.add(tell);
    return () => void waiting.delete(tell);
  },
};

/**
 * Android also reports each change of the signal, and an iPhone, to begin with, how things are: neither is a return.
 * The subscription stays for good, since an iPhone that has ended one reports nothing to the next.
 */
function watchConnection(): void {
  connection = getNetworkStateAsync().then(connectionIn, () => undefined);
  addNetworkStateListener(async (state) => {
    const before = connection;
    const now = connectionIn(state);
    connection = Promise.resolve(now);
    if (now && now !== (await before)) for (const tell of [...waiting]) tell();
  });
}

function connectionIn({ isConnected, type }: NetworkState): string | undefined {
  return isConnected ? (type ?? 'UNKNOWN') : undefined;
}
