/*
 * Covers agents' live broadcasts and the video feed of houses. A room is found in a list or by its
 * channel, and its `channelId` and `sessionId` then identify the broadcast for loading its
 * content, giving gifts and reporting time online. For the videos, `COMMENT_LIST` and
 * `BROWSE_NUMBER` each serve both reading and writing, told apart by `get` and `post`.
 */
import type { PagedRecords, PageQuery } from '#/core/records/paging';
import type {
  HouseVideo,
  LiveBooking,
  LiveChatRecord,
  LiveGift,
  LiveRoom,
  LiveRoomContent,
  VideoComments,
} from '#/core/records/video';
import { call, get, post } from '../call';
import type { CityPage, InCity, Near, OfAgent, OfEstate, OfHouse, OfTrade } from './params';

/** `status` is 0 coming, 1 live, 2 ended; empty for all. */
type RoomsQuery = PageQuery & { status?: number | string };
/**
 * Picked from `LiveRoom`, so a room record can be passed as it is and the field types stay in step
 * with it.
 */
type OfBroadcast = Pick<LiveRoom, 'channelId' | 'sessionId'>;
/**
 * Shared by the recommended, nearby and plain feeds, so one query object can be reused when
 * switching between them.
 */
type FeedQuery = CityPage & OfTrade & OfEstate & OfHouse & Near & { sort?: number | string };

/** Agents' live rooms and the videos of houses. */
export const LiveVideoService = {
  getLiveRooms: get<RoomsQuery, PagedRecords<LiveRoom>>('LIVE_ROOM_LIST'),
  getPlaybackLiveRoom: get<RoomsQuery, PagedRecords<LiveRoom>>('LIVE_ROOM_PLAYBACK_LIST'),
  getLiveRoomByChannel: (channel?: string) => call<LiveRoom>('GET', 'LIVE_ROOM_BY_GUID', { channel }),
  loadDataList: get<OfBroadcast, LiveRoomContent>('LIVE_ROOM_HOUSE_LIST'),
  // Asks about one session and gives a boolean; booking and cancelling take a `LiveBooking`
  // instead.
  getLiveRoomOrderMe: (sessionId?: string) => call<boolean>('GET', 'LIVE_ROOM_ORDER_GET', { sessionId }),
  addLiveRoomOrder: post<LiveBooking>('LIVE_ROOM_ORDER_ADD'),
  deleteLiveRoomOrder: post<LiveBooking, boolean>('LIVE_ROOM_ORDER_DELETE'),
  // Pages with `currentPage` and `pageSize`, not the `PageQuery` names. Both are required, while
  // the session may be undefined.
  getHistoryChatMsg: (sessionId: string | undefined, currentPage: number, pageSize: number) =>
    call<LiveChatRecord[]>('GET', 'LIVE_ROOM_HISTORY_CHAT_MSG', { sessionId, currentPage, pageSize }),
  loadGiftList: () => call<LiveGift[]>('GET', 'LIVE_ROOM_GIFTS_LIST'),
  doGiveGiftByGuid: post<OfBroadcast & { goodsGuid?: string }>('GIVE_GIFTS_BY_GUID'),
  sendOnlineTime: post<OfBroadcast>('UPDATE_ONLINE_TIME'),

  // Videos of houses
  getRecommendVideoList: get<FeedQuery, HouseVideo[]>('RECOMMEND_ESTATE_VIDEO'),
  getNearByVideo: get<FeedQuery, HouseVideo[]>('NEAR_BY_VIDEO'),
  getVideoList: get<FeedQuery>('VIDEO_LIST'),
  getCommentList: get<OfHouse & OfAgent & PageQuery, VideoComments>('COMMENT_LIST'),
  pushComment: post<OfHouse & OfAgent & { content: string }>('COMMENT_LIST'),
  getBrowseNumber: get<OfHouse, number>('BROWSE_NUMBER'),
  updateBrowseNumber: post<OfHouse & OfAgent>('BROWSE_NUMBER'),
  // The empty object fills the query's place so that the options land in the fourth argument.
  getCompanyHouseViewCount: () => call<number>('GET', 'COMPANY_HOUSE_VIEW_COUNT', {}, { scope: true }),
  getVideoCoverImage: get<InCity, string>('VIDEO_COVER_IMAGE'),
};
