import type { VerifiedHouse } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';

/** The values of `OwnerConfirmStatus`. */
export const STATUS = { waiting: 0, confirmed: 1, done: 3, expired: 9, ownEdit: -1 } as const;

export type ListingTask = 'interview' | 'activation' | 'verification' | 'ownEdit' | 'recommendation';

export interface ListingMode {
  /** What the confirm button does. Without it there is no such button. */
  task?: ListingTask;
  confirmText?: string;
  /** What takes her corrections. Without it nothing can be edited. */
  edit?: 'verification' | 'ownEdit' | 'activation';
  /** She has come to correct the record, which only her agent can do now. */
  isFixed: boolean;
  /** All that take what she types, each its own part of the record. */
  typed: ListingTask[];
  showsAgentCard: boolean;
  floatsAgent: boolean;
}

interface Moment {
  hasAgent?: boolean;
  /** She is correcting the record, or has done so and not sent it. */
  isEditing?: boolean;
}

export function isInterview({ type }: RouteParams['houseDetailEdit']): boolean {
  return !!Number(type);
}

/** What the listing screen shows and offers, from how it was opened and where the record stands. */
export function modeOf(
  params: RouteParams['houseDetailEdit'],
  record: VerifiedHouse,
  { hasAgent, isEditing }: Moment = {},
): ListingMode {
  const { isCustomerEdit, isRecommend } = params;
  const status = record.OwnerConfirmStatus;
  const isOwn = status === STATUS.ownEdit;
  const fixedTask = fixedTaskOf(params);
  // Of a new home her agent has estimated much, which she can correct before she puts it on offer.
  const fixedEdit = fixedTask === 'activation' && status === STATUS.waiting ? fixedTask : undefined;
  const edit = fixedTask ? fixedEdit : editOf(params, record);
  const recommends = !fixedTask && (status === STATUS.confirmed || !!isRecommend);
  // Where both are open, her corrections go out first.
  const typedTask = recommends && !(edit && isEditing) ? 'recommendation' : edit;
  const task = fixedTask ?? typedTask;
  const isFixed = !!isCustomerEdit && !edit && !fixedTask;
  return {
    task,
    confirmText: task && confirmTextOf(params),
    edit,
    isFixed,
    typed: [...(edit ? [edit] : []), ...(recommends ? ['recommendation' as const] : [])],
    showsAgentCard: isFixed || (!task && status === STATUS.done && !!hasAgent),
    floatsAgent: isOwn && !isCustomerEdit,
  };
}

/** What the screen was opened for, wherever the record stands. */
function fixedTaskOf(params: RouteParams['houseDetailEdit']): ListingTask | undefined {
  if (isInterview(params)) return 'interview';
  return params.isActivation === false ? 'activation' : undefined;
}

function editOf(
  { isCustomerEdit }: RouteParams['houseDetailEdit'],
  { OwnerConfirmStatus: status, CanEdit }: VerifiedHouse,
): ListingMode['edit'] {
  if (status === STATUS.waiting) return 'verification';
  if (!isCustomerEdit || !CanEdit) return undefined;
  return status === undefined ? 'verification' : 'ownEdit';
}

function confirmTextOf({ type, isActivation }: RouteParams['houseDetailEdit']): string {
  if (Number(type) === 1) return '确认面访';
  return isActivation === false ? '激活房源' : '信息确认';
}
