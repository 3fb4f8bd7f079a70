import { when } from 'mobx';
import { isRecord } from '#/core/isRecord';
import { currentScene, push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { imStore } from '#/im/imStore';
import type { PushNotification } from '#/platform/push';

const SYSTEM_SESSION = '2';

/** Leads from a tapped notification to its chat. Other notifications only bring the app to the front. */
export async function gotoPage({ extras }: PushNotification): Promise<void> {
  if (!isRecord(extras) || extras.key !== 'msg' || typeof extras.val !== 'string' || !extras.val) return;
  const chat = { agentAccountGuid: extras.val, roles: String(extras.sessionType) === SYSTEM_SESSION ? 'robot' : '' };

  // It may have started the app, whose saved login is still being restored. A guest has no chat.
  await when(() => nimStore.isLoginKnown);
  const isOpen = currentScene() === 'msgChat' && imStore.currentSessionCustomerGuid === chat.agentAccountGuid;
  if (nimStore.currentUserInfo.accountGuid && !isOpen) push('msgChat', chat);
}
