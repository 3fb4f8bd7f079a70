/*
 * Runs the comparison model against a scripted server and fake timers, without drawing anything.
 * `compare` opens a comparison with one estate per letter and holds back the detail replies, so
 * that each test decides when they arrive. The tests cover hiding equal rows, pinning and removing
 * columns, and the section menu with its jump.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { comparisonScene, letters } from '../../compare.fixture';
import { EstateComparisonInfoModel } from './EstateComparisonInfo.model';

/**
 * The letter is both guid and address, so the address row differs between any two estates.
 * `column` reads `data` at the moment of the call and therefore follows moved columns. `wait`
 * passes the model's 2000 ms of loading.
 */
async function compare(guids: string) {
  const { server, screens } = comparisonScene();
  const details = server.hold(HttpConfig.NEW_ESTATE_DETAIL);
  const chooseEstateList = [...guids].map((guid) => ({ guid, address: guid }));
  const comparison = new EstateComparisonInfoModel(screens.visit('estateComparisonInfo'), { chooseEstateList });
  await settle();
  const column = (index: number) => comparison.data[index] ?? {};
  return { screens, details, comparison, column, wait: () => settle(() => jest.advanceTimersByTime(2000)) };
}

// Estate a has no greening rate at first, so that row differs and stays; once both have 30 it
// goes. Section titles and the rows without a key remain throughout.
test('the switch works after the wait, and a late reply repeats the check', async () => {
  const { details, comparison, wait } = await compare('ab');
  const labels = () => comparison.rows.map(({ label }) => label).join(' ');
  await details[1]?.answer({ realHouseEstateMgtVo: { greeningRate: 30 } });
  comparison.toggleHideSame();
  expect([comparison.isHideSame, labels(), toasts()]).toEqual([false, '', ['加载中']]);

  await wait();
  comparison.toggleHideSame();
  expect(labels()).toBe('总价(户型) 基础信息 地址 楼栋信息 在售楼栋 物业信息 更多信息 绿化率');
  await details[0]?.answer({ realHouseEstateMgtVo: { greeningRate: 30 } });
  expect(labels()).toBe('总价(户型) 基础信息 地址 楼栋信息 在售楼栋 物业信息 更多信息');
});

// Pinning c remembers column 2, and a press on a's button puts c back there.
test('any pin button sends the pinned estate back; a removal leaves it first; two estates stay', async () => {
  const { comparison, column, wait } = await compare('abc');
  const columns = () => [letters(comparison.data), comparison.pinned?.guid];
  await wait();
  comparison.handleDingBtn(column(2));
  expect(columns()).toEqual(['cab', 'c']);
  comparison.handleDingBtn(column(1));
  expect(columns()).toEqual(['abc', undefined]);

  comparison.handleDingBtn(column(1));
  comparison.remove(column(2));
  comparison.remove(column(0));
  expect([columns(), toasts()]).toEqual([['ba', undefined], ['至少对比两个楼盘']]);
});

// The wait of 2000 ms outlasts the 700 ms for which a jump holds the heading.
test('a tap that closes the menu does nothing else, and the heading stays put during a jump', async () => {
  const { screens, comparison, column, wait } = await compare('ab');
  await wait();
  comparison.updateFilter();
  comparison.enterDetail(column(0));
  expect([comparison.isShowFilterModal, screens.front().key]).toEqual([false, 'estateComparisonInfo']);

  const target = comparison.handleFilterItem(3) ?? 0;
  comparison.followScroll(10, false);
  expect(comparison.chooseTab).toBe(3);
  await wait();
  comparison.followScroll(10, false);
  expect(comparison.chooseTab).toBe(0);
  comparison.followScroll(target, false);
  expect(comparison.chooseTab).toBe(3);
});
