/*
 * Runs the page of a coming broadcast: it loads the room, counts down to its start, books a
 * reminder and moves on to the live or its replay. The arrival of the room sets the rest going:
 * her booking state is asked for, a first look for the begun live is taken and a tick of one
 * second starts. Once the start has passed, the tick repeats that look while the page is in front.
 */
import { runInAction } from 'mobx';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { pop } from '#/core/navigation';
import { isLoggedIn } from '#/core/nimStore';
import { number, text } from '#/core/readers';
import type { LiveRoom } from '#/core/records/video';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { consult } from '#/im/consult';
import { showFail, showSuccess } from '#/platform/dialogs';
import { LiveVideoService } from '#/services/api/LiveVideoService';
import { formatServerTime, millisecondsOf } from '#/services/dates';
import { afterLogin } from '#/services/loginGuard';
import { LoadedRoom } from '../LoadedRoom';
import { findBegun, ROOM_STATES } from '../rooms/LiveList.model';
import { countdownText } from './countdownText';

/** The brokerage shows so many bookings more than there are. */
const HEAD_START = 1000;
const ASK_AGAIN_MS = 10_000;

/** A broadcast that is still to come, and the booking of a reminder. */
export class LiveOrderModel {
  readonly loaded: LoadedRoom;
  readonly isAtt: Loader<boolean>;
  showTime = '';
  private ownBookings = 0;

  constructor(
    private readonly visit: ScreenVisit,
    { channelId }: RouteParams['liveOrder'],
  ) {
    this.loaded = new LoadedRoom(visit, { channelId: text(channelId) }, { onRoom: (room) => this.onRoom(room) });
    const askBooking = () => this.liveRoom && LiveVideoService.getLiveRoomOrderMe(this.liveRoom.sessionId);
    // Lazy, because the question needs the sessionId of a room that has not arrived when the model
    // is built.
    this.isAtt = new Loader(visit, askBooking, { lazy: true });
    makeModel(this);
  }

  get liveRoom(): LiveRoom | undefined {
    return this.loaded.room;
  }

  get startLine(): string {
    const start = formatServerTime(this.liveRoom?.beginTime, 'yyyy年MM月dd日 hh:mm');
    return start ? `${start}准时开播` : '期待您的到来';
  }

  /**
   * A room with 5 orders reads 1005, and 1006 once she books here; a missing count is taken as 0.
   */
  get bookingLine(): string {
    return this.liveRoom ? `${(number(this.liveRoom.orderCount) ?? 0) + HEAD_START + this.ownBookings}人已预约` : '';
  }

  book(): void {
    const wasGuest = !isLoggedIn();
    afterLogin(async () => {
      // She may turn out to have booked already.
      if (wasGuest) await this.isAtt.reload();
      if (!this.isAtt.value) await this.bookRoom();
    });
  }

  private async bookRoom(): Promise<void> {
    if (!this.liveRoom) return;
    const { sessionId, guid: liveRoomGuid, agentGuid, channelId } = this.liveRoom;
    // Shown before the answer, so a second tap finds isAtt true and sends nothing. A refusal takes
    // it back and asks the service for the real state.
    this.showBooked(true);
    const [error] = await to(LiveVideoService.addLiveRoomOrder({ sessionId, liveRoomGuid, agentGuid, channelId }));
    if (!error) return void showSuccess('您已预约成功,请留意开\n播时间,开播前会提醒您');
    this.showBooked(false);
    showFail(error.msg);
    void this.isAtt.reload();
  }

  consult(): void {
    if (!this.liveRoom) return;
    const { agentGuid: guid, accountGuid, agentName: name, roomName = '' } = this.liveRoom;
    const question = `您好，我正在观看《${roomName}》的直播预告，想咨询一些问题`;
    afterLogin(() => consult({ guid, accountGuid, name }, { question }));
  }

  private showBooked(isBooked: boolean): void {
    this.isAtt.set(isBooked);
    this.ownBookings = isBooked ? 1 : 0;
  }

  private onRoom({ beginTime }: LiveRoom): void {
    void this.isAtt.reload();
    void this.enterOnceBegun();
    const start = millisecondsOf(beginTime);
    // An unreadable start leaves showTime empty and starts no tick; the one look above has still
    // been taken.
    if (Number.isNaN(start)) return;
    const tick = () => {
      const isToCome = start > Date.now();
      this.showTime = isToCome ? countdownText(start) : '主播还在赶来的路上';
      if (!isToCome && this.visit.isFront) void this.enterOnceBegun();
    };
    tick();
    this.visit.every(1000, () => runInAction(tick));
  }

  /** The host may begin early or late, so the brokerage is asked again and again. Whoever comes too late is led to the replay. */
  private enterOnceBegun(): Promise<void> {
    return this.visit.once('enter', async () => {
      const live = this.liveRoom && (await findBegun(this.liveRoom));
      const state = ROOM_STATES[live?.status ?? ''];
      // Being in front is checked again after the wait, because pop would otherwise take away a
      // screen she has opened meanwhile.
      if (live && state && this.visit.isFront) {
        pop();
        state.open(live);
      }
      // Holds this run open for ten seconds, so that the ticks do not send a request each second.
      await this.visit.pause(ASK_AGAIN_MS);
    });
  }
}
