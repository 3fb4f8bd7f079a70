import { nimStore } from '#/core/nimStore';
import type { CashHelpRecord, CashPayoutRecord } from '#/core/records/rewards';
import { timeClock, twoDigits } from '#/services/dates';
import { dayOf } from '#/ui/row/wording';

/** Yuan. */
export const GOAL = 100;

/** By the last digit of a help's amount. */
const SLOGANS = [
  '小手抖一抖，红包天天有',
  '天天领现金，打款秒到账',
  '红包天天领，好运年年有',
  '用群发助手，现金立马有',
  '分享给好友，一起领现金',
  '邀请新用户，赚钱更轻松',
  '天天拆红包，领微信零钱',
  '邀请新用户，可以领更多',
  '分享给好友，一起领现金',
  '红包天天领，好运年年有',
];

export const sloganOf = (amount: number) => SLOGANS[Math.trunc((amount * 100) % 10)];

/** Her own opening sum stands among the helps, under her name; as long as there are no others it is the whole amount. */
export function gainLabel({ identifyName, amount = 0 }: CashHelpRecord, total: number): string {
  const isOwn = identifyName === nimStore.currentUserInfo.name || Number(amount).toFixed(2) === total.toFixed(2);
  return isOwn ? '已获得' : '帮你获得';
}

export function countdownText(expireTime: string | undefined): string {
  const [days, hours, minutes, seconds] = timeClock(expireTime).map(twoDigits);
  return `${days}天${hours}时${minutes}分${seconds}秒 后现金失效`;
}

export const payoutDay = ({ updateTime }: CashPayoutRecord) => dayOf(updateTime);

export const payoutLine = ({ friend, peopleCount }: CashPayoutRecord) =>
  `${friend ? '你的好友成功' : `邀请${peopleCount ?? 0}名好友`}获得100元现金，微信打款已到账`;
