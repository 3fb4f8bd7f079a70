/*
 * Runs the rent home page, which is two things in one: a card that counts houses for a tab, rooms
 * and a place, and a list beneath with a filter bar of its own. Changes on the card go through
 * `choice`, which feeds both the count and the page that the button opens. Entering a city starts
 * everything: the agent first, then filters, count, banner and list. Count and list wait for the
 * agent's promise, and overtaken answers are dropped.
 */
import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { isLoggedIn } from '#/core/nimStore';
import { marks } from '#/core/onceADay';
import { number } from '#/core/readers';
import type { ChosenCity } from '#/core/records/city';
import { RENT } from '#/core/records/house';
import type { LayoutBlock, LayoutItem } from '#/core/records/layout';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail, showInfo } from '#/platform/dialogs';
import { AccountService } from '#/services/api/AccountService';
import { RealHouseService } from '#/services/api/RealHouseService';
import type { Point } from '#/services/coordinates';
import { getLocation, type Whereabouts } from '#/services/position';
import { getSellParams } from '#/ui/filter/builders';
import { type FilterOption, holds, isSame, type OptionValue, optionsOf, toggled } from '#/ui/filter/filterItem';
import { fieldsOf, findFilter } from '#/ui/filter/presets';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';
import { DailyConsult } from '../lists/DailyConsult';
import { HouseList } from '../lists/HouseList';
import { RedEnvelope } from '../lists/RedEnvelope';
import { openingOf, tradeOf } from '../tradeList/presets';
import { RENT_TABS, type RentTab } from './tables';

const RENT_HOME_LAYOUT = 4;
/** The last one stands for more, too. */
const ROOM_CHIPS = [1, 2, 3, 4];
/**
 * Added by `choice` when 4 is selected and never kept in `room`, so switching off the 4 removes
 * them too.
 */
const MANY_ROOMS = [5, 6];

export class RentHouseListNewModel {
  tab: RentTab = RENT_TABS[0];
  room: OptionValue[] = ROOM_CHIPS;
  /** The text of the search row: what the list beneath is searched for, or the place of "附近", to which only the card looks. */
  estateName: string;
  /**
   * Zero also stands for a number not known yet; the button then shows no count.
   */
  total = 0;
  homeCarousel?: LayoutItem;
  readonly list: HouseList;
  readonly redEnvelope = new RedEnvelope();
  readonly consult = new DailyConsult(marks.consultCard('RENT_HOUSE_NEW'));
  private readonly followed: FollowedCity;
  private position?: Point;
  /** Whose company the houses are asked of, once she has been asked for. */
  private agent: Promise<void> = Promise.resolve();

  constructor(
    private readonly visit: ScreenVisit,
    { tradeType, searchKey }: RouteParams['rentHouseListNew'],
  ) {
    this.estateName = searchKey || '';
    // `enter` uses the list, which is made only in the next step, so this callback must not run
    // before the constructor has got that far.
    this.followed = followChosenCity(visit, (city, previous) => this.enter(city, previous));
    this.list = new HouseList(visit, {
      tradeType: tradeType || RENT,
      text: this.estateName,
      opening: { 排序: { sort: 0 } },
      // A function, because the city may not be known yet and can change while the list lives on.
      cityCode: () => this.city?.city_code,
      onPage: this.consult.onPage,
    });
    makeModel(this);
    // Counts again without resetting the total, so the old number stays until a new one arrives,
    // and also if none does.
    visit.onLateReturn(this.loadTotalCount);
  }

  get city(): ChosenCity | undefined {
    return this.followed.city;
  }

  /**
   * Empty until the filters have loaded; afterwards the first four room options of the bar.
   */
  get roomData(): FilterOption[] {
    const rooms = findFilter(this.list.filter.items, 'room');
    return rooms ? optionsOf(rooms).slice(0, ROOM_CHIPS.length) : [];
  }

  get countText(): string {
    return this.total > 0 ? `查看${this.total}套房源` : '查 询';
  }

  chooseTab(tab: RentTab): void {
    // Tapping the current tab again must not throw away the rooms already chosen.
    if (tab === this.tab) return;
    this.tab = tab;
    this.room = ROOM_CHIPS;
    this.redEnvelope.renew();
    this.countAnew();
  }

  toggleRoom(option: FilterOption): void {
    this.room = toggled(this.room, option);
    this.countAnew();
  }

  openList(): void {
    push('rentHouseList', this.choice);
  }

  clearPlace(): void {
    this.setPlace('');
  }

  refresh(): void {
    this.redEnvelope.renew();
    this.list.paging.pull();
    if (!this.city) return;
    // What did not come at the opening gets another try.
    if (this.list.filter.items.length === 0) this.loadFilters(this.city.city_code);
    // The choice is unchanged, so the number stays on the button while it is counted again.
    this.loadTotalCount();
    if (!this.homeCarousel) this.loadBanner(this.city.city_code);
  }

  async findNearby(): Promise<void> {
    const locate = () => to(withLoading('加载中', getLocation, { seconds: 9 }));
    const answer = await this.visit.once('nearby', locate);
    // The position can take seconds; if the page has gone by then, no message may appear and
    // nothing may change.
    if (!answer || this.visit.ended) return;
    const [error, found] = answer;
    if (error) showFail(error.msg);
    else this.standAt(found.result);
  }

