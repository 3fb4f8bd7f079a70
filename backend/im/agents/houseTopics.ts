/*
 * Words an agent's answers about one house. Topics pair a pattern over the customer's question
 * with an answer or a function that makes one; those of the house and those of its estate are
 * joined in HOUSE_TOPICS, and answersAboutHouse passes them to answersTo with both records. The
 * helpers below turn price, tags and location into sentences, and hold back on bargaining when the
 * owner uses the app.
 */
import { floorPlan, premisesPhotos } from '../../files/addresses';
import type { ListedEstate } from '../../seed/estates';
import {
  askingPrice,
  floorBand,
  type House,
  hasFeature,
  hasLift,
  isHome,
  layoutOf,
  photosOf,
  SALE,
} from '../../seed/houses/house';
import { metresToLine, nearestStreet } from '../../seed/places';
import { type Content, picture, text } from '../contents';
import { ESTATE_TOPICS, surroundingsOf } from './placeTopics';
import { type Answer, answersTo, TO_SEE, type Topic, via } from './topics';

/**
 * The sentence in loanFor spells out the two tenths, 30 years and 3.1% by hand, so a change to
 * these three constants needs its wording changed too.
 */
const DOWN_PAYMENT = 0.2;
const MONTHLY_INTEREST = 0.031 / 12;
const LOAN_MONTHS = 360;

/** How far an owner who uses the app would go down is hers to say. */
type AskedFor = House & { ownerUsesApp?: boolean };

/**
 * Patterns may overlap, with the narrower one first: 办公家具 stands before the entry that matches 家具.
 * Which of them answers is decided in answersTo, so mind the place of a new entry.
 */
const OF_THE_HOUSE: Topic<AskedFor>[] = [
  [
    /还在|在售|在租|卖了|租出|真实|真的/,
    (house) => `还在的，我今天刚和业主确认过，房源编号${house.houseNo}，照片都是实拍。`,
  ],
  [/省心租/, () => '省心租的房子由我们统一管理：可以押一付一，维修和保洁都直接找我们，不用等房东。'],
  [/活动/, (house) => `这套${priceOf(house)}，活动优惠在签约时直接抵扣。${haggling(house)}`],
  [/税|过户|满五|满二|满两|费用|中介费|佣金/, costs],
  [/首付|贷款|月供|公积金|按揭|押|付款|月付/, payment],
  [/着急|急[售卖租]/, urgency],
  [/便宜|优惠|少点|少一点|最低|底价|[议砍讲还出]价|能谈|可以谈|可以商量|余地/, haggling],
  [/租金|房租/, (house) => `${priceOf(house)}，${payment(house)}`],
  [/多少钱|价格|[售总单报均]价/, (house) => `${priceOf(house)}，在${house.estateName}里算比较实在的。`],
  [
    TO_SEE,
    (house) =>
      `业主留的看房时间是“${house.openDayTimeSlotParam?.map(({ value }) => value).join('、') ?? '提前一天预约'}”。您定个时间，我在${house.estateName}门口等您。`,
  ],
  [/优点|卖点|亮点|好在哪/, (house) => house.sellPoint || introduction(house)],
  [/马路|临街|噪音|吵|安静/, street],
  [
    /楼层|几楼|几层|电梯/,
    (house) =>
      `在${house.currentFloor}楼，总高${house.totalFloor}层，属于${floorBand(house)}，${hasLift(house) ? '有电梯' : '是步梯房'}。`,
  ],
  [
    /朝向|采光|通风|阳光/,
    ({ orientation }) =>
      `朝向是${orientation}，${orientation.includes('南') ? '白天采光很好' : '光线比较柔和'}，建议您白天来实地感受一下。`,
  ],
  [
    /注册/,
    (house) =>
      isHome(house) ? '这套是住宅，注册公司要先征得邻居同意。' : '可以注册，这里是商业产权，业主会配合提供产权证明。',
  ],
  [/房龄|哪年|年代|产权/, (house) => `${house.completeYear}年建成的，产权清晰，签约前我会陪您去查档。`],
  [
    /办公家具/,
    ({ tag }) => (tag.includes('带家具') ? '带的，现有的桌椅和文件柜都留下。' : '不带家具，您可以按自己的需要布置。'),
  ],
  [/装修|家具|家电|拎包/, furnishing],
  [/户型|面积|多大|几室|格局/, layout],
  [/照片|图片|实拍|视频/, photos],
];

interface Offer {
  house: AskedFor;
  estate: ListedEstate;
}

/**
 * Topics written for a house or an estate are fitted to an Offer by the function that picks their
 * part. isEnquiry tests these patterns too, so a new one also widens what counts as a question
 * about a particular house.
 */
export const HOUSE_TOPICS = [
  ...via(({ house }: Offer) => house, OF_THE_HOUSE),
  ...via(({ estate }: Offer) => estate, ESTATE_TOPICS),
];

export function answersAboutHouse(question: string, house: AskedFor, estate: ListedEstate): (string | Content)[] {
  return answersTo(question, HOUSE_TOPICS, { house, estate });
}

/**
 * Premises other than homes are named by their property type instead of rooms and halls.
 */
export function introduction(house: House): string {
  const rooms = isHome(house) ? `${house.room}室${house.hall}厅` : house.propertyType;
  return `${house.estateName}这套${rooms}我很熟，${house.buildingArea}平，${house.decorate}，${priceOf(house)}。`;
}

/**
 * Sale prices are told in 万 with the unit price in yuan; rents are in yuan a month.
 */
function priceOf(house: House): string {
  return house.tradeType === SALE
    ? `业主报价${askingPrice(house)}万，单价${house.unitPrice}元/平`
    : `租金每月${askingPrice(house)}元`;
}

