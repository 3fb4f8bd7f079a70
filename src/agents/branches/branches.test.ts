/*
 * Checks the distance texts, the shop list without a position, and the choice of promises and
 * their title.
 */
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { location } from '#/platform/location';
import { pass } from '#test/messagingScene';
import { agentsScene } from '../agents.fixture';
import { DepartmentListModel, distanceText } from './DepartmentList.model';
import { promiseGrid, promisesShown } from './promises';

test('distances above a kilometre lose their fraction', () => {
  expect([undefined, 0, 1000, 1001, 2500].map(distanceText)).toEqual(['', '0m', '1000m', '1km', '2km']);
});

test('without a position the shops are requested at 0, 0 and show no distance', async () => {
  const { api, screens } = await agentsScene();
  // A refused permission must end as an undefined position, not as an error that stops the list
  // from loading.
  jest.spyOn(location, 'current').mockRejectedValue({ message: '您已拒绝定位授权' });
  api.answer(Path.ORGANIZE_NEIGHBORHOOD_GET, [{ name: '绿心店', distant: 11_000_000 }]);
  const list = new DepartmentListModel(screens.visit('departmentList'));
  await pass(1000);
  expect(api.requests.at(-1)?.query).toMatchObject({ lat: '0', lng: '0', itemsPerPage: '20' });
  // toEqual ignores keys whose value is undefined, so the row matches although the model sets
  // `distant` to undefined.
  expect(list.paging.rows).toEqual([{ name: '绿心店' }]);
});

describe('promises', () => {
  // Types count up from 1, so the first header is the title item and the second has type 2.
  const listOf = (...headers: string[]) => headers.map((header, index) => ({ header, type: index + 1 }));

  // Covers no type, a type given as text, a type that matches nothing, and 0, which counts as no
  // type. In the 0 case the empty first header makes the second one, "甲", the title, though it
  // also stays among the promises.
  test.each([
    [listOf('承诺', '甲', '乙'), undefined, '承诺', '甲乙'],
    [listOf('承诺', '甲', '乙'), '3', '承诺', '乙'],
    [listOf('承诺', '甲'), 9, '承诺', ''],
    [listOf('', '甲', '乙'), 0, '甲', '甲乙'],
    [[], 2, undefined, ''],
  ])('of %j with type %s stand under %s', (list, type, title, headers) => {
    const shown = promisesShown(list, type);
    expect([shown.title, shown.promises.map(({ header }) => header).join('')]).toEqual([title, headers]);
  });

  test('without a title are counted', () => {
    // Three items less the title item make the 2 in the text.
    expect(promiseGrid(listOf('', '甲', '乙')).title).toBe('2项品牌服务承诺');
  });
});
