/*
 * Pages two lists for one city and weaves them into one list of rows. The estates fill a store of
 * their own, and each page of houses, as it is arranged, draws from that store by a running
 * position. start must come first, because both requests read the city that it sets.
 */
import { type RealHouse, SALE } from '#/core/records/house';
import type { NewEstate } from '#/core/records/newHome';
import type { ScreenVisit } from '#/core/screen';
import { NewEstateService } from '#/services/api/NewEstateService';
import { RealHouseService } from '#/services/api/RealHouseService';
import type { MixedRow } from '#/ui/list/doGroupList';
import { Paging } from '#/ui/paging';

const PAGE_SIZE = 10;
const HOUSES_PER_ESTATE = 5;
const ESTATES_IN_RESERVE = 4;
/** The estates' head start, so that the first houses find some to mix in. */
const HOUSES_AFTER_MS = 300;

/** Houses for sale with a new estate after every fifth, and a promotion on each of the first two pages. */
export class CoinFeed {
  readonly houses: Paging<RealHouse, MixedRow>;
  private readonly estates: Paging<NewEstate>;
  private cityCode?: string;
  private nextEstate = 0;

  constructor(private readonly visit: ScreenVisit) {
    this.estates = new Paging(visit, {
      request: (page) => NewEstateService.getNewEstatePageV2({ ...page, sort: 0, cityCode: this.cityCode }),
    });
    this.houses = new Paging<RealHouse, MixedRow>(visit, {
      request: (page) =>
        RealHouseService.listRealHouseV2({ ...page, tradeType: SALE, sort: 0, cityCode: this.cityCode }),
      arrange: (houses, page) => this.mix(houses, page),
      onPage: (houses) => houses.length > 0 && this.refillEstates(),
    });
  }

  start(cityCode: string): void {
    this.cityCode = cityCode;
    this.estates.refresh();
    this.visit.after(HOUSES_AFTER_MS, this.houses.refresh);
  }

  private mix(houses: RealHouse[], page: number): MixedRow[] {
    // A refresh begins again with the first estate.
    if (page === 1) this.nextEstate = 0;
    const rows = houses.flatMap((house, index): MixedRow[] => {
      // The position moves on even when no estate is there, and the house then stands alone. Ten
      // houses use two places, after the fifth and the tenth.
      const estate = (index + 1) % HOUSES_PER_ESTATE === 0 && this.estates.rows[this.nextEstate++];
      return (estate ? [house, { ...estate, isEstate: true }] : [house]) as MixedRow[];
    });
    // A page of fewer than ten houses gets no promotion.
    if (houses.length < PAGE_SIZE) return rows;
    if (page === 1) rows.splice(1, 0, { type: 'card' });
    if (page === 2) rows.unshift({ type: 'live' });
    return rows;
  }

  private refillEstates(): void {
    // With ten estates loaded, more are asked for once six places are used.
    if (this.nextEstate >= this.estates.rows.length - ESTATES_IN_RESERVE) this.estates.loadMore();
  }
}
