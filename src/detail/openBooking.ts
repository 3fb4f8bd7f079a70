import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { RealHouse } from '#/core/records/house';

/** Opens the page on which a viewing of this house is booked. */
export function openBooking(house: RealHouse, agent: Agent | null | undefined): void {
  push('appointmentHouse', { appoinitmentHouse: house, estateGuid: house.estateGuid, agentGuid: agent?.guid });
}
