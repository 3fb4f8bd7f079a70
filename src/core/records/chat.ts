import type { Agent } from './agent';

/** `data` of a house message. Cards made from a whole record carry its other fields too, unread. */
export interface HouseMsgCard {
  guid?: string;
  title?: string;
  estateName?: string;
  /** 1 rent, 2 sale. */
  tradeType?: number;
  /** Of a house in yuan; of a project its price text in 万. */
  price?: number | string | null;
  rentPrice?: number;
  room?: number | '';
  hall?: number | '';
  bathRoom?: number | '';
  buildingArea?: number;
  orientation?: string;
  decorate?: string;
  propertyType?: string;
  coverImage?: string;
  houseNo?: string;
  estateGuid?: string;
  vrUrl?: string;
  /** The card opens its page only with this. */
  realHouse?: boolean;
  agentGuid?: string;
  agent?: Agent;
  /** The accounts of the other agents offered for the house, joined by commas. */
  nextAccountGuids?: string;
  companyName?: string;
  companyGuid?: string;
  /** The house is sold. */
  traded?: boolean;

  /** A new-home project, with the fields below. */
  isEstate?: boolean;
  buildingSetion?: string;
  propertyTypeDesc?: string;
  cityCode?: string;
}

/** What an agent who is asked from a page gets of its house or project, while that is known. */
export type CardFor = (agent: Agent) => HouseMsgCard | undefined;
