/*
 * Builds the rows for films and live rooms. It picks one filmed house and one room for each of
 * three states from the brokerage.
 */
import { marketOf } from '../../backend/market';
import { COMING, ENDED, ON_AIR, roomsOf, statusOf } from '../../backend/video/lives';
import { found, type Openings, type Scene } from './scene';

export function openings({ brokerage, origin }: Scene): Openings {
  // The house needs a film and a price other than zero.
  const filmed = found(marketOf(brokerage).houses.find(({ videoUrl, price }) => videoUrl && price));
  // The state is worked out from the room and the brokerage; among several rooms that fit, the
  // last is taken.
  const roomThatIs = (status: string) =>
    found(roomsOf(brokerage).findLast((room) => statusOf(room, brokerage) === status));
  const [coming, onAir, ended] = [roomThatIs(COMING), roomThatIs(ON_AIR), roomThatIs(ENDED)];
  // The player and the playback row share this one film.
  const videoUrl = `${origin}/files/films/film-1.mp4`;
  return {
    finder: ['法律'],
    moreVideo: [filmed.title, { estateGuid: filmed.estateGuid }],
    videoList: [filmed.title, { houseGuid: filmed.guid }],
    swiperPage: ['查看详情'],
    videoPlayScreen: ['显示控制条', { videoUrl }],
    liveList: ['直播中'],
    livePlayer: ['咨询', { channelId: onAir.channelId, categoryCode: onAir.categoryCode }],
    liveOrder: [coming.name, { channelId: coming.channelId }],
    playBackVideo: [ended.agent.name, { videoUrl, sessionId: ended.sessionId, categoryCode: ended.categoryCode }],
  };
}
