import { runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import type { Agent } from '#/core/records/agent';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { callPeer } from '#/im/call/media';
import { CallStatus, imStore } from '#/im/imStore';
import { AccountService } from '#/services/api/AccountService';

/** The agent on the other side, for picture and name. Another may accept than the one who was called. */
export class Peer {
  agent?: Agent;
  private account?: string;

  constructor(private readonly visit: ScreenVisit) {
    makeModel(this);
    visit.listen('TalkChangeBegin', () => this.loadCustomer());
  }

  /** Loads the peer of the running call; while there is none, the agent who is about to be called. */
  async loadCustomer(callee?: string): Promise<void> {
    const account = imStore.callStatus === CallStatus.idle ? callee : callPeer();
    if (!account || (account === this.account && this.agent)) return;
    this.account = account;
    this.agent = undefined;
    const answer = await this.visit.latest('peer', to(AccountService.getAgentByAccountGuid(account)));
    if (!answer) return;
    runInAction(() => {
      this.agent = answer[1]?.data;
    });
  }
}
