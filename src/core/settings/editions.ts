import { device } from '#/platform/device';
import INSTALLED from '../../../assets/editions/editions.json';
import { Constants } from './Constants';
import { IMAGE_ICON_URL, URL } from './config';
import { setting } from './environment';

/** One white-label edition of the app. The name under which the app is installed picks it. */
export interface EditionConfig {
  appName: string;
  /** The `USER-MODE` header, and the `mode` of share links. */
  mode: string;
  /** Follows the addresses of the agreement pages. */
  suffixUrl: string;
  /** The mini program that shares open. */
  wechatId: string;
  /** The one company of the edition; empty where the chosen city decides. */
  companyGuid: string;
  versionKey: string;
  bgLogo: string;
  /** The name of the IM login role. */
  keyMode: 'CUSTOMER_CLIENT' | 'DALVY_CUSTOMER_CLIENT' | 'MERROW_CUSTOMER_CLIENT';
  uniqueApp: boolean;
  /** WeChat's app id and, for iOS, the universal link that goes with it. */
  appId: string;
  iosId: string;
  options: { showVrHouseNav: boolean; showRecentlyOpenNav: boolean; showFindStoreNav: boolean };
}

export const MAIN_EDITION: EditionConfig = {
  appName: INSTALLED.Corvel.name,
  mode: 'app_client',
  suffixUrl: '',
  wechatId: setting('miniProgramId'),
  companyGuid: '',
  versionKey: 'clientcorvel',
  bgLogo: `${IMAGE_ICON_URL}/app_icon_bg_logo_corvel.png`,
  keyMode: 'CUSTOMER_CLIENT',
  uniqueApp: false,
  appId: setting('wechatAppId'),
  iosId: setting('universalLink'),
  options: { showVrHouseNav: true, showRecentlyOpenNav: true, showFindStoreNav: true },
};

const EDITIONS: EditionConfig[] = [
  MAIN_EDITION,
  {
    appName: INSTALLED.Dalvy.name,
    mode: 'app_client_dalvy',
    suffixUrl: '/dalvy',
    wechatId: setting('miniProgramId'),
    companyGuid: setting('dalvyCompanyGuid'),
    versionKey: 'clientdalvy',
    bgLogo: `${IMAGE_ICON_URL}/app_icon_bg_logo_dalvy.png`,
    keyMode: 'DALVY_CUSTOMER_CLIENT',
    uniqueApp: true,
    appId: setting('dalvyWechatAppId'),
    iosId: setting('dalvyUniversalLink'),
    options: { showVrHouseNav: false, showRecentlyOpenNav: false, showFindStoreNav: true },
  },
  {
    appName: INSTALLED.Merrow.name,
    mode: 'app_client_merrow',
    suffixUrl: '/merrow',
    wechatId: setting('merrowMiniProgramId'),
    companyGuid: setting('merrowCompanyGuid'),
    versionKey: 'clientmerrow',
    bgLogo: `${IMAGE_ICON_URL}/app_icon_bg_logo_merrow.png`,
    keyMode: 'MERROW_CUSTOMER_CLIENT',
    uniqueApp: true,
    appId: setting('merrowWechatAppId'),
    iosId: setting('merrowUniversalLink'),
    options: { showVrHouseNav: true, showRecentlyOpenNav: true, showFindStoreNav: false },
  },
];

/** The running edition; an installed name that is unknown counts as the main one. Asked for a name: that edition. */
export function getCompanyConfig(): EditionConfig;
export function getCompanyConfig(appName: string): EditionConfig | undefined;
export function getCompanyConfig(appName?: string): EditionConfig | undefined {
  if (appName === undefined) return getCompanyConfig(device.name() ?? setting('edition')) ?? MAIN_EDITION;
  return EDITIONS.find((edition) => edition.appName === appName);
}

/** Whether the app talks to another API server than the production one. */
export function isDev(): boolean {
  return URL.URL !== Constants.PRODUCT;
}

/** Whether the server's version is newer than the installed one. Two versions of two parts each never differ. */
export function checkVersion(serverVersion: string | undefined, installedVersion: string): boolean {
  const offered = numbersOf(serverVersion);
  const installed = numbersOf(installedVersion);
  if (offered.length <= 2 && installed.length <= 2) return false;

  for (const part of [0, 1, 2]) {
    const difference = Number(offered[part]) - Number(installed[part]);
    if (difference !== 0) return difference > 0;
  }
  return false;
}

function numbersOf(version: unknown): number[] {
  return String(version)
    .split('.')
    .map((part) => Number.parseInt(part, 10));
}
