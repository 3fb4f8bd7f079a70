import { AGE_OPTIONS, FLOOR_BANDS, options, ROOMS } from '../search/options';

/** The choices of the find-house card and of the questions that lead to a demand. */
export const DEMAND_OPTIONS = {
  buyHouseParam: {
    type: options({ 新房: 2, 二手房: 3, 都可以: 1 }),
    room: options(ROOMS),
    destination: options({ 刚需自住: 1, 改善居住: 2, 结婚用房: 3, 孩子上学: 4, 给父母住: 5, 投资: 6 }),
    area: options({ '50㎡以下': 1, '50-70㎡': 2, '70-90㎡': 3, '90-110㎡': 4, '110-140㎡': 5, '140㎡以上': 6 }),
    orientation: options({ 南北: 1, 朝南: 2, 朝东: 3, 朝西: 4, 朝北: 5 }),
    floor: options(FLOOR_BANDS),
    houseAge: AGE_OPTIONS,
  },
  rentHouseParam: {
    type: options({ 整租: 1, 合租: 2 }),
    rentDemand: options({
      有电梯: 1,
      精装修: 2,
      独立卫生间: 3,
      带阳台: 4,
      可养宠物: 5,
      可月付: 6,
      近公交: 7,
      有车位: 8,
    }),
  },
};
