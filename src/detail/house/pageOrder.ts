/*
 * Decides which blocks stand below the media of a house page, in what order, and which of them get
 * a tab. The table holds one row for each place, and blocksOf walks it once, turning a row into
 * one entry or none by the kind of house and the row's own condition. The type of the block names
 * is derived from the same table, so a new row extends it by itself.
 */
import type { RealHouse } from '#/core/records/house';
import { brand } from '#/platform/brand';
import { SHARED_RENTAL, WHOLE_RENTAL } from '#/ui/detail/media/priceHeader';

const hasSurroundings = (house: RealHouse) => Boolean(house.estateGuid) && house.rentTypeCode !== SHARED_RENTAL;
const isNotLetWhole = (house: RealHouse) => house.rentTypeCode !== WHOLE_RENTAL;

/** The section that the banner of a managed rental scrolls to. */
export const MANAGED_RENTAL_TAB = `${brand()}省心租`;

/** The blocks below the media, top to bottom. Only a rent house has tabs. */
// biome-ignore format: one row for each place on the page
const PAGE_ORDER = [
  { sale: 'HouseInfo',         rent: 'RentHouseInfo',           tab: '租住简介' },
  {                            rent: 'RentHouseDetail',         tab: '租住详情' },
  { sale: 'HouseIntroduce',    rent: 'RentHouseIntroduce',      tab: '房屋简介' },
  { sale: 'RentHouseService',  rent: 'RentHouseService',        tab: MANAGED_RENTAL_TAB },
  {                            rent: 'RecommendHouseCotenancy', tab: '好房推荐', only: isNotLetWhole },
  { sale: 'HouseDynamic',      rent: 'HouseDynamic' },
  { sale: 'HouseEstateDetail', rent: 'HouseEstateDetail',       tab: '小区详情' },
  { sale: 'RecommendAgent',    rent: 'RecommendAgent',          tab: '推荐经纪人' },
  { sale: 'NearbyStore',       rent: 'NearbyStore',             tab: '周边生活' },
  { sale: 'RecommedAround',    rent: 'RecommedAround',          tab: '周边推荐', only: hasSurroundings },
] as const;

type Row = (typeof PAGE_ORDER)[number];
/**
 * Extract keeps the rows that do name a sale block, since the others have no such key to index.
 */
export type BlockName = Row['rent'] | Extract<Row, { sale: string }>['sale'];

/**
 * The constant rows lack different keys. Seen as a Place, a missing key reads as undefined and can
 * be destructured.
 */
interface Place {
  sale?: BlockName;
  rent: BlockName;
  tab?: string;
  only?: (house: RealHouse) => boolean;
}

export function blocksOf(house: RealHouse, isRentHouse: boolean): { name: BlockName; tab?: string }[] {
  return PAGE_ORDER.flatMap(({ sale, rent, tab, only }: Place) => {
    // An empty list makes flatMap drop the row, for sale and rent alike.
    if (only && !only(house)) return [];
    if (isRentHouse) return [{ name: rent, tab }];
    // RentHouseDetail has no sale name, so a house for sale gets nothing from that row.
    return sale ? [{ name: sale }] : [];
  });
}
