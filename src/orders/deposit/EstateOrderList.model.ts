/*
 * Lists a city's deposit activities with countdowns that run on the client. The server gives the
 * seconds left, and each load notes when it was asked, so the time passed since then can be taken
 * off. A tick per second updates the clock, on which nothing but the countdown texts depends. The
 * city of the last request is kept for opening a house type.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { ActivityHouseType, EstateOrderActivity } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { showInfo } from '#/platform/dialogs';
import { NewEstateService } from '#/services/api/NewEstateService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { timeClock } from '#/services/dates';
import { companion } from '#/services/herAgents';

/** The deposit activities of the chosen city, or of the one that it is opened for. */
export class EstateOrderListModel {
  /** The countdowns are those of the moment at which they were asked for. */
  readonly list: Loader<{ askedAt: number; activities: EstateOrderActivity[] }>;
  private time = Date.now();
  private cityCode?: string;

  constructor(
    visit: ScreenVisit,
    private readonly params: RouteParams['estateOrderList'],
  ) {
    this.list = new Loader(visit, () => this.request(), {
      ages: 'fast',
      // Counts the activities before those without house types are left out, so the page closes
      // only if the server sent none.
      onValue({ activities }) {
        if (activities.length > 0) return;
        showInfo('暂无活动', 1);
        visit.close();
      },
    });
    makeModel(this);
    visit.every(1000, this.tick);
  }

  get activities(): EstateOrderActivity[] {
    return rowsOf(this.list.value?.activities).filter(({ houseTypeItems }) => rowsOf(houseTypeItems).length > 0);
  }

  /** The only thing that reads the clock, so nothing else is rendered every second. */
  countdownOf({ beginning, countdown }: EstateOrderActivity): string {
    if (!beginning) return '活动结束';
    // Subtracts the time since the request: 7200 seconds asked for 3 seconds ago give
    // 00天01时59分57秒.
    const [days, hours, minutes, seconds] = timeClock(countdown, true, this.time - (this.list.value?.askedAt ?? 0));
    return `倒计时：${days}天${hours}时${minutes}分${seconds}秒`;
  }

  goOrderHouseType({ houseTypeGuid }: ActivityHouseType): void {
    push('houseTypeDetailOrder', { guid: houseTypeGuid, cityCode: this.cityCode, ...companion() });
  }

  private tick(): void {
    this.time = Date.now();
  }

  private async request() {
    // Taken before the first wait, so the time spent on the city and the response counts as passed
    // and the countdown does not lag behind.
    const askedAt = Date.now();
    // An empty city code counts as missing too and falls back to the chosen city.
    const cityCode = this.params.cityCode || (await getChooseCityInfo()).city_code;
    // Stored before the list is requested, so a house type tapped later opens with the city its
    // activity was asked for.
    this.keepCity(cityCode);
    const { data } = await NewEstateService.EstateOrderList({ page: 1, itemsPerPage: 10, cityCode });
    return { data: { askedAt, activities: rowsOf(data) } };
  }

  private keepCity(cityCode: string | undefined): void {
    this.cityCode = cityCode;
  }
}
