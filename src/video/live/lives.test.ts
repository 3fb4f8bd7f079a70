/*
 * Runs the models of the live list, the live room, the booking page and the replay against
 * answered, held or dropped requests and a clock that is moved by pass. The tests act on the
 * models and look at their values, the screens, the toasts and the requests sent; no page is
 * drawn. Each starts from a new scene that answers with one room. Held requests let a test choose
 * the order in which answers arrive.
 */
import { createHash } from 'node:crypto';
import { emit } from '#/core/events';
import { pop, push } from '#/core/navigation';
import type { LiveRoomContent } from '#/core/records/video';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { formatDateTime } from '#/services/dates';
import { answerAlert, closeAlerts, toasts } from '#test/dialogs';
import { NOW, pass, sentTo } from '#test/messagingScene';
import { type VideoScene, videoScene } from '../video.fixture';
import { LiveOrderModel } from './booking/LiveOrder.model';
import { PlayBackVideoModel } from './replay/PlayBackVideo.model';
import { LivePlayerModel } from './room/LivePlayer.model';
import { watchAddress } from './room/watchAddress';
import { LIVE_TABS, LiveListModel } from './rooms/LiveList.model';

const DAY = 86_400_000;
const liveRoomDto = { sessionId: 's1', sessionName: '三房专场', agentGuid: 'agent-a', accountGuid: 'a', orderCount: 5 };

let { api, screens, logIn } = {} as VideoScene;
beforeEach(async () => {
  // The outer names are filled anew for each test; offer reads api when called, so it has to come
  // after the scene.
  ({ api, screens, logIn } = await videoScene());
  closeAlerts();
  offer({});
});

function offer(content: LiveRoomContent) {
  // What a test passes comes last, so it may also replace the room itself, as the countdown does
  // to give it a start.
  api.answer(HttpConfig.LIVE_ROOM_HOUSE_LIST, { liveRoomDto, ...content });
}

async function loaded<Model>(model: Model) {
  // The argument has been carried out before the wait begins, so this serves a new model as well
  // as a choice of tab or a pop: act, then let the answers come in.
  await pass(0);
  return model;
}

test('a tab without rooms suggests those of the first, whatever an earlier tab answers late', async () => {
  const lists = api.hold(HttpConfig.LIVE_ROOM_LIST);
  const page = await loaded(new LiveListModel(screens.visit('liveList')));
  await lists[0]?.answer({ records: [{ roomName: '全部' }] });
  for (const tab of LIVE_TABS.slice(1, 3)) await loaded(page.choose(tab));
  // The third tab answers first and the second last; the late room must not show up in the tab now
  // chosen.
  await lists[2]?.answer({ records: [] });
  await lists[1]?.answer({ records: [{ roomName: '直播中' }] });
  expect(lists.map(({ query }) => query.status)).toEqual(['', '1', '0']);
  expect([page.suggests, page.defaultData]).toEqual([true, [{ roomName: '全部' }]]);
});

test('a list that is seen again knows which lives have begun or ended, and keeps its pages', async () => {
  let status = '等待';
  // Page and place make up the id, so the ten rooms of the second page differ from those of the
  // first.
  const rooms = (page = '') => Array.from({ length: 10 }, (_, place) => ({ sessionId: `${page}/${place}`, status }));
  // Once the status has moved on, the tab's own query finds nothing, while the one with an empty
  // status still gives the rooms. Merely loading the tab again would thus lose its twenty rows.
  api.answer(HttpConfig.LIVE_ROOM_LIST, ({ query }) => ({
    records: query.status === '' || status === '等待' ? rooms(query.page) : [],
  }));
  const page = await loaded(new LiveListModel(screens.visit('liveList')));
  await loaded(page.choose(LIVE_TABS[2] ?? page.tab));
  await page.paging.loadMore();
  push('liveOrder', {});
  status = '开播';
  await loaded(pop());
  expect(page.rooms.map((room) => room.status)).toEqual(Array(20).fill('开播'));
  status = '结束';
  await loaded(emit('APP_ACTIVE', {}));
  expect(page.rooms.map((room) => room.status)).toEqual(Array(20).fill('结束'));
});

