/*
 * Writes a listing's title, selling points and owner's words from the facts of its house. For a
 * home, meritsOf gathers what holds true of it, and the describing function draws a few of those;
 * premises draw from a fixed list. Headlines go into the title and sentences into the selling
 * point, which texts puts together. The house must already have its tags, floor and decoration,
 * because the wording depends on them. The caller's chance is used throughout, so the order of
 * draws is part of the result.
 */
import type { Chance } from '../chance';
import type { City, Point } from '../geography';
import { metresBetween, metresToBank, nearestLandmark } from '../places';
import { floorBand, type House, hasLift, SALE } from './house';

/** Something true of a house: a few words for its title, and a sentence for its page. */
type Merit = [headline: string, sentence: string];

/**
 * Indexed by the number of rooms, so 3 gives 三. It goes no further than five.
 */
const ROOM_COUNTS = ['', '一', '两', '三', '四', '五'];

/**
 * Each decoration needs at least one merit, since one is drawn for every home. 拎包入住 belongs to 精装
 * alone: the market's test rejects a title with those words on any other decoration.
 */
const DECORATION_MERITS: Record<House['decorate'], Merit[]> = {
  毛坯: [['清水房随心装', '清水交付，没有拆改成本，可按自己的喜好装修。']],
  简装: [['干净整洁', '简单装修，墙面地面保持得很干净。']],
  中装: [
    ['保养好', '业主自住，平时爱惜，厨卫近年翻新过。'],
    ['温馨住家', '居家装修，收纳做得足，住着顺手。'],
  ],
  精装: [
    ['拎包入住', '精装修带家具家电，带上行李就能住。'],
    ['品牌家电齐全', '全屋定制柜体，品牌家电齐全。'],
    ['装修九成新', '装修后住得少，成色很新。'],
  ],
  豪装: [['带地暖中央空调', '设计师装修，配地暖和中央空调，用料扎实。']],
};
const SALE_ENDINGS = ['诚心出售', '看房方便', '产权清晰', '可按揭', '价格可谈', '业主置换'];
const RENT_ENDINGS = ['随时入住', '房东好沟通', '可养宠物', '适合上班族', '长租优惠', '民水民电'];
const OWNERS_WORDS = [
  '住了这些年，最舍不得的是客厅下午的阳光。邻居都好相处，物业有事随叫随到。',
  '当初一眼看中的就是户型，没有浪费的面积。因为工作调动才腾出来，希望遇到爱惜它的人。',
  '楼下买菜、接送孩子都方便，晚上很安静。家里东西保养得不错，欢迎随时来看。',
  '装修是自己一点点盯出来的，水电都用的好材料。老人年纪大了要搬去同住，诚心找下一位主人。',
];

/**
 * Up to two of the four merits drawn reach the title, while all of them reach the selling point.
 * Two merits hold for every home, so there is a headline for both places.
 */
export function describeForSale(house: House, city: City, chance: Chance) {
  const merits = chance.some(meritsOf(house, city, chance), 4);
  const [first, second] = merits.map(([headline]) => headline);
  const rooms = `${ROOM_COUNTS[house.room]}${chance.pick(['房', '室', '居'])}`;
  // A plain 住宅 goes without saying. A villa with four rooms and a decoration code below 4 becomes,
  // say, 别墅四房.
  const home = `${house.decorateCode >= 4 ? house.decorate : ''}${house.propertyType === '住宅' ? '' : house.propertyType}${rooms}`;
  // Follows the tag that offerForSale sets, so title and tags agree on urgency.
  const ending = house.tag.includes('急售') ? '业主急售' : chance.pick(SALE_ENDINGS);
  // A home of 89.6 square metres with three rooms can read 90平三房 in the last form.
  const title = chance.pick([
    [house.estateName, home, first, second],
    [house.estateName, first, home, ending],
    [`${house.area3}${home}`, first, second, ending],
    [first, house.estateName, `${Math.round(house.buildingArea)}平${rooms}`, ending],
  ]);
  return texts(house, title, merits, chance);
}

export function describeForRent(house: House, city: City, chance: Chance) {
  const merits = chance.some(meritsOf(house, city, chance), 3);
  const offer = house.rentType === '合租' ? `${house.room}室合租` : `${house.room}室${house.hall}厅`;
  // About four titles in ten go without an ending; texts drops the undefined.
  const title = [house.estateName, offer, merits[0]?.[0], chance.happens(0.6) ? chance.pick(RENT_ENDINGS) : undefined];
  return texts(house, title, merits, chance);
}

