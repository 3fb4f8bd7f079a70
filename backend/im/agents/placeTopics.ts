/*
 * Answers questions about the place where a home stands, such as schools, shops, traffic and
 * parking. surroundingsOf turns a site into its city, a point on the map and a search for the
 * nearest fitting sight, and the answers of SITE_TOPICS are written from these. ESTATE_TOPICS puts
 * them among answers drawn from the estate's own record, such as its management company and year
 * of completion.
 */
import { lowestFirst } from '../../lists';
import { BUS_STOP, type Sight, sightsOf } from '../../map/sights';
import type { ListedEstate } from '../../seed/estates';
import type { City, Point } from '../../seed/geography';
import { metresBetween, nearestStreet, placeNamed } from '../../seed/places';
import { type Topic, via } from './topics';

/** Where an estate or a new-home project stands. */
interface Site {
  area2: string;
  area3: string;
  address: string;
  lng?: number;
  lat?: number;
}

interface Surroundings {
  site: Site;
  city: City;
  at: Point;
  /** "乐山一中（约600米）": the nearest place on the map whose name fits. */
  nearest(title: RegExp): string;
}

const ZONING = '划片每年会调整，以教育局当年的公告为准。';
const MALL = /新天地|世豪|购物中心|商业|步行街|生活广场|院子|铜河市场/;
const PARK = /公园|景区|禅院|(乐山|沫若|青衣)广场/;

/**
 * The pattern for long journeys takes titles that end in 站 but leaves out 地铁站, 服务站 and 驿站, which
 * are no places to leave town from.
 */
export const SITE_TOPICS = via<Site, Surroundings>(surroundingsOf, [
  [/幼儿园/, ({ nearest }) => `最近的是${nearest(/幼儿园/)}，每年五月前后报名。`],
  [
    /中小学|中学|学校|学区|学位|上学|入学/,
    ({ nearest }) => `小学有${nearest(/小学/)}，中学有${nearest(/中学|一中|外国语/)}。${ZONING}`,
  ],
  [/小学/, ({ nearest }) => `这一片的孩子多数上${nearest(/小学/)}。${ZONING}`],
  [
    /医院|医疗|看病/,
    ({ nearest }) => `大医院有${nearest(/(人民|中医|华西)医院/)}，头疼脑热去${nearest(/卫生服务站|门诊部/)}就行。`,
  ],
  [/菜市|买菜/, ({ nearest }) => `买菜可以去${nearest(/农贸市场|生鲜超市/)}，早上的最新鲜。`],
  [/商场|商超|超市|商圈|购物/, ({ nearest }) => `逛街去${nearest(MALL)}，日常采买有${nearest(/超市|便利店/)}。`],
  [/遛狗/, ({ nearest }) => `可以去${nearest(PARK)}，牵好绳就行，早晚遛狗的人不少。`],
  [/公园|锻炼|休闲/, ({ nearest }) => `散步跑步去${nearest(PARK)}，室内运动有${nearest(/健身中心|羽毛球馆|游泳馆/)}。`],
  [/上下班|人多|挤/, () => '早上七点半到八点半人最多，不一定有座，错开半小时就宽松了。'],
  [/高峰|堵/, rushHour],
  [/地铁/, (around) => `${metro(around)}${buses(around)}`],
  [/交通|公交|高铁/, (around) => `出行方便。${buses(around)}出远门去${around.nearest(/[^铁务驿]站$/)}。`],
  [/区域|位置|地址|在哪/, ({ site }) => `在${site.area2}${site.area3}板块，地址是${site.address}。`],
  [
    /周边|配套|附近/,
    ({ nearest }) => `附近有${[/超市|便利店/, /小学/, /卫生服务站/, MALL].map(nearest).join('、')}，过日子很方便。`,
  ],
]);

export const ESTATE_TOPICS: Topic<ListedEstate>[] = [
  [/车位|停车/, parking],
  [
    /楼道|楼梯|单元门/,
    ({ floors, mgtCompany }) =>
      `${floors > 7 ? '单元门有门禁，电梯厅和楼道每天打扫' : '是步梯楼道，有声控灯，每周打扫三次'}，不让堆杂物，由${mgtCompany}负责。`,
  ],
  [/物业/, ({ mgtCompany, mgtPrice }) => `物业是${mgtCompany}，物业费每平每月${mgtPrice}元。`],
  ...SITE_TOPICS,
  [/小区|环境|绿化/, ({ entertainment, name, completeYear }) => entertainment ?? `${name}建成于${completeYear}年。`],
];

/** A site that is not on the map is told of from the middle of its business area. */
export function surroundingsOf(site: Site): Surroundings {
  const { city, area } = placeNamed(site.area3);
  // Both coordinates are needed; if one is missing or zero, the centre of the area stands in for
  // the pair.
  const at: Point = site.lng && site.lat ? [site.lng, site.lat] : area.centre;
  const nearest = (title: RegExp) => {
    // Bus stops and property entries are passed over because their titles can contain the name of
    // a school or market without being one.
    const sight = nearestSight(
      city,
      at,
      (it) => it.category !== BUS_STOP && !it.category.startsWith('房产') && title.test(it.title),
    );
    // With no match the sentence around it still reads well, but it names no place; the replies
    // test counts this wording as a hole in an answer.
    return sight ? `${sight.title}（${distanceText(at, sight.at)}）` : '几家可选';
  };
  return { site, city, at, nearest };
}

function nearestSight(city: City, at: Point, fits: (sight: Sight) => boolean): Sight | undefined {
  // Gives undefined when nothing fits, so callers need a wording of their own for that.
  return lowestFirst(sightsOf(city).filter(fits), (sight) => metresBetween(at, sight.at))[0];
}

function distanceText(from: Point, to: Point): string {
  // Rounds to whole hundreds, with 100 metres as the least. So 30 metres reads 约100米, 640 reads
  // 约600米, and 1260 becomes 13 hundreds and reads 约1.3公里.
  const hundreds = Math.max(Math.round(metresBetween(from, to) / 100), 1);
  return hundreds < 10 ? `约${hundreds * 100}米` : `约${hundreds / 10}公里`;
}

function rushHour({ city, at }: Surroundings): string {
  const { name, main } = nearestStreet(city, at);
  return main
    ? `门口的${name}是主干道，早晚高峰会堵十来分钟，其余时间都顺畅。`
    : `门口的${name}不是主干道，早晚高峰车多一些，但很少堵。`;
}

function metro({ city, nearest }: Surroundings): string {
  // The city's landmarks decide whether there is a metro at all; the station itself is then looked
  // up among the sights.
  const hasMetro = city.landmarks.some(({ name }) => name.endsWith('地铁站'));
  return hasMetro ? `坐地铁去${nearest(/地铁站/)}。` : `${city.name}还没有地铁，出门主要靠公交。`;
}

function buses({ city, at }: Surroundings): string {
  const stop = nearestSight(city, at, ({ category }) => category === BUS_STOP);
  // A stop's address holds a comma-separated list. Without a stop the result is empty, so that the
  // sentences joined to it stay whole.
  return stop ? `到公交站${distanceText(at, stop.at)}，有${stop.address.replaceAll(',', '、')}。` : '';
}

function parking({ completeYear, roomNum }: ListedEstate): string {
  if (completeYear < 2008) return '老小区没有地下车库，院里有地面车位，每月80元，回来晚了会比较紧张。';
  // Eight spaces for every ten homes, rounded to the nearest ten: 1234 homes give 987.2, told as
  // 990.
  return `有地下车库，约${Math.round((roomNum * 0.8) / 10) * 10}个车位，可买可租，月租200元左右。`;
}
