/*
 * Follows purchase money held in escrow, from the list of accounts to the transfers requested from
 * them. An account's `Id` leads to its detail, to the parties of a transfer and to the
 * applications waiting for consent. Each application then has its own `applyGuid`, which opens its
 * detail, tip and steps, and `refundOrGreen` sends the decision.
 */
import type {
  EscrowList,
  FundApplyDetail,
  FundApplyItem,
  FundApplyStep,
  FundDetail,
  FundDetailWithAmount,
  FundListItem,
  TransferApplication,
  TransferParties,
} from '#/core/records/escrow';
import { get, PATH_API, post } from '../call';
import type { AnyFields, ByGuid } from './params';

/**
 * The type follows the list item's `Id`, but the query key is lower-case `id`. `GetExistapply`
 * takes the same value as `fundGuid`, so the key has to be changed by hand between calls.
 */
type OfAccount = { id?: FundListItem['Id'] };
type OfApplication = { applyGuid?: string };

/**
 * Adds `scope` to a copy of `PATH_API`, leaving the shared constant as it was. `GetExistapply` and
 * `getQRCodeInfo` pass the plain constant and so go without the scope.
 */
const scoped = { ...PATH_API, scope: true } as const;

/** The escrow of purchase money. */
export const FundCustodyService = {
  GetFundList: get<{ mobile?: string }, EscrowList>('/house/online/contract/fund', scoped),
  GetFundDetail: get<OfAccount & { mobile?: string }, FundDetail>('/house/online/contract/fund/detail', scoped),
  GetFundDetailWithAmount: get<OfAccount & { type?: number }, FundDetailWithAmount>(
    '/house/online/contract/fund/detailWithAmount',
    scoped,
  ),

  // Applying for a transfer
  GetExistapply: get<{ fundGuid?: FundListItem['Id'] }, boolean>('/house/online/contract/fund/existapply', PATH_API),
  GetFundDetailParam: get<OfAccount, TransferParties>('/house/online/contract/fund/param', scoped),
  ApplyFundDetailForm: post<TransferApplication>('/house/online/contract/fund/apply', scoped),

  // What waits for the parties' consent
  GetWaitingCount: get<OfAccount, number>('/house/online/contract/fund/todo/count', scoped),
  GETStatusList: get<OfAccount & { status?: number | string }, FundApplyItem[]>(
    '/house/online/contract/fund/todo/statusList',
    scoped,
  ),
  GETStatusDetail: get<OfApplication, FundApplyDetail>('/house/online/contract/fund/todo/detail', scoped),
  GETDetailTip: get<OfApplication, string>('/house/online/contract/fund/todo/tips', scoped),
  GETStatusGuidList: get<OfApplication, FundApplyStep[]>('/house/online/contract/fund/todo/byApplyGuidList', scoped),
  /** `status` is 1 to agree, 2 to refuse. */
  refundOrGreen: post<ByGuid & { status: number; remark: '' }>('/house/online/contract/fund/operate', scoped),

  getQRCodeInfo: get<AnyFields>('/real/ownerRealNameEntrust/getQRCodeInfo', PATH_API),
};
