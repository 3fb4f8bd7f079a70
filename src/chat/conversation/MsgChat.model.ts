/*
 * Runs one open chat: it gets hold of the session with the peer, keeps the messages that the
 * screen draws and tells imSdk which chat is being read. The constructor shows what is already
 * known and leaves the rest to initPage on the next tick. From then on takeSession and
 * coverSession follow the screen to the front and back, and the store's current list flows through
 * currentList and show into messages. Stacked chats share currentChat and imStore, so a chat
 * checks that it is still the current one before it covers or clears a session.
 */
import { compareShallow, reaction, runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nextTick } from '#/core/nextTick';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit, Stop } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import type { ChatMessage, ChatSession } from '#/im/chatRecords';
import { ensureSession, findSession } from '#/im/consult';
import { imSdk } from '#/im/imSdk';
import { imStore } from '#/im/imStore';
import { messagesOf } from '#/im/messages/conversation';
import { historyCursor, repeatAndSort } from '#/im/messages/messageList';
import { myAccountGuid } from '#/im/sessions/askServer';
import { removeLoading } from '#/platform/dialogs';
import { appGlobals } from '#/platform/sound';
import type { ChatHost } from '../chatHost';
import { ListScroll } from './ListScroll';
import type { Conversation } from './MessageList';
import { OverlaysModel } from './Overlays.model';
import { ReportModel } from './sheets/Report.model';

/** Closing a panel moves the list. A tap must have landed on its card before that. */
const TAP_LANDS_MS = 80;

/** Chats stack, even two with the same agent. This is the one that set the current session last. */
let currentChat: MsgChatModel | undefined;

export class MsgChatModel implements ChatHost, Conversation {
  readonly customerAccountGuid = myAccountGuid();
  readonly scroll: ListScroll;
  readonly overlays: OverlaysModel;
  readonly report: ReportModel;

  /**
   * Undefined until a session is found, at once in the constructor or later in initPage. The
   * getters below must cope with both.
   */
  agentInfo: ChatSession | undefined;
  /** The current list while that is this peer's; under another chat, as it was last. */
  messages: readonly ChatMessage[];
  refreshing = false;
  houseCard = false;

  /**
   * Holds off the closing of panels on changes until closePanels has run once, which a touch of
   * the list brings about. From then on it stays false.
   */
  private showSentences = true;
  /**
   * As a set it keeps a callback that is registered twice just once, and the first stop removes
   * it.
   */
  private readonly panelClosers = new Set<() => void>();

  constructor(
    readonly visit: ScreenVisit,
    private readonly params: RouteParams['msgChat'],
  ) {
    this.scroll = new ListScroll(visit);
    // The models get functions instead of values, because agentInfo may arrive only after they are
    // built. Each call reads what is known at that moment.
    this.overlays = new OverlaysModel(
      visit,
      () => this.agentGuid,
      () => this.setHouseCard(true),
      () => this.scroll.toEnd(),
    );
    this.report = new ReportModel(visit, () => this.agentInfo);
    this.agentInfo = findSession(params);
    // Needs agentInfo from the line before: agentAccountGuid is derived from it.
    this.messages = repeatAndSort(messagesOf(this.agentAccountGuid));
    makeModel(this);

    // When another chat becomes current, currentList turns undefined and show leaves messages as
    // they were. That is how a covered chat keeps its last list.
    visit.onEnd(reaction(() => this.currentList, this.show));
    visit.onEnd(
      reaction(
        () => [this.messages, this.refreshing, this.overlays.picture, this.overlays.showAgent],
        () => this.showSentences || this.closePanels(),
        { equals: compareShallow },
      ),
    );
    visit.onEnd(this.leave);
    // The reactions above take their first look only when the screen has been drawn.
    void nextTick(this.initPage);
  }

  /**
   * Falls back to an empty guid while there is no session, so callers need no check for undefined.
   */
  get agentAccountGuid(): string {
    return this.agentInfo?.agentAccountGuid ?? '';
  }

  /** A system account has none. */
  get agentGuid() {
    return this.isRobot ? undefined : this.agentInfo?.agentGuid || this.params.agentGuid;
  }

