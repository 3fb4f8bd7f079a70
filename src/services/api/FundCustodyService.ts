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
import { pathGet, pathPost } from '../call';
import type { AnyFields, ByGuid } from './params';

type OfAccount = { id?: FundListItem['Id'] };
type OfApplication = { applyGuid?: string };

const scoped = { scope: true } as const;

/** The escrow of purchase money. */
export const FundCustodyService = {
  GetFundList: pathGet<{ mobile?: string }, EscrowList>('/house/online/contract/fund', scoped),
  GetFundDetail: pathGet<OfAccount & { mobile?: string }, FundDetail>('/house/online/contract/fund/detail', scoped),
  GetFundDetailWithAmount: pathGet<OfAccount & { type?: number }, FundDetailWithAmount>(
    '/house/online/contract/fund/detailWithAmount',
    scoped,
  ),

  // Applying for a transfer
  GetExistapply: pathGet<{ fundGuid?: FundListItem['Id'] }, boolean>('/house/online/contract/fund/existapply'),
  GetFundDetailParam: pathGet<OfAccount, TransferParties>('/house/online/contract/fund/param', scoped),
  ApplyFundDetailForm: pathPost<TransferApplication>('/house/online/contract/fund/apply', scoped),

  // What waits for the parties' consent
  GetWaitingCount: pathGet<OfAccount, number>('/house/online/contract/fund/todo/count', scoped),
  GETStatusList: pathGet<OfAccount & { status?: number | string }, FundApplyItem[]>(
    '/house/online/contract/fund/todo/statusList',
    scoped,
  ),
  GETStatusDetail: pathGet<OfApplication, FundApplyDetail>('/house/online/contract/fund/todo/detail', scoped),
  GETDetailTip: pathGet<OfApplication, string>('/house/online/contract/fund/todo/tips', scoped),
  GETStatusGuidList: pathGet<OfApplication, FundApplyStep[]>(
    '/house/online/contract/fund/todo/byApplyGuidList',
    scoped,
  ),
  /** `status` is 1 to agree, 2 to refuse. */
  refundOrGreen: pathPost<ByGuid & { status: number; remark: '' }>('/house/online/contract/fund/operate', scoped),

  getQRCodeInfo: pathGet<AnyFields>('/real/ownerRealNameEntrust/getQRCodeInfo'),
};
