/*
 * Stands behind the detail page of one house type. Loading goes in steps: the house type comes
 * first and names its project, then the project's sales, distribution, ordering activity, record
 * and details are requested together, and the arrival of the record sets off the offer of an
 * agent. The getters combine whatever has come so far, with fallbacks for the rest. Consulting,
 * dialling and sharing read the same values at the moment they are used.
 */
import { when } from 'mobx';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { Agent } from '#/core/records/agent';
import type { HouseMsgCard } from '#/core/records/chat';
import type { Located } from '#/core/records/city';
import type {
  EstateFormInfo,
  EstateHouseType,
  EstateOrderActivity,
  EstateSellInfo,
  NewEstate,
} from '#/core/records/newHome';
import type { OnlineOrderConfig } from '#/core/records/order';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import type { Failure } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { projectCard } from '#/im/houseMsgCard';
import { showInfo } from '#/platform/dialogs';
import { NewEstateService } from '#/services/api/NewEstateService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { afterLogin } from '#/services/loginGuard';
import { callMerchant } from '#/services/phone';
import { CHOSEN_CITY } from '#/services/place';
import { companyQuery, shareLink, shareMiniToWeChat } from '#/services/share';
import { PageAgent } from '#/ui/detail/agents/PageAgent';
import { MediaTabs } from '#/ui/detail/media/MediaTabs';
import { houseTypeLink, houseTypeMedia, houseTypePath, houseTypeTitle } from '#/ui/estate/houseTypeShare';
import { consultAbout } from '../EstateConsult';
import { agentScope } from '../lists/projectQuery';
import type { aboutLoan } from '../project/questions';
import { recordShare } from '../recordShare';
import { trackProjectVisit } from '../trackProjectVisit';
import { RESIDENTIAL } from './HouseTypeTabs';

type Sheets = Record<'showShare' | 'showActivityHouse', boolean>;

