/*
 * Runs the same checks for every seeded company, as a guest who asks by city code. They hold the
 * settings endpoints to the company's switches, and the home layout to parameters that parse.
 */
import type { CityCompany } from '#/core/records/city';
import type { LayoutBlock } from '#/core/records/layout';
import { localBrokerage } from '#test/localBrokerage';
import { COMPANIES } from '../seed/companies';

const { guest } = localBrokerage();

describe.each(COMPANIES)('$city.name', ({ city }) => {
  const ask = async <T extends object>(path: string, query?: object) =>
    (await guest.get<T>(path, { cityCode: city.code, ...query })).data;

  test('has the settings of an activity only while its company switches it on', async () => {
    const { goodRoomSwitch, welfareSwitch } = await ask<CityCompany>('/auth/cityConfig');
    // A company without the activity gets an empty object, so having keys means being set up.
    const isSetUp = async (path: string) => Object.keys(await ask(`/auth/citiesSet/customer/${path}`)).length > 0;
    expect(await isSetUp('appConfig')).toBe(goodRoomSwitch);
    expect(await isSetUp('welfareConfig/posterConfig')).toBe(welfareSwitch);
  });

  test('has a home layout whose parameters can be read', async () => {
    const blocks = await ask<LayoutBlock[]>('/wechat/layout/category/item', { type: 1 });
    const items = blocks.flatMap(({ category = [] }) => category).flatMap(({ items = [] }) => items);
    // Without this an empty layout would pass, as the loop below would check nothing.
    expect(items).not.toEqual([]);
    for (const { pageParameter } of items) expect(JSON.parse(pageParameter || '{}')).toBeInstanceOf(Object);
  });
});