  get houseInfo() {
    return this.params.houseInfo ?? '';
  }

  get roomData() {
    return this.params.roomData;
  }

  get estateGuid(): string {
    return this.params.estateGuid ?? '';
  }

  get isRobot(): boolean {
    return this.params.roles === 'robot';
  }

  /** To an agent she has the first word. */
  get none(): string | undefined {
    return this.isRobot && imStore.wholeChats.has(this.agentAccountGuid) ? '暂无消息' : undefined;
  }

  async loadMore(): Promise<void> {
    // A second call during a running request returns at once, so the same cursor is not asked for
    // twice.
    if (this.refreshing) return;
    this.refreshing = true;
    await imSdk.getHistory(this.customerAccountGuid, this.agentAccountGuid, historyCursor(this.messages));
    runInAction(() => {
      this.refreshing = false;
    });
  }

  touchList(): void {
    this.visit.after(TAP_LANDS_MS, this.closePanels);
  }

  onClosePanels(run: () => void): Stop {
    this.panelClosers.add(run);
    return () => void this.panelClosers.delete(run);
  }

  scrollToEnd(): void {
    this.scroll.toEnd();
  }

  setHouseCard(open: boolean): void {
    this.houseCard = open;
  }

  openCloudHistory(): void {
    push('cloudHistoryMsg', {
      agentAccountGuid: this.agentAccountGuid,
      // The history screen lies above this chat, but the panel belongs to this chat. The callback
      // lets the other screen open it here.
      openHouseCard: () => this.setHouseCard(true),
    });
  }

  private get currentList(): readonly ChatMessage[] | undefined {
    // The test for agentInfo comes first, so that the fallback guid of a chat without a session is
    // not compared with the store's.
    const isCurrent = this.agentInfo && imStore.currentSessionCustomerGuid === this.agentAccountGuid;
    return isCurrent ? imStore.currentSessionList : undefined;
  }

  private async initPage(): Promise<void> {
    const { visit, params } = this;
    // The loading notice appears only if the constructor found no session.
    const session = this.agentInfo ?? (await withLoading('信息拉取中...', ensureSession(params)));
    // She may have left during the wait. Without this check the listeners below would be set up
    // for a screen that has ended, and its session could be made current.
    if (visit.ended) return;
    if (!session) return visit.close();

    runInAction(() => {
      this.agentInfo = session;
    });
    // agentInfo must be set by now, as takeSession reads the account guid from it. If another
    // screen has come on top during the wait, the session is taken when this one is in front
    // again.
    if (visit.isFront) this.takeSession();
    visit.onFront(this.takeSession);
    visit.onCovered(this.coverSession);
    // Behind another app nobody reads either.
    visit.onAppReturn(this.takeSession);
    visit.listen('APP_BG', this.coverSession);
  }

  private takeSession(): void {
    currentChat = this;
    imSdk.setCurrentSession(this.agentAccountGuid);
  }

  private coverSession(): void {
    // With two chats stacked, the lower one may hear APP_BG as well. It must not cover a session
    // that the upper one has taken.
    if (currentChat === this) imSdk.coverCurrentSession(this.agentAccountGuid);
  }

  private show(list: readonly ChatMessage[] | undefined): void {
    if (!list) return;
    // Compared with the old messages, so this has to happen before they are replaced. An update
    // that leaves the same localKey at the end does not scroll again.
    const newest = list.at(-1);
    // What she writes is to be seen. Whatever else comes leaves her where she reads.
    if (newest?.status === 'sending' && newest.localKey !== this.messages.at(-1)?.localKey) this.scroll.toEnd();
    this.messages = list;
  }

  private closePanels(): void {
    this.showSentences = false;
    for (const close of this.panelClosers) close();
  }

  private leave(): void {
    removeLoading();
    // A call rings on.
    if (appGlobals.soundGuid) appGlobals.releaseSound();
    // If another chat has taken over since, both the marker and the store's session are left to
    // it.
    if (currentChat !== this) return;
    currentChat = undefined;
    // Even for the last chat to take a session, the store may have moved on to another peer. Then
    // there is nothing of this chat to clear.
    if (this.currentList) imSdk.clearCurrentSession();
  }
}
