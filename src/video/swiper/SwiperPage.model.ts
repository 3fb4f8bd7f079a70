/*
 * Holds the state of a swiper of houses and carries out what its page offers: following, calling,
 * chatting, sharing and choosing a medium. Everything hangs on `current`: `turnTo` sets it,
 * `house` and `agent` are derived from it, and reactions to those two restart the playback and the
 * follow states and ask for more houses near the end. Following waits for the server, so its
 * answer is checked against the house or agent shown by then.
 */
import { reaction } from 'mobx';
import { Loader } from '#/core/loader';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import { RENT, type RealHouse, SALE } from '#/core/records/house';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { consult } from '#/im/consult';
import { showFail, showInfo } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { followAgent, followHouse } from '#/services/follow';
import { agentFields, HerAgents } from '#/services/herAgents';
import { recordHouseShare } from '#/services/houseShare';
import { afterLogin } from '#/services/loginGuard';
import { shareLink } from '#/services/share';
import { submit } from '#/ui/form/submit';
import { callAbout, chatCardOf, coverOf, type HouseShare, shareToChat } from '../pager/passOn';
import { Playback } from '../player/Playback';
import { Recommendations } from './Recommendations';

export type Medium = 'video' | 'pictures' | 'vr';

/** The next page is requested when so many houses are left, the one shown included. */
const LOOK_AHEAD = 3;

export const firstMediumOf = (house: RealHouse | undefined): Medium => (house?.videoUrl ? 'video' : 'pictures');

/** The recommended houses, one to a page. */
export class SwiperPageModel {
  readonly houses: Recommendations;
  readonly playback = new Playback();
  current = 0;
  medium: Medium = 'pictures';
  showShare = false;
  readonly collection: Loader<unknown>;
  private readonly agentCollection: Loader<unknown>;
  private readonly hers: HerAgents;

  constructor(private readonly visit: ScreenVisit) {
    this.hers = new HerAgents(visit, null);
    this.houses = new Recommendations(visit);
    // Both read the house or agent when they are called, so a restart asks about the page then
    // shown, and asks nothing while there is none.
    const ofHouse = () => this.house && RealHouseService.getCollectionStatus(this.house.guid, this.house.tradeType);
    const ofAgent = () => this.agent && AgentCustomerService.getCollectionStatus(this.agent.guid);
    this.collection = new Loader(visit, ofHouse, { lazy: true });
    this.agentCollection = new Loader(visit, ofAgent, { lazy: true });
    makeModel(this);
    // Comes after `makeModel`, since the reactions need observable state and a bound `begin`. A
    // reaction skips the value it starts with, so the first run comes when the feed delivers a
    // house. Appending keeps the known houses, so a longer list does not start the shown one over.
    visit.onEnd(reaction(() => this.house, this.begin));
    visit.onEnd(reaction(() => this.agent?.guid, this.agentCollection.restart));
    // A login, the house's page or the agent's may have changed them.
    visit.onFront(() => Promise.all([this.collection.reload(), this.agentCollection.reload()]));
  }

  get house(): RealHouse | undefined {
    // Undefined while the list is empty or when the index lies beyond it.
    return this.houses.data[this.current];
  }

  get agent(): Agent | undefined {
    const own = this.hers.for(this.house);
    // Only null gives way to the agent of the house; undefined stays, and then `goChat` does
    // nothing.
    return own === null ? this.house?.agentSimpleInfo : own;
  }

  /** Also while it is not known, so that the badge does not flash up. */
  get collectionAgent(): boolean {
    return this.agentCollection.isPending || Boolean(this.agentCollection.value);
  }

  get media(): { key: Medium; title: string }[] {
    return [
      ...(this.house?.videoUrl ? [{ key: 'video', title: '视频' } as const] : []),
      { key: 'pictures', title: '图片' },
      ...(this.house?.vrUrl ? [{ key: 'vr', title: 'VR' } as const] : []),
    ];
  }

  turnTo(page: number): void {
    this.current = page;
  }

  choose(medium: Medium): void {
    this.medium = medium;
  }

  openHouse(): void {
    push('houseDetail', { guid: this.house?.guid, tradeType: this.house?.tradeType, ...agentFields(this.agent) });
  }

  toggleFollow(): void {
    afterLogin(() => this.visit.once('follow house', this.addOrUpdateHouseCollection));
  }

  tapAgent(): void {
    // While the follow state is pending, a tap opens the agent's page and follows nobody.
    if (this.collectionAgent) push('agentDetail', { guid: this.agent?.guid });
    else afterLogin(() => this.visit.once('follow agent', this.addOrUpdateHouseCollectionAgent));
  }

  call(): void {
    if (this.house && this.agent?.mobile) callAbout(this.house, this.agent);
    else showInfo('该经纪人暂无联系电话！');
  }

  goChat(): void {
    const { house, agent } = this;
    // House and agent are taken before the login, so the card fits the page that was tapped.
    if (!house || !agent?.guid || !this.visit.isFront) return;
    afterLogin(() => consult(agent, { card: chatCardOf(house, agent) }));
  }

  setShowShare(show: boolean): void {
    this.showShare = show;
  }

  shareWechat(): void {
    this.share(shareToChat);
  }

  shareTimeLine(): void {
    this.share((share) => {
      const { title = '', house } = share;
      shareLink('moments', { title, link: recordHouseShare(share), picture: coverOf(house) });
    });
  }

  /**
   * Both ways of sharing get the same details. A trade type other than `RENT` counts as `SALE`,
   * and without a house the share panel stays open.
   */
  private share(send: (share: HouseShare) => void): void {
    const { house, agent } = this;
    if (!house) return;
    send({
      house,
      agentGuid: agent?.guid ?? '',
      tradeType: house.tradeType === RENT ? RENT : SALE,
      title: house.title,
    });
    this.showShare = false;
  }

  private begin(): void {
    this.medium = firstMediumOf(this.house);
    // A pause belongs to the house before, so it ends with the turn.
    this.playback.play();
    void this.collection.restart();
    // With 10 houses this holds from index 7, where three are left. With two it holds at once.
    if (this.current >= this.houses.data.length - LOOK_AHEAD) void this.houses.loadData();
  }

  private async addOrUpdateHouseCollection(): Promise<void> {
    const { house, collection } = this;
    const follows = !collection.value;
    // Shown before the server answers, and taken back if it refuses.
    collection.set(follows);
    const [error] = await to(followHouse(house?.guid, house?.tradeType, follows));
    if (!error) return;
    log.info('Following the house was refused', error);
    // After a turn `collection` belongs to another house and must be left alone.
    if (this.house === house) collection.set(!follows);
  }

  private async addOrUpdateHouseCollectionAgent(): Promise<void> {
    const guid = this.agent?.guid;
    const onRefused = () => showFail('添加收藏失败！');
    const isFollowed = await submit('提交中...', followAgent(guid, true), { visit: this.visit, onRefused });
    // Unlike the house, the agent is marked only after success, and only if still the one shown.
    if (isFollowed && this.agent?.guid === guid) this.agentCollection.set(true);
  }
}
