import { RENT, SALE } from '#/core/records/house';

const SHOP = 10;
const OFFICE = 15;

/** The four kinds of listing that are no homes. `label` names its entry and its tab, `title` its list. */
export const KINDS = [
  { label: '租商铺', title: '商铺租赁', houseType: SHOP, tradeType: RENT, icon: 'app_shop_icon_rent.png' },
  { label: '买商铺', title: '商铺买卖', houseType: SHOP, tradeType: SALE, icon: 'app_shop_icon_buy.png' },
  { label: '租写字楼', title: '写字楼租赁', houseType: OFFICE, tradeType: RENT, icon: 'app_shop_icon_rent_estate.png' },
  { label: '买写字楼', title: '写字楼买卖', houseType: OFFICE, tradeType: SALE, icon: 'app_shop_icon_sell.png' },
] as const;

export type Kind = (typeof KINDS)[number];
