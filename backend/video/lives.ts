/*
 * Keeps the rooms of the live programme and answers queries about them. A room stores only when it
 * begins and ends; its status is worked out from the brokerage's clock at each request, so moving
 * the clock moves rooms from waiting to on air to ended. The rooms are shared, changeable state:
 * other modules find one through requireRoom and add to its chat.
 */
import type { LiveChatRecord, LiveRoom } from '#/core/records/video';
import { refuse } from '../api/envelope';
import { Input } from '../api/input';
import { type Call, forAnyone } from '../api/operation';
import { pageOf, rowsOf } from '../api/paging';
import { inScope } from '../api/scope';
import { type Brokerage, state } from '../brokerage';
import { lowestFirst } from '../lists';
import { marketOf } from '../market';
import { type Live, seedLives } from '../seed/video/lives';
import { seedTalk } from '../seed/video/talk';
import { timeText } from '../time';

/**
 * These texts are sent to the client as they are, and their order here gives the numbers that a
 * query uses: 0, 1 and 2.
 */
export const [COMING, ON_AIR, ENDED] = ['等待', '开播', '结束'] as const;
/** By the `status` of a query. */
const STATUSES = [COMING, ON_AIR, ENDED];
/**
 * Differs from the order of STATUSES on purpose of display: what is on air goes before what is
 * still to come.
 */
const LIST_ORDER = [ON_AIR, COMING, ENDED];

export interface Room extends Live {
  /** The guids of the customers who want to be reminded. */
  bookedBy: Set<string>;
  /**
   * Starts with seeded talk and grows when a gift is sent.
   */
  chat: LiveChatRecord[];
}

/** The programme is made from the moment at which it is first asked for, so it does not outlive a restart. */
export const roomsOf = state((brokerage): Room[] =>
  seedLives(marketOf(brokerage), brokerage.now()).map((live) => ({
    ...live,
    bookedBy: new Set(),
    chat: seedTalk(live.sessionId, 12, 24).map(({ name, content }) => ({ nickname: name, content })),
  })),
);

/**
 * A query without a status looks up index -1, which yields undefined, and listed then returns
 * rooms of every status.
 */
export const liveOperations = [
  forAnyone.get('/wechat/live/query', (call) => listed(call, STATUSES[call.input.number('status') ?? -1])),
  forAnyone.get('/wechat/live/playback', (call) => listed(call, ENDED)),

  forAnyone.get('/wechat/live/channelId', (call) => {
    const room = requireRoom(call);
    return {
      liveRoomDto: recordOf(room, call.brokerage),
      realHouseDtos: room.houses,
      realHouseEstateDtos: room.projects,
    };
  }),

  forAnyone.get('/wechat/live/getHistoryChatMsg', (call) => {
    // The client names the page currentPage here, so the input is rebuilt with the name page
    // before rowsOf gets it.
    const page = new Input({ page: call.input.number('currentPage'), pageSize: call.input.number('pageSize') });
    return rowsOf(requireRoom(call).chat, page);
  }),
];

/**
 * One argument is compared with both identifiers, so a caller need not know which of the two it
 * holds.
 */
export function findRoom(brokerage: Brokerage, channelOrSession: string | undefined): Room | undefined {
  return roomsOf(brokerage).find(({ channelId, sessionId }) => [channelId, sessionId].includes(channelOrSession ?? ''));
}

/**
 * A channelId wins: when it is sent but unknown, the sessionId beside it is not tried.
 */
export function requireRoom({ brokerage, input }: Call): Room {
  return findRoom(brokerage, input.text('channelId') ?? input.text('sessionId')) ?? refuse('未找到该直播间', 404);
}

/**
 * The beginning is included and the end is not. A room from 100 to 200 is on air at 100 and at
 * 199, and ended at 200.
 */
export function statusOf({ beginsAt, endsAt }: Live, brokerage: Brokerage) {
  if (brokerage.now() < beginsAt) return COMING;
  return brokerage.now() < endsAt ? ON_AIR : ENDED;
}

/** Of each status, the one nearest to now comes first. */
function listed(call: Call, status?: string) {
  const { brokerage, input } = call;
  const nearest = lowestFirst(inScope(roomsOf(brokerage), call), ({ beginsAt }) =>
    Math.abs(beginsAt - brokerage.now()),
  );
  // The second sort groups by status and relies on ties keeping the order by nearness from the
  // first.
  const records = lowestFirst(nearest, (room) => LIST_ORDER.indexOf(statusOf(room, brokerage)))
    .map((room) => recordOf(room, brokerage))
    .filter((record) => !status || record.status === status);
  return pageOf(records, input);
}

function recordOf(room: Room, brokerage: Brokerage): LiveRoom {
  const { guid, channelId, sessionId, name, description, category, categoryCode, coverImage, agent } = room;
  // Decides fileUrl too: a recording is handed out only once the broadcast has ended.
  const status = statusOf(room, brokerage);
  return {
    ...{ guid, channelId, sessionId, description, category, categoryCode, coverImage, status },
    roomName: name,
    sessionName: name,
    city: room.cityName,
    beginTime: timeText(room.beginsAt),
    fileUrl: status === ENDED ? room.recording.url : undefined,
    orderCount: room.bookings + room.bookedBy.size,
    publisher: agent.name,
    agentGuid: agent.guid,
    accountGuid: agent.accountGuid,
    agentName: agent.name,
    avatar: agent.avatar,
  };
}
