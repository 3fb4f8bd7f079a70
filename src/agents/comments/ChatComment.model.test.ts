/*
 * Checks that a chat rating is sent once, is announced once when the screen ends, and is not
 * reported as a success after a failed request.
 */
import { on } from '#/core/events';
import { pop } from '#/core/navigation';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { pass } from '#test/messagingScene';
import { agentsScene } from '../agents.fixture';
import { ChatCommentModel, VERDICTS } from './ChatComment.model';

// Both ways out must give one event: staying for the 1.5 seconds of the toast, and leaving before
// it is over.
test.each([
  ['waits for the toast', () => pass(1500)],
  ['leaves during the toast', pop],
])('a chat is rated once, and hears of it when the customer %s', async (_how, leave) => {
  const { api, screens } = await agentsScene();
  const heard = jest.fn();
  const stopListening = on('refreshChatCommentStatus', heard);
  api.answer(Path.CHAT_COMMENT, true);
  const form = new ChatCommentModel(screens.visit('chatComment'), 'agent');
  // Nine characters, one below the minimum. The refusal must leave the form open for another try.
  form.write('九个字是不够用的呀');
  await form.onSubmit();
  expect(toasts()).toContain('您的评价太少啦~');

  form.write('十个字正好可以提交了');
  form.choose(VERDICTS[1]);
  await form.onSubmit();
  // The second press after a success must send nothing, so one request is expected below.
  await form.onSubmit();
  await leave();
  stopListening();
  // The score of 0 comes from VERDICTS[1] and must reach the body as a number.
  expect(api.requestsTo(Path.CHAT_COMMENT).map(({ body }) => body)).toEqual([
    { agentGuid: 'agent', remark: '十个字正好可以提交了', score: 0 },
  ]);
  expect([heard.mock.calls.length, screens.keys()]).toEqual([1, ['main']]);
});

test('a rating that never arrived is not called a success', async () => {
  const { api, screens } = await agentsScene();
  // The POST fails, and the status query on the same path answers true: the customer may still
  // rate, so the rating did not arrive.
  api.answer(Path.CHAT_COMMENT, ({ method }) => {
    if (method === 'POST') throw new TypeError('Network request failed');
    return true;
  });
  const form = new ChatCommentModel(screens.visit('chatComment'), 'agent');
  form.write('十个字正好可以提交了');
  await form.onSubmit();
  expect([toasts().at(-1), screens.front().key]).toEqual(['请求错误', 'chatComment']);
});
