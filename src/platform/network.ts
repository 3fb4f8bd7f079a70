import { addNetworkStateListener, getNetworkStateAsync } from 'expo-network';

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
    const subscription = addNetworkStateListener(({ isConnected }) => isConnected && run());
    return () => subscription.remove();
  },
};
