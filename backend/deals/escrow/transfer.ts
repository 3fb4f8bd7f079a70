import type { Side } from '../deal';

export const VOTERS = ['buyer', 'seller', 'agency'] as const;

/** An application to release house money. A vote is never changed. */
export interface Transfer {
  guid: string;
  dealGuid: string;
  applicant: Side;
  payee: Side;
  amount: number;
  remark: string;
  createdAt: number;
  votes: Partial<Record<(typeof VOTERS)[number], { agrees: boolean; at: number }>>;
}

export function stateOf({ votes }: Transfer): '待同意' | '已完成' | '已拒绝' {
  if (Object.values(votes).some(({ agrees }) => !agrees)) return '已拒绝';
  return VOTERS.every((voter) => votes[voter]) ? '已完成' : '待同意';
}

/** When the last vote came in. */
export function decidedAt({ votes, createdAt }: Transfer): number {
  return Math.max(createdAt, ...Object.values(votes).map(({ at }) => at));
}
