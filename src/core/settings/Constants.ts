import { RESOURCE_ROOT } from './config';
import { setting } from './environment';

const PRODUCT = setting('productionRoot');

export const Constants = {
  // Keys of the device store. Phones in use hold values under them, so they stay as they are.
  CURRENTLOCATION: 'CURRENTLOCATION',
  CHOOSELOCATION: 'CHOOSELOCATION',
  GET_ALL_CITY: 'GETALLCITY',
  SET_ADDRESS_DATA: 'SET_ADDRESS_DATA',
  COMMON_ADDRESS: 'SET_ADDRESS_DATA_COMMON',
  IS_UPDATE: 'IS_UPDATE',
  ESTATE_COMPAER: 'ESTATECOMPAER',
  REAL_NAME_STATUS: 'REALNAMESTATUS',
  PROMO_CODE: 'PROMO_CODE',
  CORVEL_COIN: 'CORVEL_COIN',
  SEARCH_HISTORY: 'SEARCH_HISTORY',
  /** Of the map's tabs. The first two are crossed. */
  MAP_HISTORIES: ['RENT_HOUSE_HISTORY', 'SELL_HOUSE_HISTORY', 'NEW_HOUSE_HISTORY'] as const,
  /** The consent to the privacy terms; read and written through `platform/preferences`. */
  SHOW_HOME_TIP: 'showHomeTip',

  // Beginnings of keys: a day, a guid or a word follows without a separator.
  SHOW_AGENT_TIP: 'SHOWAGENTTIP',
  IS_SEE_RISK_VIDEO: 'ISSEERISKVIDEO',
  IS_SHOW_TIP_MODAL: 'ISSHOWTIPMODAL',
  TO_WECHAT_TIEM: 'TOWECHATTIEM',
  CURRENT_DATE: 'CURRENT_DATE',

  DEFAULT_CITY_CODE: '156511100',
  DEFAULT_CITY_NAME: '乐山',
  // The city centre in BD-09, the server's system.
  DEFAULT_CITY_LAT: 29.566132,
  DEFAULT_CITY_LNG: 103.768902,

  ERP_ITEMS_PER_PAGE: 10,
  GOOD_ROOM_TAG: ['礼包房源', '特惠好房', '店长推荐', '必看好房', 'vuVIP'] as readonly string[],
  HOMECAROUSEL: 'homeCarousel',

  IMAGE_SUFFIX: '?imageView2/1/w/520/h/360/q/75',
  IMAGE_THUMBNAIL: '?imageMogr2/auto-orient/thumbnail/500x400/blur/1x0/quality/75',

  IMAGE_URL: `${RESOURCE_ROOT}/`,
  IMAGE_URL_NAV: `${RESOURCE_ROOT}/pellam/nav/`,
  IMAGE_URL_APP: `${RESOURCE_ROOT}/pellam/app/`,
  IMAGE_URL_OTHER: `${RESOURCE_ROOT}/pellam/other/`,
  IMAGE_LS_OTHER: `${RESOURCE_ROOT}/lumsey/other/`,
  DEFAULT_AVATAR: `${RESOURCE_ROOT}/lumsey/avatar/app_avatar_01.png`,
  DEFAULT_HOUSE: `${RESOURCE_ROOT}/house_cover_img_new.png`,
  DEFAULT_ESTATE: `${RESOURCE_ROOT}/default_estate.png`,
  LIVE_VIDEO_COVER: `${RESOURCE_ROOT}/house_list_video_cover_1.png`,
  DEFAULT_VIDEO_COVER: `${RESOURCE_ROOT}/lumsey/other/home_demand_live_bg.png`,

  PRODUCT,
  AGREEMENT_USE: `${PRODUCT}/api/content/customer/useAgreement`,
  AGREEMENT_PRIVACY: `${PRODUCT}/api/content/agent/agreement/privacy`,
  CITY_SALE_ACTIVITY_AGREEMENT: '/api/content/customer/citySellActivityAgreement',
  WELFARE_RULE_AGREEMENT: '/api/content/customer/welfareRule',

  REGISTERED_COMPANY_NAME: setting('registeredCompanyName'),
  HEADER_COMPANY_GUID: setting('headCompanyGuid'),
  HOME_ARTICLE_CATEGORY: setting('homeArticleCategoryGuid'),
  POLYV_SECRETKEY: setting('liveSecretKey'),
};
