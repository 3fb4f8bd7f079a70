/*
 * Drives the rating model against a scripted server. One test reads the bodies that two
 * submissions post; the other follows the screen and the stored comment after the server answers
 * that a rating exists.
 */
import { EARLIER_STANDS } from '#/core/sendOnce';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { pass, settle } from '#test/scriptedServer';
import { ownerScene } from '../owner.fixture';
import { FaceEvaluationModel } from './FaceEvaluation.model';

test('what an owner says of an interview stays hidden from the agent, unless she shows it', async () => {
  const { screens, server, bodies } = ownerScene();
  // A refused post leaves the form open, so the same page can submit again with the flag flipped.
  server.refuse(HttpConfig.POST_INTERVIEW_COMMENT);
  const page = new FaceEvaluationModel(screens.visit('faceEvaluation'), { id: 3 });
  page.toggleScore(4);
  page.type('讲解很细致');
  await settle(page.submit);
  page.toggleVisibility();
  await settle(page.submit);
  const rating = { Id: 3, OwnerComment: '讲解很细致', ScoreFromOwner: 4 };
  expect(bodies(HttpConfig.POST_INTERVIEW_COMMENT)).toEqual([
    { ...rating, OwnerCommentIsVisible: false },
    { ...rating, OwnerCommentIsVisible: true },
  ]);
});

test('the form closes, and forgets the comment, once an earlier rating stands', async () => {
  const { screens, server } = ownerScene();
  const open = () => new FaceEvaluationModel(screens.visit('faceEvaluation'), { id: 4 });
  const page = open();
  page.toggleScore(100);
  page.type('讲解很细致');
  server.refuse(HttpConfig.POST_INTERVIEW_COMMENT, 500, '您已评价过本次面访');
  await settle(page.submit);
  expect(toasts()).toEqual([EARLIER_STANDS.msg]);
  // The page does not close at once; time has to pass before the stack is checked.
  await pass(2000);
  expect(screens.keys()).toEqual(['main']);
  const next = open();
  // The constructor reads the draft asynchronously, so a comment still in storage would show up
  // only after this wait.
  await settle();
  expect(next.comment).toBe('');
});
