import { nimStore } from '#/core/nimStore';
import { IMAGE_ICON_URL } from '#/core/settings/config';

/** What a house's activity tag shows on its page. */
export interface ActivityInfo {
  activityTitle: { left: string; right: string[] };
  consult?: { left: string; center: { top: string; bottom: string; poster: string } };
}

interface Activity {
  subTags: string[];
  /** `entry` is the place of its texts in the city's app configuration. */
  consult?: { icon: string; entry: number };
}

const GIFT = { icon: 'app_icon_gift_bag.png', entry: 0 };
const SPECIAL_OFFER = { icon: 'app_icon_special_room.png', entry: 1 };

const ACTIVITIES = new Map<string, Activity>([
  ['必看好房', { subTags: ['户型优质', '品质小区', '店长推荐'] }],
  ['礼包房源', { subTags: ['10万家装礼包', '户型优质', '店长推荐'], consult: GIFT }],
  ['特惠好房', { subTags: ['二手津贴', '户型优质', '店长推荐'], consult: SPECIAL_OFFER }],
  ['店长推荐', { subTags: ['户型优质', '甄选好房', '随时可看'], consult: SPECIAL_OFFER }],
  ['vuVIP', { subTags: ['优质好房', '店长推荐', '专属管家'] }],
  ['省心租', { subTags: ['专属管家', '随时看房', '灵活支付'] }],
]);

export function getActivityInfo(tag = ''): ActivityInfo | undefined {
  const activity = ACTIVITIES.get(tag);
  if (!activity) return undefined;
  const activityTitle = { left: tag, right: activity.subTags };
  if (!activity.consult) return { activityTitle };

  const texts = getAppConfig()?.[activity.consult.entry];
  const center = { top: texts?.tipHeader ?? '', bottom: texts?.tipContent ?? '', poster: texts?.posterImg ?? '' };
  return { activityTitle, consult: { left: `${IMAGE_ICON_URL}/${activity.consult.icon}`, center } };
}

/** The short company name that stands beside an agent. */
export function getCompanyNameByAgent(agent: { companyName?: string } | null | undefined): string {
  const name = agent?.companyName ?? '';
  return name.includes('Halvern') ? 'Halvern房产' : name.slice(0, 4);
}

/** How the company calls itself in texts; the app's own name until the home tab has loaded it. */
export function platformName(): string {
  const { firstName, lastName } = nimStore.companyConfig;
  return firstName ? `${firstName}${lastName ?? ''}` : nimStore.appName;
}

export function getAppConfig() {
  return nimStore.appConfig;
}

export function getServiceCommitmentConfig() {
  return nimStore.serviceCommitmentConfig;
}
