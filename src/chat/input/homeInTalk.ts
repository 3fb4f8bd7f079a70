import type { ChatHost } from '#/chat/chatHost';
import { flag, record, text } from '#/core/readers';
import type { RentRoom } from '#/core/records/house';
import type { ChatMessage } from '#/im/chatRecords';
import { EnumMessageSendType } from '#/im/messageKinds';

const HOUSE = EnumMessageSendType().house.value;

const readOpened = record({ houseGuid: text, guid: text });
const readCard = record({ realHouse: flag, isEstate: flag, traded: flag, guid: text });

interface HomeInTalk {
  guid?: string;
  /** The room of that flat from whose page the chat was opened. */
  room?: RentRoom;
}

/**
 * The home that a chat is about: the one on the newest card. What had come up before the chat was opened counts only if it was
 * opened for no place of its own.
 */
export function homeInTalk({ messages, houseInfo, roomData, estateGuid }: ChatHost, openedAt: number): HomeInTalk {
  const { houseGuid, guid } = readOpened(houseInfo) ?? {};
  const opened = houseGuid || guid;
  const newest = messages.findLast(homeOn);
  const isEarlier = !newest || ((opened || estateGuid) && newest.time < openedAt);
  const talked = isEarlier ? opened : homeOn(newest);
  return { guid: talked, room: talked === opened ? roomData : undefined };
}

/** No project, and no home that was only named for its price. */
function homeOn({ contentType, data }: ChatMessage): string | undefined {
  const card = contentType === HOUSE ? readCard(data) : undefined;
  return card?.realHouse && !card.isEstate && !card.traded ? card.guid : undefined;
}
