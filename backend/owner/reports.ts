/*
 * Reports the interest in houses over spans of seven days, and the average deal of an estate. An
 * owner's reports find her house through houseOf, while those on an estate are open to anyone and
 * choose homes for sale through isForSaleIn. The counts come from interestIn, which takes the
 * length of the span and how many days before today it ends. Nothing is stored here; each report
 * is worked out from the present moment.
 */
import type {
  EstateDealStatistics,
  HouseTopReport,
  HouseWeekReport,
  WeekComparison,
  WeekEvent,
} from '#/core/records/owner';
import { type CustomerCall, forAnyone, forCustomer } from '../api/operation';
import type { Brokerage } from '../brokerage';
import { dealsOf } from '../estates/deals';
import { type InterestCounts, interestIn } from '../houses/interest';
import { sum } from '../lists';
import { marketOf } from '../market';
import { seedViewings, timelineOf } from '../seed/houses/history';
import { type House, isHome, SALE } from '../seed/houses/house';
import { DAY, dateText, timeText } from '../time';
import { requireOwnHouse } from './ownHouses';

/** "This week" is the seven days that end today, so that a Monday's report is not empty. */
const WEEK = 7;
/**
 * The figures that shareOf adds up for an estate; any other count of a house is left out of the
 * estate's report.
 */
const FIGURES = ['visitOfWeek', 'attentionOfWeek', 'takeLookOfWeek', 'exposureOfWeek'] as const;

