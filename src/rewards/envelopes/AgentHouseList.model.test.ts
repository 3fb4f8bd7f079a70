/*
 * Checks how a tap on an activity's house leads to its page, with the look-up of the house held
 * back so that the test decides when it is answered.
 */
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { type RewardsScene, rewardsScene } from '../rewards.fixture';
import { AgentHouseListModel } from './AgentHouseList.model';

const AGENT = { guid: 'agent', companyGuid: 'company' };
/**
 * This guid must travel on as `acitvityGuid`, while the looked-up one becomes the page's `guid`.
 */
const ROW = { guid: 'activity-house', houseNo: 'LS1', tradeType: 2 };

let scene: RewardsScene;
let page: AgentHouseListModel;

// Settling lets the agent arrive first: without the company's guid, `openHouse` would look nothing
// up.
beforeEach(async () => {
  scene = rewardsScene();
  scene.server.answer(HttpConfig.GET_AGENT_DETAIL, AGENT);
  page = new AgentHouseListModel(scene.screens.visit('agentHouseList'), { agentGuid: 'agent' });
  await settle();
});

test('a house opens by its number, for the activity share, and only while the list is in front', async () => {
  const lookUps = scene.server.hold(HttpConfig.GET_HOUSEGUID_BY_HOUSENO);
  await settle(() => page.openHouse(ROW));
  await lookUps[0]?.answer(null);
  expect(toasts()).toEqual(['该房源还在认证中！']);

  await settle(() => page.openHouse(ROW));
  await lookUps[1]?.answer('house');
  const params = {
    tradeType: 2,
    guid: 'house',
    acitvityGuid: 'activity-house',
    activityShare: true,
    appointAgent: { guid: 'agent' },
  };
  expect(scene.screens.front()).toMatchObject({ key: 'houseDetail', params });

  // The answer comes after another screen has moved to the front, so it must open nothing.
  await settle(() => page.openHouse(ROW));
  push('myCoin');
  await lookUps[2]?.answer('house');
  expect(scene.screens.front().key).toBe('myCoin');
});

test('a guest logs in first', async () => {
  // The reset leaves nobody logged in, so the tap ends at the login screen.
  nimStore.reset();
  await page.openHouse(ROW);
  expect(scene.screens.front().key).toBe('otherMobileLogin');
});
