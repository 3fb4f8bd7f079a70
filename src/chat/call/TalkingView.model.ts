import type { ScreenVisit } from '#/core/screen';
import { screenOfCall } from '#/im/call/screenOfCall';
import { imSdk } from '#/im/imSdk';
import { CallType, imStore } from '#/im/imStore';
import { myAccountGuid } from '#/im/sessions/askServer';
import { Call } from './Call';
import { Peer } from './Peer';

/** A call that rings: an agent's, or the customer's own when they come back by the bubble. */
export class TalkingViewModel {
  readonly call: Call;
  readonly peer: Peer;
  readonly isIncoming = imStore.callFromGuid !== myAccountGuid();

  constructor(private readonly visit: ScreenVisit) {
    this.call = new Call(visit, { load: false }, () => this.begin());
    this.peer = new Peer(visit);
    visit.listen('TalkChangeBegin', () => this.giveWay());
  }

  get statusLine(): string {
    if (!this.isIncoming) return this.call.statusLine;
    return imStore.callVersion === CallType.video ? '邀请您视频通话' : '邀请您语音通话';
  }

  accept = () =>
    this.visit.once('accept', async () => {
      if (await this.call.requestPermissions('microphone')) await imSdk.callAllow();
    });

  /** The call may have been accepted while this screen was opening. */
  private begin(): void {
    if (this.call.isConnected) this.giveWay();
    else void this.peer.loadCustomer();
  }

  private giveWay(): void {
    this.call.leave(() => (this.call.isConnected ? this.visit.replace(...screenOfCall()) : this.visit.close()));
  }
}