function urgency({ tag, tradeType, onSaleTime, ownerUsesApp }: AskedFor): string {
  if (tag.includes('急售'))
    return `业主着急卖，报价已经比同小区低了一截${ownerUsesApp ? '' : '，付款快的话还能再谈'}。`;
  // Only the date is told, the part of onSaleTime before the first space.
  return `业主不算着急，房子是${onSaleTime.split(' ')[0]}挂出来的，不过是诚心${tradeType === SALE ? '卖' : '出租'}，遇到合适的就定。`;
}

function street(house: House): string {
  const { city, at } = surroundingsOf(house);
  const { name, main, line } = nearestStreet(city, at);
  // For a shop the street is an advantage, so its distance and noise are left out.
  if (house.propertyType === '商铺') return `铺面就在${name}边上，路过的人都看得到。`;
  const metres = Math.round(metresToLine(at, line) / 10) * 10;
  // The distance is already rounded to tens, so the limit really lies at 85 metres: 84 becomes 80
  // and may be heard, 86 becomes 90 and counts as quiet. A selling point that says the house is
  // off the main road wins, so the agent does not contradict the listing.
  const isHeard = main && metres < 90 && !house.sellPoint?.includes('不临主路');
  return `这栋楼离${name}约${metres}米，${isHeard ? '开窗能听到一些车声，关上窗就好了' : '不靠马路，屋里很安静'}。`;
}

/** In 万. */
function roomToHaggle(house: House): number {
  // Two percent in whole 万, but at least 1: a price of 120 gives 2.4, so 2, while 20 gives 0.4,
  // which is raised to 1.
  return Math.max(Math.round(askingPrice(house) * 0.02), 1);
}

/** The owner's last word on a home for sale, in 万. */
export function lowestPrice(house: House): number {
  // Uses the same margin that haggling quotes, so both agree: 88.8 less 2 is 86.8. Rounding to two
  // decimals drops floating-point remainders.
  return Number((askingPrice(house) - roomToHaggle(house)).toFixed(2));
}

/**
 * Rents get a fixed phrase, since roomToHaggle counts in 万. The estimate is given only when the
 * owner does not use the app.
 */
function haggling(house: AskedFor): string {
  const room = house.tradeType === SALE ? `${roomToHaggle(house)}万左右` : '每月几十元';
  const mood = house.tag.includes('急售') ? '业主着急用钱' : '业主是诚心的';
  const estimate = house.ownerUsesApp ? '价格由业主本人定' : `我估计有${room}的空间`;
  return `${mood}，${estimate}。您看过房觉得合适，我帮您约业主当面谈。`;
}

function costs(house: House): string {
  if (house.tradeType !== SALE) return '租房没有税费，服务费是租期总租金的8%，水电气按表自己交。';
  // Exactly 140 square metres still takes the lower rate. A home of 150 at 200万 comes to 200 × 1.5
  // / 100, told as 3.0万.
  const rate = house.buildingArea > 140 ? 1.5 : 1;
  // A home tagged 满五年 passes as 满两年 as well, so the inner check decides which of the two is named.
  const further = hasFeature(house, '满两年')
    ? `房本${house.tag.includes('满五年') ? '满五年' : '满两年'}，免增值税`
    : '房本还没满两年，另有增值税';
  return `按首套算，契税${rate}%，约${((askingPrice(house) * rate) / 100).toFixed(1)}万；${further}。签约前我给您列一张完整的费用清单。`;
}

function payment(house: House): string {
  const price = askingPrice(house);
  // Without a deposit in the first payment mode one month's rent is named; a deposit of 0 is kept
  // as 0.
  const deposit = house.paymentModes?.[0]?.depositMoney ?? price;
  if (house.tradeType !== SALE) return `可以${house.miniRentPayModeType ?? '季付'}，押金${deposit}元，退租验房后退还。`;
  return loanFor(price);
}

/** `price` is in 万. */
export function loanFor(price: number): string {
  const loan = price * (1 - DOWN_PAYMENT) * 10_000;
  // Equal monthly instalments over the whole term. A price of 100万 leaves a loan of 800,000 yuan
  // and about 3416 yuan a month.
  const monthly = Math.round((loan * MONTHLY_INTEREST) / (1 - (1 + MONTHLY_INTEREST) ** -LOAN_MONTHS));
  return `首付两成约${(price * DOWN_PAYMENT).toFixed(1)}万，其余贷30年，按3.1%的利率月供约${monthly}元，用公积金还能再低一些。`;
}

function furnishing({ decorate, realHouseExtension }: House): string {
  // A house without listed facilities yields an empty text here and is answered by its decoration
  // alone.
  const furniture = String(realHouseExtension?.ancillaryFacilitys ?? '').replaceAll(',', '、');
  if (furniture) return `房子是${decorate}，配了${furniture}，可以直接入住。`;
  return decorate === '毛坯'
    ? '是毛坯，正好按您自己的喜好来装。'
    : `房子是${decorate}，保养得不错，现有的东西可以和业主商量留下。`;
}

function layout(house: House): Content[] {
  const size = text(`建筑面积${house.buildingArea}平，套内约${house.useArea}平。`);
  if (!isHome(house)) return [size];
  return [size, picture(floorPlan(layoutOf(house), house.serial))];
}

function photos(house: House): Answer {
  // The cover image decides whether there are photos to send, before either source of pictures is
  // asked.
  if (!house.coverImage) return '这套还没来得及拍照，我下次过去拍了就发给您。';
  const taken = isHome(house) ? photosOf(house) : premisesPhotos(house.serial, house.propertyType === '商铺');
  // Two pictures at most follow the text, taken from the front of the list.
  return [text('这是我上次带看时拍的，您先看看。'), ...taken.slice(0, 2).map(({ url }) => picture(url))];
}
