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
    push('houseDetail', { ...film, ...this.leave() });
  }

  openAgent(): void {
    push('agentDetail', { guid: this.feed.agent?.guid, ...this.leave() });
  }

  openMoreVideos(): void {
    push('moreVideo', { estateGuid: this.feed.shareHouse?.estateGuid, ...companion(), ...this.leave() });
  }

  openCoins(): void {
    this.feed.playback.pause();
    push('welfareAllowance');
  }

  call(): void {
    const { shareHouse, agent, playback } = this.feed;
    playback.pause();
    if (shareHouse && agent) callAbout(shareHouse, agent);
  }

  goChat(house: HouseVideo): void {
    this.feed.playback.pause();
    const agent = this.feed.getAgent(house);
    if (agent) afterLogin(() => consult(agent, { card: chatCardOf(house, agent), chat: this.leave() }));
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
      const link = recordHouseShare(share);
      const card = { about: house, title, description: title, webpageUrl: link, path: link, img_small: coverOf(house) };
      void shareToTimeline(card);
    });
  }

  private share(send: (share: HouseShare) => void): void {
    const { shareHouse: house, agent, list, playback } = this.feed;
    if (!house) return;
    playback.pause();
    send({
      house,
      agentGuid: agent?.guid ?? NO_AGENT,
      tradeType: list.tradeType,
      title: `正在直播：${house.title ?? ''}`,
    });
  }

  /** Stops the video and its logs, and gives the key by which the next screen's back arrow wakes the feed. */
  private leave() {
    const { logs, playback, params } = this.feed;
    logs.clearLogger();
    playback.pause();
    return { videoListKey: params.videoListKey };
  }
}
