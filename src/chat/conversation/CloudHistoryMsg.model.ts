/*
 * Loads pages of server history into `imStore.cloudMsgList`, a list that all openings of the
 * screen share. It is therefore emptied at the start and end of a visit, and a page that arrives
 * after the end is dropped. `open` fetches the newest page, `loadMore` the older ones.
 */
import { reaction, runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import { nextTick } from '#/core/nextTick';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import type { ChatMessage, ChatSession } from '#/im/chatRecords';
import { imSdk } from '#/im/imSdk';
import { imStore } from '#/im/imStore';
import { historyCursor } from '#/im/messages/messageList';
import { myAccountGuid } from '#/im/sessions/askServer';
import { sessionWith } from '#/im/sessions/sessionList';
import { showToast } from '#/platform/dialogs';
import type { Conversation } from './MessageList';
import { OverlaysModel } from './Overlays.model';

/** A conversation as the server keeps it, page by page from its end. */
export class CloudHistoryMsgModel implements Conversation {
  readonly agentInfo: ChatSession | undefined;
  readonly overlays: OverlaysModel;
  /**
   * True from the start, so `loadMore` does nothing until the first page has come or failed.
   */
  refreshing = true;
  /** The newest page has not come. */
  hasFailed = false;

  constructor(
    readonly visit: ScreenVisit,
    { agentAccountGuid, openHouseCard }: RouteParams['cloudHistoryMsg'],
  ) {
    this.agentInfo = sessionWith(agentAccountGuid);
    const toHouseCard = () => {
      visit.close();
      openHouseCard?.();
    };
    this.overlays = new OverlaysModel(visit, () => this.agentInfo?.agentGuid, toHouseCard);
    makeModel(this);
    visit.onEnd(emptyList);
    // Runs when the login status changes, not at once, and retries only a failed first page.
    visit.onEnd(
      reaction(
        () => imStore.loginStaus,
        (isBack) => isBack && this.hasFailed && this.loadMore(),
      ),
    );
    // The method is passed without its object, so it relies on `makeModel` above for its binding.
    void nextTick(this.open);
  }

  get messages(): readonly ChatMessage[] {
    return imStore.cloudMsgList;
  }

  get none(): string | undefined {
    return this.refreshing ? undefined : '暂无历史记录';
  }

  async loadMore(): Promise<void> {
    if (this.refreshing) return;
    this.refreshing = true;
    await this.loadData();
  }

  private async open(): Promise<void> {
    emptyList();
    if (!this.agentInfo) return this.visit.close();
    await this.loadData();
  }

  private async loadData(): Promise<void> {
    const peer = this.agentInfo?.agentAccountGuid ?? '';
    const page: ChatMessage[] = [];
    // Each message goes in front of the one before: calls with 4, then 3, give the page 3, 4.
    const hasCome = await imSdk.getHistory(myAccountGuid(), peer, historyCursor(this.messages), (msg) => {
      page.unshift(msg);
    });
    // By now the list may be that of another opening.
    if (this.visit.ended) return;
    // `hasFailed` is worked out after the list is replaced, so it means that there is nothing to
    // show.
    runInAction(() => {
      imStore.update({ cloudMsgList: [...page, ...this.messages] });
      this.refreshing = false;
      this.hasFailed = !hasCome && this.messages.length === 0;
    });
    // A failed first page gets no toast, as the screen shows the failure itself.
    if (!hasCome && !this.hasFailed) showToast('当前网络状况不佳，请稍后再试');
  }
}

function emptyList(): void {
  imStore.update({ cloudMsgList: [] });
}
