import type { PageQuery } from '#/core/records/paging';

// The fields that many operations ask by. A row joins those it needs: `PageQuery & OfEstate & InCity`.

export type ByGuid = { guid?: string };
/** A command about one thing, whose guid, code or text travels as `value`. */
export type Value = { value?: string };
export type InCity = { cityCode?: string };
/** BD-09. */
export type Near = { lat?: number | string; lng?: number | string };
/** 1 rent, 2 sale. */
export type OfTrade = { tradeType?: number };
export type OfHouse = { houseGuid?: string };
export type OfEstate = { estateGuid?: string };
export type OfAgent = { agentGuid?: string };
export type OfOrder = { orderGuid?: string };
export type CityPage = PageQuery & InCity;
/** Paging as some older endpoints spell it. */
export type ItemPage = { page?: number; itemPage?: number };
/** A record that goes out as the caller built it. */
export type AnyFields = object;
