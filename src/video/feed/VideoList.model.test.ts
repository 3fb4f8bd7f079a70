/*
 * Runs the feed's model against scripted server answers, without drawing anything. beforeEach
 * builds a new scene in which the house list holds h1 to h3; open then makes the model and lets
 * its first requests settle. From there a test turns pages, changes tabs or ends a film, lets time
 * go by with pass, and reads the requests, toasts and screens that result. Answers can be held
 * back and given later, which is how cases that depend on the order of arrival are reached.
 */
import { pop } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { agentOf, pass, sentTo } from '#test/messagingScene';
import { guidsOf, type VideoScene, videoScene, videos } from '../video.fixture';
import { NEARBY, RECOMMENDED, SAME_ESTATE } from './FeedVideos';
import { VideoListModel } from './VideoList.model';

jest.mock('#/services/position', () => ({ findMe: async () => ({ lat: 29.5, lng: 103.7 }) }));

const { RECOMMEND_ESTATE_VIDEO: LIST, NEAR_BY_VIDEO: NEAR, COMMENT_LIST, BROWSE_NUMBER } = HttpConfig;
const HOUSE = '/real/customer/realhouse/h{n}';

let { api, screens, logIn } = {} as VideoScene;
beforeEach(async () => {
  ({ api, screens, logIn } = await videoScene());
  api.answer(LIST, videos(1, 3));
});

/**
 * pass(0) lets the answers that are ready come in, so a test gets a feed that has begun; an answer
 * on hold is still out at that point.
 */
async function open(params: RouteParams['videoList'] = {}) {
  const feed = new VideoListModel(screens.visit('videoList', params), params);
  await pass(0);
  return feed;
}

const posts = (path: string) => api.requestsTo(path).flatMap(({ method, body }) => (method === 'POST' ? [body] : []));

describe('the lists', () => {
  test('the house of the opening stands first even when it comes late, and only in that list', async () => {
    const house = api.hold(HOUSE);
    api.answer(HttpConfig.POST_AGENT_DETAIL, agentOf('b'));
    const feed = await open({ houseGuid: 'h2' });
    // With h2 still on its way the list reads h1 h3, so page 1 is h3. When h2 arrives and goes in
    // front, h3 moves to place 2 and stays current, because the turn is remembered by guid.
    feed.turnTo(1);
    await house[0]?.answer({ ...videos(2, 2)[0], sellEmployee: 'agent-b' });
    expect(posts(HttpConfig.POST_AGENT_DETAIL)).toEqual([['', 'agent-b']]);
    expect([guidsOf(feed.list.videos), feed.shareHouse?.guid]).toEqual(['h2 h1 h3', 'h3']);

    feed.handleTab(SAME_ESTATE);
    feed.handleTab(NEARBY);
    await pass(0);
    expect(api.requestsTo(LIST).at(-1)?.query).toMatchObject({ estateGuid: 'e1', sort: '0', page: '1' });
    expect([guidsOf(feed.list.videos), feed.current]).toEqual(['h1 h2 h3', 0]);
  });

  // Each empty tab shows its toast and moves on within two seconds: from the tab of the opening to
  // the nearby videos, then to the recommended ones, then to the main screen.
  test('a tab without videos leads to the next, and the last one out of the feed', async () => {
    api.answer(LIST, []);
    api.answer(NEAR, []);
    const feed = await open({ estateGuid: 'e1', currentType: 0 });
    expect([feed.list.paging.isLoaded, toasts()]).toEqual([true, ['即将前往视频']]);
    await pass(2000);
    expect(api.requestsTo(NEAR)[0]?.query).toMatchObject({ lat: '29.5', estateGuid: '', tradeType: '2' });
    await pass(2000);
    expect([feed.list.currentType, toasts()]).toEqual([RECOMMENDED, ['暂无房源视频!']]);
    await pass(2000);
    expect(screens.keys()).toEqual(['main']);
  });

  test('choosing another tab calls off what a toast has announced', async () => {
    api.answer(LIST, []);
    api.answer(NEAR, videos(1, 2));
    const feed = await open();
    expect(toasts()).toEqual(['暂无房源视频!']);
    feed.handleTab(NEARBY);
    // Three seconds outlast the two after which an empty last tab closes the feed, so a step not
    // called off would show here.
    await pass(3000);
    expect([screens.front().key, guidsOf(feed.list.videos)]).toEqual(['videoList', 'h1 h2']);
  });

  test('a failed later page is asked for again, and an empty one only ends the list', async () => {
    api.answer(NEAR, videos(1, 10));
    const feed = await open();
    feed.handleTab(NEARBY);
    await pass(0);
    // Ten videos with a look-ahead of 4 make page 6 the first to ask for more, since 6 >= 10 - 4.
    // Page 5 asks for nothing, 6 asks for the second page and loses it, 7 asks for it again and
    // gets nothing in it, and 8 asks no more because the list has ended.
    for (const [page, script] of [[5], [6, api.drop], [7, api.answer], [8]] as const) {
      script?.(NEAR);
      feed.turnTo(page);
      await pass(3000);
    }
    expect(api.requestsTo(NEAR).map(({ query }) => query.page)).toEqual(['1', '2', '2']);
    expect([feed.list.currentType, feed.shareHouse?.guid]).toEqual([NEARBY, 'h9']);
  });
});

