/*
 * Holds the state of an estate's page and carries out its taps. The constructor starts the estate
 * and its houses side by side; the estate waits for its pictures, and once it has arrived it sets
 * off ranking, agents and related rows, which need its city and position. Taps then change the two
 * tabbed lists or lead to other screens, while asking and sharing pass the login first. Until the
 * estate is there, the chosen city stands in for its place. The visit passed in bounds the page's
 * life: its end stops the pending visit log.
 */
import { runInAction, when } from 'mobx';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { number } from '#/core/readers';
import type { Agent } from '#/core/records/agent';
import type { Located } from '#/core/records/city';
import type { Estate, EstateRank } from '#/core/records/estate';
import type { MediaResource, RealHouse } from '#/core/records/house';
import type { VisitLog } from '#/core/records/logs';
import type { NewEstate } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import type { Failure } from '#/core/to';
import { consult } from '#/im/consult';
import { showFail } from '#/platform/dialogs';
import { EstateService } from '#/services/api/EstateService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { ResourceService } from '#/services/api/ResourceService';
import { RoomService } from '#/services/api/RoomService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { companion } from '#/services/herAgents';
import { afterLogin } from '#/services/loginGuard';
import { CHOSEN_CITY, isElsewhere, knowServicesOf, servicesOf } from '#/services/place';
import { shareMiniToWeChat } from '#/services/share';
import { PageAgent } from '#/ui/detail/agents/PageAgent';
import { MediaTabs, sortPictures } from '#/ui/detail/media/MediaTabs';
import { TabbedRows } from '#/ui/detail/TabbedRows';
import { TYPE_HOSUE, trackVisit } from '#/ui/visitTimer';
import { ANY_ROOMS, RELATED_TABS, type RelatedTab, type RoomChip, TRADE_TABS, type TradeTab } from './tables';

/**
 * Shared by houses and related rows: the page shows the first three rows and leaves the rest to
 * the full lists.
 */
const FIRST_THREE = { page: 1, itemsPerPage: 3 };
/**
 * Spread into two positional arguments for lowest and highest price. Without as const it would be
 * an array of unknown length, which TypeScript does not accept there.
 */
const ANY_PRICE = [0, 999_999] as const;
const ESTATE_VISIT = 6;
/** A shorter look is no visit. */
const LOG_AFTER_MS = 2000;

/**
 * The undefined counterpart lets a reader test row.project or row.estate on either kind, and
 * narrows the type by it.
 */
type RelatedRow = { estate: Estate; project?: undefined } | { project: NewEstate; estate?: undefined };

interface HouseChoice {
  trade: TradeTab;
  chip: RoomChip;
}

export class EstateDetailModel {
  showShare = false;

  readonly estate: Loader<Estate>;
  readonly top: Loader<EstateRank>;
  private readonly pictures: Loader<MediaResource[]>;
  readonly agents: PageAgent;
  readonly media = new MediaTabs();
  readonly houses: TabbedRows<HouseChoice, { records?: RealHouse[]; total?: number }>;
  readonly related: TabbedRows<RelatedTab, RelatedRow[]>;
  private readonly estateGuid: string;
  /**
   * A promise, started with the model and awaited just in logVisit.
   */
  private readonly location = getChooseCityInfo();

  constructor(
    private readonly visit: ScreenVisit,
    params: RouteParams['estateDetail'],
  ) {
    this.estateGuid = params.guid ?? '';
    const first: HouseChoice = { trade: TRADE_TABS[0], chip: ANY_ROOMS };
    this.houses = new TabbedRows(visit, first, (choice) => this.askForHouses(choice));
    this.related = new TabbedRows(visit, RELATED_TABS[0] as RelatedTab, (tab) => this.askForRelated(tab));
    // The callbacks carry the flow: a loaded estate starts the other sections, and a failure may
    // close the page.
    this.estate = new Loader(visit, () => this.loadEstate(), {
      lazy: true,
      ages: 'slowly',
      onValue: () => this.loadSections(),
      onFailure: (failure) => this.leaveIfRefused(failure),
    });
    const { estateGuid } = this;
    const askForTop = () => RoomService.getEstateTop(this.place, { estateGuid });
    this.pictures = new Loader(visit, () => ResourceService.getResource(estateGuid), {
      lazy: true,
      // On the first load the pictures arrive before the estate, so nothing is offered here and
      // loadEstate shows them itself. Later reloads find the estate in place and go through here.
      onValue: (pictures) => this.data && this.media.offerTabs(sortPictures(pictures)),
    });
    this.top = new Loader(visit, askForTop, { lazy: true });
    this.agents = new PageAgent(visit, {
      appointAgent: params.appointAgent,
      subject: () => this.data,
      // A function, because place and position are not known yet at this point; they are read when
      // the agents are asked for.
      offer: () => RealHouseService.getRealHouseRecommend(this.place, { ...this.position, estateGuid }),
    });
    // Methods such as goBack and logVisit are handed on as bare references, and nothing else in
    // this class ties them to the instance.
    makeModel(this);

    const hasAgents = () => Boolean(this.agents.offered.value);
    // The disposer of when goes to onEnd, so a page left before the agents come does not start the
    // timer. An empty array counts as an answer too; logVisit then stops for want of an agent.
    visit.onEnd(when(hasAgents, () => visit.after(LOG_AFTER_MS, this.logVisit)));
    void this.estate.reload();
    // Needs no more than the guid, so it does not wait for the estate.
    void this.houses.load();
  }

