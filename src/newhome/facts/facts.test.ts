/*
 * Checks how the fact sheet words its values, and how two list models behave when loads fail or
 * repeat. The first test is a plain function call; the others start a guest session, script the
 * server's answer for each path and let pending work settle before they look at the model. An
 * answer has to be set or dropped before the step that sends the request.
 */
import { emit } from '#/core/events';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { pass, settle } from '#test/scriptedServer';
import { rows, startAsGuest } from '../newhome.fixture';
import { EstateActivityListModel } from './EstateActivityList.model';
import { factSheet } from './factSheet';
import { NewEstateBuildingModel } from './NewEstateBuilding.model';

// Each record is partial, and the values listed are all that may show. In the third row a floor
// area of 0 is expected to show nothing, while 35 gets its unit.
test.each([
  [{ realHouseEstateVo: { tag: '["地铁","学区"]', geographicAreaName: '市中区' } }, ['地铁、学区', '市中区']],
  [{ realHouseEstateVo: { totalPrices: 63, maxTotalPrice: 120 } }, ['63-120 万']],
  [{ realHouseEstateMgtVo: { floorArea: 0, greeningRate: 35 } }, ['35 %']],
  [{ realHouseEstateSellLicenceVo: [{ releaseTime: '2026-03-01 00:00:00' }, { no: '8号' }] }, ['2026-03-01', '8号']],
])('the fact sheet of %j shows %j', (information, values) => {
  const facts = factSheet(information, '基本信息').flatMap((block) => block.facts);
  // flatMap drops an empty array, so blank rows vanish and only the filled ones are compared, in
  // the order of the sheet.
  expect(facts.flatMap(([, value]) => value || [])).toEqual(values);
});

test('buildings that have come stay when they fail to load again after a while away', async () => {
  jest.useFakeTimers();
  const { server, screens } = await startAsGuest();
  server.answer(Path.NEW_ESTATE_MODEL, [{ name: '1' }]);
  server.drop(Path.NEW_ESTATE_HOUSE_TYPE_BY_ESTATE);
  const page = new NewEstateBuildingModel(screens.visit('newEstateBuilding'), { estateGuid: 'p' });
  await settle();
  expect(page.failure).toBeDefined();
  server.answer(Path.NEW_ESTATE_HOUSE_TYPE_BY_ESTATE, [{ houseTypeInfo: [{ guid: 'type' }] }]);
  await settle(page.reload);

  // Both paths fail from here on, so the return after five minutes has only the earlier rows to
  // show.
  for (const path of [Path.NEW_ESTATE_MODEL, Path.NEW_ESTATE_HOUSE_TYPE_BY_ESTATE]) server.drop(path);
  await pass(5 * 60_000);
  await settle(() => emit('APP_ACTIVE', {}));
  expect([page.failure, page.heading, page.houseTypes]).toEqual([undefined, '楼栋户型-1栋', [{ guid: 'type' }]]);
});

test('a refresh keeps the chosen kind of news while the server lists it', async () => {
  const { server, screens, sent } = await startAsGuest();
  const offer = (...values: number[]) =>
    server.answer(
      Path.ESTATE_DYNAMIC_TYPE,
      values.map((categoryValue) => ({ categoryValue })),
    );
  offer(0, 2);
  server.answer(Path.ESTATE_DYNAMIC, { records: rows(3) });
  const page = new EstateActivityListModel(screens.visit('estateActivityList'), { estateGuid: 'p' });
  await settle(() => page.choose({ categoryValue: 2 }));
  await settle(page.refresh);
  expect(page.categoryValue).toBe(2);

  // Kind 2 is no longer listed, so the choice must fall back to 0 and the last request must ask
  // for its first page.
  offer(0);
  await settle(page.refresh);
  expect([page.categoryValue, sent(Path.ESTATE_DYNAMIC).at(-1)]).toMatchObject([0, { categoryValue: '0', page: '1' }]);
});
