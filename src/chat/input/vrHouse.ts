import { flag, record, text } from '#/core/readers';
import type { ChatMessage } from '#/im/chatRecords';
import { EnumMessageSendType } from '#/im/messageKinds';

const HOUSE = EnumMessageSendType().house.value;

const readCard = record({ realHouse: flag, vrUrl: text, guid: text, agent: record({ accountGuid: text }) });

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
  const { realHouse, vrUrl, guid, agent } = (contentType === HOUSE && readCard(data)) || {};
  if (!realHouse || !vrUrl || !guid || !agent?.accountGuid) return undefined;
  return { houseGuid: guid, toAccountGuid: agent.accountGuid };
}
