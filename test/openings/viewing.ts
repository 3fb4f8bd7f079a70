/*
 * Builds the rows for appointments, viewings and noted demands. Each viewing is named by its stage
 * through `demoViewingGuid`, so a screen opens on a viewing at the stage whose text it expects.
 */
import { DEMO_CUSTOMER } from '../../backend/seed/customers';
import { demoViewingGuid } from '../../backend/seed/viewings';
import { demandGuid } from '../../backend/viewings/notedDemands';
import type { Openings, Scene } from './scene';

export function openings({ forSale, agent }: Scene): Openings {
  // The estate is taken from the house itself, so the appointment names a matching pair.
  const { estateGuid } = forSale;
  return {
    appointmentHouse: ['房源加载完毕', { appoinitmentHouse: forSale, estateGuid, agentGuid: agent.guid }],
    houseMange: ['带您看房'],
    houseScheduleDetail: ['带看完成时间', { orderGuid: demoViewingGuid('finished') }],
    appointmentDetail: ['处理中', { orderGuid: demoViewingGuid('booked') }],
    appointmentConfirmation: ['确认预约', { orderGuid: demoViewingGuid('proposed') }],
    reservationValidation: ['朝向/', { orderGuid: demoViewingGuid('onSite'), agentName: agent.name }],
    reservationComment: ['2套', { orderGuid: demoViewingGuid('finished'), agentName: agent.name, prpCount: 2 }],
    completeInfor: ['立享4项特权', { type: 1 }],
    customerHouseDetailEdit: ['购房需求确认', { guid: demandGuid(DEMO_CUSTOMER, '买房') }],
  };
}
