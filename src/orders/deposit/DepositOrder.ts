/*
 * Holds the state of a deposit on one house type: the activity, its rooms, the room picked and the
 * form. The activity loads first, and its arrival triggers the loading of the rooms, which need
 * its guid. The stage goes from 'bar' to 'form' when a room is picked, and to 'paid' when the
 * 'refreshHouseType' event arrives.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { ActivityRoom, DepositActivity } from '#/core/records/newHome';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { showToast } from '#/platform/dialogs';
import { NewEstateService } from '#/services/api/NewEstateService';
import { FREE, MAYBE_FREE } from './rooms';

/** The activity of a house type, and the way from "立即抢" over a room and the form to the pay page. */
export class DepositOrder {
  readonly activity: Loader<DepositActivity>;
  /** `paid` is for good: the page offers no second deposit. */
  stage: 'bar' | 'form' | 'paid' = 'bar';
  isPicking = false;
  room?: ActivityRoom;
  hasReadNotice = false;
  remark = '';
  private readonly offer: Loader<{ rooms?: ActivityRoom[] }>;

  constructor(
    private readonly visit: ScreenVisit,
    houseTypeGuid: string,
  ) {
    // Reads the activity's guid when called, not when defined, since the activity has no value yet
    // at this point.
    const requestRooms = () =>
      NewEstateService.loadAllActivityRoom({ activityGuid: this.activity.value?.guid, houseTypeGuid });
    // Has to exist before `activity`, which takes its `reload` as a callback.
    this.offer = new Loader(visit, requestRooms, { lazy: true });
    this.activity = new Loader(visit, () => NewEstateService.loadHouseTypeOrderActivityInfo({ houseTypeGuid }), {
      required: true,
      ages: 'slowly',
      onValue: this.offer.reload,
    });
    makeModel(this);
    visit.listen('refreshHouseType', this.finish);
  }

  get rooms(): ActivityRoom[] {
    return rowsOf(this.offer.value?.rooms);
  }

  /** The one button of the bar. */
  goOn(): void {
    if (this.stage === 'form') this.doSubmit();
    else if (this.room) this.stage = 'form';
    else this.openRooms();
  }

  /** Another customer may have taken a room since the last look. */
  openRooms(): void {
    void this.offer.reload();
    this.isPicking = true;
  }

  closeRooms(): void {
    this.isPicking = false;
    // Leaving the sheet from the bar drops the room, but with the form open the room stays chosen.
    if (this.stage === 'bar') this.room = undefined;
  }

  checkEvent(room: ActivityRoom): void {
    // MAYBE_FREE passes too; other states leave both sheet and stage as they are.
    if (room.statusCode !== FREE && room.statusCode !== MAYBE_FREE) return void showToast('该房间已被出售');
    this.room = room;
    this.isPicking = false;
    this.stage = 'form';
  }

  closeForm(): void {
    // The room is kept, so the next tap on the bar returns to the form without a new pick.
    this.stage = 'bar';
    this.hasReadNotice = false;
    this.remark = '';
  }

  toggleNotice(): void {
    this.hasReadNotice = !this.hasReadNotice;
  }

  setRemark(remark: string): void {
    this.remark = remark;
  }

  private doSubmit(): void {
    const activityItemGuid = this.room?.activityItemGuid;
    if (!this.hasReadNotice) showToast('请确认已阅读用户须知');
    else if (!activityItemGuid) showToast('请选择户型');
    else if (this.visit.isFront) {
      push('pay', {
        type: 0,
        params: { activityGuid: this.activity.value?.guid, remark: this.remark, activityItemGuid },
      });
    }
  }

  private finish(): void {
    // The order matters: closeForm sets the stage to 'bar', which lets closeRooms forget the room,
    // and 'paid' must come last or closeForm would overwrite it.
    this.closeForm();
    this.closeRooms();
    this.stage = 'paid';
  }
}
