/*
 * Holds the state of buying days at the top for one house: the house from the route, the chosen
 * price, the consent, and loaders for the balance and the options. An order passes the input
 * checks, goes out through spendCoins inside submit, and ends in an announcement or, without a
 * reply, in a fresh balance. Events tell other pages about a purchase, and the visit ties locking,
 * loading and closing to the screen's life.
 */
import { emit } from '#/core/events';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { jump } from '#/core/navigation';
import { list, number, type Read, record, text } from '#/core/readers';
import type { CoinBalance, HouseTopConfig, HouseTopOption } from '#/core/records/rewards';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { showAlert, showSuccess } from '#/platform/dialogs';
import { OwnerService } from '#/services/api/OwnerService';
import { type Check, passes } from '#/ui/form/checks';
import { submit } from '#/ui/form/submit';
import { spendCoins } from '../coins/spendCoins';

/**
 * Shown after a successful order when the reply brings no text of its own.
 */
const QUEUED = '当前置顶排队中,预估您的置顶时间即将开始,请耐心等待...';
const TOP_REPORT = 1;

const readHouse = record({
  guid: text,
  houseNo: text,
  title: text,
  cityCode: text,
  coverImage: text,
  tradeType: number,
  tag: list(text),
  room: number,
  hall: number,
  bathRoom: number,
  price: number,
  buildingArea: number,
});

/** An owner buys days at the top of the lists with coins. */
export class HouseSetToTopModel {
  readonly house: Read<typeof readHouse>;
  /** The choice is held by its price; 0 before there is one. */
  price = 0;
  agrees = false;
  showsRules = false;
  readonly coins: Loader<CoinBalance>;
  readonly config: Loader<HouseTopConfig['welfareOtherConfig']>;

  constructor(
    private readonly visit: ScreenVisit,
    { house }: RouteParams['houseSetToTop'],
  ) {
    // A house that cannot be read becomes an empty record, so the getters below need no check for
    // it.
    this.house = readHouse(house) ?? {};
    this.coins = new Loader(visit, OwnerService.getUserCorvelCoin, { ages: 'slowly' });
    // Takes the inner config out of the reply, so that the loader's value is the part that holds
    // the options.
    const loadConfig = async () => {
      const { data } = await OwnerService.getHouseTopCofig(this.house);
      return { data: data?.welfareOtherConfig };
    };
    this.config = new Loader(visit, loadConfig, { required: true });
    makeModel(this);
    // The way to earn what is missing leads through the coin centre and back.
    visit.onFront(this.coins.reload);
  }

  get options(): HouseTopOption[] {
    return rowsOf(this.config.value?.welfareHouseTOPConfig);
  }

  get balance(): number {
    return this.coins.value?.balance ?? 0;
  }

  /**
   * Also true before a choice, as 0 >= 0 holds; it is then order that asks for one.
   */
  get canAfford(): boolean {
    return this.balance >= this.price;
  }

  /**
   * The first tag alone counts, and just when GOOD_ROOM_TAG contains it; otherwise the badge is
   * undefined.
   */
  get badge(): string | undefined {
    const first = this.house.tag?.[0];
    return Constants.GOOD_ROOM_TAG.find((tag) => tag === first);
  }

  /**
   * Missing or zero values give a falsy entry that the filter drops. A house with room 3, hall 2
   * and price 500 and nothing else reads "3室2厅 | 500万".
   */
  get facts(): string {
    const { room, hall, bathRoom, price, buildingArea } = this.house;
    return [
      room && `${room}室`,
      hall && `${hall}厅`,
      bathRoom && `${bathRoom}卫`,
      price && ` | ${price}万`,
      buildingArea && ` | ${buildingArea}m²`,
    ]
      .filter(Boolean)
      .join('');
  }

  choose({ topSpend }: HouseTopOption): void {
    // The price is turned into a number because order and the view compare it strictly. A missing
    // one becomes 0, which counts as no choice.
    this.price = Number(topSpend ?? 0);
  }

  toggleConsent(): void {
    this.agrees = !this.agrees;
  }

  setShowsRules(showsRules: boolean): void {
    this.showsRules = showsRules;
  }

  order(): Promise<void> {
    // The result of this function decides about the lock: false leaves the order open for another
    // try, true shuts it for the rest of the visit.
    return this.visit.onceForGood('order', async () => {
      // The first check that fails is the one reported, so the choice is asked for before the
      // consent.
      const checks: Check[] = [
        [this.price > 0, '请选择置顶天数!'],
        [this.agrees, '请先阅读并同意推广规则'],
      ];
      if (!passes(checks, 1.5)) return false;

      // The days are looked up by price, and the first option that matches supplies them.
      const days = this.options.find(({ topSpend }) => Number(topSpend) === this.price)?.topDays;
      const { guid: houseGuid, houseNo: goods, cityCode } = this.house;
      const order = { houseGuid, days };
      const send = () => OwnerService.houseTop(this.house, order);
      const reply = await submit('置顶中...', spendCoins(this.visit, { goods, cityCode, content: order, send }), {
        visit: this.visit,
        failSeconds: 1.5,
        onEarlier: this.showTops,
      });
      // The reply itself is tested and not its text, since an empty text is a success too. Without
      // a reply the balance is loaded again, as the shown one may be out of date.
      if (reply) this.announce(reply.data);
      else this.coins.reload();
      return !!reply;
    });
  }

  /** The pages that lead here tell which houses are on top. */
  private showTops(): void {
    emit('houseTopEmit');
    this.visit.after(2000, () => this.visit.close());
  }

  private openReport(): void {
    // Replacing takes this page off the stack, so the way back from the report does not lead to a
    // paid form.
    this.visit.replace('dynamicHouse', { houseGuid: this.house.guid, type: TOP_REPORT });
  }

  private announce(start: string | undefined): void {
    // Sent before the check below, so other pages learn of the purchase even when the buyer has
    // left this one.
    emit('houseTopEmit');
    // Who has left may have ordered again, and then hears of it there.
    if (this.visit.ended) return void showSuccess('置顶成功');
    const { cityCode } = this.house;
    const goHome = () => {
      emit('refrenshHomeList', { cityCode, isRefrenshHomeList: false });
      jump('homePage');
    };
    // With || an empty text falls back to QUEUED as well, which ?? would let through.
    showAlert('置顶成功', start || QUEUED, [
      { text: '返回主页', onPress: goHome },
      { text: '前往置顶管理', onPress: this.openReport },
    ]);
  }
}
