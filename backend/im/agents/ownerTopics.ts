import { CONFIRM, downReasonOf } from '../../owner/entrustment';
import { entrustmentsOf } from '../../owner/register';
import { type Talk, withMatter } from './talk';
import type { Answer } from './topics';

const CHANGES = /^(?!.*(?:看房|预约|带看)).*(?<![不别没])改(?![天善造])/;
/** Nothing else can be meant. */
const MEANS_HER_HOME = /^(?:[你您]好[，,\s]*)?我?[想要](?:再修改(?:一[次下])?[吧。！!]*$|降价(?![的时]))/;

/**
 * An owner can edit her home's record once. For another time she asks the agent who looks after it. "价格能改吗" about
 * somebody else's home is no such wish.
 */
export function answerOwner(words: string, talk: Talk): Answer | undefined {
  const isWish = MEANS_HER_HOME.test(words) || (CHANGES.test(words) && /价|租金|信息|房源/.test(words));
  if (!isWish) return undefined;
  const own = withMatter(talk, entrustmentsOf) ?? [];
  const isOwn = !talk.house || own.some(({ house }) => house.guid === talk.house?.guid);
  const homes = own.filter((one) => one.house.agent.guid === talk.agent.guid && !downReasonOf(one));
  if (homes.length === 0 || (!isOwn && /(?:价|租金).*[吗么?？]/.test(words))) return undefined;
  for (const home of homes) {
    home.canEdit = true;
    if (home.confirmStatus === CONFIRM.expired) home.confirmStatus = CONFIRM.waiting;
  }
  return '好的，您的房源可以再修改一次了。在“我的”里点“修改房屋信息”，改好后提交就行。';
}
