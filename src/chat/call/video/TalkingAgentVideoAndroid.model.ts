/*
 * Derives from the state of the call what the video view is mounted with, or undefined when it
 * must not be there. After the permissions `begin` rings, places the call and waits for the other
 * side; the engine login then makes `video` complete. Turning the camera and reconnecting both
 * work by taking the view away for a moment, since it connects on mounting.
 */
import { runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import type { CallParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { callPeer, MEDIA_SERVER, readEngineLogin } from '#/im/call/media';
import { CallType } from '#/im/imStore';
import type { VideoViewProps } from '#/platform/call/CVVideoView';
import { showInfo } from '#/platform/dialogs';
import { Call } from '../Call';

const REMOUNT_MS = 1000;

/** A video call whose view connects by itself, each time it is mounted. */
export class TalkingAgentVideoAndroidModel {
  readonly call: Call;
  private login?: Pick<VideoViewProps, 'appCode' | 'accountGuid' | 'loginToken'>;
  private direction: 0 | 1 = 0;
  private isInBackground = false;
  private isRemounting = false;

  constructor(
    private readonly visit: ScreenVisit,
    params: CallParams,
  ) {
    // `begin` runs on a later tick, when `this.call` is assigned and the model is set up.
    this.call = new Call(visit, params, () => this.begin());
    makeModel(this);
    visit.listen('APP_BG', () => this.setInBackground(true));
    visit.listen('APP_ACTIVE', () => this.setInBackground(false));
  }

  /** What the view is mounted with; nothing while it must be away. */
  get video(): VideoViewProps | undefined {
    // `isOpen` takes the view away as soon as the screen is closing, even if the call still counts
    // as connected.
    const isLive = this.call.isConnected && this.call.isOpen();
    if (!isLive || !this.login || this.isInBackground || this.isRemounting) return undefined;
    return { start: 1, ...MEDIA_SERVER, toAccountGuid: callPeer(), ...this.login, direction: this.direction };
  }

  switchCamera(): void {
    // The new direction reaches the engine with the next mount: 0 becomes 1, the view is gone for
    // 1000 ms, then it comes back with 1.
    this.direction = this.direction === 0 ? 1 : 0;
    this.remount();
  }

  reconnect(): void {
    this.remount();
    showInfo('重新连接视频');
  }

  private async begin(): Promise<void> {
    const { call } = this;
    if (!(await call.requestPermissions('microphoneAndCamera'))) return;
    call.ring();
    // Like `ring`, does nothing when the screen has joined a running call.
    call.callAccount(CallType.video);
    // In a call that is already connected the event has passed, and waiting for it would leave the
    // picture empty.
    if (call.isConnected) await this.justPlayVeido();
    else this.visit.listen('TalkChangeBegin', this.justPlayVeido);
  }

  /** The view appears as soon as there is a login to give it. */
  private async justPlayVeido(): Promise<void> {
    const login = await readEngineLogin(this.call.isOpen, { quiet: true });
    if (!login) return;
    const [appCode, accountGuid, loginToken] = login;
    runInAction(() => {
      this.login = { appCode, accountGuid, loginToken };
    });
  }

  private remount(): void {
    this.isRemounting = true;
    // The pause makes `video` undefined long enough for the view to be really unmounted. Clearing
    // and setting the flag in one go could leave the old view in place.
    this.visit.after(REMOUNT_MS, this.mount);
  }

  private mount(): void {
    this.isRemounting = false;
  }

  private setInBackground(isInBackground: boolean): void {
    this.isInBackground = isInBackground;
  }
}
