import { RENT, type RealHouse, SALE } from '#/core/records/house';
import { type HousePhoto, housePhotos, type Layout } from '../../files/addresses';
import type { StaffAgent } from '../agents/agents';
import type { Belonging } from '../companies';
import type { Region } from '../places';

export { RENT, SALE };
export type Trade = typeof RENT | typeof SALE;

/** Below 8 is a home. */
export const PROPERTY_TYPES = { 住宅: 1, 别墅: 2, 公寓: 3, 洋房: 4, 商住: 6, 商铺: 10, 写字楼: 15 } as const;
export const DECORATIONS = { 毛坯: 1, 简装: 2, 中装: 3, 精装: 4, 豪装: 5 } as const;
const WITH_LIFT = 2;
export const LEASE_TERMS = { 日租: 0, 月租: 1, 季租: 2, 一年: 4 } as const;
/** The lease that goes with each way to pay; the app pairs them by their first character. */
export const LEASE_OF_MODE: Record<string, string> = { 月付: '月租', 季付: '季租', 年付: '年租' };

/** A house has at most one of these, as its first tag. The numbers are its `weightsType`. */
export const PROMOTIONS = { 礼包房源: 4, 特惠好房: 5, 店长推荐: 6, 必看好房: 1, vuVIP: 2 } as const;
export type Promotion = keyof typeof PROMOTIONS;

export type Decoration = keyof typeof DECORATIONS;

type Known =
  | 'guid'
  | 'houseNo'
  | 'title'
  | 'onSaleTime'
  | 'room'
  | 'hall'
  | 'bathRoom'
  | 'buildingArea'
  | 'orientation'
  | 'totalFloor'
  | 'elevatorType'
  | 'propertyTypeCode'
  | 'estateGuid'
  | 'estateName'
  | 'address'
  | 'coverImage'
  | 'saleAttention'
  | 'rentAttention'
  | 'visitCount';

/** A house as the brokerage keeps it, which is also how the app gets it. */
export interface House
  extends Omit<RealHouse, Known | keyof Belonging | keyof Region>,
    Required<Pick<RealHouse, Known>>,
    Belonging,
    Region {
  /** Chooses its pictures. */
  serial: number;
  /** What was asked for it before, the oldest first. */
  formerPrices?: { asked: string; until: string }[];
  houseId: number;
  tradeType: Trade;
  tag: string[];
  currentFloor: number;
  completeYear: number;
  decorate: Decoration;
  decorateDesc: Decoration;
  decorateCode: number;
  agent: StaffAgent;
  /** How often it was looked at lately; orders the hot list. */
  hotCount: number;
  /** The terms for which it can be rented, as codes of `LEASE_TERMS`. */
  leaseTerms?: number[];
  ownerComment?: string;
  /** A shop or office that its owner shows, so that no agent is recommended for it. */
  isOwnerDirect?: boolean;
  /** What its owner has added to the agent's photographs. */
  ownerPhotos?: { name: string; url: string }[];
}

export function isHome(house: House): boolean {
  return house.propertyTypeCode < 8;
}

/** In 万 for a sale, in yuan a month for a let. */
export function askingPrice(house: House): number {
  return (house.tradeType === SALE ? house.price : house.rentPrice) ?? 0;
}

/** As papers write it, but for the flat. */
export function addressOf({ area1, area2, area3, address }: Pick<House, keyof Region | 'address'>): string {
  return [area1, area2, area3, address].join('');
}

export function floorBand({ currentFloor, totalFloor }: Pick<House, 'currentFloor' | 'totalFloor'>) {
  const height = currentFloor / totalFloor;
  if (height <= 1 / 3) return '低楼层';
  return height <= 2 / 3 ? '中楼层' : '高楼层';
}

export function hasLift({ elevatorType }: House): boolean {
  return elevatorType === WITH_LIFT;
}

/** The agent's photographs of a home. The first is its cover. */
export function photosOf(house: House): HousePhoto[] {
  return housePhotos(house.serial, layoutOf(house), house.decorate === '毛坯');
}

/** Who has owned a house for five years has owned it for two, though only the longer time is a tag. */
export function hasFeature({ tag }: House, feature: string): boolean {
  return tag.includes(feature) || (feature === '满两年' && tag.includes('满五年'));
}

/** What its floor plan and its photographs are chosen by. */
export function layoutOf({ room, hall, bathRoom, buildingArea }: House): Layout {
  return { rooms: room, halls: hall, baths: bathRoom, area: buildingArea };
}
