import { seededGuid } from './chance';

/** The customer to try the app with. She has a history: agents, followed and viewed houses, coins. */
export const DEMO_CUSTOMER = {
  guid: seededGuid('customer', 'demo'),
  accountGuid: seededGuid('account', 'demo'),
  phone: '13800138000',
  password: process.env.DEMO_PASSWORD ?? 'corvel123',
  name: '林晓雨',
  sex: '女',
  wechatOpenId: 'wechat-own',
} as const;

/** Her counterpart in orders and deals. Otherwise he has no history. */
export const OTHER_CUSTOMER = {
  guid: seededGuid('customer', 'other'),
  accountGuid: seededGuid('account', 'other'),
  phone: '13900139000',
  password: DEMO_CUSTOMER.password,
  name: '周子航',
  sex: '男',
  wechatOpenId: 'wechat-other',
} as const;

export function isDemo(customer: { guid: string }): boolean {
  return customer.guid === DEMO_CUSTOMER.guid;
}
