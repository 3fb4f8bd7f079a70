/*
 * Checks which agent serves a customer on the pages of a house, a shop, an estate and a project,
 * and that chat and booking reach that same agent. PAGES hides the differences between the four
 * models behind one Page, so a rule can be run over them in a loop. A test first scripts the
 * answers and the store, then opens a page and lets time pass with `pass`, and only then looks at
 * the agent or counts requests. The later groups drop or hold answers to see who serves her when
 * the network fails.
 */
import { pop, push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { network } from '#/platform/network';
import { ShopDetailsModel } from '../src/agents/premises/listing/ShopDetails.model';
import { EstateDetailModel } from '../src/detail/estate/EstateDetail.model';
import { HouseDetailModel } from '../src/detail/house/HouseDetail.model';
import { NewEstateDetailModel } from '../src/newhome/project/NewEstateDetail.model';
import { agentOf, type MessagingScene, messagingScene, pass, sentTo } from './messagingScene';

/** What a customer can do on a page. The bar calls and consults its `agent`. */
interface Page {
  agent: () => Agent | undefined;
  ask: () => unknown;
  /**
   * Missing where the test has no booking to make; the expected list of bookings is then empty.
   */
  book?: () => unknown;
}
type Opener = (appointAgent?: Agent) => Page;

/**
 * Filled anew before each test. The openers below read `screens` when they are called, so they use
 * the scene of the running test.
 */
let { api, screens, logIn } = {} as MessagingScene;
beforeEach(async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  ({ api, screens, logIn } = await messagingScene());
  await logIn();
  nimStore.update({ currentUserInfo: { ...nimStore.currentUserInfo, phone: '13800138000' } });
  // `came` and `elsewhere` are declared further down; that works because this function runs on a
  // request, long after the module has loaded. The path ends with the guid asked for, which picks
  // the agent.
  api.answer(Path.GET_AGENT_DETAIL, ({ path }) => [came, elsewhere].find(({ guid }) => path.endsWith(guid)));
  api.answer('/real/customer/realhouse/{n}', { guid: 'h', price: 88, companyGuid: 'firm' });
  api.answer(Path.ESTATE_GET_BYUD, { guid: 'h', name: '江山里', companyGuid: 'firm' });
  api.answer(Path.NEW_ESTATE_BASE_INFO, { guid: 'h', name: '云著', companyGuid: 'firm' });
  // The pages do not share one source of offers, so both paths give the same two agents, with 'a'
  // first.
  for (const path of [Path.RECOMMEDN_AGENT_V3, Path.ESTATE_REALHOUSE_RECOMMEND_AGENT])
    api.answer(path, [agentOf('a'), agentOf('b')]);
  api.answer(Path.GET_ORDER_ITEM_NO, 'DK1');
  api.answer(Path.ADD_REAl_HOUSE, 'order');
});

/**
 * An opener creates the model on a fresh visit, which starts its loading. `agent` is a function so
 * that a test reads the present agent and not the one at opening.
 */
const PAGES: Record<string, Opener> = {
  house(appointAgent) {
    const page = new HouseDetailModel(screens.visit('houseDetail'), { guid: 'h', appointAgent });
    const { consults, actions } = page;
    return {
      agent: () => page.agent,
      ask: () => consults.enterMsgChat(),
      book: () => actions.submitAppointment(undefined),
    };
  },
  shop(appointAgent) {
    const page = new ShopDetailsModel(screens.visit('shopDetails'), { guid: 'h', appointAgent });
    return {
      agent: () => page.agent,
      ask: () => page.consults.houseIntroduceProblem('装修怎么样'),
      book: () => page.book(undefined),
    };
  },
  estate(appointAgent) {
    const page = new EstateDetailModel(screens.visit('estateDetail'), { guid: 'h', appointAgent });
    return { agent: () => page.agent, ask: () => page.ask('学校怎么样') };
  },
  project(appointAgent) {
    const page = new NewEstateDetailModel(screens.visit('newEstateDetail'), { estateGuid: 'h', appointAgent });
    return { agent: () => page.agent, ask: () => page.ask('优惠') };
  },
};

/**
 * The homes above belong to 'firm', so `came` fits them and `elsewhere` does not.
 */
