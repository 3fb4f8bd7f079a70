/*
 * Brings together what the page of a recording needs: the player, the old chat in pages, the room
 * with its offers and the way to its agent. Chat and room are loaded side by side from the same
 * sessionId, and the arriving room tells the host which agent it has. A question passes the login
 * and then goes to the agent's chat.
 */
import { makeModel } from '#/core/model';
import { text } from '#/core/readers';
import type { LiveChatRecord } from '#/core/records/video';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { consult, tell } from '#/im/consult';
import { showInfo } from '#/platform/dialogs';
import { LiveVideoService } from '#/services/api/LiveVideoService';
import { afterLogin } from '#/services/loginGuard';
import { Paging } from '#/ui/paging';
import { PlayerModel } from '../../player/Player.model';
import { Host } from '../Host';
import { LoadedRoom } from '../LoadedRoom';

/** The recording of a broadcast, with its chat and a line to its agent. */
export class PlayBackVideoModel {
  readonly player: PlayerModel;
  readonly host: Host;
  readonly loaded: LoadedRoom;
  readonly history: Paging<LiveChatRecord>;
  textMsg = '';
  showModal = false;

  constructor(visit: ScreenVisit, params: RouteParams['playBackVideo']) {
    const sessionId = text(params.sessionId);
    this.player = new PlayerModel(visit);
    this.host = new Host(visit);
    this.history = new Paging(visit, {
      // Without a sessionId nothing is asked, and the paging gets undefined.
      request: async ({ page, itemsPerPage }) =>
        sessionId ? LiveVideoService.getHistoryChatMsg(sessionId, page, itemsPerPage) : undefined,
    });
    void this.history.refresh();
    this.loaded = new LoadedRoom(
      visit,
      { sessionId },
      { category: { code: params.categoryCode }, onRoom: ({ agentGuid }) => this.host.meet(agentGuid) },
    );
    makeModel(this);
  }

  type(text: string): void {
    this.textMsg = text;
  }

  setShowModal(show: boolean): void {
    this.showModal = show;
  }

  ask(): void {
    afterLogin(() => this.askHost());
  }

  private askHost(): void {
    const { agentGuid: guid, accountGuid, agentName: name, avatar, sessionName = '' } = this.loaded.room ?? {};
    // This also answers a question asked while the room is still loading.
    if (!guid) return void showInfo('当前经纪人不存在');
    if (!this.textMsg.trim()) return void showInfo('不能发送空消息');

    const agent = { guid, accountGuid, name, avatar };
    // The greeting goes first, so that it stands above her words in the chat. Emptying the field
    // at the end makes a second tap stop at the check for blanks.
    void tell(agent, { question: `我正在观看回播《${sessionName}》，有问题想咨询` });
    consult(agent, { words: this.textMsg });
    this.type('');
  }
}
