import type { RealHouse } from '#/core/records/house';

/** With what the page of a house opens where sharing it earns a red envelope; with nothing where no activity runs. */
export function redEnvelopeOf({ activityHouse, activityHouseGuid }: RealHouse) {
  return activityHouse ? { acitvityGuid: activityHouseGuid, activityShare: true } : {};
}
