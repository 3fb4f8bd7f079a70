/*
 * Derives the rooms of a shared rental from its house record, one for each bedroom photo. The
 * other photos go into the albums of several rooms at once. One Chance, made from the serial,
 * serves all the rooms in turn, so a draw added for the first room shifts what the later ones get.
 */
import type { RentRoom } from '#/core/records/house';
import { film } from '../../files/addresses';
import { Chance } from '../chance';
import type { House } from './house';
import { hasLift, LEASE_OF_MODE, photosOf } from './house';

const NAMES = ['主卧', '次卧', '小卧', '书房卧', '客卧'];
const IN_EVERY_ROOM = ['床/床垫', '衣柜', '热水器', '洗衣机', '冰箱', 'WiFi'];
const IN_SOME_ROOMS = ['空调', '天然气', '智能锁', '电视', '茶几', '餐桌餐椅'];
/**
 * Each key becomes a Field of the room's highlights, and one of its texts is drawn as the Value.
 */
const HIGHLIGHTS = {
  房间亮点: ['带飘窗，上午阳光能晒到床上', '不临街，晚上很安静', '配书桌和台灯，适合在家办公'],
  室友情况: ['室友都是上班族，作息规律', '现住两位女生，爱干净', '室友在附近学校任教，不抽烟'],
  公共区域: ['客厅厨房每两周保洁一次', '厨具齐全，可以做饭', '阳台可晾晒，有独立储物格'],
};

/** The rooms of a shared rental, the largest first. Each costs what the house is advertised for. */
export function seedRooms(house: House): RentRoom[] {
  // offerForRent gives 2 to a shared home and 1 to a whole one.
  if (house.rentTypeCode !== 2) return [];
  const chance = new Chance(`rooms ${house.serial}`);
  const photos = photosOf(house);
  const bedrooms = photos.filter(({ kind }) => kind === '卧室');
  const shared = photos.filter(({ kind }) => kind !== '卧室');

  return bedrooms.map((bedroom, i): RentRoom => {
    // With three bedrooms this is 2, 1, 0, so the sizes start from 15, 12 and 9. The draw on top
    // stays below the step of 3, which keeps the largest first.
    const largerBy = bedrooms.length - 1 - i;
    // The first room gets a bathroom to itself where the others still have one left to share.
    const hasOwnBath = i === 0 && house.bathRoom > 1;
    const name = `0${i + 1}${NAMES[i]}`;
    // A third room has only just been taken on: it is filmed, but has neither photos nor an agent of its own.
    const isNew = i === 2;
    // House 123 has rooms 1231, 1232 and so on. The names and letters reach as far as five rooms.
    return {
      roomId: house.houseId * 10 + i + 1,
      no: 'ABCDE'[i],
      orderFacilitys: JSON.stringify(['床、床垫', '衣柜', '书桌', '空调'].map((Field) => ({ Field, Value: 1 }))),
      agentGuid: isNew ? undefined : house.agent.guid,
      name,
      title: `${house.estateName} ${name}`,
      photoList: isNew ? [] : [bedroom, ...shared].map(({ url }) => url),
      media: i === 0 || isNew ? film(house.serial).url : undefined,
      direction: i === 0 ? '南' : chance.pick(['南', '东', '西', '北']),
      square: 9 + 3 * largerBy + chance.whole(0, 2),
      decorate: house.decorate,
      washroom: !hasOwnBath,
      haveWindow: true,
      haveElevator: hasLift(house),
      haveDineroom: house.hall > 1,
      haveKitchen: true,
      paymentModeList: house.paymentModes,
      leaseTermList: house.paymentModes?.map(({ payMode = '' }) => ({ value: LEASE_OF_MODE[payMode] })),
      ancillaryFacilityList: [...IN_EVERY_ROOM, ...chance.some(IN_SOME_ROOMS, chance.whole(2, 5))],
      highlights: JSON.stringify(
        Object.entries(HIGHLIGHTS).map(([Field, texts]) => ({ Field, Value: chance.pick(texts) })),
      ),
    };
  });
}
