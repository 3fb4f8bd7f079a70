import { log } from '#/core/log';
import type { DealContract } from '#/core/records/deal';
import { RENT } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { Constants } from '#/core/settings/Constants';
import { getItem, setItem } from '#/core/storedItems';
import { to } from '#/core/to';

export const TO_BE_SIGNED = '已发起签约';
export const SIGNED = '已签';
export const WITHDRAWN = '该合同已撤单,无法访问';
export const NO_CONTRACT = '暂无合同内容！';
export const RISK_VIDEO_TAB = 2;

export type ContractTarget =
  | { route: 'agreementDetail'; params: RouteParams['agreementDetail'] }
  | { route: 'dealSchedule'; params: RouteParams['dealSchedule'] }
  | { refusal: string }
  | undefined;

interface Options {
  /** The caller's own record of the contract. Without it, the status record names the contract and its signing page. */
  contract?: Pick<DealContract, 'guid' | 'contractId' | 'contractTrade' | 'signUrl'>;
  /** Handed on to whichever screen opens. */
  params?: Pick<RouteParams['agreementDetail'], 'isTransfer' | 'tabKeys' | 'cityCode'>;
}

/**
 * Where a tap on a contract leads. A sale is signed only after the video about its risks; while it is unknown
 * whether that was watched, it leads nowhere.
 */
export function contractTarget(
  status: DealContract,
  isWatched: boolean | undefined,
  { contract = status, params }: Options = {},
): ContractTarget {
  const { guid, contractId, contractTrade, signUrl } = contract;
  const agreement = { guid, contractId, contractTrade, ...params };
  if (isWithdrawn(status)) return { refusal: WITHDRAWN };
  if (status.signStatusDesc === SIGNED) {
    return { route: 'agreementDetail', params: { ...agreement, contractUrl: status.contractUrl } };
  }
  if (status.signStatusDesc !== TO_BE_SIGNED) return { refusal: whyClosed(status) };
  if (contractTrade === RENT || isWatched) return { route: 'agreementDetail', params: { ...agreement, signUrl } };
  if (isWatched === undefined) return undefined;
  return { route: 'dealSchedule', params: { guid, chooesTabIndex: RISK_VIDEO_TAB, ...params } };
}

function whyClosed({ signStatusDesc }: DealContract): string {
  return signStatusDesc ? `该合同状态为：${signStatusDesc},不能查看` : NO_CONTRACT;
}

export function isWithdrawn(contract: DealContract | undefined): boolean {
  return contract?.revokeStatus === 1;
}

/** A contract, or an order that has one: they have the number in common. */
type Contracted = Pick<DealContract, 'guid' | 'contractNo'>;

/** The mark belongs to the contract, whoever is logged in. Gives nothing when the store cannot be read. */
export async function hasWatchedRiskVideo(contract: Contracted): Promise<boolean | undefined> {
  const [failure, marks] = await to(Promise.all(markKeysOf(contract).map((key) => getItem(key))));
  if (!failure) return marks.some(Boolean);
  log.warn('The mark of the risk video could not be read', failure);
  return undefined;
}

export function markRiskVideoWatched(contract: Contracted): void {
  for (const key of markKeysOf(contract)) setItem(key, 'true');
}

function markKeysOf({ guid, contractNo }: Contracted): string[] {
  return [guid, contractNo].flatMap((name) => (name ? Constants.IS_SEE_RISK_VIDEO + name : []));
}
