/*
 * Tests the agent list model against a scripted server with the second tab open: an unbinding that
 * succeeds, is refused or loses its answer, and a code that is refused and then taken. Each test
 * starts from `openBoundAgents`, scripts the answers to come, acts, and then reads the rows,
 * toasts, events and requests left behind.
 */
import { on } from '#/core/events';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { accountScene } from '../account.fixture';
import { AGENT_TABS, MyAgentListModel } from './MyAgentList.model';

const HERE = { guid: 'here', agentGuid: 'agent-1', cityCode: Constants.DEFAULT_CITY_CODE };
const ELSEWHERE = { guid: 'elsewhere', agentGuid: 'agent-2', cityCode: '1' };

/** On the second tab, chosen while the first is still loading. */
async function openBoundAgents() {
  const { server, screens } = accountScene();
  // Keeps the first tab's request unanswered, so the switch below happens while that list is still
  // loading.
  server.hold(HttpConfig.SERVICE_COMMMENT_PAGE);
  server.answer(HttpConfig.GET_BIND_AGENT, { records: [HERE, ELSEWHERE] });
  const homeReloads = jest.fn();
  on('refrenshHomeList', homeReloads);
  const agents = new MyAgentListModel(screens.visit('myAgentList'));
  agents.selectTab(AGENT_TABS[1]);
  await jest.advanceTimersByTimeAsync(0);
  return { server, agents, homeReloads };
}

// Each row gives the agent removed, the one left and the reloads expected: 1 for the default city,
// 0 for the other.
test.each([
  [HERE, ELSEWHERE, 1],
  [ELSEWHERE, HERE, 0],
])('unbinding reloads the home tab only for an agent of the chosen city (%#)', async (gone, left, reloads) => {
  const { server, agents, homeReloads } = await openBoundAgents();
  server.answer(HttpConfig.REMOVE_RECOMMEND_AGENT, true);
  await agents.unbind(gone);
  await jest.advanceTimersByTimeAsync(0);
  expect(agents.bound.rows).toEqual([left]);
  expect(homeReloads).toHaveBeenCalledTimes(reloads);
});

test('an agent who could not be unbound stays', async () => {
  const { server, agents } = await openBoundAgents();
  server.refuse(HttpConfig.REMOVE_RECOMMEND_AGENT, 1, '请稍后再试');
  await agents.unbind(HERE);
  expect(agents.bound.rows).toHaveLength(2);
  expect(toasts()).toEqual(['请稍后再试']);
});

test('an agent who was unbound leaves the list although the answer got lost', async () => {
  const { server, agents } = await openBoundAgents();
  // The request gets no answer, while the list now comes back without this agent. The row must go
  // and no toast may appear.
  server.drop(HttpConfig.REMOVE_RECOMMEND_AGENT);
  server.answer(HttpConfig.GET_BIND_AGENT, { records: [ELSEWHERE] });
  await agents.unbind(HERE);
  expect([agents.bound.rows, toasts()]).toEqual([[ELSEWHERE], []]);
});

test('a refused code stays in the open dialog; a good one is sent once and closes it', async () => {
  const { server, agents } = await openBoundAgents();
  server.refuse(HttpConfig.AGENT_PROMO_CODE, 1, '邀请码不存在');
  agents.showDialog(true);
  agents.typeCode('881001');
  await agents.submitCode();
  expect(agents).toMatchObject({ isDialogOpen: true, code: '881001', refusal: { msg: '邀请码不存在' } });

  server.answer(HttpConfig.AGENT_PROMO_CODE, true);
  // Two calls at once must make one request; with the refused one before, that is the 2 counted
  // below.
  await Promise.all([agents.submitCode(), agents.submitCode()]);
  await jest.advanceTimersByTimeAsync(0);
  expect(agents.isDialogOpen).toBe(false);
  expect(server.requestsTo(HttpConfig.AGENT_PROMO_CODE)).toHaveLength(2);
  // A page size of 10 marks the list's own refresh, as `bindByCode` asks for 100 when it looks for
  // the bound agents.
  expect(server.requestsTo(HttpConfig.GET_BIND_AGENT).at(-1)?.query).toEqual({ page: '1', itemsPerPage: '10' });
});
