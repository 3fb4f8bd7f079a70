/*
 * Declares readers for the notices in chat messages and derives the types from them with `Read`,
 * so a shape is stated once and a field added to a reader also reaches its type. Smaller readers
 * are nested in larger ones, as the house is in an owner notice. The functions in `targets.ts`
 * take these types and allow for missing fields: `serviceTarget`, for one, gives `page` a default.
 */
import { amount, flag, list, number, type Read, record, text } from '#/core/readers';

// What the cards read from the `extension` of their messages. The back office writes its names in PascalCase.

export const readOrder = record({
  orderGuid: text,
  headerAction: text,
  statusDesc: text,
  coverImage: text,
  /** Yuan. */
  orderPrice: amount,
  buildingArea: text,
  room: number,
  hall: number,
  bathRoom: number,
  quantity: amount,
  cancelRemark: text,
  updateTime: amount,
  houseTypeGuid: text,
  estateName: text,
  houseGuid: text,
  houseTitle: text,
  orientation: text,
  /** Yuan. */
  housePrice: number,
});
export type OrderStatusNotice = Read<typeof readOrder>;

export const readEstateActivity = record({
  estateGuid: text,
  title: text,
  tag: text,
  content: text,
  images: list(text),
  updateTime: amount,
});

/**
 * Totals are in 万 (10,000 yuan), while `readOrder` gives yuan: a home of 1,240,000 yuan stands
 * here as 124. `estateNewsTarget` compares `estateAction` with "售罄" exactly, so the text must
 * arrive unchanged.
 */
export const readEstateNews = record({
  estateGuid: text,
  /** "在售", "降价", "涨价", "售罄" … */
  estateAction: text,
  headerAction: text,
  priceAction: text,
  name: text,
  coverImage: text,
  geographicAreaName: text,
  buildingArea: text,
  /** 万. */
  totalPrices: amount,
  averagePrice: amount,
  updateTime: amount,
});
export type EstateNewsNotice = Read<typeof readEstateNews>;

/**
 * `signingTarget` looks `type` up among the strings '1' to '4' with a strict comparison. If this
 * field were read as a number, 2 would match none of them.
 */
export const readSigning = record({
  guid: text,
  contractId: amount,
  contractNo: text,
  /** 1: a lease. */
  contractTrade: number,
  buyer: text,
  seller: text,
  type: amount,
});
export type SigningNotice = Read<typeof readSigning>;

/**
 * Not exported, because it is used as the `DetailData` of an owner notice; cards get at the shape
 * through `OwnedHouse`.
 */
const readOwnedHouse = record({
  HouseGuid: text,
  HouseId: amount,
  /** "出租", or a sale. */
  Trade: text,
  AgentName: text,
  AgentMobile: text,
  AgentGuid: text,
  Cover: text,
  EstateName: text,
  Room: number,
  Hall: number,
  BathRoom: number,
  Square: amount,
  Direction: text,
  Decoration: text,
  Usage: text,
  HasElevator: flag,
  RentPrice: amount,
  /** 万. */
  Price: amount,
  Untprice: amount,
});
export type OwnedHouse = Read<typeof readOwnedHouse>;

/** A service done on the customer's house, or a task about it. */
export const readOwnerNotice = record({ Type: number, HeaderMsg: text, Content: text, DetailData: readOwnedHouse });
export type OwnerNotice = Read<typeof readOwnerNotice>;

const readDemand = record({
  CustomerId: text,
  /** "买房", or a let. */
  Trade: text,
  AgentMobile: text,
  FirstPayMin: amount,
  FirstPayMax: amount,
  Usage: text,
  SquareMin: amount,
  SquareMax: amount,
  CountType: text,
});
export type StatedDemand = Read<typeof readDemand>;

export const readCustomerResource = record({ DetailData: readDemand });

/**
 * `reservationTarget` picks the screen from `action`, `pageType` and `type`. It compares the last
 * two with 1 and 2 by `===`, so they have to be numbers.
 */
export const readReservation = record({
  action: text,
  header: text,
  type: number,
  pageType: number,
  orderGuid: text,
  orderItemNo: text,
  contractId: text,
});
export type ReservationNotice = Read<typeof readReservation>;

/**
 * `type` selects the screen in `serviceTarget`; `page` matters there for type 99 alone.
 */
export const readService = record({
  headerMsg: text,
  headerRightImg: text,
  houseLeftImg: text,
  type: number,
  page: text,
});
export type ServiceNotice = Read<typeof readService>;

export const readEvaluation = record({ orderGuid: text, type: amount, typeDesc: text });

/**
 * The house prices are read with `number` here but with `amount` in `readOwnedHouse`, so the two
 * house shapes cannot stand in for each other.
 */
export const readFeedback = record({
  house: record({
    guid: text,
    houseNo: text,
    title: text,
    coverImage: text,
    tradeType: number,
    room: number,
    hall: number,
    bathRoom: number,
    buildingArea: number,
    propertyTypeDesc: text,
    price: number,
    rentPrice: number,
    unitPrice: number,
    unitedSell: flag,
  }),
  customersBargain: text,
  customersSatisfaction: text,
  customersDissatisfaction: text,
  agentAppraisingHouse: text,
});

/** An estate or a house of a ranking or a report. */
const readRanked = record({
  name: text,
  title: text,
  estateName: text,
  coverImage: text,
  /** Districts, the most precise last. */
  area1: text,
  area2: text,
  area3: text,
  geographicAreaName: text,
  estateUsage: text,
  completeYear: amount,
  saleCount: amount,
  rentCount: amount,
  room: number,
  hall: number,
  currentFloor: amount,
  totalFloor: amount,
  orientation: text,
  tag: list(text),
  /** Of an estate yuan a square metre, of a house 万. */
  price: amount,
  unitPrice: amount,
});
export type Ranked = Read<typeof readRanked>;

/**
 * One reader serves the entries whether they are estates or houses. Code that labels a `price`
 * must therefore know which of the two it holds, as the unit differs.
 */
export const readReport = record({ header: text, type: number, city: text, houseData: list(readRanked) });
export type ReportNotice = Read<typeof readReport>;