  get data(): Estate | undefined {
    return this.estate.value;
  }

  get agent(): Agent | undefined {
    return this.agents.agent;
  }

  chooseTrade(trade: TradeTab): void {
    // The second argument says whether the tap repeats the current choice. It has to be passed,
    // since the choice is a new object each time and cannot be compared by identity.
    void this.houses.choose({ trade, chip: ANY_ROOMS }, trade === this.houses.chosen.trade);
  }

  chooseRooms(chip: RoomChip): void {
    // Keeps the trade and swaps the chip, whereas chooseTrade resets the chip to all rooms.
    void this.houses.choose({ ...this.houses.chosen, chip }, chip === this.houses.chosen.chip);
  }

  openRanking(): void {
    // With no ranking loaded this is false as well, which leads to the deals board.
    const isByHeat = this.top.value?.name === '人气';
    const board = isByHeat ? { name: '人气小区榜', value: '4' } : { name: '成交小区榜', value: '5' };
    const { area1: city, cityCode: city_code, companyGuid, headCompanyGuid } = this.data ?? {};
    // Spreading false adds no keys, so an estate in the chosen city sends chooseTab alone.
    push('houseNewList', {
      chooseTab: { ...board, choose: true },
      ...(this.isElsewhere && { location: { city, city_code }, company: { companyGuid, headCompanyGuid } }),
    });
  }

  /** The lists of a whole city are those of the chosen one, so an estate elsewhere leads to its own. */
  openAllHouses(trade: TradeTab): void {
    const search = { estateName: this.data?.name, estateGuid: this.estateGuid };
    if (this.isElsewhere) this.openHouses(trade);
    else push(trade.cityList, search);
  }

  openHouses(trade: TradeTab, { room }: RoomChip = ANY_ROOMS): void {
    const { name: estateName, cityCode, companyGuid } = this.data ?? {};
    push(trade.fullList, { estateName, estateGuid: this.estateGuid, room, cityCode, companyGuid, ...companion() });
  }

  /** Without a hit: the estate's homes with other rooms, or, where it has none at all, the other estates. */
  openOthers(): void {
    if (this.houses.chosen.chip === ANY_ROOMS) push('estateList');
    else this.chooseRooms(ANY_ROOMS);
  }

  async openLive(): Promise<void> {
    // The place is taken before the wait, so that the check and the pushed params speak of the
    // same city.
    const { place, estateGuid, visit } = this;
    await knowServicesOf(place);
    // The user may have moved on while the services were being fetched; neither a screen nor a
    // message should then appear.
    if (!visit.isFront) return;
    if (servicesOf(place).live)
      push('videoList', { currentType: 0, estateGuid, cityCode: place.cityCode, ...companion() });
    else showFail('当前城市暂未启用该功能~');
  }

  enterVR(): void {
    push('vrTour', { url: this.data?.vrUrl, estateGuid: this.estateGuid });
  }

  ask(question: string): void {
    const { agent, data } = this;
    // Without an account nothing happens, not even the login.
    if (!agent?.accountGuid) return;
    // Agent and estate are those at the time of the tap, even if the login takes a while and the
    // page changes meanwhile.
    afterLogin(() => consult(agent, { question: `你好，${data?.name ?? ''}${question}` }));
  }

  setShowShare(showShare: boolean): void {
    this.showShare = showShare;
  }

