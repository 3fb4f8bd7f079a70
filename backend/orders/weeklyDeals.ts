/*
 * Serves the pages of the online ordering activity: start dates and phone numbers, the coupons on
 * offer, a ticker of recent orders and the two lists of homes. Everything rests on
 * onlineOrderConfigVo, which marks a house or project as taking part and carries its coupon. Homes
 * are narrowed to the caller's scope or search first, and then to those with an offer. Nothing is
 * stored here; the ticker and the coupon counts are made up afresh on each call.
 */
import type { ActivityDiscount, ActivityTicker, OnlineOrderCityConfig, OnlineOrderConfig } from '#/core/records/order';
import { type Call, forAnyone } from '../api/operation';
import { rowsOf } from '../api/paging';
import { companyAsked, inScope } from '../api/scope';
import { searchHouses } from '../houses/search';
import { lowestFirst } from '../lists';
import { marketOf } from '../market';
import { searchProjects } from '../newHomes/search';
import { Chance } from '../seed/chance';
import { NEW_HOMES } from '../seed/newHomes/projects';
import { DAY, MINUTE, startOfDay, timeText } from '../time';

const NEW_HOMES_TYPE = 2;
/**
 * Spreading the string gives ten one-character surnames for the ticker to pick from.
 */
const SURNAMES = [...'王李张刘陈杨黄赵周吴'];

/**
 * The one field that houses and projects share here, so that both can go through the same coupon
 * code.
 */
type OnOffer = { onlineOrderConfigVo?: OnlineOrderConfig };

/** The activity in which homes are ordered with earnest money: its settings, coupons, ticker and lists. */
export const weeklyDealOperations = [
  forAnyone.get('/auth/citiesSet/onlineResolution/onlineResolution', ({ brokerage }): OnlineOrderCityConfig => {
    // Counts back from midnight of the day the brokerage began, not from now, so the start dates
    // do not move on while it runs.
    const began = (days: number) => timeText(startOfDay(brokerage.begunAt) - days * DAY);
    return {
      onlineResolutionHouseConfig: { customerServicePhone: '4000833101', startTime: began(38) },
      onlineResolutionEstateConfig: { customerServicePhone: '4000833102', startTime: began(17) },
    };
  }),

  forAnyone.get('/auth/citiesSet/onlineResolution/listHouseDiscounts', (call): ActivityDiscount[] => {
    // Any type other than 2, or none, asks for second-hand houses.
    const homes: OnOffer[] =
      call.input.number('type') === NEW_HOMES_TYPE ? inScope(NEW_HOMES, call) : housesOnOffer(call);
    // Keyed by productGuid, so homes that share a coupon yield it once: five homes with two
    // coupons between them give two entries, and the last home seen supplies the details.
    const offers = new Map(homes.flatMap(({ onlineOrderConfigVo: it }) => (it ? [[it.productGuid, it] as const] : [])));
    // An offer without a discountAmount is ranked as 0, but still goes out without an amount.
    return lowestFirst([...offers.values()], (offer) => offer.discountAmount ?? 0).map(
      ({ productGuid = '', discountAmount }) => ({
        productGuid,
        discountAmount,
        count: new Chance(productGuid).whole(25, 90),
      }),
    );
  }),

  forAnyone.get('/house/customer/deal/houseReport', (call): ActivityTicker => {
    const chance = new Chance(companyAsked(call).name);
    const houses = housesOnOffer(call);
    // The ticker's count starts at 120 for each house on offer and grows by one every five minutes
    // from midnight. With 3 houses at one in the morning it shows 360 + 12 = 372; at midnight it
    // falls back to 360.
    const sinceMidnight = call.brokerage.now() - startOfDay(call.brokerage.now());
    return {
      sign: chance
        .some(houses, 6)
        .map(({ estateName }) => `${chance.pick(SURNAMES)}${chance.pick(['先生', '女士'])}刚刚订了${estateName}`),
      count: houses.length * 120 + Math.floor(sinceMidnight / (5 * MINUTE)),
    };
  }),

  forAnyone.post('/real/onlineOrder/secondHandHouse/list', (call) => withCoupon(searchHouses(call), call)),
  forAnyone.post('/real/onlineOrder/newHouse/list', (call) => withCoupon(searchProjects(call), call)),
];

function housesOnOffer(call: Call) {
  return inScope(marketOf(call.brokerage).houses, call).filter((house) => house.onlineOrderConfigVo);
}

/**
 * Without a productGuid every home with an offer stays. The filter runs before rowsOf, so rows are
 * cut from matching homes only.
 */
function withCoupon<Home extends OnOffer>(homes: Home[], { input }: Call): Home[] {
  const asked = input.text('productGuid');
  return rowsOf(
    homes.filter(({ onlineOrderConfigVo: offer }) => offer && (!asked || offer.productGuid === asked)),
    input,
  );
}
