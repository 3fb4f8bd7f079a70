/*
 * Holds the state of the coin centre and decides what each touch does. The awards and the
 * ownership need no city; the tasks, the customer's own homes and the feed wait until the chosen
 * city is known. Starting a task either opens its page or runs one of the flows here, such as
 * signing in or finding an agent. Each flow that waits for a reply before opening something looks
 * again whether this screen is still in front. Coming back to the screen reloads coins and tasks
 * and ends the task that was under way.
 */
import { isKnown, Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { SALE } from '#/core/records/house';
import type { OwnerHouse } from '#/core/records/owner';
import type { CoinAward, CoinBalance, WelfareTask } from '#/core/records/rewards';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { isGone, to } from '#/core/to';
import { showFail, showInfo } from '#/platform/dialogs';
import { OwnerService } from '#/services/api/OwnerService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { getChooseCityInfo, isSameCompany } from '#/services/chosenCity';
import type { MessageToastHandle } from '#/ui/sheet/MessageToast';
import { findNearbyAgent } from '../nearbyAgent';
import { CoinFeed } from './CoinFeed';
import { chatForShareHouses, shareOwnHouse } from './shareTasks';
import { endTask, homesToShare, openTaskPage, TASK, type TaskRow, taskRows } from './tasks';

const SECOND_HAND = 3;
const COIN_USE_GUARD_MS = 400;
const SIGNED_IN_SHOWS_MS = 1000;

/** The coin centre: balance, tasks and a feed of houses. */
export class WelfareAllowanceModel {
  showsTasks = false;
  /** What the task sheet's own toast says. */
  message = '';
  /**
   * Filled by the task sheet through its ref, and null while no toast is mounted.
   */
  readonly toast: { current: MessageToastHandle | null } = { current: null };
  readonly coins: Loader<CoinBalance>;
  readonly feed: CoinFeed;
  readonly tasks: Loader<WelfareTask[]>;
  private readonly awards: Loader<CoinAward[]>;
  private readonly isOwner: Loader<boolean>;
  private readonly ownHouses: Loader<OwnerHouse[]>;
  private cityCode?: string;
  /**
   * Makes the time since the last opening infinite, so that the first press of a shortcut passes
   * the guard.
   */
  private coinUseOpenedAt = -Infinity;
  /** The sheet opens with the tasks that come next; not when they only load again on a later day. */
  private opensWithTasks = false;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['welfareAllowance'],
  ) {
    this.awards = new Loader(visit, () => OwnerService.getWelfareAllowanceTip({ page: 1, itemsPerPage: 10 }));
    this.isOwner = new Loader(visit, () => OwnerService.getIsOwner({}));
    this.coins = new Loader(visit, OwnerService.getUserCorvelCoin, { ages: 'fast' });
    // The city is read when the request goes out, not when the loader is built, so a reload after
    // initWithCity asks for the right one.
    this.tasks = new Loader(visit, () => OwnerService.getWelfareAllowanceTask({ cityCode: this.cityCode }), {
      lazy: true,
      ages: 'fast',
      onValue: () => this.opensWithTasks && this.openTasks(),
    });
    this.ownHouses = new Loader(
      visit,
      () =>
        OwnerService.getCustomerOwnerHouse2({
          tradeType: 0,
          page: 1,
          itemPage: -1,
          status: 0,
          cityCode: this.cityCode,
        }),
      { lazy: true },
    );
    this.feed = new CoinFeed(visit);
    makeModel(this);
    // Coins may have been spent or earned on the pages above, and tasks done.
    visit.onFront(() => Promise.all([this.coins.reload(), this.tasks.reload()]));
    // Ending the task on return and also at the end of the visit covers both ways out, so that a
    // later share elsewhere does not count for it.
    visit.onFront(endTask);
    visit.onEnd(endTask);
    // A city that arrives after the screen has ended starts no loads.
    getChooseCityInfo().then(({ city_code }) => visit.ended || this.initWithCity(city_code));
  }

  get taskRows(): TaskRow[] {
    return taskRows(rowsOf(this.tasks.value));
  }

  /**
   * The two openings take turns by place. The second award, without a phone number or balance,
   * reads "点我看津贴攻略|领取0福利津贴".
   */
  get tickerLines(): string[] {
    return rowsOf(this.awards.value).map(
      ({ customerMobile, welfareAllowanceBalance }, place) =>
        `${place % 2 ? '点我看津贴攻略' : '做任务领津贴'}|${customerMobile ?? ''}领取${welfareAllowanceBalance ?? 0}福利津贴`,
    );
  }

  openCoinUse(): void {
    this.coinUseOpenedAt = Date.now();
    push('myCoinUse');
  }

  /** The three buttons lie so close to the coin-use area that one touch may reach both. */
  pressShortcut(shortcut: 'goodHouses' | 'tasks' | 'ownHouses'): void {
    // A press 399 ms after the coin-use page was opened is dropped; one at 400 ms goes through.
    if (Date.now() - this.coinUseOpenedAt < COIN_USE_GUARD_MS) return;
    if (shortcut === 'tasks') this.openTasks();
    else if (shortcut === 'ownHouses') push('myBusinessList', { tradeType: SALE });
    else push('rentHouseList', homesToShare());
  }

  openTasks(): void {
    this.showsTasks = true;
    // Used up by the first opening, so that a later reload does not bring back a sheet she has
    // closed.
    this.opensWithTasks = false;
  }

  closeTasks(): void {
    this.showsTasks = false;
  }

  openQuestions(): void {
    this.closeTasks();
    push('coinQuestion');
  }

  /** Whether there is a card is asked at the tap: she may just have made one, and a second would replace it. */
  async openHouseCard(): Promise<void> {
    await this.visit.once('houseCard', async () => {
      const wanted = { cityCode: this.cityCode, houseType: SECOND_HAND };
      const [failure, reply] = await to(RealHouseService.loadHouseCard(wanted));
      // She may have gone to another page while the question ran, and nothing should open on top
      // of that.
      if (!this.visit.isFront) return;
      // A failure for which isGone holds means that there is no card, so it falls through to the
      // page for making one. Other failures are shown.
      if (failure && !isGone(failure)) showFail(failure);
      else if (reply?.data) push('houseCardList');
      else push('demandHouse', { fromIM: true, houseType: SECOND_HAND });
    });
  }

  /** A task's page leads back to a new coin centre once the task is done. */
  async startTask(type: number): Promise<void> {
    // A second tap that comes when the task's page is already in front ends here.
    if (!this.visit.isFront) return;
    // Signing in reports its result in the sheet's own toast, so the sheet has to stay open for
    // it.
    if (type !== TASK.signIn) this.closeTasks();
    openTaskPage(type, this.cityCode);

    if (type === TASK.signIn) await this.visit.once('signIn', this.signInToday);
    if (type === TASK.shareHouse) this.shareHouse();
    if (type === TASK.shareAgentsHouse) await this.visit.once('agentShare', this.shareAgentsHouses);
    if (type === TASK.houseCard) await this.openHouseCard();
  }

  private initWithCity(cityCode: string): void {
    // Must come before the loads below, as their requests read it.
    this.cityCode = cityCode;
    this.feed.start(cityCode);
    this.loadTasks();
    this.ownHouses.reload();
  }

  private loadTasks(): void {
    // The parameter may be the boolean or the text "true"; String makes both match. It is set
    // before the reload because onValue reads it when the tasks arrive.
    this.opensWithTasks = String(this.params.isShowTask) === 'true';
    this.tasks.reload();
  }

  private async signInToday(): Promise<void> {
    // Kept for the whole run, so that the sign-in and the check on it name the same city.
    const { cityCode } = this;
    const [failure] = await to(
      sendOnce({
        form: this.visit,
        about: ['signing in'],
        send: () => OwnerService.addSignInWelfareAllowance({ cityCode }),
        // Looks in a fresh task list for a finished sign-in: an object means that it did go
        // through, false that it did not.
        findOut: async () => {
          const { data: tasks } = await OwnerService.getWelfareAllowanceTask({ cityCode });
          return taskRows(rowsOf(tasks)).some(({ type, isDone }) => type === TASK.signIn && isDone) && {};
        },
      }),
    );
    this.tell(failure ? (failure.msg ?? '') : '签到成功');
    // The sheet stays open after a failure, and the tasks load again to show where things stand.
    if (failure) return void this.tasks.reload();
    // Leaves the message readable for a second before the sheet closes.
    await this.visit.pause(SIGNED_IN_SHOWS_MS);
    this.closeTasks();
    this.coins.reload();
    this.tasks.reload();
  }

  private tell(message: string): void {
    // Set before the toast is shown, as the sheet passes this text to it.
    this.message = message;
    this.toast.current?.show();
  }

  private shareHouse(): void {
    // A city's coins are paid for the homes of its company.
    const houses = rowsOf(this.ownHouses.value).filter(isSameCompany);
    // Homes that have not loaded yet count as possible ones, and the owner is then sent to the
    // list. Only a known reply without a suitable home rules them out.
    const mayHaveSome = houses.length > 0 || !isKnown(this.ownHouses);
    if (this.isOwner.value && mayHaveSome) shareOwnHouse(houses, this.cityCode);
    else push('rentHouseList', homesToShare());
  }

  private async shareAgentsHouses(): Promise<void> {
    // An agent who is already known spares the search.
    if (nimStore.recommendAgentInfo) return chatForShareHouses(nimStore.recommendAgentInfo);
    const { agent, failure } = await findNearbyAgent();
    if (!this.visit.isFront) return;
    if (!agent) return void showInfo(failure?.msg || '暂无经纪人');
    return chatForShareHouses(agent);
  }
}
