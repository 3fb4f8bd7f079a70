/*
 * Builds a house, for sale or to let, from a serial, an estate and the agents who may handle it.
 * `surveyHome` draws the home and its worth in yuan, and then `homeForSale`, `homeForRent` or
 * `premises` turns that worth into a price or rent, adds the terms and lastly the texts. One
 * `Chance`, seeded with the serial, passes through all these steps, so the order of the draws is
 * part of what a house looks like: a new draw in the middle changes what comes after it.
 */
import { film, housePhotos, premisesPhotos } from '../../files/addresses';
import { DAY, MINUTE, timeText } from '../../time';
import type { StaffAgent } from '../agents/agents';
import { Chance, seededGuid } from '../chance';
import type { Company } from '../companies';
import { type EstateUsage, type ListedEstate, tourAddress } from '../estates';
import {
  DECORATIONS,
  type Decoration,
  type House,
  PROMOTIONS,
  PROPERTY_TYPES,
  type Promotion,
  RENT,
  SALE,
  type Trade,
} from './house';
import { offerForRent, offerForSale, roundTo, saleFigures } from './offers';
import { describeForRent, describeForSale, describePremises } from './texts';

/** All that decides what a seeded house is like. */
export interface Listing {
  /**
   * Seeds the draws and also goes into the guid, the house number and the choice of pictures, so
   * no two houses may share one.
   */
  serial: number;
  company: Company;
  estate: ListedEstate;
  /**
   * Must include someone from the estate's own shop, since `surveyHome` picks the agent from there
   * alone.
   */
  agents: StaffAgent[];
  today: number;
}

type Plan = [room: number, hall: number, bathRoom: number, smallest: number, largest: number];

// biome-ignore format: the more often a plan stands in a row, the more common it is
const PLANS: Record<EstateUsage, Plan[]> = {
  住宅: [[1, 1, 1, 45, 58], [2, 1, 1, 62, 78], [2, 2, 1, 74, 90], [2, 2, 1, 74, 90], [3, 2, 1, 86, 104], [3, 2, 2, 98, 126], [3, 2, 2, 98, 126], [4, 2, 2, 122, 148]],
  洋房: [[3, 2, 2, 108, 132], [4, 2, 2, 128, 158], [4, 2, 2, 128, 158], [5, 2, 3, 165, 198]],
  别墅: [[4, 2, 3, 186, 240], [5, 2, 3, 228, 310]],
  公寓: [[1, 1, 1, 36, 54], [1, 1, 1, 36, 54], [2, 1, 1, 56, 72]],
  商住: [[1, 1, 1, 42, 58], [2, 1, 1, 60, 80], [3, 1, 1, 82, 98]],
};

/**
 * Multiplied into the worth in `surveyHome`, with 中装 as the measure. A new decoration needs a
 * factor here.
 */
const PRICE_OF_DECORATION = { 毛坯: 0.9, 简装: 0.95, 中装: 1, 精装: 1.07, 豪装: 1.16 };
const PRICE_OF_ORIENTATION = { 南北: 1.03, 南: 1.02, 东南: 1.01, 东: 1, 西南: 0.99, 西: 0.97, 北: 0.96 };
/**
 * Repeats are weights: 南 stands three times among eleven, 北 once.
 */
const ORIENTATIONS = ['南北', '南北', '南', '南', '南', '东南', '东南', '东', '西南', '西', '北'] as const;
/** When an owner lets viewers in. A slot's key is 1 for the morning, 2 and 3 for afternoon and evening. */
const VIEWING_TIMES = [
  { slots: { 1: '上午', 2: '下午', 3: '晚上' }, weekdays: [] },
  { slots: { 3: '工作日下班后' }, weekdays: [1, 2, 3, 4, 5] },
  { slots: { 1: '周末上午', 2: '周末下午' }, weekdays: [6, 7] },
  { slots: { 1: '上午', 2: '下午' }, weekdays: [] },
];
/**
 * In any rented home. `furnish` adds from the second list according to the decoration.
 */
const BASIC_FURNITURE = ['床/床垫', '热水器', '衣柜', '天然气'];
const FURTHER_FURNITURE = ['空调', '洗衣机', '冰箱', '电视', 'WiFi', '茶几', '餐桌餐椅', '智能锁'];

/** A month's rent as a share of what the home is worth. */
const RENT_YIELD = 0.0021;

