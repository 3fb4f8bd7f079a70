/*
 * Serves the lists of new-home projects and the choices of their filter bar. `searchProjects` does
 * the filtering and ordering, and the operations differ in what they hand it or do with its
 * result: best sellers are ranked again, holiday homes bring their own candidates. Recommendations
 * and similar projects skip it and choose from the seed directly. The lists all leave through
 * `listed`, which pages them and adds what depends on the caller.
 */
import type { FilterOptions } from '#/core/records/filters';
import { type Call, forAnyone } from '../api/operation';
import { rowsOf } from '../api/paging';
import { companyAsked, companyOfEdition, inScope } from '../api/scope';
import { inRegionAsked, regionTree } from '../cities/regions';
import { envelopeFor } from '../coins/redEnvelopes';
import { highestFirst, lowestFirst } from '../lists';
import { around, inOrder, matchesWords, type Order, positionAsked, withinAny } from '../search/conditions';
import { options, ROOMS, ranges, sortOptions } from '../search/options';
import { CHENGDU } from '../seed/geography';
import { houseTypesOf } from '../seed/newHomes/details';
import { HOLIDAY_HOME, NEW_HOMES, type NewHome, SELL_STATES } from '../seed/newHomes/projects';
import { findProject, projectFor } from './newHomes';

const MOST_ALIKE = 5;
const DAYS_IN_A_MONTH = 30;

/** Screens name 3 and 4 themselves. */
const ORDERS: Order<NewHome>[] = [
  { name: '默认排序', code: 0 },
  { name: '均价从低到高', code: 1, measure: (project) => -(project.averagePrice || Infinity) },
  { name: '均价从高到低', code: 2, measure: (project) => project.averagePrice },
  { name: '销量最高', code: 3, measure: (project) => project.recentSales },
  { name: '最近开盘', code: 4, measure: ({ daysOnSale }) => (daysOnSale < 0 ? -Infinity : -daysOnSale) },
];

export const projectListOperations = [
  forAnyone.get('/real/estate/customer/parameter', projectFilterOptions),
  forAnyone.post('/real/estate/customer/page/v2', (call) => listed(searchProjects(call), call)),
  forAnyone.get('/real/estate/customer/hotSale', (call) => {
    // Projects without recent sales are left out, not put last. The ranking then replaces the
    // order that the search gave.
    const selling = searchProjects(call).filter((project) => project.recentSales > 0);
    return listed(
      highestFirst(selling, (project) => project.recentSales),
      call,
    );
  }),
  forAnyone.get('/real/estate/customer/recommend', (call) =>
    listed(around(inScope(NEW_HOMES, call).filter(isToBeHad), positionAsked(call.input)), call),
  ),

  // The app names the company of the customer's agent, but holiday homes are sold across cities.
  forAnyone.post('/real/estate/customer/tourism/page/v2', (call) => {
    // The edition's own city wins over the one asked for. With neither, holiday homes of all
    // cities are candidates.
    const cityCode = companyOfEdition(call.mode)?.city.code ?? call.input.text('cityCode');
    const holidayHomes = NEW_HOMES.filter(
      (project) => project.tags.includes(HOLIDAY_HOME) && (!cityCode || project.cityCode === cityCode),
    );
    // Handing over the candidates replaces the default, which would have narrowed them to the
    // caller's scope.
    return listed(searchProjects(call, holidayHomes), call);
  }),

  forAnyone.get('/real/estate/customer/possibleLike', (call) => {
    const shown = findProject(call.input.text('guid'));
    // An unknown guid gives an empty list here, not a 404.
    if (!shown) return [];
    const others = NEW_HOMES.filter(
      (other) => other !== shown && other.cityCode === shown.cityCode && isToBeHad(other),
    );
    // The distance counts in both directions: next to a project at 100, one at 90 comes before one
    // at 130, being 10 away and not 30.
    const byPrice = lowestFirst(others, (other) => Math.abs(other.totalPrices - shown.totalPrices));
    // Cut before paging, so that a larger page cannot bring more than `MOST_ALIKE`.
    return listed(byPrice.slice(0, MOST_ALIKE), call);
  }),
];

