/*
 * Checks the model of the room page against a scripted server: the figures it takes from the room,
 * the media it offers, the wait for recommendations and the choice of the agent. The answers are
 * scripted first, because the model starts its requests in its constructor. Then a page is opened,
 * the pending work settles, and the state of the model is read.
 */
import { nimStore } from '#/core/nimStore';
import type { RentRoom } from '#/core/records/house';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openScreens } from '#test/screens';
import { pass, scriptServer, settle } from '#test/scriptedServer';
import { RoomDetailModel } from './RoomDetail.model';

const ROOMS_AGENT = '/auth/realhouse/agent/room';
/**
 * Frozen, so a model that wrote the room's figures into the house would fail here instead of
 * changing the later tests.
 */
const houseData = Object.freeze({
  guid: 'h1',
  buildingArea: 96,
  trueRentPrice: 600,
  rentEmployee: 'letting',
  houseTopAgent: true,
});

let api: ReturnType<typeof scriptServer>;
beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  nimStore.reset();
  api = scriptServer();
  // The agent that comes back carries the last part of the requested path as its guid. Asking for
  // the house's rentEmployee therefore yields an agent called "letting".
  api.answer(HttpConfig.GET_AGENT_DETAIL, ({ path }) => ({ guid: path.split('/').at(-1) }));
});

async function open(roomData: RentRoom = {}) {
  const page = new RoomDetailModel(openScreens().visit('roomDetail'), { roomData, houseData });
  await settle();
  return page;
}

test('area and rents are those of the room, on a copy of the house', async () => {
  // The first payment mode counts: the rent is 850 and not the lower 700 of the second.
  const page = await open({ square: 14, paymentModeList: [{ rentPrice: 850, minRentPrice: 800 }, { rentPrice: 700 }] });
  expect(page.houseAsRoom).toMatchObject({ guid: 'h1', buildingArea: 14, trueRentPrice: 850, trueMinRentPrice: 800 });
  expect(page.house).toBe(houseData);
});

test.each([
  [{ photoList: ['bed', 'hall'], media: 'film' }, ['图片', '直播'], 'bed'],
  [{ media: 'film' }, ['直播'], Constants.DEFAULT_HOUSE],
])('the video of %j stands behind its cover', async (room, tabs, cover) => {
  const { media } = await open(room);
  media.changeType(4);
  expect([media.tabs.map(({ label }) => label), media.imageList]).toEqual([tabs, [{ objUrl: cover }]]);
});

test('the page waits for its recommendations, but shows when they fail', async () => {
  const held = api.hold(HttpConfig.GET_RECOMMEND_HOUSE);
  const page = await open();
  // The request is still held, so the page has settled in everything but this.
  expect(page.show).toBe(false);
  await held[0]?.drop();
  expect([page.show, page.nearby.value]).toEqual([true, undefined]);
});

test.each([
  ["the room's", () => api.answer(ROOMS_AGENT, { guid: 'rooms' }), 'rooms'],
  ["the house's when the room has none", () => api.answer(ROOMS_AGENT, null), 'letting'],
  ["the house's when the lookup fails", () => api.refuse(ROOMS_AGENT), 'letting'],
  ['nobody when both fail', () => [ROOMS_AGENT, HttpConfig.GET_AGENT_DETAIL].map(api.drop), undefined],
])('the agent is %s, unless the customer has their own', async (_, script, guid) => {
  script();
  expect((await open()).agent?.guid).toBe(guid);
  // The customer's own agent wins even though the same answers are still scripted.
  nimStore.update({ recommendAgentInfo: { guid: 'own' } });
  expect((await open()).agent?.guid).toBe('own');
});

test('a guest who was left with nobody when both were lost has somebody soon after', async () => {
  // Set before the page opens, so that the timer of the repeated request is a fake one too.
  jest.useFakeTimers();
  [ROOMS_AGENT, HttpConfig.GET_AGENT_DETAIL].map(api.drop);
  const page = await open();
  api.answer(ROOMS_AGENT, { guid: 'rooms' });
  await pass(5000);
  expect(page.agent?.guid).toBe('rooms');
});
