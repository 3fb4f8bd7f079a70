import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { text } from '#/core/readers';
import type { Agent } from '#/core/records/agent';
import type { LiveChatRecord } from '#/core/records/video';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { ensureSession, initMsgPage } from '#/im/consult';
import { imStore } from '#/im/imStore';
import { selectCustomer } from '#/im/sessions/sessionList';
import { showInfo } from '#/platform/dialogs';
import { LiveVideoService } from '#/services/api/LiveVideoService';
import { isLoggedInOrComesBack } from '#/services/loginGuard';
import { Paging } from '#/ui/paging';
import { PlayerModel } from '../../player/Player.model';
import { Host } from '../Host';
import { LoadedRoom } from '../LoadedRoom';

const SENDING_SECONDS = 3;

/** The recording of a broadcast, with its chat and a line to its agent. */
export class PlayBackVideoModel {
  readonly player: PlayerModel;
  readonly host: Host;
  readonly loaded: LoadedRoom;
  readonly history: Paging<LiveChatRecord>;
  textMsg = '';
  showModal = false;

  constructor(
    private readonly visit: ScreenVisit,
    params: RouteParams['playBackVideo'],
  ) {
    const sessionId = text(params.sessionId);
    this.player = new PlayerModel(visit);
    this.host = new Host(visit);
    this.history = new Paging(visit, {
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

  async ask(): Promise<void> {
    const { agentGuid: guid, accountGuid, agentName: name, avatar, sessionName = '' } = this.loaded.room ?? {};
    if (!isLoggedInOrComesBack()) return;
    if (!guid) return void showInfo('当前经纪人不存在');
    if (!this.textMsg.trim()) return void showInfo('不能发送空消息');
    if (imStore.tempMsg) return void showInfo('当前有消息发送中，请稍后再试');

    const greeting = `我正在观看回播《${sessionName}》，有问题想咨询`;
    const send = () => this.send({ guid, accountGuid, name, avatar }, greeting, this.textMsg);
    await this.visit.once('ask', () => withLoading('发送中', send, { seconds: SENDING_SECONDS, mask: true }));
  }

  /** The question stays in its line unless the conversation comes about. */
  private async send(agent: Agent, greeting: string, question: string): Promise<void> {
    if (!selectCustomer(agent.guid) && !(await ensureSession({ agent }))) return;
    await new Promise((greeted) => initMsgPage(agent, greeting, () => greeted(undefined)));
    if (this.visit.isFront) push('msgChat', { agentGuid: agent.guid });
    await initMsgPage(agent, question);
    this.type('');
  }
}
