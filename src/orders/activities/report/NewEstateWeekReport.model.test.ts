/*
 * Opens the weekly report in one city, picks another from the sheet and checks what the reload
 * asks for. The chosen company in the store differs from the one the server names for the new
 * city, so the test can tell whose name the request carries.
 */
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openDialogs } from '#/platform/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { NewEstateWeekReportModel } from './NewEstateWeekReport.model';

test('another city can be picked where one is served, in the name of its company, and its full lists open there', async () => {
  nimStore.update({ companyCityCode: '156511100', cityCompany: { companyGuid: 'chosen', headCompanyGuid: 'chosen' } });
  const server = scriptServer();
  const served = [
    { cityCode: '156511100', city: '乐山' },
    { cityCode: '156510100', city: '成都' },
  ];
  server.answer(HttpConfig.ALL_CITY_TREE, { cityTree: [{ pinYin: 'C', cities: served }], popularCityTree: served });
  server.answer(HttpConfig.LOAD_COMPANY_BY_CITY_CODE, { guid: 'settings', headCompanyGuid: 'its own' });
  server.answer(HttpConfig.NEW_ESTATE_PAGE_LIST_V2, [{ guid: 'project' }]);
  // No hot projects, so that section is dropped and two of the three remain for the last check.
  server.answer(HttpConfig.HOTSALE, []);
  const report = new NewEstateWeekReportModel(openScreens().visit('newEstateWeekReport'));
  await settle();

  await settle(report.pickCity);
  const [sheet] = openDialogs.sheets;
  expect(sheet?.options).toEqual(['乐山', '成都']);
  // Index 1 is 成都, the second of the popular cities.
  await settle(() => sheet?.choose(1));

  const { body } = server.requestsTo(HttpConfig.NEW_ESTATE_PAGE_LIST_V2).at(-1) ?? {};
  expect(body).toMatchObject({ cityCode: '156510100', companyGuid: 'its own' });
  expect(report.sections.value?.map(({ fullList }) => fullList.cityCode)).toEqual(['156510100', '156510100']);
});
