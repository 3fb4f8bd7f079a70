/*
 * Turns two tables of estates into full records for the city of one company. `seedEstates` walks
 * the rows in order, finds a plot for each that keeps account of those already taken, and draws
 * the remaining figures from a `Chance` seeded with the estate's name. The main estates must come
 * before their neighbours, since a neighbour is placed beside a plot that already exists. Attended
 * estates then get a shop, pictures, an introduction and activity figures.
 */
import type { Estate } from '#/core/records/estate';
import { estatePhotos } from '../files/addresses';
import { OWN_ORIGIN } from '../origin';
import type { Shop } from './agents/shops';
import { Chance, inTurn, seededGuid } from './chance';
import { type Belonging, belongingTo, type Company } from './companies';
import type { Landmark } from './geography';
import {
  findPlot,
  findPlotBeside,
  metresBetween,
  nearestLandmark,
  type Plot,
  placeNamed,
  type Region,
  regionOf,
} from './places';

/**
 * Replaces the looser company and region fields of `Estate` with the ones that seeding fills in.
 * Coordinates keep the type of `Estate`, as one estate is left without them.
 */
export interface ListedEstate extends Omit<Estate, keyof Belonging | keyof Region>, Belonging, Region {
  guid: string;
  /** Chooses its pictures. */
  serial: number;
  name: string;
  address: string;
  completeYear: number;
  estateUsage: EstateUsage;
  /** Of its tallest building. */
  floors: number;
  /** Yuan for a square metre of an ordinary home in it. */
  priceLevel: number;
  /** The shop that looks after it. */
  departmentGuid?: string;
  buildingNum: number;
  roomNum: number;
  devCompany: string;
  mgtCompany: string;
  /** Yuan a month for a square metre. */
  mgtPrice: number;
  /**
   * `seedEstates` leaves the sale and rent counts at 0. `dealCount` is what `seedDeals` goes by:
   * it makes that many sales and half as many lets.
   */
  saleCount: number;
  rentCount: number;
  dealCount: number;
  heat: number;
  /** Searches in the last seven days. */
  percent: number;
  /** Of a hundred homes, how many changed hands in a year. */
  turnoverRate: number;
}

export type EstateUsage = '住宅' | '别墅' | '公寓' | '洋房' | '商住';

/**
 * A row without a usage is an ordinary 住宅.
 */
type EstateRow = [name: string, area: string, completeYear: number, floors: number, usage?: EstateUsage];

/**
 * The position in this table is the estate's `serial`, which picks its pictures and its shop, so a
 * row put in the middle shifts those of all that follow.
 */
const ESTATES: EstateRow[] = [
  ['嘉州长卷', '柏杨', 2016, 32],
  ['翡翠国际社区', '通江', 2018, 33],
  ['青江蓝湾', '青江新区', 2020, 26],
  ['海棠名苑', '老城区', 2006, 7],
  ['莱佛士地景', '通江', 2013, 30],
  ['绿心上院', '肖坝', 2019, 11, '洋房'],
  ['滨江华府', '张公桥', 2014, 28],
  ['凌云江山', '岷江东岸', 2017, 24],
  ['时代青江', '青江新区', 2021, 27],
  ['阳光春华', '柏杨', 2009, 18],
  ['府街小区', '老城区', 1999, 7],
  ['三江名都', '老城区', 2011, 25],
  ['叮咚雅居', '老城区', 2003, 6],
  ['新天地公馆', '老城区', 2016, 22, '公寓'],
  ['竹溪花园', '张公桥', 2002, 6],
  ['嘉兴苑', '张公桥', 2005, 7],
  ['岷江一品', '张公桥', 2018, 31],
  ['大渡河畔', '肖坝', 2015, 26],
  ['学府嘉园', '肖坝', 2008, 11],
  ['青衣别院', '肖坝', 2014, 3, '别墅'],
  ['天星国际', '柏杨', 2012, 28, '商住'],
  ['柏杨人家', '柏杨', 2004, 7],
  ['世纪阳光城', '柏杨', 2010, 18],
  ['凤凰国际城', '通江', 2017, 32],
  ['棕榈泉', '通江', 2015, 8, '洋房'],
  ['牛咡桥花园', '通江', 2007, 7],
  ['云玺台', '通江', 2022, 25],
  ['瑞祥天宸', '青江新区', 2023, 26],
  ['宝莲公园里', '青江新区', 2021, 17],
  ['站前青年汇', '青江新区', 2019, 21, '公寓'],
  ['碧山湖居', '岷江东岸', 2013, 11],
  ['东岸丽景', '岷江东岸', 2010, 18],
  ['小西湖名邸', '竹根镇', 2016, 24],
  ['茫溪人家', '竹根镇', 2007, 7],
  ['沫水华庭', '沫若广场', 2015, 18],
  ['铜河新城', '沫若广场', 2019, 25],
  ['千佛印象', '漹城', 2018, 26],
  ['青衣水岸', '漹城', 2012, 17],
  ['白塔街宿舍', '老城区', 1992, 6],
  ['纱厂家属院', '张公桥', 1989, 5],
  ['锦官里', '春熙路', 2012, 32],
  ['东湖天樾', '东湖', 2019, 30],
  ['少城雅苑', '宽窄巷子', 2004, 7],
  ['浣花香榭', '草堂', 2010, 11, '洋房'],
  ['玉林嘉苑', '玉林', 2001, 7],
  ['桐梓林国际', '桐梓林', 2015, 28, '公寓'],
  ['名山御景', '名山路', 2014, 18],
  ['佛光花园', '城北', 2008, 7],
  ['云栖山居', '报国寺', 2018, 6, '洋房'],
  ['秀湖半岛', '峨秀湖', 2020, 11, '公寓'],
];