describe('playing', () => {
  test.each([
    ['leads to the next video', 0, () => {}, 'h2'],
    ['starts it again once the customer has opened its panel', 0, (feed) => feed.recommended.open(), 'h1'],
    ['of the last leads to the next tab', 2, () => {}, 'h7'],
    ['of the last starts it again under a panel', 2, (feed) => feed.recommended.open(), 'h3'],
  ] as [string, number, (feed: VideoListModel) => void, string][])('the end %s', async (_, page, act, next) => {
    api.answer(NEAR, videos(7, 8));
    const feed = await open({ estateGuid: 'e1', currentType: 0 });
    // The turn comes before act, because a video that begins clears isRepeat and would undo what
    // opening the panel has set.
    feed.turnTo(page);
    act(feed);
    feed.onEnd();
    await pass(0);
    expect(feed.shareHouse?.guid).toBe(next);
  });

  test('only a video that stays for five seconds is counted and logged', async () => {
    await logIn();
    const feed = await open();
    await pass(4900);
    // The 4.9 seconds on h1 fall just short. Counting has to start anew with h2: a timer left
    // running from h1 would fire 100 ms after this turn.
    feed.turnTo(1);
    await pass(5200);
    expect(posts(BROWSE_NUMBER)).toEqual([{ houseGuid: 'h2', agentGuid: '' }]);
    expect(api.requests.map(({ body }) => body)).toContainEqual(
      expect.objectContaining({ actionType: 5, houseGuid: 'h2' }),
    );
  });

  test('a late follow state does not count for the next house', async () => {
    const states = api.hold(HttpConfig.GET_COLLECTION_STATUS);
    const feed = await open();
    feed.turnTo(1);
    await pass(0);
    // The answers come in reverse: false for h2 first, then true for h1, which must not overwrite
    // it.
    await states[1]?.answer(false);
    await states[0]?.answer(true);
    expect([states.length, feed.follows.collection.value]).toEqual([2, false]);
  });

  test('only the customer pauses a film, and no way back plays it on against her', async () => {
    const feed = await open();
    feed.actions.openAgent();
    pop();
    expect(feed.playback.isPaused).toBe(false);
    feed.playback.toggle();
    feed.actions.openMoreVideos();
    pop();
    expect(feed.playback.isPaused).toBe(true);
  });
});

describe('the panels', () => {
  test('a recommended house goes into the chat, and comments stay with their video, also half-written', async () => {
    await logIn();
    const feed = await open();
    feed.recommended.consult({ ...videos(9, 9)[0], agentSimpleInfo: agentOf('b') });
    expect(screens.front()).toMatchObject({ key: 'msgChat', params: { agentGuid: 'agent-b' } });
    await pass(0);
    expect(sentTo('b').map((card) => JSON.parse(card))).toMatchObject([{ guid: 'h9', price: 888_000 }]);

    pop();
    feed.comments.open();
    await pass(0);
    expect(api.requestsTo(COMMENT_LIST)[0]?.query).toMatchObject({ houseGuid: 'h1', agentGuid: 'agent-a' });

    const { comments } = feed;
    const shownAt = (place: number) => {
      // Closing comes first, because opening an open panel changes nothing and the comments would
      // remain with the earlier video.
      comments.close();
      feed.turnTo(place);
      comments.open();
      return comments.comment;
    };
    comments.type('采光');
    expect([shownAt(1), shownAt(0)]).toEqual(['', '采光']);
  });

  test('one comment is under way at a time, and its text goes only after success', async () => {
    await logIn();
    const { comments } = await open();
    comments.open();
    await pass(0);
    // Held only after the list has loaded, so held[0] is the posted comment, held[1] the second
    // attempt and held[2] the refresh that follows success.
    const held = api.hold(COMMENT_LIST);
    comments.type(' nice flat ');
    void comments.onSubmitComment();
    void comments.onSubmitComment();
    await pass(0);
    await held[0]?.refuse(500, '稍后再试');
    expect(held.map(({ body }) => body)).toMatchObject([{ content: 'nice flat' }]);
    expect([comments.comment, comments.message?.text]).toEqual(['nice flat ', '稍后再试']);

    void comments.onSubmitComment();
    await pass(0);
    await held[1]?.answer(true);
    expect([comments.comment, held[2]?.method]).toEqual(['', 'GET']);
  });
});
