import { ScreenVisit } from '#/core/screen';
import { FilterSheet } from '#/ui/filter/FilterBar';
import { FilterBarModel } from '#/ui/filter/FilterBar.model';
import { houseFilters } from '#/ui/filter/offeredFilters';
import { SALE } from '#/ui/house/houseTexts';
import { BuyerEntries } from './BuyerEntries';

const ANY = [{ name: '不限', value: '0' }];
const ANY_OFFER = { region: ANY, price: [], room: ANY, sort: ANY };

/** What stands above the houses, and the panels of the filter bar. */
export const rehearsal = [
  () => <BuyerEntries page={{ ads: [{ guid: '' }], cityCode: '' }} />,
  ...['city', 'price', 'room'].map((key) => () => <FilterSheet bar={barOpenAt(key)} />),
];

function barOpenAt(key: string): FilterBarModel {
  // The model of a visit that has ended hears no event.
  const visit = new ScreenVisit();
  visit.end();
  const bar = new FilterBarModel(visit);
  bar.items = houseFilters(ANY_OFFER, { tradeType: SALE }).map((item) => ({ ...item, visable: item.key === key }));
  return bar;
}
