import { runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { LiveRoom } from '#/core/records/video';
import type { ScreenVisit } from '#/core/screen';
import { LiveVideoService } from '#/services/api/LiveVideoService';
import { Paging, rowsOrNone } from '#/ui/paging';

const ROOMS_PER_PAGE = 10;
const [COMING, ON_AIR, OVER] = [0, 1, 2];
const ALL_ROOMS = { title: '全部', status: '' as string | number, request: LiveVideoService.getLiveRooms };
type Tab = typeof ALL_ROOMS;

export const LIVE_TABS: Tab[] = [
  ALL_ROOMS,
  { title: '正在直播', status: ON_AIR, request: LiveVideoService.getLiveRooms },
  { title: '直播预告', status: COMING, request: LiveVideoService.getLiveRooms },
  { title: '直播回顾', status: OVER, request: LiveVideoService.getPlaybackLiveRoom },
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

  constructor(private readonly visit: ScreenVisit) {
    this.paging = new Paging(visit, {
      itemsPerPage: ROOMS_PER_PAGE,
      request: ({ page }) => requestRooms(this.tab, page),
      onPage: () => this.keepAllRooms(),
      ages: false,
    });
    makeModel(this);
    visit.onFront(this.renewRooms);
    visit.onAppReturn(this.renewRooms);
    void this.paging.refresh();
  }

  get suggests(): boolean {
    const { rows, isLoading, hasFailed } = this.paging;
    return this.tab !== ALL_ROOMS && rows.length === 0 && !isLoading && !hasFailed;
  }

  get rooms(): LiveRoom[] {
    return this.suggests ? this.defaultData : this.paging.rows;
  }

  choose(tab: Tab): void {
    this.tab = tab;
    void this.paging.restart();
  }

  private keepAllRooms(): void {
    if (this.tab === ALL_ROOMS) this.defaultData = this.paging.rows;
  }

  /** A live may have begun or ended meanwhile. The list keeps its rooms and its place. */
  private async renewRooms(): Promise<void> {
    // What is on the air now need not have been in the list.
    if (this.paging.rows.length === 0 || this.tab.status === ON_AIR) await this.paging.reload();
    if (this.rooms.length === 0) return;
    // Not those of its tab: a live that has begun is no longer among the coming ones.
    const pages = Array.from({ length: Math.ceil(this.rooms.length / ROOMS_PER_PAGE) }, (_, index) =>
      rowsOrNone(requestRooms(ALL_ROOMS, index + 1)),
    );
    const renewed = (await this.visit.latest('rooms', Promise.all(pages)))?.flat() ?? [];
    const renew = (room: LiveRoom) => renewed.find((other) => isSameLive(room, other)) ?? room;
    runInAction(() => {
      this.defaultData = this.defaultData.map(renew);
      this.paging.setRows(this.paging.rows.map(renew));
    });
  }
}

/** The live as it is listed on the air or with its replay; nothing before it has begun. */
export async function findBegun(room: LiveRoom): Promise<LiveRoom | undefined> {
  const begun = LIVE_TABS.filter(({ status }) => status === ON_AIR || status === OVER);
  const lists = await Promise.all(begun.map((tab) => rowsOrNone(requestRooms(tab, 1))));
  return lists.flat().find((other) => isSameLive(room, other));
}

function requestRooms({ request, status }: Tab, page: number) {
  return request({ itemsPerPage: ROOMS_PER_PAGE, page, status });
}

/** One channel carries many lives. One that is only announced may have no session yet. */
function isSameLive(room: LiveRoom, other: LiveRoom): boolean {
  return room.sessionId ? room.sessionId === other.sessionId : room.channelId === other.channelId;
}
