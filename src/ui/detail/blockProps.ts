import type { CompanyConfig } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { CardFor } from '#/core/records/chat';
import type { Estate } from '#/core/records/estate';
import type { EstateDealRecord, RealHouse, RentRoom } from '#/core/records/house';
import type { RentOrderConfig } from '#/core/records/onlineOrder';

/** The sheets of a detail page, and what the order sheet is opened with. Blocks set these and never read them. */
export interface SheetState {
  showBidding: boolean;
  showAppointModal: boolean;
  /** The red envelope. */
  showActivity: boolean;
  /** The earnest money. */
  showActivityHouse: boolean;
  rentOrderConfig: RentOrderConfig;
  /** 1 when one room of a shared rental is ordered. */
  isCotenancy: 0 | 1;
  roomData: RentRoom;
}

/** All that a detail page can hand to a block. A block owns no page state; its login gate is `afterLogin`. */
export interface BlockProps {
  /** The house; some blocks call it `houseInfo`. */
  data: RealHouse;
  houseInfo: RealHouse;
  guid: string;
  /** Null until it is known, and for good when nobody is recommended. */
  agent?: Agent | null;
  /** Missing until it has come; null when there is none. */
  estateInfo?: Estate | null;
  /** Only on the page of one room of a shared rental. */
  roomData?: RentRoom;
  /** The page's house as an agent gets it who is asked about it. */
  cardFor: CardFor;
  companyConfig: CompanyConfig;
  isRentHouse: boolean;
  /** The chosen city. */
  city: string;
  updateState: (fields: Partial<SheetState>) => void;
}

type Given<Name extends keyof BlockProps> = Pick<BlockProps, Name>;

export type HouseInfoProps = Given<'data' | 'agent' | 'city' | 'companyConfig' | 'updateState'>;
export type RentHouseInfoProps = Given<'data' | 'agent' | 'estateInfo' | 'roomData'>;
export type RentHouseDetailProps = Given<'data' | 'agent' | 'cardFor' | 'estateInfo' | 'roomData' | 'updateState'>;
export type RentHouseIntroduceProps = Partial<Given<'houseInfo' | 'roomData'>>;
export type RentHouseServiceProps = Given<'data'>;
export type RecommendHouseCotenancyProps = Given<'data'>;
export type HouseIntroduceProps = Given<'guid' | 'estateInfo'>;
export type NearbyStoreProps = Given<'estateInfo' | 'isRentHouse'>;
export type RecommedAroundProps = Given<'houseInfo' | 'estateInfo' | 'isRentHouse'>;

export interface PositionAndPeripheryProps extends Given<'estateInfo' | 'isRentHouse' | 'agent' | 'cardFor'> {
  enterMsgChat: (question: string) => void;
}

export interface HouseDynamicProps extends Given<'data' | 'agent' | 'cardFor'> {
  updateShowAppointModal: () => void;
}

export interface HouseEstateDetailProps extends Given<'estateInfo' | 'isRentHouse' | 'agent'> {
  /** Asks the deal's agent for its price. */
  sendHouseMsg: (deal: EstateDealRecord) => void;
}

export interface RecommendAgentProps extends Given<'agent' | 'isRentHouse' | 'cardFor'> {
  recommendAgents: Agent[];
}

export interface RedEnvelopeActivityProps extends Given<'updateState'> {
  shareTimeLine: () => void;
  shareAwardPrice?: string;
}

export interface RightVideoProps extends Given<'houseInfo'> {
  enterVideoList: () => void;
}
