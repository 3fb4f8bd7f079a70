import type { Estate, RegionCount } from '#/core/records/estate';
import type { MapPoint } from '#/core/records/map';
import type { NewEstate } from '#/core/records/newHome';
import { labelled, withUnit } from '#/ui/row/wording';

/** What the map finds: an estate with second-hand homes, or a project of new ones. */
export type FoundEstate = Estate & NewEstate & { value?: string };

/** A found estate with its place on the map, if it has one. */
export type MapEstate = FoundEstate & { at?: MapPoint };

export interface MapTab {
  key: number;
  title: string;
  params: { tradeType: number };
  /** It shows projects instead of estates and houses. */
  isNewHomes?: boolean;
  countField: Exclude<keyof RegionCount, 'value'>;
  countUnit: string;
  /** What a marker says after the name. */
  summary(estate: FoundEstate): string;
  /** What the sheet says after the address. */
  offer(estate: FoundEstate): string;
}

export const MAP_TABS: readonly [MapTab, ...MapTab[]] = [
  {
    key: 0,
    title: '二手房',
    params: { tradeType: 2 },
    countField: 'saleCount',
    countUnit: '套',
    summary: ({ price, saleCount }) => `${labelled('均价', price, '元 ')}${saleCount ?? 0}套`,
    offer: ({ price, saleCount }) => `I${labelled(' 在售', saleCount, '套 ')}${labelled('均价', price, '元/平')}`,
  },
  {
    key: 1,
    title: '租房',
    params: { tradeType: 1 },
    countField: 'rentCount',
    countUnit: '套',
    summary: ({ rentCount }) => `${rentCount ?? 0}套`,
    offer: ({ rentCount }) => `I${labelled(' 在租', rentCount, '套')}`,
  },
  {
    key: 2,
    title: '新房',
    params: { tradeType: 4 },
    isNewHomes: true,
    countField: 'newEstateCount',
    countUnit: '个',
    summary: ({ propertyTypeDesc, averagePrice, totalPrices }) =>
      labelled('(', propertyTypeDesc, '类)') +
      (withUnit(averagePrice, '元/平') || withUnit(totalPrices, '万/套') || '价格待定'),
    offer: () => '',
  },
];
