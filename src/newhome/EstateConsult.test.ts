/*
 * Runs `EstateConsult` against a staged messaging scene and checks which agent's chat opens and
 * what that agent is sent. `open` builds the page's consult with its agents loaded, `tap` presses
 * and returns from the chat, and `heardBy` condenses the sent lines into words that can be
 * compared. The scene must be logged in and the agent list answered before `open` is called.
 */
import { pop } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { NewEstate } from '#/core/records/newHome';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { agentOf, type MessagingScene, messagingScene, pass, sentTo } from '#test/messagingScene';
import { EstateConsult, GREETING } from './EstateConsult';

const PROJECT = { name: '云著', totalPrices: 63, areas: '86-114', coverImage: 'cover', propertyTypeDesc: '住宅' };
const LISTED = ['a', 'b', 'c'];

let { api, screens, logIn } = {} as MessagingScene;
beforeEach(async () => {
  ({ api, screens, logIn } = await messagingScene());
  await logIn();
  // With no recommended agent in the store, the choice falls to the first of `LISTED`, unless a
  // test sets one.
  nimStore.update({ recommendAgentInfo: null });
  api.answer(Path.RECOMMEDN_AGENT_V3, LISTED.map(agentOf));
});

/**
 * `null` stands for a missing project, because passing `undefined` would bring in the default
 * `PROJECT`.
 */
async function open(project: NewEstate | null = PROJECT, appointAgent?: Agent) {
  const page = { estateGuid: 'project', cityCode: 'route', project: () => project ?? undefined, appointAgent };
  const consult = new EstateConsult(screens.visit('newEstateDetail'), page);
  // Awaited so that the page has its agents before the first tap; without an agent `ask` does
  // nothing.
  await consult.agents.offered.reload();
  return consult;
}

/** Taps so often, coming back each time, and gives whose chats opened. */
async function tap(times: number, run: () => unknown): Promise<string> {
  const chats: unknown[] = [];
  for (let turn = 0; turn < times; turn++) {
    run();
    await pass(1100);
    if (screens.front().key !== 'msgChat') continue;
    chats.push((screens.front().params as { agentGuid: string }).agentGuid.replace('agent-', ''));
    pop();
  }
  return chats.join('');
}

/**
 * A card is sent as JSON and is known by its leading brace. Questions other than the greeting stay
 * as they are.
 */
const heardBy = (agent: string) =>
  sentTo(agent)
    .map((line) => (line.startsWith('{') ? 'card' : line.replace(GREETING, 'greeting')))
    .join(' ');

// Both taps use one consult: the chat opens twice, but card and greeting are sent once. The second
// half shows the precedence: "own" from the store goes before the list, and the appointed "x" goes
// before "own", which is still in the store then.
test('the project goes to the agent who stands first, and is not greeted with twice', async () => {
  expect(await tap(2, (await open()).greet)).toBe('aa');
  expect(LISTED.map(heardBy)).toEqual(['card greeting', '', '']);
  nimStore.update({ recommendAgentInfo: agentOf('own') });
  expect(await tap(1, (await open()).greet)).toBe('own');
  expect(await tap(1, (await open(PROJECT, agentOf('x'))).greet)).toBe('x');
  expect(['own', 'x'].map(heardBy)).toEqual(['card greeting', 'card greeting']);
  // The first line sent is the card. Its `guid` and `cityCode` come from the page, not from the
  // project, and 63 and "86-114" arrive as `price` and `buildingSetion`.
  expect(JSON.parse(sentTo('x')[0] ?? '')).toEqual({
    ...{ title: '云著', price: 63, coverImage: 'cover', guid: 'project', agentGuid: 'agent-x', isEstate: true },
    ...{ buildingSetion: '86-114平', realHouse: true, cityCode: 'route', propertyTypeDesc: '住宅' },
  });
});

test('without the project only the chat opens', async () => {
  expect(await tap(1, (await open(null)).greet)).toBe('a');
  expect(heardBy('a')).toBe('');
});

test('each question of the blocks goes out once, behind one card', async () => {
  const consult = await open();
  // The city handed to `ask` replaces the page's "route" in the card.
  for (const question of ['优惠', '优惠', '学校']) await tap(1, () => consult.ask(question, 'chosen'));
  expect(heardBy('a')).toBe('card 优惠 学校');
  expect(sentTo('a')[0]).toContain('"cityCode":"chosen"');
});