const came = { ...agentOf('came'), companyGuid: 'firm' };
const elsewhere = { ...agentOf('elsewhere'), companyGuid: 'other' };
/**
 * Both have the account 'own' and differ in company alone, so a different result between them can
 * come only from the company check.
 */
const [own, stranger] = [{ companyGuid: 'firm' }, { companyGuid: 'other' }].map((of) => ({ ...agentOf('own'), ...of }));

describe.each(Object.entries(PAGES))('everything that is asked for on the page of a %s goes to', (_, open) => {
  // The rows go down the order of precedence: the agent she came with, her own, the first offered.
  // The first two are passed over when their company is not that of the home.
  test.each([
    ['the agent from whose page she came', came, own, 'came'],
    ['where he works for another company, her own', elsewhere, own, 'own'],
    ['else her own', undefined, own, 'own'],
    ['else, where hers is of another company, the first who is offered', undefined, stranger, 'a'],
  ])('%s', async (_case, appointAgent, recommendAgentInfo, expected) => {
    nimStore.update({ recommendAgentInfo });
    // Only the guid is handed over, so the page has to fetch the company before it can accept or
    // refuse him.
    const page = open(appointAgent && { guid: appointAgent.guid });
    await pass(1000);
    expect(page.agent()?.accountGuid).toBe(expected);

    // A login on the page, which may bring another agent, exchanges nobody.
    nimStore.update({ recommendAgentInfo: agentOf('b') });
    page.ask();
    await pass(100);
    expect(screens.front()).toMatchObject({ key: 'msgChat', params: { agentGuid: `agent-${expected}` } });
    page.book?.();
    await pass(100);
    // Looks at the other candidates as well as the expected one, so a message that also went to a
    // second agent fails the test.
    const reached = ['came', 'own', 'a', 'b'].filter((account) => sentTo(account).length > 0);
    const booked = api.requestsTo(Path.ADD_REAl_HOUSE).map(({ body }) => (body as { agentGuid: string }).agentGuid);
    expect([reached, booked]).toEqual([[expected], page.book ? [`agent-${expected}`] : []]);
  });
});

test('in another city her agent there serves her, and nobody is named before he is known', async () => {
  const there = { cityCode: 'there', companyGuid: 'theirs' };
  nimStore.update({ companyCityCode: 'here', recommendAgentInfo: own });
  api.answer('/real/customer/realhouse/{n}', { guid: 'h', price: 88, ...there });
  api.answer(Path.LOAD_COMPANY_BY_CITY_CODE, { headCompanyGuid: 'theirs' });
  // Holds the answer back, which gives the test a moment in which the agent is asked for but not
  // yet known. In that moment the page must name nobody, not even her own agent from 'here'.
  const asked = api.hold(Path.GET_AGENT_INFO);
  const page = PAGES.house?.();
  await pass(1000);
  expect([page?.agent(), asked.map(({ query }) => query.cityCode)]).toEqual([undefined, ['there']]);

  await asked[0]?.answer({ ...agentOf('hers'), ...there });
  expect(page?.agent()?.accountGuid).toBe('hers');
});

