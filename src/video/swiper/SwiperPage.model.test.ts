/*
 * Drives a `SwiperPageModel` through a scene with prepared answers from the server. Each test
 * starts with a first feed of two houses unless it sets another answer, and `pass(0)` lets the
 * requests under way settle before anything is checked.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { pass, sentTo } from '#test/messagingScene';
import { guidsOf, type VideoScene, videoScene, videos } from '../video.fixture';
import { SwiperPageModel } from './SwiperPage.model';

const { HOUSE_RECOMMEND: FIRST, HOUSE_RECOMMEND_MORE: FURTHER } = HttpConfig;

let { api, screens, logIn } = {} as VideoScene;
beforeEach(async () => {
  ({ api, screens, logIn } = await videoScene());
  api.answer(FIRST, videos(1, 2));
});

async function open() {
  const page = new SwiperPageModel(screens.visit('swiperPage'));
  await pass(0);
  return page;
}

test('the further feed goes on where the first runs dry, and never ends', async () => {
  // Ten houses are a full page, one is a short page and marks the feed as dry. The further feed is
  // then asked for page 2 in the same load, and its house 11 is dropped as known.
  api.answer(FIRST, ({ query }) => (query.page === '1' ? videos(1, 10) : videos(11, 11)));
  api.answer(FURTHER, videos(11, 12));
  const page = await open();
  // Index 7 of 10 is the first to ask for more, as 10 - 3 = 7.
  for (const house of [7, 11]) {
    page.turnTo(house);
    await pass(0);
  }
  expect(guidsOf(page.houses.data)).toBe(guidsOf(videos(1, 12)));
  expect(api.requestsTo(FURTHER).map(({ query }) => query.page)).toEqual(['2', '3']);
});

test('a guest is asked to log in, and a refused follow flips back', async () => {
  // Held back, so that the flipped value can be seen before the refusal.
  const follows = api.hold(HttpConfig.ADD_COLLECTION);
  const page = await open();
  page.toggleFollow();
  expect(screens.front().key).toBe('otherMobileLogin');

  await logIn();
  page.toggleFollow();
  await pass(0);
  expect(page.collection.value).toBe(true);
  await follows.find(({ method }) => method === 'POST')?.refuse();
  expect(page.collection.value).toBe(false);
});

test('the chat gets one card, and is not told to ask the pages below for theirs', async () => {
  await logIn();
  const page = await open();
  page.goChat();
  page.goChat();
  await pass(0);
  expect(sentTo('a').map((card) => JSON.parse(card).guid)).toEqual(['h1']);
  expect(screens.front()).toEqual({ key: 'msgChat', params: { agentGuid: 'agent-a', houseInfo: { guid: 'h1' } } });
});
