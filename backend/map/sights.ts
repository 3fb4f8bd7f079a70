/*
 * Makes up the places of a city: its landmarks and estates, bus stops spaced along its streets,
 * and shops on the free blocks of its town. `sightsOf` joins them once for each city and keeps the
 * list, which searches, facilities and bus routes then share. Buses, shops and house numbers are
 * drawn from a Chance seeded with a street's name, a block's id or a position.
 */
import { Chance } from '../seed/chance';
import type { City, Landmark, Point, Street } from '../seed/geography';
import { metresBetween, nearestStreet, placeAt } from '../seed/places';
import { spacedAlong } from './geometry';
import { townOf, within } from './town';

/** A place that the map service knows. */
export interface Sight {
  title: string;
  /**
   * For a bus stop this holds its buses, joined by commas, instead of a street.
   */
  address: string;
  /** From the general to the particular, joined by colons. A search by any of these words finds the place. */
  category: string;
  /**
   * Longitude first, in the seed's coordinates.
   */
  at: Point;
  /** Known all over town: suggested first, and named on the map from further away. */
  isProminent?: boolean;
}

/**
 * Bus routes pick out their stops by comparing this whole string, so a category that merely starts
 * with it would not count.
 */
export const BUS_STOP = '交通:公交站:公交车站';
export const ESTATE = '房产小区:住宅区';
/**
 * In metres. The bus routes also use a tenth of it as the detour at which a stop still counts as
 * passed.
 */
export const STOP_SPACING = 480;
/** So many metres around an estate, shops stand closer together. */
const AROUND_THE_CORNER = 420;

/**
 * Typed by the landmark's kind, so a new kind does not compile until it has a category.
 */
const LANDMARK_CATEGORIES: Record<Landmark['kind'], string> = {
  school: '教育:学校',
  hospital: '医疗:医院',
  mall: '购物:商超:商场',
  park: '娱乐:休闲:运动:公园',
  station: '交通:车站',
};

/**
 * A shop's title is a name followed by an ending of its trade, as in 阳光 + 大药房.
 */
const TRADES: [category: string, endings: string[]][] = [
  ['教育:学校', ['幼儿园', '实验幼儿园', '小学', '艺术学校']],
  ['医疗:医院', ['社区卫生服务站', '口腔医院', '中医门诊部']],
  ['医疗:药房', ['大药房']],
  ['购物:商超:超市', ['生活超市', '便利店', '生鲜超市', '农贸市场']],
  ['娱乐:休闲:运动', ['健身中心', '羽毛球馆', '游泳馆']],
  ['娱乐:休闲', ['茶楼', '影城', '书屋']],
  ['生活:美食', ['跷脚牛肉', '钵钵鸡', '豆花饭', '面馆']],
  ['生活:服务', ['快递驿站', '洗衣店', '理发店']],
];
const SHOP_NAMES =
  '嘉和 阳光 春晖 康宁 惠民 金桂 锦绣 三江 青苗 蓝天 汇丰园 百顺 乐邻 海棠 新悦 同心 翠竹 东升 明德 安泰 润禾 拾光'.split(
    ' ',
  );

/**
 * Keyed by the city object itself, not by its name.
 */
const sightsByCity = new Map<City, Sight[]>();

/**
 * Callers get the kept list, not a copy, and must filter or copy it before they sort. Known places
 * stand first in it, which settles ties in later stable sorts.
 */
export function sightsOf(city: City): Sight[] {
  const sights = sightsByCity.get(city) ?? [...knownPlaces(city), ...busStops(city), ...neighbourhoodShops(city)];
  sightsByCity.set(city, sights);
  return sights;
}

/** The buses that run along a street. */
export function busesOf({ name, main }: Street): string[] {
  // Seeded with the name, so stops and rides on one street draw from the same seed.
  const numbers = new Chance(name).some([1, 2, 3, 6, 8, 9, 12, 13, 16, 21], main ? 3 : 2);
  return numbers.sort((a, b) => a - b).map((number) => `${number}路`);
}

function knownPlaces(city: City): Sight[] {
  const landmarks = city.landmarks.map(({ name, kind, at }) => ({
    title: name,
    address: addressOf(city, at),
    category: LANDMARK_CATEGORIES[kind],
    at,
  }));
  const estates = townOf(city).estates.map(({ name, address, at }) => ({ title: name, address, category: ESTATE, at }));
  return [...landmarks, ...estates].map((sight) => ({ ...sight, isProminent: true }));
}

/** A stop is named after what lies beside it, or else after its street. */
function busStops(city: City): Sight[] {
  // Shrinks as stops are named, so that a place lends its name to one stop only.
  const namesakes = new Set(knownPlaces(city));
  return city.streets.flatMap((street) =>
    spacedAlong(street.line, STOP_SPACING).map(({ at }, i) => {
      // Takes the first place in list order within 260 m, not the nearest.
      const beside = [...namesakes].find((place) => metresBetween(place.at, at) < 260);
      if (beside) namesakes.delete(beside);
      // The number counts all stops along the street, so the third is 三段 even if the first two are
      // named after places.
      const name = beside?.title ?? `${street.name}${numeral(i + 1)}段`;
      return { title: `${name}[公交站]`, address: busesOf(street).join(','), category: BUS_STOP, at };
    }),
  );
}

function neighbourhoodShops(city: City): Sight[] {
  const { blocks, estates } = townOf(city);
  return blocks.flatMap((block) => {
    const { id, centre, isTaken, metresToStreet } = block;
    const chance = new Chance(`shop ${id}`);
    const isLivedIn = estates.some(({ at }) => metresBetween(at, centre) < AROUND_THE_CORNER);
    // The chance is drawn before `isLivedIn` is looked at, so lived-in blocks use up a draw too.
    // Swapping the two could change the shops picked below.
    if (isTaken || !(chance.happens(metresToStreet < 250 ? 0.85 : 0.45) || isLivedIn)) return [];
    // Blocks near an estate get three shops, others one at the centre.
    const spots = isLivedIn ? [centre, within(block, 0.2, 0.15), within(block, 0.8, 0.85)] : [centre];
    return spots.map((at) => {
      const [category, endings] = chance.pick(TRADES);
      return { title: chance.pick(SHOP_NAMES) + chance.pick(endings), address: addressOf(city, at), category, at };
    });
  });
}

function addressOf(city: City, at: Point): string {
  return `${placeAt(at).district.name}${nearestStreet(city, at).name}${new Chance(at.join()).whole(2, 899)}号`;
}

/** Up to 99. */
function numeral(count: number): string {
  // Zero finds no character and becomes nothing, so 20 is 二十.
  const digit = (value: number) => '一二三四五六七八九'[value - 1] ?? '';
  const tens = Math.floor(count / 10);
  // A single ten is not spelled out: 12 is 十二, while 35 is 三十五.
  return (tens > 1 ? digit(tens) : '') + (tens ? '十' : '') + digit(count % 10);
}
