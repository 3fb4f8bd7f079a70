import { isRecord } from '#/core/isRecord';
import { push } from '#/core/navigation';
import { SessionStorage } from '#/core/session/SessionStorage';
import { Constants } from '#/core/settings/Constants';
import { setItem } from '#/core/storedItems';
import { to } from '#/core/to';
import { imStore } from '#/im/imStore';
import { isChatOnScreen } from '#/im/messaging';
import { removeLoading, showLoading } from '#/platform/dialogs';
import type { PushNotification } from '#/platform/push';

const SYSTEM_SESSION = '2';

/** Leads from a tapped notification to its chat. Other notifications only bring the app to the front. */
export function gotoPage({ extras }: PushNotification): void {
  if (!isRecord(extras) || extras.key !== 'msg' || typeof extras.val !== 'string' || !extras.val) return;
  const chat = { agentAccountGuid: extras.val, roles: String(extras.sessionType) === SYSTEM_SESSION ? 'robot' : '' };

  if (imStore.sessionList.length === 0) {
    void keepForHer(chat);
  } else if (!isChatOnScreen(chat.agentAccountGuid)) {
    showLoading('跳转中');
    setTimeout(() => {
      // The tap may have brought the app back with this very chat in front.
      if (!isChatOnScreen(chat.agentAccountGuid)) push('msgChat', chat);
      removeLoading();
    }, 1500);
  }
}

/** The saved login is being restored, and messaging opens this chat once it has the sessions. A guest has no chat. */
async function keepForHer(chat: object): Promise<void> {
  const [isGuest] = await to(SessionStorage.getCustomer());
  if (!isGuest) await setItem(Constants.TO_MSG_CHAT, chat);
}
