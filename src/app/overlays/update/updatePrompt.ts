import { action, observable, runInAction } from 'mobx';
import type { AppVersion } from '#/core/records/version';
import { Constants } from '#/core/settings/Constants';
import { getItem, setItem } from '#/core/storedItems';
import { to } from '#/core/to';

const QUIET_MS = 12 * 60 * 60 * 1000;

/** Whether the customer is being offered a new version, and which. */
export const updatePrompt = observable(
  {
    showUpdate: false,
    updateData: {} as AppVersion,

    async offer(version: AppVersion): Promise<void> {
      const [, closedAt] = await to(getItem(Constants.IS_UPDATE));
      const isQuiet = !!closedAt && Date.now() - Number(closedAt) < QUIET_MS;
      runInAction(() => Object.assign(updatePrompt, { updateData: version ?? {}, showUpdate: !isQuiet }));
    },

    /** The customer does not want it now, and is left in peace for twelve hours. */
    close(): void {
      updatePrompt.hide();
      setItem(Constants.IS_UPDATE, String(Date.now()));
    },

    hide(): void {
      updatePrompt.showUpdate = false;
    },
  },
  { hide: action },
  { deep: false },
);
