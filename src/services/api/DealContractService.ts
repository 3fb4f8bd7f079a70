/*
 * Serves the signing of property deals: the real-name check, the promises and warnings shown
 * beside it, and the contracts themselves, online or in a shop. The person and company checks each
 * resolve to a string, and `getUserRealNamePhone` tells whether the check is done. Online
 * contracts are read by `contractId` or `guid`, depending on the method; the shop's contracts go
 * through separate endpoints with a query shape of their own.
 */
import type {
  DealContract,
  DealOrder,
  DealSchedule,
  OfflineContract,
  RealNameChoice,
  RealNameOptions,
  RiskVideo,
  ServicePromiseGroup,
  SigningParty,
} from '#/core/records/deal';
import type { PageQuery } from '#/core/records/paging';
import { call, get, post } from '../call';
import type { ByGuid, InCity } from './params';

/** `ContractType` is 0 or 1, by the tab. */
type OfflineQuery = {
  Mobile?: string;
  SearchType?: number;
  PageSize?: number;
  /**
   * Together with `PageSize` this pages the shop's list, in place of the `page` and `itemsPerPage`
   * that the online list takes.
   */
  PageIndex?: number;
  ContractType?: number;
};

// The article server wants the company alone, not the whole scope.
const companyArticles = { base: 'ARTICLE', companyAs: 'companyGuid' } as const;

/** The customer's deals, their contracts, and the real-name check that signing needs. */
export const DealContractService = {
  // Copies four fields out of the choice, so others on the object are not sent. `idPhotoOptional`
  // turns into null for every falsy value, an empty string as well as undefined.
  getPersonVerifyUrl: ({ customerIdentType, idPhotoOptional, certType, verifyedWay }: RealNameChoice) =>
    call<string>(
      'GET',
      'FADADA_VERIFY_URL',
      { customerIdentType, idPhotoOptional: idPhotoOptional || null, certType, verifyedWay },
      { base: 'AGENTAPIURL' },
    ),
  getCompanyVerifyUrl: () => call<string>('GET', 'FADADA_COMPANY_VERIFY_URL', undefined, { base: 'AGENTAPIURL' }),
  getAllDocumentType: () => call<RealNameOptions>('GET', 'FADADA_PARAM', undefined, { base: 'AGENTAPIURL' }),
  /** A `mobile` means that the customer is verified. */
  getUserRealNamePhone: get<{ customerGuid?: string }, { mobile?: string }>('LOAD_SIGN_PHONE', {
    fields: ['customerGuid'],
  }),

  // Promises and warnings
  getAllPromise: get<InCity, ServicePromiseGroup[]>('ALL_SERVICE_PROMISE', companyArticles),
  getContractServerPromiseBg: get<InCity, { icon?: string }>('SERVICE_AGREEMENT_CITY', companyArticles),
  getRiskVideo: get<InCity, RiskVideo>('RISK_VIDEO', companyArticles),
  // The array itself is the body, and the answer is a boolean despite the name. Full orders
  // satisfy the type too, but nothing here trims them to the two fields.
  getCompanyCount: (deals: Pick<DealOrder, 'cityCode' | 'companyGuid'>[]) =>
    call<boolean>('POST', 'PROMISE_COMPANYCOUNT', deals, { base: 'ARTICLE' }),

  // Contracts signed online
  getDealOrderList: get<PageQuery & { type?: number }, DealOrder[]>('DEAL_ORDER_LIST', {
    base: 'APIURL',
    fields: ['page', 'itemsPerPage', 'type'],
  }),
  // Resolves to the parties who sign, not to the contract record, which `getContractStatusByGuid`
  // returns.
  getContractDetail: (contractId: DealContract['contractId']) =>
    call<SigningParty[]>('GET', 'CONTRACT_DETAIL', { contractId }, { base: 'APIURL' }),
  getContractStatus: get<InCity, DealContract[]>('CONTRACT_STATUS', { base: 'APIURL', scope: true }),
  // Gives the schedule of one deal by its guid; the signing state is a separate call.
  getContractStep: (guid?: string) => call<DealSchedule>('GET', 'CONTRACT_STEP', { guid }, { base: 'APIURL' }),
  getContractStatusByGuid: (guid?: string) =>
    call<DealContract>('GET', 'GET_CONTRACT_STATUS', { guid }, { base: 'APIURL' }),
  getSignUrlByGuid: get<ByGuid, string>('/real/takeLookContract/customerToSign'),

  // Contracts signed in a shop
  getOfflineContractList: post<OfflineQuery, OfflineContract[]>('OFFLINE_CONTRACT_LIST', { scope: true }),
  getOfflineContractDetail: post<{ Mobile?: string; ContractId?: string | number }, OfflineContract>(
    'OFFLINE_CONTRACT_DETAIL',
    { scope: true },
  ),
};
