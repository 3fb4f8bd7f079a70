/*
 * Starts both records of a house view and ties them to the screen visit. `startViewTimer` checks
 * once a second, at most ten times, until house, estate and agent have their guids, and then goes
 * on to `startViewLoggers`. That one creates the history logger, has it cleared when the visit
 * ends, and passes the agent's record to `trackVisit`.
 */
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { Estate } from '#/core/records/estate';
import type { RealHouse } from '#/core/records/house';
import type { VisitLog } from '#/core/records/logs';
import type { ScreenVisit } from '#/core/screen';
import { isDev } from '#/core/settings/editions';
import { TYPE_HOSUE, trackVisit } from '#/ui/visitTimer';
import { HouseViewLogger } from './HouseViewLogger';
import { whenKnown } from './whenKnown';

const HOUSE_VISIT = 5;

interface View {
  house: RealHouse;
  estate: Estate;
  agent: Agent | null;
  tradeType: number;
}

/** Logs a customer's view twice, as the brokerage keeps it: in their own history, and as a visit for the agent. */
export function startViewTimer(visit: ScreenVisit, view: View): void {
  // Checked once, before the wait begins, and not again when the guids are there.
  if (!nimStore.currentUserInfo.guid || isDev()) return;
  const { house, estate, agent } = view;
  whenKnown(
    visit,
    { everyMs: 1000, checks: 10 },
    () => (house.guid && estate.guid && agent?.guid ? agent : undefined),
    (known) => startViewLoggers(visit, { ...view, agent: known }),
  );
}

/** The same at once, for a page that has done its own waiting. */
export function startViewLoggers(visit: ScreenVisit, view: View & { agent: Agent }): void {
  const { house, estate, agent, tradeType } = view;
  const logger = new HouseViewLogger(house, estate, nimStore.currentUserInfo, agent, tradeType);
  visit.onEnd(() => logger.clear());
  trackVisit(visit, house.guid ?? '', houseVisit(view), TYPE_HOSUE);
}

/**
 * The house is spread first, so that the fields listed after it win over its own, as `useArea`
 * does.
 */
function houseVisit({ house, agent, tradeType }: View): VisitLog {
  return {
    ...house,
    actionType: HOUSE_VISIT,
    agentGuid: agent?.guid,
    hour: new Date().getHours(),
    houseGuid: house.guid,
    houseTitle: house.title,
    totalTime: '0',
    tradeType,
    useArea: house.buildingArea,
    houseImageUrl: house.coverImage,
    deep: 1,
  };
}
