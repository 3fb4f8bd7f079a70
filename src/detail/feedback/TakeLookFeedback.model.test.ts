/*
 * Runs the feedback model against a scripted server and checks the title and the queries of the
 * owner's view.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { TakeLookFeedbackModel } from './TakeLookFeedback.model';

test("the owner's list asks for the last two months", async () => {
  const asked = scriptServer().hold(HttpConfig.TOKE_LOOK_FEEDBACK);
  const visit = openScreens().visit('takeLookFeedback');
  const { title, paging } = new TakeLookFeedbackModel(visit, { houseGuid: 'house', type: '1', cardFor: null });
  await settle();
  // Ten rows fill a page of ten, so loadMore goes on to ask for page 2. The first page was
  // requested by the constructor.
  await asked[0]?.answer(Array(10).fill({}));
  await settle(paging.loadMore);

  expect(title).toBe('近2月带看反馈');
  expect(paging.rows).toHaveLength(10);
  expect(asked.map(({ query }) => query)).toEqual(
    ['1', '2'].map((page) => ({ houseGuid: 'house', page, itemPage: '10', type: '1' })),
  );
});
