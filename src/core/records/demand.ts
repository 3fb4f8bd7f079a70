import type { PlainOption } from './filters';

type Choice = PlainOption['value'];
/** An empty text stands for "not given". */
type Amount = number | '';

/** The find-house card: what kind of home the customer looks for in one city. */
export interface HouseHuntingCard {
  guid?: string;
  /** 1 to buy, 4 to rent. */
  type?: number;
  tradeType?: number;
  /** The budget is 1 the down payment, 2 the total price. */
  payType?: number;
  /** Yuan; only demands have these two. */
  budget?: Amount;
  totalPrice?: Amount;
  /** 万 on a card, where 9999 means no limit; a demand gives `maxBudget` in yuan. */
  minBudget?: Amount;
  maxBudget?: Amount;
  /** 1 the first home, 2 the second. */
  buyTime?: number;
  /** 3 second-hand, 4 rent. */
  houseType?: Choice;
  houseRoom?: Choice[];
  cityCode?: string;
  cityName?: string;
  regionCode?: string;
  regionName?: string;
  destination?: Choice;
  /** Sent as `area`, answered as `areas`. */
  area?: Choice[];
  areas?: Choice[];
  orientation?: Choice[];
  floor?: Choice[];
  houseAge?: Choice[];
  otherDemand?: string;
  mobile?: string;
  rentType?: Choice;
  rentDemand?: string[];

  /** The server adds the texts of the choices, and the time of the last change. */
  destinationDesc?: string;
  areasDesc?: string[];
  orientationDesc?: string[];
  floorDesc?: string[];
  houseAgeDesc?: string[];
  createTime?: string;
}

/**
 * Something the customer wants an agent for. `type` says what: 1 to buy, 4 to rent, 3 an offer on a house, 5 a group
 * buy, 10 to release a house, 2, 11 and 14 to sell one, 12 to let one, 13 a decoration design.
 */
export interface DemandForm extends Omit<HouseHuntingCard, 'totalPrice'> {
  /** Yuan. */
  totalPrice?: number | string;
  customerName?: string;
  departmentGuid?: string;
  houseNo?: string;
  houseArea?: number | string;
  estateGuid?: string;
  estateHouseTypeGuid?: string;
  estateDiscount?: string;
  otherEstateDiscount?: string;
}

/** The choices of the demand forms. */
export interface DemandOptions {
  buyHouseParam?: Partial<
    Record<'type' | 'room' | 'destination' | 'area' | 'orientation' | 'floor' | 'houseAge', PlainOption[]>
  >;
  rentHouseParam?: Partial<Record<'type' | 'rentDemand', PlainOption[]>>;
}