export const reportOperations = [
  forCustomer.get('/real/customer/weeklyNewspaper', (call): HouseWeekReport => {
    const { brokerage } = call;
    const house = houseOf(call);
    const { guid, title, coverImage, price, estateGuid, cityCode } = house;
    const { takeLookOfWeek, exposureOfWeek } = interestIn(brokerage, house, WEEK);
    // A condition that fails leaves a falsy entry, which is filtered out before joining. Two
    // viewings and nothing else give just 安排带看2次, with no stray commas.
    const actions = [
      takeLookOfWeek > 0 && `安排带看${takeLookOfWeek}次`,
      exposureOfWeek > 0 && `回复咨询${exposureOfWeek}次`,
      house.unitedSell && '全城推广',
      house.houseTop && '置顶展示',
    ];
    return {
      ...{ guid, title, coverImage, price, estateGuid, cityCode },
      unitPrice: String(house.unitPrice ?? '0.00'),
      tags: house.tag,
      week: periodText(brokerage, 0),
      onSaleTime: house.onSaleTime.slice(0, 10),
      onSaleDay: Math.ceil((brokerage.now() - Date.parse(house.onSaleTime)) / DAY),
      actions: actions.filter(Boolean).join(','),
      agent: [house.agent],
      detail: house,
    };
  }),

  forCustomer.get(
    '/real/customer/realhouse/week/statistics',
    (call): WeekComparison => ({
      currentWeekStatistics: interestIn(call.brokerage, houseOf(call), WEEK),
      lastWeekStatistics: interestIn(call.brokerage, houseOf(call), WEEK, WEEK),
    }),
  ),

  forCustomer.get('/house/customer/follow/timeMachine', (call): WeekEvent[] => {
    const { brokerage } = call;
    const house = houseOf(call);
    // The times are compared as text, so pushDate and timeText must share one form with the
    // largest unit first.
    return timelineOf(house, seedViewings(house, marketOf(brokerage).agents, brokerage.now()))
      .filter(({ pushDate }) => pushDate >= timeText(brokerage.now() - WEEK * DAY))
      .map(({ pushDate, content }) => ({ time: pushDate, type: content }));
  }),

  forCustomer.get('/real/house/customer/houseTOP/detail', (call): HouseTopReport => {
    const house = houseOf(call);
    const today = interestIn(call.brokerage, house, 1);
    // Here the week is the six days before today, with today's counts given beside it. Together
    // they cover the same seven days as the other reports, and no day is counted twice.
    return {
      carouselText: house.houseTop
        ? [`您的房源正在${house.area1 ?? ''}二手房列表置顶展示`, `今天已有${today.visitOfWeek}次浏览`]
        : [],
      currentWeekStatisticsVo: {
        ...interestIn(call.brokerage, house, WEEK - 1, 1),
        todayVisitOfWeek: today.visitOfWeek,
        todayAttentionOfWeek: today.attentionOfWeek,
        todayExposureOfWeek: today.exposureOfWeek,
      },
    };
  }),

  // Averages for each house, unless the totals are asked for.
  forAnyone.get('/real/customer/realhouse/week/estate/statistics', ({ brokerage, input }): WeekComparison => {
    const houses = marketOf(brokerage).houses.filter((house) => isForSaleIn(house, input.text('estateGuid')));
    // A missing estateAverageData means averages. Totals need the field to be sent and to be off,
    // which is why its presence is checked apart from its value.
    const wantsTotals = input.all().estateAverageData !== undefined && !input.flag('estateAverageData');
    // With 12 visits to 4 houses this gives 3 as an average and 12 as a total, where the divisor
    // is 1.
    const week = (daysAgo: number) => ({
      ...shareOf(
        houses.map((house) => interestIn(brokerage, house, WEEK, daysAgo)),
        wantsTotals ? 1 : houses.length,
      ),
      statisticalTimeStr: periodText(brokerage, daysAgo),
    });
    return { currentWeekStatistics: week(0), lastWeekStatistics: week(WEEK) };
  }),

  forAnyone.get('/real/customer/realhouse/estate/contract/statistics', ({ brokerage, input }): EstateDealStatistics => {
    const deals = dealsOf(brokerage).filter((deal) => isForSaleIn(deal, input.text('estateGuid')));
    // An estate without deals divides 0 by 1 and yields 0 rather than NaN.
    const average = (figure: (deal: (typeof deals)[number]) => number) => sum(deals.map(figure)) / (deals.length || 1);
    // The price is the plain mean of each deal's price per unit of area, whatever the size of the
    // home: a deal of 200万 for 100 counts as 20000. The last figure is the share of deals closed
    // at another price than the listed one, so 3 of 10 give 0.3.
    return {
      contractPrice: Math.round(average(({ dealPrice = 0, buildingArea }) => (dealPrice * 10_000) / buildingArea)),
      contractDay: Math.round(average(({ dealCycle }) => dealCycle)),
      contractPriceAdjust: Number(average((deal) => Number(deal.dealPrice !== deal.listingPrice)).toFixed(1)),
    };
  }),
];

function houseOf(call: CustomerCall) {
  return requireOwnHouse(call, call.input.text('houseGuid'));
}

function isForSaleIn(house: House, estateGuid: string | undefined): boolean {
  // Serves houses and deals alike, so both estate reports count the same kind of home.
  return house.estateGuid === estateGuid && house.tradeType === SALE && isHome(house);
}

function shareOf(counts: InterestCounts[], parts: number): Partial<InterestCounts> {
  // Each figure is rounded after dividing, so 10 over 4 houses gives 3. An estate without houses
  // has 0 parts, which count as 1 and give zeros.
  return Object.fromEntries(
    FIGURES.map((figure) => [figure, Math.round(sum(counts.map((one) => one[figure])) / (parts || 1))]),
  );
}

/** "03.02-03.08" */
function periodText(brokerage: Brokerage, daysAgo: number): string {
  const dayText = (back: number) =>
    dateText(brokerage.now() - back * DAY)
      .slice(5)
      .replace('-', '.');
  // Both ends belong to the span, hence the 1 taken off. On 04.20, 0 days ago gives 04.14-04.20
  // and 7 gives 04.07-04.13, so the two weeks meet without overlapping.
  return `${dayText(daysAgo + WEEK - 1)}-${dayText(daysAgo)}`;
}
