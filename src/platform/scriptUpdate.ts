import * as Updates from 'expo-updates';
import { systemLog } from './systemLog';

let mayRestart = () => false;
let isPutOff = false;
let isSyncing = false;

/** Updates of the app's scripts. The client is enabled only in builds that carry the certificate to check them. */
export const scriptUpdate = {
  /** Asked at each look for an update, and again before the restart. */
  allowRestart(when: () => boolean): void {
    mayRestart = when;
  },

  /** Looks for an update and, without a dialog, restarts the app into it; when it may not, after the next look. */
  async sync(): Promise<void> {
    // A payment in WeChat ends as the customer comes back, and its outcome is still to be shown.
    isPutOff = !mayRestart();
    if (!Updates.isEnabled || isSyncing) return;
    isSyncing = true;
    try {
      if (!(await Updates.checkForUpdateAsync()).isAvailable) return;
      if ((await Updates.fetchUpdateAsync()).isNew && !isPutOff && mayRestart()) await Updates.reloadAsync();
    } catch (error) {
      systemLog.info('No script update could be loaded', error);
    } finally {
      isSyncing = false;
    }
  },
};
