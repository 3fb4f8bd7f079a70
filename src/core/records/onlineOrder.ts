import type { RealHouse } from './house';

interface OrderedHouse extends Pick<RealHouse, 'houseGuid' | 'houseId' | 'houseNo' | 'estateName'> {
  houseTitle?: string;
  houseCoverImage?: string;
  agentGuid?: string;
  agentMobile?: string;
  payWay?: string;
  type?: number;
}

/** An offer with earnest money on a house for sale. */
export interface BuyerOrder extends OrderedHouse {
  /** The offer as typed, and the asking price, in 万. */
  dealPrice?: number | string;
  listedPrice?: number;
  /** The earnest money, in yuan. */
  payPrice?: number;
  /** Who bears the taxes: "买方" or "卖方". */
  tax?: string;
  validHour?: number;
  sellerGuid?: string;
  /** The whole address. */
  aliasName?: string;
  square?: number;
  squareUse?: number;
  commissionPaymentRate?: number;
  shareType?: string;
  shareMode?: string;
}

export interface RentOrder extends OrderedHouse {
  /** Fresh from `getOrderNo`. */
  orderNo?: string;
  ownerGuid?: string;
  /** "月租", "季租" or "年租", which is `month` months; `payWay` is paid `payMonth` months at a time. */
  rentHouseWay?: string;
  month?: number;
  payMonth?: number;
  rentPrice?: number;
  cashPledge?: number;
  propertyFee?: number;
  agencyFee?: number;
  totalPrice?: number;
  Renewal?: boolean;
  /** A room of a shared flat. */
  isCotenancy?: boolean | number;
  roomId?: string | number;
}

/** An order of either kind, as the order centre lists it. */
export interface OnlineHouseOrder extends BuyerOrder, RentOrder {
  guid?: string;
  buyerGuid?: string;
  contractNo?: string;
  /** A sale's is a text such as "立即下定". A rent's: 0 to sign, 1 signed, 2 cancelled, 3 expired, 4 unpaid, 5 paid, 6 void. */
  status?: string | number;
  /** When the offer ends. */
  expiredTime?: string;
  /** 4: the lease is signed. */
  signStatus?: number;
  houseStartTime?: string;
  houseExpireTime?: string;
}

/** The terms on which a house is let online. */
export interface RentOrderConfig {
  LeaseTermList?: { Name?: string; Rent?: number; depositMoney?: number }[];
  PaymentModeList?: (string | undefined)[];
  Deposit?: number;
  PropertyFee?: number;
  PropertyFeePayer?: string | number;
  AgentId?: string | number;
}

export interface OrderAgent {
  AgentGuid?: string;
  Mobile?: string;
}

/** Each is "已实名" once that party is verified. */
export interface RealNameStates {
  buyerStatus?: string;
  sellerStatus?: string;
}

export interface UrgeRequest {
  sellerGuid?: string;
  buyerGuid?: string;
  /** Whoever urges, the servers get these two so. */
  isBuyer: false;
  realName: false;
  /** The order. */
  guid?: string;
  agentGuid?: string;
  agentMobile?: string;
}

export interface SaleContractRequest {
  Trade: string;
  /** Yuan. */
  Price: number;
  AliasName?: string;
  Square?: number | string;
  SquareUse?: number;
  CertificateNo?: string;
  PayWay?: string;
  TaxationBear?: string;
  HouseId?: RealHouse['houseId'];
  OrderGuid?: string;
}

export interface ContractAddresses {
  /** "签署成功": read it at `viewpdfUrl`. Otherwise it waits at `signUrl`. */
  resultDesc?: string;
  viewpdfUrl?: string;
  signUrl?: string;
}

/** What the lease of a shared flat's room says. Dates and amounts with a unit are texts, as they are printed. */
export interface CotenancyParams extends Record<`${Facility}Count`, number> {
  CertificateAddress: string;
  HouseRoomSeq?: string | number;
  StartDate: string;
  EndDate: string;
  MonthCount: string;
  PaymentMode?: string;
  Rent: string;
  ServiceChargeA: number;
  ServiceChargeB: number;
  TotalAmount: number;
  Deposit?: number;
}

type Furniture = 'Bed' | 'WR' | 'TT' | 'Carpet' | 'TD' | 'Draw' | 'Sofa' | 'Desk' | 'GP' | 'BJ';
type Appliance = 'IceBox' | 'AC' | 'TV' | 'WM' | 'Heater' | 'SmartLock' | 'GasStove' | 'LM';
type Facility = Furniture | Appliance;
