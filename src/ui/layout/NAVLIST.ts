import { IMAGE_NAV_URL } from '#/core/settings/config';
import type { NavEntry } from './HeaderNav';

/** The shortcuts into the house lists that head a confirmation page and its result. */
export const NAVLIST: readonly NavEntry[] = [
  {
    icon: `${IMAGE_NAV_URL}/app_icon_second_house.png`,
    title: '二手房',
    page: 'sellHouseList',
    param: { defaultTags: [] },
  },
  { icon: `${IMAGE_NAV_URL}/app_icon_new_house.png`, title: '新房', page: 'newEstateHome' },
  { icon: `${IMAGE_NAV_URL}/app_icon_rent_house.png`, title: '租房', page: 'rentHouseList' },
  { icon: `${IMAGE_NAV_URL}/app_icon-shop.png`, title: '商业', page: 'shopHome' },
];