type NeighbourRow = [name: string, beside: string, completeYear: number, floors: number];

/**
 * A tap on a district takes the map to the estate nearest its centre, and so close that a phone shows some 400 by 800
 * metres. These small estates stand around that one, so that there is something to choose from.
 */
// biome-ignore format: a district to a line
const NEIGHBOURS: NeighbourRow[] = [
  ['天星苑', '天星国际', 2008, 11], ['春华里', '天星国际', 2015, 24], ['柏杨雅筑', '天星国际', 2012, 18],
  ['茶花苑', '茫溪人家', 2009, 7], ['佑君花园', '茫溪人家', 2013, 17], ['榕树湾', '茫溪人家', 2018, 18],
  ['石龙小区', '沫水华庭', 2005, 6], ['绥山丽景', '沫水华庭', 2014, 17], ['文豪名苑', '沫水华庭', 2018, 22],
  ['迎春花园', '青衣水岸', 2007, 7], ['漹城首座', '青衣水岸', 2016, 25], ['纸乡人家', '青衣水岸', 2012, 11],
  ['镋钯街小区', '锦官里', 2002, 7], ['东大名座', '锦官里', 2014, 30], ['合江雅居', '锦官里', 2009, 18],
  ['长顺苑', '少城雅苑', 2000, 6], ['槐树里', '少城雅苑', 2011, 18], ['西御华庭', '少城雅苑', 2016, 26],
  ['芳草苑', '玉林嘉苑', 1998, 7], ['倪家桥公馆', '玉林嘉苑', 2013, 24], ['蓓蕾花园', '玉林嘉苑', 2006, 11],
  ['绥山雅苑', '名山御景', 2010, 11], ['金顶华庭', '名山御景', 2017, 18], ['万年小区', '名山御景', 2004, 6],
  ['伏虎人家', '云栖山居', 2015, 7], ['清音花园', '云栖山居', 2018, 11], ['半山云居', '云栖山居', 2021, 8],
];

/**
 * Holds because `seedEstates` numbers the main table first and the neighbours straight after it.
 */
export function isNeighbour({ serial }: ListedEstate): boolean {
  return serial >= ESTATES.length;
}

/** Known by name only: no shop looks after them, nothing is on offer, nobody has photographed them. */
const UNATTENDED = ['白塔街宿舍', '纱厂家属院'];
/**
 * Still takes up a plot and has an address, but gets no coordinates.
 */
const NOT_ON_THE_MAP = '纱厂家属院';

/**
 * Factors on the area's price level: where a 住宅 costs 10,000 yuan a square metre, a 公寓 of the same
 * age costs about 7,800.
 */
const PRICE_OF_USAGE = { 住宅: 1, 别墅: 1.55, 公寓: 0.78, 洋房: 1.18, 商住: 0.82 };
const DEVELOPERS = ['嘉瑞置业', '三江房地产', '蜀峰实业', '青衣建设', '锦程地产', '川南城投', '华岷置地'];
const MANAGERS = ['嘉和物业', '安居物业', '蜀都物业', '绿洲物业', '金管家物业', '瑞邻物业'];
const AMENITIES = ['中庭花园', '儿童游乐区', '健身步道', '羽毛球场', '老年活动室', '露天泳池', '快递驿站', '充电车位'];

