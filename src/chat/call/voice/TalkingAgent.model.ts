/*
 * Leads a voice call during which a VR tour is shown. `begin`, handed to `Call` as a callback,
 * starts the log and the loading of the peer without waiting, then loads the house if there is
 * one, rings, asks for the microphone and places the call. Closing the screen stops this at the
 * checks of `call.isOpen()`. The loaded house also decides which tour address the view gets.
 */
import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import type { RealHouse } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { isCallUnderWay } from '#/im/call/calls';
import { CallType, imStore } from '#/im/imStore';
import { closeAlert, showAlert, showInfo } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { TakeLookOrderService } from '#/services/api/TakeLookOrderService';
import { CHOSEN_CITY } from '#/services/place';
import { isWebAddress } from '#/ui/web/pageAddress';
import { Call } from '../Call';
import { Peer } from '../Peer';

/** A voice call in which the agent guides through a house's VR tour. A new-home project has no house. */
export class TalkingAgentModel {
  readonly call: Call;
  readonly peer: Peer;
  house?: RealHouse;
  showsHouse = true;
  /**
   * Handle of the last hang-up question, kept so that it can be closed from here; undefined until
   * one is asked.
   */
  private question?: number;

  constructor(
    visit: ScreenVisit,
    private readonly params: RouteParams['talkingAgent'],
  ) {
    // `begin` uses `this.call` and `this.peer`, so it has to run after the constructor has set
    // both.
    this.call = new Call(visit, params, () => this.begin());
    this.peer = new Peer(visit);
    makeModel(this);
    visit.onEnd(() => closeAlert(this.question));
  }

  /** What the agent leads through: the house, or a new-home project. */
  get vrUrl(): string | undefined {
    // A loaded house decides alone: if it has no tour, `params.vrUrl` is not used in its place.
    // Anything that is not a web address counts as no tour.
    const url = this.house ? this.house.vrUrl : this.params.vrUrl;
    return isWebAddress(url) ? url : undefined;
  }

  toggleHouse(): void {
    this.showsHouse = !this.showsHouse;
  }

  askToHangUp(): void {
    // A second tap replaces the question instead of stacking another on top.
    closeAlert(this.question);
    this.question = showAlert('提示', '是否确认退出这次讲解', [
      { text: '再看看', style: 'cancel' },
      { text: '确认', onPress: this.call.hangUp },
    ]);
  }

  private async begin(): Promise<void> {
    const { call, params } = this;
    void this.addVrTakeLookLog();
    void this.peer.loadCustomer(params.houseGuid ? undefined : params.toAccountGuid);
    if (params.houseGuid) await this.loadHouseByGuid(params.houseGuid);
    // The screen may have been left while the house loaded, or `loadHouseByGuid` may have closed
    // it. Neither may ring.
    if (!call.isOpen()) return;
    call.ring();
    if (!(await call.requestPermissions('microphone'))) return;
    // A running call keeps its own tour address. Returning to its screen with other params must
    // not overwrite it.
    if (!isCallUnderWay()) imStore.update({ callTour: params.vrUrl ?? '' });
    call.callAccount(CallType.voice, params);
  }

  private async loadHouseByGuid(guid: string): Promise<void> {
    const [failure, reply] = await to(RealHouseService.getRealHouseById(guid));
    if (!this.call.isOpen()) return;
    // After the `await` the code is outside any MobX action, so the change needs one of its own.
    runInAction(() => {
      this.house = reply?.data ?? undefined;
    });
    if (this.house) return;
    // A running call still needs its hang-up button.
    if (isCallUnderWay()) return;
    // A reply without data has no failure and gets the same words as a refused request: the house
    // is off the market. Just an unanswered request is blamed on the network.
    showInfo(failure?.isUnanswered ? '网络连接失败，请稍后再试' : '该房源已下架！');
    this.call.close();
  }

  private async addVrTakeLookLog(): Promise<void> {
    const { agentGuid, houseGuid, houseId = '', estateGuid = '' } = this.params;
    const viewing = { agentGuid, houseGuid, houseId, estateGuid };
    // A failed log is noted and otherwise ignored, as the call does not depend on it.
    const [error] = await to(TakeLookOrderService.addVrTakeLookLog(this.house ?? CHOSEN_CITY, viewing));
    if (error) log.warn('The VR viewing could not be logged', error);
  }
}
