import * as Updates from 'expo-updates';
import { systemLog } from './systemLog';

let isSyncing = false;

/** Updates of the app's scripts. The client is enabled only in builds that carry the certificate to check them. */
export const scriptUpdate = {
  /** Looks for an update and loads it. The next cold start runs it: a restart now could cost her a half-written form. */
  async sync(): Promise<void> {
    if (!Updates.isEnabled || isSyncing) return;
    isSyncing = true;
    try {
      if ((await Updates.checkForUpdateAsync()).isAvailable) await Updates.fetchUpdateAsync();
    } catch (error) {
      systemLog.info('No script update could be loaded', error);
    } finally {
      isSyncing = false;
    }
  },
};