  shareWechat(): void {
    this.showShare = false;
    const { name, coverImage } = this.data ?? {};
    const path = `/pages/house/estateDetail?houseGuid=${this.estateGuid}`;
    // Cover first, then the first picture on show, then the default. An empty string is skipped
    // like a missing value.
    const img_small = coverImage || this.media.imageList[0]?.objUrl || Constants.DEFAULT_HOUSE;
    const about = this.data ?? CHOSEN_CITY;
    afterLogin(() =>
      shareMiniToWeChat({
        about,
        title: name,
        description: name,
        path,
        webpageUrl: path,
        img_small,
      }),
    );
  }

  goBack(): void {
    this.visit.close();
  }

  private async loadEstate() {
    // The pictures come first because the tour's cover may be taken from them. If they are
    // refused, the estate is loaded all the same.
    await this.pictures.reload();
    // A page closed during the wait does not ask for the estate any more.
    if (this.visit.ended) return undefined;

    const { data: estate } = await EstateService.getEstateById(this.estateGuid);
    // Turns an empty answer into a failure; otherwise it would pass for a loaded estate.
    if (!estate) throw { msg: '该小区不存在' };

    const pictures = sortPictures(rowsOf(this.pictures.value));
    // Used for the tour's tile: the estate's own cover, else its first photo, else the default.
    const cover = estate.coverImage || pictures.Images?.[0]?.objUrl || Constants.DEFAULT_ESTATE;
    // The page that stands keeps what its carousel shows.
    if (this.data) {
      // On a reload the houses are refreshed here, as loadSections leaves them out. The first time
      // the constructor has already started them.
      void this.houses.load();
      return { data: estate };
    }
    // After an await the code is no longer inside an action. Here pictures and tabs change
    // together, so observers do not see one without the other.
    runInAction(() => {
      this.media.show({ ...pictures, VR: estate.vrUrl ? [{ objUrl: cover }] : [] });
      this.media.offerTabs();
    });
    return { data: estate };
  }

  private loadSections(): void {
    // Runs after each loaded estate, reloads included, and not earlier, since these requests use
    // its city and position.
    for (const section of [this.top, this.agents.offered]) void section.reload();
    void this.related.load();
  }

  /** Without an answer the page waits for another try. */
  private leaveIfRefused(failure: Failure): void {
    // With an estate already on show a refused reload is passed over and the page stays. Otherwise
    // the message stands for two seconds and then goBack closes the page.
    if (!failure.isUnanswered && !this.data) showFail(failure, 2, this.goBack);
  }

  private async logVisit() {
    const { agent, data: estate = {} } = this;
    if (!agent?.guid) return;
    // Agent and estate were read before this wait, so the record describes the page as it was when
    // the timer fired.
    const city = await this.location;
    const record: VisitLog = {
      actionType: ESTATE_VISIT,
      agentGuid: agent.guid,
      estateGuid: this.estateGuid,
      estateName: estate.name,
      hour: new Date().getHours(),
      price: estate.price,
      totalTime: '0',
      houseImageUrl: estate.coverImage,
      cityCode: estate.cityCode,
    };
    // A coordinate that is missing or 0 is taken from the chosen city; lat and lng are decided
    // separately.
    const location = { lat: estate.lat || city.lat, lng: estate.lng || city.lng };
    trackVisit(this.visit, this.estateGuid, record, TYPE_HOSUE, { location, name: city.city });
  }

  private async askForHouses({ trade, chip }: HouseChoice) {
    const { page, itemsPerPage } = FIRST_THREE;
    // The arguments go by position, so their order matters: the price pair fills two places
    // between the trade type and the page number.
    const { data } = await RealHouseService.getSameHouseByEstate(
      this.estateGuid,
      trade.tradeType,
      ...ANY_PRICE,
      page,
      itemsPerPage,
      '',
      chip.room,
    );
    return { records: rowsOf(data), total: number(data?.total) };
  }

  private async askForRelated({ kind }: RelatedTab): Promise<RelatedRow[]> {
    const query = { ...FIRST_THREE, ...this.position };
    if (kind === '新房') {
      // The key of each row, project or estate, tells the kinds apart, so the rows can be drawn
      // correctly while another tab is loading.
      return rowsOf((await EstateService.getRecommendEstate(this.place, query)).data).map((project) => ({ project }));
    }
    const { data } = await RealHouseService.loadNearRecommended(this.place, { ...query, estateGuid: this.estateGuid });
    return rowsOf(data).map((estate) => ({ estate }));
  }

  private get isElsewhere(): boolean {
    return isElsewhere(this.place);
  }

  private get place(): Located {
    // A loaded estate is itself the place, as it carries its city and company codes. Before that,
    // requests and lists go by the chosen city.
    return this.data ?? CHOSEN_CITY;
  }

  private get position() {
    return { lng: this.data?.lng, lat: this.data?.lat };
  }
}
