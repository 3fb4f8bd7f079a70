import { onFrontScreenClosed, push } from '#/core/navigation';
import { readJson } from '#/core/readJson';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import type { ChatMessage } from '#/im/chatRecords';
import { imSdk } from '#/im/imSdk';
import { imStore } from '#/im/imStore';
import { showFail, showToast } from '#/platform/dialogs';
import { appGlobals, playClip } from '#/platform/sound';
import { AccountService } from '#/services/api/AccountService';
import { agentFields } from '#/services/herAgents';
import { servicesOf } from '#/services/place';
import { userInfo } from '#/services/userInfo';
import { readAction, readHouseLink, type SentHouse } from './contents';

/** `agentGuid`: whose chat it is. */
export function openHouse(card: SentHouse, { fromPeer, agentGuid }: { fromPeer: boolean; agentGuid?: string }): void {
  const { guid, tradeType, cityCode } = card;
  const cameWith = agentFields({ guid: agentGuid });
  if (!guid || !card.realHouse || card.traded) {
    showFail('该房源已下架！', 2);
  } else if (card.isEstate) {
    push('newEstateDetail', { estateGuid: guid, cityCode, ...cameWith });
  } else {
    // Sharing it leads to the coins that this earns, if it does.
    userInfo.updateAppExtention('showShareTip', !!servicesOf(card).welfareSwitch);
    push('houseDetail', { tradeType, guid, fromWechat: fromPeer, ...cameWith });
    onFrontScreenClosed(() => userInfo.takeAppExtention('showShareTip'));
  }
}

/** Stops the message whose clip is loaded, and plays any other. */
export function toggleVoice(soundGuid: string, url = ''): void {
  if (appGlobals.sound && appGlobals.soundGuid === soundGuid) {
    appGlobals.releaseSound();
    return;
  }
  playClip(url, {
    soundGuid,
    onLoadFailed: () => showFail('网络不通', 1),
    onPlayFailed: () => showFail('文件已损坏', 1),
  });
}

/** Without a line it will go out by itself, if that is soon back. */
export function sendAgain(msg: ChatMessage): void {
  if (!imStore.loginStaus) showFail('网络异常');
  void imSdk.resend(msg);
}

/** "[立即查看]" of an action card. */
export function openAction({ extension }: ChatMessage, agentGuid?: string): void {
  const { action, guid, fundGuid } = readAction(extension) ?? {};
  if (action === 'articleView') push('articleView', { guid });
  if (action === 'HouseDetail')
    push('houseDetail', { ...readHouseLink(extension), ...agentFields({ guid: agentGuid }) });
  if (action === 'liveOrder') push('liveOrder', { channelId: guid });
  if (action === 'onlineContractFund') push('waitingMatterDetail', { id: fundGuid });
}

/** The answer to an agent who asks to phone. Only a yes is told to the server. */
export function answerCallRequest(visit: ScreenVisit, msg: ChatMessage, { allowed }: { allowed: boolean }) {
  return visit.once(`answer ${msg.guid}`, async () => {
    if (!allowed) return keepAnswer(msg, '您已拒绝');
    const [error] = await to(AccountService.callApplyFor({ agentGuid: readAction(msg.extension)?.agentGuid }));
    if (error) return void showFail('授权失败！');
    showToast('授权成功！');
    keepAnswer(msg, '您已授权');
  });
}

function keepAnswer(msg: ChatMessage, authMsg: string): void {
  const extension = JSON.stringify({ ...Object(readJson(msg.extension)), authorization: true, authMsg });
  const answered = { ...msg, extension };
  imSdk.replaceCallApplyForSessionMsg(answered);
  imStore.update({ cloudMsgList: imStore.cloudMsgList.map((shown) => (shown.guid === msg.guid ? answered : shown)) });
}
