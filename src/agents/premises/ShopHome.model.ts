/*
 * Feeds the tabbed list of shops and offices, starting with the first of `KINDS`. Choosing a tab
 * or another city leads to a new request.
 */
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { ViewLogService } from '#/services/api/ViewLogService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { KINDS, type Kind } from '#/ui/house/premisesKinds';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';
import { TabbedHouses } from '../TabbedHouses';

export class ShopHomeModel {
  readonly chosen: FollowedCity;
  readonly hot: TabbedHouses<Kind>;

  /** The opener's `cityCode` holds until the customer picks a city. */
  constructor(
    visit: ScreenVisit,
    private cityCode: string | undefined,
  ) {
    this.hot = new TabbedHouses<Kind>(visit, KINDS[0], async ({ houseType, tradeType }, page) => {
      // Read for each page, so a changed code applies from the next request.
      const cityCode = this.cityCode || (await getChooseCityInfo()).city_code;
      const request = ViewLogService.getRealHouseList({ houseType, tradeType, ...page, cityCode });
      const reply = await withLoading('加载中...', request, { mask: true, visit });
      // A reply without records counts as a failure; an empty array passes as an empty list.
      if (!reply.data?.records) throw { code: 500, msg: '网络错误' };
      return reply;
    });
    this.chosen = followChosenCity(visit, ({ city_code }, previous) => {
      // The first notice has no previous city and so leaves the opener's code alone.
      if (previous) this.cityCode = city_code;
      return this.hot.paging.restart();
    });
  }
}
