/*
 * Lists the ways on from the tab, each with its text, icon, route and parameters. The lists come
 * from functions where company switches or loaded data decide about an entry, and from a constant
 * where nothing does. Every function passes its full list through shownOf, so the order written
 * here is the order on the screen. The switches are read from nimStore at the call, so a caller
 * that wants to follow them has to call again, as an observer does when it renders.
 */
import { nimStore } from '#/core/nimStore';
import type { RouteKey, RouteParams } from '#/core/routes';
import { Constants } from '#/core/settings/Constants';

/**
 * Builds one pair of key and parameters for each route and joins the pairs into a union. The
 * compiler therefore rejects an entry that combines one route with the parameters of another.
 */
type Destination = { [Key in RouteKey]: { key: Key; params?: RouteParams[Key] } }[RouteKey];

/** A way on from the tab. `icon` is a file of the navigation icons; without `shown` the entry always shows. */
export type Entry = Destination & { text: string; icon: string; shown?: boolean };

/** What the tab has loaded, as far as it decides about entries. */
interface Situation {
  /**
   * Absent until a city is known.
   */
  cityCode?: string;
  showWelfareAllowance: boolean;
  isShowGoodAgree: boolean;
}

export function mainEntries(): Entry[] {
  // Two entries lead to the same route and differ only in `isOwner`. The text tells them apart,
  // also as the key of their tiles.
  return shownOf([
    { text: '浏览记录', icon: 'app_nav_my_browse_records.png', key: 'houseViewLog' },
    { text: '看房管理', icon: 'app_nav_my_house_manger.png', key: 'houseMange' },
    { text: '交易订单', icon: 'app_nav_my_deal_order.png', key: 'dealOrderList' },
    { text: '直播', icon: 'app_nav_my_video.png', key: 'moreVideo', shown: !!nimStore.companyConfig.live },
    { text: '业主中心', icon: 'corvel_min_my_owner.png', key: 'onlineOrderHouse', params: { isOwner: true } },
    { text: '线上订房', icon: 'corvel_min_my_online.png', key: 'onlineOrderHouse' },
  ]);
}

export function serviceEntries({ cityCode, showWelfareAllowance, isShowGoodAgree }: Situation): Entry[] {
  // In the default city with a poster configuration, and with neither agreements nor the welfare
  // switch, five of the seven remain: 经纪人, 找房卡, 我的推广码, 关注房源 and 立即赚钱. Without a city the last one
  // is hidden too, since String(undefined) does not match the code.
  return shownOf([
    { text: '经纪人', icon: 'app_nav_my_agent.png', key: 'myAgentList' },
    { text: '找房卡', icon: 'app_nav_my_room_card.png', key: 'houseCardList' },
    {
      text: '我的推广码',
      icon: 'app_nav_my_promo_code.png',
      key: 'posterHouse',
      params: { type: 1 },
      shown: showWelfareAllowance,
    },
    { text: '关注房源', icon: 'app_nav_my_follow_house.png', key: 'attentionHouse', params: { tradeType: 2 } },
    {
      text: '好房协议',
      icon: 'app_nav_my_sale_entrust.png',
      key: 'citySaleHouseList',
      params: { type: 5, isOwner: false },
      shown: isShowGoodAgree,
    },
    {
      text: '福利津贴',
      icon: 'app_nav_my_make_money.png',
      key: 'welfareAllowance',
      shown: !!nimStore.companyConfig.welfareSwitch,
    },
    {
      text: '立即赚钱',
      icon: 'app_nav_my_red_packet.png',
      key: 'registerAgent',
      params: { cityCode },
      shown: String(cityCode) === Constants.DEFAULT_CITY_CODE,
    },
  ]);
}

/**
 * The first two share a route, and the trade type picks the list: 2 for sales, 1 for rentals.
 */
export const OWNER_ENTRIES: Entry[] = [
  { text: '我的出售', icon: 'app_nav_my_sale_house.png', key: 'myBusinessList', params: { tradeType: 2 } },
  { text: '我的出租', icon: 'app_nav_my_rent_house.png', key: 'myBusinessList', params: { tradeType: 1 } },
  { text: '我要卖房', icon: 'app_nav_my_sale_house_1.png', key: 'releaseHouse' },
];

/** For a customer who has a house on the market in the chosen city. */
export function ownHouseEntries(): Entry[] {
  // Whether she owns a house is not checked here; the screen asks `isOwner` before it draws the
  // card. Entries with the same route are told apart by `type`.
  return shownOf([
    { text: 'vu好房', icon: 'app_nav_my_good_room.png', key: 'citySaleHouseList', params: { type: 3 } },
    { text: '业主周报', icon: 'app_nav_my_owner_weekly.png', key: 'citySaleHouseList', params: { type: 2 } },
    { text: '房产证件', icon: 'app_nav_my_certificates.png', key: 'setMoreService', params: { type: 1 } },
    { text: '房图视频', icon: 'app_nav_my_house_img.png', key: 'setMoreService', params: { type: 2 } },
    { text: '房源自荐', icon: 'app_nav_my_self_recommend.png', key: 'setMoreService', params: { type: 3 } },
    { text: '修改房屋信息', icon: 'app_nav_my_edit_house.png', key: 'setMoreService', params: { type: 4 } },
    // Paid in coins.
    {
      text: '房源置顶',
      icon: 'app_nav_my_house_top.png',
      key: 'citySaleHouseList',
      params: { type: 4 },
      shown: !!nimStore.companyConfig.welfareSwitch,
    },
  ]);
}

/**
 * Undefined counts as shown, so that ordinary entries can leave the field out. For that reason the
 * switches above are turned into booleans with `!!`: a switch that is missing from the
 * configuration would otherwise show its entry.
 */
function shownOf(entries: Entry[]): Entry[] {
  return entries.filter(({ shown = true }) => shown);
}
