/*
 * Tests the operations for agents, bindings and shops by calling them as a guest or as a logged-in
 * customer. What to expect is mostly worked out from marketOf of the same running brokerage or
 * from a second, wider query, not written down as fixed values, so the tests hold when the seed
 * changes. Customers log in by mobile number, and a second number serves to show that one
 * customer's state does not leak into another's.
 */
import type { Agent, BoundAgent, Department } from '#/core/records/agent';
import type { MainEstateHouse } from '#/core/records/house';
import { caller, localBrokerage } from '#test/localBrokerage';
import type { Page } from '../api/paging';
import { marketOf } from '../market';
import type { StaffAgent } from '../seed/agents/agents';
import type { Shop } from '../seed/agents/shops';
import { type Company, DALVY, HALVERN } from '../seed/companies';
import type { House } from '../seed/houses/house';

const { guest, logIn, origin, brokerage } = localBrokerage();
/**
 * Whole lists are compared below, so the queries ask for everything on one page instead of the
 * first few rows.
 */
const IN_CITY = { cityCode: HALVERN.city.code, itemsPerPage: -1 };

/**
 * The cast promises two agents for each company without checking it. With fewer, the destructuring
 * below would yield undefined.
 */
const staffOf = ({ guid }: Company) =>
  marketOf(brokerage()).agents.filter(({ companyGuid }) => companyGuid === guid) as [StaffAgent, StaffAgent];

describe('agents', () => {
  const find = async (query: object, by = guest) =>
    (await by.get<Page<StaffAgent>>('/auth/realhouse/agent/find', { ...IN_CITY, ...query })).data.records;

  test("the list holds a city's own staff in the order asked for, and none for another edition", async () => {
    const scores = staffOf(HALVERN).map(({ score }) => score);
    // Scores are compared and not guids, because agents with equal scores may come in either
    // order.
    expect((await find({ sort: 2 })).map(({ score }) => score)).toEqual(scores.toSorted((a, b) => b - a));
    // The query still names Halvern's city while the header names Dalvy's edition. The two scopes
    // share no agent, so the list must be empty.
    expect(await find({}, caller(origin, { 'USER-MODE': DALVY.ownEdition ?? '' }))).toEqual([]);
  });

  test("a house recommends its own agent first, then that shop's", async () => {
    const [{ guid, agent }] = marketOf(brokerage()).houses as [House];
    const path = '/real/customer/realhouse/agent/recommendV3';
    const { data } = await guest.post<Agent[]>(path, { houseGuid: guid, limitCount: 2 });
    // Matching against an array checks its length too, so this also proves that limitCount is
    // obeyed.
    expect(data).toMatchObject([{ guid: agent.guid }, { departmentGuid: agent.departmentGuid }]);
  });

  test('following twice counts once, and only for that customer', async () => {
    const [customer, other] = await Promise.all([logIn('13900000001'), logIn('13900000002')]);
    const [{ guid: agentGuid }] = staffOf(HALVERN);
    const followed = async (by = customer) => (await by.get<Page<Agent>>('/real/agent/attention/page')).data.total;

    await customer.post('/real/agent/attention', { agentGuid });
    await customer.post('/real/agent/attention', { agentGuid });
    expect([await followed(), await followed(other)]).toEqual([1, 0]);
    await customer.post('/real/agent/attention/cancel', { agentGuid });
    expect(await followed()).toBe(0);
  });

  test('a promotion code binds one agent a city, until the binding is ended', async () => {
    const customer = await logIn('13900000001');
    const [first, second] = staffOf(HALVERN);
    const [elsewhere] = staffOf(DALVY);
    // A refused code comes back as an answer with a code other than 0, so success is read from the
    // answer and nothing has to be caught.
    const bind = async (invitedCode: string) =>
      (await customer.post('/auth/agentPromoCode', { invitedCode })).code === 0;
    const recommendedIn = async ({ city }: Company) =>
      (await customer.get<Agent | null>('/auth/customer/recommendAgentDetail', { cityCode: city.code })).data?.guid;

    expect(await bind('no such code')).toBe(false);
    expect(await bind(first.promoCode)).toBe(true);
    // Refused because the first agent already holds this city. The next code passes, as its agent
    // works in another one.
    expect(await bind(second.promoCode)).toBe(false);
    expect(await bind(elsewhere.promoCode)).toBe(true);
    expect([await recommendedIn(HALVERN), await recommendedIn(DALVY)]).toEqual([first.guid, elsewhere.guid]);

    await customer.post('/auth/customer/removeRecommendAgent', { agentGuid: first.guid });
    const { records } = (await customer.get<Page<BoundAgent>>('/auth/customer/recommend')).data;
    expect(records).toMatchObject([{ agentGuid: elsewhere.guid }]);
    // The code that was refused above now passes, which shows that ending the binding freed the
    // city.
    expect(await bind(second.promoCode)).toBe(true);
  });
});

describe('shops', () => {
  const firstShop = () => marketOf(brokerage()).shops[0] as Shop;
  const around = async (query: object) =>
    (await guest.get<Required<Department>[]>('/auth/department/neighborhood', { ...IN_CITY, ...query })).data;

  test('those within reach come nearest first; one asked for by name is found however far', async () => {
    // The shop's own position is sent as the customer's, so this shop must come first, at distance
    // 0.
    const { guid, lng, lat } = firstShop();
    const near = await around({ lng, lat, distance: 3000 });
    const all = await around({ lng, lat, distance: 1e6 });
    expect(near[0]).toMatchObject({ guid, distant: 0 });
    // The near list has to equal the wide one cut at 3000 and sorted, which checks reach and order
    // together.
    expect(near).toEqual(all.filter(({ distant }) => distant <= 3000).toSorted((a, b) => a.distant - b.distant));

    const farthest = all.at(-1);
    // Makes sure that the farthest shop really lies out of reach. Otherwise finding it by name in
    // the next step would prove nothing.
    expect(near).not.toContainEqual(farthest);
    expect(await around({ lng, lat, distance: 3000, departmenName: farthest?.name })).toEqual([farthest]);
  });

  test('a main estate counts as many houses as its sale list has', async () => {
    const query = { departmentGuid: firstShop().guid };
    // Should the nested list come back empty, house?.count is undefined and the comparison below
    // fails instead of passing by accident.
    const house = (await guest.get<MainEstateHouse[][]>('/house/deal/mainEstate', query)).data[0]?.[0];
    const onSale = { estateGuid: house?.estateGuid, tradeType: 2 };
    expect((await guest.post<Page<House>>('/real/customer/realhouse/page/v2', onSale)).data.total).toBe(house?.count);
  });
});
