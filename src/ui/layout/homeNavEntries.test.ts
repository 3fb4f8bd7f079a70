/*
 * Compares the titles before and after the switches are turned on, so the test names just the
 * added entries. The basic list must be read before the store is updated.
 */
import { nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { smallEntriesIn } from './homeNavEntries';

const titlesIn = (cityCode: string) => smallEntriesIn(cityCode).map(({ title }) => title);

test('the grid offers what the city and its company have switched on', () => {
  const basic = titlesIn('156510100');
  nimStore.update({ companyConfig: { live: true, welfareSwitch: true } });
  const added = titlesIn(Constants.DEFAULT_CITY_CODE).filter((title) => !basic.includes(title));
  expect(added).toEqual(['直播看房', '福利津贴', '立即赚钱']);
});
