/*
 * Checks in one table where banners, tiles and estate cards lead. Each case taps an item with a
 * page and raw parameter text, then compares the front screen with the expected parameters. The
 * blanks and line breaks in the texts are deliberate, since banners keep them and the others drop
 * them.
 */
import type { LayoutItem } from '#/core/records/layout';
import { Constants } from '#/core/settings/Constants';
import { openScreens } from '#test/screens';
import { openBanner, openLayoutEstate, toViewByType } from './layoutTargets';

const cityCode = Constants.DEFAULT_CITY_CODE;
/**
 * A mark of its own is needed because undefined already means that the screen opens without
 * parameters.
 */
const NOTHING = 'nothing opens';

beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));

/**
 * Each row holds the case's name, the function tapped, the page, the raw parameter text and the
 * expected result.
 */
const targets: [string, (item: LayoutItem) => unknown, string, string | undefined, object | string | undefined][] = [
  ['a banner keeps blanks', openBanner, 'rentHouseList', '{"title": "江景 好房"}', { title: '江景 好房' }],
  ['a banner without parameters', openBanner, 'mapHouse', '', undefined],
  ['a banner with broken parameters', openBanner, 'mapHouse', '{', NOTHING],
  ['a banner to an unknown screen', openBanner, 'nowhere', '', NOTHING],
  ['a tile drops blanks', toViewByType, 'rentHouseList', '{"title": "江景 好房"}', { title: '江景好房' }],
  ['a tile to an article', toViewByType, 'articleView', '{"guid": "g", "agentGuid": "a"}', { guid: 'g' }],
  [
    'a tile to a list of estates',
    toViewByType,
    'newEstateList',
    '{"tag": "现房", "title": "即买即住"}',
    { params: { tag: '现房', activityType: '', title: '即买即住' }, cityCode },
  ],
  ['a tile to any other screen', toViewByType, 'mapHouse', '{"guid": "g"}', undefined],
  ['a tile with broken parameters', toViewByType, 'mapHouse', '{', NOTHING],
  ['an estate', openLayoutEstate, 'newEstateDetail', '{\n"guid": "g"}', { estateGuid: 'g', cityCode }],
  ['an estate without a guid', openLayoutEstate, 'newEstateDetail', '{}', NOTHING],
  ['an estate without parameters', openLayoutEstate, 'newEstateDetail', undefined, NOTHING],
];

test.each(targets)('%s', async (_, tap, page, pageParameter, params) => {
  const screens = openScreens();
  // Tiles and estates look up the chosen city first, so the screen must be awaited; for a banner
  // the wait does no harm.
  await tap({ page, pageParameter });
  // When nothing opens, the home page is still in front.
  expect(screens.front()).toEqual(params === NOTHING ? { key: 'homePage' } : { key: page, params });
});
