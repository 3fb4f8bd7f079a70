/*
 * Runs the list's model against a scripted server and reads the queries it has sent. The cases
 * cover how preset features travel before and after the filter's options have loaded, and which
 * city is asked.
 */
import { RENT, SALE } from '#/core/records/house';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { settle } from '#test/scriptedServer';
import { search, startAsGuest } from '../newhome.fixture';
import { EstateHouseListModel } from './EstateHouseList.model';

test.each([
  [SALE, true],
  [RENT, undefined],
])(
  'trade %i: the preset features are a flag (%s) until the bar has come, and a pull keeps the order',
  async (trade, flag) => {
    const { screens, sent } = await startAsGuest();
    const params = { estateGuid: 'e', room: [4, 5], defaultTags: ['existVr'] };
    const page = new EstateHouseListModel(screens.visit('sellEstateHouseList'), trade, params);
    await settle();
    await search(page.filter, { sort: { value: { name: '面积', code: 6 } } });
    await settle(page.paging.pull);

    const queries = sent(Path.REALHOUSE_GET_V2) as Record<string, unknown>[];
    // One row for each request: the opening, the search and the pull. For a sale existVr starts as
    // a flag and later moves into tags; for rent it is missing from the first query. The order
    // goes from 0 to 6 with the search, and the pull must keep it.
    expect(queries.map(({ existVr, tags, room, sort }) => [existVr, tags, room, sort])).toEqual([
      [flag, undefined, [4, 5], 0],
      [undefined, ['existVr'], [4, 5], 6],
      [undefined, ['existVr'], [4, 5], 6],
    ]);
  },
);

test('the houses of an estate in another city are asked for there, and so are their filters', async () => {
  const { screens, sent } = await startAsGuest();
  const elsewhere = { cityCode: '156510100' };
  new EstateHouseListModel(screens.visit('sellEstateHouseList'), SALE, { estateGuid: 'e', ...elsewhere });
  await settle();
  for (const path of [Path.REALHOUSE_GET_V2, Path.HOUSE_PARAMETER_GET_V2])
    expect(sent(path)).toMatchObject([elsewhere]);
});
