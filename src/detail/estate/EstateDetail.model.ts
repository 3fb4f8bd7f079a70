import { runInAction } from 'mobx';
import { Loader } from '#/core/loader';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { number } from '#/core/readers';
import type { Agent } from '#/core/records/agent';
import type { Estate, EstateRank } from '#/core/records/estate';
import type { RealHouse } from '#/core/records/house';
import type { VisitLog } from '#/core/records/logs';
import type { NewEstate } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { type Failure, to } from '#/core/to';
import { consult } from '#/im/consult';
import { showFail } from '#/platform/dialogs';
import { EstateService } from '#/services/api/EstateService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { ResourceService } from '#/services/api/ResourceService';
import { RoomService } from '#/services/api/RoomService';
import { cityAround, getChooseCityInfo } from '#/services/chosenCity';
import { isLoggedInOrComesBack } from '#/services/loginGuard';
import { shareMiniToWeChat } from '#/services/share';
import { MediaTabs, sortPictures } from '#/ui/detail/media/MediaTabs';
import { TabbedRows } from '#/ui/detail/TabbedRows';
import { TYPE_HOSUE, trackVisit } from '#/ui/visitTimer';
import { RELATED_TABS, type RelatedTab, ROOM_CHIPS, type RoomChip, TRADE_TABS, type TradeTab } from './tables';

const FIRST_THREE = { page: 1, itemsPerPage: 3 };
const ANY_PRICE = [0, 999_999] as const;
const ESTATE_VISIT = 6;
/** A shorter look is no visit. */
const LOG_AFTER_MS = 2000;

interface HouseChoice {
  trade: TradeTab;
  chip: RoomChip;
}

export class EstateDetailModel {
  data?: Estate = undefined;
  top: EstateRank = {};
  /** Undefined until the agents have answered. */
  recommendAgents?: Agent[] = undefined;
  /** Serves the customer on this page. */
  agent?: Agent = undefined;
  showShare = false;

  readonly estate: Loader<Estate>;
  readonly media = new MediaTabs();
  readonly houses: TabbedRows<HouseChoice, { records?: RealHouse[]; total?: number }>;
  readonly related: TabbedRows<RelatedTab, { estates?: Estate[]; newHomes?: NewEstate[] }>;
  private readonly estateGuid: string;
  private readonly location = getChooseCityInfo();

  constructor(
    private readonly visit: ScreenVisit,
    params: RouteParams['estateDetail'],
  ) {
    this.estateGuid = params.guid ?? '';
    const first: HouseChoice = { trade: TRADE_TABS[0], chip: ROOM_CHIPS[0] };
    this.houses = new TabbedRows(visit, 'houses', first, (choice) => this.askForHouses(choice));
    this.related = new TabbedRows(visit, 'neighbours', RELATED_TABS[0] as RelatedTab, (tab) => this.askForRelated(tab));
    this.estate = new Loader(visit, () => this.loadEstate(), {
      lazy: true,
      onFailure: (failure) => this.leaveIfRefused(failure),
    });
    makeModel(this);

    void this.loadRanking();
    void this.estate.reload();
    void this.houses.load();
  }

  chooseTrade(trade: TradeTab): void {
    void this.houses.choose({ trade, chip: ROOM_CHIPS[0] }, trade === this.houses.chosen.trade);
  }

  chooseRooms(chip: RoomChip): void {
    void this.houses.choose({ ...this.houses.chosen, chip }, chip === this.houses.chosen.chip);
  }

  openRanking(): void {
    const board = this.top.name === '人气' ? { name: '人气小区榜', value: '4' } : { name: '成交小区榜', value: '5' };
    push('houseNewList', { chooseTab: { ...board, choose: true } });
  }

  openLive(): void {
    if (nimStore.companyConfig.live) push('videoList', { currentType: 0, estateGuid: this.estateGuid });
    else showFail('当前城市暂未启用该功能~');
  }

  enterVR(): void {
    push('vrTour', { url: this.data?.vrUrl, estateGuid: this.estateGuid });
  }

