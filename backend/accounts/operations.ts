/*
 * Joins the four groups of account operations into one list; a new group has to be added here too.
 */
import type { Operation } from '../api/operation';
import { loginOperations } from './login';
import { profileOperations } from './profile';
import { realNameOperations } from './realName';
import { wechatLoginOperations } from './wechatLogin';

export const operations: Operation[] = [
  ...loginOperations,
  ...wechatLoginOperations,
  ...profileOperations,
  ...realNameOperations,
];
