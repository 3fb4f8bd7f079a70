import { Draft } from '#/core/session/drafts';
import { to } from '#/core/to';
import { showInfo } from '#/platform/dialogs';
import { keptFiles } from '#/platform/keptFiles';
import type { ChatMessage } from '../chatRecords';
import { imStore } from '../imStore';
import { myAccountGuid } from '../sessions/askServer';
import { queryImMsgByGuid } from '../tables/localTables';
import { changeMessages, messagesOf } from './conversation';
import { isUnconfirmed, merge, provisionalGuid } from './messageList';
import { localFileOf, withLocalFile } from './uploads';

const stored = () => new Draft<ChatMessage[]>('unsentMessages');

let restoring: Promise<void> | undefined;

/** Notes what the server does not have yet, so that a closed app loses none of it. */
export async function keepUnsent(): Promise<void> {
  const isSameCustomer = imStore.watchCustomer();
  // What the last run has left is not in memory yet.
  await restoring;
  if (!isSameCustomer()) return;
  const unsent = imStore.sessionMap.values().flat().filter(isUnconfirmed);
  stored().save(unsent.map((message) => withLocalFile(message, localFileOf(message))));
  void to(
    keptFiles.keep(
      myAccountGuid(),
      unsent.flatMap((message) => localFileOf(message) ?? []),
    ),
  );
}

/** Puts back what a closed app had not sent. It counts as failed until it is tried again. */
export function restoreUnsent(): Promise<void> {
  restoring = restore().finally(() => {
    restoring = undefined;
  });
  return restoring;
}

export function forgetUnsentFiles(): void {
  void to(keptFiles.keep(myAccountGuid(), []));
}

async function restore(): Promise<void> {
  const isSameCustomer = imStore.watchCustomer();
  for (const message of (await stored().read()) ?? []) {
    const [, arrived] = message.provisional ? [] : await to(queryImMsgByGuid(message.guid));
    const formerFile = localFileOf(message);
    const [, file] = formerFile ? await to(keptFiles.find(myAccountGuid(), formerFile)) : [];
    if (!isSameCustomer()) return;
    const list = messagesOf(message.targetGuid);
    if (arrived || list.some(({ localKey }) => localKey === message.localKey)) continue;
    if (formerFile && !file) {
      showInfo('有未发送的图片或语音已丢失，请重新发送');
      // So that she is told once. It waits for the end of this.
      void keepUnsent();
      continue;
    }
    const guid = message.provisional ? provisionalGuid(list) : message.guid;
    changeMessages(message.targetGuid, () => merge(list, [{ ...withLocalFile(message, file), guid, status: 'fail' }]));
  }
}
