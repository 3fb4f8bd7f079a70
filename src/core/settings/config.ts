import { version } from '../../../package.json';
import { setting } from './environment';

export const URL = {
  URL: setting('apiRoot'),
  CORVEL_TO_WEIXIN: setting('h5Root'),
  CORVELIM: setting('imAddress'),
  BUILD_VERSION: version,
} as const;

export const Setting = {
  APPID: setting('wechatAppId'),
} as const;

export const TencentMapConfig = {
  BASE_URL: setting('mapServiceRoot'),
  KEY: setting('mapServiceKey'),
  NEARBY_SEARCH: '/place/v1/search',
  SEARCH_SUGGESTION: '/place/v1/suggestion',
  TRANSIT_ROUTE: '/direction/v1/transit/',
  DRIVING_ROUTE: '/direction/v1/driving/',
  WALKE_ROUTE: '/direction/v1/walking/',
  BICYLE_ROUTE: '/direction/v1/bicycling/',
} as const;

/** The ground of the map in GCJ-02, with `{z}`, `{x}` and `{y}` to fill. */
export const MAP_TILE_URL = setting('mapTiles');

export const PUSH_APP_KEY = setting('pushAppKey');

/** The app's own bucket, for pictures and voice clips. Videos go into one that the API server names. */
export const UploadConfig = {
  ACCESS_KEY: setting('uploadAccessKey'),
  SECRET_KEY: setting('uploadSecretKey'),
  BUCKET: setting('uploadBucket'),
  /** An address with its scheme, like the upload hosts. */
  MANAGEMENT_HOST: setting('uploadManagementHost'),
} as const;

/** Origins of the pages that the brokerage runs beside its API and its H5 site, such as VR tours and signing. */
export const OWN_HOSTS: readonly string[] = setting('ownHosts')
  .split(/[\s,]+/)
  .filter(Boolean);

/** The e-signing service as the links of online orders name it, and as the app opens it. */
export const ESIGN_LINK_HOST = setting('esignLinkHost');
export const ESIGN_OPEN_HOST = setting('esignOpenHost');

/** What the QR code of an earnest-money voucher holds. */
export const VOUCHER_ADDRESS = setting('voucherAddress');

export const RESOURCE_ROOT = setting('resourceRoot');

// Unlike the folders of `Constants`, these end without a slash.
export const IMAGE_OTHER_URL = `${RESOURCE_ROOT}/lumsey/other`;
export const IMAGE_NAV_URL = `${RESOURCE_ROOT}/lumsey/nav`;
export const IMAGE_ICON_URL = `${RESOURCE_ROOT}/lumsey/icon`;
export const IMAGE_GIF_URL = `${RESOURCE_ROOT}/lumsey/gif`;
export const IMAGE_AVATAR_URL = `${RESOURCE_ROOT}/lumsey/avatar`;
