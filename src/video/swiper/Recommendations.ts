import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { RealHouse } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { RealHouseService } from '#/services/api/RealHouseService';
import { getChooseCityInfo } from '#/services/chosenCity';

const PAGE_SIZE = 10;

/** The houses recommended to the customer and, once those run dry, further ones. No page is the last. */
export class Recommendations {
  data: RealHouse[] = [];
  /** There is something to show, or it is known that there is nothing. */
  start = false;
  /** Neither feed has answered. */
  hasFailed = false;
  private page = 1;
  private isFirstFeedDry = false;

  constructor(private readonly visit: ScreenVisit) {
    makeModel(this);
    void this.loadData();
  }

  loadData(): Promise<void> {
    return this.visit.once('recommendations', async () => {
      const cityCode = (await getChooseCityInfo()).city_code;
      const query = { page: this.page, itemsPerPage: PAGE_SIZE, customerGuid: nimStore.currentUserInfo.guid, cityCode };
      const [, first] = this.isFirstFeedDry ? [] : await to(RealHouseService.recommendHouse(query));
      if (first) this.takeFirst(rowsOf(first.data));
      if (first && !this.isFirstFeedDry) return;

      const [error, further] = await to(RealHouseService.recommendMoreHouse(query));
      if (error) log.info('No further houses could be loaded', error);
      this.takeFurther(further && rowsOf(further.data));
    });
  }

  private takeFirst(houses: RealHouse[]): void {
    this.append(houses);
    this.start = this.data.length > 0;
    if (houses.length < PAGE_SIZE) this.isFirstFeedDry = true;
    else this.page++;
  }

  /** After a failure the same page is requested again. */
  private takeFurther(houses: RealHouse[] | undefined): void {
    this.start = true;
    this.hasFailed = !houses;
    if (!houses) return;
    this.append(houses);
    this.page++;
  }

  private append(houses: RealHouse[]): void {
    const known = new Set(this.data.map(({ guid }) => guid));
    this.data = [...this.data, ...houses.filter(({ guid }) => !known.has(guid))];
  }
}