function listed(projects: NewHome[], call: Call) {
  // Pages first, so that envelopes and opening days are worked out only for the rows that are
  // sent.
  return rowsOf(projects, call.input).map((project) => projectFor(call, project));
}

function isToBeHad(project: NewHome): boolean {
  return project.sellState !== SELL_STATES.售罄;
}

function projectFilterOptions(call: Call): FilterOptions {
  const { city } = companyAsked(call);
  // Choices come from the projects of this city, so that property types, states and tags nobody
  // here has are not offered.
  const projects = NEW_HOMES.filter(({ cityCode }) => cityCode === city.code);
  // Keyed by the description, so projects that share one become a single choice.
  const offered = (entryOf: (project: NewHome) => [string, number]) =>
    options(Object.fromEntries(projects.map(entryOf)));
  // The steps for prices depend on the city, since those of Chengdu lie far above the others; the
  // steps for areas are the same everywhere.
  return {
    region: regionTree(city),
    price: ranges(city === CHENGDU ? [200, 250, 300] : [60, 80, 100, 120], '万'),
    avgPrice: ranges(city === CHENGDU ? [20_000, 25_000] : [7000, 9000], '元'),
    area: ranges([90, 110, 140], '㎡'),
    room: options(ROOMS).filter(({ value }) => projects.some((project) => roomsOf(project).includes(Number(value)))),
    houseType: offered((project) => [project.propertyTypeDesc, project.propertyType]),
    sellState: offered((project) => [project.sellStateDesc, project.sellState]),
    tags: [...new Set(projects.flatMap(({ tags }) => tags))],
    sort: sortOptions(ORDERS),
  };
}

/** A project fits a total price, an area or a room count when one of its homes does. It must have all tags. */
export function searchProjects(call: Call, among = inScope(NEW_HOMES, call)): NewHome[] {
  const { input } = call;
  const activityType = input.number('activityType');
  const months = input.number('firstTime');
  // No wish fits anything, and several wishes are alternatives: asking for 2 or 4 rooms finds a
  // project with 2 and 3.
  const anyOf = (name: string, values: number[]) =>
    input.numbers(name).length === 0 || input.numbers(name).some((wish) => values.includes(wish));
  const anyWithin = (name: string, values: number[]) => {
    // Nothing to compare with when no range was asked, and then the project fits. Otherwise one
    // value within one range is enough. Values of 0 are skipped, or a project without a price
    // would match a range such as 0-80.
    const fits = withinAny(input.texts(name), Number);
    return !fits || values.some((value) => value > 0 && fits(value));
  };

  const found = among.filter(inRegionAsked(input)).filter((project) => {
    // Needed because the project's own figures are only its extremes: a home in between may fit a
    // range that neither end does. The conditions below are joined by `&&`, so a project must meet
    // each of them. For `firstTime`, 3 months allow up to 90 days on sale, and a negative
    // `daysOnSale` never fits.
    const homes = houseTypesOf(project);
    return (
      matchesWords(input.text('name'), [project.name]) &&
      anyWithin('avgPrice', [project.averagePrice]) &&
      anyWithin('price', [project.totalPrices, project.maxTotalPrice, ...homes.map(({ price }) => price)]) &&
      anyWithin('area', [project.minBuildingArea, project.maxBuildingArea, ...homes.map((it) => it.buildingArea)]) &&
      anyOf('room', roomsOf(project)) &&
      anyOf('propertyType', [project.propertyType]) &&
      anyOf('sellState', [project.sellState]) &&
      (!input.flag('activityEstate') || envelopeFor(project.guid, call)) &&
      (!activityType || project.activityTypeCode === activityType) &&
      (!months || (project.daysOnSale >= 0 && project.daysOnSale <= months * DAYS_IN_A_MONTH)) &&
      input.texts('tag').every((tag) => project.tags.includes(tag))
    );
  });
  // Ordered after filtering, by the code in the input.
  return inOrder(found, ORDERS, input);
}

/** `rooms` reads "/2/3". */
function roomsOf({ rooms }: NewHome): number[] {
  // Splitting "/2/3" gives an empty first part, which `Number` would turn into a home with 0
  // rooms; `filter(Boolean)` drops it and leaves [2, 3].
  return rooms.split('/').filter(Boolean).map(Number);
}
