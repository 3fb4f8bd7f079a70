import { pop } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { NewEstate } from '#/core/records/newHome';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { agentOf, type MessagingScene, messagingScene, pass, sentTo } from '#test/messagingScene';
import { EstateConsult, GREETING } from './EstateConsult';

const PROJECT = { name: '云著', totalPrices: 63, areas: '86-114', coverImage: 'cover', propertyTypeDesc: '住宅' };
const LISTED = ['a', 'b', 'c'];

let { api, socket, screens, logIn } = {} as MessagingScene;
beforeEach(async () => {
  ({ api, socket, screens, logIn } = await messagingScene());
  await logIn();
  nimStore.update({ recommendAgentInfo: null });
  api.answer(Path.RECOMMEDN_AGENT_V3, LISTED.map(agentOf));
});

async function open(project: NewEstate | null = PROJECT) {
  const page = { estateGuid: 'project', cityCode: 'route', project: () => project ?? undefined };
  const consult = new EstateConsult(screens.visit('newEstateDetail'), page);
  await consult.agents.reload();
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

const heardBy = (agent: string) =>
  sentTo(agent)
    .map((line) => (line.startsWith('{') ? 'card' : line.replace(GREETING, 'greeting')))
    .join(' ');

test.each([
  ['fromProjectPage', 'card greeting', 'greeting'],
  ['fromBuildings', 'card greeting', 'card greeting'],
  ['fromFactSheet', 'greeting card', 'greeting card'],
] as const)('%s: the first agent hears "%s", the next ones "%s", nobody twice', async (variant, first, later) => {
  expect(await tap(4, (await open())[variant])).toBe('abca');
  expect(LISTED.map(heardBy)).toEqual([first, later, later]);

  nimStore.update({ recommendAgentInfo: agentOf('own') });
  expect(await tap(2, (await open())[variant])).toBe('ownown');
  expect(heardBy('own')).toBe(first);
});

test.each(['fromProjectPage', 'fromBuildings', 'fromFactSheet'] as const)(
  '%s: without the project only the chat opens, and taps during a consult do nothing',
  async (variant) => {
    expect(await tap(1, (await open(null))[variant])).toBe('a');
    expect(heardBy('a')).toBe('');

    const consult = await open();
    void consult[variant]();
    await pass(400);
    expect(await tap(1, consult[variant])).toBe('a');
    expect(heardBy('b')).toBe('');
  },
);

test('the bar consults the appointed agent, with the card that opens the project', async () => {
  nimStore.update({ recommendAgentInfo: agentOf('own') });
  const consult = await open();
  expect(await tap(2, () => consult.fromProjectPage(agentOf('x')))).toBe('xx');
  expect([heardBy('x'), heardBy('own')]).toEqual(['card greeting', '']);
  expect(JSON.parse(sentTo('x')[0] ?? '')).toEqual({
    ...{ title: '云著', price: 63, coverImage: 'cover', guid: 'project', agentGuid: 'agent-x', isEstate: true },
    ...{ buildingSetion: '86-114平', realHouse: true, cityCode: 'route', propertyTypeDesc: '住宅' },
  });
});

test('each question of the blocks goes out once, the first behind a card, also on a slow line', async () => {
  const consult = await open();
  const ask = (question: string) => tap(1, () => consult.ask(agentOf('a'), question, 'chosen'));
  socket.hold('GUID');
  await ask('优惠');
  socket.answer('GUID');
  await socket.heard('GUID')[0]?.answer();
  expect((await ask('优惠')) + (await ask('学校'))).toBe('aa');
  expect(heardBy('a')).toBe('card 优惠 学校');
  expect(sentTo('a')[0]).toContain('"cityCode":"chosen"');
});

test('on the fact sheet a failed binding leaves the recommended agent unconsulted', async () => {
  nimStore.update({ recommendAgentInfo: agentOf('own') });
  const consult = await open();
  const BINDINGS = [Path.ADD_AGENT_CUSTOMER, Path.AND_AGENT_CUSTOMER];
  for (const path of BINDINGS) api.refuse(path);
  expect(await tap(1, consult.fromFactSheet)).toBe('');
  for (const path of BINDINGS) api.answer(path, true);
  expect(await tap(1, consult.fromFactSheet)).toBe('own');
  expect(heardBy('own')).toBe('greeting card');
});
