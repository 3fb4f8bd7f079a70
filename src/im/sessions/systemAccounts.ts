/*
 * Supplies the session list with its fixed rows for the brokerage's accounts, and tells such an
 * account from a person by its guid alone. ImConfig holds guids and pictures, SYSTEM_SESSIONS
 * joins them with titles, and buildSysAccount turns that table into sessions. Picture addresses
 * and titles are put together once, when the module loads.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { brand } from '#/platform/brand';
import type { ChatSession } from '../chatRecords';

const icon = (file: string) => `${HttpConfig.IMAGEURL}/${file}`;

/** The accounts from which the brokerage itself writes, and their pictures. */
export const ImConfig = {
  CORVEL_HOUSE_ACTION: 'corvelhouseaction',
  CORVEL_ROBOT: 'corvelrobot',
  CORVEL_ESTATE_DYNAMIC: 'corvelestatedynamic',
  CORVEL_ESTATE_ACTION: 'corvelestateaction',
  CORVEL_SIGNING_ROBOT: 'corvelsigningrobot',
  CORVEL_PROPRIETOR_ROBOT: 'corvelproprietorrobot',
  CORVEL_SERVICE_ROBOT: 'corvelservicerobot',

  corvelhouseactionIcon: icon('corvelhouseaction-icon.png'),
  corvelrobotIcon: icon('corvelrobot.png'),
  corvelestatedynamicIcon: icon('corvelestatedynamic.png'),
  corvelestateactionIcon: icon('corvelestateaction.png'),
  corvelsigningrobotIcon: icon('nav_icon_signing_customer.png'),
  corvelproprietorIcon: icon('proprietorServe.png'),
  corvelserviceIcon: icon('corvelserviceIcon.png'),
} as const;

/**
 * The order here is the order of the rows.
 */
const SYSTEM_SESSIONS = [
  [ImConfig.CORVEL_HOUSE_ACTION, '二手房动态', ImConfig.corvelhouseactionIcon],
  [ImConfig.CORVEL_ROBOT, '通知中心', ImConfig.corvelrobotIcon],
  [ImConfig.CORVEL_ESTATE_DYNAMIC, '活动通知', ImConfig.corvelestatedynamicIcon],
  [ImConfig.CORVEL_ESTATE_ACTION, '新房动态', ImConfig.corvelestateactionIcon],
  [ImConfig.CORVEL_SIGNING_ROBOT, `${brand()}交易`, ImConfig.corvelsigningrobotIcon],
  [ImConfig.CORVEL_PROPRIETOR_ROBOT, '业主服务', ImConfig.corvelproprietorIcon],
  [ImConfig.CORVEL_SERVICE_ROBOT, '服务通知', ImConfig.corvelserviceIcon],
] as const;

/** The seven sessions that every customer has, top first. */
export function buildSysAccount(): ChatSession[] {
  // Builds new objects at each call, so changing one list leaves another untouched.
  return SYSTEM_SESSIONS.map(([account, title, agentAvatar]) => ({
    agentAvatar,
    agentAccountGuid: account,
    agentName: title,
    nickName: title,
    agentGuid: account,
    roles: 'robot',
  }));
}

/**
 * Matches by substring and not against ImConfig, so an unlisted account with 'corvel' in its guid
 * also counts. A missing or empty peer counts as a robot too.
 */
export function checkRobot(peer: string | undefined): boolean {
  return !peer || peer.includes('corvel');
}
