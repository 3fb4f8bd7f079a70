/** The bundler puts each value in only where its name is spelt out in full. `.env.example` says what they mean. */
const given = {
  edition: process.env.EXPO_PUBLIC_EDITION,

  apiRoot: process.env.EXPO_PUBLIC_API_ROOT,
  productionRoot: process.env.EXPO_PUBLIC_PRODUCTION_ROOT,
  imAddress: process.env.EXPO_PUBLIC_IM_ADDRESS,
  h5Root: process.env.EXPO_PUBLIC_H5_ROOT,
  resourceRoot: process.env.EXPO_PUBLIC_RESOURCE_ROOT,
  callMediaHost: process.env.EXPO_PUBLIC_CALL_MEDIA_HOST,
  callAppCode: process.env.EXPO_PUBLIC_CALL_APP_CODE,
  callTestHouseGuid: process.env.EXPO_PUBLIC_CALL_TEST_HOUSE_GUID,
  callTestAgentAccount: process.env.EXPO_PUBLIC_CALL_TEST_AGENT_ACCOUNT,
  callTestRecording: process.env.EXPO_PUBLIC_CALL_TEST_RECORDING,
  ownHosts: process.env.EXPO_PUBLIC_OWN_HOSTS,
  esignLinkHost: process.env.EXPO_PUBLIC_ESIGN_LINK_HOST,
  esignOpenHost: process.env.EXPO_PUBLIC_ESIGN_OPEN_HOST,

  uploadHostZ1: process.env.EXPO_PUBLIC_UPLOAD_HOST_Z1,
  uploadHostZ2: process.env.EXPO_PUBLIC_UPLOAD_HOST_Z2,
  uploadManagementHost: process.env.EXPO_PUBLIC_UPLOAD_MANAGEMENT_HOST,
  uploadAccessKey: process.env.EXPO_PUBLIC_UPLOAD_ACCESS_KEY,
  uploadSecretKey: process.env.EXPO_PUBLIC_UPLOAD_SECRET_KEY,
  uploadBucket: process.env.EXPO_PUBLIC_UPLOAD_BUCKET,

  mapServiceRoot: process.env.EXPO_PUBLIC_MAP_SERVICE_ROOT,
  mapServiceKey: process.env.EXPO_PUBLIC_MAP_SERVICE_KEY,
  mapTiles: process.env.EXPO_PUBLIC_MAP_TILES,

  pushAppKey: process.env.EXPO_PUBLIC_PUSH_APP_KEY,
  liveWatchRoot: process.env.EXPO_PUBLIC_LIVE_WATCH_ROOT,
  liveSecretKey: process.env.EXPO_PUBLIC_LIVE_SECRET_KEY,
  developerCode: process.env.EXPO_PUBLIC_DEVELOPER_CODE,
  presetLogAddress: process.env.EXPO_PUBLIC_PRESET_LOG_ADDRESS,
  feedbackAddress: process.env.EXPO_PUBLIC_FEEDBACK_ADDRESS,
  voucherAddress: process.env.EXPO_PUBLIC_VOUCHER_ADDRESS,
  oneTapMobile: process.env.EXPO_PUBLIC_ONE_TAP_MOBILE,
  iphoneWechatLogin: process.env.EXPO_PUBLIC_IPHONE_WECHAT_LOGIN,
  androidShop: process.env.EXPO_PUBLIC_ANDROID_SHOP,

  homeArticleCategoryGuid: process.env.EXPO_PUBLIC_HOME_ARTICLE_CATEGORY_GUID,

  registeredCompanyName: process.env.EXPO_PUBLIC_REGISTERED_COMPANY_NAME,
  headCompanyGuid: process.env.EXPO_PUBLIC_HEAD_COMPANY_GUID,
  dalvyCompanyGuid: process.env.EXPO_PUBLIC_DALVY_COMPANY_GUID,
  merrowCompanyGuid: process.env.EXPO_PUBLIC_MERROW_COMPANY_GUID,

  wechatAppId: process.env.EXPO_PUBLIC_WECHAT_APP_ID,
  dalvyWechatAppId: process.env.EXPO_PUBLIC_DALVY_WECHAT_APP_ID,
  merrowWechatAppId: process.env.EXPO_PUBLIC_MERROW_WECHAT_APP_ID,
  universalLink: process.env.EXPO_PUBLIC_UNIVERSAL_LINK,
  dalvyUniversalLink: process.env.EXPO_PUBLIC_DALVY_UNIVERSAL_LINK,
  merrowUniversalLink: process.env.EXPO_PUBLIC_MERROW_UNIVERSAL_LINK,
  miniProgramId: process.env.EXPO_PUBLIC_MINI_PROGRAM_ID,
  merrowMiniProgramId: process.env.EXPO_PUBLIC_MERROW_MINI_PROGRAM_ID,
};

/**
 * Taken from the keys of `given`, so a misspelt name fails to compile. The same type indexes
 * `localSettings`, so under strict checking a new setting needs an entry in both objects.
 */
type SettingName = keyof typeof given;

/**
 * The type comes from `typeof import`, which leaves nothing behind at run time, while the
 * `require` runs just when `__LOCAL__` is true. A plain import would evaluate `localSettings` and
 * the values behind it in every build. With `__LOCAL__` false this is undefined, hence the `?.`
 * where it is read. `__LOCAL__` has to be defined before this module loads, or reading it throws.
 */
const local: typeof import('./localSettings') | undefined = __LOCAL__ ? require('./localSettings') : undefined;

/** A deployment's value. In development a missing one leads to the local brokerage; in a released build it is empty. */
export function setting(name: SettingName): string {
  // `||` lets an empty variable count as missing: an `uploadBucket` given as an empty text becomes
  // `corvel-local` where the local settings are loaded, and stays empty elsewhere. Callers get a
  // string in each case, so a `??` after this call would not take effect; a fallback has to test
  // for emptiness. `config` calls this while it loads, so nothing that this module imports may
  // depend on `config`.
  return given[name] || local?.localSettings[name] || '';
}

/** The origin of the local brokerage; nothing in a released build. */
export const LOCAL_BROKERAGE = local?.origin;
