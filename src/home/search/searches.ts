import { push } from '#/core/navigation';
import { RENT, SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { KINDS } from '#/ui/house/premisesKinds';
import type { FoundEstate } from '../map/tabs';
import { projectPrice } from './projects';

const NEW_HOMES = 3;

/** What the page searches for under one of its tabs. */
export interface Search {
  tab: string;
  /** Each has a history of its own. */
  tradeType: number;
  /** It finds projects instead of estates. */
  isNewHomes?: boolean;
  /** The estates that the page suggests have homes, and not always others. */
  hasSuggestions?: boolean;
  /** What stands at the right end of a result. */
  figure(found: FoundEstate): string;
  /** Opens the list of all that has this name. */
  list(searchKey: string): void;
}

const HOMES: Search[] = [
  {
    tab: '买房',
    tradeType: SALE,
    hasSuggestions: true,
    figure: ({ saleCount }) => `${saleCount ?? 0}套在售`,
    list: (searchKey) => push('sellHouseList', { searchKey }),
  },
  {
    tab: '租房',
    tradeType: RENT,
    hasSuggestions: true,
    figure: ({ rentCount }) => `${rentCount ?? 0}套在租`,
    list: (searchKey) => push('rentHouseList', { searchKey }),
  },
];

const PROJECTS: Search = {
  tab: '新房',
  tradeType: NEW_HOMES,
  isNewHomes: true,
  figure: projectPrice,
  list: (searchKey) => push('newEstateList', { searchKey }),
};

/** Shops or offices. An estate tells only how many homes it has. */
function premises(asked: number): Search[] {
  return KINDS.filter(({ houseType }) => houseType === asked).map(({ label, title, houseType, tradeType }) => ({
    tab: label,
    tradeType,
    figure: () => '',
    list: (searchKey) => push('houseListByType', { title, tradeType, houseType, searchKey }),
  }));
}

/** The searches of one page, and the one it opens with. */
export function searchesOf({ tradeType, houseType }: RouteParams['searchPage']): { all: Search[]; first: Search } {
  const isForProjects = Number(tradeType) === NEW_HOMES;
  const ofKind = premises(Number(houseType));
  const homes = isForProjects ? [...HOMES, PROJECTS] : HOMES;
  const all = ofKind.length > 0 ? ofKind : homes;
  return { all, first: all.find((search) => search.tradeType === Number(tradeType)) ?? (all[0] as Search) };
}