export function describePremises(house: House, chance: Chance) {
  // These are drawn without a check against the house, so a new one has to suit any shop, or any
  // office.
  const merits = chance.some<Merit>(
    house.propertyType === '商铺'
      ? [
          ['小区出入口', '紧挨小区主出入口，住户进出必经。'],
          ['门头宽', '门头醒目，门前可临时停车。'],
          ['水电气三通', '上下水、天然气和烟道齐备。'],
          ['业态不限', '周边入住率高，适合便利店、药房或小吃。'],
        ]
      : [
          ['格局方正', '格局方正，可隔出会议室和经理室。'],
          ['正对电梯', '出电梯即到，方便客户来访。'],
          ['采光好', '整面落地窗，白天不用开灯。'],
          ['配套成熟', '楼下银行、餐饮齐全，停车方便。'],
        ],
    3,
  );
  const offer = `${house.buildingArea}平${house.propertyType}${house.tradeType === SALE ? '出售' : '招租'}`;
  return texts(house, [house.estateName, offer, merits[0]?.[0]], merits, chance);
}

function texts(house: House, title: (string | undefined)[], merits: Merit[], chance: Chance) {
  // Parts that are missing leave no gap in the title. The owner speaks only where the house has
  // the tag 房主自荐.
  return {
    title: title.filter(Boolean).join(' '),
    sellPoint: merits.map(([, sentence]) => sentence).join(''),
    ownerComment: house.tag.includes('房主自荐') ? chance.pick(OWNERS_WORDS) : undefined,
  };
}

function meritsOf(house: House, city: City, chance: Chance): Merit[] {
  // A house without coordinates lands at 0, 0, too far from the landmarks for any of the near
  // merits.
  const at: Point = [house.lng ?? 0, house.lat ?? 0];
  const isVilla = house.propertyType === '别墅';
  // A villa without a lift is kept out, because these merits speak of blocks of flats.
  const isWalkUp = !hasLift(house) && !isVilla;
  const band = floorBand(house);
  // The headline drops the city from a landmark's name and the sentence keeps it: 乐山市实验小学 gives
  // 近实验小学.
  const near = (kind: 'school' | 'park' | 'mall' | 'station', sentence: string): [boolean, Merit] => {
    const { name, at: there } = nearestLandmark(city, kind, at);
    return [metresBetween(at, there) < 900, [`近${name.replace(/^.{2,3}市/, '')}`, `步行可到${name}，${sentence}`]];
  };
  // All merits are built before the false ones are dropped, so both draws here take place whatever
  // the house is like.
  const candidates: [holds: boolean, merit: Merit][] = [
    [true, chance.pick(DECORATION_MERITS[house.decorate])],
    [
      true,
      chance.pick<Merit>([
        ['户型方正', '户型方正，动静分区，几乎没有浪费的面积。'],
        ['安静不临街', '位于小区中间位置，不临主路，夜里安静。'],
        ['看中庭', '客厅正对中庭，楼间距宽，没有遮挡。'],
        ['带大阳台', '客厅连着宽阳台，晾晒、养花都够用。'],
      ]),
    ],
    [house.orientation === '南北', ['南北通透', '南北通透，开窗就有穿堂风。']],
    [['南', '东南'].includes(house.orientation), ['采光好', `客厅和主卧朝${house.orientation}，冬天也晒得到太阳。`]],
    [hasLift(house) && band === '高楼层', ['视野开阔', `位于${house.currentFloor}楼，视野开阔。`]],
    [hasLift(house) && band === '中楼层', ['电梯中层', '电梯中间楼层，不潮不晒。']],
    [isWalkUp && house.currentFloor <= 3, ['低楼层好上下', '楼层低，老人孩子上下方便。']],
    [isWalkUp, ['公摊小', '多层建筑，公摊小，得房率高。']],
    [isVilla, ['带私家花园', '前后都有院子，自带车位。']],
    [house.bathRoom === 2, ['双卫', '双卫设计，早上不用排队。']],
    [house.completeYear >= 2019, ['次新小区', `${house.completeYear}年交付的次新小区，人车分流。`]],
    [band === '高楼层' && metresToBank(city, at) < 400, ['可看河景', '阳台望得见河，傍晚可以沿河散步。']],
    near('school', '接送孩子省心。'),
    near('park', '散步锻炼方便。'),
    near('mall', '吃饭购物不用开车。'),
    near('station', '出行方便。'),
  ];
  return candidates.flatMap(([holds, merit]) => (holds ? [merit] : []));
}