  /** What the card asks for: the button counts these houses, and opens the list of them. */
  private get choice(): RouteParams['rentHouseList'] {
    // A position goes before the name: after "附近" the name is only shown, and the coordinates are
    // sent. Without a position the name becomes the search key. Rooms 1 to 4 are sent as 1 to 6,
    // whereas 2 and 3 stay as they are.
    const { tab, estateName, position, room } = this;
    const place = position ?? (estateName ? { searchKey: estateName } : undefined);
    return { ...tab.params, ...place, room: holds(room, { value: 4 }) ? [...room, ...MANY_ROOMS] : room };
  }

  private standAt({ ad_info: place, location, formatted_addresses }: Whereabouts): void {
    // Refused only if both name and code differ, so '乐山市' passes on its code alone. A refusal
    // leaves the earlier place untouched.
    if (place.city !== this.city?.city && !isSame(place.city_code, this.city?.city_code)) {
      showInfo('位置信息与当前访问城市不符');
      return;
    }
    showInfo('已为您找到最近的商圈');
    this.setPlace(formatted_addresses?.recommend ?? '', location && { lat: location.lat, lng: location.lng });
  }

  /** The text that stood in its row goes, and the list is whole again. */
  private setPlace(name: string, position?: Point): void {
    // Name and position are set together and before counting, because the count reads both through
    // `choice`. The list is searched anew only if it had a text.
    const { filter } = this.list;
    this.estateName = name;
    this.position = position;
    this.countAnew();
    if (filter.text) filter.searchFor('');
  }

  /**
   * On the first city there is no previous one, so a search key from the route survives. The
   * agent's promise has to be set before counting, which waits for it; without a login it is
   * fulfilled at once.
   */
  private enter({ city_code: cityCode }: ChosenCity, previous?: ChosenCity): void {
    const { list } = this;
    if (previous) this.leaveCity();
    this.agent = isLoggedIn() ? list.loadAgent() : Promise.resolve();
    this.loadFilters(cityCode);
    this.countAnew();
    this.loadBanner(cityCode);
    list.begin(this.agent);
  }

  private loadFilters(cityCode: string): void {
    this.list.filter.load(async () => {
      const items = await getSellParams(cityCode, RENT, true, [], { showRentType: true });
      // The rooms get their title here, before the bar receives the items.
      const rooms = findFilter(items, 'room');
      if (rooms) rooms.name = '房型';
      return items;
    });
  }

  private leaveCity(): void {
    this.tab = RENT_TABS[0];
    this.room = ROOM_CHIPS;
    this.estateName = '';
    this.position = undefined;
    this.redEnvelope.renew();
    this.list.leaveCity();
    // Only the text is emptied here; `enter` starts the list afterwards.
    this.list.filter.setText('');
  }

  /** Until the answer comes there is no number: the old one was that of another choice. */
  private countAnew(): void {
    this.total = 0;
    this.loadTotalCount();
  }

  private async loadTotalCount(): Promise<void> {
    // The fields are derived from `choice` with the helpers of the list page's presets, so that
    // the number on the button matches the list it opens. The query is fixed before the wait for
    // the agent and keeps the choice of this moment.
    const query = {
      ...fieldsOf(openingOf(this.choice)),
      tradeType: tradeOf(this.choice),
      estateName: this.choice.searchKey || '',
      page: 1,
      itemsPerPage: 10,
      cityCode: this.city?.city_code,
    };
    // Only the latest count gets an answer here; an earlier one comes back empty and is ignored. A
    // failure of the agent's promise ends up in the same error as one of the request.
    const answer = await this.visit.latest('total', to(this.agent.then(() => RealHouseService.listRealHouseV2(query))));
    if (!answer) return;
    const [error, reply] = answer;
    // The total is left alone: 0 after a new choice, the old number after a refresh or a late
    // return.
    if (error) return log.info('The houses could not be counted', error);
    runInAction(() => {
      this.total = number(reply.data?.total) ?? 0;
    });
  }

  private async loadBanner(cityCode: string): Promise<void> {
    const request = AccountService.loadLayout({ type: RENT_HOME_LAYOUT, cityCode });
    const answer = await this.visit.latest('banner', to(request));
    if (!answer) return;
    const [error, reply] = answer;
    if (error) log.info('The banner could not be loaded', error);
    // Runs after a failure too, so that the banner of the city just left does not stay.
    runInAction(() => {
      this.homeCarousel = bannerOf(rowsOf(reply?.data));
    });
  }
}

/** A carousel without categories carries picture and target itself. */
function bannerOf(blocks: (LayoutBlock & LayoutItem)[]): LayoutItem | undefined {
  // With categories, only the first item of the first one counts, and if that has none there is no
  // banner. An empty list of categories is treated like a missing one.
  const block = blocks.find(({ layout }) => layout === Constants.HOMECAROUSEL);
  return block?.category?.length ? block.category[0]?.items?.[0] : block;
}
