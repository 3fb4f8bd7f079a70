import * as Updates from 'expo-updates';
import { systemLog } from './systemLog';

let mayRestart = false;
let isSyncing = false;

/** Updates of the app's scripts. The client is enabled only in builds that carry the certificate to check them. */
export const scriptUpdate = {
  allowRestart(): void {
    mayRestart = true;
  },

  /** Looks for an update and, without a dialog, restarts the app into it. */
  async sync(): Promise<void> {
    if (!Updates.isEnabled || isSyncing) return;
    isSyncing = true;
    try {
      if (!(await Updates.checkForUpdateAsync()).isAvailable) return;
      if ((await Updates.fetchUpdateAsync()).isNew && mayRestart) await Updates.reloadAsync();
    } catch (error) {
      systemLog.info('No script update could be loaded', error);
    } finally {
      isSyncing = false;
    }
  },
};
