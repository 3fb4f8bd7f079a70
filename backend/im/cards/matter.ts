import type { Owner } from '../../accounts/customerState';
import { marketOf } from '../../market';
import type { StaffAgent } from '../../seed/agents/agents';
import { type House, isHome, SALE } from '../../seed/houses/house';
import type { Content } from '../contents';

/** Whom a card is for, who looks after them, and when it is written. */
export interface Matter extends Owner {
  agent: StaffAgent;
  time: number;
}

/** Gives nothing when the customer has no such house, contract or viewing. */
export type Card = (matter: Matter) => Content | undefined;

/** The homes that the agent's company sells, the most wanted first. */
export function wantedHomes({ brokerage, agent }: Matter): House[] {
  return marketOf(brokerage)
    .houses.filter((house) => house.companyGuid === agent.companyGuid && house.tradeType === SALE && isHome(house))
    .sort((a, b) => b.hotCount - a.hotCount);
}
