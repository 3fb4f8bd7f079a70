/*
 * Checks the house card page's model against a scripted server whose card and house requests are
 * held until a test answers, refuses or drops them. Holding them lets a test choose the order in
 * which answers arrive, which is how late replies and failed reloads are played through. Requests
 * are told apart by their position in `cardCalls` and `houses`, so an additional request in the
 * model shifts the indexes that follow.
 */
import { emit } from '#/core/events';
import { nimStore } from '#/core/nimStore';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { CHENGDU, type DemandScene, demandScene, LESHAN } from '#/home/demand/demand.fixture';
import { openDialogs } from '#/platform/dialogs';
import { answerAlert, toasts } from '#test/dialogs';
import { type HeldRequest, settle } from '#test/scriptedServer';
import { CARD_TABS, HouseCardListModel } from './HouseCardList.model';

/**
 * Taken by position, so the order of `CARD_TABS` matters here: buying first, renting second.
 */
const [BUYING, RENTING] = CARD_TABS;
const CARD = { guid: 'card', regionCode: 'centre', houseRoom: [2, 3], minBudget: 60, maxBudget: 90 };
/**
 * The price range asked for when no card sets a budget, as strings because it is compared with the
 * sent query.
 */
const WITHOUT_CARD = { minPice: '0', maxPrice: '999999' };

let { server, screens, heard } = {} as DemandScene;
/**
 * Loading a card and deleting one use the same path, so both kinds of request land in this list in
 * the order they were sent.
 */
let cardCalls: HeldRequest[];
let houses: HeldRequest[];
// Agents are answered at once, under a name made from the region asked for, which shows whether
// the card's region reached that request.
beforeEach(() => {
  ({ server, screens, heard } = demandScene());
  cardCalls = server.hold(Path.HOUSE_CARD);
  houses = server.hold(Path.HOUSE_CARD_HOUSE);
  server.answer(Path.HOUSE_CARD_AGENT, ({ query }) => [{ guid: `agent of ${query.region || 'the city'}` }]);
});

/**
 * Settling lets the requests of the opening go out, so `cardCalls[0]` exists when this returns.
 */
async function open() {
  const page = new HouseCardListModel(screens.visit('houseCardList'));
  await settle();
  return page;
}

test('the card says which houses and agents are asked for, and stays when a reload fails', async () => {
  const page = await open();
  await cardCalls[0]?.answer(CARD);
  expect(toasts()).toEqual(['加载中···']);
  await houses[0]?.answer([{ guid: 'house' }]);
  await settle(() => emit('refreshHouseCard', ''));
  await cardCalls[1]?.drop();
  await houses[1]?.drop();

  // Both house requests must carry the card's wishes: the second follows a failed card reload and
  // still asks for 60 to 90 in the card's region.
  const asked = { cityCode: LESHAN.city_code, tradeType: '2', region: 'centre', room: '2,3' };
  expect(houses.map(({ query }) => query)).toMatchObject(Array(2).fill({ ...asked, minPice: '60', maxPrice: '90' }));
  expect(page).toMatchObject({ card: CARD, house: [{ guid: 'house' }], agent: [{ guid: 'agent of centre' }] });
  expect(toasts()).toEqual([]);
});

test('nothing of the former tab or city stays, or comes late', async () => {
  const page = await open();
  await cardCalls[0]?.answer(CARD);
  await settle(() => page.chooseTab(RENTING));
  await houses[0]?.answer([{ guid: 'for sale' }]);
  expect(page).toMatchObject({ card: undefined, house: [], agent: [] });

  // Request 2 is for rentals in the new city and is answered first. Request 1, for rentals in the
  // former city, comes after it with a card and must change nothing.
  await settle(() => emit('chooseLocationCall', CHENGDU));
  await cardCalls[2]?.answer(null);
  await cardCalls[1]?.answer(CARD);
  expect(page.card).toBeNull();
  expect(houses.slice(1)).toMatchObject([{ query: { ...WITHOUT_CARD, tradeType: '1', cityCode: CHENGDU.city_code } }]);
  page.create();
  expect(screens.front()).toEqual({ key: 'demandHouse', params: { rent: true } });
});

test('only the server can say that there is no card; after a failure the chosen tab asks again', async () => {
  const page = await open();
  await cardCalls[0]?.answer({});
  // The empty answer counts as "no card", not as a failure, so choosing the open tab again sends
  // nothing and the count stays at 1.
  await settle(() => page.chooseTab(BUYING));
  expect([page.card, cardCalls.length]).toEqual([null, 1]);

  // The refusal turns the known "none" back into "unknown". Houses are asked for all the same,
  // with the widest price range, and the same tab now sends request 2.
  await settle(() => emit('refreshHouseCard', ''));
  await cardCalls[1]?.refuse();
  expect(page.card).toBeUndefined();
  expect(houses[1]?.query).toMatchObject(WITHOUT_CARD);
  await settle(() => page.chooseTab(BUYING));
  await cardCalls[2]?.answer(CARD);
  expect(page.card).toEqual(CARD);
});

test('a wish to buy that began among the rentals shows the card that it has made', async () => {
  const page = await open();
  await settle(() => page.chooseTab(RENTING));
  // The event carries the trade type of the new card, which moves the page from renting to buying
  // before it loads.
  await settle(() => emit('refreshHouseCard', BUYING.tradeType));
  await cardCalls.at(-1)?.answer(CARD);
  expect([page.tab, page.card]).toEqual([BUYING, CARD]);
});

test('a card is deleted after one question, and only when the server has done so', async () => {
  const page = await open();
  await cardCalls[0]?.answer(CARD);
  // The second call comes while the question is still open and must not open another.
  await settle(page.remove);
  await settle(page.remove);
  expect(openDialogs.alerts).toHaveLength(1);
  await answerAlert('取消');

  await settle(page.remove);
  await answerAlert('确定');
  // A refusal is an answer, so the card stays, nobody is told, and no further card request is
  // sent: the next deletion is request 2.
  await cardCalls[1]?.refuse();
  expect([page.card, heard, toasts()]).toEqual([CARD, [], ['加载中···', '服务器开小差了']]);

  await settle(page.remove);
  await answerAlert('确定');
  await cardCalls[2]?.answer(true);
  // Request 3 is the reload after the deletion, which finds no card.
  await cardCalls[3]?.answer(null);
  expect(cardCalls[2]).toMatchObject({ method: 'DELETE', query: { guid: 'card' } });
  expect([page.card, heard]).toEqual([null, ['refrenshHomeList', 'refreshIMHouseCard']]);
});

test('the coin tip shows where the card still earns coins, until it has been closed that day', async () => {
  const answerTask = (completeCount: number) =>
    server.answer(Path.WELFARE_ALLOWANCE_TASK, [{ welfareAllowanceType: 11, completeCount, totalCount: 1 }]);
  // One of one done leaves nothing to earn, so no tip shows. That opening must not use up the
  // day's tip, since the next one, with none of one done, still shows it.
  answerTask(1);
  nimStore.update({ companyConfig: { welfareSwitch: true } });
  expect((await open()).isShowCorvelCoinTip).toBe(false);
  answerTask(0);
  const page = await open();
  expect(page.isShowCorvelCoinTip).toBe(true);
  await settle(page.followCoinTip);
  expect(screens.front().key).toBe('welfareAllowance');
  expect((await open()).isShowCorvelCoinTip).toBe(false);
});
