import type { RealHouse } from './house';
import type { NewEstate } from './newHome';

/** The booking of one house. */
export interface TakeLookOrder {
  /** Fresh from `getOrderItemNo`. */
  orderItemNo?: string;
  agentGuid?: string;
  /** The agent's IM account. */
  accountGuid?: string;
  agentName?: string;
  houseGuid?: string;
  tradeType?: number;
  appointStartDate?: string;
  appointEndDate?: string;
  type?: number;
  remark?: string | null;
  mobile?: string;
  customerName?: string;
  customerCover?: string | null;
}

/** The booking of several houses at once. */
export interface ListViewingOrder extends TakeLookOrder {
  orderType: number;
  chooseHouseVos: RealHouse[];
  /** The day and the slot in words. */
  openDay?: string;
  openDayInterva?: string;
}

export interface ListViewingDetail {
  realHouseVos?: RealHouse[];
  realHouseOrderVo?: { statusCode?: number };
}

/** Who comes to a viewing that was booked for somebody else. */
export interface ViewingVisitor {
  realHouseOrderGuid?: string;
  customerName?: string;
  customerMobile?: string;
  relation?: string | number;
}

/** A booked viewing of houses or of projects. */
export interface ViewingOrder {
  guid?: string;
  status?: number;
  statusDesc?: string;
  agentGuid?: string;
  address?: string;
  appointDate?: string;
  /** 1: an appointment. 2: a viewing that has taken place, confirmed with the customer's position. */
  appointType?: number;
  houseVos?: ViewingStop[];
  estateVos?: ViewingStop[];
  /** 2: of projects. */
  orderType?: number;
  rentOrder?: boolean;
}

/** A house or project of a viewing. `guid` names the entry and `houseGuid` the house; `price` is in yuan. */
export interface ViewingStop
  extends Omit<RealHouse, 'propertyType'>,
    Pick<NewEstate, 'name' | 'averagePrice' | 'tags' | 'areas' | 'regionDesc'> {
  finishStatus?: number | boolean;
  finishTime?: string;
  /** It has been sold, let or taken off the market since. */
  traded?: boolean;
  square?: number;
}

/** A stop together with the state of its order. */
export interface TakeLookOrderItem extends ViewingStop {
  /** "已带看" once viewed. */
  status?: string;
  /** From 2 on the order has gone further. */
  orderStatus?: number;
  rentOrder?: boolean;
  cover?: string;
  orderType?: number;
  appointDate?: string;
  agentGuid?: string;
}

/** The customer's yes to a viewing that an agent proposed. */
export interface ViewingConfirmation
  extends Pick<TakeLookOrder, 'orderItemNo' | 'agentGuid' | 'mobile' | 'agentName' | 'accountGuid'> {
  chooseHouseVos: ViewingStop[];
}

export interface ViewingRating {
  orderGuid?: string;
  score: number;
  /** JSON text of the chosen tags; null when there is none. */
  marks: string | null;
  remark?: string;
  cityCode?: string;
}

/** A tour that an agent guided in VR. */
export interface VrViewing extends ViewingStop {
  companyName?: string;
  agentGuid?: string;
  agentName?: string;
  agentAvatar?: string;
  agentMobile?: string;
  agentScore?: number;
  createTime?: string;
}

/** The customer's demand as an agent wrote it down, to be confirmed. */
export interface DemandVerification {
  detailData?: CustomerVerifyDetail;
  paramData?: CustomerVerifyParams;
  /** 9: too late. */
  ConfirmStatus?: number;
}

/** It goes back whole, with whatever else it holds. A bound that was edited is the typed text. */
export interface CustomerVerifyDetail {
  /** Sent back as `CustomerId`. */
  SId?: string;
  No?: string;
  AgentGuid?: string;
  /** "租房": to rent. Anything else: to buy. */
  Trade?: string;
  /** 1: confirmed. */
  ConfirmStatus?: number;
  /** 万, or for a rent yuan a month. */
  PriceMin?: number | string;
  PriceMax?: number | string;
  FirstPayMin?: number | string;
  FirstPayMax?: number | string;
  SquareMin?: number | string;
  SquareMax?: number | string;
  PropertyUsage?: string;
  CountType?: string;
  CustIntent?: string;
  PayMentStyle?: string;
  /** "district-area", and the id of the area. */
  Area?: { Name?: string; SId?: string };
  Remark?: string;
}

export interface CustomerVerifyParams {
  propertyUsage?: string[];
  countType?: string[];
  custIntent?: string[];
  payMentStyle?: string[];
  area?: BackOfficeArea[];
}

export interface BackOfficeArea {
  Id?: string;
  Name?: string;
  Childs?: BackOfficeArea[];
}

/** A viewing in the customer's list, with its first house. */
export interface ViewingSummary extends TakeLookOrderItem {
  /** How many houses it has. */
  prpCount?: number;
  appointStartDate?: string;
  agentName?: string;
  isEntrust?: boolean;
  entrustUrl?: string;
}
