import { reaction } from 'mobx';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { Agent } from '#/core/records/agent';
import { RENT } from '#/core/records/house';
import type { HouseVideo } from '#/core/records/video';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit, Stop } from '#/core/screen';
import { showInfo } from '#/platform/dialogs';
import { LiveVideoService } from '#/services/api/LiveVideoService';
import { HerAgents } from '#/services/herAgents';
import { Playback } from '../player/Playback';
import { FeedActions } from './FeedActions';
import { FeedFollows } from './FeedFollows';
import { FeedLogs } from './FeedLogs';
import { FeedVideos, RECOMMENDED } from './FeedVideos';
import { Comments } from './panels/Comments';
import { RecommendedHouses } from './panels/RecommendedHouses';

/** The next page is requested when so many videos are left, the current one included. */
const LOOK_AHEAD = 4;
const END_NOTICE_MS = 500;

/** The feed of house videos: which one is current, and what happens when it begins and ends. */
export class VideoListModel {
  readonly list: FeedVideos;
  readonly playback = new Playback();
  readonly browseNumber: Loader<number>;
  readonly follows: FeedFollows;
  readonly logs: FeedLogs;
  readonly actions: FeedActions;
  readonly comments: Comments;
  readonly recommended: RecommendedHouses;
  private readonly hers: HerAgents;
  /** The video starts again at its end, instead of giving way to the next. */
  isRepeat = false;
  /** The video that the customer has turned to. By guid, because the house of the opening may yet come before it. */
  private turnedTo?: string;
  private slidTo = 0;
  private cancelEndNotice?: Stop;

  constructor(
    readonly visit: ScreenVisit,
    readonly params: RouteParams['videoList'],
  ) {
    this.list = new FeedVideos(visit, params);
    this.hers = new HerAgents(visit, params.appointAgent);
    const askHeat = () => LiveVideoService.getBrowseNumber({ houseGuid: this.shareHouse?.guid });
    this.browseNumber = new Loader(visit, askHeat, { lazy: true });
    this.follows = new FeedFollows(this);
    this.logs = new FeedLogs(this);
    this.actions = new FeedActions(this);
    this.comments = new Comments(this);
    this.recommended = new RecommendedHouses(this);
    makeModel(this);

    visit.onEnd(reaction(() => this.shareHouse?.guid, this.begin));
    visit.onEnd(reaction(() => this.list.currentType, this.forgetTurns));
  }

  get isRentHouse(): boolean {
    return this.list.tradeType === RENT;
  }

  get current(): number {
    const place = this.list.videos.findIndex(({ guid }) => guid === this.turnedTo);
    return Math.max(0, place);
  }

  /** The house of the current video. */
  get shareHouse(): HouseVideo | undefined {
    return this.list.videos[this.current];
  }

  get agent(): Agent | undefined {
    return this.getAgent(this.shareHouse);
  }

  /** Whom the customer has chosen, who stands in for the agents of the homes that his company has. */
  get recommendAgent(): Agent | undefined {
    return this.hers.for(this.shareHouse) ?? undefined;
  }

  get hasOpenPanel(): boolean {
    return this.comments.isOpen || this.recommended.isOpen;
  }

  getAgent(house: HouseVideo | undefined): Agent | undefined {
    const chosen = this.hers.for(house);
    return chosen === null ? house?.agentSimpleInfo : chosen;
  }

  handleTab(tab: number): void {
    this.list.handleTab(tab, this.shareHouse?.estateGuid);
  }

  stepTab(step: number): void {
    this.handleTab(this.list.currentType + step);
  }

  /** A video that has snapped back begins anew, like any other. */
  turnTo(page: number): void {
    if (page === this.current) this.begin();
    else this.turnedTo = this.list.videos[page]?.guid;
  }

  onPastEnd(): void {
    if (this.leadsToNextTab) this.list.leadOn();
    else void this.list.paging.loadMore();
  }

  onEnd(): void {
    if (this.leadsToNextTab && !this.hasOpenPanel && !this.actions.showShare) this.stepTab(1);
    else if (this.isRepeat || this.isLast) this.playback.replay();
    else this.turnTo(this.current + 1);
  }

  /** The video stays while the customer does something with its house. */
  loop(): void {
    this.isRepeat = true;
  }

  slide(seconds: number): void {
    this.slidTo = seconds;
  }

  onSliderValueChanged(): void {
    this.playback.seek(this.slidTo);
  }

  private get isLast(): boolean {
    return this.current === this.list.videos.length - 1;
  }

  private get leadsToNextTab(): boolean {
    return this.isLast && this.list.paging.noMore && this.list.currentType !== RECOMMENDED;
  }

  private begin(): void {
    const { videos, paging, currentType } = this.list;
    this.cancelEndNotice?.();
    this.logs.begin();
    this.playback.reach(0);
    if (!this.shareHouse) return;

    this.playback.play();
    this.isRepeat = false;
    this.slidTo = 0;
    this.follows.load();
    void this.browseNumber.restart();
    if (this.current >= videos.length - LOOK_AHEAD) void paging.loadMore();
    if (this.isLast && paging.noMore && currentType === RECOMMENDED)
      this.cancelEndNotice = this.visit.after(END_NOTICE_MS, () => showInfo('已经到底啦~', 1));
  }

  private forgetTurns(): void {
    this.turnedTo = undefined;
  }
}
