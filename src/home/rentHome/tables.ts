/*
 * Holds the fixed tables of the rental page: the tabs with the query values each stands for, the
 * shortcut buttons and the search hint.
 */
import { push } from '#/core/navigation';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { isLS } from '#/services/chosenCity';
import { companion } from '#/services/herAgents';

/**
 * The search card compares these entries by identity, so they are to be passed around as they are,
 * not copied.
 */
export const RENT_TABS = [
  { name: '整租', params: { rentType: 1 } },
  { name: '合租', params: { rentType: 2 } },
  { name: '公寓', params: { houseType: [3] } },
  { name: '短租', params: { rentLeaseTerms: [0, 1, 2] } },
] as const;

export type RentTab = (typeof RENT_TABS)[number];

/**
 * The function isLS is stored, not called, so the question is asked at each drawing and not once
 * on import.
 */
export const RENT_SHORTCUTS = [
  {
    name: '省心租',
    icon: `${IMAGE_ICON_URL}/app_icon_chart_v2.png`,
    open: () => push('rentHouseList', { defaultTags: ['省心租'] }),
    isShown: isLS,
  },
  {
    name: '特价好房',
    icon: `${IMAGE_ICON_URL}/app_icon_rent_house_price.png`,
    open: () => push('rentHouseList', { defaultSort: 6, houseType: [3, 6] }),
  },
  {
    name: '视频找房',
    icon: `${IMAGE_ICON_URL}/app_icon_rent_house_video.png`,
    // Called on the tap, so the parameters are those of that moment.
    open: () => push('moreVideo', { type: 1, ...companion() }),
  },
];

export const SEARCH_HINT = '小区/商圈/上班地点';
