import { runInAction, when } from 'mobx';
import { emit } from '#/core/events';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { Estate } from '#/core/records/estate';
import type { MediaResource, RealHouse } from '#/core/records/house';
import { isForRent, RENT, SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { type Failure, isGone, to } from '#/core/to';
import { showFail } from '#/platform/dialogs';
import { prefetchPictures } from '#/platform/imageView';
import { EstateService } from '#/services/api/EstateService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { ResourceService } from '#/services/api/ResourceService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { agentFields } from '#/services/herAgents';
import { CHOSEN_CITY, servicesOf } from '#/services/place';
import { PageAgent } from '#/ui/detail/agents/PageAgent';
import type { SheetState } from '#/ui/detail/blockProps';
import { type MediaLists, MediaTabs, sortPictures } from '#/ui/detail/media/MediaTabs';
import { startViewTimer } from '#/ui/detail/viewLog/houseViewLog';
import { HouseInfoModel } from '../blocks/sale/HouseInfo.model';
import { HouseActions } from './actions/HouseActions';
import { HouseConsults } from './actions/HouseConsults';
import { HouseShares } from './actions/HouseShares';

const TAKEN_DOWN = '该房源已下架';
const GONE: Failure = { code: 404, msg: TAKEN_DOWN };
const MOST_AGENTS = 5;

type Sheets = SheetState & { showShare: boolean };

/** What the house page knows and how it loads it. What the customer can do there is in its three parts. */
export class HouseDetailModel {
  /** The first load has ended: the house, its estate and its agents have come. */
  isLoaded = false;
  /** Replaced when the house is found by its number. */
  guid: string;
  tradeType: number;
  data?: RealHouse;
  saleInfo?: HouseInfoModel;
  cityCode = '';
  city = '';

  sheets: Sheets;
  readonly media = new MediaTabs();
  readonly actions: HouseActions;
  readonly consults: HouseConsults;
  readonly shares: HouseShares;
  readonly agents: PageAgent;
  /** Comes once the whole page has been loaded. */
  readonly house: Loader<RealHouse>;
  private readonly pictures: Loader<MediaResource[]>;
  private readonly estate: Loader<Estate>;

  constructor(
    readonly visit: ScreenVisit,
    readonly params: RouteParams['houseDetail'],
  ) {
    this.guid = params.guid ?? '';
    this.tradeType = Number(params.tradeType) === RENT ? RENT : SALE;
    this.sheets = {
      showShare: false,
      showActivity: false,
      showBidding: false,
      showAppointModal: false,
      showActivityHouse: Boolean(params.showActivityHouse),
      rentOrderConfig: {},
      isCotenancy: 0,
      roomData: {},
    };
    this.actions = new HouseActions(this);
    this.consults = new HouseConsults(this);
    this.shares = new HouseShares(this);
    this.agents = new PageAgent(visit, {
      appointAgent: this.opener,
      subject: () => this.data,
      offer: () => {
        const query = { houseGuid: this.guid, limitCount: MOST_AGENTS };
        return RealHouseService.getRealHouseRecommendAgentV3(this.data ?? CHOSEN_CITY, query);
      },
    });
    this.pictures = new Loader(visit, () => ResourceService.getResource(this.guid), {
      lazy: true,
      onValue: (pictures) => this.isLoaded && this.media.offerTabs(sortPictures(pictures)),
    });
    this.estate = new Loader(visit, () => this.requestEstate(), {
      lazy: true,
      onValue: (estate) => this.offerMediaTabs(estate),
    });
    this.house = new Loader(visit, () => this.load(), {
      lazy: true,
      ages: 'slowly',
      onFailure: (failure) => this.leaveIfRefused(failure),
    });
    makeModel(this);

    // A guest may still log in here.
    const isViewed = () =>
      nimStore.currentUserInfo.guid && this.estate.value && this.agents.offered.value && this.agent;
    visit.onEnd(when(() => Boolean(isViewed()), this.logView));
    void this.house.reload();
    this.actions.loadFollow();
  }

  /** What the company of the house's city offers. */
  get companyConfig() {
    return servicesOf(this.data ?? CHOSEN_CITY);
  }

  get estateInfo(): Estate | null | undefined {
    return this.data?.estateGuid ? this.estate.value : null;
  }

  get agent(): Agent | undefined {
    return this.agents.agent;
  }

  /** Whom she came with. */
  get opener() {
    return this.params.appointAgent ?? this.params.agent;
  }

  get isRentHouse(): boolean {
    return this.tradeType === RENT;
  }

  updateState(fields: Partial<Sheets>): void {
    this.sheets = { ...this.sheets, ...fields };
    // An offer is made against the price that counts now, also the next one after a refusal.
    if ('showBidding' in fields) void this.house.reload();
  }

  private showHouse(house: RealHouse): void {
    this.data = house;
    if (isForRent(house)) this.tradeType = RENT;
    this.media.show({ ...sortPictures(rowsOf(this.pictures.value)), ...toursOf(house) });
    // What the first drawing needs loads while the rest of the chain runs, so that the page is drawn once.
    if (!this.isRentHouse)
      this.saleInfo = new HouseInfoModel(this.visit, () => this.data ?? house, this.cityCode, this.consults.cardFor);
    const firstPicture = this.media.imageList[0]?.objUrl;
    if (firstPicture) prefetchPictures([firstPicture]);
  }

  private async load() {
    if (this.isLoaded) return this.renew();
    const [{ city, city_code }] = await Promise.all([getChooseCityInfo(), this.pictures.reload()]);
    if (this.visit.ended) return undefined;
    const house = await this.findHouse();
    if (isPremises(house)) return void this.openPremises(house);

    runInAction(() => {
      this.city = city ?? '';
      this.cityCode = city_code ?? '';
      this.showHouse(house);
    });
    emit('initWritePermission');

    await Promise.all([this.agents.offered.reload(), this.estate.reload()]);
    runInAction(() => (this.isLoaded = true));
    return { data: house };
  }

  /** The page stands, and only prices, counts and states may have changed. Its blocks load with these two records. */
  private async renew() {
    const [house] = await Promise.all([this.findHouse(), this.estate.reload()]);
    runInAction(() => (this.data = house));
    return { data: house };
  }

  private async findHouse(): Promise<RealHouse> {
    const [failure, house] = await to(this.ask(RealHouseService.getRealHouseById(this.guid)));
    if (failure && !isGone(failure)) throw failure;
    if (house) return house;
    if (!failure) throw GONE;

    const [noAnswer, guid] = await to(
      this.ask(RealHouseService.getRealHouse(CHOSEN_CITY, { houseNo: this.params.houseNo })),
    );
    if (!guid) throw noAnswer?.isUnanswered ? noAnswer : failure;
    runInAction(() => (this.guid = guid));
    const [secondFailure, found] = await to(this.ask(RealHouseService.getRealHouseById(guid)));
    if (secondFailure) throw isGone(secondFailure) ? failure : secondFailure;
    return found ?? Promise.reject(GONE);
  }

  /** Rows, chats and links know a shop or an office only as a house. */
  private openPremises(house: RealHouse): void {
    const { visit, guid, params } = this;
    const tradeType = isForRent(house) ? RENT : this.tradeType;
    const activity = { activityHouse: house.activityHouse, activityHouseGuid: params.acitvityGuid };
    visit.replace('shopDetails', { guid, tradeType, ...agentFields(this.opener), ...activity });
  }

  private requestEstate() {
    const estateGuid = this.data?.estateGuid;
    return estateGuid ? EstateService.getEstateById(estateGuid) : undefined;
  }

  private offerMediaTabs({ vrUrl }: Estate): void {
    this.media.offerTabs(vrUrl && this.data ? { EstateVr: [{ objUrl: coverOf(this.data) }] } : {});
  }

  private logView(): void {
    const { data: house, estateInfo: estate, agent = null, tradeType } = this;
    if (house && estate) startViewTimer(this.visit, { house, estate, agent, tradeType });
  }

  /** The reply's data. None comes once the page has closed, so that the chain ends there. */
  private ask<Value>(request: Promise<{ data?: Value | null }>): Promise<Value | undefined> {
    return new Promise((resolve, reject) => {
      const unlessClosed = (run: () => void) => this.visit.ended || run();
      request.then(
        ({ data }) => unlessClosed(() => resolve(data ?? undefined)),
        (failure) => unlessClosed(() => reject(failure)),
      );
    });
  }

  /** Without an answer the page waits for another try. One that stands closes only when its house is gone. */
  private leaveIfRefused(failure: Failure): void {
    if (failure.isUnanswered || (this.isLoaded && !isGone(failure))) return;
    showFail(isGone(failure) ? failure : failure.msg || TAKEN_DOWN, 2, () => this.visit.close());
  }
}

function isPremises({ propertyTypeCode = 0 }: RealHouse): boolean {
  return propertyTypeCode >= 8;
}

function toursOf(house: RealHouse): MediaLists {
  return {
    VR: house.vrUrl ? [{ objUrl: coverOf(house) }] : [],
    VideoImage: house.videoUrl ? [{ objUrl: house.videoImageUrl || coverOf(house) }] : [],
  };
}

function coverOf(house: RealHouse): string {
  return house.coverImage || Constants.DEFAULT_HOUSE;
}
