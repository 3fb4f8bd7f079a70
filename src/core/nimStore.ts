import { action, observable } from 'mobx';
import type { Agent } from './records/agent';
import type { CityCompany, CompanySwitches, ServiceCommitmentItem } from './records/city';
import type { Customer, CustomerAccount } from './records/customer';
import { Constants } from './settings/Constants';
import { getCompanyConfig, MAIN_EDITION } from './settings/editions';

/** What the company shows and offers: the edition's agreements, the city company's switches, the brand. */
export interface CompanyConfig extends CompanySwitches {
  agreementUrl?: string;
  privacyPolicyUrl?: string;
  miniLogo?: string;
  saleEstatePoster?: string;
  firstName?: string;
  lastName?: string;
}

/** Pictures and tips of one activity of the chosen city. */
export interface AppConfigEntry {
  priceImg?: string;
  tipHeader?: string;
  tipContent?: string;
  tipImg?: string;
  posterImg?: string;
  /** What the list of the activity's houses is opened with. */
  params?: { weightsType: number[] };
}

/** Houses viewed, entrusts, and the sale houses, rent houses and agents followed. */
export type CustomerStatis = Record<
  'viewCount' | 'entrustCount' | 'sellHouseCount' | 'rentHouseCount' | 'agentCount',
  number
>;

/** Marks by which a task of the coin centre tells the page it opens to show a tip or to lead back. */
export type AppExtentionKey =
  | 'showAppointmentTip'
  | 'showShareTip'
  | `isEnterWelfareAllowanceFor${'Recommend' | 'GoodHouse' | 'InviteFriend'}`
  | `isEnterWelfareAllowanceForUpload${'Certificate' | 'Image' | 'Video'}`;

/** Everything that a logout takes back. */
interface SessionState {
  currentUserInfo: Customer;
  account: CustomerAccount;
  customerStatis: CustomerStatis;
  recommendAgentInfo: Agent | null;
  bindNewEstateInfo: { estateGuid?: string } | null;

  appName: string;
  cityCompany: CityCompany;
  /** The city for which `cityCompany` was looked up; empty before the first lookup. */
  companyCityCode: string;
  companyConfig: CompanyConfig;
  appConfig: AppConfigEntry[] | null;
  serviceCommitmentConfig: { isLoaded: boolean; data: ServiceCommitmentItem[] };

  /** 1 while the daily coin reminder is due. */
  corvelCoinType: 0 | 1;
  appExtention: Partial<Record<AppExtentionKey, boolean>>;
  homePageScrollRef: { scrollToOffset(to: { offset: number; animated?: boolean }): void } | null;
  showPermissionsAndroid: boolean;
  permissionsKey: string;
  /** The number in the name of this run's installation package; 0 until one is drawn. */
  downAPKRundomNum: number;
}

interface NimState extends SessionState {
  /** True from the start of a forced logout until a customer is saved again. */
  resetLogin: boolean;
  /** The saved login has been looked for: who is not logged in now is a guest. */
  isLoginKnown: boolean;
}

interface NimStore extends NimState {
  update(fields: Partial<NimState>): void;
  /** Leaves nothing in `companyConfig` but the edition's agreement pages. */
  initCompanyConfig(): void;
  reset(): void;
}

/** The customer, the edition, the city and the app-wide flags. Records are held by reference: replace them. */
export const nimStore: NimStore = observable<NimStore>(
  {
    ...freshSession(),
    companyConfig: agreementPages(),
    resetLogin: false,
    isLoginKnown: false,

    update(fields) {
      Object.assign(nimStore, fields);
    },

    initCompanyConfig() {
      nimStore.companyConfig = agreementPages();
    },

    reset() {
      nimStore.update(freshSession());
      setTimeout(nimStore.initCompanyConfig, 0);
    },
  },
  { update: action, initCompanyConfig: action },
  { deep: false },
);

function freshSession(): SessionState {
  return {
    currentUserInfo: {},
    account: {},
    customerStatis: { viewCount: 0, entrustCount: 0, sellHouseCount: 0, rentHouseCount: 0, agentCount: 0 },
    recommendAgentInfo: null,
    bindNewEstateInfo: null,
    appName: getCompanyConfig().appName,
    cityCompany: {},
    companyCityCode: '',
    companyConfig: {},
    appConfig: null,
    serviceCommitmentConfig: { isLoaded: false, data: [] },
    corvelCoinType: 0,
    appExtention: {},
    homePageScrollRef: null,
    showPermissionsAndroid: false,
    permissionsKey: '',
    downAPKRundomNum: 0,
  };
}

function agreementPages(): CompanyConfig {
  const { suffixUrl } = getCompanyConfig();
  return {
    agreementUrl: Constants.AGREEMENT_USE + suffixUrl,
    privacyPolicyUrl: Constants.AGREEMENT_PRIVACY + suffixUrl,
  };
}

/** A customer without a phone number has not finished logging in. */
export function isLoggedIn(): boolean {
  return Boolean(nimStore.currentUserInfo.phone);
}

export function isMainEdition(): boolean {
  return nimStore.appName === MAIN_EDITION.appName;
}
