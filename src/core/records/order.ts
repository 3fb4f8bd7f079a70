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
export interface OnlineOrderSettings {
  onlineResolutionHouseConfig?: OnlineOrderConfig;
  onlineResolutionEstateConfig?: OnlineOrderConfig;
}

export interface OnlineOrderConfig {
  activityTitle?: string;
  customerServicePhone?: string;
}

/** An order of an activity or a deposit. */
export interface ShopOrder {
  orderGuid?: string;
  orderNo?: string;
  /** 4: a new home. */
  orderTypeCode?: number;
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
}
