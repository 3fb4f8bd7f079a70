/*
 * Holds the state and actions of an agent's page. The profile is the root of the data: its arrival
 * reloads the comments, its settling lets the house requests go out, and its guid triggers the
 * visit record. Following, asking about a service and offering an entrustment pass through
 * afterLogin and then visit.once, and work that first waits for a loader checks visit.isFront
 * before it opens anything. The constructor assigns the loaders, then calls makeModel, then hooks
 * up the login and end events.
 */
import { when } from 'mobx';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { Agent, AgentServiceComment } from '#/core/records/agent';
import { RENT, type RealHouse, SALE } from '#/core/records/house';
import type { PagedRecords } from '#/core/records/paging';
import { ServiceStatus } from '#/core/records/ratings';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { consult } from '#/im/consult';
import { showAlert, showInfo } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { agentFields } from '#/services/herAgents';
import { afterLogin } from '#/services/loginGuard';
import { shareAgentLink, shareAgentMiniCard } from '#/services/shareAgent';
import { getServiceCommitmentConfig } from '#/services/text/companyTexts';
import { oneDecimal } from '#/ui/agent/score';
import { submit } from '#/ui/form/submit';
import { redEnvelopeOf } from '#/ui/house/redEnvelopeOf';
import { TYPE_CARD, trackVisit } from '#/ui/visitTimer';
import { AgentFollow } from '../AgentFollow';
import { TabbedHouses } from '../TabbedHouses';

/**
 * The constructor hands the first entry to TabbedHouses as the starting tab.
 */
export const HOUSE_TABS = [
  { title: '售房', tradeType: SALE },
  { title: '租房', tradeType: RENT },
] as const;

/**
 * Order matters: ServiceEntries takes these by position and pairs them with fixed icons and
 * colours. The question is the text askFor passes to consult.
 */
export const SERVICES = [
  { title: '全城带看', subtitle: '专车接送全城看房', action: '立即约看', question: '请问可以全城接送免费看房吗' },
  {
    title: '行情解读',
    subtitle: '为您分析房市行情变化',
    action: '立即获取',
    question: '您好,能帮我分析一下最近的新房行情吗？',
  },
  {
    title: '专属服务',
    subtitle: '专属服务可咨询我',
    action: '去咨询',
    question: '您好,我想问下最近有哪些楼盘有优惠吗？',
  },
] as const;

type HouseTab = (typeof HOUSE_TABS)[number];
export type Service = (typeof SERVICES)[number];

const NO_AGENT: Agent = {};
const TOAST_SECONDS = 1.5;

export class AgentDetailModel {
  readonly guid: string;
  readonly profile: Loader<Agent>;
  readonly comments: Loader<PagedRecords<AgentServiceComment>>;
  readonly houses: TabbedHouses<HouseTab>;
  readonly follow: AgentFollow;
  readonly takeLookCount: Loader<number>;
  /** The first item of the city's list is its title. */
  readonly promiseCount = getServiceCommitmentConfig().data.length - 1;
  /**
   * One field serves both sheets, so they can't be open together; undefined means neither is.
   */
  sheet?: 'entrust' | 'share';
  private readonly entrustOffer: Loader<boolean>;

  constructor(
    private readonly visit: ScreenVisit,
    params: RouteParams['agentDetail'],
  ) {
    const agentGuid = params.guid ?? '';
    this.guid = agentGuid;
    this.profile = new Loader(visit, () => AgentCustomerService.getAgentByGuid(agentGuid), {
      required: true,
      ages: 'slowly',
      // The arrow looks up this.comments when a profile arrives, not now, so the field may be
      // assigned by the next statement. The reload is needed because the comment query depends on
      // the profile's accountGuid.
      onValue: () => this.comments.reload(),
    });
    this.comments = new Loader(visit, () => this.requestNewestComment(), { lazy: true });
    this.houses = new TabbedHouses<HouseTab>(visit, HOUSE_TABS[0], async ({ tradeType }, page) => {
      // The request sends this.agent along, so it waits until the profile has settled. If no
      // profile came, this.agent is the empty record, while agentGuid still names the agent.
      await when(() => !this.profile.isPending);
      return AgentCustomerService.getAgentRealHouse(this.agent, { ...page, tradeType, agentGuid });
    });
    this.houses.paging.refresh();
    this.follow = new AgentFollow(visit, agentGuid);
    this.takeLookCount = new Loader(visit, () => AgentCustomerService.getTakeLookCount({ agentGuid }), {
      ages: 'slowly',
    });
    this.entrustOffer = new Loader(visit, () => AgentCustomerService.showAgreeEntrust({ agentGuid }));
    makeModel(this);
    visit.onLogin(this.entrustOffer.restart);
    // The when fires once, as soon as the profile brings a guid. Its disposer goes to onEnd, so a
    // visit that ends earlier drops the wait and records nothing.
    visit.onEnd(when(() => Boolean(this.agent.guid), this.logVisit));
  }

