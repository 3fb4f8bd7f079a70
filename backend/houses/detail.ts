/*
 * Answers what a house page asks about one house: its record, an introduction, pictures, viewings
 * and timeline. The handlers find the house in the market by guid, number or id, and pass longer
 * lists through `rowsOf`. Viewings are not stored here but seeded anew for each call by
 * `viewingsWithin`, which hands back a function that cuts them to a number of days. `picturesOf`
 * reaches further than houses, as its guid may also name a project, a house type or an estate.
 */
import type { HouseIntroduction, HouseViewing, MediaResource } from '#/core/records/house';
import { type Call, forAnyone } from '../api/operation';
import { rowsOf } from '../api/paging';
import { estatePhotos, floorPlan, premisesPhotos } from '../files/addresses';
import { marketOf, refuseGoneHouse, requireEstate, requireHouse } from '../market';
import { findHouseType, findProject } from '../newHomes/newHomes';
import { seededGuid } from '../seed/chance';
import { seedViewings, timelineOf } from '../seed/houses/history';
import { floorBand, type House, isHome, layoutOf, photosOf } from '../seed/houses/house';
import { picturesOfHouseType, picturesOfProject } from '../seed/newHomes/details';
import { DAY, timeText } from '../time';

const FLOOR_PLAN = 1;
const PHOTOGRAPH = 2;
/**
 * A value of the `type` input, unlike the two codes above, which go out as a picture's `catalog`.
 */
const LAST_TWO_MONTHS = 1;

export const houseDetailOperations = [
  forAnyone.get('/real/customer/realhouse/:guid', ({ brokerage, input }) =>
    requireHouse(brokerage, input.text('guid')),
  ),

  forAnyone.get('/real/customer/realhouse/checkHouseDetail/:guid', ({ brokerage, input }) => {
    const house = marketOf(brokerage).houses.find(({ guid }) => guid === input.text('guid'));
    // An unknown guid is answered with null here, whereas the route above leaves it to
    // `requireHouse`.
    if (!house) return null;
    const { averagePrice, devCompany, mgtCompany, mgtPrice, transportation, entertainment, business } = requireEstate(
      brokerage,
      house.estateGuid,
    );
    // Picks the estate's fields by name, so that its guid and other fields do not overwrite those
    // of the house in the spread below.
    const ofEstate = { devCompany, mgtCompany, mgtPrice, transportation, entertainment, business };
    return { ...house, ...ofEstate, estateAveragePrice: averagePrice, brightSpot: house.sellPoint };
  }),

  forAnyone.get('/real/customer/realhouse/houseNo', (call) => houseOfNumber(call)?.guid),
  forAnyone.get('/real/house/checkRealHouseAnonymity', (call) => houseOfNumber(call)?.guid),
  forAnyone.get('/real/customer/realhouse/getHouseByHouseId', (call) => houseOfId(call)?.guid),
  forAnyone.get('/real/customer/realhouse/getHouseDetailByHouseId', (call) => houseOfId(call) ?? refuseGoneHouse()),

  forAnyone.get('/real/customer/realhouse/introduction', ({ brokerage, input }): HouseIntroduction => {
    const house = requireHouse(brokerage, input.text('houseGuid'));
    const { estateName, area2, area3, buildingArea, totalFloor, orientation, decorate, completeYear } = house;
    return {
      sellPoint: house.sellPoint,
      ownerComment: house.ownerComment,
      houseDetails: `位于${area2}${area3}${estateName}，${completeYear}年建成。建筑面积${buildingArea}平方米，${floorBand(house)}（共${totalFloor}层），朝${orientation}，${decorate}。`,
    };
  }),

  forAnyone.get('/house/resource/:guid', (call) => {
    const refGuid = call.input.requiredText('guid');
    // A picture's guid is made from the asked guid and its place in the list, so reordering
    // `picturesOf` gives the pictures other guids.
    return picturesOf(call, refGuid).map((picture, i) => ({ ...picture, refGuid, guid: seededGuid(refGuid, i) }));
  }),

  forAnyone.get('/real/customer/realhouse/dynamic', (call) => {
    // `viewings` is a function over one seeded list, so both counts rest on the same viewings and
    // the seven days are part of the thirty.
    const viewings = viewingsWithin(houseOfNumber(call) ?? refuseGoneHouse(), call);
    return { sevenFollowCount: viewings(7).length, thirtyFollowCount: viewings(30).length };
  }),
  forAnyone.get('/real/house/takeLookFeedback', (call) => {
    const viewings = viewingsWithin(requireHouse(call.brokerage, call.input.text('houseGuid')), call);
    // Any other type, or none, means a whole year.
    return rowsOf(viewings(call.input.number('type') === LAST_TWO_MONTHS ? 60 : 365), call.input);
  }),
  forAnyone.get('/house/customer/follow', (call) => {
    const house = houseOfNumber(call) ?? refuseGoneHouse();
    // `rowsOf` runs before the mapping, so just the rows it returns are reshaped. The agent's
    // fields move from `agentVO` up into the row.
    return rowsOf(viewingsWithin(house, call)(365), call.input).map(({ createTime, agentVO }): HouseViewing => {
      const { guid, trueName, mobile, fixTel } = agentVO;
      return { date: createTime, houseGuid: house.guid, agentGuid: guid, trueName, mobile, fixTel };
    });
  }),
  forAnyone.get('/house/timeline/page', (call) => {
    const house = houseOfNumber(call) ?? refuseGoneHouse();
    return rowsOf(timelineOf(house, viewingsWithin(house, call)(365)), call.input);
  }),
];