export function homeForSale(listing: Listing): House {
  // The seed is also the default in `surveyHome`, so surveying the same listing on its own gives
  // the same house.
  const chance = new Chance(`house ${listing.serial}`);
  const { house, worth } = surveyHome(listing, SALE, chance);
  const isUrgent = chance.happens(0.12);
  // Drawn whether or not the company runs promotions. The switch is applied to the result further
  // down, so turning it off does not disturb the later draws.
  const promotion = chance.happens(0.2) ? chance.pick(Object.keys(PROMOTIONS) as Promotion[]) : undefined;
  // Nobody can have owned the home for longer than the building has stood.
  const yearsOwned = chance.whole(0, new Date(listing.today).getFullYear() - house.completeYear);
  // An urgent sale asks seven percent less: a worth of 1,200,000 yuan goes on offer at 112万
  // instead of 120万.
  const offered = offerForSale(house, {
    price: roundPrice(worth * (isUrgent ? 0.93 : 1)),
    isUrgent,
    promotion: listing.company.switches.goodRoomSwitch ? promotion : undefined,
    yearsOwned,
    followers: Math.round(house.visitCount * chance.between(0.02, 0.07)),
    isPopular: chance.happens(0.02),
    takesOrders: chance.happens(0.15),
  });
  // Described last, because the texts are written from the finished offer and not from the bare
  // survey.
  return { ...offered, ...describeForSale(offered, listing.company.city, chance) };
}

export function homeForRent(listing: Listing): House {
  const chance = new Chance(`house ${listing.serial}`);
  const { house, worth } = surveyHome(listing, RENT, chance);
  // Only a 住宅 of three or more rooms is let by the room. The rent is then for one room, so this
  // has to be settled before `estimateRent`.
  const isShared = house.room >= 3 && house.propertyType === '住宅' && chance.happens(0.4);
  const isManaged = chance.happens(0.25);
  const rent = estimateRent(house, worth, isShared);
  // The deposit is one month's rent. Managed and shared homes can always be paid by the month,
  // others only now and then.
  const offered = offerForRent(house, {
    rent,
    deposit: rent,
    isShared,
    isManaged,
    paysMonthly: isManaged || isShared || chance.happens(0.15),
    isShortLet: house.propertyType === '公寓' && chance.happens(0.7),
    furniture: furnish(house, chance),
    followers: Math.round(house.visitCount * chance.between(0.02, 0.07)),
    isPopular: chance.happens(0.02),
    takesOrders: isManaged,
  });
  return { ...offered, ...describeForRent(offered, listing.company.city, chance) };
}

/** A month's rent, of the whole home or of one of its rooms. */
export function estimateRent({ buildingArea, room }: House, worth: number, isShared: boolean): number {
  // Small homes and single rooms cost more by the square metre.
  const whole = worth * RENT_YIELD * (95 / buildingArea) ** 0.35;
  // A home of 95 square metres worth 900,000 yuan comes to 1890 before rounding. Let by the room,
  // three rooms bring in a fifth more together, so one costs 756 before rounding.
  return roundTo(50, isShared ? (whole * 1.2) / room : whole);
}

export function furnish({ decorateCode }: House, chance: Chance): string[] {
  // Better decoration means more furniture: 简装 has code 2 and gets three or four further pieces,
  // 精装 has code 4 and gets seven or eight.
  return [...BASIC_FURNITURE, ...chance.some(FURTHER_FURNITURE, decorateCode * 2 - chance.whole(0, 1))];
}

/** A shop at the foot of the estate, or an office in its tower. */
export function premises(listing: Listing, tradeType: Trade, propertyType: '商铺' | '写字楼'): House {
  const chance = new Chance(`house ${listing.serial}`);
  // Surveyed as a home first for its agent, floor, dates and tags. The home's worth is dropped,
  // and its rooms and area are overwritten below.
  const { house } = surveyHome(listing, tradeType, chance);
  const isShop = propertyType === '商铺';
  // Drawn in tenths of a metre. The area follows from frontage and depth, so that the three
  // figures agree: 6 by 10 metres make 60 square metres.
  const frontage = isShop ? chance.whole(36, 90) / 10 : chance.whole(80, 180) / 10;
  const depth = chance.whole(80, 150) / 10;
  const buildingArea = Math.round(frontage * depth);
  // 60 square metres at a price level of 10,000 and a factor of 2 are worth 1,200,000 yuan. That
  // asks 120万 for a sale, or 4536 a month before rounding for a let.
  const worth = buildingArea * listing.estate.priceLevel * (isShop ? chance.between(1.7, 2.6) : chance.between(0.8, 1));
  // `house` is spread first so that what follows replaces the home's values. `kindOf` sets a type
  // code of 10 or 15, which is why `isHome` is false for these.
  const offered = {
    ...house,
    ...(tradeType === SALE
      ? saleFigures(roundPrice(worth), buildingArea)
      : { rentPrice: roundTo(100, worth * RENT_YIELD * 1.8) }),
    ...kindOf(propertyType),
    room: 0,
    hall: 0,
    kitchen: 0,
    balcony: 0,
    bathRoom: 1,
    buildingArea,
    useArea: Math.round(buildingArea * 0.85),
    currentFloor: isShop ? 1 : house.currentFloor,
    ...premisesMedia(house, isShop),
    isOwnerDirect: listing.serial % 19 === 0,
    tag: [
      ...chance.some(isShop ? ['临街', '可餐饮', '人流量大'] : ['可注册', '带家具', '有车位'], 2),
      ...house.tag.filter((tag) => isPhotographed(house) || !MEDIA_TAGS.includes(tag)),
    ],
    openRoom: `${frontage}米`,
    depth: `${depth}米`,
    floorHeight: `${isShop ? chance.whole(42, 56) / 10 : 3.6}米`,
    landNature: '出让',
    leasingTaxPaye: chance.pick(['业主', '租户', '各付一半']),
    fireEscape: '有',
    presentSituation: chance.pick(['空置', '经营中']),
    waterType: '商用',
    propertyCost: `${chance.whole(25, 45) / 10}元/平/月`,
    increasing: `每年${chance.whole(3, 6)}%`,
  };
  return { ...offered, ...describePremises(offered, chance) };
}

