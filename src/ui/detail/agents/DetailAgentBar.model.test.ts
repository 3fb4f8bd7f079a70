/*
 * Checks the agent bar's model with the phone and consult services mocked: who is called, what is
 * reported, how a double tap and a guest are treated, and when the tip shows. Each test starts
 * with a signed-in customer and fresh screens; the guest test empties the user first.
 */
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import { consult } from '#/im/consult';
import { openDialogs, removeLoading } from '#/platform/dialogs';
import { callMerchant, pushCallInfo } from '#/services/phone';
import { openScreens } from '#test/screens';
import { settle } from '#test/scriptedServer';
import { DetailAgentBarModel } from './DetailAgentBar.model';

// Jest hoists these calls above the imports, so the model receives the mocks as well.
jest.mock('#/services/phone');
jest.mock('#/im/consult');

const agent = { guid: 'shown' };
const CUSTOMER = { accountGuid: 'me', phone: '13800138000' };
/**
 * Names the agent it was asked for, so an assertion can tell whose card was sent.
 */
const cardFor = ({ guid }: Agent) => ({ guid: `card for ${guid}` });
const page = { agent, houseGuid: 'h', estateGuid: 'e', tradeType: 2, cardFor };

let screens: ReturnType<typeof openScreens>;
const openBar = () => new DetailAgentBarModel(screens.visit('houseDetail'));

beforeEach(() => {
  // Recorded calls would otherwise add up from test to test and spoil the counts.
  jest.clearAllMocks();
  nimStore.update({ currentUserInfo: CUSTOMER });
  screens = openScreens();
});
afterEach(() => removeLoading());

test('whoever stands in the bar is called and consulted', () => {
  const bar = openBar();
  bar.doCall(page);
  bar.doChat(page);
  expect(callMerchant).toHaveBeenCalledWith(agent);
  expect(pushCallInfo).toHaveBeenCalledWith('shown', 'e', 'h');
  // `toHaveBeenCalledWith` treats an undefined property like an absent one, so the `roomData` that
  // the model also passes need not be listed.
  const chat = { estateGuid: 'e', houseInfo: undefined };
  expect(consult).toHaveBeenCalledWith(agent, { card: { guid: 'card for shown' }, chat });
});

test('on a project a double tap runs its own consult once, and a call is reported for the estate', () => {
  const bar = openBar();
  const props = { ...page, tradeType: 3, sendEstateMsg: jest.fn() };
  bar.doChat(props);
  // No time passes between the taps, so the second falls within the model's 500 ms of being busy
  // and returns at once.
  bar.doChat(props);
  bar.doCall(props);
  expect(props.sendEstateMsg).toHaveBeenCalledTimes(1);
  expect(screens.front().key).toBe('houseDetail');
  // For trade type 3 `houseGuid` goes in the estate's place and there is no third argument, so 'e'
  // is not reported.
  expect(pushCallInfo).toHaveBeenCalledWith('shown', 'h');
});

test('a guest is led through the login, unless there is nobody to talk to', () => {
  nimStore.update({ currentUserInfo: {} });
  // With neither an agent nor a project's consult the toast comes without a login, so the page
  // stays in front.
  openBar().doChat({ tradeType: 2 });
  expect([screens.front().key, openDialogs.toasts[0]?.text]).toEqual(['houseDetail', '经纪人不存在！']);

  new DetailAgentBarModel(screens.visit('estateDetail')).doChat(page);
  expect(screens.front().key).toBe('otherMobileLogin');
  // The consult is held back until the login finishes, so the customer is put in the store before
  // that.
  nimStore.update({ currentUserInfo: CUSTOMER });
  screens.finishLogin();
  expect(consult).toHaveBeenCalledTimes(1);
});

test('the tip shows until the agent has been tapped that day', async () => {
  const bar = openBar();
  await settle();
  expect(bar.isShowTip).toBe(true);
  bar.openAgent(agent);

  // A second model has only the stored mark to go by, which shows that the tap outlives the bar it
  // was made on.
  const next = openBar();
  await settle();
  expect([bar.isShowTip, next.isShowTip]).toEqual([false, false]);
});
