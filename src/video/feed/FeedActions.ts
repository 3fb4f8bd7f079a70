/*
 * Carries the customer from the current video to other screens, a chat, a call or a share. House,
 * agent and trade type are read from the feed at the moment of the tap, so an action applies to
 * the video then current, or to the house handed in. Ways that count as looking at something else
 * call `leave` first, which stops the timing of the visit. The three flags are view state for the
 * feed's overlays.
 */
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { HouseVideo } from '#/core/records/video';
import { consult } from '#/im/consult';
import { agentFields, companion } from '#/services/herAgents';
import { recordHouseShare } from '#/services/houseShare';
import { afterLogin } from '#/services/loginGuard';
import { shareToTimeline } from '#/services/share';
import { callAbout, chatCardOf, coverOf, type HouseShare, NO_AGENT, shareToChat } from '../pager/passOn';
import type { VideoListModel } from './VideoList.model';

/** The ways out of the feed: to the house, its agent, WeChat and the other videos. */
export class FeedActions {
  isShowHouse = true;
  isShowCorvelCoin = Boolean(nimStore.companyConfig.welfareSwitch);
  showShare = false;

  constructor(private readonly feed: VideoListModel) {
    makeModel(this);
  }

  openHouse(house: HouseVideo): void {
    const film = { tradeType: this.feed.list.tradeType, guid: house.guid, ...agentFields(this.feed.getAgent(house)) };
    this.leave();
    push('houseDetail', film);
  }

  openAgent(): void {
    this.leave();
    push('agentDetail', { guid: this.feed.agent?.guid });
  }

  openMoreVideos(): void {
    // The default also covers a feed without a current house: `estateGuid` is then undefined and
    // the city is the one the feed was opened with.
    const { estateGuid, cityCode = this.feed.params.cityCode } = this.feed.shareHouse ?? {};
    this.leave();
    push('moreVideo', { estateGuid, cityCode, ...companion() });
  }

  openCoins(): void {
    push('welfareAllowance');
  }

  call(): void {
    const { shareHouse, agent } = this.feed;
    if (shareHouse && agent) callAbout(shareHouse, agent);
  }

  goChat(house: HouseVideo): void {
    const agent = this.feed.getAgent(house);
    if (!agent) return;
    // `leave` stands inside the callback, so the visit is timed on until `afterLogin` really runs
    // it.
    afterLogin(() => {
      this.leave();
      consult(agent, { card: chatCardOf(house, agent) });
    });
  }

  toggleHouse(): void {
    this.isShowHouse = !this.isShowHouse;
  }

  hideCoins(): void {
    this.isShowCorvelCoin = false;
  }

  openShare(): void {
    this.feed.loop();
    this.showShare = true;
  }

  closeShare(): void {
    this.showShare = false;
  }

  shareWechat(): void {
    this.share(shareToChat);
  }

  shareTimeLine(): void {
    this.share((share) => {
      const { title, house } = share;
      // The share is recorded first because the record yields the link, which the card needs as
      // both `webpageUrl` and `path`.
      const link = recordHouseShare(share);
      const card = { about: house, title, description: title, webpageUrl: link, path: link, img_small: coverOf(house) };
      void shareToTimeline(card);
    });
  }

  private share(send: (share: HouseShare) => void): void {
    // Without a house there is nothing to share. A missing agent does not stop it: `NO_AGENT` goes
    // in as the guid.
    const { shareHouse: house, agent, list } = this.feed;
    if (!house) return;
    send({
      house,
      agentGuid: agent?.guid ?? NO_AGENT,
      tradeType: list.tradeType,
      title: `正在直播：${house.title ?? ''}`,
    });
  }

  /** She looks at something else. The film itself stands still behind any screen, and goes on when she is back. */
  private leave(): void {
    // Ends the running timers only. The report that counts the video as watched is kept apart in
    // `FeedLogs` and still goes out.
    this.feed.logs.clearLogger();
  }
}
