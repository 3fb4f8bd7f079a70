/*
 * Checks what opening a house does on the two agent screens, which share the opening steps but
 * verify differently. A row gives the screen, the house, the server's answer, the expected route
 * parameters and the expected notices.
 */
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { agentsScene } from '../agents.fixture';
import { AgentDetailPersonHouseModel } from './AgentDetailPersonHouse.model';
import { AgentHouseModel } from './AgentHouse.model';

const house = { guid: 'listed', houseNo: 'A1', tradeType: 1 };
const rewarded = { ...house, activityHouse: true, activityHouseGuid: 'a1' };

const appointAgent = { guid: 'his' };
const ENVELOPE = { acitvityGuid: 'a1', activityShare: true };

test.each([
  ['agentDetailPersonHouse', house, 'verified', { guid: 'verified' }, []],
  ['agentDetailPersonHouse', house, '', undefined, ['该房源还在认证中！']],
  ['agentHouse', house, 'verified', { guid: 'listed' }, []],
  ['agentHouse', rewarded, 'verified', { guid: 'listed', ...ENVELOPE }, []],
  ['agentHouse', house, '', undefined, ['真房源认证中']],
] as const)('on %s the house %j, whose check gives "%s", opens as %j', async (key, house, answer, opened, notices) => {
  const { api, screens } = await agentsScene();
  // Both checks are given the same answer, so one table covers both screens. With 'verified', the
  // detail screen opens that guid, while the other keeps 'listed'.
  api.answer(Path.GET_AGENT_DETAIL, appointAgent);
  api.answer(Path.GET_HOUSEGUID_BY_HOUSENO, answer);
  api.answer(Path.CHECK_HOUSE_REAL_HOUSE, answer);
  const visit = screens.visit(key);
  const page =
    key === 'agentHouse'
      ? new AgentHouseModel(visit, { agent: appointAgent })
      : new AgentDetailPersonHouseModel(visit, appointAgent.guid);
  // The detail model has to load its agent first, since the house is opened with whatever profile
  // is there at that moment.
  await settle();
  await page.open(house);
  // An undefined opened expects the front screen to have no parameters, as on the visit made
  // above: nothing was pushed.
  expect(screens.front().params).toEqual(opened && { ...opened, tradeType: 1, appointAgent });
  expect(toasts()).toEqual(notices);
});