describe('after a lost answer about', () => {
  const there = { cityCode: 'there', companyGuid: 'firm', headCompanyGuid: 'head' };
  beforeEach(() => nimStore.update({ companyCityCode: 'here', recommendAgentInfo: own }));

  // The columns after the title are the path that fails, its later answer, the agent she came
  // with, extra fields of the home, and who must serve her. `place` is spread last when the home
  // is scripted, so its company replaces 'firm' where it has one.
  test.each([
    ['the agent whom she came with, her own', '/realhouse/agent/agent-came', came, came, {}, 'own'],
    ['her own in another city, the first who is offered', Path.GET_AGENT_INFO, own, undefined, there, 'a'],
    ["a home's top agent, her own", Path.RECOMMEDN_AGENT_V3, [agentOf('a')], undefined, { houseTopAgent: true }, 'own'],
  ])('%s serves her and stays', async (_, path, answer, appointAgent, place, expected) => {
    api.answer('/real/customer/realhouse/h', { guid: 'h', price: 88, companyGuid: 'firm', ...place });
    api.drop(path);
    const page = PAGES.house?.(appointAgent);
    await pass(1000);
    expect(page?.agent()?.accountGuid).toBe(expected);

    api.answer(path, answer);
    // Going to another screen and back makes the page load again. The count of 2 proves that the
    // lost answer was asked for once more, and the unchanged account proves that its arrival, even
    // with a better match, replaces nobody.
    push('aboutUs');
    pop();
    await pass(1000);
    expect([api.requestsTo(path).length, page?.agent()?.accountGuid]).toEqual([2, expected]);
  });

  // Here the full agent is passed, not just a guid. Each request is rejected at the level of
  // `fetch`, and the real line is restored before she returns to the page.
  test.each(Object.entries(PAGES))('everything, the agent whom she came with serves her (%s)', async (_, open) => {
    const line = globalThis.fetch;
    globalThis.fetch = () => Promise.reject(new TypeError('Network request failed'));
    const page = open(came);
    await pass(1000);
    globalThis.fetch = line;
    push('aboutUs');
    pop();
    await pass(1000);
    expect(page.agent()?.accountGuid).toBe('came');
  });
});

describe('to a guest whom nobody serves yet', () => {
  const OFFERS = [Path.RECOMMEDN_AGENT_V3, Path.ESTATE_REALHOUSE_RECOMMEND_AGENT];
  // Adds up both paths, because a page asks one or the other; 1 therefore means one try, whichever
  // page is open.
  const requests = () => OFFERS.flatMap(api.requestsTo).length;
  beforeEach(() => nimStore.update({ recommendAgentInfo: null }));

  test.each(Object.entries(PAGES))('somebody is named soon after a lost answer (%s)', async (_, open) => {
    OFFERS.map(api.drop);
    const page = open();
    await pass(1000);
    // Proves that the first try is over and lost. The answers are scripted after it, so the name
    // can come only from a second try, made within the next 5 seconds without any action of hers.
    expect([page.agent(), requests()]).toEqual([undefined, 1]);
    for (const path of OFFERS) api.answer(path, [agentOf('a')]);
    await pass(5000);
    expect(page.agent()?.accountGuid).toBe('a');
  });

  // A lost answer leads to one more try, 2 requests in all within a minute. An empty list is a
  // valid reply, so it stays at 1.
  test.each([
    ['on a dead line the page asks once more, no oftener', () => OFFERS.map(api.drop), 2],
    ['that there is nobody is an answer', () => OFFERS.map((path) => api.answer(path, [])), 1],
  ])('%s', async (_, script, expected) => {
    script();
    PAGES.house?.();
    await pass(60_000);
    expect(requests()).toBe(expected);
  });

  test('a second try that hangs does not keep the page from loading him when she comes back to it', async () => {
    OFFERS.map(api.drop);
    const page = PAGES.house?.();
    await pass(1000);
    // The first try was dropped; from here requests hang, which catches the second one. Coming
    // back must start a fresh load instead of waiting for it.
    OFFERS.map(api.hold);
    await pass(5000);
    for (const path of OFFERS) api.answer(path, [agentOf('a')]);
    push('aboutUs');
    pop();
    await pass(1000);
    expect(page?.agent()?.accountGuid).toBe('a');
  });

  test('a phone without a connection makes no second try, which would say so again', async () => {
    OFFERS.map(api.drop);
    PAGES.house?.();
    await pass(1000);
    // Set after the first try has failed, so that the single false meets the check before the
    // second.
    jest.spyOn(network, 'isConnected').mockResolvedValueOnce(false);
    await pass(5000);
    expect(requests()).toBe(1);
  });

  // By the second try both sources answer, so 'came' shows that the retry keeps the order of
  // precedence and does not settle for the first offered.
  test('the agent whom she came with is asked for again, too', async () => {
    [Path.GET_AGENT_DETAIL, ...OFFERS].map(api.drop);
    const page = PAGES.house?.(came);
    await pass(1000);
    api.answer(Path.GET_AGENT_DETAIL, came);
    for (const path of OFFERS) api.answer(path, [agentOf('a')]);
    await pass(5000);
    expect(page?.agent()?.accountGuid).toBe('came');
  });
});
