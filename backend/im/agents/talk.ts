import { isRecord } from '#/core/isRecord';
import { readJson } from '#/core/readJson';
import { MsgData_ContentType as ContentType } from '#/im/wire/im_pb';
import { type Account, accountsOf } from '../../accounts/accounts';
import type { Brokerage } from '../../brokerage';
import { marketOf } from '../../market';
import type { StaffAgent } from '../../seed/agents/agents';
import { askingPrice, type House, isHome, SALE } from '../../seed/houses/house';
import { NEW_HOMES, type NewHome } from '../../seed/newHomes/projects';
import { HOUR, MINUTE } from '../../time';
import type { Message } from '../archive';
import type { Matter } from '../cards/matter';

/** How far back an agent remembers a conversation. */
const REMEMBERED = 100;
const GREETS_AGAIN_AFTER = 6 * HOUR;
export const READS_AFTER = 900;

/** What an agent knows when answering. */
export interface Talk {
  brokerage: Brokerage;
  agent: StaffAgent;
  customer?: Account;
  /** The end of the conversation, oldest first. */
  recent: Message[];
  hasGreeted: boolean;
  /** The card that was sent last, by either side. */
  card?: Record<string, unknown>;
  /** Its house. There is none for a new-home project, or when the house has left the market. */
  house?: House;
  project?: NewHome;
}

export function talkOf(brokerage: Brokerage, agent: StaffAgent, customer: string, messages: Message[]): Talk {
  const recent = messages.slice(-REMEMBERED);
  const card = cardsIn(recent).at(-1);
  const lastOwn = recent.findLast(({ fromGuid }) => fromGuid === agent.accountGuid);
  return {
    brokerage,
    agent,
    customer: accountsOf(brokerage).find(({ accountGuid }) => accountGuid === customer),
    recent,
    hasGreeted: !!lastOwn && brokerage.now() - lastOwn.time < GREETS_AGAIN_AFTER,
    card,
    house: card && marketOf(brokerage).houses.find(({ guid }) => guid === (card.houseGuid ?? card.guid)),
    project: card && NEW_HOMES.find(({ guid }) => guid === card.guid),
  };
}

/** The question that the customer's last card belongs to, when the agent had read it before the card came. */
export function questionBeforeCard({ recent, agent, card }: Talk): string | undefined {
  const [question, last] = recent.filter(({ fromGuid }) => fromGuid !== agent.accountGuid).slice(-2);
  if (question?.contentType !== ContentType.TEXT || !last) return undefined;
  const pause = last.time - question.time;
  const isNews = cardsIn(recent).at(-2)?.guid !== card?.guid;
  return isNews && pause > READS_AFTER && pause < MINUTE ? question.data : undefined;
}

/** For what needs the customer's records; nothing when they have no account. */
export function withMatter<T>({ brokerage, customer, agent }: Talk, run: (matter: Matter) => T): T | undefined {
  return customer && run({ brokerage, customer, agent, time: brokerage.now() });
}

/** A home not yet shown in this conversation: like the one at hand, else one of the agent's own. */
export function houseToOffer({ brokerage, agent, recent, house }: Talk, tradeType = house?.tradeType ?? SALE) {
  const shown = new Set(cardsIn(recent).map(({ guid }) => guid));
  const unlikeness = (other: House) =>
    house?.tradeType === tradeType
      ? Math.abs(askingPrice(other) / askingPrice(house) - 1) + Math.abs(other.room - house.room)
      : Number(other.agent !== agent);
  return marketOf(brokerage)
    .houses.filter((other) => other.companyGuid === agent.companyGuid && other.tradeType === tradeType)
    .filter((other) => isHome(other) && !shown.has(other.guid))
    .sort((a, b) => unlikeness(a) - unlikeness(b))[0];
}

function cardsIn(messages: Message[]): Record<string, unknown>[] {
  return messages
    .filter(({ contentType }) => contentType === ContentType.HOUSE)
    .map(({ data }) => readJson(data))
    .filter(isRecord);
}
