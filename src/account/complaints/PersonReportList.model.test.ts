/*
 * Tests that a late answer for one tab cannot replace the rows of the tab chosen after it.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { COMPLAINT_TABS, PersonReportListModel } from './PersonReportList.model';

test('shows the complaints of the tab chosen last, although those of the other come later', async () => {
  const requests = scriptServer().hold(HttpConfig.HOME_REPORT_LIST);
  const list = new PersonReportListModel(openScreens().visit('personReportList'));
  void list.selectTab(COMPLAINT_TABS[1]);
  await settle();

  // In the order sent: the constructor's request for status 1, then the chosen tab's for status 0.
  // They are answered in reverse.
  const [handled, open] = requests;
  await open?.answer({ records: [{ houseNo: 'open' }] });
  await handled?.answer({ records: [{ houseNo: 'handled' }] });
  expect(requests.map(({ body }) => body)).toMatchObject([{ status: 1 }, { status: 0 }]);
  expect(list.paging.rows).toEqual([{ houseNo: 'open' }]);
});
