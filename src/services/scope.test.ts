/*
 * Checks which company ends up in a request's parameters while cities, agents and logins change.
 * The server holds each company and agent request until a test answers or drops it, so a test
 * decides the order in which answers arrive. What is in force is read back through
 * `setCompanyGuid` and `nimStore`, which is reset before each test.
 */
import { nimStore } from '#/core/nimStore';
import type { CompanyScope } from '#/core/records/city';
import { getCompanyConfig } from '#/core/settings/editions';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { device } from '#/platform/device';
import { openDialogs } from '#/platform/dialogs';
import { type HeldRequest, scriptServer, settle } from '#test/scriptedServer';
import { setCompanyGuid } from './chosenCity';
import { ensureCityCompany, getRecommedAgent, setCompanyByCityCode } from './scope';

const LESHAN = { guid: 'config-1', cityCompanyGuid: 'leshan', headCompanyGuid: 'head', live: true };
/**
 * Without a `cityCompanyGuid` the head company stands in for it, so this city's scope is partner
 * twice.
 */
const CHENGDU = { guid: 'config-2', headCompanyGuid: 'partner', moments: true };
const AGENT = { guid: 'agent', companyGuid: 'branch', headCompanyGuid: 'group' };

let companies: HeldRequest[];
let agents: HeldRequest[];

const logIn = () => nimStore.update({ currentUserInfo: { accountGuid: 'im-1', phone: '13800138000' } });
const scope = (company: string, head: string) => ({
  companyGuid: company,
  headCompanyGuid: head,
  parentCompanyGuid: head,
});

function scoped(params: CompanyScope = {}) {
  setCompanyGuid(params);
  return params;
}

/**
 * Returns once the request is out, not when the call has ended; `done` tells a test whether it
 * has.
 */
async function chooseCity(cityCode: string) {
  const done = jest.fn();
  await settle(() => void setCompanyByCityCode({ cityCode }).then(done));
  return done;
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.restoreAllMocks();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const server = scriptServer();
  companies = server.hold(HttpConfig.LOAD_COMPANY_BY_CITY_CODE);
  agents = server.hold(HttpConfig.GET_AGENT_INFO);
  nimStore.reset();
});

test("requests get no scope before a company is known, then the city's, and never lose their own", async () => {
  expect(scoped()).toEqual({});
  await chooseCity('1');
  await companies[0]?.answer(LESHAN);

  expect(scoped()).toEqual(scope('leshan', 'head'));
  expect(scoped({ companyGuid: 'own' })).toEqual({ companyGuid: 'own' });
});

test('an edition with a company of its own keeps it in every city', () => {
  jest.spyOn(device, 'name').mockReturnValue('Dalvy');
  const { companyGuid } = getCompanyConfig();
  nimStore.update({ cityCompany: { ...LESHAN, companyGuid: 'leshan' } });
  expect(scoped()).toEqual(scope(companyGuid, companyGuid));
});

// City 2 is answered first and city 1 late, yet partner stays. The switches are replaced too:
// `live` goes, while `firstName` outlasts the change.
test('the newest city wins whatever order the answers take, and both calls end', async () => {
  nimStore.update({ companyConfig: { firstName: '乐', live: true } });
  const calls = [await chooseCity('1'), await chooseCity('2')];

  await companies[1]?.answer(CHENGDU);
  await companies[0]?.answer(LESHAN);

  expect(scoped()).toEqual(scope('partner', 'partner'));
  expect(nimStore.companyConfig).toEqual({ firstName: '乐', moments: true });
  for (const done of calls) expect(done).toHaveBeenCalled();
});

// For a logged-in customer, choosing a city ends only after the agent's answer, whose branch and
// group then replace leshan and head. A later null clears the agent but not the company.
test("a customer's requests are about the company of their agent; no agent leaves the company alone", async () => {
  logIn();
  const done = await chooseCity('1');
  await companies[0]?.answer(LESHAN);
  expect(done).not.toHaveBeenCalled();
  await agents[0]?.answer(AGENT);
  expect([scoped(), nimStore.recommendAgentInfo]).toEqual([scope('branch', 'group'), AGENT]);

  await settle(getRecommedAgent);
  await agents[1]?.answer(null);
  expect([scoped(), nimStore.recommendAgentInfo]).toEqual([scope('branch', 'group'), null]);
});

// The caller still gets the agent it asked for; only the store ignores the late answer. In the
// first row the company of city 2 is never answered, so `cityCompany` stays empty there as well.
test.each<[string, () => unknown]>([
  ['another city', () => chooseCity('2')],
  ['a newer question', () => settle(getRecommedAgent)],
  ['a logout', () => nimStore.reset()],
])('an agent overtaken by %s changes nothing', async (_, overtake) => {
  logIn();
  const asked = getRecommedAgent();
  // Lets the agent request go out first, so that there is something to overtake.
  await settle();
  await overtake();

  await agents[0]?.answer(AGENT);

  expect([await asked, nimStore.recommendAgentInfo, nimStore.cityCompany]).toEqual([AGENT, null, {}]);
});

// The step waits behind one toast while the lookup is open. After the drop it runs, and the second
// call runs it again at once: two runs, no toast, still one request.
test('a step that needs the company runs after a failed lookup too, which is not repeated', async () => {
  const step = jest.fn();
  await settle(() => ensureCityCompany('1', step));
  expect([step.mock.calls.length, openDialogs.toasts.length]).toEqual([0, 1]);

  await companies[0]?.drop();
  await ensureCityCompany('1', step);

  expect([step.mock.calls.length, openDialogs.toasts.length, companies.length]).toEqual([2, 0, 1]);
  expect(scoped()).toEqual(scope('', ''));
});

// Leshan's company still fits when city 1 is asked about again in vain, but would be wrong for
// city 2.
test('a failed lookup takes the company of another city away, but not that of the same', async () => {
  await chooseCity('1');
  await companies[0]?.answer(LESHAN);
  await chooseCity('1');
  await companies[1]?.drop();
  expect(scoped()).toEqual(scope('leshan', 'head'));

  await chooseCity('2');
  await companies[2]?.drop();
  expect(scoped().companyGuid).toBeFalsy();
});
