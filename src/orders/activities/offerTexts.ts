/*
 * Turns a house or project record into the wording of a list row, so that the rows need not know
 * the record's fields. There is one function for each pairing of home and page, and the result has
 * the same shape for all four. The weekly and activity versions differ in the order of the facts,
 * the units and what stands in for a missing value. Small helpers at the end word the rooms and
 * the area, so both house versions agree on them.
 */
import type { RealHouse } from '#/core/records/house';
import type { NewEstate } from '#/core/records/newHome';
import { Constants } from '#/core/settings/Constants';
import { totalPriceRange } from '#/ui/estate/estateTexts';
import type { Tags } from '#/ui/row/tags';
import { chosen, joined, NO_DATA, withUnit } from '#/ui/row/wording';

/** What a row says of a home. The two pages word it differently. */
export interface OfferTexts {
  fallbackCover: string;
  title?: string;
  kind?: string;
  facts: string;
  tags?: Tags;
  price: { amount: string | number | undefined; unit: string; otherwise?: string };
  unitPrice: string;
  followers?: string;
}

/**
 * Starts from the activity wording and overrides facts and price, so a change to the title, cover
 * or unit price there shows here too. The spread has to stay first, or it would undo the
 * overrides.
 */
export function weeklyHouseTexts(house: RealHouse): OfferTexts {
  return {
    ...activityHouseTexts(house),
    facts: joined(' | ', roomsOf(house), areaOf(house), chosen(house.orientation)),
    tags: house.tag,
    price: { amount: house.price, unit: '万', otherwise: NO_DATA },
    followers: `${house.saleAttention ?? 0}人关注该房源`,
  };
}

export function activityHouseTexts(house: RealHouse): OfferTexts {
  return {
    fallbackCover: Constants.DEFAULT_HOUSE,
    title: house.title,
    facts: joined(' | ', roomsOf(house), chosen(house.orientation), areaOf(house)),
    price: { amount: house.price, unit: '万' },
    unitPrice: withUnit(house.unitPrice, '元/平'),
  };
}

/**
 * Without room counts this wording says 0居, and an empty or zero area becomes 建面--㎡.
 */
export function weeklyProjectTexts(project: NewEstate): OfferTexts {
  return {
    fallbackCover: Constants.DEFAULT_ESTATE,
    title: project.name,
    kind: project.propertyTypeDesc,
    facts: joined(' | ', project.regionDesc, `建面${project.areas || '--'}㎡`, `${roomCounts(project) || 0}居`),
    tags: project.tag || project.tags,
    price: { amount: totalPriceRange(project), unit: '万/套', otherwise: NO_DATA },
    unitPrice: withUnit(project.averagePrice, '元/㎡'),
  };
}

export function activityProjectTexts(project: NewEstate): OfferTexts {
  return {
    fallbackCover: Constants.DEFAULT_ESTATE,
    title: project.name,
    kind: project.propertyTypeDesc || '住宅',
    facts: joined(' | ', project.regionDesc, `${roomCounts(project)}居`, `建面${project.areas ?? ''}m²`),
    price: { amount: project.totalPrices, unit: '万' },
    unitPrice: withUnit(project.averagePrice, '元/平'),
  };
}

/**
 * Missing counts read as zero: 3 rooms and no hall give 3室0厅.
 */
function roomsOf({ room, hall }: RealHouse): string {
  return `${room || 0}室${hall || 0}厅`;
}

function areaOf({ buildingArea }: RealHouse): string {
  return `${buildingArea || '--'}m²`;
}

/** The server writes "/2/3". */
function roomCounts({ rooms }: NewEstate): string {
  // Drops just the leading slash, so "/2/3" becomes "2/3"; missing rooms give an empty string.
  return String(rooms ?? '').replace(/^\//, '');
}
