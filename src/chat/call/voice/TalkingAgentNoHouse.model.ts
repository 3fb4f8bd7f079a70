/*
 * Leads a voice call without a tour: `Call` is given `begin`, which starts loading the peer,
 * rings, asks for the microphone and then places the call.
 */
import type { CallParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { CallType } from '#/im/imStore';
import { Call } from '../Call';
import { Peer } from '../Peer';

/** A plain voice call. */
export class TalkingAgentNoHouseModel {
  readonly call: Call;
  readonly peer: Peer;

  constructor(visit: ScreenVisit, params: CallParams) {
    this.call = new Call(visit, params, () => this.begin(params));
    this.peer = new Peer(visit);
  }

  private async begin({ toAccountGuid, nextAccountGuids }: CallParams): Promise<void> {
    void this.peer.loadCustomer(toAccountGuid);
    this.call.ring();
    // A refused microphone ends the attempt here, before anything is placed. The account to call
    // is not repeated, since `Call` was given the params when it was created.
    if (await this.call.requestPermissions('microphone')) this.call.callAccount(CallType.voice, { nextAccountGuids });
  }
}
