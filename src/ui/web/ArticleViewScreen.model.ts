/*
 * Holds the state of an article page and carries out its actions. Four loaders fetch the article,
 * the agent who shared it, whether that agent is followed, and the agent for the contact bar; the
 * getters turn their values into what the view draws. The arrival of the article starts the visit
 * timer and makes sharing possible, while the address of the body depends only on the route's guid
 * and the company.
 */
import { fillPath, obj2Map, queryText } from '#/core/http/address';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { Article } from '#/core/records/article';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showInfo } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { ArticleService } from '#/services/api/ArticleService';
import { getChooseCityInfo, getCityCompany } from '#/services/chosenCity';
import { followAgent } from '#/services/follow';
import { uuidV4 } from '#/services/guid';
import { afterLogin } from '#/services/loginGuard';
import { CHOSEN_CITY } from '#/services/place';
import { type ShareRequest, shareMiniToWeChat, shareToTimeline } from '#/services/share';
import { articleVisit, TYPE_ARTICLE, trackVisit } from '../visitTimer';

export class ArticleViewModel {
  showShareModal = false;
  /** As it was at the opening, so that the page does not load again when an agent's company takes its place. */
  private readonly companyGuid = getCityCompany().companyGuid;
  readonly article: Loader<Article>;
  private readonly sharer: Loader<Agent>;
  /**
   * A number when it comes from the server, a boolean once a tap has changed it; collection evens
   * that out.
   */
  private readonly followed: Loader<boolean | number>;
  private readonly leagueAgent: Loader<Agent>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['articleView'],
  ) {
    const { guid, agentGuid, showLeagueAgent } = params;
    // A loader whose guid is missing from the route gives undefined and sends no request. The same
    // holds for the agents below.
    this.article = new Loader(visit, () => (guid ? ArticleService.getArticleByGuid(guid) : undefined), {
      required: true,
      // Tracking waits for the article because the visit record carries its title. The agent in
      // that record is the sharer from the route.
      onValue: ({ title }) => {
        if (guid && hasAccount()) trackVisit(visit, guid, articleVisit(guid, title, agentGuid), TYPE_ARTICLE);
      },
    });
    this.sharer = new Loader(visit, () => (agentGuid ? AgentCustomerService.getAgentByGuid(agentGuid) : undefined));
    this.followed = new Loader(visit, () =>
      agentGuid ? AgentCustomerService.getCollectionStatus(agentGuid) : undefined,
    );
    this.leagueAgent = new Loader(visit, () => (showLeagueAgent ? loadLeagueAgent() : undefined));
    // The view passes follow and the share methods on without their object, so they must be bound
    // to the model by the end of the constructor.
    makeModel(this);
    // The customer may have logged in meanwhile, or followed the agent on the agent's own page.
    visit.onFront(this.followed.reload);
  }

  get artile(): Article {
    return this.article.value ?? {};
  }

  /** Who shared the article. */
  get agent(): Agent {
    return this.sharer.value ?? {};
  }

  get collection(): boolean {
    return Boolean(this.followed.value);
  }

  /** Whom to ask about joining as a partner. */
  get showAgent(): Agent | undefined {
    return this.leagueAgent.value || undefined;
  }

  /** Names the company whose homes the page recommends. Nothing for a guid that would lead out of the articles. */
  get bodyAddress(): string | undefined {
    const { params, companyGuid } = this;
    // fillPath throws for a guid such as '..', and the page then has no address to load.
    try {
      const path = fillPath('/article/web/article/detail/{guid}', { guid: params.guid });
      return HttpConfig.BASEURL + path + queryText(obj2Map({ companyGuid }));
    } catch {
      return undefined;
    }
  }

  setShareModal(isUp: boolean) {
    this.showShareModal = isUp;
  }

  /**
   * A guest is sent to log in first. A second tap while the first request runs is dropped, or it
   * would send the same change twice.
   */
  follow() {
    return afterLogin(() => this.visit.once('follow', this.addOrUpdateHouseCollection));
  }

  askOnline() {
    push('msgChat', { agentGuid: this.showAgent?.guid });
  }

  shareWechat() {
    // These guids come from the loaded article, so the link names its author even when another
    // agent shared it.
    const { guid, categoryGuid, agentGuid } = this.artile;
    const article = `guid=${guid}&categoryGuid=${categoryGuid ?? ''}&agentGuid=${agentGuid ?? ''}`;
    return this.share(shareMiniToWeChat, `/pages/article/articleDetail?${article}&${newShareQuery()}`);
  }

  shareTimeLine() {
    const { guid, categoryGuid, agentGuid } = this.artile;
    // join writes a missing guid as an empty segment, so the others keep their positions: a1
    // without a category gives a1//author.
    const page = `${HttpConfig.CORVEL_TO_WEIXIN}/#/articleDetail/${[guid, categoryGuid, agentGuid].join('/')}`;
    return this.share(shareToTimeline, `${page}?${newShareQuery()}&companyGuid=${getCityCompany().companyGuid ?? ''}`);
  }

  private async share(send: (request: ShareRequest) => Promise<boolean>, link: string) {
    const { guid, title, cover, tmpImages } = this.artile;
    // The guid is missing until the article has loaded, and a link without it would lead nowhere.
    if (!guid) return;
    // Without a cover the first of the comma-separated pictures is used: 'one.png,two.png' gives
    // one.png.
    const img_small = cover || tmpImages?.split(',')[0] || '';
    await send({ about: CHOSEN_CITY, title, description: title, webpageUrl: link, path: link, img_small });
  }

  private async addOrUpdateHouseCollection() {
    // The wanted state is fixed before the request. It reaches the loader only after success, so a
    // failure leaves the button as it was.
    const follows = !this.collection;
    const { visit, params } = this;
    const [error] = await to(withLoading('提交中...', followAgent(params.agentGuid, follows), { visit }));
    if (error) showInfo(follows ? '添加收藏失败！' : '取消收藏失败！');
    else this.followed.set(follows);
  }
}

async function loadLeagueAgent() {
  // Wrapped in data to have the shape of a service reply, which the loader expects from either
  // branch.
  if (nimStore.recommendAgentInfo?.guid) return { data: nimStore.recommendAgentInfo };
  const { city_code: cityCode } = await getChooseCityInfo();
  return cityCode ? AgentCustomerService.getCitiesSetAgentByCityCode({ cityCode }) : undefined;
}

/** This page goes by the account, where most go by the phone number. */
function hasAccount(): boolean {
  return Boolean(nimStore.currentUserInfo.accountGuid);
}

/**
 * Each call makes two new guids of 32 hex digits, so no two shares carry the same chain.
 */
function newShareQuery(): string {
  return `sessionGuid=${uuidV4(true)}&deep=0&shareGuid=${uuidV4(true)}`;
}
