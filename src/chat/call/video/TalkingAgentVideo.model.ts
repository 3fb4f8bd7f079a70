/*
 * Rings and places the video call once its `Call` may stay open, then connects the video when the
 * other side has accepted. Going to the background stops the engine's video and hides the picture;
 * coming back shows it and connects again.
 */
import { makeModel } from '#/core/model';
import type { CallParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { connectVideo } from '#/im/call/media';
import { CallType } from '#/im/imStore';
import { NativeCallBridge } from '#/platform/callEngine';
import { Call } from '../Call';

/** A video call whose screen drives the video engine. */
export class TalkingAgentVideoModel {
  readonly call: Call;
  showsVideo = true;

  constructor(visit: ScreenVisit, params: CallParams) {
    this.call = new Call(visit, params, () => this.begin());
    makeModel(this);
    visit.listen('TalkChangeBegin', this.playVideo);
    visit.listen('APP_ACTIVE', this.resume);
    visit.listen('APP_BG', this.pause);
  }

  private begin(): void {
    this.call.ring();
    this.call.callAccount(CallType.video);
  }

  private playVideo(): void {
    void connectVideo(() => this.showsVideo && this.call.isOpen());
  }

  private pause(): void {
    NativeCallBridge.stopVideo();
    this.showsVideo = false;
  }

  private resume(): void {
    // Set before `playVideo`, whose condition for connecting reads it.
    this.showsVideo = true;
    this.playVideo();
  }
}
