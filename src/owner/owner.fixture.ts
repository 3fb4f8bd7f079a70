/*
 * Sets up a test scene for the owner screens: it clears what an earlier test left in dialogs and
 * drafts, then opens a scripted server and screens and logs an owner in. The scene handed back
 * reads the request bodies by path.
 */
import { nimStore } from '#/core/nimStore';
import { forgetDrafts } from '#/core/session/drafts';
import { giveWayTo } from '#/core/session/logout';
import { openDialogs, removeLoading } from '#/platform/dialogs';
import { closeAlerts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer } from '#test/scriptedServer';

/**
 * Gives each scene another account, "owner 0", then "owner 1", so what is kept by account is not
 * carried over.
 */
let owners = 0;

/** A logged-in owner of her own on the home tab, with a fake clock and a scripted server. */
export function ownerScene() {
  // Comes first so that timers started by the later steps run on the fake clock.
  jest.useFakeTimers();
  removeLoading();
  closeAlerts();
  forgetDrafts();
  const server = scriptServer();
  const screens = openScreens();
  giveWayTo(() =>
    nimStore.update({
      currentUserInfo: { guid: 'owner', accountGuid: `owner ${owners++}`, phone: '13800138000' },
      cityCompany: { companyGuid: 'ours', headCompanyGuid: 'ours' },
      companyConfig: {},
      appExtention: {},
    }),
  );
  return { server, screens, bodies: (path: string) => server.requestsTo(path).map(({ body }) => body) };
}

export type OwnerScene = ReturnType<typeof ownerScene>;

export const alerts = () => openDialogs.alerts.map(({ message }) => message);
