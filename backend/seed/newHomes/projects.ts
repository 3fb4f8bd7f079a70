/*
 * Turns a table of names, areas and traits into full project records, grouped by the company they
 * belong to. The traits decide what is drawn and what stays undefined, and a Chance keyed by the
 * name supplies the rest. Dates are not stored: a record holds only daysOnSale, which
 * withOpeningDay turns into a day once the caller passes the present time.
 */
import type { NewEstate } from '#/core/records/newHome';
import { film, photo } from '../../files/addresses';
import { DAY, startOfDay, timeText } from '../../time';
import { Chance, seededGuid } from '../chance';
import { belongingTo, type Company, DALVY, HALVERN, MERROW } from '../companies';
import { tourAddress } from '../estates';
import { projectOffers } from '../orders/products';
import { findPlot, metresToBank, placeNamed, regionOf } from '../places';

/**
 * The keys are the descriptions themselves, so project() looks up the code by the text and the two
 * cannot disagree.
 */
export const SELL_STATES = { 在售: 1, 待售: 2, 售罄: 3 } as const;
export const GROUP_BUY = 2;
export const HOLIDAY_HOME = '旅居';

/**
 * - `waiting`: not on sale yet, so without house types and buildings. `unknown` has not even prices, pictures or a position.
 * - `redEnvelope`: a share activity is running. `formerRedEnvelope`: it is over.
 * - `distributed`: its company's agents sell it in the developer's place.
 * - `large`: more house types and news than one page holds.
 */
type Trait =
  | 'waiting'
  | 'unknown'
  | 'soldOut'
  | 'redEnvelope'
  | 'formerRedEnvelope'
  | 'groupBuy'
  | 'distributed'
  | 'holiday'
  | 'villas'
  | 'large';

type Row = [name: string, area: string, ...traits: Trait[]];

// biome-ignore format: a few projects to a line
const PROJECTS: [Company, Row[]][] = [
  [HALVERN, [
    ['三江云著', '老城区', 'distributed', 'groupBuy'], ['嘉州天樾', '张公桥'], ['澜山悦府', '肖坝', 'redEnvelope'],
    ['青江樾', '青江新区', 'distributed'], ['凌云台', '岷江东岸', 'waiting'], ['锦江春晓', '柏杨', 'large', 'groupBuy', 'distributed'],
    ['翠湖天宸', '通江'], ['苏稽里', '青江新区', 'formerRedEnvelope', 'holiday'], ['江语城', '竹根镇', 'groupBuy'],
    ['沫若书院', '沫若广场'], ['青衣澜庭', '漹城', 'waiting'], ['绿心璟园', '肖坝', 'redEnvelope', 'distributed'],
    ['东岸观澜', '岷江东岸', 'holiday'], ['九峰雅苑', '岷江东岸', 'holiday', 'groupBuy'], ['海棠湾', '老城区', 'soldOut'],
    ['柏杨学府', '柏杨', 'redEnvelope'], ['通江悦城', '通江', 'groupBuy'], ['绿心半山墅', '肖坝', 'villas', 'holiday'],
    ['高铁新天地', '青江新区', 'redEnvelope', 'groupBuy'], ['小西湖畔', '竹根镇', 'holiday'], ['岷江上城', '张公桥', 'distributed'],
    ['千佛云麓', '漹城', 'villas', 'holiday'], ['瑞祥公园里', '通江', 'soldOut'], ['嘉定中心', '柏杨'],
    ['铜河悦居', '沫若广场', 'waiting', 'unknown'],
  ]],
  [DALVY, [
    ['锦官云庭', '春熙路', 'distributed'], ['浣花樾府', '草堂', 'redEnvelope'], ['天府星澜', '桐梓林', 'groupBuy'],
    ['芙蓉上院', '宽窄巷子'], ['望江宸院', '东湖', 'waiting'],
  ]],
  [MERROW, [
    ['峨秀云栖', '峨秀湖', 'holiday', 'distributed'], ['清音山居', '城北', 'holiday', 'groupBuy'], ['报国春晓', '报国寺', 'holiday'],
    ['金顶雅筑', '名山路', 'holiday', 'redEnvelope'], ['云上峨眉', '报国寺', 'holiday', 'villas'],
  ]],
];
/**
 * informationOf looks for 精装交付 among a project's tags to tell its decoration, so that text has to
 * match there.
 */
const TAGS = ['品牌房企', '近学校', '公园旁', '低密度', '精装交付', '人车分流'];
/** New homes cost this much more than the second-hand ones around them. */
const PREMIUM = 1.15;
const PREMIUM_OF_VILLAS = 1.6;

export type NewHome = ReturnType<typeof project>;

/**
 * This runs while the module loads, so the constants that project() reads have to stand above it.
 * `serial` starts again at 0 for each company and is not unique across the list; guids come from
 * the name, which therefore has to be.
 */
export const NEW_HOMES = PROJECTS.flatMap(([company, rows]) =>
  rows.map((row, serial) => project(company, row, serial)),
);