  /**
   * Falls back to one shared empty record, so callers can read optional fields before the profile
   * is there. Don't write to the result.
   */
  get agent(): Agent {
    return this.profile.value ?? NO_AGENT;
  }

  toggleFollow(): void {
    // The wish is fixed at the tap, before any login. With isFollowed false, follows is true and
    // set(true) is sent, even if isFollowed changes while the customer logs in.
    const follows = !this.follow.isFollowed;
    afterLogin(() =>
      this.visit.once('follow', async () => {
        const options = { visit: this.visit, failSeconds: TOAST_SECONDS };
        if (!(await submit('提交中...', this.follow.set(follows), options))) return;
        showInfo(follows ? '已关注该经纪人' : '不再关注该经纪人', TOAST_SECONDS);
      }),
    );
  }

  askFor({ question }: Service): void {
    afterLogin(() =>
      this.visit.once('service', async () => {
        await when(() => !this.profile.isPending);
        // The wait above can outlast the customer's stay on this screen, hence the isFront check.
        // The guid is set last so that it's present even when the profile is empty.
        if (this.visit.isFront) consult({ ...this.agent, guid: this.guid }, { question });
      }),
    );
  }

  offerEntrust(): void {
    afterLogin(() =>
      this.visit.once('entrust', async () => {
        // The constructor restarts this loader on login, so the answer may still be on its way
        // here. A true value opens the sheet; false or no value leads to the chat instead.
        await when(() => !this.entrustOffer.isPending);
        if (!this.entrustOffer.value) this.openChatIfInFront();
        else if (this.visit.isFront) this.showSheet('entrust');
      }),
    );
  }

  async agreeEntrust(): Promise<void> {
    this.closeSheet();
    await this.visit.once('entrust', async () => {
      const request = AgentCustomerService.agreeEntrust({ agentGuid: this.guid });
      const reply = await submit('提交中···', request, { visit: this.visit, failSeconds: TOAST_SECONDS });
      // Runs whether or not the reply was truthy, so the next tap on the offer is judged by a new
      // answer.
      this.entrustOffer.restart();
      if (reply) showAlert('温馨提醒', '恭喜您,委托成功!经纪人即将与您联系');
    });
  }

  openShare(): void {
    if (this.agent.guid) this.showSheet('share');
  }

  closeSheet(): void {
    this.sheet = undefined;
  }

  shareWechat(): Promise<void> {
    return shareAgentMiniCard(this.agent, this.cardFace);
  }

  shareTimeLine(): void {
    shareAgentLink(this.agent, 'moments', this.cardFace);
  }

  openHouse(house: RealHouse): void {
    // The trade type comes from the shown tab, not from the house record.
    const { tradeType } = this.houses.shown;
    push('houseDetail', { tradeType, guid: house.guid, ...redEnvelopeOf(house), ...agentFields(this) });
  }

  openComments(): void {
    const { accountGuid, score } = this.agent;
    if (accountGuid) push('agentCommentList', { accountGuid, score: oneDecimal(score) });
  }

  private get cardFace() {
    return {
      title: `我是${this.agent.name ?? ''},欢迎浏览我的名片`,
      picture: `${Constants.IMAGE_URL_OTHER}app_other_share_card_mini_1.png`,
    };
  }

  private showSheet(sheet: 'entrust' | 'share'): void {
    this.sheet = sheet;
  }

  private openChatIfInFront(): void {
    if (this.visit.isFront) push('msgChat', { agentGuid: this.guid });
  }

  private logVisit(): void {
    // The when in the constructor has already seen a non-empty guid, so the default mainly
    // satisfies the type. The hour is the device's local one, 0 to 23.
    const { guid = '', name, cityCode } = this.agent;
    const record = {
      actionType: 2,
      agentGuid: guid,
      hour: new Date().getHours(),
      houseTitle: `${name || '我'}的名片`,
      totalTime: 0,
      shareGuid: '',
      deep: 0,
      cityCode,
    };
    trackVisit(this.visit, guid, record, TYPE_CARD);
  }

  private requestNewestComment() {
    const { accountGuid } = this.agent;
    // Without an accountGuid there is nobody to ask about, so no request is made.
    if (!accountGuid) return undefined;
    const query = { accountGuid, page: 1, itemsPerPage: 1, status: ServiceStatus.rated };
    return AgentCustomerService.getServiceCommentAgentPage(query);
  }
}
