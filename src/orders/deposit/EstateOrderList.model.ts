import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { ActivityHouseType, EstateOrderActivity } from '#/core/records/newHome';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { showInfo } from '#/platform/dialogs';
import { NewEstateService } from '#/services/api/NewEstateService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { timeClock } from '#/services/dates';
import { isLoggedInOrComesBack } from '#/services/loginGuard';

/** The deposit activities of the chosen city. */
export class EstateOrderListModel {
  readonly list: Loader<EstateOrderActivity[]>;
  private readonly comeDate = Date.now();
  private elapsedMs = 0;
  private cityCode: string | undefined = undefined;

  constructor(visit: ScreenVisit) {
    this.list = new Loader(visit, () => this.request(), {
      onValue(activities) {
        if (activities.length > 0) return;
        showInfo('暂无活动', 1);
        visit.close();
      },
    });
    makeModel(this);
    visit.every(1000, this.tick);
  }

  get activities(): EstateOrderActivity[] {
    return rowsOf(this.list.value).filter(({ houseTypeItems }) => rowsOf(houseTypeItems).length > 0);
  }

  /** The only thing that reads the clock, so nothing else is rendered every second. */
  countdownOf({ beginning, countdown }: EstateOrderActivity): string {
    if (!beginning) return '活动结束';
    const [days, hours, minutes, seconds] = timeClock(countdown, true, this.elapsedMs);
    return `倒计时：${days}天${hours}时${minutes}分${seconds}秒`;
  }

  goOrderHouseType({ houseTypeGuid }: ActivityHouseType): void {
    if (isLoggedInOrComesBack()) push('houseTypeDetailOrder', { guid: houseTypeGuid, cityCode: this.cityCode });
  }

  private tick(): void {
    this.elapsedMs = Date.now() - this.comeDate;
  }

  private async request() {
    const { city_code: cityCode } = await getChooseCityInfo();
    this.keepCity(cityCode);
    return { data: rowsOf((await NewEstateService.EstateOrderList({ page: 1, itemsPerPage: 10, cityCode })).data) };
  }

  private keepCity(cityCode: string | undefined): void {
    this.cityCode = cityCode;
  }
}
