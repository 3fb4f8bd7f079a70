import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { settle } from '#test/scriptedServer';
import { rows, startAsGuest } from '../newhome.fixture';
import { EstateActivityListModel } from './EstateActivityList.model';
import { factSheet } from './factSheet';

test.each([
  [{ realHouseEstateVo: { tag: '["地铁","学区"]', geographicAreaName: '市中区' } }, ['地铁、学区', '市中区']],
  [{ realHouseEstateVo: { totalPrices: 63, maxTotalPrice: 120 } }, ['63-120 万']],
  [{ realHouseEstateMgtVo: { floorArea: 0, greeningRate: 35 } }, ['35 %']],
  [{ realHouseEstateSellLicenceVo: [{ releaseTime: '2026-03-01 00:00:00' }, { no: '8号' }] }, ['2026-03-01', '8号']],
])('the fact sheet of %j shows %j', (information, values) => {
  const facts = factSheet(information, '基本信息').flatMap((block) => block.facts);
  expect(facts.flatMap(([, value]) => value || [])).toEqual(values);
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

  offer(0);
  await settle(page.refresh);
  expect([page.categoryValue, sent(Path.ESTATE_DYNAMIC).at(-1)]).toMatchObject([0, { categoryValue: '0', page: '1' }]);
});
