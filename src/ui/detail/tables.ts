import { IMAGE_ICON_URL } from '#/core/settings/config';

/** The value of a viewing whose day is agreed in person. The other values count days from today. */
export const TO_BE_AGREED = 3;
export const TODAY = 0;
export const TOMORROW = 1;

export const VIEWING_DAY_OPTIONS = [
  { name: '今天看', value: TODAY },
  { name: '明天看', value: TOMORROW },
  { name: '线下商议', value: TO_BE_AGREED },
] as const;

/** Column by column. The third is for buyers of a home. */
export const QUICK_QUESTIONS = [
  ['房间采光怎么样?', '房子靠近马路吗?'],
  ['楼道环境怎么样?', '小区有车位吗?'],
  ['房子首付和税费是多少?', '房子着急买吗?'],
  ['周边的中小学情况?', '房子所在区域及周边配套设施?'],
] as const;

export const QUESTIONS_OF_OTHERS = QUICK_QUESTIONS.filter((_, column) => column !== 2);

/** Each section shows these fields of the house's introduction or of its estate, joined. */
export const INTRODUCTION_SECTIONS = [
  { name: '核心卖点', source: 'introduction', keys: ['sellPoint'] },
  { name: '小区介绍', source: 'estate', keys: ['entertainment'] },
  { name: '周边配套', source: 'estate', keys: ['transportation', 'business'] },
  { name: '房主自荐', source: 'introduction', keys: ['ownerComment'] },
] as const;

export const FURNITURE_ITEMS = [
  furniture('空调', 'jiaju_airConditioner'),
  furniture('床/床垫', 'jiaju_bed'),
  furniture('洗衣机', 'jiaju_washer'),
  furniture('热水器', 'jiaju_calorifier'),
  furniture('天然气', 'jiaju_fuelGas'),
  furniture('智能锁', 'jiaju_lock'),
  furniture('冰箱', 'jiaju_refrigerator'),
  furniture('衣柜', 'jiaju_closet'),
  furniture('电视', 'jiaju_TV'),
  furniture('WiFi', 'jiaju_wifi'),
  furniture('茶几', 'chaji'),
  furniture('餐桌餐椅', 'chanzuoyi'),
];

/** `icon` is for a house that has the item, `icon_un` for one that lacks it. */
function furniture(name: string, file: string) {
  const address = `${IMAGE_ICON_URL}/app_rentHouse_${file}`;
  return { name, icon: `${address}.png`, icon_un: `${address}_un.png` };
}
