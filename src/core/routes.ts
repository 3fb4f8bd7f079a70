import type { AppExtentionKey } from './nimStore';
import type { Agent } from './records/agent';
import type { CardFor } from './records/chat';
import type { ChosenCity, Located } from './records/city';
import type { CustomerRegisterVo } from './records/customer';
import type { Estate } from './records/estate';
import type { RealHouse, RentRoom } from './records/house';
import type { ComparedEstate, DeveloperAccount, NewEstate } from './records/newHome';
import type { ActivityBlock, BackOfficeId, VerifiedHouse, VideoStore } from './records/owner';

type NoParams = Record<string, undefined>;

/** By these a screen acts for the customer without a tap. A route that takes one declares it from here. */
interface Acts {
  /** What a login was needed for. It runs once she is back on the screen that asked. */
  resume?: () => unknown;
}

/** Whatever opens a screen from outside the app cannot hand these over. */
export const ACTING_FIELDS: Record<keyof Acts, true> = {
  resume: true,
};

/** What the login screens hand on to each other, until one of them has logged the customer in. */
export type Errand = Acts;

type FilterValues = readonly (string | number | boolean)[];

/**
 * Whom she came with. He serves her on the page of whatever she opens of his company, so whoever opens a thing names him, or
 * `null` when there is nobody. `agentFields` gives what travels; `PageAgent` loads the rest.
 */
export interface Accompanied {
  appointAgent?: Pick<Agent, 'guid'> | null;
}

/** What a list of houses has chosen when it opens. */
interface HouseListPresets {
  defaultTags?: readonly string[];
  defaultSort?: number;
  /** A house type, for houses for sale. */
  defaultPropertyType?: number;
  /** The name of an estate or an area. */
  searchKey?: string;
  /** Searches for the name of this estate. */
  estateGuid?: string;
  /** Handed over with `estateGuid`; the list looks the name up itself. */
  estateName?: string;
}

/** For who comes from an activity: the home on offer opens with its earnest-money sheet. */
interface Offering {
  showActivityHouse?: boolean;
}

/** Whose company it is that serves a deal. An order knows its city by the house alone. */
export interface DealtHouse {
  cityCode?: string;
  houseGuid?: string;
}

/** What a list of new-home projects opens with. */
export interface ProjectListPresets {
  cityCode?: string;
  /** `title`, `tag`, `activityType`, `activityEstate`; and `type`, which asks for the best sellers. */
  params?: unknown;
  /** With all three, the query's field `labelKey` is set to `labelValue`. */
  labelKey?: string;
  labelName?: string;
  labelValue?: number | string;
}

export interface EstateHousesParams extends Accompanied {
  estateGuid?: string;
  estateName?: string;
  /** Where the estate lies. */
  cityCode?: string;
  companyGuid?: string;
  room?: readonly number[];
  /** A house to leave out. */
  houseGuid?: string;
  defaultTags?: readonly string[];
  searchKey?: string;
  /** Whom the page before has shown, for the bar alone. */
  agent?: Agent | null;
  /** An element in place of the back arrow. */
  leftComponent?: unknown;
}

/** The lists of the customer's own houses, which a coin task opens without those that it has paid for. */
export interface OwnHousesParams extends Partial<Record<AppExtentionKey, boolean>> {
  welfareAllowanceType?: number;
  cityCode?: string;
}

export interface CallParams {
  /** True places a new call; otherwise the screen shows the one that is going on. */
  load?: boolean;
  toAccountGuid?: string;
  /** Further agents whose phones ring, separated by commas. */
  nextAccountGuids?: string | null;
  houseGuid?: string;
}

/** What each screen is opened with. Web pages, layouts, codes and chat cards name screens by the same keys. */
export interface RouteParams {
  // Pages shown by every room
  articleView: { guid?: string; agentGuid?: string; showLeagueAgent?: boolean };
  myWebView: {
    title?: string;
    url?: string;
    scrollEnabled?: boolean;
    isShowHeader?: boolean | null;
    /** 1 fills the screen; any but 0 keeps the page covered for three seconds. */
    type?: number | string;
    /** Tells the home tab when the customer comes back by the arrow. */
    callbackHome?: boolean;
    vrUrl?: string;
  };

