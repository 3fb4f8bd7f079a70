/*
 * Keeps the customer's followed houses and projects in two separate lists and switches between
 * them by tab. Unfollowing only sends the request; the rows change when the follow change is
 * announced, so a change made here and one made on another screen take the same path.
 */
import { makeModel } from '#/core/model';
import type { RealHouse } from '#/core/records/house';
import { RENT, SALE } from '#/core/records/house';
import type { NewEstate } from '#/core/records/newHome';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { RealHouseService } from '#/services/api/RealHouseService';
import { ResourceService } from '#/services/api/ResourceService';
import { followHouse, followProject } from '#/services/follow';
import { submit } from '#/ui/form/submit';
import { type PageRequest, Paging, type PagingOptions } from '#/ui/paging';

/** The kind under which the server counts the follows of a project. */
const PROJECT_FOLLOW = 6;

/**
 * The missing tradeType marks the tab of projects: the model and the screen both choose their list
 * by it.
 */
export const FOLLOW_TABS = [
  { title: '二手房', tradeType: SALE },
  { title: '租房', tradeType: RENT },
  { title: '新房', tradeType: undefined },
] as const;

type Tab = (typeof FOLLOW_TABS)[number];

export class AttentionHouseModel {
  tab: Tab = FOLLOW_TABS[0];
  readonly houses: Paging<RealHouse>;
  readonly projects: Paging<NewEstate>;

  constructor(visit: ScreenVisit) {
    // Wraps each page request in the waiting toast, so both lists show it alike.
    const followed = <Row>(request: PagingOptions<Row>['request']) =>
      new Paging<Row>(visit, {
        request: (page: PageRequest) => withLoading('加载中...', request(page), { visit }),
      });
    // The tab is read when a page is requested, so one list serves both sale and rent.
    this.houses = followed((page) => RealHouseService.pageCollection({ ...page, tradeType: this.tab.tradeType }));
    this.projects = followed(ResourceService.getEstateAttentionList);
    makeModel(this);
    // The method is handed over without its object, so makeModel has to come first to bind it.
    visit.listen('homeFollowChanged', this.catchUp);
    this.houses.refresh();
  }

  handleNav(tab: Tab): Promise<void> {
    // The tab must change before the refresh, since the house request reads it. Both lists are
    // cleared, so no rows of the former tab remain.
    this.tab = tab;
    this.houses.clear();
    this.projects.clear();
    return (tab.tradeType ? this.houses : this.projects).refresh();
  }

  /**
   * Takes no row out itself. That is left to catchUp, which is why a refused request leaves the
   * list as it was.
   */
  async removeHouseAttention({ guid }: RealHouse): Promise<void> {
    await submit('删除中...', followHouse(guid, this.tab.tradeType, false));
  }

  async removeEstateAttention({ guid }: NewEstate): Promise<void> {
    await submit('取消中', followProject(guid, false, PROJECT_FOLLOW));
  }
  /** Also after a change on a page above: only that row goes, and the list keeps its place. */
  private catchUp({ guid, follows }: { guid?: string; follows: boolean }): void {
    // The change may concern either list, so both are searched by guid. A new follow refreshes
    // only a list whose page is above 0; a list not yet opened is left alone.
    for (const list of [this.houses, this.projects]) {
      if (!follows) list.remove((row) => row.guid === guid);
      else if (list.page > 0) list.refresh();
    }
  }
}
