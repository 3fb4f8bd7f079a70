import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { fillPath } from '#/core/http/address';
import { pop, push } from '#/core/navigation';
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
import { uuidV4 } from '#/services/guid';
import { isLoggedInOrComesBack } from '#/services/loginGuard';
import { type ShareRequest, shareMiniToWeChat, shareToTimeline } from '#/services/share';
import { userInfo } from '#/services/userInfo';
import { articleVisit, TYPE_ARTICLE, trackVisit } from '../visitTimer';

export class ArticleViewModel {
  artile: Article = {};
  /** Who shared the article. */
  agent: Agent = {};
  collection = false;
  /** Whom to ask about joining as a partner. */
  showAgent: Agent | undefined = undefined;
  showShareModal = false;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['articleView'],
  ) {
    makeAutoObservable<this, 'visit' | 'params'>(
      this,
      { visit: false, params: false, artile: observableRef, agent: observableRef, showAgent: observableRef },
      { autoBind: true },
    );
    this._load();
    if (params.agentGuid) {
      this.loadAgentData();
      this.loadHouseCollection();
      // The customer may have logged in meanwhile, or followed the agent on the agent's own page.
      visit.onFront(this.loadHouseCollection);
    }
    if (params.showLeagueAgent) this.loadLeagueAgent();
  }

  /** Nothing for a guid that would lead out of the articles. */
  get bodyAddress(): string | undefined {
    try {
      return HttpConfig.BASEURL + fillPath('/article/web/article/detail/{guid}', { guid: this.params.guid });
    } catch {
      return undefined;
    }
  }

  setShareModal(isUp: boolean) {
    this.showShareModal = isUp;
  }

  follow() {
    if (hasAccount()) return this.visit.once('follow', this.addOrUpdateHouseCollection);
    push('otherMobileLogin', { listenerFun: () => pop() });
  }

  askOnline() {
    if (isLoggedInOrComesBack()) push('msgChat', { agentGuid: this.showAgent?.guid });
  }

  shareWechat() {
    const { guid, categoryGuid, agentGuid } = this.artile;
    const article = `guid=${guid}&categoryGuid=${categoryGuid ?? ''}&agentGuid=${agentGuid ?? ''}`;
    return this.share(shareMiniToWeChat, `/pages/article/articleDetail?${article}&${newShareQuery()}`);
  }

  shareTimeLine() {
    const { guid, categoryGuid, agentGuid } = this.artile;
    const page = `${HttpConfig.CORVEL_TO_WEIXIN}/#/articleDetail/${[guid, categoryGuid, agentGuid].join('/')}`;
    return this.share(shareToTimeline, `${page}?${newShareQuery()}&companyGuid=${getCityCompany().companyGuid ?? ''}`);
  }

  private async share(send: (request: ShareRequest) => Promise<true>, link: string) {
    const { guid, title, cover, tmpImages } = this.artile;
    if (!guid) return;
    const img_small = cover || tmpImages?.split(',')[0] || '';
    const [error] = await to(send({ title, description: title, webpageUrl: link, path: link, img_small }));
    if (error) console.warn('The article could not be shared', error);
  }

  private async _load() {
    const { guid } = this.params;
    if (!guid) return;
    const answer = await this.visit.latest('article', to(ArticleService.getArticleByGuid(guid)));
    if (!answer) return;
    const article = answer[1]?.data;
    if (!article) return this.visit.close();
    runInAction(() => {
      this.artile = article;
    });
    if (hasAccount()) this.doStoreVisit(guid);
  }

  private doStoreVisit(guid: string) {
    trackVisit(this.visit, guid, articleVisit(guid, this.artile.title, this.params.agentGuid), TYPE_ARTICLE);
  }

  private async loadAgentData() {
    const agent = await this.ask('agent', AgentCustomerService.getAgentByGuid(this.params.agentGuid));
    runInAction(() => {
      this.agent = agent ?? {};
    });
  }

  private async loadHouseCollection() {
    const status = await this.ask('following', AgentCustomerService.getCollectionStatus(this.params.agentGuid));
    runInAction(() => {
      this.collection = Boolean(status ?? this.collection);
    });
  }

  private async loadLeagueAgent() {
    const agent = nimStore.recommendAgentInfo?.guid ? nimStore.recommendAgentInfo : await this.agentOfCity();
    runInAction(() => {
      this.showAgent = agent || undefined;
    });
  }

  private async agentOfCity() {
    const { city_code: cityCode } = await getChooseCityInfo();
    return cityCode ? this.ask('league', AgentCustomerService.getCitiesSetAgentByCityCode({ cityCode })) : undefined;
  }

  private async addOrUpdateHouseCollection() {
    const wasFollowing = this.collection;
    const change = wasFollowing ? AgentCustomerService.cancelCollection : AgentCustomerService.addCollection;
    this.visit.forget('following');
    const [error] = await withLoading('提交中...', to(change(this.params.agentGuid)));
    if (error) {
      showInfo(wasFollowing ? '取消收藏失败！' : '添加收藏失败！');
      return;
    }
    userInfo.updateCustomerAgentCount(wasFollowing ? -1 : 1);
    runInAction(() => {
      this.collection = !wasFollowing;
    });
  }

  /** For what the page can do without: a failure is only logged. */
  private async ask<Data>(question: string, request: Promise<{ data?: Data }>): Promise<Data | undefined> {
    const [error, reply] = (await this.visit.latest(question, to(request))) ?? [];
    if (error) console.warn(`The article page could not load its ${question}`, error);
    return reply?.data;
  }
}

/** This page goes by the account, where most go by the phone number. */
function hasAccount(): boolean {
  return Boolean(nimStore.currentUserInfo.accountGuid);
}

function newShareQuery(): string {
  return `sessionGuid=${uuidV4(true)}&deep=0&shareGuid=${uuidV4(true)}`;
}
