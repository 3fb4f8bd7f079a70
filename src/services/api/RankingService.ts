import type { Estate } from '#/core/records/estate';
import type { HouseSearchQuery } from '#/core/records/filters';
import type { DealNews, RealHouse } from '#/core/records/house';
import type { PagedRecords } from '#/core/records/paging';
import { get, post } from '../call';

const scoped = { scope: true } as const;

/** The ranking boards of houses and estates. */
export const RankingService = {
  /** Bargains. */
  loadMiss: get<HouseSearchQuery, RealHouse[]>('LIST_MISS', scoped),
  loadNew: get<HouseSearchQuery, RealHouse[]>('LIST_NEW', scoped),
  loadHot: get<HouseSearchQuery, RealHouse[]>('LIST_HOT', scoped),
  /** A page of the city's deals, or a plain list when a `departmentGuid` asks for one shop's. */
  loadDeal: get<HouseSearchQuery, PagedRecords<DealNews> | DealNews[]>('LIST_DEAL', scoped),
  loadTakeLookRank: post<HouseSearchQuery, PagedRecords<RealHouse>>('TAKE_LOOK_RANK', scoped),
  loadPopularRank: post<HouseSearchQuery, PagedRecords<Estate>>('POPULAR_RANK', scoped),
  loadHotRank: post<HouseSearchQuery, PagedRecords<Estate>>('HOT_RANK', scoped),
  loadDealRank: post<HouseSearchQuery, PagedRecords<Estate>>('DEAL_RANK', scoped),
  loadSellRank: post<HouseSearchQuery, PagedRecords<Estate>>('SELL_RANK', scoped),
};
