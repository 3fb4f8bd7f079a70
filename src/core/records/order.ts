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

/** The settings of the online-order activity. */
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