  // Account, login and personal centre
  setting: NoParams;
  customerView: NoParams;
  otherMobileLogin: Errand & { isHomePage?: boolean; passwordLogin?: boolean };
  register: NoParams;
  customerAvatarEdit: NoParams;
  customerFieldEdit: NoParams;
  resetPassword: NoParams;
  verificationMobile: { isCancellation?: boolean };
  bindingNewMobile: NoParams;
  login: Errand;
  houseViewLog: NoParams;
  attentionHouse: { tradeType?: number };
  bindingMobile: Errand & { customerRegisterVo?: CustomerRegisterVo };
  agentInvite: { type?: number };
  houseComplaint: { guid?: string; houseNo?: string; tradeType?: number };
  settingView: NoParams;
  aboutUs: NoParams;
  personReportList: NoParams;
  feedback: NoParams;
  cancelAccount: NoParams;
  cancelAgreement: NoParams;
  myAgentList: NoParams;
  serviceEvaluation: { agent?: Agent | null };
  evaluateAgent: { orderGuid?: string; type?: number | string; commentGuid?: string; showAll?: boolean };
  agentCommentList: { accountGuid?: string; score?: string };

  // Home, search and house lists
  homePage: NoParams;
  mapHouse: NoParams;
  searchPage: {
    /** 1 rent; 2 sale, the default; 3 projects of new homes. */
    tradeType?: number;
    /** 10 shops, 15 offices; without it homes. */
    houseType?: number;
  };
  sellHouseList: HouseListPresets;
  rentHouseList: HouseListPresets & {
    title?: string;
    /** 1 rent, the default; 2 sale. */
    tradeType?: number;
    level?: number | string;
    houseType?: FilterValues;
    /** 1 whole, 2 shared. */
    rentType?: number;
    rentLeaseTerms?: FilterValues;
    room?: FilterValues;
    lat?: number;
    lng?: number;
    showLive?: boolean;
  };
  estateList: { searchKey?: string };
  location: { type?: number | string };
  /** In the chosen city unless `city` names another. */
  demandHouse: { fromIM?: boolean; houseType?: number | string; rent?: boolean; city?: ChosenCity };
  houseCardList: NoParams;
  editHouseCard: { cityCode?: string; houseType?: number | string; from?: string; target?: string };
  activityHouse: { weightsType?: number | number[]; index?: number };
  freeDesign: NoParams;
  newSearchPage: { type?: number | string };
  rentHouseListNew: { tradeType?: number; searchKey?: string; showLive?: boolean };

  // House and estate detail
  mapPublicSupport: { latitude?: number; longitude?: number; estateName?: string };
  houseDetail: Offering &
    Accompanied & {
      guid?: string;
      /** A first guess, until the house has come. */
      tradeType?: number;
      /** Finds the house when its guid is no longer known. */
      houseNo?: string;
      /** Web pages may name whom she came with here. */
      agent?: Agent | null;
      /** The page was opened from a red-envelope activity, with that activity's agent and house. */
      activityShare?: boolean;
      agentGuid?: string;
      acitvityGuid?: string;
      /** What that activity promises for a share. */
      award?: string;
      fromWechat?: boolean;
      superPage?: unknown;
    };
  estateDetail: Accompanied & { guid?: string; estateInfo?: unknown };
  timeLine: { houseNo?: string | number; companyGuid?: string };
  houseFinishList: { estateGuid?: string; cityCode?: string; type?: number | string };
  riskWarning: NoParams;
  compareHouse: Accompanied & { tradeType?: number; houseGuid?: string };
  compareHouseSelect: Accompanied & { houseGuids?: string[]; tradeType?: number; maxDataLength?: number };
  houseMapAround: Accompanied & {
    estateName?: string;
    latitude?: number;
    longitude?: number;
    /** Where the place lies. */
    cityCode?: string;
    companyGuid?: string;
    position?: number | string;
  };
  estateComparison: { estateInfo?: NewEstate };
  addEstateList: { localData?: ComparedEstate[] };
  estateComparisonInfo: { chooseEstateList?: ComparedEstate[] };
  mapSearchPlace: { lng?: number | string; lat?: number | string; estateName?: string };
  mapToSetAdressLine: { lng?: number | string; lat?: number | string; estateName?: string; statusBarBgColor?: string };
  takeLookFeedback: { agent?: Agent | null; houseGuid?: string; cardFor: CardFor | null; type?: number | string };
  vrTour: { url?: string; estateGuid?: string };
  imageListViewer: Located & { guid?: string; type?: number | string };
  roomDetail: Accompanied & { roomData?: RentRoom; houseData?: RealHouse; estateInfo?: Estate | null };

