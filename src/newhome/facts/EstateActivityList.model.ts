/*
 * Pages through the news of one estate, narrowed to a chosen category. The categories come from a
 * loader of their own, and each new value of it is checked against the choice. Choosing another
 * category restarts the paging, which reads the choice anew for each request.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { EstateNews, EstateNewsCategory } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { NewEstateService } from '#/services/api/NewEstateService';
import { Paging } from '#/ui/paging';

export const ALL_NEWS = 0;

export class EstateActivityListModel {
  categoryValue = ALL_NEWS;
  readonly paging: Paging<EstateNews>;
  private readonly types: Loader<EstateNewsCategory[]>;

  constructor(visit: ScreenVisit, { estateGuid }: RouteParams['estateActivityList']) {
    this.paging = new Paging(visit, {
      request: (page) => {
        const request = NewEstateService.loadEstateDynamic({ ...page, estateGuid, categoryValue: this.categoryValue });
        return withLoading('加载中...', request, { visit });
      },
    });
    this.types = new Loader(visit, () => NewEstateService.loadEstateDynamicType({ estateGuid }), {
      ages: 'slowly',
      onValue: () => this.keepOrChooseFirst(),
    });
    makeModel(this);
    void this.paging.refresh();
  }

  get categories(): EstateNewsCategory[] {
    return rowsOf(this.types.value);
  }

  choose({ categoryValue = ALL_NEWS }: EstateNewsCategory): void {
    // Choosing the same category again would otherwise throw away the pages already loaded.
    if (categoryValue === this.categoryValue) return;
    this.categoryValue = categoryValue;
    void this.paging.restart();
  }

  refresh(): void {
    void this.paging.pull();
    void this.types.reload();
  }

  /**
   * With 0 chosen and the categories 3 and 5, it chooses 3 and restarts the list; with 0 and 3
   * nothing changes. An empty reply leaves the choice alone.
   */
  private keepOrChooseFirst(): void {
    const { categories } = this;
    const [first] = categories;
    if (first && !categories.some(({ categoryValue }) => categoryValue === this.categoryValue)) this.choose(first);
  }
}
