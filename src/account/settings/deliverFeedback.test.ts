/*
 * Follows the store of unsent feedback through three failed deliveries and two good ones.
 */
import { accountScene } from '../account.fixture';
import { deliverFeedback } from './deliverFeedback';

const feedback = (supplementary: string) => ({ tag: ['其他'], supplementary, name: '' });

test('feedback that did not arrive goes out with the next, and then no more', async () => {
  const { server } = accountScene();
  server.drop('/feedback');
  await deliverFeedback(feedback('a'));
  server.refuse('/feedback');
  await deliverFeedback(feedback('b'));
  // A status of 200 with a body that breaks off must count as undelivered too. The empty catch
  // keeps the prepared rejection from being reported as unhandled.
  const halfAnAnswer = Promise.reject(new Error('The line is cut'));
  halfAnAnswer.catch(() => {});
  server.respond('/feedback', 200, halfAnAnswer);
  await deliverFeedback(feedback('c'));
  server.answer('/feedback', true);
  // Both start together, yet 'd' takes the three leftovers along and 'e' goes alone, because
  // deliveries wait for one another.
  await Promise.all([deliverFeedback(feedback('d')), deliverFeedback(feedback('e'))]);

  const delivered = server.requestsTo('/feedback').slice(3);
  expect(delivered.map(({ body }) => body)).toEqual([['a', 'b', 'c', 'd'].map(feedback), [feedback('e')]]);
});
