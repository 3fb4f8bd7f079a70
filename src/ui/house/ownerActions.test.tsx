/*
 * Checks what an owner can do for a house, from the sheet's options to the request, screen, alert
 * or callback that follows a choice. The helpers open the sheet through `offerPromotions` and pick
 * an option by its label, while a scripted server supplies the replies. The mocks, dialogs and
 * store are shared by the tests and set up again before each. The last group draws the owner's
 * card itself, to see the reason for a house being down both on the card and after a tap.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { nimStore } from '#/core/nimStore';
import type { OwnerHouse } from '#/core/records/owner';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openDialogs, removeLoading } from '#/platform/dialogs';
import { answerAlert, closeAlerts, toasts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { offerPromotions } from './ownerActions';
import { OwnerHouseItem } from './ownerKit';

/**
 * `houseId` and `guid` differ, so an expectation shows which of them a screen or request was
 * given.
 */
const house: OwnerHouse = { guid: 'h1', houseId: 7, tradeType: 2, headCompanyGuid: 'head' };
const agent = { guid: 'a1', name: '周雨桐' };
const callback = jest.fn();
const setData = jest.fn();
let server: ReturnType<typeof scriptServer>;
let screens: ReturnType<typeof openScreens>;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  server = scriptServer();
  screens = openScreens();
  // All three services are switched on for the default city. A case that wants fewer has to name
  // another city.
  const companyConfig = { unitedSell: true, goodRoomSwitch: true, welfareSwitch: true };
  nimStore.update({ companyCityCode: Constants.DEFAULT_CITY_CODE, companyConfig });
  removeLoading();
  closeAlerts();
  // Dialogs outlive a test. The index -1 belongs to no option, so a sheet left over from the test
  // before is dismissed without starting a promotion.
  openDialogs.sheets[0]?.choose(-1);
});

/**
 * The sheet appears only after the services of the house's city are known, hence the wait before
 * it is read.
 */
async function openSheet(more?: OwnerHouse) {
  await offerPromotions({
    item: { ...house, ...more },
    callback,
    setData,
  });
  return openDialogs.sheets[0];
}

async function choose(option: string, more?: OwnerHouse) {
  const sheet = await openSheet(more);
  // A label that is not on the sheet gives -1 and starts nothing, so a misspelt option shows up as
  // a missing effect. `settle` lets the requests that follow finish.
  await settle(() => sheet?.choose(sheet.options.indexOf(option)));
}

test.each([
  [{ tradeType: 1 }, []],
  [{ cityCode: '156510100' }, ['升级vu好房', '业主周报', '联系经纪人']],
  [{ unitedSell: true, houseTop: true }, ['查看协议', '升级vu好房', '置顶管理', '业主周报', '联系经纪人']],
  [{ goodHouseUpgrade: true }, ['委托联卖', '立即置顶', '业主周报', '联系经纪人']],
])('the sheet for a house with %j', async (more, options) => {
  // Matters to the case with another city. Its settings have the good-room switch alone, so
  // neither the joint sale nor a place at the top is offered there.
  server.answer(HttpConfig.LOAD_COMPANY_BY_CITY_CODE, { guid: 'settings', goodRoomSwitch: true });
  expect((await openSheet(more))?.options).toEqual(['证件上传', '房图上传', '房东自荐', ...options]);
});

// The parameter is called `houseGuid` on several screens but does not hold the same thing:
// uploading and editing get the number 7, the weekly report gets 'h1'.
test.each([
  ['证件上传', 'uploadCertificate', { houseGuid: 7 }],
  ['房东自荐', 'houseDetailEdit', { houseGuid: 7, isCustomerEdit: false, isRecommend: true }],
  ['业主周报', 'dynamicHouse', { houseGuid: 'h1' }],
  ['立即置顶', 'houseSetToTop', { house }],
])('%s names the house as its screen knows it', async (option, key, params) => {
  await choose(option);
  expect(screens.front()).toEqual({ key, params });
});

