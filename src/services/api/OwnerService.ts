/*
 * Gathers the requests behind an owner's dealings with a house: joint sale, listing and taking
 * down, verification, uploads, viewings to confirm, agent ratings and coins. Many members are
 * built once from an address key, type arguments and an optional row of flags; the arrow functions
 * take positional arguments and assemble the record themselves before handing it to `call`.
 * Nothing is kept between requests, so the caller carries ids and guids from one answer to the
 * next request. Field names differ in case from one request to another and are part of each
 * request's shape.
 */
import type { Agent } from '#/core/records/agent';
import type { ServiceCommitmentItem } from '#/core/records/city';
import type { RealHouse } from '#/core/records/house';
import type {
  AttachmentKind,
  BackOfficeId,
  CertificateUpload,
  CityActivityConfig,
  GoodHouseContract,
  HouseTopReport,
  HouseVerification,
  HouseVideoUpload,
  InterviewConfirmation,
  InterviewRating,
  JointSaleAgreement,
  JointSaleDeal,
  JointSaleParameters,
  JointSaleSigning,
  JointSaleTerms,
  OwnerHouse,
  SubmittedPhoto,
  TakeDownReason,
  UnitedSellParams,
  VerifiedHouse,
  VideoStore,
} from '#/core/records/owner';
import type {
  CoinAward,
  CoinBalance,
  CoinDeduction,
  HouseTopConfig,
  PosterConfig,
  WelfareRecord,
  WelfareTask,
} from '#/core/records/rewards';
import type {
  CustomerVerifyDetail,
  DemandVerification,
  ViewingConfirmation,
  ViewingOrder,
} from '#/core/records/viewing';
import { call, get, getOf, post, postOf } from '../call';
import type { ByGuid, CityPage, InCity, ItemPage, OfAgent, OfHouse, OfOrder, OfTrade } from './params';

/** `tradeType` 0 and `itemPage` -1 mean all. */
type OwnHousesQuery = OfTrade & ItemPage & InCity & { status?: number };
/**
 * The contract's id is spelled `contractId` here, `ContractId` in `getUnitedSellContract` and `Id`
 * in `signContract`, so a record made for one of them does not fit the others.
 */
type OfContract = { contractId?: BackOfficeId };
/**
 * Every field is optional, so the compiler does not report a query that names no house.
 * `getInterviewHouseDetail` is built without a row, which leaves the company and the agent for the
 * caller to fill in.
 */
type InterviewQuery = {
  HouseId?: BackOfficeId;
  CompanyGuid?: string;
  Type?: number;
  AgentGuid?: string;
  Mobile?: string;
};
/**
 * A house can be named here in three ways, by id, guid or number, and none is required by the
 * type: `{ OwnerComment: 'x' }` compiles although it names no house.
 */
type SelfRecommendation = {
  HouseId?: BackOfficeId;
  HouseGuid?: string;
  OwnerComment?: string;
  HouseNo?: string;
};

/**
 * `as const` keeps the flag's type at the literal `true` and makes it read-only for the compiler
 * only. At run time this is one plain object shared by many members, so changing it would reach
 * all of them.
 */
const scoped = { scope: true } as const;
/**
 * Goes to members whose own query type does not include `InCity`. Those that do include it, such
 * as `getIsOwner`, use `scoped` or no row and leave the city to the caller.
 */
const scopedInCity = { scope: true, city: true } as const;

