/*
 * Mounts what can lie over the app's screens and decides, mostly from observable stores, which of
 * it is present. Two events feed it: one offers an update and the other arms the screenshot
 * listener. Their handlers work on their own stores, and the observer redraws when a value it has
 * read changes. Of the open alerts it draws just the newest, while every open sheet is drawn.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { on } from '#/core/events';
import { CallStatus, imStore } from '#/im/imStore';
import { openDialogs } from '#/platform/dialogs';
import { whenNeeded } from '#/ui/page/whenNeeded';
import { ActionSheet } from '#/ui/sheet/ActionSheet';
import { AlertDialog } from './AlertDialog';
import { PermissionTip } from './PermissionTip';
import { screenshotSheet } from './screenshot/screenshotSheet';
import { Toasts } from './Toasts';
import { updatePrompt } from './update/updatePrompt';

const UpdateModal = whenNeeded(() => import('./update/UpdateModal'));
const ScreenShotShare = whenNeeded(() => import('./screenshot/ScreenShotShare'));
const CallFloatView = whenNeeded(() => import('./CallFloatView'));

/** What may stand above every screen, the lowest first. */
export const Overlays = observer(function Overlays() {
  useEffect(() => on('toUpdateEmit', updatePrompt.offer), []);
  useEffect(() => on('initWritePermission', screenshotSheet.arm), []);
  // The effect returns disarm without calling it, so nothing happens at mount and the screenshot
  // listener is stopped at unmount.
  useEffect(() => screenshotSheet.disarm, []);

  return (
    <>
      {updatePrompt.showUpdate && <UpdateModal />}
      {screenshotSheet.showShare && <ScreenShotShare />}
      {openDialogs.sheets.map((sheet) => (
        <ActionSheet key={sheet.key} sheet={sheet} />
      ))}
      {openDialogs.alerts.slice(-1).map((alert) => (
        <AlertDialog key={alert.key} alert={alert} />
      ))}
      <PermissionTip />
      {imStore.callStatus > CallStatus.idle && imStore.callShowFloat === true && <CallFloatView />}
      <Toasts />
    </>
  );
});