/**
 * Leaves an unknown number undefined, so that a caller can choose: the routes that look up a guid
 * pass the absence on, the others refuse with `refuseGoneHouse`.
 */
function houseOfNumber({ brokerage, input }: Call): House | undefined {
  const houseNo = input.requiredText('houseNo');
  return marketOf(brokerage).houses.find((house) => house.houseNo === houseNo);
}

/**
 * `field` lets a caller read the id from an input of another name.
 */
export function houseOfId({ brokerage, input }: Call, field = 'houseId'): House | undefined {
  const houseId = input.requiredNumber(field);
  return marketOf(brokerage).houses.find((house) => house.houseId === houseId);
}

function viewingsWithin(house: House, { brokerage }: Call) {
  const viewings = seedViewings(house, marketOf(brokerage).agents, brokerage.now());
  // Times are compared as text, which works while `createTime` and `timeText` share a format that
  // sorts by time. The span counts back from the brokerage's clock, and a viewing exactly on the
  // limit is included.
  return (days: number) => viewings.filter(({ createTime }) => createTime >= timeText(brokerage.now() - days * DAY));
}

/**
 * The kinds are tried in turn and the first match decides. A guid that belongs to nothing gives an
 * empty list, not a refusal.
 */
function picturesOf({ brokerage }: Call, guid: string): MediaResource[] {
  const { houses, estates } = marketOf(brokerage);
  const photograph = (serverPath: string, description: string) => ({ serverPath, description, catalog: PHOTOGRAPH });

  const project = findProject(guid);
  if (project)
    return picturesOfProject(project).map(([url, kind]) => ({ ...photograph(url, kind), catalogDesc: kind }));
  const houseType = findHouseType(guid)?.houseType;
  if (houseType) return picturesOfHouseType(houseType).map((picture) => photograph(...picture));

  const estate = estates.find((estate) => estate.guid === guid);
  // An estate without a cover image has no photographs; it falls through to the houses. Otherwise
  // the two captions alternate, starting with 楼栋外观 at index 0.
  if (estate?.coverImage)
    return estatePhotos(estate.serial).map((url, i) => photograph(url, i % 2 ? '小区环境' : '楼栋外观'));

  const house = houses.find((house) => house.guid === guid);
  if (!house) return [];
  // Shops and other premises get no floor plan, and without a cover image no pictures at all.
  if (!isHome(house)) {
    const photos = house.coverImage ? premisesPhotos(house.serial, house.propertyType === '商铺') : [];
    return photos.map(({ url, name }) => photograph(url, name));
  }

  const layout = layoutOf(house);
  // The owner's photographs follow the seeded ones, and the floor plan closes the list under its
  // own catalog.
  return [
    ...[...photosOf(house), ...(house.ownerPhotos ?? [])].map(({ url, name }) => photograph(url, name)),
    { serverPath: floorPlan(layout, house.serial), description: '户型图', catalog: FLOOR_PLAN },
  ];
}