/** With its opening day, which is counted from today. */
export function withOpeningDay(project: NewHome, now: number) {
  // daysOnSale is negated, so a waiting project with -60 opens 60 days from now.
  const day = project.traits.includes('unknown') ? undefined : dayFromNow(now, -project.daysOnSale);
  return { ...project, firstSellTime: day, firstTime: day };
}

export function dayFromNow(now: number, days: number): string {
  return timeText(startOfDay(now) + days * DAY);
}

/**
 * Position, price, areas, tags, days and sales are drawn in that order from one Chance. Moving a
 * draw changes the ones behind it.
 */
function project(company: Company, [name, areaName, ...traits]: Row, serial: number) {
  const has = (trait: Trait) => traits.includes(trait);
  // Wraps the facts an `unknown` project withholds: position, cover and video.
  const known = <T>(fact: T) => (has('unknown') ? undefined : fact);
  const chance = new Chance(name);
  const plot = findPlot(placeNamed(areaName), chance);
  const premium = has('villas') ? PREMIUM_OF_VILLAS : PREMIUM;
  // Rounded to whole hundreds: a price level of 10,000 with a premium of 1.15 and a factor of 1.02
  // gives 11,730, so 11,700. The 0 of an unknown project makes its total prices 0 too.
  const averagePrice = has('unknown')
    ? 0
    : Math.round((plot.area.priceLevel * premium * chance.between(0.95, 1.1)) / 100) * 100;
  // The extra 60 m² is added after the draw, which puts villas well above the limit for a small
  // home.
  const minBuildingArea = chance.whole(78, 105) + (has('villas') ? 60 : 0);
  const maxBuildingArea = minBuildingArea + chance.whole(25, 48);
  // In units of 10,000 yuan: 90 m² at 11,700 yuan comes to 105.
  const priceOf = (area: number) => Math.round((area * averagePrice) / 10_000);
  const isSmall = minBuildingArea < 90;
  const fewestRooms = has('villas') ? 4 : isSmall ? 2 : 3;
  // The last two tags are candidates only where they hold, under 90 m² and within 600 m of the
  // bank, and may still not be drawn.
  const trueTags = [
    ...TAGS,
    ...(isSmall ? ['小户型'] : []),
    ...(metresToBank(plot.city, plot.at) < 600 ? ['江景房'] : []),
  ];
  // The holiday tag is added outside the draw, so it is there for each holiday project.
  const tags = [...chance.some(trueTags, 3), ...(has('holiday') ? [HOLIDAY_HOME] : [])];
  const sellStateDesc = has('soldOut') ? '售罄' : has('waiting') ? '待售' : '在售';
  // Negative days mean the opening is still to come. Of the projects on sale, every third one
  // opened at most 80 days ago, which keeps some of them recent.
  const [fewestDays, mostDays] = has('soldOut')
    ? [700, 900]
    : has('waiting')
      ? [-90, -30]
      : [10, serial % 3 ? 400 : 80];
  // `satisfies` checks these fields alone. Those added in the return below are outside the check.
  const record = {
    guid: seededGuid('new home', name),
    name,
    regionDesc: `${plot.district.name}-${plot.area.name}`,
    address: plot.address,
    lng: known(plot.at[0]),
    lat: known(plot.at[1]),
    ...(has('villas') ? { propertyType: 7, propertyTypeDesc: '别墅' } : { propertyType: 2, propertyTypeDesc: '住宅' }),
    sellState: SELL_STATES[sellStateDesc],
    sellStateDesc,
    useLimitDesc: '70年',
    averagePrice,
    totalPrices: priceOf(minBuildingArea),
    maxTotalPrice: priceOf(maxBuildingArea),
    minBuildingArea,
    maxBuildingArea,
    areas: `${minBuildingArea}-${maxBuildingArea}`,
    rooms: `/${fewestRooms}/${fewestRooms + 1}`,
    tags,
    tag: JSON.stringify(tags),
    coverImage: known(photo(serial % 3 === 2 ? 'building' : 'project', serial + company.name.length)),
    vrUrl: serial % 2 === 0 && !has('waiting') ? tourAddress(serial, 'grounds') : undefined,
    videoUrl: serial % 3 === 0 ? known(film(3 + (serial % 2)).url) : undefined,
    ...projectOffers(name),
    ...(has('groupBuy') && { activityTypeCode: GROUP_BUY, activityTypeDesc: '团购优惠' }),
  } satisfies NewEstate;
  // Later spreads win, so a field of the company or region replaces one of the same name in the
  // record.
  return {
    ...record,
    ...belongingTo(company),
    ...regionOf(plot),
    serial,
    traits,
    /** Below 0 until it opens. */
    daysOnSale: chance.whole(fewestDays, mostDays),
    /** Homes sold in the last thirty days. */
    recentSales: sellStateDesc === '在售' ? chance.whole(4, 90) : 0,
  };
}