  ask(question: string): void {
    if (!this.agent?.accountGuid || !isLoggedInOrComesBack()) return;
    consult(this.agent, { question: `你好，${this.data?.name ?? ''}${question}`, questionAt: 0, chatAt: 0 });
  }

  setShowShare(showShare: boolean): void {
    this.showShare = showShare;
  }

  async shareWechat(): Promise<void> {
    this.showShare = false;
    if (!isLoggedInOrComesBack()) return;
    const { name, coverImage } = this.data ?? {};
    const path = `/pages/house/estateDetail?houseGuid=${this.estateGuid}`;
    const img_small = coverImage || this.media.imageList[0]?.objUrl || Constants.DEFAULT_HOUSE;
    const [error] = await to(shareMiniToWeChat({ title: name, description: name, path, webpageUrl: path, img_small }));
    if (error) log.warn('The estate could not be shared', error);
  }

  goBack(): void {
    this.visit.close();
  }

  private async loadRanking() {
    const { city_code: cityCode } = await this.location;
    const [error, reply] = await RoomService.getEstateTop({ estateGuid: this.estateGuid, cityCode });
    if (error) log.warn('The estate page could not load its ranking', error);
    runInAction(() => (this.top = reply?.data ?? {}));
  }

  private async loadEstate() {
    const [mediaError, resources] = await to(ResourceService.getResource(this.estateGuid));
    if (mediaError) log.warn('The estate page could not load its pictures', mediaError);
    if (this.visit.ended) return undefined;

    const { data: estate } = await EstateService.getEstateById(this.estateGuid);
    if (this.visit.ended) return undefined;
    if (!estate) throw { msg: '该小区不存在' };

    const pictures = sortPictures(rowsOf(resources?.data));
    const cover = estate.coverImage || pictures.Images?.[0]?.objUrl || Constants.DEFAULT_ESTATE;
    runInAction(() => {
      this.data = estate;
      this.media.show({ ...pictures, VR: estate.vrUrl ? [{ objUrl: cover }] : [] });
      this.media.offerTabs();
    });
    void this.loadAgents(estate);
    void this.related.load();
    return { data: estate };
  }

  /** Without an answer the page waits for another try. */
  private leaveIfRefused(failure: Failure): void {
    if (!failure.isUnanswered) showFail(failure, 2, this.goBack);
  }

  private async loadAgents(estate: Estate) {
    const query = { ...(await this.place()), estateGuid: this.estateGuid };
    const [error, reply] = await to(RealHouseService.getRealHouseRecommend(query));
    if (error) log.warn('The estate page could not load its agents', error);
    const agents = rowsOf(reply?.data);
    const agent = error ? undefined : (nimStore.recommendAgentInfo ?? agents[0]);
    runInAction(() => {
      this.recommendAgents = agents;
      this.agent = agent;
    });
    if (agent?.guid) this.visit.after(LOG_AFTER_MS, () => this.logVisit(estate, agent));
  }

  private async logVisit(estate: Estate, agent: Agent) {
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
      cityCode: city.city_code,
    };
    const location = { lat: estate.lat || city.lat, lng: estate.lng || city.lng };
    trackVisit(this.visit, this.estateGuid, record, TYPE_HOSUE, { location, name: city.city });
  }

  private async askForHouses({ trade, chip }: HouseChoice) {
    const { page, itemsPerPage } = FIRST_THREE;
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

  private async askForRelated({ kind }: RelatedTab) {
    const query = { ...FIRST_THREE, ...(await this.place()) };
    if (kind === '新房') return { newHomes: rowsOf((await EstateService.getRecommendEstate(query)).data) };
    const { data } = await RealHouseService.loadNearRecommended({ ...query, estateGuid: this.estateGuid });
    return { estates: rowsOf(data) };
  }

  private async place() {
    return { lng: this.data?.lng, lat: this.data?.lat, ...(await cityAround(this.data)) };
  }
}