  // Messages
  message: NoParams;
  messageList: { back?: boolean };

  // Chat and calls
  msgChat: {
    agentAccountGuid?: string;
    roles?: string;
    agentGuid?: string;
    /** What the chat is about; a viewing booked from it is for this house. */
    houseInfo?: RealHouse | '';
    /** The room of that flat which she would like to see. */
    roomData?: RentRoom;
    estateGuid?: string;
  };
  cloudHistoryMsg: { agentAccountGuid?: string; openHouseCard?: () => void };
  addSentences: { guid?: string; value?: string };
  managerSentences: NoParams;
  talkView: NoParams;
  talkingAgentNoHouse: CallParams;
  talkingAgentVideo: CallParams;
  talkingAgentVideoAndroid: CallParams;
  talkingView: { callHouseGuid?: string };
  talkingAgent: CallParams & {
    agentGuid?: string;
    houseId?: string | number;
    estateGuid?: string;
    /** The tour of that project. */
    vrUrl?: string;
  };

  // New homes and estates
  newEstateInfo: Accompanied & { estateGuid?: string; title?: string; cityCode?: string; estateInfo?: NewEstate };
  /** With `chooseType` 1 a tap hands the house type back instead of opening it. */
  newHouseType: Offering &
    Accompanied & {
      estateGuid?: string;
      lng?: number;
      lat?: number;
      cityCode?: string;
      chooseType?: number | string;
    };
  newEstateHome: { defaultSort?: number };
  newEstateList: ProjectListPresets & {
    /** Only projects that opened within so many months. */
    firstTime?: number;
    /** The name to search for. */
    searchKey?: string;
  };
  travelEstate: ProjectListPresets;
  newEstateBuilding: Accompanied & {
    estateGuid?: string;
    coverImage?: string;
    title?: string;
    lng?: number;
    lat?: number;
    cityCode?: string;
    estateInfo?: NewEstate;
  };
  newEstateDetail: Offering & Accompanied & { estateGuid?: string; cityCode?: string };
  newHouseTypeDetail: Offering & Accompanied & { guid?: string; cityCode?: string };
  houseNewList: {
    chooseTab?: { name: string; value: string; choose?: boolean };
    /** The city and the company of the boards, when they are not the chosen ones. */
    location?: { city?: string; city_code?: string };
    company?: { companyGuid?: string; headCompanyGuid?: string };
  };
  houseNewHome: { cityCode?: string };
  estateActivityList: { estateGuid?: string; cityCode?: string };
  messagePage: { data?: DeveloperAccount };
  registerDev: NoParams;
  sellEstateList: { cityCode?: string };
  putEstateForm: NoParams;
  sellEstateHouseList: EstateHousesParams;
  rentEstateHouseList: EstateHousesParams;
  estateDiscount: { estateGuid?: string; estateName?: string; activityTitle?: string; activityType?: string };

