import { HttpConfig } from '#/core/settings/HttpConfig';
import { settle } from '#test/scriptedServer';
import { ownerScene } from '../owner.fixture';
import { FaceEvaluationModel } from './FaceEvaluation.model';

test('what an owner says of an interview stays hidden from the agent, unless she shows it', async () => {
  const { screens, server, bodies } = ownerScene();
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
