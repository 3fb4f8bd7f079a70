import type { RealHouse } from './house';
import type { NewEstate } from './newHome';

export interface LiveRoom {
  guid?: string;
  channelId?: string;
  sessionId?: string;
  sessionName?: string;
  roomName?: string;
  description?: string;
  /** "等待", "开播" or "结束". */
  status?: string;
  beginTime?: string;
  category?: string;
  /** 1 shows second-hand houses; 2 and 3 show projects. */
  categoryCode?: number;
  city?: string;
  coverImage?: string;
  /** The replay. */
  fileUrl?: string;
  /** Bookings. */
  orderCount?: number;
  publisher?: string;
  agentGuid?: string;
  accountGuid?: string;
  agentName?: string;
  avatar?: string;
}

export interface LiveRoomContent {
  liveRoomDto?: LiveRoom;
  realHouseDtos?: RealHouse[];
  realHouseEstateDtos?: NewEstate[];
}

export interface LiveBooking extends Pick<LiveRoom, 'sessionId' | 'agentGuid' | 'channelId'> {
  liveRoomGuid?: string;
}

export interface LiveChatRecord {
  content?: string;
  nickname?: string;
}

export interface LiveGift {
  guid?: string;
  image?: string;
  name?: string;
  /** A short text under the name. */
  type?: string;
}

/** A house of the video feeds: it has a `videoUrl` and an `agentSimpleInfo`. */
export type HouseVideo = RealHouse;

export interface VideoComment {
  content?: string;
  avatar?: string;
  nickName?: string;
  date?: string;
}

export interface VideoComments {
  count?: number;
  comments?: VideoComment[];
}
