/*
 * Puts the fields of a new-home record into the short lines that rows and cards show, with the
 * shared wording helpers adding labels, units and separators.
 */
import type { NewEstate } from '#/core/records/newHome';
import { dayOf, joined, labelled, withUnit } from '../row/wording';

/** "80-120"; an estate that names only its dearest home reads "-120". */
export function totalPriceRange({ totalPrices, maxTotalPrice }: NewEstate): string {
  return `${totalPrices || ''}${labelled('-', maxTotalPrice)}`;
}

export function viewingFacts({ firstSellTime, areas }: NewEstate): string {
  return joined(' ', labelled('开盘时间: ', dayOf(firstSellTime)), labelled('建面:', areas, '㎡'));
}

export function proposedFacts({ regionDesc, areas }: NewEstate): string {
  return withUnit(regionDesc, '/ ') + labelled('建面', areas, 'm²');
}

export function comparisonFacts({ regionDesc, areas, rooms }: NewEstate): string {
  return withUnit(regionDesc, '/') + labelled('建面', areas, 'm²') + withUnit(rooms, '居');
}

/** The server writes the room counts as "/2/3". */
export function feedCardFacts({ propertyTypeDesc, areas, rooms }: NewEstate): string {
  // "/2/3" becomes ",2,3", and cutting the first character leaves "2,3居". A missing area reads
  // "0m²".
  return joined(' I ', propertyTypeDesc, `${areas || 0}m²`, withUnit(rooms?.replaceAll('/', ',').slice(1), '居'));
}

/**
 * "A-B" becomes "A·B", and a third part would be dropped. Without a region the result is empty,
 * which the feed card takes as no place.
 */
export function feedCardPlace({ regionDesc }: NewEstate): string {
  const [district, area] = regionDesc?.split('-') ?? [];
  return district ? joined('·', district, area) : '';
}

export function openingDay(time: string | undefined): string {
  return labelled('开盘时间：', dayOf(time));
}
