import { Loader } from '#/core/loader';
import { log } from '#/core/log';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { ScreenVisit } from '#/core/screen';
import { showAlert } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { followAgent } from '#/services/follow';

/** The agent who holds a broadcast: the chat with them, and the offer to follow them at closing. */
export class Host {
  private agentGuid?: string;
  private readonly collection: Loader<unknown>;

  constructor(private readonly visit: ScreenVisit) {
    const ask = () => (this.canFollow ? AgentCustomerService.getCollectionStatus(this.agentGuid) : undefined);
    this.collection = new Loader(visit, ask, { lazy: true });
    // The customer may have followed them on their own page, or logged in for a gift or a question.
    visit.onFront(this.collection.reload);
  }

  /** The room has named its agent. */
  meet(agentGuid: string | undefined): void {
    this.agentGuid = agentGuid;
    void this.collection.reload();
  }

  readonly openChat = () => {
    push('msgChat', { agentGuid: this.agentGuid });
  };

  readonly askToClose = () => {
    const close = () => this.visit.close();
    if (!this.canFollow || this.collection.value) {
      return void showAlert('温馨提示', '确定退出当前直播?', [
        { text: '取消', style: 'cancel' },
        { text: '确定', onPress: close },
      ]);
    }
    const followAndClose = () => {
      followAgent(this.agentGuid, true).catch((error) => log.info('The host is not followed', error));
      close();
    };
    showAlert('温馨提示', '关注主播不迷路', [
      { text: '取消', onPress: close },
      { text: '确定', onPress: followAndClose },
    ]);
  };

  private get canFollow(): boolean {
    return Boolean(nimStore.currentUserInfo.guid && this.agentGuid);
  }
}
