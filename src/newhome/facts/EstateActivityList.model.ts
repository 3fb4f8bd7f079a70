import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { EstateNews, EstateNewsCategory } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { NewEstateService } from '#/services/api/NewEstateService';
import { Paging } from '#/ui/paging';

export const ALL_NEWS = 0;

export class EstateActivityListModel {
  categoryValue = ALL_NEWS;
  readonly categories: Loader<EstateNewsCategory[]>;
  readonly paging: Paging<EstateNews>;

  constructor(visit: ScreenVisit, { estateGuid }: RouteParams['estateActivityList']) {
    this.paging = new Paging(visit, {
      request: (page) => {
        const request = NewEstateService.loadEstateDynamic({ ...page, estateGuid, categoryValue: this.categoryValue });
        return withLoading('加载中...', request, { visit });
      },
    });
    this.categories = new Loader(visit, () => NewEstateService.loadEstateDynamicType({ estateGuid }), {
      onValue: (categories) => this.keepOrChooseFirst(categories),
    });
    makeModel(this);
    void this.paging.refresh();
  }

  choose({ categoryValue = ALL_NEWS }: EstateNewsCategory): void {
    if (categoryValue === this.categoryValue) return;
    this.categoryValue = categoryValue;
    void this.paging.restart();
  }

  refresh(): void {
    void this.paging.pull();
    void this.categories.reload();
  }

  private keepOrChooseFirst(categories: EstateNewsCategory[]): void {
    const [first] = categories;
    if (first && !categories.some(({ categoryValue }) => categoryValue === this.categoryValue)) this.choose(first);
  }
}
