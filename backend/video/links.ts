/*
 * Builds the links to the video pages, taking for each status the first room in programme order
 * that has it right now. Where no room has the status, the link stays and its parameters are
 * undefined.
 */
import type { Brokerage } from '../brokerage';
import type { ScreenLink } from '../pages/html';
import { COMING, ENDED, ON_AIR, roomsOf, statusOf } from './lives';

/** For the page of links. */
export function videoLinks(brokerage: Brokerage): ScreenLink[] {
  const [onAir, coming, ended] = [ON_AIR, COMING, ENDED].map((status) =>
    roomsOf(brokerage).find((room) => statusOf(room, brokerage) === status),
  );
  const replay = { videoUrl: ended?.recording.url, sessionId: ended?.sessionId, categoryCode: ended?.categoryCode };
  return [
    ['直播列表', 'liveList'],
    ['正在直播', 'livePlayer', { channelId: onAir?.channelId, categoryCode: onAir?.categoryCode }],
    ['直播预约', 'liveOrder', { channelId: coming?.channelId }],
    ['直播回放', 'playBackVideo', replay],
    ['为你推荐', 'swiperPage'],
  ];
}
