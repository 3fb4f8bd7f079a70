/*
 * Loads a new-home project and holds what its page shows and does. The constructor builds the
 * loaders and parts first and requests the project last; once it arrives, received() starts the
 * house types, news, buildings, information, offered agents and suggestions. The pictures are
 * requested beside the project, so either may come first, and showMedia() waits until both are
 * there. The city code is refined on the way, from the route's to the resolved place's to the
 * project's own. Later steps read this shared state through callbacks, so they see the values of
 * that moment.
 */
import { reaction, runInAction } from 'mobx';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { MediaResource } from '#/core/records/house';
import {
  type BuildingModel,
  type EstateFormInfo,
  type EstateNews,
  type NewEstate,
  SOLD_OUT,
} from '#/core/records/newHome';
import type { PagedRecords } from '#/core/records/paging';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { withLoading } from '#/core/withLoading';
import { showFail, showInfo } from '#/platform/dialogs';
import { prefetchPictures } from '#/platform/imageView';
import { NewEstateService } from '#/services/api/NewEstateService';
import { ResourceService } from '#/services/api/ResourceService';
import { companion } from '#/services/herAgents';
import { afterLogin } from '#/services/loginGuard';
import { placeOf } from '#/services/place';
import { MediaTabs } from '#/ui/detail/media/MediaTabs';
import { TabbedRows } from '#/ui/detail/TabbedRows';
import { totalPriceRange } from '#/ui/estate/estateTexts';
import type { VisitTimer } from '#/ui/visitTimer';
import { EstateConsult } from '../EstateConsult';
import { ALL_NEWS } from '../facts/EstateActivityList.model';
import { HouseTypeTabs, RESIDENTIAL } from '../houseTypes/HouseTypeTabs';
import { agentScope } from '../lists/projectQuery';
import { trackProjectVisit } from '../trackProjectVisit';
import { ProjectFollow } from './ProjectFollow';
import { ProjectShares } from './ProjectShares';

/**
 * Counts for both the notice and the wait before the page closes, so that they end together.
 */
const SOLD_OUT_SECONDS = 1.5;
const NEW_HOME_TRADE = 4;

/**
 * The order matters: requestSuggestions() takes place 0 for the similar projects and any other
 * place for the city's hot sales.
 */
export const SUGGESTION_TABS = ['匹配度高', '全城热销'];

