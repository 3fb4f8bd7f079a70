/*
 * Answers what a project's page asks: its details, buildings, house types, news, and what sharing
 * it earns. An operation about a project starts at `requireProject`, which turns the `estateGuid`
 * of the call into a project or refuses with a 404; the rest is derived from that project, the
 * seed and often the day the brokerage began. `projectFor` and `findProject` are shared with the
 * lists and follows, so a project looks the same there. House types have an index of their own,
 * built when first needed.
 */
import type { EstateActivity, EstateHouseTypes } from '#/core/records/newHome';
import { refuse } from '../api/envelope';
import { type Call, forAnyone } from '../api/operation';
import { pageOf, rowsOf } from '../api/paging';
import { activityAbout } from '../coins/activities';
import { envelopeFor } from '../coins/redEnvelopes';
import {
  buildingsOf,
  type HouseType,
  houseTypesIn,
  houseTypesOf,
  informationOf,
  isReleased,
  phaseOf,
} from '../seed/newHomes/details';
import { NEWS_CATEGORIES, newsOf } from '../seed/newHomes/news';
import { NEW_HOMES, type NewHome, withOpeningDay } from '../seed/newHomes/projects';
import { isAwaitingReview } from './developers';

/**
 * Dates are reckoned from `begunAt`, not from the present moment, so repeated calls in one
 * brokerage start from the same day.
 */
const informationAsked = (call: Call) => informationOf(requireProject(call), call.brokerage.begunAt);
const newsAsked = (call: Call) => newsOf(requireProject(call), call.brokerage.begunAt);

/** What is known of one project. Guests may ask all of it. */
export const newHomeOperations = [
  forAnyone.get('/real/estate/customer/estateInfo', (call) => projectFor(call, requireProject(call))),
  forAnyone.get('/real/estate/customer/detail', informationAsked),
  forAnyone.get('/real/estate/customer/sellInfo', (call) => informationAsked(call).realHouseEstateSellInfoVo),

  forAnyone.get('/real/estate/customer/houseModel', (call) => {
    const project = requireProject(call);
    // A building that is not released spreads `false`, which adds no fields, so it comes without a
    // phase. `serial` is the building's place in the list, so the order of `buildingsOf` matters.
    return buildingsOf(project).map((building, serial) => ({
      ...building,
      ...(isReleased(building) && phaseOf(project, serial, call.brokerage.begunAt)),
    }));
  }),
  forAnyone.get('/real/estate/customer/modelInfo', (call) => {
    const project = requireProject(call);
    return buildingsOf(project).map((building, serial) => ({
      houseTypeInfo: houseTypesIn(project, building, serial),
    }));
  }),

  forAnyone.get('/real/estate/customer/houseType', houseTypesAsked),
  forAnyone.get('/real/estate/customer/houseTypes', (call) => {
    // Only the types are paged. The counts in `houseType` still cover the whole project.
    const { houseType, realHouseEstateHouseType = [] } = houseTypesAsked(call);
    return { houseType, realHouseEstateHouseType: rowsOf(realHouseEstateHouseType, call.input) };
  }),
  forAnyone.get(
    '/real/estate/customer/houseType/byGuid',
    ({ input }) => requireHouseType(input.text('guid')).houseType,
  ),

  forAnyone.get('/real/estate/dynamic', (call) => {
    // Both a missing category and 0 let all news through; 0 is the value that the category list
    // gives to 全部.
    const category = call.input.number('categoryValue');
    return pageOf(
      newsAsked(call).filter(({ categoryValue }) => !category || categoryValue === category),
      call.input,
    );
  }),
  forAnyone.get('/real/estate/dynamic/category', (call) => {
    // Read once and counted per category. The entry 全部 has the value 0, so its filter accepts each
    // item. Categories without news are dropped, and so is 全部 when there is no news at all.
    const news = newsAsked(call);
    return Object.entries({ 全部: 0, ...NEWS_CATEGORIES })
      .map(([categoryName, categoryValue]) => ({
        categoryName,
        categoryValue,
        count: news.filter((item) => !categoryValue || item.categoryValue === categoryValue).length,
      }))
      .filter(({ count }) => count > 0);
  }),

  forAnyone.get('/real/estate/distributor/distributorEstate', (call) => {
    const { traits, companyGuid } = requireProject(call);
    // Both must hold: the project is distributed, and the company asked about is the one that the
    // project belongs to.
    return traits.includes('distributed') && companyGuid === call.input.text('companyGuid');
  }),

  // An activity that pays her nothing more has lost its rule.
  forAnyone.get('/shop/activity/estate/source/customer', (call): EstateActivity | undefined => {
    const { guid, companyGuid } = requireProject(call);
    const activity = activityAbout(call.brokerage, guid);
    const earning = envelopeFor(guid, call);
    // Without an activity the answer is undefined. With one that yields no envelope for this
    // caller, the activity stays and its rule is undefined.
    return (
      activity && {
        activityDto: { guid: activity.guid },
        activityRuleDto: earning && {
          minPrice: earning.least,
          maxPrice: earning.most,
          distributorCompanyGuid: companyGuid,
        },
      }
    );
  }),
];

/** The project as a list or its page gets it: with what a share of it earns whoever asks. */
export function projectFor(call: Call, project: NewHome) {
  // The flag depends on who asks as well as on the project, so the result must not be shared
  // between callers.
  return { ...withOpeningDay(project, call.brokerage.begunAt), activityEstate: !!envelopeFor(project.guid, call) };
}

export function requireProject(call: Call): NewHome {
  const guid = call.input.text('estateGuid');
  // Listings of developers are not in `NEW_HOMES`, so they end here too. The one who listed it is
  // told that it awaits review; anyone else gets the same answer as for an unknown guid.
  return findProject(guid) ?? refuse(isAwaitingReview(call, guid) ? '该楼盘正在审核，尚未发布' : '未找到该楼盘', 404);
}

export function findProject(guid: string | undefined): NewHome | undefined {
  return NEW_HOMES.find((project) => project.guid === guid);
}

/**
 * Filled by the first call of `findHouseType` and kept from then on, so later changes to
 * `NEW_HOMES` would not show.
 */
let houseTypesByGuid: Map<string | undefined, { project: NewHome; houseType: HouseType }> | undefined;

export function findHouseType(guid: string | undefined) {
  // Each type is stored with its project, so a lookup by guid alone also tells where it belongs.
  // Were a guid to occur twice, the later one would win.
  houseTypesByGuid ??= new Map(
    NEW_HOMES.flatMap((project) => houseTypesOf(project).map((houseType) => [houseType.guid, { project, houseType }])),
  );
  return houseTypesByGuid.get(guid);
}

export function requireHouseType(guid: string | undefined) {
  return findHouseType(guid) ?? refuse('未找到该户型', 404);
}

function houseTypesAsked(call: Call): EstateHouseTypes {
  const all = houseTypesOf(requireProject(call));
  // Zero rooms means any number, the same as not asking.
  const ofRooms = (rooms: number | undefined) => all.filter(({ room }) => !rooms || room === rooms);
  // Types with 2, 2 and 3 rooms give [0, 2, 3], which are counted below as 3, 2 and 1. A project
  // without types gets no entries, not even the one for 0.
  const roomCounts = all.length > 0 ? [0, ...new Set(all.map(({ room }) => room))] : [];
  return {
    houseType: roomCounts.map((rooms) => ({ name: String(rooms), value: ofRooms(rooms).length })),
    realHouseEstateHouseType: ofRooms(call.input.number('room')),
  };
}
