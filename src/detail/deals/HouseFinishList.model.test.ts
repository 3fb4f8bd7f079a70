/*
 * Checks what the list of deals asks the server for, and that its loading toast goes when the
 * screen does.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openDialogs } from '#/platform/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { HouseFinishListModel } from './HouseFinishList.model';

/**
 * Ten records fill a page of ten, so the list can expect more and `loadMore` asks for page 2.
 */
const tenDeals = { records: Array.from({ length: 10 }, (_, i) => ({ guid: `${i}` })) };

function open() {
  const server = scriptServer();
  const asked = server.hold(HttpConfig.DEAL_CONTRACT_V3);
  const visit = openScreens().visit('houseFinishList');
  // The spread copies the model's own fields, which lets a test take out `paging` directly.
  return { asked, visit, ...new HouseFinishListModel(visit, { estateGuid: 'estate', type: 1 }) };
}

test('every page is asked for in the trade of the house that led here', async () => {
  const { asked, paging } = open();
  await settle();
  await asked[0]?.answer(tenDeals);
  await settle(paging.loadMore);
  expect(asked.map(({ body }) => body)).toEqual(
    [1, 2].map((page) => ({ page, itemsPerPage: 10, estateGuid: 'estate', type: 1 })),
  );
});

test('leaving during a load takes its toast along', async () => {
  const { visit } = open();
  await settle();
  expect(openDialogs.toasts).toHaveLength(1);
  visit.close();
  expect(openDialogs.toasts).toHaveLength(0);
});
