/*
 * Tests the two list models against a scripted server, without drawing a screen. Each test first
 * sets the answers, then makes a model on a visit, lets pending work run with `pass(0)` and checks
 * the requests or rows. The scene is set up again before each test.
 */
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { optionsOf } from '#/ui/filter/filterItem';
import { toasts } from '#test/dialogs';
import { type MessagingScene, pass } from '#test/messagingScene';
import { agentsScene, rowsNamed } from '../agents.fixture';
import { AgentListModel } from './AgentList.model';
import { BindAgentListModel } from './BindAgentList.model';

let scene: MessagingScene;
beforeEach(async () => {
  scene = await agentsScene();
});

describe('the list of agents', () => {
  // A function, so that each call reads the requests made up to that moment.
  const queries = () => scene.api.requestsTo(Path.GET_AGENT_LIST).map(({ query }) => query);

  // The answers are set before the model is made, so its first requests find them. Text is typed
  // at once, to show that the first request goes out without it.
  async function open(sorts: number[]) {
    scene.api.answer(Path.AGENT_LIST_SORT_PARAMS, { sort: sorts.map((value) => ({ value, key: `key${value}` })) });
    scene.api.answer(Path.GET_AGENT_LIST, { records: rowsNamed('agent', 10) });
    const list = new AgentListModel(scene.screens.visit('agentList'), {});
    list.filter.type('王');
    await pass(0);
    return list;
  }

  // With 1, 2 and 3 on offer, 2 moves to the front and is the starting sort. Without a 2 the order
  // stays and no sort is sent.
  test.each([
    [[1, 2, 3], [2, 1, 3], '2'],
    [[1, 3], [1, 3], ''],
  ])('offers the sorts %j as %j and starts with "%s"', async (sorts, offered, sort) => {
    const list = await open(sorts);
    expect(list.filter.items.flatMap(optionsOf).map(({ value }) => value)).toEqual(offered);
    expect(queries()).toMatchObject([{ sort }]);
  });

  // Pages 1 and 2 go out without the name. Submitting returns to page 1 with '王', and choosing an
  // option sends its key `key1` instead of its value 1.
  test('sends typed text only once it has been handed over, and a chosen sort by its key', async () => {
    const list = await open([1, 2]);
    await list.paging.loadMore();
    list.filter.submit();
    list.filter.onSearch(
      list.filter.items.map((item) => ({ ...item, value: { value: 1, key: 'key1' } })),
      '王',
    );
    // Checked before `pass(0)`: a restart empties the rows at once, not when the reply arrives.
    expect(list.paging.rows).toEqual([]);
    await pass(0);
    expect(queries().map(({ page, name, sort }) => `${page} ${name} ${sort}`)).toEqual([
      '1  2',
      '2  2',
      '1 王 2',
      '1 王 key1',
    ]);
  });
});

test('a bound agent leaves the list only once the server has confirmed', async () => {
  const [first, second] = [{ agentGuid: 'a' }, { agentGuid: 'b' }];
  scene.api.answer(Path.GET_BIND_AGENT, { records: [first, second] });
  const unbindings = scene.api.hold(Path.REMOVE_RECOMMEND_AGENT);
  const list = new BindAgentListModel(scene.screens.visit('bindAgentList'));
  // Three calls, but two requests: the second call for the same agent is dropped while the first
  // is pending.
  for (const agent of [first, first, second]) list.unbind(agent);
  await pass(0);
  await unbindings[0]?.refuse(500, '暂不能解绑');
  await unbindings[1]?.answer(true);
  expect([unbindings.length, list.paging.rows, toasts()]).toEqual([2, [first], ['暂不能解绑', '解绑成功']]);
});
