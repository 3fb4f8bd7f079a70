/*
 * Checks the texts of the card lines, not their pictures. The cases cover empty values in several
 * forms, numbers given as strings, and the order of the lines.
 */
import type { HouseHuntingCard } from '#/core/records/demand';
import { houseCardLines } from './houseCardLines';

test.each<[object, string[]]>([
  [{ buyTime: 0, regionName: '', houseRoom: [], areasDesc: null, floorDesc: [] }, []],
  [{ buyTime: '1' }, ['首套']],
  [{ rentType: 2, rentDemand: ['可月付', '有电梯'] }, ['合租', '偏好  可月付 | 有电梯']],
  [
    { orientationDesc: [], floorDesc: ['低楼层', '高楼层'], houseAgeDesc: ['5年内'] },
    ['偏好  低楼层 | 高楼层 | 5年内'],
  ],
  [
    {
      otherDemand: '近学校',
      areasDesc: ['甲', '乙', '丙', '丁'],
      houseRoom: [2, 3],
      regionName: '市中区',
      destinationDesc: '刚需',
      buyTime: 2,
    },
    ['二套', '目的  刚需', '区域  市中区', '居室  2,3居', '面积  甲 | 乙 | 丙 | 丁', '备注  近学校'],
  ],
])('a card of %j reads %j', (card, lines) => {
  // The cast lets a case name just the fields it is about.
  expect(houseCardLines(card as HouseHuntingCard).map(({ text }) => text)).toEqual(lines);
});
