import { HttpConfig } from '#/core/settings/HttpConfig';
import type { ChatSession } from '../chatRecords';

/** The accounts from which the brokerage itself writes. */
export const ImConfig = {
  CORVEL_HOUSE_ACTION: 'corvelhouseaction',
  CORVEL_ROBOT: 'corvelrobot',
  CORVEL_ESTATE_DYNAMIC: 'corvelestatedynamic',
  CORVEL_ESTATE_ACTION: 'corvelestateaction',
  CORVEL_SIGNING_ROBOT: 'corvelsigningrobot',
  CORVEL_PROPRIETOR_ROBOT: 'corvelproprietorrobot',
  CORVEL_SERVICE_ROBOT: 'corvelservicerobot',
} as const;

const SYSTEM_SESSIONS = [
  [ImConfig.CORVEL_HOUSE_ACTION, '二手房动态', 'corvelhouseaction-icon.png'],
  [ImConfig.CORVEL_ROBOT, '通知中心', 'corvelrobot.png'],
  [ImConfig.CORVEL_ESTATE_DYNAMIC, '活动通知', 'corvelestatedynamic.png'],
  [ImConfig.CORVEL_ESTATE_ACTION, '新房动态', 'corvelestateaction.png'],
  [ImConfig.CORVEL_SIGNING_ROBOT, 'Corvel交易', 'nav_icon_signing_customer.png'],
  [ImConfig.CORVEL_PROPRIETOR_ROBOT, '业主服务', 'proprietorServe.png'],
  [ImConfig.CORVEL_SERVICE_ROBOT, '服务通知', 'corvelserviceIcon.png'],
] as const;

/** The seven sessions that every customer has, top first. */
export function buildSysAccount(): ChatSession[] {
  return SYSTEM_SESSIONS.map(([account, title, icon]) => ({
    agentAvatar: `${HttpConfig.IMAGEURL}/${icon}`,
    agentAccountGuid: account,
    agentName: title,
    nickName: title,
    agentGuid: account,
    roles: 'robot',
  }));
}

export function checkRobot(peer: string | undefined): boolean {
  return !peer || peer.includes('corvel');
}
