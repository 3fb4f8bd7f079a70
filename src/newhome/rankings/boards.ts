/*
 * Defines the ranking boards: their texts and icons, the service call that fetches their rows, and
 * the line that explains a row's place. Screens work from a Board alone: they pass a query to
 * request() and a returned row to metric(), without knowing which service answers. Three boards
 * have names of their own because other code refers to them directly; the rest exist only within
 * BOARDS.
 */
import type { Estate } from '#/core/records/estate';
import type { HouseSearchQuery } from '#/core/records/filters';
import { type RealHouse, SALE } from '#/core/records/house';
import type { PageData } from '#/core/rows';
import { EstateService } from '#/services/api/EstateService';
import { RankingService } from '#/services/api/RankingService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { labelled, withUnit } from '#/ui/row/wording';

export type Ranked = RealHouse | Estate;

/**
 * Joins the figures of houses and estates, so that a metric can be called without first telling
 * which kind of row it gets.
 */
type Metrics = Pick<RealHouse, 'percent' | 'hotCount' | 'takeLookCount' | 'onSaleTime'> &
  Pick<Estate, 'dealCount' | 'visitCount' | 'turnoverRate' | 'sellWellRate'>;

export interface Board {
  /** By this, other screens and cards name the board. */
  value: string;
  name: string;
  /** On the tab strip, where it differs from the name. */
  label?: string;
  slogan: string;
  icon: string;
  /**
   * Decides more than the row component: also the banner, the colour of the strip and which
   * filters can be edited. It must match the rows that request() returns.
   */
  lists: 'houses' | 'estates';
  request(query: HouseSearchQuery): Promise<{ data?: PageData<Ranked> }>;
  /** The line that says why a row is on the board. */
  metric?(row: Metrics): string;
}

export const BARGAINS: Board = {
  value: '0',
  name: '捡漏榜',
  slogan: '价格更优惠',
  icon: 'app_nav_rank_jianlou.png',
  lists: 'houses',
  request: (query) => RankingService.loadMiss({ ...query }),
  // The sign is dropped because the label already says "lower": -12 reads 低于同小区同户型12%. The check
  // before Math.abs lets null and undefined through to figure(), which then gives an empty text;
  // Math.abs(null) would be 0 and show 0%.
  metric: ({ percent }) => figure('低于同小区同户型', percent && Math.abs(percent), '%'),
};

export const MOST_SEARCHED: Board = {
  value: '1',
  name: '热搜房源榜',
  slogan: '人气热房',
  icon: 'app_nav_rank_reshou.png',
  lists: 'houses',
  // The fixed keys follow the spread, so a query cannot change what makes this board; the other
  // boards with fixed keys do the same.
  request: (query) => RealHouseService.listRealHouseV2({ ...query, sort: 8, tradeType: SALE }),
  metric: ({ hotCount }) => figure('', hotCount, '人已浏览'),
};

export const NEWLY_LISTED: Board = {
  value: '3',
  name: '热门新上榜',
  slogan: '先睹为快',
  icon: 'app_nav_rank_new.png',
  lists: 'houses',
  request: (query) => RealHouseService.listRealHouseV2({ ...query, days: 7, tradeType: SALE }),
  metric: ({ onSaleTime }) => labelled('挂牌时间：', onSaleTime),
};

/**
 * The order here is that of the tiles and tabs, and the tab strip scrolls by index. Values must
 * stay unique: they serve as React keys, and the list finds its board by the first match.
 */
export const BOARDS: Board[] = [
  BARGAINS,
  MOST_SEARCHED,
  {
    value: '2',
    name: '房源带看榜',
    slogan: '品质优选',
    icon: 'app_nav_rank_house.png',
    lists: 'houses',
    request: (query) => RankingService.loadTakeLookRank({ ...query }),
    metric: ({ takeLookCount }) => figure('近30日带看量', takeLookCount),
  },
  NEWLY_LISTED,
  {
    value: '4',
    name: '人气小区榜',
    slogan: '必看小区',
    icon: 'app_nav_rank_ranqi.png',
    lists: 'estates',
    request: (query) => RankingService.loadPopularRank({ ...query }),
    metric: ({ visitCount }) => withUnit(visitCount, '人已关注'),
  },
  {
    value: '5',
    name: '成交小区榜',
    slogan: '城市优选',
    icon: 'app_nav_rank_chengjiao.png',
    lists: 'estates',
    request: (query) => EstateService.listEstateByPageV3({ ...query, sort: 3 }),
    metric: ({ dealCount }) => figure('成交', dealCount, '套'),
  },
  {
    value: '6',
    name: '热搜小区榜',
    label: '热搜小区榜单',
    slogan: '网红小区',
    icon: 'app_nav_rank_hot.png',
    lists: 'estates',
    // With no metric, its rows come without an explaining line.
    request: (query) => RankingService.loadHotRank({ ...query }),
  },
  {
    value: '7',
    name: '换手率榜',
    slogan: '投资精选',
    icon: 'app_nav_rank_change.png',
    lists: 'estates',
    request: (query) => EstateService.listEstateByPageV3({ ...query, sort: 5 }),
    metric: ({ turnoverRate }) => labelled('近1年换手率', turnoverRate, '%'),
  },
  {
    value: '8',
    name: '好卖榜',
    slogan: '优质小区',
    icon: 'app_nav_rank_good_sell.png',
    lists: 'estates',
    request: (query) => EstateService.listEstateByPageV3({ ...query, tradeType: 6 }),
    metric: ({ sellWellRate }) => figure('平均成交周期', sellWellRate, '月'),
  },
];

/** Unlike `labelled`, it shows a 0. */
function figure(label: string, value: number | null | undefined, unit = ''): string {
  // The loose comparison catches null and undefined but not 0: for 成交 and 套, 3 gives 成交3套, 0 gives
  // 成交0套, and null gives an empty text without label or unit.
  return value == null ? '' : `${label}${value}${unit}`;
}