export function seedEstates(company: Company, shops: Shop[]): ListedEstate[] {
  // Filled as the rows go by. It holds the plots of this company's city only.
  const plots = new Map<string, Plot>();
  const rows: EstateRow[] = [...ESTATES, ...NEIGHBOURS];
  // The serial counts rows of all cities, before those of other cities are dropped, so an estate
  // has the same one whichever company is being seeded.
  return rows.flatMap(([name, where, completeYear, floors, estateUsage = '住宅'], serial) => {
    // For a neighbour `where` is an estate, whose row gives the area: 天星苑 stands beside 天星国际 and
    // so lies in 柏杨. For a main estate nothing is found and `where` is itself the area.
    const [, area = where] = ESTATES.find(([other]) => other === where) ?? [];
    const place = placeNamed(area);
    if (place.city !== company.city) return [];
    // Seeded by name, so an estate's draws do not depend on the rows around it. They do depend on
    // their own order: a draw added or moved changes the ones after it.
    const chance = new Chance(name);
    const taken = [...plots.values()].map(({ at }) => at);
    // Undefined for a main estate, and from here on the test for a neighbour.
    const beside = plots.get(where);
    const plot = beside ? findPlotBeside(beside, chance, taken) : findPlot(place, chance, taken);
    plots.set(name, plot);
    const isVillas = estateUsage === '别墅';
    // Low estates have more buildings than towers do, and villas are counted one by one, hence
    // eight times as many.
    const buildingNum = floors > 11 ? chance.whole(4, 14) : chance.whole(8, 26) * (isVillas ? 8 : 1);
    // Villas stand in terraces of four.
    const roomNum = buildingNum * (isVillas ? 4 : floors * chance.pick([4, 4, 6]));
    // Each year newer than 2014 adds 1.6 percent and each year older takes as much off: 1.144 for
    // 2023, 0.6 for 1989.
    const priceOfAge = 1 + (completeYear - 2014) * 0.016;
    const estate: ListedEstate = {
      ...belongingTo(company),
      ...regionOf(place),
      guid: seededGuid('estate', name),
      serial,
      name,
      address: plot.address,
      geographicAreaName: place.district.name,
      roadAreaName: area,
      ...(name === NOT_ON_THE_MAP ? {} : { lng: plot.at[0], lat: plot.at[1] }),
      completeYear,
      estateUsage,
      floors,
      priceLevel: place.area.priceLevel * priceOfAge * PRICE_OF_USAGE[estateUsage] * chance.between(0.96, 1.04),
      buildingNum,
      roomNum,
      devCompany: `${place.city.name}${chance.pick(DEVELOPERS)}有限公司`,
      mgtCompany: `${place.city.name}${chance.pick(MANAGERS)}服务有限公司`,
      mgtPrice: (floors > 7 || completeYear > 2010 ? chance.whole(12, 26) : chance.whole(4, 9)) / 10,
      saleCount: 0,
      rentCount: 0,
      dealCount: 0,
      heat: chance.whole(20, 90),
      percent: 0,
      turnoverRate: 0,
    };
    // Leaves with no shop and a deal count of 0, so `seedDeals` asks for no houses here. There
    // would be no agent to give them. The plot was recorded above and stays taken.
    if (UNATTENDED.includes(name)) return estate;

    // `plots` already includes this estate, so the divisor grows down the table: a draw of 8000
    // gives 4000 for the fourteenth plot in the city. A neighbour's is always divided by six, to
    // about 1333.
    const heat = Math.round(chance.between(6000, 9800) / (beside ? 6 : 1 + plots.size / 14));
    const dealCount = beside ? chance.whole(1, 3) : chance.whole(6, 24);
    // The later fields override the quiet defaults in `estate`. The turnover is a percentage with
    // one decimal: 12 deals among 800 homes give 1.5.
    return {
      ...estate,
      ...introduce(estate, plot, chance),
      departmentGuid: shopFor(plot, shops, serial).guid,
      coverImage: estatePhotos(serial)[0],
      vrUrl: serial % 3 === 0 && !beside ? tourAddress(serial, 'grounds') : undefined,
      heat,
      percent: Math.round(heat * chance.between(0.1, 0.2)),
      dealCount,
      turnoverRate: Math.round((dealCount / roomNum) * 1000) / 10,
    };
  });
}

/** The page that walks through a home, a shop or office, or the grounds of an estate. */
export function tourAddress(serial: number, kind?: 'premises' | 'grounds'): string {
  return `${OWN_ORIGIN}/pages/vr/${serial}${kind ? `/${kind}` : ''}?from=app`;
}

function shopFor({ area }: Plot, shops: Shop[], serial: number): Shop {
  // Where an area has no shop of its own, the estates are shared out among all of them by serial.
  const local = shops.filter((shop) => shop.area3 === area.name);
  return inTurn(local.length > 0 ? local : shops, serial);
}

function introduce(estate: ListedEstate, { city, at, street }: Plot, chance: Chance) {
  const wayTo = (kind: Landmark['kind']) => {
    const landmark = nearestLandmark(city, kind, at);
    // Works in whole hundreds of metres and never below one: 20 metres reads as 100米, 340 as 300米
    // and 1260 as 1.3公里.
    const hundreds = Math.max(Math.round(metresBetween(at, landmark.at) / 100), 1);
    return `${landmark.name}约${hundreds < 10 ? `${hundreds * 100}米` : `${hundreds / 10}公里`}`;
  };
  // Sorted as numbers, since the default sort compares text and would put 12 before 3.
  const buses = chance.some([1, 2, 3, 6, 8, 9, 12, 13, 16, 21], 3).sort((a, b) => a - b);
  return {
    entertainment:
      `${estate.name}建成于${estate.completeYear}年，共${estate.buildingNum}栋${estate.roomNum}户，` +
      `绿化率${chance.whole(28, 42)}%。小区内有${chance.some(AMENITIES, 3).join('、')}，门岗24小时值守。`,
    transportation: `出门即是${street.name}，${buses.join('路、')}路公交在门口设站，距${wayTo('station')}。`,
    business: `距${wayTo('mall')}，${wayTo('school')}，${wayTo('hospital')}；散步可去${wayTo('park')}。`,
  };
}
