import type { ChatHost } from '#/chat/chatHost';
import { flag, record, text } from '#/core/readers';
import type { RentRoom } from '#/core/records/house';
import type { ChatMessage } from '#/im/chatRecords';
import { homeOn } from '#/im/houseMsgCard';
import { EnumMessageSendType } from '#/im/messageKinds';

const HOUSE = EnumMessageSendType().house.value;

const readOpened = record({ houseGuid: text, guid: text });
const readCard = record({ realHouse: flag, isEstate: flag, traded: flag, guid: text });

interface HomeInTalk {
  guid?: string;
  /** The room of that flat from whose page the chat was opened. */
  room?: RentRoom;
}

/** The home that a chat was opened for, else the one on the newest card that has come since. */
export function homeInTalk({ messages, houseInfo, roomData }: ChatHost, openedAt: number): HomeInTalk {
  const { houseGuid, guid } = readOpened(houseInfo) ?? {};
  if (houseGuid || guid) return { guid: houseGuid || guid, room: roomData };
  const since = messages.filter(({ time }) => time >= openedAt);
  return { guid: since.map(offeredOn).findLast(Boolean) };
}

function offeredOn({ contentType, data }: ChatMessage): string | undefined {
  const card = contentType === HOUSE ? readCard(data) : undefined;
  return card?.realHouse ? homeOn(card) : undefined;
}
