/*
 * Carries out what the customer does with the house, reading the page's model at the moment of
 * each call. The follow state lives here in a loader, refreshed when the page comes to the front
 * and set directly after a successful change. The rest keeps no state: it opens a sheet, books a
 * viewing or pushes a screen.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail, showInfo } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { followHouse } from '#/services/follow';
import { companion } from '#/services/herAgents';
import { CHOSEN_CITY, knowServicesOf, servicesOf } from '#/services/place';
import { bookViewing } from '#/ui/detail/booking/bookViewing';
import type { HouseDetailModel } from '../HouseDetail.model';

/** Following the house, booking a viewing of it, and the ways out of its page. */
export class HouseActions {
  private readonly followed: Loader<boolean | number>;

  constructor(private readonly page: HouseDetailModel) {
    // The guid is read inside the callback, at each request, because the model replaces it when
    // the house is found by its number.
    this.followed = new Loader(page.visit, () => RealHouseService.getCollectionStatus(page.guid, page.tradeType), {
      lazy: true,
    });
    makeModel(this);
    // A screen above may have logged the customer in, or changed the follow.
    page.visit.onFront(this.loadFollow);
  }

  /** The customer follows the house. */
  get collection(): boolean {
    // Counts as not followed until the status has come. The reply may be a number: 0 gives false,
    // 1 gives true.
    return Boolean(this.followed.value);
  }

  loadFollow(): void {
    void this.followed.reload();
  }

  toggleFollow() {
    const { visit, guid, tradeType } = this.page;
    return visit.once('follow', async () => {
      // Taken when the action runs: a followed house sends false, and false is then stored.
      const follows = !this.collection;
      const [error] = await to(
        withLoading('提交中...', followHouse(guid, tradeType, follows), { seconds: 999, visit }),
      );
      // Success is stored without asking the server again. After a failure the message is shown
      // and the status is loaded anew, since the request may still have taken effect.
      if (!error) return this.followed.set(follows);
      showFail(error.msg);
      this.loadFollow();
    });
  }

  openAppointment(): void {
    this.page.updateState({ showAppointModal: true });
  }

  submitAppointment(start: string | undefined) {
    const { visit, agent, guid, data, tradeType } = this.page;
    // The guid comes after the spread, so the page's own wins, and it is there even when data is
    // undefined.
    return bookViewing(visit, { agent, house: { ...data, guid }, tradeType, start });
  }

  enter3DVR(): void {
    const { estateInfo } = this.page;
    push('vrTour', { url: estateInfo?.vrUrl, estateGuid: estateInfo?.guid });
  }

  async enterVideoList(): Promise<void> {
    const { data, isRentHouse, visit } = this.page;
    await knowServicesOf(data ?? CHOSEN_CITY);
    // The wait above may outlast the customer's stay, and a late push would cover whatever screen
    // she has gone to.
    if (!visit.isFront) return;
    if (!servicesOf(data ?? CHOSEN_CITY).live) return void showInfo('当前城市暂未启用该功能!');
    push('videoList', { houseGuid: data?.guid, cityCode: data?.cityCode, isRentHouse, ...companion() });
  }
}
