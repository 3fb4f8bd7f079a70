/*
 * Checks which blocks blocksOf gives for houses on sale and to let, and how SectionTabs turns
 * measured heights into tabs. The second test feeds the blocks of the first function into the
 * second.
 */
import { SectionTabs } from '#/ui/detail/sections/SectionTabs';
import { blocksOf } from './pageOrder';

/**
 * The run of blocks that all four cases share, after the part that depends on the trade.
 */
const FOOT = 'HouseDynamic HouseEstateDetail RecommendAgent NearbyStore';
const RENT_HEAD = 'RentHouseInfo RentHouseDetail RentHouseIntroduce RentHouseService';

test.each([
  ['for sale', { estateGuid: 'e' }, false, `HouseInfo HouseIntroduce RentHouseService ${FOOT} RecommedAround`],
  ['without an estate', {}, false, `HouseInfo HouseIntroduce RentHouseService ${FOOT}`],
  ['let whole', { estateGuid: 'e', rentTypeCode: 1 }, true, `${RENT_HEAD} ${FOOT} RecommedAround`],
  ['let by the room', { estateGuid: 'e', rentTypeCode: 2 }, true, `${RENT_HEAD} RecommendHouseCotenancy ${FOOT}`],
])('the blocks of a house %s', (_, house, isRentHouse, names) => {
  expect(blocksOf(house, isRentHouse).map(({ name }) => name)).toEqual(names.split(' '));
});

test('the tabs of a rent house follow the page, in whatever order its blocks are measured', () => {
  const blocks = blocksOf({ rentTypeCode: 1 }, true);
  const sections = new SectionTabs(() => blocks, { firstTop: 250, hidesEmpty: true });
  // Measured from the last block to the first, since tops must not depend on the order in which
  // heights arrive.
  for (const [index, { name }] of [...blocks.entries()].reverse()) {
    sections.measure(index, name === 'RentHouseService' ? 0 : 100);
  }
  // The service block has height 0 and gets no tab. HouseDynamic takes 100 without a tab of its
  // own, so the tops jump from 450 to 650.
  expect(sections.tabs.map(({ name, top }) => `${name} ${top}`)).toEqual([
    '租住简介 250',
    '租住详情 350',
    '房屋简介 450',
    '小区详情 650',
    '推荐经纪人 750',
    '周边生活 850',
  ]);

  const tabAt = (offset: number) => {
    sections.scrolledTo(offset);
    return sections.tabIndex;
  };
  // A tab begins exactly at its top: 649 is still index 2, 650 is index 3. At 120, above the first
  // tab, the last index stays.
  expect([250, 649, 650, 5000, 120].map(tabAt)).toEqual([0, 2, 3, 5, 5]);
});