  // Agents and shops
  nearShopList: { lat?: number; lng?: number; cityCode?: string; companyGuid?: string };
  agentList: Located & { isDepartment?: boolean; departmentGuid?: string; departmentName?: string };
  agentDetail: { guid?: string };
  agentDetailPersonHouse: { guid?: string };
  agentTakeRecord: {
    houseNo?: string;
    companyGuid?: string;
    sevenFollowCount?: number | string;
    /** Shown as the total. */
    thirtyFollowCount?: number | string;
  };
  agentRecommedList: { guid?: string };
  attentionAgent: NoParams;
  agentHouse: { agentGuid?: string; agent?: Agent | null; tradeType?: number | string };
  departmentList: NoParams;
  agentShopDetail: { agent?: Agent | null };
  promise: { type?: number | string };
  mainHouseList: Located & { departmentGuid?: string };
  bindAgentList: NoParams;
  shopHome: { cityCode?: string };
  shopDetails: Accompanied & {
    guid?: string;
    activityHouse?: boolean;
    activityHouseGuid?: string;
    tradeType?: number | string;
  };
  houseListByType: { title?: string; tradeType?: number | string; houseType?: number | string; searchKey?: string };
  registerAgent: { cityCode?: string };
  searchPageByType: { type?: number | string; title?: string; placeholder?: string; params?: { erpIp?: string } };
  recommendAgent: { type?: number | string; agentData?: Agent[]; cardFor: CardFor | null };
  chatComment: { agentGuid?: string };

  // Viewings
  houseMange: NoParams;
  houseScheduleDetail: { orderGuid?: string; entrustUrl?: string };
  reservationComment: { prpCount?: number; agentName?: string; orderGuid?: string; blankPrpCount?: boolean };
  completeInfor: {
    /** 1 unlocks a house's floor price, 2 an estate's deals. */
    type?: number | string;
    houseInfo?: { estateGuid?: string; houseNo?: string; companyGuid?: string };
    tradeType?: number | string;
    updateComplete?: () => void;
    updateShowFloorPrice?: (isShown: boolean) => void;
  };
  reservationValidation: { orderGuid?: string; agentName?: string; agentDetail?: string };
  appointmentHouse: {
    agentGuid?: string;
    appoinitmentHouse?: RealHouse | '';
    estateGuid?: string;
    /** The room of that flat which she would like to see. */
    roomData?: RentRoom;
  };
  customerHouseDetailEdit: { guid?: string };
  appointmentConfirmation: { type?: number | string; orderGuid?: string; orderItemNo?: string; contractGuid?: string };
  appointmentDetail: { orderGuid?: string };

  // Orders and payment
  houseTypeDetailOrder: Accompanied & { guid?: string; cityCode?: string };
  /** Of the city of the project that leads here. */
  estateOrderList: Accompanied & { cityCode?: string };
  orderList: { status?: number | string };
  orderDetail: { guid?: string };
  /** `type` 0: the deposit for a room of an activity; 1: the product of a house. */
  pay: {
    type?: number | string;
    params?: {
      activityGuid?: string;
      activityItemGuid?: string;
      companyGuid?: string;
      houseLevel?: number | string;
      houseGuid?: string;
      remark?: string;
    };
  };
  payOk: { type?: number | string; id?: string };
  estateBuilding: { activityGuid?: string; houseTypeGuid?: string; houseGuid?: string };
  /** `orderType` 2: new homes. */
  costEffective: { orderType?: number | string; title?: string };
  newEstateWeekReport: NoParams;
  realList: { status?: number | string };
  realOrderDetail: { id?: string };
  activityOrder: NoParams;

  // Deals, contracts and escrow
  /** Shows the sales first, or the leases. */
  dealOrderList: { tradeType?: number };
  servicePromise: DealtHouse;
  myDeal: { articleGuid?: string; cityCode?: string };
  serviceInformation: DealtHouse;
  agreementDetail: {
    signUrl?: string;
    offlineContract?: boolean;
    contractId?: number | string;
    tabKeys?: number[];
    guid?: string;
    contractTrade?: number;
    contractUrl?: string;
    isPlayEnd?: boolean;
    isTransfer?: boolean;
    /** Of the deal. */
    cityCode?: string;
  };
  selectDocumentType: NoParams;
  dealSchedule: { guid?: string; chooesTabIndex?: number; contractId?: number | string; isTransfer?: boolean };
  contractTransferTemp: { guid?: string };
  uploadSignImage: NoParams;
  onlineSign: { guid?: string; title?: string; url?: string };
  onlineOrderHouse: { isOwner?: boolean; tradeType?: number };
  priceList: { mobile?: string };
  priceDetail: { id?: number | string; mobile?: string };
  priceMore: { id?: number | string; showInput?: boolean };
  pricePoster: NoParams;
  waitingMatter: { id?: number | string };
  waitingMatterDetail: { id?: number | string };

