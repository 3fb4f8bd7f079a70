import type { GoodHouseContract } from '#/core/records/owner';
import { recommendAgents } from '../../agents/agents';
import { refuse } from '../../api/envelope';
import { type CustomerCall, forCustomer } from '../../api/operation';
import { reward } from '../../coins/earnings';
import { TASK } from '../../coins/tasks';
import { signingAddress } from '../../deals/signing/papers';
import { newGuid } from '../../guid';
import { requireAgent } from '../../market';
import { companyOfCity } from '../../seed/companies';
import { type House, PROMOTIONS } from '../../seed/houses/house';
import { dateText } from '../../time';
import type { Entrustment } from '../entrustment';
import { tellOwner } from '../notices';
import { published, requireForSale, requireListed } from '../ownHouses';
import { goodHousePaper, isGoodHouse } from './agreements';

// Who helps an owner to sell is the staff of the shop that looks after the house.
export const promotionOperations = [
  forCustomer.get('/real/customer/verify/agents', (call) => {
    requireListed(call);
    return recommendAgents(call);
  }),

  forCustomer.get('/real/customer/goodHouse/agents', (call) =>
    requireForSale(call).goodHouse ? [] : recommendAgents(call),
  ),
  forCustomer.get('/real/customer/buyHouse/goodRoomContactAgent', (call) =>
    requireAgent(call.brokerage, (requireForSale(call).goodHouse ?? refuse('该房源还不是vu好房')).agentGuid),
  ),

  forCustomer.post('/real/customer/buyHouse/updateGoodRoom', (call) => {
    const entrustment = requireForSale(call);
    const { house } = entrustment;
    if (!companyOfCity(house.cityCode)?.switches.goodRoomSwitch) refuse('当前城市暂未开通vu好房');
    if (entrustment.goodHouse) refuse('该房源已申请升级，请在“好房协议”中查看');
    const agent = requireAgent(call.brokerage, call.input.text('agentGuid') ?? house.agent.guid);
    entrustment.goodHouse = { paperId: newGuid(), agentGuid: agent.guid, createdAt: call.brokerage.now() };
    reward(call, TASK.goodRoomUpgrade, house);
    tellOwner(call, { agent }, `${house.estateName}的vu好房协议已备好，请在“我的”-“好房协议”中签署，签署后即生效。`);
    return true;
  }),

  forCustomer.get('/real/ownerRealNameEntrust/mySelfContract', (call) =>
    published(call).flatMap((entrustment) => contractOf(call, entrustment) ?? []),
  ),
];

function contractOf(call: CustomerCall, entrustment: Entrustment): GoodHouseContract | undefined {
  const { house, goodHouse } = entrustment;
  if (!goodHouse) return undefined;
  const isSigned = isGoodHouse(call, entrustment);
  // The signing service tells nobody, so a signature is acted on when it is next looked up.
  if (isSigned && !goodHouse.seededSignature) feature(house);
  return {
    ContractId: goodHouse.paperId,
    ContractType: 'vu好房',
    Status: isSigned ? '已签' : '签约中',
    SignUrl: isSigned ? '' : signingAddress(goodHousePaper(call, house, goodHouse), call.customer),
    RelationNo: house.houseNo,
    RelationId: house.houseId,
    CreateDate: dateText(goodHouse.createdAt),
  };
}

function feature(house: House) {
  house.tag = ['vuVIP', ...house.tag.filter((tag) => !(tag in PROMOTIONS))];
  house.weightsType = PROMOTIONS.vuVIP;
}