/**
 * Must be spelt like the keys of `features` in `surveyHome`, which is where these tags come from.
 */
const MEDIA_TAGS = ['VR', '直播房源'];
const FIRST_FILM_OF_A_BUILDING = 3;

/** A few shops and offices have not been visited with a camera yet. */
function isPhotographed({ serial }: House): boolean {
  // Holds back serials that divide by 23, such as 46. The media and the tags both ask here, so
  // that they agree.
  return serial % 23 !== 0;
}

/** Neither its tour nor its film may lead into a bedroom. */
function premisesMedia(house: House, isShop: boolean) {
  const { serial } = house;
  // The undefined fields are written out on purpose: the result is spread over the surveyed home,
  // whose own tour and film would otherwise remain.
  if (!isPhotographed(house))
    return { coverImage: '', vrUrl: undefined, videoUrl: undefined, videoImageUrl: undefined };
  // Only premises whose survey came with a film get one: number 3 for an even serial, 4 for an odd
  // one.
  const video = house.videoUrl ? film(FIRST_FILM_OF_A_BUILDING + (serial % 2)) : undefined;
  return {
    coverImage: premisesPhotos(serial, isShop)[0]?.url ?? '',
    vrUrl: house.vrUrl && tourAddress(serial, 'premises'),
    videoUrl: video?.url,
    videoImageUrl: video?.poster,
  };
}