  // Owner services. Where the back office is asked, `houseGuid` is the house's `houseId`.
  releaseHouse: { tradeType?: number };
  decorationBg: NoParams;
  decorationEntrust: NoParams;
  houseDetailEdit: {
    houseGuid?: string | number;
    /** Any but 0: the owner confirms a visit of the agent whom the last four name. */
    type?: number | string;
    isCustomerEdit?: boolean;
    isRecommend?: boolean;
    /** False when the owner is to activate a house that was taken down. */
    isActivation?: boolean;
    companyGuid?: string;
    agentGuid?: string;
    empId?: string | number;
    empCoordinate?: string;
  };
  houseDetailEditSuccess: {
    type?: number | string;
    ownerConfirmStatus?: number;
    Trade?: string;
    /** Of the published house. */
    houseGuid?: string;
    agent?: Agent | null;
    estateGuid?: string;
    /** Anything but a list of houses counts as none. */
    guessLikeList?: unknown;
  };
  faceEvaluation: { id?: string | number; agentGuid?: string; ShopOwnerContact?: string };
  /** `tradeType` 3 opens the houses that were taken down. */
  myBusinessList: OwnHousesParams & { tradeType?: number | string };
  uploadCertificate: { houseGuid?: string | number; mode?: number | string; companyGuid?: string };
  setMoreService: OwnHousesParams & { type?: number | string; title?: string; mold?: number; mode?: number };
  imageList: { houseGuid?: string | number; type?: number | string };
  citySaleHouseList: OwnHousesParams & { type?: number | string; isOwner?: boolean };
  releaseSuccess: NoParams;
  citySaleHouseDetail: { type?: number | string };
  commissionConfirm: { citySellAgreementBrokerageObj?: ActivityBlock[]; houseGuid?: string; agent?: Agent | null };
  houseSaleWeekly: { pageData?: { cityCode?: string; estateGuid?: string; houseGuid?: string } };
  saleAgreementDetail: {
    signUrl?: string;
    agentGuid?: string;
    ContractId?: number | string;
    HouseGuid?: string;
    url?: string;
    PdfUrl?: string;
    showEdit?: boolean;
  };
  saleAgreementSurvey: { houseGuid?: string; agent?: Agent | null };
  dynamicHouse: { houseGuid?: string; type?: number | string };
  uploadVideo: { houseGuid?: string | number; videoInfo?: VerifiedHouse['Video'] };
  /** An unsent recording is kept for its house. The fields of `params` come back with `getVideoUrl`. */
  videoRecord: { setting?: Partial<VideoStore>; houseId?: BackOfficeId; params?: object };

  // Video and live
  finder: NoParams;
  videoPlayScreen: {
    videoUrl?: string;
    screenType?: number | string;
    url?: string;
    /** With false the viewer cannot skip. */
    isShowProgress?: boolean | null;
    onPlayEnd?: () => void;
  };
  playBackVideo: {
    videoUrl?: string;
    sessionId?: number | string;
    videoCover?: string;
    publisher?: string;
    categoryCode?: number | string;
  };
  liveList: { showHeader?: boolean | number | string };
  livePlayer: { channelId?: number | string; categoryCode?: number | string };
  liveOrder: { channelId?: number | string };
  swiperPage: NoParams;
  videoList: Accompanied & {
    currentType?: number | string;
    estateGuid?: string;
    houseGuid?: string;
    /** Of that house or estate. */
    cityCode?: string;
    isRentHouse?: boolean;
  };
  moreVideo: Accompanied & {
    type?: number | string;
    estateGuid?: string;
    /** Of that estate. */
    cityCode?: string;
    showHeader?: boolean | string | null;
  };