export class NewEstateDetailModel {
  /** The project's, else the chosen one. */
  cityCode: string;
  /** The media show once the pictures are known. */
  hasMedia = false;
  readonly estateGuid: string;
  readonly media = new MediaTabs();
  readonly project: Loader<NewEstate>;
  readonly houseTypes: HouseTypeTabs;
  readonly news: Loader<PagedRecords<EstateNews>>;
  readonly buildings: Loader<BuildingModel[]>;
  readonly information: Loader<EstateFormInfo>;
  /** The choice is a place in `SUGGESTION_TABS`. */
  readonly suggestions: TabbedRows<number, NewEstate[]>;
  readonly consult: EstateConsult;
  readonly follow: ProjectFollow;
  readonly shares: ProjectShares;
  private readonly pictures: Loader<MediaResource[]>;
  private timer?: VisitTimer;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['newEstateDetail'],
  ) {
    const { estateGuid = '', cityCode = '' } = params;
    const lazy = { lazy: true };
    this.estateGuid = estateGuid;
    this.cityCode = cityCode;
    // Lazy, because the constructor itself reloads it at the end, when the parts that received()
    // touches exist.
    this.project = new Loader(visit, () => this.requestProject(), {
      lazy: true,
      required: true,
      ages: 'slowly',
      onValue: (project) => this.received(project),
    });
    // The guid is chosen at the time of the request. Before the project has arrived, or when it
    // has no imagesGuid, the pictures are asked for under estateGuid.
    const loadPictures = async () => {
      const { data } = await ResourceService.getResource(this.project.value?.imagesGuid || estateGuid);
      return { data: rowsOf(data) };
    };
    this.pictures = new Loader(visit, loadPictures, { lazy: true, onValue: () => this.showMedia() });
    // The route's params stand in for the project until it is loaded.
    this.houseTypes = new HouseTypeTabs(visit, estateGuid, () => this.project.value ?? params);
    const newsQuery = { estateGuid, categoryValue: ALL_NEWS, page: 1, itemsPerPage: 10 };
    this.news = new Loader(visit, () => NewEstateService.loadEstateDynamic(newsQuery), lazy);
    this.buildings = new Loader(visit, () => NewEstateService.getModel({ estateGuid }), lazy);
    this.information = new Loader(
      visit,
      () => NewEstateService.getEstateFormInfo({ estateGuid, propertyType: RESIDENTIAL }),
      lazy,
    );
    this.suggestions = new TabbedRows(visit, 0, (tab) => this.requestSuggestions(tab));
    this.follow = new ProjectFollow(visit, estateGuid);
    // The project is passed as a function, since it is still unknown here and turns undefined when
    // it is sold out.
    this.consult = new EstateConsult(visit, {
      estateGuid,
      cityCode,
      appointAgent: params.appointAgent,
      project: () => this.onSale,
      onConsult: () => this.follow.followOnConsult(),
    });
    // Evaluated when a share needs it. The picture is the project's cover, else the first loaded
    // picture, else undefined.
    this.shares = new ProjectShares(visit, estateGuid, () => ({
      about: this.project.value ?? params,
      title: this.project.value?.name ?? '',
      picture: this.project.value?.coverImage || this.pictures.value?.[0]?.serverPath,
    }));
    makeModel(this);

    void this.project.reload();
    // A MobX reaction skips the initial value, so the first timer starts when the first house
    // types are shown. Its disposer goes to the visit, which ends the reaction with the screen.
    visit.onEnd(reaction(() => this.houseTypes.rows.shown, this.restartTimer));
  }

  get agent(): Agent | undefined {
    return this.consult.agents.agent;
  }

  /**
   * Compared as text, so that a code that arrives as a number matches as well.
   */
  get offersFreeRide(): boolean {
    return String(this.cityCode) === Constants.DEFAULT_CITY_CODE;
  }

  /** Whom she came with, and whether for an offer: her house type needs to know, too. */
  private get handedOn() {
    return { ...companion(), showActivityHouse: this.params.showActivityHouse };
  }

  /** A project that is sold out is neither compared nor sent to an agent. */
  private get onSale(): NewEstate | undefined {
    // Undefined means either not loaded yet or sold out; callers treat both alike.
    const project = this.project.value;
    return project?.sellState === SOLD_OUT ? undefined : project;
  }

  compare(): void {
    if (this.onSale) push('estateComparison', { estateInfo: this.onSale });
  }

  chat(): void {
    afterLogin(this.consult.greet);
  }

  ask(question: string): void {
    // The city code is read when the callback runs, so a code refined in the meantime is used.
    afterLogin(() => this.consult.ask(question, this.cityCode));
  }

  tourByVoice(): void {
    // The agent is taken at the tap, and the call goes to that one even if the login changes the
    // page's choice. Without an agent nothing happens.
    const { agent, estateGuid } = this;
    if (!agent) return;
    const callee = { agentGuid: agent.guid, toAccountGuid: agent.accountGuid };
    const tour = { estateGuid, vrUrl: this.project.value?.vrUrl };
    afterLogin(() => push('talkingAgent', { load: true, ...callee, nextAccountGuids: null, ...tour }));
  }

  openHouseTypes(): void {
    const { lng, lat } = this.project.value ?? {};
    const { estateGuid, cityCode } = this;
    // Only a loaded and empty list is refused. While the rows are still on their way a total of 0
    // proves nothing, and the list opens.
    if (this.houseTypes.rows.shown && this.houseTypes.total === 0) showInfo('暂无户型介绍');
    else push('newHouseType', { estateGuid, lng, lat, cityCode, ...this.handedOn });
  }

  openHouseType(guid: string | undefined): void {
    push('newHouseTypeDetail', { guid, cityCode: this.cityCode, ...this.handedOn });
  }

  order(guid: string | undefined): void {
    push('houseTypeDetailOrder', { guid, cityCode: this.cityCode, ...companion() });
  }

  private async requestProject() {
    const { estateGuid, visit } = this;
    // The place comes first, because the query's agent scope depends on its city code.
    const { cityCode } = await placeOf(this.params);
    // Code after an await no longer runs inside a MobX action, so the change needs one of its own.
    runInAction(() => (this.cityCode = cityCode));
    const query = { estateGuid, propertyType: RESIDENTIAL, ...agentScope({ cityCode }) };
    // Not awaited here, so that the pictures are requested while the project is still under way.
    const project = NewEstateService.getNewEstateDetail(this.params, query);
    // Few projects keep their pictures under another guid.
    void this.pictures.reload();
    return withLoading('加载中...', project, { visit });
  }

  private received(project: NewEstate): void {
    // An empty city code in the project keeps the one resolved before.
    this.cityCode = project.cityCode || this.cityCode;
    if (project.sellState === SOLD_OUT) {
      showFail('楼盘已售罄', SOLD_OUT_SECONDS);
      // The delay is in milliseconds: 1.5 * 1000 = 1500.
      this.visit.after(SOLD_OUT_SECONDS * 1000, () => this.visit.close());
    } else {
      // With a tour the page opens on its cover, which then need not queue behind the blocks' requests.
      if (project.vrUrl && project.coverImage) prefetchPictures([project.coverImage]);
      // The pictures asked for so far went by an earlier guid, so they are requested again under
      // the project's imagesGuid. Without one they may be here already, and showMedia() has to be
      // tried again.
      if (project.imagesGuid) void this.pictures.restart();
      else this.showMedia();
    }
    void this.houseTypes.rows.load();
    for (const part of [this.consult.agents.offered, this.news, this.buildings, this.information]) void part.reload();
    void this.suggestions.load();
  }

  private showMedia(): void {
    // Called from both the project's and the pictures' arrival; the earlier call returns for want
    // of the other. An empty list of pictures still passes, and a sold-out project doesn't.
    const [project, pictures] = [this.onSale, this.pictures.value];
    // The page that stands keeps what its carousel shows.
    if (!project || !pictures || this.hasMedia) return;
    const { coverImage, vrUrl, videoUrl } = project;
    const Images = pictures.map(({ serverPath, description }) => ({ objUrl: serverPath, description }));
    const cover = [{ objUrl: coverImage || Constants.DEFAULT_HOUSE }];
    // A tour or a video gets one slide with the cover, and only when its address is known. With
    // vrUrl but no videoUrl, VR has one slide and VideoImage none.
    this.media.show({ VR: vrUrl ? cover : [], Images, VideoImage: videoUrl ? cover : [] });
    this.media.offerTabs();
    this.hasMedia = true;
  }

  private async requestSuggestions(tab: number): Promise<NewEstate[]> {
    const { estateGuid: guid, cityCode } = this;
    const request = tab === 0 ? NewEstateService.getPossibleLike({ guid }) : NewEstateService.getHotSale({ cityCode });
    return rowsOf((await request).data);
  }

  /** The visit's record names the first house type on show, so every tab starts it anew. */
  private restartTimer(): void {
    const project = this.project.value ?? {};
    const [first] = this.houseTypes.houseTypes;
    // The former timer must be cleared first, or two would run for the same visit.
    this.timer?.clear();
    // In price the plus binds tighter than the "||": the first house type's price wins, else it is
    // the range text, with a "0" in front when the project has no totalPrices.
    this.timer = trackProjectVisit(this.visit, this.estateGuid, {
      estateGuid: this.estateGuid,
      estateName: project.name,
      cityCode: this.cityCode,
      houseImageUrl: project.coverImage || this.media.imageList[0]?.objUrl || '',
      geographicAreaName: project.regionDesc,
      price: first?.price || (project.totalPrices ? '' : '0') + totalPriceRange(project),
      useArea: first?.buildingArea ?? 0,
      room: first?.room ?? 0,
      bathRoom: first?.bathRoom ?? 0,
      hall: first?.hall ?? 0,
      tradeType: NEW_HOME_TRADE,
    });
  }
}
