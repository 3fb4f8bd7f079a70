/*
 * Tests the followed lists on a scripted server: a row goes after a successful unfollow, stays
 * after a refusal, and a project is never switched back on by mistake.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { accountScene } from '../account.fixture';
import { AttentionHouseModel, FOLLOW_TABS } from './AttentionHouse.model';

async function openFollows() {
  const { server, screens } = accountScene();
  server.answer(HttpConfig.COLLECTION_PAGE, { records: [{ guid: 'a' }, { guid: 'b' }] });
  server.answer(HttpConfig.ESTATE_ATTENTION_LIST, [{ guid: 'project' }]);
  const follows = new AttentionHouseModel(screens.visit('attentionHouse'));
  await jest.advanceTimersByTimeAsync(0);
  return { server, follows };
}

test('a house leaves the list once it is no longer followed, and a refusal is told', async () => {
  const { server, follows } = await openFollows();
  // A refused request must leave both rows in place and show the server's message.
  server.refuse(HttpConfig.CANCEL_COLLECTION, 1, '请稍后再试');
  await follows.removeHouseAttention({ guid: 'a' });
  expect([toasts(), follows.houses.rows.length]).toEqual([['请稍后再试'], 2]);

  server.answer(HttpConfig.CANCEL_COLLECTION);
  // The same call, now accepted, takes out only the row with that guid.
  await follows.removeHouseAttention({ guid: 'a' });
  expect(follows.houses.rows).toEqual([{ guid: 'b' }]);
});

// The state is read by GET first, and PUT follows only if the project is still followed. The row
// has to go in both cases.
test.each([
  [true, ['GET', 'PUT']],
  [false, ['GET']],
])('a project whose follow stands at %s is switched only off', async (isFollowed, methods) => {
  const { server, follows } = await openFollows();
  server.answer(HttpConfig.ESTATE_ATTENTION, isFollowed);
  // Projects are not loaded at the start, so their tab must be opened before there is a row to
  // remove.
  await follows.handleNav(FOLLOW_TABS[2]);
  await follows.removeEstateAttention({ guid: 'project' });
  expect(server.requestsTo(HttpConfig.ESTATE_ATTENTION).map(({ method }) => method)).toEqual(methods);
  expect(follows.projects.rows).toEqual([]);
});
