import { pop, push } from '#/core/navigation';
import { openScreens } from '#test/screens';
import { settle } from '#test/scriptedServer';
import { ListFilter } from './ListFilter';

test('filters that did not come are asked for again, unless others have been since', async () => {
  const filter = new ListFilter(openScreens().visit('houseDetail'), {
    query: {},
    write: (query) => query,
    restart() {},
  });
  const build = jest
    .fn()
    .mockRejectedValueOnce({ msg: '请求错误' })
    .mockResolvedValue([{ key: 'price' }]);
  const returnToFront = () =>
    settle(() => {
      push('aboutUs');
      pop();
    });

  await filter.load(build);
  expect(filter.items).toEqual([]);
  await returnToFront();
  expect(filter.items).toEqual([{ key: 'price' }]);

  build.mockRejectedValueOnce({ msg: '请求错误' });
  await filter.load(build);
  await filter.load(async () => [{ key: 'room' }] as typeof filter.items);
  await returnToFront();
  expect(filter.items).toEqual([{ key: 'room' }]);
});
