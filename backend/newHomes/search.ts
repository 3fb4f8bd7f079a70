import type { FilterOptions } from '#/core/records/filters';
import type { Call } from '../api/operation';
import { companyAsked, inScope } from '../api/scope';
import { inRegionAsked, regionTree } from '../cities/regions';
import { inOrder, matchesWords, type Order, withinAny } from '../search/conditions';
import { options, ROOMS, ranges, sortOptions } from '../search/options';
import { CHENGDU } from '../seed/geography';
import { houseTypesOf, informationOf } from '../seed/newHomes/details';
import { NEW_HOMES, type NewHome } from '../seed/newHomes/projects';

/** Screens name 4 themselves. */
const ordersAt = (now: number): Order<NewHome>[] => [
  { name: '默认排序', code: 0 },
  { name: '均价从低到高', code: 1, measure: (project) => -project.averagePrice },
  { name: '均价从高到低', code: 2, measure: (project) => project.averagePrice },
  {
    name: '最近开盘',
    code: 4,
    measure: (project) => informationOf(project, now).realHouseEstateSellInfoVo?.firstSellTime ?? '',
  },
];

export function projectFilterOptions(call: Call): FilterOptions {
  const { city } = companyAsked(call);
  const projects = NEW_HOMES.filter(({ cityCode }) => cityCode === city.code);
  const offered = (entryOf: (project: NewHome) => [string, number]) =>
    options(Object.fromEntries(projects.map(entryOf)));
  return {
    region: regionTree(city),
    price: ranges(city === CHENGDU ? [200, 250, 300] : [60, 80, 100, 120], '万'),
    avgPrice: ranges(city === CHENGDU ? [20_000, 25_000] : [7000, 9000], '元'),
    area: ranges([90, 110, 140], '㎡'),
    room: options(ROOMS).filter(({ value }) => projects.some((project) => roomsOf(project).includes(Number(value)))),
    houseType: offered((project) => [project.propertyTypeDesc, project.propertyType]),
    sellState: offered((project) => [project.sellStateDesc, project.sellState]),
    tags: [...new Set(projects.flatMap(({ tags }) => tags))],
    sort: sortOptions(ordersAt(call.brokerage.now())),
  };
}

/** A project fits a total price, an area or a room count when one of its homes does. It must have all tags. */
export function searchProjects(call: Call): NewHome[] {
  const { brokerage, input } = call;
  const anyOf = (name: string, values: number[]) =>
    input.numbers(name).length === 0 || input.numbers(name).some((wish) => values.includes(wish));
  const anyWithin = (name: string, values: number[]) =>
    values.some(withinAny(input.texts(name), Number) ?? (() => true));

  const found = inScope(NEW_HOMES, call)
    .filter(inRegionAsked(input))
    .filter((project) => {
      const homes = houseTypesOf(project);
      return (
        matchesWords(input.text('name'), [project.name]) &&
        anyWithin('avgPrice', [project.averagePrice]) &&
        anyWithin('price', [project.totalPrices, project.maxTotalPrice, ...homes.map(({ price }) => price)]) &&
        anyWithin('area', [project.minBuildingArea, project.maxBuildingArea, ...homes.map((it) => it.buildingArea)]) &&
        anyOf('room', roomsOf(project)) &&
        anyOf('propertyType', [project.propertyType]) &&
        anyOf('sellState', [project.sellState]) &&
        input.texts('tag').every((tag) => project.tags.includes(tag))
      );
    });
  return inOrder(found, ordersAt(brokerage.now()), input);
}

/** `rooms` reads "/2/3". */
function roomsOf({ rooms }: NewHome): number[] {
  return rooms.split('/').filter(Boolean).map(Number);
}