/** The house itself, before it is on offer and described, and what it is worth in yuan. */
export function surveyHome(
  { serial, company, estate, agents, today }: Listing,
  tradeType: Trade,
  chance = new Chance(`house ${serial}`),
) {
  const [room, hall, bathRoom, smallest, largest] = chance.pick(PLANS[estate.estateUsage]);
  const buildingArea = Math.round(chance.between(smallest, largest) * 10) / 10;
  const hasLift = estate.floors > 7;
  // A villa is entered on the ground floor, whatever the height of its building.
  const currentFloor = estate.estateUsage === '别墅' ? 1 : chance.whole(1, estate.floors);
  const orientation = chance.pick(ORIENTATIONS);
  const decorate = chance.pick(decorationsIn(estate, tradeType));
  // Squaring leans the draw towards recent listings: 0.5 gives 37 days, not 75.
  const daysOnOffer = Math.floor(chance.between(0, 1) ** 2 * 150);
  const hotCount = Math.round(estate.heat * chance.between(0.01, 0.09));
  // All visits so far, so never fewer than the recent ones in `hotCount`.
  const visitCount = hotCount + daysOnOffer * chance.whole(2, 6);
  const viewingTime = chance.pick(VIEWING_TIMES);
  // Films and tours show furnished rooms.
  const isBare = decorate === '毛坯';
  // The bare test comes last, so a bare home uses up the draw like any other. With the `live`
  // switch off there is no draw, and the ones below come out differently.
  const video = company.switches.live && chance.happens(0.18) && !isBare ? film(serial) : undefined;
  const hasTour = chance.happens(0.4) && !isBare;
  const guid = seededGuid('house', serial);
  // The keys that hold become the tags, in this order. 随时看房 goes by the first row of
  // `VIEWING_TIMES`, which must therefore stay the one open at all times.
  const features = {
    VR: hasTour,
    随时看房: viewingTime === VIEWING_TIMES[0],
    直播房源: video,
    房主自荐: chance.happens(0.2),
    房主活跃: chance.happens(0.2),
    新上: daysOnOffer < 7,
  };
  // Picked by name, since the estate has a guid, a serial and further fields of its own that do
  // not belong in a house.
  const { cityCode, companyGuid, headCompanyGuid, companyName, area1, area2, area3, regionCodes } = estate;
  // A sale with serial 12 gets the initials, then S260012, and a let has Z instead. The listing
  // time lies 3 to 15 hours before `today` even with no days on offer, so it is never in the
  // future.
  const house: House = {
    ...{ cityCode, companyGuid, headCompanyGuid, companyName, area1, area2, area3, regionCodes },
    ...kindOf(estate.estateUsage),
    guid,
    serial,
    houseId: 100_000 + serial,
    houseNo: `${company.initials}${tradeType === SALE ? 'S' : 'Z'}${260_000 + serial}`,
    title: estate.name,
    tradeType,
    tradeTypeCode: tradeType,
    tag: Object.entries(features).flatMap(([tag, holds]) => (holds ? tag : [])),
    onSaleTime: timeText(today - daysOnOffer * DAY - chance.whole(3 * 60, 15 * 60) * MINUTE),
    room,
    hall,
    bathRoom,
    kitchen: 1,
    balcony: room > 2 ? 2 : 1,
    buildingArea,
    useArea: Math.round(buildingArea * (hasLift ? 0.8 : 0.88)),
    orientation,
    currentFloor,
    totalFloor: estate.floors,
    elevatorType: hasLift ? 2 : 1,
    houseStructure: estate.estateUsage === '别墅' ? '复式' : '平层',
    decorate,
    decorateDesc: decorate,
    decorateCode: DECORATIONS[decorate],
    completeYear: estate.completeYear,
    period: String(estate.completeYear),
    estateGuid: estate.guid,
    estateName: estate.name,
    address: estate.address,
    lat: estate.lat,
    lng: estate.lng,
    coverImage: housePhotos(serial, { rooms: room, halls: hall, baths: bathRoom }, isBare)[0]?.url ?? '',
    imagesGuid: guid,
    vrUrl: hasTour ? tourAddress(serial) : undefined,
    videoUrl: video?.url,
    videoImageUrl: video?.poster,
    agent: chance.pick(agents.filter((agent) => agent.departmentGuid === estate.departmentGuid)),
    openDayTimeSlotParam: Object.entries(viewingTime.slots).map(([key, value]) => ({ key, value })),
    openDaysParam: viewingTime.weekdays.map((weekday) => ({ key: String(weekday) })),
    saleAttention: 0,
    rentAttention: 0,
    hotCount,
    visitCount,
    visitPeopleCount: Math.round(visitCount * 0.6),
  };
  // In yuan, with every factor close to 1. At 10,000 a square metre, 100 square metres in 精装
  // facing 南北 make 1,102,100 before the floor and the last few percent of chance.
  const worth =
    estate.priceLevel *
    buildingArea *
    priceOfFloor(currentFloor, estate.floors, hasLift) *
    PRICE_OF_DECORATION[decorate] *
    PRICE_OF_ORIENTATION[orientation] *
    chance.between(0.97, 1.03);
  return { house, worth };
}

function kindOf(propertyType: keyof typeof PROPERTY_TYPES) {
  return { propertyType, propertyTypeDesc: propertyType, propertyTypeCode: PROPERTY_TYPES[propertyType] };
}

/**
 * Repeats are weights here too. Bare homes occur only for sale and in estates completed after
 * 2016, and homes from before 2008 are never 豪装.
 */
function decorationsIn({ completeYear }: ListedEstate, tradeType: Trade): Decoration[] {
  if (completeYear < 2008) return ['简装', '简装', '中装', '中装', '精装'];
  const lived: Decoration[] = ['简装', '中装', '精装', '精装', '精装', '豪装'];
  return tradeType === SALE && completeYear > 2016 ? [...lived, '毛坯'] : lived;
}

/** With a lift the view is paid for; without one, the stairs are taken off. */
function priceOfFloor(floor: number, floors: number, hasLift: boolean): number {
  // With a lift the factor climbs from about 0.95 to 1.04 at seven tenths of the height, floor 21
  // of 30, and stays there. Without one the second floor is best at 1.04, and the seventh is down
  // to 0.89.
  return hasLift ? 0.95 + 0.09 * Math.min(floor / floors / 0.7, 1) : 1.04 - 0.03 * Math.abs(floor - 2);
}

/** In 万, as owners ask for it. */
export function roundPrice(worth: number): number {
  // Below a million it goes in steps of 2000 yuan, so 863,500 becomes 86.4. From a million on it
  // is whole 万: 1,234,567 becomes 123.
  return worth < 1_000_000 ? Math.round(worth / 2000) / 5 : Math.round(worth / 10_000);
}
