import type { Agent } from '#/core/records/agent';
import type { Article } from '#/core/records/article';
import type { RealHouse } from '#/core/records/house';
import { RENT, SALE } from '#/core/records/house';
import type { NewEstate } from '#/core/records/newHome';
import type { PageData } from '#/core/rows';
import { Constants } from '#/core/settings/Constants';
import { ArticleService } from '#/services/api/ArticleService';
import { NewEstateService } from '#/services/api/NewEstateService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { type PageRequest, type PagingOptions, rowsOrNone } from '#/ui/paging';
import { firstPageRows, mixBatch, withoutPinned } from '../../feedOrder';

const SALE_HOUSES_PER_BATCH = 7;

export type FeedRow =
  | { type: 'agent'; agent: Agent }
  | { type: 'article'; article: Article }
  | { type: 'estate'; estate: NewEstate }
  | { type: 'house'; house: RealHouse; tradeType: number };

/** What a feed's pages are asked and arranged with, read anew for every page. */
interface FeedSetting {
  readonly cityCode?: string;
  readonly recommendAgent?: Agent;
  readonly houseTopList: RealHouse[];
}

type SideSource = 'article' | 'estate' | 'rent';

/** "推荐": the sale houses set the pace, and each batch gets an article, a new estate and a house for rent. */
export function recommendationPages(feed: FeedSetting): PagingOptions<RealHouse, FeedRow> {
  const { cityCode = '' } = feed;
  /** What has run out or failed. It costs no more requests. */
  const exhausted = new Set<SideSource>();
  /** By page, since a feed that loads anew asks for all its pages at once. */
  const others: Record<number, Partial<Record<SideSource, FeedRow>>> = {};

  async function one<Item>(source: SideSource, request: () => Promise<{ data?: PageData<Item> }>) {
    const [item] = exhausted.has(source) ? [] : await rowsOrNone(request());
    if (!item) exhausted.add(source);
    return item;
  }

  return {
    itemsPerPage: SALE_HOUSES_PER_BATCH,
    async request({ page, itemsPerPage }) {
      // What ran out further down has had its rows above, and what failed may come now.
      if (page === 1) exhausted.clear();
      const single = { page, itemsPerPage: 1 };
      const [sale, article, estate, rent] = await Promise.all([
        requestHouses({ page, itemsPerPage }, SALE, cityCode),
        one('article', () => ArticleService.getArticleList(Constants.HOME_ARTICLE_CATEGORY, page, 1, cityCode)),
        one('estate', () => NewEstateService.getNewEstatePageV2({ ...single, sort: 0, cityCode })),
        one('rent', () => requestHouses(single, RENT, cityCode)),
      ]);
      others[page] = {
        article: article && { type: 'article', article },
        estate: estate && { type: 'estate', estate },
        rent: rent && houseRow(rent, RENT),
      };
      return sale;
    },
    arrange(sale, page) {
      const batchOf = (houses: RealHouse[]) => mixBatch(houseRows(houses, SALE), others[page] ?? {});
      // A short first page counts as the last batch, not as the first.
      if (page > 1 || sale.length < SALE_HOUSES_PER_BATCH) return batchOf(sale);
      return firstPageRows(batchOf(withoutPinned(sale, feed.houseTopList)), {
        agent: agentRow(feed),
        pinned: feed.houseTopList.map((house) => houseRow(house, house.tradeType === RENT ? RENT : SALE)),
      });
    },
  };
}

/** "二手房" and "租房". */
export function housePages(feed: FeedSetting, tradeType: number): PagingOptions<RealHouse, FeedRow> {
  return {
    request: (page) => requestHouses(page, tradeType, feed.cityCode),
    arrange(houses, page) {
      if (page > 1 || houses.length === 0) return houseRows(houses, tradeType);
      // After a change of city the top houses are those of both trades, whichever tab is selected.
      const pinned = feed.houseTopList.filter((house) => house.tradeType !== (tradeType === RENT ? SALE : RENT));
      return firstPageRows(houseRows(withoutPinned(houses, pinned), tradeType), {
        agent: agentRow(feed),
        pinned: houseRows(pinned, tradeType),
      });
    },
  };
}

/** "新房". */
export function estatePages(feed: FeedSetting): PagingOptions<NewEstate, FeedRow> {
  return {
    request: (page) =>
      NewEstateService.getNewEstatePageV2({
        ...page,
        sort: 0,
        companyGuid: feed.recommendAgent?.companyGuid || '',
        agentGuid: feed.recommendAgent?.guid || '',
        cityCode: feed.cityCode,
      }),
    arrange(estates, page) {
      const rows = estates.map((estate): FeedRow => ({ type: 'estate', estate }));
      return page === 1 ? firstPageRows(rows, { agent: agentRow(feed) }) : rows;
    },
  };
}

function requestHouses(page: PageRequest, tradeType: number, cityCode?: string) {
  return RealHouseService.listRealHouseV2({ ...page, tradeType, sort: 0, cityCode });
}

function agentRow({ recommendAgent: agent }: FeedSetting): FeedRow | undefined {
  return agent?.guid ? { type: 'agent', agent } : undefined;
}

function houseRow(house: RealHouse, tradeType: number): FeedRow {
  return { type: 'house', house, tradeType };
}

function houseRows(houses: RealHouse[], tradeType: number): FeedRow[] {
  return houses.map((house) => houseRow(house, tradeType));
}
