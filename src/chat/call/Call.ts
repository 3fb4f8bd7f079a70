import { makeModel } from '#/core/model';
import { nextTick } from '#/core/nextTick';
import { askPermission } from '#/core/permission';
import type { CallParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { checkCanCall, isCallUnderWay, RING_TONE } from '#/im/call/calls';
import { imSdk } from '#/im/imSdk';
import { CallStatus, type CallType, imStore } from '#/im/imStore';
import { myAccountGuid } from '#/im/sessions/askServer';
import { showInfo } from '#/platform/dialogs';
import { soundPlay, soundStop } from '#/platform/sound';
import { covertTime } from '#/services/dates';

const PERMISSIONS = {
  microphone: { names: ['RECORD_AUDIO'], title: '请打开麦克风权限' },
  microphoneAndCamera: { names: ['RECORD_AUDIO', 'CAMERA'], title: '请打开麦克风和相机权限' },
} as const;

/** The call as one of its screens sees it. The call itself lives in `im/call` and goes on when the screen closes. */
export class Call {
  private seconds = 0;
  private isClosing = false;
  private hasRung = false;

  /** `begin` holds the screen's own steps. They run only when it can stay open. */
  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: CallParams,
    begin: () => unknown,
  ) {
    makeModel(this);
    visit.listen('TalkChangeShow', this.startClock);
    visit.listen('TalkExit', this.onExit);
    visit.onEnd(() => isCallUnderWay() || this.stopRinging());
    if (this.isConnected) this.startClock();
    // Opening may close the screen again, which must wait until it has been drawn.
    void nextTick(() => this.open() && begin());
  }

  get isConnected(): boolean {
    return imStore.callStatus === CallStatus.connected;
  }

  get statusLine(): string {
    return this.isConnected ? covertTime(this.seconds) : '等待接听中';
  }

  /** To be asked after every wait: a screen that is closing starts nothing more. */
  isOpen(): boolean {
    return !this.isClosing && !this.visit.ended;
  }

  /** Tells whether to go on. A refusal ends the call, which would be a silent one. */
  async requestPermissions(need: keyof typeof PERMISSIONS): Promise<boolean> {
    const { names, title } = PERMISSIONS[need];
    for (const name of names) {
      const isGranted = await askPermission(name, {
        title,
        message: '该功能需要调用APP相机功能.',
        buttonPositive: '确定',
      });
      if (!this.isOpen()) return false;
      if (isGranted) continue;
      showInfo('请打开麦克风权限');
      this.stopRinging();
      this.hangUpAndClose();
      return false;
    }
    // Without it the call goes on, but not through a Bluetooth headset.
    await askPermission('BLUETOOTH_CONNECT');
    return this.isOpen();
  }

  /** Plays the ring tone, if this screen is to place a call. */
  ring(): void {
    if (!this.placesCall()) return;
    this.hasRung = true;
    soundPlay(RING_TONE);
  }

  /** Places the call, if this screen was opened for that. */
  callAccount(type: CallType, { houseGuid, nextAccountGuids }: CallParams = {}): void {
    if (!this.placesCall()) return;
    imSdk.call(myAccountGuid(), this.params.toAccountGuid ?? '', houseGuid ?? '', nextAccountGuids ?? '', type);
  }

  /** The screen stays until the call has ended. Without a call there is nothing to wait for. */
  hangUp(): void {
    if (isCallUnderWay()) void this.visit.once('hangUp', imSdk.callReject);
    else this.close();
  }

  hangUpAndClose(): void {
    this.hangUp();
    this.close();
  }

  close(): void {
    this.leave(() => this.visit.close());
  }

  /** A screen that lies under another one goes as soon as it is in front again. */
  leave(go: () => void): void {
    if (this.isClosing) return;
    this.isClosing = true;
    this.visit.whenInFront(go);
  }

  private open(): boolean {
    if (!this.isOpen()) return false;
    if (!this.canStay()) {
      this.close();
      return false;
    }
    return true;
  }

  private canStay(): boolean {
    // Also while the line is down: a running call can be ended nowhere else.
    if (isCallUnderWay()) return true;
    if (!imStore.loginStaus) {
      showInfo('IM服务器未连接');
      return false;
    }
    // False names a running call, which has then ended while this screen was on its way.
    return this.params.load ? checkCanCall() : this.params.load !== false;
  }

  private placesCall(): boolean {
    return !!this.params.load && this.isOpen() && !isCallUnderWay();
  }

  private onExit(): void {
    // What may be playing now is the end tone.
    this.hasRung = false;
    this.close();
  }

  private stopRinging(): void {
    if (this.hasRung) soundStop();
    this.hasRung = false;
  }

  private startClock(): void {
    this.tick();
    this.visit.every(1000, this.tick);
  }

  private tick(): void {
    const elapsedMs = Date.now() - (imStore.callStartTime?.getTime() ?? Date.now());
    this.seconds = Math.max(0, Math.floor(elapsedMs / 1000));
  }
}
