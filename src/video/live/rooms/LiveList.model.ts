import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { LiveRoom } from '#/core/records/video';
import type { ScreenVisit } from '#/core/screen';
import { LiveVideoService } from '#/services/api/LiveVideoService';
import { Paging } from '#/ui/paging';

const ALL_ROOMS = { title: '全部', status: '' as string | number, request: LiveVideoService.getLiveRooms };
type Tab = typeof ALL_ROOMS;

export const LIVE_TABS: Tab[] = [
  ALL_ROOMS,
  { title: '正在直播', status: 1, request: LiveVideoService.getLiveRooms },
  { title: '直播预告', status: 0, request: LiveVideoService.getLiveRooms },
  { title: '直播回顾', status: 2, request: LiveVideoService.getPlaybackLiveRoom },
];

/** By a room's `status`: its badge, and where a tap leads. */
export const ROOM_STATES: Record<string, { badge: string; color: string; open(room: LiveRoom): void } | undefined> = {
  等待: { badge: '预约中', color: '#2e70f8', open: ({ channelId }) => push('liveOrder', { channelId }) },
  开播: {
    badge: '直播中',
    color: '#ff6162',
    open: ({ channelId, categoryCode }) => push('livePlayer', { channelId, categoryCode }),
  },
  结束: {
    badge: '看回放',
    color: '#fea91a',
    open: ({ fileUrl, sessionId, coverImage, publisher, categoryCode }) =>
      push('playBackVideo', { videoUrl: fileUrl, sessionId, videoCover: coverImage, publisher, categoryCode }),
  },
};

export class LiveListModel {
  tab = ALL_ROOMS;
  readonly paging: Paging<LiveRoom>;
  /** All rooms as last loaded; they stand in for a tab that has none. */
  defaultData: LiveRoom[] = [];

  constructor(visit: ScreenVisit) {
    this.paging = new Paging(visit, {
      request: ({ itemsPerPage, page }) => this.tab.request({ itemsPerPage, page, status: this.tab.status }),
      onPage: () => this.keepAllRooms(),
    });
    makeModel(this);
    // A live may have begun meanwhile.
    visit.onFront(this.paging.refresh);
    void this.paging.refresh();
  }

  get suggests(): boolean {
    return this.tab !== ALL_ROOMS && this.paging.rows.length === 0 && !this.paging.isLoading;
  }

  choose(tab: Tab): void {
    this.tab = tab;
    void this.paging.restart();
  }

  private keepAllRooms(): void {
    if (this.tab === ALL_ROOMS) this.defaultData = this.paging.rows;
  }
}
