/*
 * Checks when the question page offers a call, which questions an owner gets and how answers are
 * cut into highlighted pieces. The model runs against a scripted server, with the position refused
 * before each test.
 */
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openDialogs } from '#/platform/dialogs';
import { location } from '#/platform/location';
import { answerAlert, toasts } from '#test/dialogs';
import { settle, wait } from '#test/scriptedServer';
import { type RewardsScene, rewardsScene } from '../rewards.fixture';
import { CoinQuestionModel } from './CoinQuestion.model';
import { buildAnswerPieces } from './questions';

let scene: RewardsScene;
beforeEach(() => {
  scene = rewardsScene();
  jest.spyOn(location, 'current').mockRejectedValue({ message: 'refused' });
});

async function open() {
  const page = new CoinQuestionModel(scene.screens.visit('coinQuestion'));
  await settle();
  await wait(300);
  return page;
}

// Asking counts even though no agent was found: the first visit sets the day's mark, so the second
// shows no alert after its minute.
test('the call is offered after a minute, until the customer has asked for it that day', async () => {
  await open();
  await wait(60_000);
  await answerAlert('联系经纪人');
  expect(toasts()).toEqual(['暂无推荐经纪人']);

  await open();
  await wait(60_000);
  expect(openDialogs.alerts).toHaveLength(0);
});

// The 16 are the general and the owners' questions together. The empty request list proves that
// the stored agent replaces the search.
test('an owner with an agent of her own gets all questions, and no other agent is looked for', async () => {
  nimStore.update({ recommendAgentInfo: { guid: 'agent' } });
  scene.server.answer(HttpConfig.IS_OWNER, true);
  const page = await open();
  page.contactAgent();
  expect([page.isLoading, page.questions.length, page.showsCall]).toEqual([false, 16, true]);
  expect(scene.server.requestsTo(HttpConfig.RECOMMEDN_AGENT_V3)).toEqual([]);
});

// Markers switch highlighting on and off: the pair encloses nothing and yields no piece, and the
// last one is never closed.
test('an odd marker highlights to the end, and two in a row show nothing', () => {
  const pieces = buildAnswerPieces('a$$b$c').map(({ text, isHighlighted }) => (isHighlighted ? `*${text}` : text));
  expect(pieces).toEqual(['a', 'b', '*c']);
});
