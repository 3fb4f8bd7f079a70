import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { RealHouse, RentRoom } from '#/core/records/house';

/** Opens the page on which a viewing of this house, or of one of its rooms, is booked. */
export function openBooking(house: RealHouse, agent: Agent | null | undefined, roomData?: RentRoom): void {
  const { estateGuid } = house;
  push('appointmentHouse', { appoinitmentHouse: house, estateGuid, agentGuid: agent?.guid, roomData });
}
