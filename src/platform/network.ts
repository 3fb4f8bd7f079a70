import { getNetworkStateAsync } from 'expo-network';

export const network = {
  /** A state that cannot be read counts as connected. */
  async isConnected(): Promise<boolean> {
    try {
      return (await getNetworkStateAsync()).isConnected !== false;
    } catch {
      return true;
    }
  },
};