test('正在直播 says that it could not be loaded, and asks again whenever she comes back to it', async () => {
  api.answer(HttpConfig.LIVE_ROOM_LIST, { records: [{ sessionId: 'coming' }] });
  const page = await loaded(new LiveListModel(screens.visit('liveList')));
  api.drop(HttpConfig.LIVE_ROOM_LIST);
  await loaded(page.choose(LIVE_TABS[1] ?? page.tab));
  expect([page.rooms, page.paging.hasFailed]).toEqual([[], true]);

  // Two rounds, since the first follows a failure and the second a success: coming back has to ask
  // again in both cases.
  for (const sessionId of ['first', 'second']) {
    push('liveOrder', {});
    api.answer(HttpConfig.LIVE_ROOM_LIST, { records: [{ sessionId }] });
    await loaded(pop());
    expect(page.rooms).toEqual([{ sessionId }]);
  }
});

describe('the live room', () => {
  const open = (categoryCode = '2') =>
    loaded(new LivePlayerModel(screens.visit('livePlayer'), { channelId: 7, categoryCode }));

  test('the watch address is signed, and no channel leads out of it', () => {
    const key = Constants.POLYV_SECRETKEY;
    const sign = createHash('md5').update(`${key}c1${key}${NOW}`).digest('hex');
    expect(watchAddress('../7?a', { guid: 'c1', name: '小林?>', avatar: 'http://a/b.png' })).toBe(
      `${HttpConfig.LIVE_WATCH_ROOT}/watch/..%2F7%3Fa?userid=c1&ts=${NOW}&sign=${sign}&nickname=5bCP5p6XPz4&avatar=http://a/b.png`,
    );
    // Percent-encoding leaves dots as they are, so a channel of two dots would still climb out of
    // the path; it gets no address, like an empty one.
    expect([watchAddress('..', {}), watchAddress('', {})]).toEqual([undefined, undefined]);
  });

  // The columns are category, deposit flags, expected deposit rows and expected houses. When both
  // of two estates take deposits, 2 > 2 fails and no houses are left to show; with one of two, 2 >
  // 1 holds. Category 0 belongs to neither list, so both estates are dropped.
  test.each([
    ['2', [true, true], 2, false],
    ['3', [true, false], 1, true],
    ['0', [true, false], 0, false],
  ])('category %s with deposits %p', async (category, deposits, depositRows, hasHouses) => {
    offer({ realHouseEstateDtos: deposits.map((depositActivity) => ({ depositActivity })) });
    const live = await open(category);
    expect([live.depositHouse.length, live.hasHouses]).toEqual([depositRows, hasHouses]);
  });

  test('lists that are none count as empty', async () => {
    // An object and a text come where lists belong; both have to end as no rows.
    api.answer(HttpConfig.LIVE_ROOM_HOUSE_LIST, { liveRoomDto, realHouseEstateDtos: {} });
    api.answer(HttpConfig.LIVE_ROOM_GIFTS_LIST, '维护中');
    const live = await open();
    expect([live.hasHouses, live.gifts]).toEqual([false, []]);
  });

  test('a host who has been followed on another screen is not offered again', async () => {
    await logIn();
    const live = await open();
    live.host.openChat();
    // Changed while the chat is in front, so the room has to ask again on her return to learn of
    // it.
    api.answer(HttpConfig.GET_AGENT_COLLECTION_STATUS, true);
    await loaded(pop());
    live.host.askToClose();
    await answerAlert('取消');
    expect(screens.front().key).toBe('livePlayer');
  });

  test('a double tap gives one gift, and the next need not wait for its answer', async () => {
    await logIn();
    const gifts = api.hold(HttpConfig.GIVE_GIFTS_BY_GUID);
    const live = await open();
    // Three openings with two taps each make three gifts: closing the panel swallows the second
    // tap, and none of the requests has been answered yet.
    for (const guid of ['g1', 'g1', 'g2']) {
      live.open('gifts');
      live.give({ guid });
      live.give({ guid });
      await pass(0);
    }
    expect(gifts.map(({ body }) => body)).toMatchObject([
      { goodsGuid: 'g1' },
      { goodsGuid: 'g1' },
      { goodsGuid: 'g2' },
    ]);
  });

  test('a gift names the live, and the follow at closing outlives the room, unlike the heartbeat', async () => {
    await logIn();
    const live = await open();
    live.open('gifts');
    live.give({ guid: 'g1' });
    await pass(5200);
    live.host.askToClose();
    await answerAlert('确定');
    // Long enough for three more heartbeats of 5200 ms, had the room lived on; the single one
    // expected came before the closing.
    await pass(20_000);

    const posted = (path: string) =>
      api.requestsTo(path).flatMap(({ method, body }) => (method === 'POST' ? [body] : []));
    expect(posted(HttpConfig.GIVE_GIFTS_BY_GUID)).toEqual([{ goodsGuid: 'g1', channelId: '7', sessionId: 's1' }]);
    expect(posted(HttpConfig.UPDATE_ONLINE_TIME)).toEqual([{ channelId: '7' }]);
    expect(posted(HttpConfig.ADD_AGENT_COLLECTION)).toEqual([{ agentGuid: 'agent-a' }]);
    expect(screens.keys()).toEqual(['main']);
  });
});

