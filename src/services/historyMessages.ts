import { nimStore } from '#/core/nimStore';
import { formatDate, millisecondsOf } from './dates';
import { uuidV4 } from './guid';

/** A message as the server's cloud history keeps it. */
interface HistoryRecord {
  createTime: string;
  type?: string;
  msgType?: string;
  content?: string;
  extData?: string;
  formAccountGuid?: string;
  /** The receiver. */
  extendGuid?: string;
  idClientFake?: string;
  groupGuid?: string;
}

const TIME_TAG_AFTER_MS = 300_000;

/** Cloud-history records as messages to show, with a time tag wherever five minutes have passed since the last. */
export function formatMsgData(records: readonly HistoryRecord[] | null | undefined) {
  let taggedAt = 0;
  return (Array.isArray(records) ? records : []).flatMap((record) => {
    const message = messageOf(record);
    if (!(message.time - taggedAt > TIME_TAG_AFTER_MS)) return [message];
    taggedAt = message.time;
    return [{ type: 'timeTag', text: formatDate(message.time), key: uuidV4(true) }, message];
  });
}

function messageOf(record: HistoryRecord) {
  const { idClientFake, groupGuid } = record;
  const msgType = record.msgType?.toLowerCase();
  const content = record.extData || '{}';
  return {
    ...record,
    flow: record.extendGuid === nimStore.currentUserInfo.accountGuid ? 'in' : 'out',
    scene: record.type?.toLowerCase(),
    type: msgType,
    msgType,
    text: record.content,
    content,
    file: content,
    from: record.formAccountGuid,
    to: record.extendGuid,
    time: millisecondsOf(record.createTime),
    custom: JSON.stringify({ idClientFake, groupGuid }),
  };
}
