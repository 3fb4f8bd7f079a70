import { accountScene } from '../account.fixture';
import { deliverFeedback } from './deliverFeedback';

const feedback = (supplementary: string) => ({ tag: ['其他'], supplementary, name: '' });

test('feedback that did not arrive goes out with the next, and then no more', async () => {
  const { server } = accountScene();
  server.drop('/feedback');
  await deliverFeedback(feedback('a'));
  server.refuse('/feedback');
  await deliverFeedback(feedback('b'));
  server.answer('/feedback', true);
  await Promise.all([deliverFeedback(feedback('c')), deliverFeedback(feedback('d'))]);

  const delivered = server.requestsTo('/feedback').slice(2);
  expect(delivered.map(({ body }) => body)).toEqual([['a', 'b', 'c'].map(feedback), [feedback('d')]]);
});
