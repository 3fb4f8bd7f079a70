/*
 * Lists links to the demo customer's viewing screens, each with a label, a page name and its
 * parameters. The guids of viewings, entrust and demand are derived by the same helpers that name
 * the records, not looked up, so a link holds only while those helpers get the same arguments on
 * both sides.
 */
import type { Brokerage } from '../brokerage';
import { marketOf } from '../market';
import type { ScreenLink } from '../pages/html';
import { inTurn } from '../seed/chance';
import { DEMO_CUSTOMER } from '../seed/customers';
import { demoHouses } from '../seed/houses/demoHouses';
import { demoViewingGuid, entrustGuidOf } from '../seed/viewings';
import { demandGuid } from './notedDemands';

/** The demo customer's viewings as a page or a code names them. */
export function viewingLinks(brokerage: Brokerage): ScreenLink[] {
  const market = marketOf(brokerage);
  const { estateGuid, houseNo, companyGuid, tradeType } = inTurn(demoHouses(market, 1, 0), 0);
  // These go into the on-site link as plain text and are not read from that booking.
  const { name, departmentName } = inTurn(market.agents, 0);
  const onSite = demoViewingGuid('onSite');
  return [
    ['确认预约', 'appointmentConfirmation', { orderGuid: demoViewingGuid('proposed') }],
    ['确认带看', 'appointmentConfirmation', { orderGuid: demoViewingGuid('shown') }],
    ['带看委托', 'appointmentConfirmation', { type: 3, contractGuid: entrustGuidOf(demoViewingGuid('toSign')) }],
    ['现场确认', 'reservationValidation', { orderGuid: onSite, agentName: name, agentDetail: departmentName }],
    ['看房订单', 'appointmentDetail', { orderGuid: demoViewingGuid('booked') }],
    ['客源验真', 'customerHouseDetailEdit', { guid: demandGuid(DEMO_CUSTOMER, '买房') }],
    ['完善信息', 'completeInfor', {}],
    ['VIP看房', 'completeInfor', { type: 2, tradeType, houseInfo: { estateGuid, houseNo, companyGuid } }],
  ];
}
