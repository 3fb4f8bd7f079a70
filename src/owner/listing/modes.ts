import type { VerifiedHouse } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';

/** The values of `OwnerConfirmStatus`. */
export const STATUS = { waiting: 0, confirmed: 1, done: 3, expired: 9, ownEdit: -1 } as const;

export type ListingTask = 'interview' | 'activation' | 'ownEdit' | 'verification' | 'recommendation';

export interface ListingMode {
  /** What the confirm button does. */
  task?: ListingTask;
  /** Without it there is no confirm button. */
  confirmText?: string;
  isEditable: boolean;
  /** The self-recommendation stands in place of the lower data block. */
  showsRecommendation: boolean;
  showsAgentCard: boolean;
  floatsAgent: boolean;
}

export function isInterview({ type }: RouteParams['houseDetailEdit']): boolean {
  return !!Number(type);
}

/** What the listing screen shows and offers, from how it was opened and where the record stands. */
export function modeOf(params: RouteParams['houseDetailEdit'], record: VerifiedHouse, hasAgent: boolean): ListingMode {
  const { isCustomerEdit = false, isRecommend = false } = params;
  const status = record.OwnerConfirmStatus;
  const interviews = isInterview(params);
  const activates = params.isActivation === false;
  const isOwn = status === STATUS.ownEdit;
  const mayEdit = (isCustomerEdit && !!record.CanEdit) || status === STATUS.waiting;
  const recommends = status === STATUS.confirmed || (isRecommend && isOwn);
  const hasEdited = isCustomerEdit && isOwn && !record.CanEdit;

  function task(): ListingTask | undefined {
    if (interviews) return 'interview';
    if (activates) return 'activation';
    if (!status) return 'verification';
    if (isCustomerEdit && isOwn) return 'ownEdit';
    return recommends ? 'recommendation' : undefined;
  }

  function confirmText(): string {
    if (Number(params.type) === 1) return '确认面访';
    return activates ? '激活房源' : '信息确认';
  }

  return {
    task: task(),
    confirmText: interviews || mayEdit || activates || recommends ? confirmText() : undefined,
    isEditable: mayEdit && !interviews && !activates,
    showsRecommendation: recommends && !interviews,
    showsAgentCard: !activates && (hasEdited || (status === STATUS.done && hasAgent && !interviews)),
    floatsAgent: isOwn && !isCustomerEdit,
  };
}