/** What an owner does with their house, and the coin programme. */
export const OwnerService = {
  // The city-wide joint sale
  /** 3 and 6: signing has ended. */
  getContractStatus: get<OfContract, number>('UNITED_SELL_COMTRACT_STATUS'),
  getUnitedSellDealList: get<InCity, JointSaleDeal[]>('UNITED_SELL_DEAL'),
  // The guid travels under the name `value`: `cacelUnitedSell('h1')` passes `{ value: 'h1' }`. No
  // answer type is declared, so callers get no typed result to read.
  cacelUnitedSell: (houseGuid?: string) => call('PUT', 'UNITED_SELL_CACEL', { value: houseGuid }),
  getUnitedSellEditParam: get<OfHouse & OfContract, JointSaleTerms>('UNITED_SELL_EDIT_PARAM'),
  // Both arguments are optional strings, so the compiler does not notice when they are swapped. To
  // ask for an agent without a house, pass `undefined` first.
  getCitySellParam: (houseGuid?: string, agentGuid?: string) =>
    call<JointSaleParameters>('GET', 'UNITED_SELL_PARAM', { houseGuid, agentGuid }),
  getUnitedSellContract: post<
    UnitedSellParams & { ContractId?: BackOfficeId; HouseGuid?: string; AgentGuid?: string },
    JointSaleAgreement
  >('UNITED_SELL_CONTRACT'),
  uploadContract: post<JointSaleAgreement & { HouseGuid?: string }>('VERIFY_UPLOAD_CONTRACT'),
  signContract: post<{ Id?: BackOfficeId; HouseGuid?: string }, { CustomerSignUrl?: string }>('VERIFY_SIGN_CONTRACT'),
  loadProtocal: get<OfHouse, JointSaleSigning>('LOAD_SIGN_CONTRACT'),
  loadProtocalURL: get<OfHouse, string>('LOAD_SIGN_CONTRACT_URL'),
  // The city comes from the argument alone, as no row with a `city` flag is passed. Without an
  // argument the record still has the key `cityCode`, holding `undefined`.
  getCitySellActivity: (cityCode?: string) => call<CityActivityConfig>('GET', 'CITY_SELL_ACTIVITY', { cityCode }),
  getCitySellHouseList: get<OwnHousesQuery, OwnerHouse[]>('UNITED_SELL_LIST', scoped),
  getCitySignHouseList: get<OwnHousesQuery, OwnerHouse[]>('UNITED_SELL_SIGNHOUSE', scoped),
  getIsVIP: get<OfHouse, boolean>('IS_VIP'),

  // Agents to choose from
  getCityAgents: getOf<OfHouse, Agent[]>('UNITED_SELL_AGENT', scopedInCity),
  getGoodHouseAgents: getOf<OfHouse, Agent[]>('GOOD_HOUSE_AGENTS', scopedInCity),
  getHouseAgents: getOf<OfHouse, Agent[]>('REAL_HOUSE_AGENT', scopedInCity),

  // The owner's houses
  getCustomerOwnerHouse2: get<OwnHousesQuery, OwnerHouse[]>('CUSTOMER_OWNER_HOUSE_V2', scoped),
  getCustomerOwnerHouse: get<OwnHousesQuery, OwnerHouse[]>('CUSTOMER_OWNER_HOUSE'),
  // The parameters begin with a capital because the shorthand `{ Guid, Type }` turns their names
  // into field names. Renaming a parameter to usual style would rename the field as well.
  getHouseVerifyDetail: (Guid?: string, Type?: number) =>
    call<HouseVerification>('GET', 'HOUSE_VERIFY', { Guid, Type }),
  // Here too the parameter's name is the field's name. The answer has no declared type, unlike
  // that of `getHouseVerifyDetail`, so a caller has to establish its shape before using it.
  getHouseVerifyParam: (Guid?: string) => call('GET', 'HOUSE_VERIFY_PARAM', { Guid }),
  getInterviewHouseDetail: get<InterviewQuery, HouseVerification>('INTERVIEW_HOUSE_DETAIL'),
  updateHouseVerifyDetail: post<VerifiedHouse, boolean>('UPDATE_HOUSE_VERIFY'),
  updateCustomerHouseEdit: post<VerifiedHouse, boolean>('CUSTOME_VERIFY_HOUSE_EDIT'),
  updateHouseVerifyRecommendDetail: postOf<SelfRecommendation, boolean>('CUSTOMER_VERIFY_RECOMMEND', scopedInCity),
  getHouseOwnerRecommend: getOf<object, { houseOwnerRecommend?: { text?: string }[] }>(
    'HOUSE_OWNER_RECOMMEND',
    scopedInCity,
  ),
  upOwnerHouse: post<VerifiedHouse, boolean>('UP_SHELF_HOUSE'),
  downOwnerHouse: post<OfHouse & { houseId?: BackOfficeId; postponementReason?: string }, boolean>('DOWN_SHELF_HOUSE'),
  // Takes the same house guid as the other members but passes it as `guid`: `getDownReason('h1')`
  // gives `{ guid: 'h1' }`. `downOwnerHouse` is the request that sends a reason.
  getDownReason: (houseGuid?: string) => call<TakeDownReason>('GET', 'DOWN_OWNER_REASON', { guid: houseGuid }),
  postCustomerInterview: post<InterviewConfirmation>('POST_CUSTOMER_INTERVIEW'),
  postInterviewComment: post<InterviewRating, boolean>('POST_INTERVIEW_COMMENT'),

  // Certificates, photos and videos
  getAttachsParam: (CompanyGuid?: string) => call<AttachmentKind[]>('GET', 'ATTACH_PARAM', { CompanyGuid }),
  uploadHouseVerifyFiles: post<CertificateUpload, boolean>('VERIFY_UPLOAD_FILES'),
  uploadSparePart: post<CertificateUpload, boolean>('VERIFY_UPLOAD_FILES'),
  // Needs neither record nor row, so both are left out. `getUserCorvelCoin` also has no input, yet
  // must pass `{}` to keep its row in fourth place.
  getVerifyImageType: () => call<string[]>('GET', 'VERIFY_IMAGE_TYPE'),
  uploadVerifyImage: post<{ PrpId?: BackOfficeId; ImgList: SubmittedPhoto[]; CityCode?: string }, boolean>(
    'UPLOAD_VERIFY_IMAGE',
  ),
  getQiNiuConfig: getOf<object, { VideoSet?: VideoStore }>('QINIU_CONFI', scoped),
  uploadErpHouseVideo: postOf<HouseVideoUpload>('UPLOAD_VIDEOS', {
    companyAs: 'CompanyGuid',
    // The back office wants the field, also while no company is known.
    adjust(body) {
      // `??=` fills in only null or undefined: `{}` becomes `{ CompanyGuid: '' }`, while `'c1'`
      // stays as it is. The body is changed in place because nothing is returned. The name must
      // match the one in `companyAs`, or the empty value would land in a different field.
      body.CompanyGuid ??= '';
    },
  }),

  // What an agent sends to be confirmed
  getHouseConfirmInfo: (orderItemNo?: string) => call<ViewingOrder>('GET', 'HOUSE_CONFIRM_INFO', { orderItemNo }),
  addHouseListAppoint: post<ViewingConfirmation, boolean>('ADD_HOUSE_APPOINT'),
  getDirectTakeLook: post<ViewingConfirmation & { customerLng?: number; customerLat?: number }, OfOrder>(
    'DIRECT_TAKE_LOOK',
  ),
  // Shares its address key with `updateCustomerDetail`; the method tells reading from writing. The
  // answers differ: this one gives the verification, while the update gives houses or a boolean,
  // so its caller must check for an array before listing anything.
  getCustomerDetail: (Guid?: string) => call<DemandVerification>('GET', 'CUSTOMER_VERIFY_DETAIL', { Guid }),
  /** Answers with houses that the customer may like. */
  updateCustomerDetail: post<CustomerVerifyDetail & { Mobile?: string; CustomerId?: string }, RealHouse[] | boolean>(
    'CUSTOMER_VERIFY_DETAIL',
  ),

  // Rating an agent after a chat
  /** True while the agent may still be rated. */
  getChatCommentStatus: (agentGuid?: string) => call<boolean>('GET', 'CHAT_COMMENT', { agentGuid }),
  postChatComment: post<OfAgent & { remark?: string; score?: number }, boolean>('CHAT_COMMENT'),

  // Good rooms, the top of the list, the weekly report
  updateGoodRoom: postOf<OfHouse & OfAgent, boolean>('UPDATE_GOOD_ROOM', scopedInCity),
  getGoodRoomContactAgent: get<OfHouse, Agent>('GOOD_ROOM_CONTACT_AGETN'),
  getGoodHouseContracts: get<InCity, GoodHouseContract[]>('/real/ownerRealNameEntrust/mySelfContract', scoped),
  getContractUrl: get<OfContract, string>('/auth/fadada/contractUrl'),
  getHouseTopCofig: getOf<object, HouseTopConfig>('HOUSE_TOP_CONFIG', scopedInCity),
  houseTop: postOf<OfHouse & { days?: number }, string>('HOUSE_TOP', scopedInCity),
  getHouseTOPDetail: get<OfHouse, HouseTopReport>('HOUSE_TOP_DETTAIL'),
  /** Marks the report as read. */
  getWeeklyNewspaper: (houseGuid?: string) => call('GET', 'WEEKLY_NEW_SPAPER', { houseGuid }),

  // Coins
  getUserCorvelCoin: () => call<CoinBalance>('GET', 'USER_CORVEL_COIN', {}, scoped),
  getWelfareAllowanceTask: get<InCity, WelfareTask[]>('WELFARE_ALLOWANCE_TASK', scoped),
  /** The houses for which this task has been rewarded. */
  getCompletedTask: (welfareAllowanceType: number) =>
    call<(BackOfficeId | null)[]>('GET', 'COMPLETED_TASK', { welfareAllowanceType }),
  getCurrentWelfareAllowance: get<InCity, number>('WELFARE_ALLOWANCE_UNREAD_TASK', scoped),
  addSignInWelfareAllowance: post<InCity>('WELFARE_ALLOWANCE_SIGNIN', scoped),
  getWelfareAllowanceRecord: get<CityPage & { startDate?: string; endDate?: string }, WelfareRecord>(
    'WELFARE_ALLOWANCE_RECORD',
    scoped,
  ),
  getWelfareAllowanceTip: get<CityPage, CoinAward[]>('WELFARE_ALLOWANCE_RANDOM', scoped),
  getIsOwner: get<InCity, boolean>('IS_OWNER', scoped),
  getWelfareAllowancePosterConfig: get<InCity, { welfarePosterConfig?: PosterConfig }>(
    'WELFARE_ALLOWANCE_POSTER_CONFIG',
    scoped,
  ),
  deductionCorvelCoin: post<CoinDeduction>('WELFARE_ALLOWANCE_DEDUCTION', scoped),
  /** Answers with the contract behind a scanned code, as the Base64 of a `QRCodeInfo`'s JSON text. */
  getQRCodeInfo: get<ByGuid, string>('QR_CODE_INFO', scoped),

  getServiceCommitmentConfig: get<InCity, { securityService?: ServiceCommitmentItem[] }>(
    'CUSTOMER_SECURITY_SCRVICE',
    scoped,
  ),
};
