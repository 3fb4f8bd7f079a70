import type { Agent } from './agent';

/** What WeChat needs to take a payment. */
export interface WechatPayParams {
  partnerid?: string;
  prepayid?: string;
  noncestr?: string;
  timestamp?: string | number;
  sign?: string;
}

/** A deposit or earnest money, sold as a product. */
export interface OrderProduct {
  guid?: string;
  name?: string;
  /** Yuan. */
  salePrice?: number;
  description?: string;
}

export interface OrderItem {
  productGuid?: string;
  quantity: number;
  /** The chosen room of a deposit activity. */
  activityItemGuid?: string;
}

/** The request that orders and pays a deposit (`orderType` 1) or the product of a house (2). */
export interface DepositPayment {
  orderNo?: string;
  orderItems: OrderItem[];
  orderType: number;
  /** For the product of a house: the house's guid. */
  activityGuid?: string;
  customerRemark?: string;
}

/** The request that orders and pays a product of the online-order activity. */
export interface ActivityPayment {
  cityCode?: string;
  customerRemark?: string;
  payType: number;
  orderType?: number;
  agentGuid?: string;
  houseGuid?: string;
  orderCategory: number;
  estateName?: string;
  estateGuid?: string;
  orderNo?: string;
  orderItems: OrderItem[];
}

/** A city's online-order activity, for second-hand homes and for new ones. */
export interface OnlineOrderCityConfig {
  onlineResolutionHouseConfig?: OnlineOrderConfig;
  onlineResolutionEstateConfig?: OnlineOrderConfig;
}

export interface OnlineOrderConfig {
  activityTitle?: string;
  customerServicePhone?: string;
  activitySlogan?: string;
  startTime?: string;
  /** The earnest money: its product, its price, and what the deal then costs less. Yuan. */
  productGuid?: string;
  paymentAmount?: number;
  discountAmount?: number;
  onlineResolutionSlogan?: string;
  onlineResolutionIntroduction?: { activityTitle?: string; activitySlogan?: string }[];
}

/** The running texts of the activity, and how many have looked at it. */
export interface ActivityTicker {
  sign?: string[];
  count?: number;
}

/** An order of an activity or a deposit. */
export interface ShopOrder {
  orderGuid?: string;
  orderNo?: string;
  /** 1 a deposit, 2 the product of a house; earnest money: 3 for a house, 4 for a house type. */
  orderTypeCode?: number;
  /** 0 to pay, 1 to use, 2 used, 4 cancelled. */
  statusCode?: number;
  statusDesc?: string;
  paymentAmount?: number;
  discountAmount?: number;
  expiresTime?: string;
  canPay?: boolean;
  estateGuid?: string;
  estateName?: string;
  coverImage?: string;
  room?: number;
  hall?: number;
  buildingArea?: number;
  price?: number;
  averagePrice?: number;
  agentSimpleInfoVo?: Agent;
  onlineOrderConfigVo?: OnlineOrderConfig;
  guid?: string;
  /** When it was ordered. */
  time?: string;
  cityCode?: string;
  title?: string;
  houseGuid?: string;
  houseName?: string;
  houseTypeGuid?: string;
  bathRoom?: number;
  orientation?: string | number;
  orientationDesc?: string;
  geographicAreaName?: string;
  propertyTypeDesc?: string;
  tradeTypeValue?: number;
  quantity?: number;
  /** Yuan. */
  deposit?: number;
  activityTitle?: string;
  activityTips?: string;
  /** The notice of a deposit, and that of a house's product. */
  userAgreement?: string;
  description?: string;
  customerRemark?: string;
  /** Why the order lapsed. */
  cancelRemark?: string;
}

export interface ActivityDiscount {
  productGuid?: string;
  discountAmount?: number;
  /** Per cent. */
  count?: number;
}

/** What the order screens hand to the form of a house reservation or a new-home deposit. Money is in yuan. */
export interface OrderFormRecord {
  coverImage?: string;
  houseName?: string;
  estateName?: string;
  buildingArea?: number;
  room?: number;
  hall?: number;
  bathRoom?: number;
  /** A house's is a text; a house type's is a code, 0 for none, with its text in `orientationDesc`. */
  orientation?: string | number;
  orientationDesc?: string;
  housePrice?: number;
  averagePrice?: number;
  count?: number;
  /** The amount to pay. */
  price?: number | string;
  activityTitle?: string;
  activitySubTitle?: string;
  note?: string;
  remark?: string;
  canUpdate?: boolean;
  /** Why the order lapsed. */
  cancelRemark?: string;
  /** The name of the building, whose id is `valueGuid`. */
  value?: string;
  valueGuid?: string;
  houseNo?: string;
  houseGuid?: string;
  activityItemGuid?: string;
  activityGuid?: string;
  houseTypeGuid?: string;
}
