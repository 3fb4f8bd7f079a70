import { customerState } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { forCustomer } from '../api/operation';
import { newGuid } from '../guid';
import { findAgent, requireHouse } from '../market';

/** A tour by voice, of a house or of a new-home project. */
interface VrViewing {
  guid: string;
  houseGuid?: string;
  estateGuid?: string;
  agentGuid?: string;
  at: number;
}

/** The latest first. */
const vrViewingsOf = customerState('vrViewings', (): VrViewing[] => []);

export const vrViewingOperations = [
  forCustomer.post('/wechat/vrTakeLook', (call) => {
    const { brokerage, input } = call;
    const [houseGuid, estateGuid] = [input.text('houseGuid'), input.text('estateGuid')];
    if (!houseGuid && !estateGuid) refuse('请选择房源或楼盘', 400);
    const house = houseGuid ? requireHouse(brokerage, houseGuid) : undefined;
    const agent = findAgent(brokerage, input.text('agentGuid')) ?? house?.agent;
    const viewing = { guid: newGuid(), houseGuid, estateGuid, agentGuid: agent?.guid, at: brokerage.now() };
    vrViewingsOf(call).unshift(viewing);
    return viewing.guid;
  }),
];