export class NewHouseTypeDetailModel {
  sheets: Sheets;
  readonly media = new MediaTabs();
  readonly houseType: Loader<EstateHouseType>;
  /** The page shows once this has come, also when it is empty. */
  readonly information: Loader<EstateFormInfo>;
  private readonly agents: PageAgent;
  private readonly sales: Loader<EstateSellInfo>;
  /** Whether the company of the customer's agent sells this project. */
  private readonly isDistributed: Loader<boolean>;
  private readonly activity: Loader<EstateOrderActivity>;
  private readonly project: Loader<NewEstate>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['newHouseTypeDetail'],
  ) {
    const { guid = '', showActivityHouse } = params;
    const lazy = { lazy: true };
    // A function, because the project's guid is an empty text until the house type has come. It
    // must be read when a request is made, not here. For the same reason the loaders that use it
    // are lazy and wait for received to start them.
    const ofProject = () => ({ estateGuid: this.estateGuid });
    this.sheets = { showShare: false, showActivityHouse: Boolean(showActivityHouse) };
    this.houseType = new Loader(
      visit,
      () => withLoading('加载中...', NewEstateService.getHouseTypeDetail(params, { guid }), { visit }),
      { required: true, ages: 'slowly', onValue: (houseType) => this.received(houseType) },
    );
    // An answer without data becomes an empty record, so that there is a value to wait for. The
    // agents are asked for only now, since their query takes its place from this record.
    this.information = new Loader(
      visit,
      async () => ({ data: (await NewEstateService.getEstateFormInfo(ofProject())).data ?? {} }),
      { lazy: true, onValue: () => this.agents.offered.reload() },
    );
    // Used by the callback just above, which is sound because that callback runs only after a
    // later load, when this field is set.
    this.agents = new PageAgent(visit, {
      appointAgent: params.appointAgent,
      // Later spreads win: the route's params give way to the project's record, and that to the
      // project's details, as each arrives.
      subject: () => ({ ...params, ...this.onPaper, ...this.project.value }),
      offer: () => {
        const place = { ...params, ...this.information.value?.realHouseEstateVo };
        return RealHouseService.getRealHouseRecommendAgentV3(place, { limitCount: 10, ...ofProject() });
      },
    });
    this.sales = new Loader(visit, () => NewEstateService.getSellInfo(ofProject()), lazy);
    this.isDistributed = new Loader(
      visit,
      async () => {
        // With no agent of the customer's there is no company to ask about. The request is skipped
        // and the value stays falsy, which sends consult and phone to the sales office.
        const agent = await this.agents.hers.find(params);
        return agent && NewEstateService.distributorEstate({ ...ofProject(), companyGuid: agent.companyGuid });
      },
      lazy,
    );
    this.activity = new Loader(visit, () => NewEstateService.loadOrderEstateActivity(ofProject()), {
      lazy: true,
      ages: 'fast',
    });
    this.project = new Loader(
      visit,
      () =>
        NewEstateService.getNewEstateDetail(params, {
          ...ofProject(),
          propertyType: RESIDENTIAL,
          ...agentScope(params),
        }),
      lazy,
    );
    makeModel(this);
    const isShown = () => Boolean(this.houseType.value && this.information.value?.realHouseEstateVo);
    // when runs its effect once and then stops watching, so a refresh does not log a second visit.
    // Handing its disposer to onEnd ends the wait if the screen goes first. A record without
    // realHouseEstateVo does not meet the condition, so no visit is logged for it.
    visit.onEnd(when(isShown, this.logVisit));
  }

  get estateGuid(): string {
    return this.houseType.value?.estateGuid ?? '';
  }

  get failure(): Failure | undefined {
    // The house type's failure goes first, because the record is requested only after the house
    // type has come.
    return this.houseType.failure ?? this.information.failure;
  }

  get agent(): Agent | undefined {
    return this.agents.agent;
  }

  /** For who has come to order with earnest money. */
  get earnestOffer(): OnlineOrderConfig | undefined {
    return this.params.showActivityHouse ? this.houseType.value?.onlineOrderConfigVo : undefined;
  }

  /**
   * The agent's mobile counts only if the agent's company sells the project; in the other cases it
   * is the sales office's number, undefined until the sales details have come.
   */
  get phone(): string | undefined {
    const agent = this.agents.hers.for(this.params);
    return this.isDistributed.value && agent ? agent.mobile : this.sales.value?.phone;
  }

  get about(): Located {
    return this.project.value ?? CHOSEN_CITY;
  }

  private get onPaper(): NewEstate | undefined {
    return this.information.value?.realHouseEstateVo;
  }

  /** Seconds that the project's online ordering had left when it was last asked for. */
  get countdown(): number {
    // The remaining time counts only once ordering has begun: a countdown of 90 gives 90 with
    // beginning set, and 0 without it. A missing activity gives 0 as well.
    const { beginning, countdown } = this.activity.value ?? {};
    return (beginning && countdown) || 0;
  }

  retry(): void {
    // Restarting the house type is enough when that failed, since its arrival requests the record
    // again through received.
    void (this.houseType.failure ? this.houseType : this.information).restart();
  }

  updateState(fields: Partial<Sheets>): void {
    this.sheets = { ...this.sheets, ...fields };
  }

  /** Where her agent's company sells the project, the agent answers in the chat; else somebody at its sales office. */
  consult(about: typeof aboutLoan): void {
    const { agent } = this;
    // The agent is taken when the button is pressed, but the question is worded only when ask
    // runs, after the login, from the house type known by then. Without an agent nothing is sent.
    const ask = () => agent && consultAbout(this.onPaper, agent, about(this.onPaper?.name, this.houseType.value ?? {}));
    if (this.isDistributed.value) afterLogin(ask);
    else this.dial();
  }

  /** What an agent is shown of the page. */
  cardFor(agent: Agent): HouseMsgCard | undefined {
    return this.onPaper && projectCard(this.onPaper, agent);
  }

  dial(): void {
    if (this.phone) void callMerchant({ phone: this.phone }, 'phone');
    else showInfo('暂无联系方式!');
  }

  async shareWechat(): Promise<void> {
    // The mini program opens by path, and the path carries the agent's guid, empty if there is
    // none. The link made by beginShare serves only the share's record here, so it needs no query.
    const { guid, title, picture } = this.beginShare('');
    const agentGuid = this.agent?.guid ?? '';
    const path = houseTypePath({ guid, estateGuid: this.estateGuid }, agentGuid);
    await shareMiniToWeChat({
      about: this.about,
      title,
      description: title,
      webpageUrl: path,
      path,
      img_small: picture,
    });
  }

  shareTimeLine(): void {
    // The company's query becomes part of the link itself, so the recorded link and the shared one
    // are the same.
    shareLink('moments', this.beginShare(companyQuery(this.about)));
  }

  /** Closes the sheet, posts the share's record, and gives what both shares carry. */
  private beginShare(query: string) {
    const houseType = this.houseType.value ?? {};
    const { guid = '' } = houseType;
    const { estateGuid } = this;
    const link = houseTypeLink({ guid, estateGuid }) + query;
    this.updateState({ showShare: false });
    recordShare({ companyGuid: '', estateGuid, shareAssistGuid: '', sharePath: link, estateHouseTypeGuid: guid });
    // Takes the first picture of the carousel. The fallback also covers a first entry whose
    // address is empty.
    const picture = this.media.imageList[0]?.objUrl || Constants.DEFAULT_HOUSE;
    return { guid, link, picture, title: houseTypeTitle(this.project.value?.name, houseType) };
  }

  /**
   * Runs for each house type that arrives, so a refresh renews the project's parts too. The
   * loaders started here read the project's guid from houseType.value, which must therefore be set
   * before this is called.
   */
  private received(houseType: EstateHouseType): void {
    // The page that stands keeps what its carousel shows.
    if (this.media.imageList.length === 0) this.media.show(houseTypeMedia(houseType));
    this.media.offerTabs();
    for (const part of [this.sales, this.isDistributed, this.activity, this.information, this.project])
      void part.reload();
  }

  private logVisit(): void {
    const project = this.information.value?.realHouseEstateVo ?? {};
    const houseType = this.houseType.value ?? {};
    // The named fields follow the spread and so replace the house type's own fields of the same
    // name. The picture is the project's cover, else the first of the carousel, else an empty
    // text.
    trackProjectVisit(this.visit, houseType.guid ?? '', {
      ...houseType,
      estateName: project.name,
      cityCode: project.cityCode,
      houseImageUrl: project.coverImage || this.media.imageList[0]?.objUrl || '',
      companyGuid: this.agents.hers.ownFor(this.params)?.companyGuid ?? '',
      estateHouseTypeGuid: houseType.guid,
      geographicAreaName: project.regionDesc ?? '',
      useArea: houseType.buildingArea,
    });
  }
}
