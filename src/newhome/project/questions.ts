/*
 * Builds ready-made Chinese questions for a housing project: two fixed lists, and functions that
 * put the project's name, and where needed one house type, into a sentence.
 */
import type { EstateHouseType } from '#/core/records/newHome';
import { roomLayout } from '#/ui/estate/houseTypeTexts';

export const HOUSE_TYPE_QUESTIONS = [
  '哪个户型还在售',
  '哪个户型得房率比较高?',
  '哪个户型采光通风好?',
  '哪个户型的格局更方正?',
];
export const AGENT_QUESTIONS = ['楼盘有优惠吗?', '哪些户型好?', '配套设施如何?', '中小学情况?'];

export const aboutOpening = (name = '') => `你好，请给我介绍【${name}】开盘时间?`;

export const aboutSchools = (name = '') => `请问【${name}】所在小区的周边学校即入学政策怎么样？`;

export const aboutDownPayment = (name = '', houseType: EstateHouseType) =>
  `你好，请问${named(name, houseType)}最低首付？`;

export const aboutLoan = (name = '', houseType: EstateHouseType) =>
  `你好，请问${named(name, houseType)}的首付及贷款明细？`;

export const aboutLayout = (name = '', houseType: EstateHouseType) =>
  `你好，我想了解${named(name, houseType)}这个户型的房屋功能等信息`;

function named(name: string, houseType: EstateHouseType): string {
  // An area of 89 ends the label with 建面89m²; a missing or 0 area gives 建面--m².
  return `【${name}${roomLayout(houseType, '0')}建面${houseType.buildingArea || '--'}m²】`;
}
