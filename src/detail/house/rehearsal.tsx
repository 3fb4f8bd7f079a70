import { useState } from 'react';
import type { RealHouse } from '#/core/records/house';
import { ScreenVisit } from '#/core/screen';
import { HouseDetailModel } from './HouseDetail.model';
import { HousePage } from './HousePage';

/** Without guid and city, so that no block has anything to ask about it. */
const ANY_HOUSE: RealHouse = {
  guid: '',
  title: '两室 南北通透',
  tag: ['满五年'],
  price: 100,
  buildingArea: 90,
  room: 2,
  unitPrice: 11111,
  onSaleTime: '2020-01-01 00:00:00',
};

/** The page while it loads, then its first screenful for sale and for rent. */
export const rehearsal = [
  () => <Scene />,
  () => <Scene house={ANY_HOUSE} />,
  () => <Scene house={{ ...ANY_HOUSE, price: undefined, rentPrice: 1000 }} />,
];

function Scene({ house }: { house?: RealHouse }) {
  const [page] = useState(() => {
    // The model of a visit that has ended sends no request and hears no event.
    const visit = new ScreenVisit();
    visit.end();
    const page = new HouseDetailModel(visit, { guid: '' });
    if (house) {
      page.showHouse(house, { Images: [{}, {}], StrImage: [{}] });
      page.endLoad({ guid: '' });
    }
    return page;
  });
  return <HousePage page={page} />;
}
