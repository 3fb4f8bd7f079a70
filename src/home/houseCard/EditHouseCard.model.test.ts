/*
 * Runs the card editor against a server whose answers are held back, so that each test decides
 * when a call is answered, refused or dropped. Loads and saves share one list, and an index into
 * `cardCalls` is the place in that order.
 */
import type { RouteParams } from '#/core/routes';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { CARD_EVENTS, type DemandScene, demandScene, LESHAN } from '#/home/demand/demand.fixture';
import { imSdk } from '#/im/imSdk';
import { toasts } from '#test/dialogs';
import { type HeldRequest, settle } from '#test/scriptedServer';
import { EditHouseCardModel } from './EditHouseCard.model';

jest.mock('#/im/imSdk', () => ({ imSdk: { sendHouseCardText: jest.fn() } }));

/**
 * The stored card says `areas` where the posted form says `area`, and its room is a string.
 */
const STORED = { guid: 'card', minBudget: 60, maxBudget: 9999, houseRoom: ['3'], areas: [2], otherDemand: '要电梯' };

let { screens, heard, posted } = {} as DemandScene;
/** Loads and saves, in the order in which they go out. */
let cardCalls: HeldRequest[];
// The mocked function lives as long as the test file, so its calls are cleared before each test.
beforeEach(() => {
  const scene = demandScene();
  ({ screens, heard, posted } = scene);
  cardCalls = scene.server.hold(Path.HOUSE_CARD);
  jest.mocked(imSdk.sendHouseCardText).mockClear();
});

/**
 * The constructor starts loading by itself; after settling, the first load is waiting as
 * `cardCalls[0]`.
 */
async function open(chat: RouteParams['editHouseCard'] = {}) {
  const params = { cityCode: LESHAN.city_code, houseType: 3, ...chat };
  const editor = new EditHouseCardModel(screens.visit('editHouseCard', params), params);
  await settle();
  return { editor, save: () => settle(() => editor.doSubmit()) };
}

test('a late card fills what the customer has not changed, and is saved once', async () => {
  const { editor, save } = await open();
  editor.demand.updateFrom({ otherDemand: '要安静' });
  await cardCalls[0]?.answer(STORED);
  // Toggling the number 3 takes out the stored '3', hence the empty `houseRoom` in the post.
  editor.demand.multipleControll('houseRoom', 3);
  await save();
  await save();
  await cardCalls[1]?.answer(true);

  expect(posted()).toMatchObject([
    { type: 1, buyTime: 1, minBudget: 60, maxBudget: 9999, houseRoom: [], area: [2], otherDemand: '要安静' },
  ]);
  expect([toasts(), heard, screens.keys()]).toEqual([['找房卡修改成功！'], CARD_EVENTS, ['main']]);
  // One load and one save: the second `save()` sent nothing.
  expect(cardCalls).toHaveLength(2);
});

test('a card that has not loaded is never overwritten', async () => {
  const { editor, save } = await open();
  await cardCalls[0]?.drop();
  editor.demand.updateFrom({ buyTime: 2 });
  // Saving first tries the load again, as call 1. Its refusal stops the save, so nothing is
  // posted.
  await save();
  await cardCalls[1]?.refuse();
  expect(posted()).toEqual([]);

  await save();
  await cardCalls[2]?.answer(STORED);
  expect(posted()).toMatchObject([{ buyTime: 2, minBudget: 60, otherDemand: '要电梯' }]);
});

test('in a city without a card the empty form is saved; a refusal leaves the page as it is', async () => {
  const { save } = await open();
  await cardCalls[0]?.answer(null);
  await save();
  await cardCalls[1]?.refuse();
  expect([toasts(), heard, screens.keys()]).toEqual([['服务器开小差了'], [], ['main', 'editHouseCard']]);
  // A refused save may be repeated, which makes two equal posts.
  await save();
  expect(posted()).toMatchObject(Array(2).fill({ cityCode: LESHAN.city_code, minBudget: '', regionCode: '' }));
});

test("from a chat, the server's card goes to the agent in the customer's own name, after the page has closed", async () => {
  const { editor, save } = await open({ from: 'somebody else', target: 'agent' });
  expect(editor.buttonText).toBe('保存并发送');
  await cardCalls[0]?.answer(STORED);
  await save();
  await cardCalls[1]?.answer(true);
  expect(screens.keys()).toEqual(['main']);

  // `areasDesc` is missing from the first answer, so finding it in the message proves that the
  // card was fetched again after the save.
  const saved = { ...STORED, areasDesc: ['50-70㎡'] };
  await cardCalls[2]?.answer(saved);
  expect(jest.mocked(imSdk.sendHouseCardText).mock.calls).toEqual([['me', 'agent', JSON.stringify(saved)]]);
});
