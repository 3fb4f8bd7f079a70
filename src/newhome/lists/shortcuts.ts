/*
 * Holds the shortcuts to project lists and to second-hand houses as data: a title, an icon and
 * what a tap opens. A tap hands the current page to open(), which passes its city on or calls back
 * into it. The project entries describe a list through route params alone, which the list's model
 * turns into filter presets.
 */
import { push } from '#/core/navigation';
import { IMAGE_NAV_URL } from '#/core/settings/config';
import { afterLogin } from '#/services/loginGuard';
import { appPictures } from '#/ui/appPictures';
import type { PictureSource } from '#/ui/Picture';

/**
 * Just what the shortcuts use, so a page of another shape fits as long as it has these.
 */
interface Page {
  cityCode?: string;
  enterPortal(): unknown;
}

export interface Shortcut {
  title: string;
  icon: PictureSource;
  /** Its red envelopes are earned by sharing to Moments, which not every company has. */
  needsMoments?: boolean;
  open(page: Page): unknown;
}

export const PROJECT_SHORTCUTS: Shortcut[] = [
  {
    title: '红包楼盘',
    icon: appPictures['new_home_nav_red_envelope.png'],
    needsMoments: true,
    // The city is taken at the tap, before any login, and stays the same afterwards.
    open: ({ cityCode }) =>
      afterLogin(() => push('newEstateList', { params: { activityEstate: true, title: '红包楼盘' }, cityCode })),
  },
  {
    title: '在售楼盘',
    icon: appPictures['new_home_nav_on_sale.png'],
    // All three label fields are needed, as presetOf ignores a preset that lacks one.
    open: ({ cityCode }) =>
      push('newEstateList', { labelKey: 'sellState', labelName: '在售', labelValue: '1', cityCode }),
  },
  {
    title: '全部楼盘',
    icon: `${IMAGE_NAV_URL}/home_nav_new_house_v2.png`,
    open: ({ cityCode }) => push('newEstateList', { cityCode }),
  },
  { title: '项目放盘', icon: appPictures['new_home_nav_developer.png'], open: (page) => page.enterPortal() },
  {
    title: '最近开盘',
    icon: appPictures['new_home_nav_latest.png'],
    // The label has to be exactly 最近开盘: the list model files firstTime under that name, and
    // another label would split it from the sort.
    open: ({ cityCode }) =>
      push('newEstateList', { labelKey: 'sort', labelName: '最近开盘', labelValue: '4', cityCode, firstTime: 3 }),
  },
];

/**
 * None of these looks at the page, so no city goes along with them.
 */
export const HOUSE_SHORTCUTS: Shortcut[] = [
  {
    title: 'VR看房',
    icon: `${IMAGE_NAV_URL}/home_nav_vr.png`,
    open: () => push('sellHouseList', { defaultTags: ['VR'] }),
  },
  {
    title: '急售',
    icon: `${IMAGE_NAV_URL}/home_nav_urgent_sale.png`,
    open: () => push('sellHouseList', { defaultTags: ['急售'] }),
  },
  {
    title: '新上房源',
    icon: `${IMAGE_NAV_URL}/home_nav_xinshang_house.png`,
    open: () => push('sellHouseList', { defaultSort: 1 }),
  },
  {
    title: '随时看房',
    icon: `${IMAGE_NAV_URL}/home_nav_any_time_house.png`,
    open: () => push('sellHouseList', { defaultTags: ['随时看房'] }),
  },
  { title: '地图找房', icon: `${IMAGE_NAV_URL}/home_nav_map_house_v3.png`, open: () => push('mapHouse') },
];
