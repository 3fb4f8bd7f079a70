/*
 * Tests the rating form's model on a scripted server: the tags it offers, the single request it
 * sends with the events that follow, and its leaving when the service is no longer open.
 */
import { on } from '#/core/events';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { accountScene } from '../account.fixture';
import { EvaluateAgentModel } from './EvaluateAgent.model';

/**
 * Building the model is enough to start the request, so the answer must be set first. Advancing
 * the timers by 0 lets the reply arrive before the form is handed back.
 */
async function openForm(service: object | null, showAll?: boolean) {
  const { server, screens } = accountScene();
  server.answer(HttpConfig.SERVICE_COMMENT, service);
  const form = new EvaluateAgentModel(screens.visit('evaluateAgent'), { commentGuid: 'service', showAll });
  await jest.advanceTimersByTimeAsync(0);
  return { server, screens, form };
}

test.each([
  [undefined, undefined, '推荐房源精准'],
  [4, 3, '形象不整洁'],
  [5, 4, '作认真细致'],
  [6, 1, '未同步交易进度'],
])('a service of kind %s at level %s offers "%s"', async (typeCode, level, tag) => {
  const { form } = await openForm({ typeCode });
  // The first case has no level, so it checks the tags offered before the customer chooses one.
  if (level) form.chooseLevel(level);
  expect(form.tags).toContain(tag);
});

test.each([
  [true, 'refreshServiceAgentEmit'],
  [false, 'refreshServiceCustomerEmit'],
] as const)('a rating goes out once, with the tags of its level (short card: %s)', async (showAll, event) => {
  const { server, screens, form } = await openForm({ guid: 'service', typeCode: 1 }, showAll);
  const heard: string[] = [];
  for (const name of [event, 'refreshEmit'] as const) on(name, () => heard.push(name));
  form.chooseLevel(2);
  form.toggleTag('服务态度差');
  // Moving from level 2 to 3 must drop the tag just chosen, which is missing from the body
  // expected below.
  form.chooseLevel(3);
  form.toggleTag('回答不清晰');
  form.toggleTag('形象不整洁');
  // Choosing the level already set must keep both tags.
  form.chooseLevel(3);
  await form.submit();
  // The second call must add no POST and no events.
  await form.submit();

  expect(server.requests.filter(({ method }) => method === 'POST').map(({ body }) => body)).toEqual([
    { content: '', guid: 'service', level: 3, tag: '["回答不清晰","形象不整洁"]', type: 1 },
  ]);
  expect(heard).toEqual([event, 'refreshEmit']);
  await jest.advanceTimersByTimeAsync(2000);
  expect(screens.keys()).toEqual(['main']);
});

// Status 2 makes the model replace the form, so its key is absent from the open screens.
test('a service that can no longer be rated leads to the list of agents', async () => {
  const { screens } = await openForm({ status: 2 });
  expect(screens.keys()).toEqual(['main', 'myAgentList']);
});