  // Rewards and activities
  scannerScreen: { localScan?: boolean };
  redBagHouse: NoParams;
  /** `award` is what the activity promises for a share, as it reads: "1-5元". */
  agentHouseList: { agentGuid?: string; activityGuid?: string; award?: string };
  pinDuoDuoHome: NoParams;
  pinDuoDuoHelp: { content?: string };
  posterHouse: { type?: number | string; poster?: string; title?: string; onClick?: () => void };
  welfareAllowance: { isShowTask?: boolean };
  houseSetToTop: { house: RealHouse };
  myCoin: NoParams;
  myCoinUse: NoParams;
  coinQuestion: NoParams;
}

export type RouteKey = keyof RouteParams;
export type TabKey = (typeof TAB_KEYS)[number];
/** What can stand in the stack: every screen that is no tab, `main`, which holds the tabs, and the example pages. */
export type StackKey = Exclude<RouteKey, TabKey> | 'main' | 'examples';

/** Whoever opens a thing is asked for whom she came with. A page of the web need not say. */
type AskedFor<Params> = Params extends NoParams
  ? Params
  : 'appointAgent' extends keyof Params
    ? Params & Required<Accompanied>
    : Params;

/** The parameters of a screen as arguments: they may be left out when the screen needs none of them. */
export type RouteArguments<Key extends RouteKey | StackKey> = Key extends RouteKey
  ? Partial<RouteParams[Key]> extends AskedFor<RouteParams[Key]>
    ? [params?: RouteParams[Key]]
    : [params: AskedFor<RouteParams[Key]>]
  : [params?: Key extends 'examples' ? { page?: string } : undefined];

/** Screens that only customers see: a guest who opens one logs in first. */
const FOR_CUSTOMERS: ReadonlySet<RouteKey | StackKey> = new Set<RouteKey>([
  // Her account, and what she has kept
  'customerView',
  'customerAvatarEdit',
  'customerFieldEdit',
  'verificationMobile',
  'cancelAccount',
  'cancelAgreement',
  'houseViewLog',
  'attentionHouse',
  'attentionAgent',
  'myAgentList',
  'bindAgentList',
  'agentInvite',
  'serviceEvaluation',
  'evaluateAgent',
  'houseComplaint',
  'personReportList',
  'compareHouseSelect',
  'addEstateList',
  'demandHouse',
  'editHouseCard',
  // Chats and viewings
  'msgChat',
  'messageList',
  'cloudHistoryMsg',
  'addSentences',
  'managerSentences',
  'houseMange',
  'houseScheduleDetail',
  'appointmentDetail',
  'appointmentConfirmation',
  'completeInfor',
  // Orders, contracts and money
  'houseTypeDetailOrder',
  'orderList',
  'orderDetail',
  'pay',
  'realList',
  'realOrderDetail',
  'dealOrderList',
  'dealSchedule',
  'contractTransferTemp',
  'onlineOrderHouse',
  'selectDocumentType',
  'priceList',
  'priceDetail',
  // Selling and letting, coins
  'releaseHouse',
  'decorationEntrust',
  'myBusinessList',
  'citySaleHouseList',
  'setMoreService',
  'uploadCertificate',
  'imageList',
  'uploadVideo',
  'dynamicHouse',
  'faceEvaluation',
  'sellEstateList',
  'putEstateForm',
  'freeDesign',
  'registerAgent',
  'scannerScreen',
  'welfareAllowance',
  'pinDuoDuoHome',
  'myCoin',
  'myCoinUse',
  'houseSetToTop',
]);

export function isForCustomers(key: RouteKey | StackKey): boolean {
  return FOR_CUSTOMERS.has(key);
}

export const TAB_KEYS = ['homePage', 'finder', 'message', 'setting'] as const;

export function isTabKey(key: unknown): key is TabKey {
  return TAB_KEYS.includes(key as TabKey);
}
