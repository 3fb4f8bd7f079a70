/*
 * Offers two paged lists of houses, the viewed and the followed, and keeps one choice across both.
 * Both lists are brought to the same shape, with the house's guid under `houseGuid` as well as
 * `guid`, so that a house chosen in one tab is also marked in the other. The history loads at
 * once, the followed houses when their tab is first opened. `start` emits the choice for the
 * comparison and closes the screen.
 */
import { emit } from '#/core/events';
import { makeModel } from '#/core/model';
import type { ListedHouse } from '#/core/records/house';
import { SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { eachOnce } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { showInfo } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { ViewLogService } from '#/services/api/ViewLogService';
import { Paging } from '#/ui/paging';
import { maxDataLength } from './CompareHouse.model';

/** The choice of a house with `lock` cannot be changed. */
export type OfferedHouse = ListedHouse & { lock?: boolean };

interface Tab {
  title: string;
  list: Paging<OfferedHouse>;
}

/** Picks the houses to compare from those the customer has viewed and those they follow. */
export class CompareHouseSelectModel {
  readonly tradeType: number;
  readonly tabs: [history: Tab, followed: Tab];
  tab: Tab;
  /** House guids, in the order in which they were chosen. */
  choice: string[];
  private readonly limit: number;

  constructor(
    private readonly visit: ScreenVisit,
    params: RouteParams['compareHouseSelect'],
  ) {
    const tradeType = Number(params.tradeType) || SALE;
    const waitFor = <T>(page: Promise<T>) => withLoading('加载中...', page, { visit });
    this.tradeType = tradeType;
    // Anything but an array counts as no choice. `toggle` later replaces this array instead of
    // changing it, so the list in the route params stays as it was.
    this.choice = Array.isArray(params.houseGuids) ? params.houseGuids : [];
    this.limit = Number(params.maxDataLength) || maxDataLength;
    const history: Paging<OfferedHouse> = new Paging<OfferedHouse>(visit, {
      request: (page) => waitFor(ViewLogService.getRealHouseViewlog({ ...page, tradeType, customerGuid: '' })),
      // `history` is read when a page arrives, after it has been assigned. Page 1 starts the list
      // over and so compares with nothing; later pages skip the houses already listed.
      arrange: (views, page) => housesOf(views, page > 1 ? history.rows : []),
    });
    const followed = new Paging<OfferedHouse>(visit, {
      request: (page) => waitFor(RealHouseService.pageCollection({ ...page, tradeType })),
      arrange: (houses) => houses.map((house) => ({ ...house, houseGuid: house.guid })),
    });
    this.tabs = [
      { title: '浏览记录', list: history },
      { title: '关注', list: followed },
    ];
    this.tab = this.tabs[0];
    makeModel(this);
    history.refresh();
  }

  get list(): Paging<OfferedHouse> {
    return this.tab.list;
  }

  openTab(tab: Tab): void {
    this.tab = tab;
    const { rows, noMore, isLoading, refresh } = this.list;
    // Coming back to a tab doesn't load again if it has rows, is loading or has already ended
    // empty.
    if (rows.length === 0 && !noMore && !isLoading) refresh();
  }

  isChosen({ houseGuid = '' }: OfferedHouse): boolean {
    return this.choice.includes(houseGuid);
  }

  toggle({ houseGuid, lock, status }: OfferedHouse): void {
    if (lock || !houseGuid) return;
    // Removing comes before the tests of status and limit, so a chosen house can be unchosen even
    // when either would bar choosing it.
    if (this.choice.includes(houseGuid)) this.choice = this.choice.filter((guid) => guid !== houseGuid);
    else if (status) showInfo('房源已成交，请选择其他房源', 1);
    else if (this.choice.length >= this.limit) showInfo(`最多只能${this.limit}套房源对比`, 1);
    else this.choice = [...this.choice, houseGuid];
  }

  start(): void {
    if (this.choice.length === 0 || !this.visit.isFront) return;
    emit('addCompareHouse', this.choice);
    this.visit.close();
  }
}

/** The log has a row for every view; a house is offered once, where it was last viewed. */
function housesOf(views: OfferedHouse[], listed: OfferedHouse[]): OfferedHouse[] {
  const known = new Set(listed.map(({ houseGuid }) => houseGuid));
  // With a, b and c listed, a page of b, d, a adds only d.
  return eachOnce(views, ({ houseGuid }) => houseGuid)
    .filter(({ houseGuid }) => !known.has(houseGuid))
    .map((view) => ({ ...view, guid: view.houseGuid }));
}
