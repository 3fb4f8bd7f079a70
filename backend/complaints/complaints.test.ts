/*
 * Files complaints as a logged-in customer and reads code 0 as taken: an agent and `corvelrobot`
 * are accepted, while a remark of blanks or an unknown account is refused.
 */
import { localBrokerage } from '../../test/localBrokerage';
import { demoAgents } from '../im/past/conversations';

const { logIn, brokerage } = localBrokerage();

test('a complaint needs a peer who exists and a reason', async () => {
  const customer = await logIn();
  const agent = demoAgents(brokerage())[0]?.accountGuid;
  const isTaken = async (agentAccountGuid: string | undefined, remark: string) =>
    (await customer.post('/real/report/add', { agentAccountGuid, remark })).code === 0;

  expect([await isTaken(agent, '发广告'), await isTaken('corvelrobot', '发广告')]).toEqual([true, true]);
  expect([await isTaken(agent, '  '), await isTaken('nobody', '发广告')]).toEqual([false, false]);
});
