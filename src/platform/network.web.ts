import type { network as phoneNetwork } from './network';

export const network: typeof phoneNetwork = {
  isConnected: async () => navigator.onLine !== false,
};
