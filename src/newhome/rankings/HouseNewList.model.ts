/*
 * Holds the state of one ranking list: the chosen board, its title, the city, the filters and the
 * pages of rows. The route parameters pick the board and may override the kept city. Filter
 * choices become a query suited to the board, request() joins it with the page wanted, and the
 * board sends it to its own service. Changing the board clears the choices, reloads the options
 * and restarts the paging, while city and company stay.
 */
import { runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import * as read from '#/core/readers';
import type { HouseSearchQuery } from '#/core/records/filters';
import { SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { withLoading } from '#/core/withLoading';
import { ISANDROID } from '#/platform/device';
import { shareMiniToWeChat } from '#/services/share';
import { KeptCity } from '#/ui/city/KeptCity';
import { getSellParams } from '#/ui/filter/builders';
import { chosenOption, chosenValues, type FilterItem } from '#/ui/filter/filterItem';
import { ListFilter } from '#/ui/filter/ListFilter';
import { findFilter } from '#/ui/filter/presets';
import { createSearchObject, createShopSearchParam } from '#/ui/filter/writers';
import { type PageRequest, Paging } from '#/ui/paging';
import { BARGAINS, BOARDS, type Board, type Ranked } from './boards';

const OFFERED_FILTERS = ['region', 'city', 'price', 'room'];
const PICTURES = {
  houses: { banner: 'list_bg_red_v1.png', share: 'list_bg_red_share.png' },
  estates: { banner: 'list_bg_blue_v2.png', share: 'list_bg_blue_share.png' },
};

// Web pages and chat cards open this screen too.
const readParams = read.record({
  chooseTab: read.record({ name: read.text, value: read.text }),
  location: read.record({ city: read.text, city_code: read.text }),
  company: read.record({ companyGuid: read.text, headCompanyGuid: read.text }),
});

export class HouseNewListModel {
  board: Board;
  /** What the opener calls the board, even where that is another board's name. */
  title: string;
  /**
   * Empty until the kept city has been read, even when the opener names a city.
   */
  city: { city?: string; city_code?: string } = {};
  showShare = false;
  readonly filter: ListFilter;
  readonly paging: Paging<Ranked>;
  private readonly kept: KeptCity;

  constructor(
    private readonly visit: ScreenVisit,
    params: RouteParams['houseNewList'],
  ) {
    const { chooseTab, location, company } = readParams(params) ?? {};
    // A missing or unknown value falls back to the bargains board instead of failing.
    this.board = BOARDS.find(({ value }) => value === chooseTab?.value) ?? BARGAINS;
    this.title = chooseTab?.name || BARGAINS.name;
    this.kept = new KeptCity();

    // Must exist before the filter, which takes paging.restart as it is built. The arrow function
    // reads this.filter only when a page is requested, by which time it is set.
    this.paging = new Paging(visit, { request: (page) => this.request(page) });
    this.filter = new ListFilter(visit, {
      subject: () => ({ ...company, cityCode: this.city.city_code }),
      write: (items) => queryOf(this.board, items),
      nameField: null,
      restart: this.paging.restart,
    });
    makeModel(this);

    void this.kept.isRead.then((chosen) => {
      // A location counts only with its code; a city name alone leaves the kept city in place.
      runInAction(() => (this.city = location?.city_code ? location : chosen));
      this.loadFilters();
    });
    // Stays after the callback above, so that the city is set before request() gets past its own
    // wait for isRead.
    void this.paging.refresh();
  }

  /** The district that the board is narrowed to. */
  get region(): string | undefined {
    return chosenOption(findFilter(this.filter.items, 'city')).name;
  }

  get banner(): string {
    return `${IMAGE_OTHER_URL}/${PICTURES[this.board.lists].banner}`;
  }

  choose(board: Board): void {
    // A tap on the current tab keeps its choices and rows.
    if (board === this.board) return;
    this.board = board;
    this.title = board.label ?? board.name;
    // At once, and for the case that the new options do not come.
    this.filter.clear(filtersFor(board, this.filter.items));
    this.loadFilters();
    // Comes after the new board and the cleared filter, since request() reads both when it runs;
    // earlier, it could send the old choices.
    void this.paging.restart();
  }

  refresh(): void {
    void this.paging.pull();
    // With no options so far, a pull also tries to load them again.
    if (this.filter.items.length === 0) this.loadFilters();
  }

  setShowShare(showShare: boolean): void {
    this.showShare = showShare;
  }

  async share(): Promise<void> {
    const { city = '', city_code: cityCode } = this.city;
    // These are the parameters with which the card opens this screen. The title goes along as the
    // name, so the opened list carries the same heading. A city code that is still undefined is
    // dropped by JSON.stringify.
    const options = JSON.stringify({ name: this.title, value: this.board.value, choose: true, cityCode, city });
    const path = `/pages/estate/houseNewList?options=${options}`;
    const about = this.filter.query;
    const img_small = ISANDROID ? `${IMAGE_OTHER_URL}/${PICTURES[this.board.lists].share}` : this.banner;
    await shareMiniToWeChat({ about, title: city + this.title, path, webpageUrl: path, img_small });
  }

  private loadFilters(): void {
    // this.board is read when the options arrive, not when they are asked for, so a tab changed in
    // between gets its own editable filters.
    void this.filter.load(() =>
      getSellParams(this.city.city_code, SALE).then((items) => filtersFor(this.board, items)),
    );
  }

  private async request(page: PageRequest) {
    await this.kept.isRead;
    // The page is spread last, so its keys win over those of the filter.
    const request = this.board.request({ ...this.filter.query, ...page });
    return withLoading('加载中...', request, { seconds: 99, visit: this.visit });
  }
}

/** Area, price and rooms. A board of estates can be narrowed only by area. */
function filtersFor(board: Board, items: FilterItem[]): FilterItem[] {
  // Returns copies and leaves the given items alone. The price starts from an empty value whatever
  // the item held.
  return items
    .filter(({ key }) => OFFERED_FILTERS.includes(key))
    .map((item) => ({
      ...item,
      canEdit: board.lists === 'houses' || item.type === 'area',
      ...(item.key === 'price' && { value: {} }),
    }));
}

function queryOf(board: Board, items: FilterItem[]): HouseSearchQuery {
  const area = findFilter(items, 'city');
  // For a district 'centre' with 'xiaoba' ticked this gives area2 'centre' and area3 ['xiaoba'].
  // With nothing ticked area3 is left out, and without an area filter place is undefined and
  // spreads to nothing.
  const place = area && { area2: chosenOption(area).value, ...(area.values?.length && { area3: [...area.values] }) };
  if (board.lists === 'estates') return place ?? {};
  // The place is spread last to win over any area keys that the writer sets. A price of 50-80 goes
  // out here as price ['50-80'], but for the bargains board below as minPrice 50 and maxPrice 80.
  if (board !== BARGAINS) return { ...createSearchObject(items), ...place };
  const rooms = findFilter(items, 'room');
  return { ...createShopSearchParam(items), ...place, ...(rooms && { room: [...chosenValues(rooms)] }) };
}
