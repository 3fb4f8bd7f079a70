/*
 * Derives the development settings from one origin when the module loads, and takes the fixed keys
 * and ids from `localValues`.
 */
import { localValues } from './localValues';

export const origin = process.env.EXPO_PUBLIC_LOCAL_BROKERAGE || globalThis.location?.origin || 'http://localhost';

const host = origin.replace(/^\w+:\/\//, '');

/** The settings of a build in development: every server is the local brokerage. */
export const localSettings = {
  edition: '',

  apiRoot: origin,
  productionRoot: origin,
  imAddress: `${origin.replace(/^http/, 'ws')}/im`,
  h5Root: `${origin}/h5`,
  resourceRoot: `${origin}/files`,
  callMediaHost: `${origin.replace(/^http/, 'ws')}/call`,
  callAppCode: '0000',
  callTestHouseGuid: localValues.callTestHouseGuid,
  callTestAgentAccount: localValues.callTestAgentAccount,
  callTestRecording: `${origin}/files/voice-note.wav`,
  ownHosts: '',
  esignLinkHost: '',
  esignOpenHost: '',

  uploadHostZ1: `${origin}/upload`,
  uploadHostZ2: `${origin}/upload`,
  uploadManagementHost: `${origin}/upload`,
  uploadAccessKey: localValues.uploadAccessKey,
  uploadSecretKey: localValues.uploadSecretKey,
  uploadBucket: localValues.uploadBucket,

  mapServiceRoot: `${origin}/map/ws`,
  mapServiceKey: localValues.mapKey,
  mapTiles: `${origin}/map/tiles/{z}/{x}/{y}.png`,

  pushAppKey: '',
  liveWatchRoot: `${origin}/pages/live`,
  liveSecretKey: localValues.liveSecretKey,
  developerCode: 'dev0000',
  presetLogAddress: `${host}/test/log`,
  voucherAddress: `${origin}/api/content/customer/earnestMoney`,
  feedbackAddress: `${origin}/api/feedback`,
  oneTapMobile: '13800138000',
  iphoneWechatLogin: '',
  androidShop: '',

  homeArticleCategoryGuid: localValues.homeArticleCategoryGuid,

  registeredCompanyName: '乐山嘉和Halvern房地产经纪有限公司',
  headCompanyGuid: localValues.headCompanyGuid,
  dalvyCompanyGuid: localValues.dalvyCompanyGuid,
  merrowCompanyGuid: localValues.merrowCompanyGuid,

  wechatAppId: 'wx0000000000000001',
  dalvyWechatAppId: 'wx0000000000000002',
  merrowWechatAppId: 'wx0000000000000003',
  universalLink: `${origin}/app/corvel/`,
  dalvyUniversalLink: `${origin}/app/dalvy/`,
  merrowUniversalLink: `${origin}/app/merrow/`,
  miniProgramId: 'gh_00000000000a',
  merrowMiniProgramId: 'gh_00000000000b',
};