describe('the booking page', () => {
  test('counts down, and leads into the live once the host has begun', async () => {
    const beginTime = formatDateTime(new Date(NOW + 2 * DAY), 'yyyy-MM-dd hh:mm:ss');
    offer({ liveRoomDto: { ...liveRoomDto, beginTime } });
    const page = await loaded(new LiveOrderModel(screens.visit('liveOrder'), { channelId: 7 }));
    expect(page.showTime).toBe('1天23:59:59');
    await pass(2 * DAY - 2000);
    expect(page.showTime).toBe('00:00:01');
    await pass(3000);
    expect([page.showTime, screens.front().key]).toEqual(['主播还在赶来的路上', 'liveOrder']);

    const live = { ...liveRoomDto, status: '开播', channelId: '7', categoryCode: 1 };
    // The next look, within ten seconds, finds this live. It takes the place of the booking page,
    // and its own channel and category become the params of the route.
    api.answer(HttpConfig.LIVE_ROOM_LIST, { records: [live] });
    await pass(10_000);
    expect(screens.keys()).toEqual(['main', 'livePlayer']);
    expect(screens.front().params).toEqual({ channelId: '7', categoryCode: 1 });
  });

  test('a booking shows at once, outlasts a late state, and goes back when it is refused', async () => {
    await logIn();
    const [states, bookings] = [api.hold(HttpConfig.LIVE_ROOM_ORDER_GET), api.hold(HttpConfig.LIVE_ROOM_ORDER_ADD)];
    const page = await loaded(new LiveOrderModel(screens.visit('liveOrder'), { channelId: 7 }));
    void page.book();
    void page.book();
    await pass(0);
    // The question sent on loading is answered with false after she has booked; the newer state
    // has to win.
    await states[0]?.answer(false);
    expect([bookings.length, page.isAtt.value, page.bookingLine]).toEqual([1, true, '1006人已预约']);

    await bookings[0]?.refuse(500, '直播已结束');
    expect([page.isAtt.value, page.bookingLine, toasts()]).toEqual([false, '1005人已预约', ['直播已结束']]);
  });
});

describe('a question to the host of a replay', () => {
  async function ask() {
    await logIn();
    const replay = await loaded(new PlayBackVideoModel(screens.visit('playBackVideo'), { sessionId: 's1' }));
    replay.type('还在卖吗');
    void replay.ask();
    // Asking twice sends one question, because the first has emptied the field.
    void replay.ask();
    await pass(11_000);
    return replay;
  }

  test('opens the chat, with the greeting before it', async () => {
    const replay = await ask();
    expect(sentTo('a')).toEqual(['我正在观看回播《三房专场》，有问题想咨询', '还在卖吗']);
    expect([screens.front().key, replay.textMsg]).toEqual(['msgChat', '']);
  });
});
