/*
 * Ties a new customer to the one whose promotion code she entered, and pays the inviter. The guid
 * of the inviter is the only state, and its presence is what makes a customer invited.
 */
import { type Account, accountsOf, invitedCodeOf } from '../accounts/accounts';
import { customerState, type Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import type { Brokerage } from '../brokerage';
import { reward } from './earnings';
import { TASK } from './tasks';

const invitationOf = customerState('invitation', (): { inviterGuid?: string } => ({}));

/** The customer whose promotion code this is. */
export function inviterOfCode(brokerage: Brokerage, code: string | undefined): Account | undefined {
  return accountsOf(brokerage).find((account) => invitedCodeOf(account) === code);
}

export const isInvited = (customer: Owner) => !!invitationOf(customer).inviterGuid;

/** A customer is invited once, and whoever invited her earns the coins. */
export function acceptInvitation(friend: Owner, inviter: Account): void {
  if (inviter.guid === friend.customer.guid) refuse('不能填写自己的推广码');
  if (isInvited(friend)) refuse('您已填写过好友的推广码');
  // Kept whatever reward answers: an inviter who has used up her paid times earns nothing, but the
  // friend still counts as invited.
  invitationOf(friend).inviterGuid = inviter.guid;
  reward({ brokerage: friend.brokerage, customer: inviter }, TASK.inviteFriend, {});
}
