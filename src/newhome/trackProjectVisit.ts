import type { VisitLog } from '#/core/records/logs';
import type { ScreenVisit } from '#/core/screen';
import { trackVisit, type VisitTimer } from '#/ui/visitTimer';

const NEW_HOME_ACTION = 4;
const NEW_HOME_KIND = 3;

/** Tells the brokerage how long a project or a house type is looked at. */
export function trackProjectVisit(visit: ScreenVisit, guid: string, facts: VisitLog): VisitTimer {
  const record = { ...facts, actionType: NEW_HOME_ACTION, hour: new Date().getHours(), totalTime: '0', deep: 0 };
  return trackVisit(visit, guid, record, NEW_HOME_KIND);
}
