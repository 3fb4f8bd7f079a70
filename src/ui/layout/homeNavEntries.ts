/*
 * Holds the home page's navigation entries and decides which of the small ones a city gets. The
 * entries are fixed data built once when the module loads, while the switches are worked out anew
 * on each call from the city code, the company's settings in the store and the edition's options.
 * An entry naming a switch is kept only while that switch is on; one without a switch is always
 * kept.
 */
import { nimStore } from '#/core/nimStore';
import type { RouteKey, RouteParams } from '#/core/routes';
import { Constants } from '#/core/settings/Constants';
import { IMAGE_NAV_URL, URL } from '#/core/settings/config';
import { getCompanyConfig } from '#/core/settings/editions';

/**
 * Taken from the object the switches are built in, so an entry naming a switch that does not exist
 * there fails to compile.
 */
type Switch = keyof ReturnType<typeof switchesIn>;

export interface HomeNavEntry {
  title: string;
  icon: string;
  page: RouteKey;
  params?: object;
  /** Only for a customer who is logged in. */
  isLogin?: boolean;
  /** Shown only while this switch is on. */
  type?: Switch;
}

/**
 * The key type ties the parameters to the chosen page, a link that is lost in the wider type
 * returned. The icon is a bare name: 'vr' becomes home_nav_vr.png under the navigation image
 * address.
 */
function entry<Key extends RouteKey>(
  title: string,
  icon: string,
  page: Key,
  more: Pick<HomeNavEntry, 'isLogin' | 'type'> & { params?: RouteParams[Key] } = {},
): HomeNavEntry {
  return { title, icon: `${IMAGE_NAV_URL}/home_nav_${icon}.png`, page, ...more };
}

/**
 * Parameters shared by several house lists; callers spread them and add their own tags or sorting.
 */
const saleList = (title: string) => ({ title, tradeType: 2, showLive: true });

export const TOP_ENTRIES = [
  entry('二手房', 'sell_house_v2', 'sellHouseList'),
  entry('新房', 'new_house_v2', 'newEstateHome'),
  entry('租房', 'rent_house_v2', 'rentHouseListNew', { params: { showLive: true } }),
  entry('商业', 'shop_v2', 'shopHome'),
];

/**
 * Filtering keeps this order, so moving a line here moves the entry in the grid.
 */
const SMALL_ENTRIES = [
  entry('房贷计算', 'compute', 'myWebView', {
    params: {
      title: '房贷计算',
      scrollEnabled: true,
      url: `${URL.CORVEL_TO_WEIXIN}/#/mortgageCalculator`,
      isShowHeader: false,
    },
  }),
  entry('地图找房', 'map_house_v3', 'mapHouse'),
  entry('找小区', 'estate', 'estateList'),
  entry('vu好房', 'good_house', 'rentHouseList', {
    params: { ...saleList('vu好房'), defaultTags: [...Constants.GOOD_ROOM_TAG] },
    isLogin: true,
    type: 'goodRoom',
  }),
  entry('直播看房', 'live_house', 'moreVideo', { type: 'live' }),
  entry('免费设计', 'free_design', 'freeDesign', { isLogin: true, type: 'freeDesign' }),
  entry('找门店', 'store', 'departmentList', { type: 'findStore' }),
  entry('VR房源', 'vr', 'rentHouseList', { params: { ...saleList('VR房源'), defaultTags: ['VR'] }, type: 'vrHouse' }),
  entry('福利津贴', 'corvel_coin', 'welfareAllowance', { isLogin: true, type: 'welfare' }),
  entry('新上房源', 'xinshang_house', 'rentHouseList', { params: { ...saleList('新上房源'), defaultSort: 1 } }),
  entry('随时看房', 'any_time_house', 'rentHouseList', {
    params: { ...saleList('随时看房'), defaultTags: ['随时看房'] },
  }),
  entry('急售房源', 'urgent_sale', 'sellHouseList', { params: { defaultTags: ['急售'] } }),
  entry('最近开盘', 'lately_estate', 'newEstateList', {
    params: { labelKey: 'sort', labelName: '最近开盘', labelValue: '4', firstTime: 3 },
    type: 'recentlyOpen',
  }),
  entry('我要卖房', 'me_sale', 'releaseHouse', { params: { tradeType: 2 }, isLogin: true }),
  entry('我要出租', 'me_rent', 'releaseHouse', { params: { tradeType: 1 }, isLogin: true }),
  entry('我要找房', 'me_find_house', 'houseCardList', { isLogin: true }),
  entry('立即赚钱', 'make_money', 'registerAgent', { isLogin: true, type: 'defaultCity' }),
];

/** The small entries that the city, its company and the edition offer. */
export function smallEntriesIn(cityCode: string | undefined): HomeNavEntry[] {
  const switches = switchesIn(cityCode);
  // A switch that is undefined counts as off. The login mark is not looked at here: such entries
  // are returned too, with the mark left for the caller to act on.
  return SMALL_ENTRIES.filter(({ type }) => !type || switches[type]);
}

function switchesIn(cityCode: string | undefined) {
  // Without a company configuration the four switches read from it are undefined, which hides
  // their entries.
  const company = nimStore.companyConfig;
  const { options } = getCompanyConfig();
  return {
    defaultCity: cityCode === Constants.DEFAULT_CITY_CODE,
    freeDesign: company?.freeDesign,
    live: company?.live,
    welfare: company?.welfareSwitch,
    goodRoom: company?.goodRoomSwitch,
    vrHouse: options.showVrHouseNav,
    recentlyOpen: options.showRecentlyOpenNav,
    findStore: options.showFindStoreNav,
  };
}
