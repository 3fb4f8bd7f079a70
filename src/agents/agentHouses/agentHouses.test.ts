import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { agentsScene } from '../agents.fixture';
import { AgentDetailPersonHouseModel } from './AgentDetailPersonHouse.model';
import { AgentHouseModel } from './AgentHouse.model';

const house = { guid: 'listed', houseNo: 'A1', tradeType: 1 };

test.each([
  ['agentDetailPersonHouse', 'verified', 'verified', []],
  ['agentDetailPersonHouse', '', undefined, ['该房源还在认证中！']],
  ['agentHouse', 'verified', 'listed', []],
  ['agentHouse', '', undefined, ['真房源认证中']],
] as const)('on %s a house whose check gives "%s" opens as %s', async (key, answer, opened, notices) => {
  const { api, screens } = await agentsScene();
  api.answer(Path.GET_HOUSEGUID_BY_HOUSENO, answer);
  api.answer(Path.CHECK_HOUSE_REAL_HOUSE, answer);
  const visit = screens.visit(key);
  const page = key === 'agentHouse' ? new AgentHouseModel(visit, {}) : new AgentDetailPersonHouseModel(visit, 'a');
  await page.open(house);
  expect(screens.front().params).toEqual(opened && { guid: opened, tradeType: 1, activityShare: true });
  expect(toasts()).toEqual(notices);
});
