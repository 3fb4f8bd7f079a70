/*
 * Runs the two list models against a scripted server and checks which houses they show, what they
 * offer for each and what an upgrade sends. One set of houses serves most cases, and a test that
 * needs others replaces the server's answer before it opens a page. `ownList` and `serviceList`
 * open a page and wait for its first load.
 */
import { pop, push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { OwnerHouse } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { pass, settle } from '#test/scriptedServer';
import { type OwnerScene, ownerScene } from '../owner.fixture';
import { loadOwnHouses, whyNone } from '../ownHouses';
import { type CardAction, CitySaleHouseListModel } from './CitySaleHouseList.model';
import { MyBusinessListModel } from './MyBusinessList.model';

/**
 * `fields` is spread last, so a case can replace the company, as 'foreign' does.
 */
const house = (guid: string, houseId: number, fields: OwnerHouse) => ({
  guid,
  houseId,
  headCompanyGuid: 'ours',
  ...fields,
});
/**
 * One house for each reason to be shown or hidden: its trade type, its company, or a `status` that
 * takes it off offer.
 */
const HOUSES = [
  house('sale', 1, { tradeType: 2 }),
  house('rent', 2, { tradeType: 1 }),
  house('both', 3, { tradeType: 3 }),
  house('foreign', 4, { tradeType: 2, headCompanyGuid: 'theirs' }),
  house('down', 5, { tradeType: 2, status: 1, headCompanyGuid: 'theirs' }),
];
/** The company there has not said that it offers anything. */
const ELSEWHERE = { cityCode: '156510100' };
const guids = (houses: OwnerHouse[] = []) => houses.map(({ guid }) => guid);
const texts = (actions: CardAction[]) => actions.map(([text]) => text);
let scene: OwnerScene;

beforeEach(() => {
  scene = ownerScene();
  const companyConfig = { unitedSell: true, goodRoomSwitch: true, welfareSwitch: true };
  // This is the chosen city, and the cases that filter by city pass the same code.
  nimStore.update({ companyConfig, companyCityCode: '156511100' });
  scene.server.answer(HttpConfig.CUSTOMER_OWNER_HOUSE_V2, HOUSES);
});

async function ownList(params: RouteParams['myBusinessList']) {
  const page = new MyBusinessListModel(scene.screens.visit('myBusinessList'), params);
  // The model starts loading in `visit.after(0)`, so the timer must run before there is anything
  // to check.
  await pass(0);
  return page;
}

async function serviceList(type?: number, cityCode?: string) {
  const page = new CitySaleHouseListModel(scene.screens.visit('citySaleHouseList'), { type, cityCode });
  await settle();
  return page;
}

// Without a `tradeType` the page opens on sales, where a house offered both ways counts too. A
// city leaves out 'foreign' but not 'down', since the taken-down tab looks at `status` alone.
test.each([
  [{}, ['sale', 'both', 'foreign']],
  [{ cityCode: '156511100' }, ['sale', 'both']],
  [{ tradeType: 1 }, ['rent', 'both']],
  [{ tradeType: 3, cityCode: '156511100' }, ['down']],
])('opened with %j the owner sees %j', async (params, shown) => {
  expect(guids((await ownList(params)).houses)).toEqual(shown);
});

// Rewards name houses by `houseId` as text, so '1' is 'sale'. The last case shows that the city
// comes first: a rewarded house of another company counts as none listed, not as rewarded.
test.each([
  [[], [], 'unlisted'],
  [['down'], [], 'takenDown'],
  [['sale', 'down'], ['1'], 'rewarded'],
  [['foreign'], ['4'], 'unlisted'],
])('of the houses %j with %j rewarded, a coin task finds none: %s', async (own, rewarded, why) => {
  scene.server.answer(
    HttpConfig.CUSTOMER_OWNER_HOUSE_V2,
    HOUSES.filter(({ guid }) => own.includes(guid)),
  );
  scene.server.answer(HttpConfig.COMPLETED_TASK, rewarded);
  const task = { welfareAllowanceType: 3, cityCode: '156511100' };
  expect(whyNone(task, await loadOwnHouses(task))).toBe(why);
});

// The tip needs a single house that is both on offer and of the chosen city's company. In the
// second case 'foreign' fails on the company and 'down' on both.
test.each([
  [['sale', 'down'], true],
  [['foreign', 'down'], false],
])('an owner of the houses %j is told of coins: %s', async (own, isTold) => {
  scene.server.answer(
    HttpConfig.CUSTOMER_OWNER_HOUSE_V2,
    HOUSES.filter(({ guid }) => own.includes(guid)),
  );
  scene.server.answer(HttpConfig.WELFARE_ALLOWANCE_TASK, [{ welfareAllowanceType: 3, totalCount: 1 }]);
  // The store forgets its settings a tick after the last customer.
  await pass(0);
  nimStore.update({ companyConfig: { welfareSwitch: true } });
  expect((await ownList({})).showsCoinTip).toBe(isTold);
});

test('a rewarded house is hidden however late the task list answers, until the tab changes', async () => {
  const tasks = scene.server.hold(HttpConfig.COMPLETED_TASK);
  const page = await ownList({ welfareAllowanceType: 4 });
  // Nothing is shown yet, but nothing is known either, so the page must not claim that all are
  // rewarded.
  expect([page.houses, page.areAllRewarded]).toEqual([[], false]);
  // '3' hides 'both', and the null among the ids hides nothing.
  await tasks[0]?.answer(['3', null]);
  expect(guids(page.houses)).toEqual(['sale', 'foreign']);
  scene.server.answer(HttpConfig.COMPLETED_TASK, ['1', '3', '4']);
  await page.loader.reload();
  expect([page.houses, page.areAllRewarded]).toEqual([[], true]);
  // The change of tab marks this load to be shown whole, so 'both' is back although '3' is still
  // rewarded.
  page.chooseTab(1);
  expect(guids(page.houses)).toEqual(['rent', 'both']);
});

test.each([
  [undefined, {}, ['委托联卖']],
  [8, { unitedSell: true, cancelUnitedSell: true }, ['取消联卖', '查看协议']],
  [2, {}, ['查看周报']],
  [3, {}, ['升级vu好房']],
  [3, { goodHouseUpgrade: true }, ['联系经纪人']],
  [4, {}, ['立即置顶']],
  [1, ELSEWHERE, []],
  [3, ELSEWHERE, []],
  [4, ELSEWHERE, []],
  [4, { houseTop: true }, ['置顶管理']],
])('service %s offers a house with %j: %j', async (type, state, offered) => {
  expect(texts((await serviceList(type)).houseActions(state))).toEqual(offered);
});

// A void agreement offers nothing even though it has a `SignUrl`.
test.each([
  [{ Status: '签约中', SignUrl: 'https://sign' }, ['立即签约', '查看房源']],
  [{ Status: '完结' }, ['查看委托', '查看房源']],
  [{ Status: '作废', SignUrl: 'https://sign' }, []],
])('the agreement %j offers %j', async (contract, offered) => {
  expect(texts((await serviceList(5)).contractActions(contract))).toEqual(offered);
});

test('a rented house has a report alone', async () => {
  expect(guids((await serviceList(2)).houses.value)).toEqual(['sale', 'rent', 'both', 'foreign', 'down']);
  expect(guids((await serviceList(4, '156511100')).houses.value)).toEqual(['sale', 'both']);
});

test('back from a page on which she has changed something, a list has it', async () => {
  // The service list is opened second and lies on top, so the first pop brings it to the front and
  // the second pop the owner's list. Each reloads as it gets there.
  const [own, service] = [await ownList({}), await serviceList(3)];
  scene.server.answer(HttpConfig.CUSTOMER_OWNER_HOUSE_V2, [HOUSES[2]]);
  push('houseDetailEdit');
  await settle(pop);
  await settle(pop);
  expect([guids(own.houses), guids(service.houses.value)]).toEqual([['both'], ['both']]);
});

// In the lost case the upgrade counts as accepted because the house list, asked afterwards, has
// `goodHouseUpgrade` set.
test.each(['answered', 'lost'])(
  'without agents to choose from, an upgrade is asked for once and leads back to its coin task (%s)',
  async (answer) => {
    nimStore.update({ appExtention: { isEnterWelfareAllowanceForGoodHouse: true } });
    scene.server.answer(HttpConfig.GOOD_HOUSE_AGENTS, []);
    scene.server.answer(HttpConfig.CUSTOMER_OWNER_HOUSE_V2, [{ guid: 'sale', goodHouseUpgrade: true }]);
    if (answer === 'lost') scene.server.drop(HttpConfig.UPDATE_GOOD_ROOM);
    else scene.server.answer(HttpConfig.UPDATE_GOOD_ROOM, true);
    // Takes the function out of the first button, so that it can be pressed twice below while a
    // single request is expected.
    const [[, upgrade] = []] = (await serviceList(3)).houseActions({ guid: 'sale' });
    await settle(upgrade);
    await settle(upgrade);
    // As long as the toast shows, after which the coin page is in front.
    await pass(2000);
    expect(scene.bodies(HttpConfig.UPDATE_GOOD_ROOM)).toMatchObject([{ houseGuid: 'sale', cityCode: '156511100' }]);
    expect(scene.screens.front().key).toBe('welfareAllowance');
  },
);
