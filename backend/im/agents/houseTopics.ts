import { floorPlan, housePhotos } from '../../files/addresses';
import type { ListedEstate } from '../../seed/estates';
import { askingPrice, floorBand, type House, hasLift, isHome, layoutOf, SALE } from '../../seed/houses/house';
import { type Content, picture, text } from '../contents';

const DOWN_PAYMENT = 0.2;
const MONTHLY_INTEREST = 0.031 / 12;
const LOAN_MONTHS = 360;
const TOPICS_AT_ONCE = 2;

type Topic = [asked: RegExp, answer: (house: House, estate: ListedEstate) => string | Content[]];

/** What customers ask about a house, and what its agent says. Of several that fit, the upper ones go first. */
const TOPICS: Topic[] = [
  [
    /还在|在售|在租|卖了|租出|真实|真的/,
    (house) => `还在的，我今天刚和业主确认过，房源编号${house.houseNo}，照片都是实拍。`,
  ],
  [/税|过户|满五|满二|满两|费用|中介费|佣金/, costs],
  [/首付|贷款|月供|公积金|按揭|押|付款|月付/, payment],
  [/便宜|优惠|少点|少一点|最低|底价|[议砍讲还出]价|能谈|可以谈/, haggling],
  [/多少钱|价格|[售总单报均]价|租金|房租/, (house) => `${priceOf(house)}，在${house.estateName}里算比较实在的。`],
  [
    /看房|带看|看看房|能看|可以看|去看|约|周末|明天|几点/,
    (house) =>
      `业主留的看房时间是“${house.openDayTimeSlotParam?.map(({ value }) => value).join('、') ?? '提前一天预约'}”。您定个时间，我在${house.estateName}门口等您。`,
  ],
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
    /学校|学区|学位|上学|小学|幼儿园/,
    (_, estate) => `${surroundings(estate, /小学|中学|一中|学校|学院/)}划片每年会调整，以教育局当年的公告为准。`,
  ],
  [/交通|公交|地铁|高铁|位置|地址|在哪/, (_, estate) => `小区在${estate.address}。${estate.transportation ?? ''}`],
  [/周边|配套|附近|医院|商场|超市|买菜/, (_, estate) => surroundings(estate, /./)],
  [
    /物业|小区|车位|停车|环境/,
    (_, estate) => `${estate.entertainment ?? ''}物业是${estate.mgtCompany}，物业费每平每月${estate.mgtPrice}元。`,
  ],
  [/房龄|哪年|年代|产权/, (house) => `${house.completeYear}年建成的，产权清晰，签约前我会陪您去查档。`],
  [/装修|家具|家电|拎包/, furnishing],
  [/户型|面积|多大|几室|格局/, layout],
  [/照片|图片|实拍|视频/, photos],
];

export function isAboutAHouse(question: string): boolean {
  return TOPICS.some(([asked]) => asked.test(question));
}

export function answersAbout(question: string, house: House, estate: ListedEstate): (string | Content)[] {
  const topics = TOPICS.filter(([asked]) => asked.test(question)).slice(0, TOPICS_AT_ONCE);
  return topics.flatMap<string | Content>(([, answer]) => answer(house, estate));
}

export function introduction(house: House): string {
  const rooms = isHome(house) ? `${house.room}室${house.hall}厅` : house.propertyType;
  return `${house.estateName}这套${rooms}我很熟，${house.buildingArea}平，${house.decorate}，${priceOf(house)}。`;
}

function priceOf(house: House): string {
  return house.tradeType === SALE
    ? `业主报价${askingPrice(house)}万，单价${house.unitPrice}元/平`
    : `租金每月${askingPrice(house)}元`;
}

function haggling(house: House): string {
  const room = house.tradeType === SALE ? `${Math.max(Math.round(askingPrice(house) * 0.02), 1)}万左右` : '每月几十元';
  const mood = house.tag.includes('急售') ? '业主着急用钱' : '业主是诚心的';
  return `${mood}，我估计有${room}的空间。您看过房觉得合适，我帮您约业主当面谈。`;
}

function costs(house: House): string {
  if (house.tradeType !== SALE) return '租房没有税费，服务费是半个月租金，水电气按表自己交。';
  const rate = house.buildingArea > 140 ? 1.5 : 1;
  const further = house.tag.includes('满两年') ? '房本满两年，免增值税' : '房本还没满两年，另有增值税';
  return `按首套算，契税${rate}%，约${((askingPrice(house) * rate) / 100).toFixed(1)}万；${further}。签约前我给您列一张完整的费用清单。`;
}

function payment(house: House): string {
  const price = askingPrice(house);
  if (house.tradeType !== SALE) return `可以${house.miniRentPayModeType ?? '季付'}，押金${price}元，退租验房后退还。`;
  const loan = price * (1 - DOWN_PAYMENT) * 10_000;
  const monthly = Math.round((loan * MONTHLY_INTEREST) / (1 - (1 + MONTHLY_INTEREST) ** -LOAN_MONTHS));
  return `首付两成约${(price * DOWN_PAYMENT).toFixed(1)}万，其余贷30年，按3.1%的利率月供约${monthly}元，用公积金还能再低一些。`;
}

/** The estate's own words about what lies near it, as far as they concern the question. */
function surroundings({ business = '' }: ListedEstate, concern: RegExp): string {
  const places = business.split(/[，；。]/).filter((place) => concern.test(place));
  return places.length > 0 ? `${places.join('，').replace(/^距?/, '距')}。` : '周边的情况我看房时带您走一圈。';
}

function furnishing({ decorate, realHouseExtension }: House): string {
  const furniture = String(realHouseExtension?.ancillaryFacilitys ?? '').replaceAll(',', '、');
  if (furniture) return `房子是${decorate}，配了${furniture}，可以直接入住。`;
  return decorate === '毛坯'
    ? '是毛坯，正好按您自己的喜好来装。'
    : `房子是${decorate}，保养得不错，家具家电可以和业主商量留下。`;
}

function layout(house: House): Content[] {
  const size = text(`建筑面积${house.buildingArea}平，套内约${house.useArea}平。`);
  if (!isHome(house)) return [size];
  return [size, picture(floorPlan(layoutOf(house), house.serial))];
}

function photos(house: House): Content[] {
  const taken = housePhotos(house.serial, layoutOf(house));
  return [text('这是我上次带看时拍的，您先看看。'), ...taken.slice(0, 2).map(({ url }) => picture(url))];
}
