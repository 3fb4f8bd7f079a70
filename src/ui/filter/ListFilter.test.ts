import { pop, push } from '#/core/navigation';
import { openScreens } from '#test/screens';
import { settle } from '#test/scriptedServer';
import { ListFilter } from './ListFilter';

test('filters that did not come are asked for again, unless others have been since', async () => {
  const filter = new ListFilter(openScreens().visit('houseDetail'), {
    subject: () => ({}),
    write: () => ({}),
    restart() {},
  });
  const build = jest
    .fn()
    .mockRejectedValueOnce({ msg: '请求错误' })
    .mockResolvedValue([{ key: 'price', value: [] }]);
  const returnToFront = () =>
    settle(() => {
      push('aboutUs');
      pop();
    });

  await filter.load(build);
  expect(filter.items).toEqual([]);
  await returnToFront();
  expect(filter.items).toEqual([{ key: 'price', value: [] }]);

  build.mockRejectedValueOnce({ msg: '请求错误' });
  await filter.load(build);
  await filter.load(async () => [{ key: 'room', value: [] }] as unknown as typeof filter.items);
  await returnToFront();
  expect(filter.items).toEqual([{ key: 'room', value: [] }]);
});
