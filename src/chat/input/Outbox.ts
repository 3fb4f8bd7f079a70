import type { ChatHost } from '#/chat/chatHost';
import type { HouseHuntingCard } from '#/core/records/demand';
import type { ScreenVisit } from '#/core/screen';
import { type Failure, to } from '#/core/to';
import { imSdk } from '#/im/imSdk';
import { imStore } from '#/im/imStore';
import { removeLoading, showFail, showInfo, showLoading } from '#/platform/dialogs';
import { network } from '#/platform/network';
import { AccountService } from '#/services/api/AccountService';
import type { takePhoto } from '#/services/files/media';
import { uuidV4 } from '#/services/guid';

const REFUSED = 403;
const MODERATION_LIMIT_MS = 10_000;
const NO_LINE = '网络异常';

/** How what the customer composes reaches the agent. It goes on when the chat closes; only a logout ends it. */
export class Outbox {
  private isModerating = false;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly chat: ChatHost,
  ) {}

  /** Tells the customer when it is not. */
  async checkOnline(): Promise<boolean> {
    const isOnline = (await network.isConnected()) && imStore.loginStaus;
    if (!isOnline) showFail(NO_LINE);
    return isOnline;
  }

  /** Tells at once whether the text was taken. `giveBack` runs when the moderation refuses it. */
  sendText(text: string, giveBack: () => void): boolean {
    if (text.trim() === '') {
      showInfo('不能发送空消息');
      return false;
    }
    if (!this.checkReady()) return false;
    void this.moderateAndSend(text, giveBack);
    return true;
  }

  sendVoiceMsg(url: string, seconds: number): void {
    const { customerAccountGuid, agentAccountGuid } = this.chat;
    const dur = Math.round(seconds * 1000);
    if (this.checkOpen()) void imSdk.sendAudioMsg(customerAccountGuid, agentAccountGuid, { url, dur });
  }

  async sendPicture(pick: typeof takePhoto): Promise<void> {
    const { customerAccountGuid: fromGuid, agentAccountGuid: targetGuid } = this.chat;
    if (!this.checkOpen()) return;
    const isSameCustomer = imStore.watchCustomer();
    const [, picture] = await pick();
    if (!picture || !isSameCustomer()) return;

    const { fileName, uri: filePath, width, height, type = 'image/jpeg', data: base64Image } = picture;
    const pendingUrl = `data:${type};base64,${base64Image}`;
    void imSdk.sendImageMsg({
      fromGuid,
      targetGuid,
      msgData: { fileName, filePath, width, height, size: 1, md5: uuidV4(true), pendingUrl, base64Image },
    });
  }

  /** Tells whether the card was taken. */
  sendCard(card: HouseHuntingCard): boolean {
    if (!this.checkReady()) return false;
    const { customerAccountGuid, agentAccountGuid } = this.chat;
    void imSdk.sendHouseCardText(customerAccountGuid, agentAccountGuid, JSON.stringify(card));
    return true;
  }

  /** The conversation with a new agent takes a moment to begin. */
  private checkOpen(): boolean {
    const isOpen = this.chat.agentAccountGuid !== '';
    if (!isOpen) showFail(NO_LINE);
    return isOpen;
  }

  private checkReady(): boolean {
    const isFree = !imStore.tempMsg && !this.isModerating;
    if (!isFree) showInfo('当前有消息发送中，请稍后再试');
    return isFree && this.checkOpen();
  }

  private async moderateAndSend(text: string, giveBack: () => void): Promise<void> {
    const { customerAccountGuid, agentAccountGuid } = this.chat;
    const isSameCustomer = imStore.watchCustomer();
    this.isModerating = true;
    showLoading('发送中', 3);
    const refusal = await moderate(text);
    this.isModerating = false;
    // A closed chat has taken its toasts along; those that stand now are another screen's.
    if (!this.visit.ended) removeLoading();
    if (!isSameCustomer()) return;

    if (!refusal) return void imSdk.sendTextMsg(customerAccountGuid, agentAccountGuid, text);
    showFail(refusal.msg, 3);
    giveBack();
  }
}

/** Only an explicit refusal holds a text back: a moderation that fails or stays silent lets it pass. */
function moderate(text: string): Promise<Failure | undefined> {
  return new Promise((resolve) => {
    const limit = setTimeout(() => resolve(undefined), MODERATION_LIMIT_MS);
    void to(AccountService.canSendTextMsg({ value: text })).then(([error]) => {
      clearTimeout(limit);
      resolve(error?.code === REFUSED ? error : undefined);
    });
  });
}
