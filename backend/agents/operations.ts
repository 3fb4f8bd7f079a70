/*
 * Joins the operation lists of the agent modules into one. An operation added to one of those
 * lists comes along by itself, while a new list has to be spread in here.
 */
import type { Operation } from '../api/operation';
import { agentOperations } from './agents';
import { bindingOperations } from './bindings';
import { chatCommentOperations } from './chatComments';
import { contactOperations } from './contacts';
import { agentFollowOperations } from './follows';
import { referralOperations } from './referrals';
import { serviceCommentOperations } from './serviceComments';
import { shopOperations } from './shops';

export const operations: Operation[] = [
  ...agentOperations,
  ...bindingOperations,
  ...contactOperations,
  ...agentFollowOperations,
  ...shopOperations,
  ...serviceCommentOperations,
  ...chatCommentOperations,
  ...referralOperations,
];
