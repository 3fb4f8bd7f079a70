/*
 * Lists the shortcuts above the houses for sale, in two tables for two icon sizes. The block that
 * draws them asks isShown, where there is one, and calls open on a tap, both with the current
 * page. Entries that need the page or the settings read them at that moment, so the tables
 * themselves can be built once on import.
 */
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { SALE } from '#/core/records/house';
import { IMAGE_ICON_URL, IMAGE_NAV_URL, URL } from '#/core/settings/config';
import { getCompanyConfig } from '#/core/settings/editions';
import type { SellHouseListModel } from './SellHouseList.model';

type Page = Pick<SellHouseListModel, 'cityCode' | 'leagueArticle'>;

export interface Shortcut {
  title: string;
  icon: string;
  open(page: Page): void;
  /**
   * Left out, the shortcut is shown.
   */
  isShown?(page: Page): boolean;
}

const nav = (name: string) => `${IMAGE_NAV_URL}/${name}.png`;
const icon = (name: string) => `${IMAGE_ICON_URL}/${name}.png`;

export const LARGE_SHORTCUTS: Shortcut[] = [
  { title: '帮我找房', icon: nav('home_nav_me_find_house'), open: () => push('houseCardList') },
  { title: '找经纪人', icon: icon('app_icon_im_v1'), open: findAgent },
  {
    title: '新上房源',
    icon: nav('home_nav_xinshang_house'),
    open: () => push('houseNewList', { chooseTab: { name: '热门新上榜', value: '3', choose: true } }),
  },
  { title: '地图找房', icon: nav('home_nav_map_house_v3'), open: () => push('mapHouse') },
  {
    title: '推荐加盟',
    icon: nav('home_nav_good_house'),
    open: ({ leagueArticle }) => push('articleView', { guid: leagueArticle?.guid, showLeagueAgent: true }),
    // The article arrives after the page, or not at all. Hidden until then, the shortcut cannot be
    // tapped without a guid to open.
    isShown: ({ leagueArticle }) => Boolean(leagueArticle),
  },
];

export const SMALL_SHORTCUTS: Shortcut[] = [
  { title: '找小区', icon: nav('home_nav_estate'), open: () => push('estateList') },
  {
    title: '找门店',
    icon: nav('home_nav_store'),
    open: () => push('departmentList'),
    // Read at each drawing, not on import, so the company's options of that time count.
    isShown: () => getCompanyConfig().options.showFindStoreNav,
  },
  {
    title: '排行榜',
    icon: icon('app_icon_chart'),
    open: ({ cityCode }) => push('houseNewHome', { cityCode }),
  },
  { title: '订阅关注', icon: icon('app_icon_collection_red'), open: openFollowed },
  { title: '房贷计算', icon: nav('home_nav_compute'), open: openCalculator },
];

function findAgent(): void {
  // Read on the tap: a recommended agent leads to her own page, and without a guid the customer
  // gets the list of agents.
  const guid = nimStore.recommendAgentInfo?.guid;
  if (guid) push('agentDetail', { guid });
  else push('agentList');
}

function openFollowed(): void {
  push('attentionHouse', { tradeType: SALE });
}

function openCalculator(): void {
  const url = `${URL.CORVEL_TO_WEIXIN}/#/mortgageCalculator`;
  push('myWebView', { title: '房贷计算', scrollEnabled: true, url, isShowHeader: false });
}