describe('the joint sale', () => {
  test('begins with the choice of an agent', async () => {
    // The step in the reply decides the way on: 1 leads to the choice of an agent, 2 to the
    // agreement.
    server.answer(HttpConfig.LOAD_SIGN_CONTRACT, { step: 1 });
    server.answer(HttpConfig.UNITED_SELL_AGENT, [agent]);
    await choose('委托联卖');
    // The last request is the one for agents, which comes after the contract was asked for.
    expect(server.requests.at(-1)?.query).toMatchObject({ houseGuid: 'h1', cityCode: Constants.DEFAULT_CITY_CODE });
    expect(setData).toHaveBeenCalledWith({ agentList: [agent], showSelectAgent: true, current: house });
    expect(toasts()).toEqual([]);
  });

  test('goes on with an agreement that exists', async () => {
    server.answer(HttpConfig.LOAD_SIGN_CONTRACT, { step: 2, signUrl: 'u', agentGuid: 'a1', contractId: 9 });
    await choose('委托联卖');
    // Two keys change their case on the way: the reply's `contractId` becomes `ContractId`, and
    // the house's guid goes in as `HouseGuid`.
    expect(screens.front().params).toEqual({ signUrl: 'u', agentGuid: 'a1', ContractId: 9, HouseGuid: 'h1' });
  });

  test('tells a refusal in an alert', async () => {
    server.refuse(HttpConfig.LOAD_SIGN_CONTRACT, 500, '请先实名认证');
    await choose('委托联卖');
    expect(openDialogs.alerts[0]).toMatchObject({ title: '温馨提示', message: '请先实名认证' });
    // The message appears once, in the alert, and not in a toast as well.
    expect(toasts()).toEqual([]);
  });

  test('says so when its agreement is missing', async () => {
    server.answer(HttpConfig.LOAD_SIGN_CONTRACT_URL, '');
    await choose('查看协议', { unitedSell: true });
    expect(toasts()).toEqual(['当前房源联卖协议有误!']);
  });
});

test('a good room has its own agent, any other house a choice of them', async () => {
  server.answer(HttpConfig.GOOD_ROOM_CONTACT_AGETN, agent);
  server.answer(HttpConfig.REAL_HOUSE_AGENT, [agent]);
  await choose('联系经纪人', { goodHouse: true });
  await choose('联系经纪人');
  // Both choices were made before this check, so one call on each mock proves that neither way
  // also took the other. The 2 marks agents offered for contact.
  expect(callback.mock.calls).toEqual([['', agent, true]]);
  expect(setData.mock.calls).toMatchObject([[{ agentList: [{ ...agent, showCompany: true }], classCount: 2 }]]);
});

test('an upgrade that no agent serves is asked for without one', async () => {
  server.answer(HttpConfig.GOOD_HOUSE_AGENTS, []);
  await choose('升级vu好房');
  // The two empty strings fill the places of the agent and the call flag; the 1 marks an upgrade.
  expect(callback).toHaveBeenCalledWith(house, '', '', 1);
});

test('the joint sale can be left once its end is confirmed', async () => {
  const reload = jest.fn(async () => {});
  server.answer(HttpConfig.UNITED_SELL_CACEL, true);
  const item = { ...house, title: '江语城', unitedSell: true, cancelUnitedSell: true };
  await offerPromotions({ item, reload });
  const [sheet] = openDialogs.sheets;
  await settle(() => sheet?.choose(sheet.options.indexOf('取消联卖')));
  // Nothing is reloaded while the question is open. The house has no price, so the message is the
  // title alone, without a comma or a price after it.
  expect([openDialogs.alerts[0]?.message, reload.mock.calls]).toEqual(['江语城', []]);
  await answerAlert('取消联卖');
  expect([server.requestsTo(HttpConfig.UNITED_SELL_CACEL).length, reload.mock.calls.length]).toEqual([1, 1]);
});

// Each case gives the server's reason, the texts on the card and what the callback is told. An
// agent's guid turns the reason into 核销下架 and the answer into that agent's record. A house that
// was sold offers no reactivation.
test.each([
  [
    { postponementReason: '待您核对' },
    ['待您核对', '激活房源'],
    { postponementReason: '待您核对', isAgentDown: false },
  ],
  [{ agentGuid: 'a1' }, ['核销下架', '激活房源'], { ...agent, isAgentDown: true }],
  [{ postponementReason: '房源已成交' }, ['房源已成交'], { postponementReason: '房源已成交', isAgentDown: false }],
])('a card that is down by %j says and offers %j at once, and a tap tells more', async (reason, texts, told) => {
  server.answer(HttpConfig.DOWN_OWNER_REASON, reason);
  server.answer(HttpConfig.GET_AGENT_BYGUID, agent);
  render(<OwnerHouseItem item={house} type={2} callback={callback} />);
  // The card asks for the reason as soon as it is drawn, without a tap.
  await act(() => settle());
  // The pattern is anchored at both ends, so only these exact texts are collected, in the order in
  // which they are drawn.
  const shown = screen.getAllByText(/^(待您核对|核销下架|房源已成交|激活房源)$/).map(({ props }) => props.children);
  expect(shown).toEqual(texts);
  await act(() => settle(() => fireEvent.press(screen.getByText('下架原因'))));
  expect(callback.mock.calls).toEqual([[told]]);
});
