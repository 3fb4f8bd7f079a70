import { isRecord } from '#/core/isRecord';
import { readJson } from '#/core/readJson';
import type { ChatMessage } from '#/im/chatRecords';
import { EnumMessageSendType } from '#/im/messageKinds';

const HOUSE = EnumMessageSendType().house.value;

export interface VrHouse {
  houseGuid: string;
  /** The agent named on the house's card, who need not be the one of this chat. */
  toAccountGuid: string;
}

/** The newest house of a conversation that an agent can show in VR. */
export function getLatestHouse(messages: readonly ChatMessage[]): VrHouse | undefined {
  const newest = messages.findLast(vrHouseOf);
  return newest && vrHouseOf(newest);
}

function vrHouseOf({ contentType, data }: ChatMessage): VrHouse | undefined {
  const card = contentType === HOUSE && readJson(data);
  if (!isRecord(card) || !card.realHouse || !card.vrUrl || !card.guid) return undefined;
  if (!isRecord(card.agent) || !card.agent.accountGuid) return undefined;
  return { houseGuid: String(card.guid), toAccountGuid: String(card.agent.accountGuid) };
}
