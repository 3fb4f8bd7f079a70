/*
 * Readies the goodHouse agreement of a house and puts into effect what an owner has signed. An
 * upgrade, asked for directly or chosen with the entrustment, only stores an agreement and tells
 * her about it. Her signature reaches followOwnersSignature as a paper id, and only then is the
 * house featured or its price changed. The agreement's state in her list of contracts is worked
 * out anew at each request.
 */
import type { GoodHouseContract } from '#/core/records/owner';
import { yuanToWan } from '#/services/money';
import type { Owner } from '../../accounts/customerState';
import { recommendAgents } from '../../agents/agents';
import { refuse } from '../../api/envelope';
import { type CustomerCall, forCustomer } from '../../api/operation';
import type { Brokerage } from '../../brokerage';
import { reward } from '../../coins/earnings';
import { TASK } from '../../coins/tasks';
import { signingAddress } from '../../deals/signing/papers';
import { newGuid } from '../../guid';
import { requireAgent } from '../../market';
import { companyOfCity } from '../../seed/companies';
import { type House, PROMOTIONS } from '../../seed/houses/house';
import { saleFigures } from '../../seed/houses/offers';
import { dateText } from '../../time';
import { downReasonOf, type Entrustment } from '../entrustment';
import { changePrice, tellOwner } from '../notices';
import { entrustmentsIn, requireForSale, requireListed } from '../ownHouses';
import { allEntrustments } from '../register';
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
    if (!companyOfCity(entrustment.house.cityCode)?.switches.goodRoomSwitch) refuse('当前城市暂未开通vu好房');
    // An agreement that still waits for her signature blocks a second one too, so its paperId is
    // not replaced while she may be signing.
    if (entrustment.goodHouse) refuse('该房源已申请升级，请在“好房协议”中查看');
    const agentGuid = call.input.text('agentGuid');
    // An undefined agent lets the default of upgrade step in, which is the agent of the house.
    upgrade(call, entrustment, agentGuid ? requireAgent(call.brokerage, agentGuid) : undefined);
    return true;
  }),

  forCustomer.get('/real/ownerRealNameEntrust/mySelfContract', (call) =>
    entrustmentsIn(call).flatMap((entrustment) => contractOf(call, entrustment) ?? []),
  ),
];

/** What she has chosen with the entrustment begins as it does for whoever decides on it later. */
export function beginPromotions(owner: Owner, entrustment: Entrustment) {
  const { house, wantsGoodHouse, wantsJointSale } = entrustment;
  // The wishes are cleared before they are acted on, so a second call for the same entrustment
  // neither upgrades nor tells her again.
  Object.assign(entrustment, { wantsGoodHouse: false, wantsJointSale: false });
  if (wantsGoodHouse && !entrustment.goodHouse) upgrade(owner, entrustment);
  if (wantsJointSale)
    tellOwner(
      owner,
      house,
      `您选择了全城联卖。请在“我的”-“我的出售”中点${house.estateName}的“去推广”，选择“委托联卖”签署协议，签署后即生效。`,
    );
}

function upgrade(owner: Owner, entrustment: Entrustment, agent = entrustment.house.agent) {
  const { house } = entrustment;
  // This only prepares the agreement. The tags and the weight of the house stay as they are until
  // the paper is signed.
  entrustment.goodHouse = { paperId: newGuid(), agentGuid: agent.guid, createdAt: owner.brokerage.now() };
  reward(owner, TASK.goodRoomUpgrade, house);
  tellOwner(owner, { agent }, `${house.estateName}的vu好房协议已备好，请在“我的”-“好房协议”中签署，签署后即生效。`);
}

/** What she has promised takes effect with her signature. */
export function followOwnersSignature(brokerage: Brokerage, paperId: string) {
  // The paper id does not say whose it is, so all entrustments are searched. An id that belongs to
  // neither kind of agreement changes nothing.
  for (const entrustment of allEntrustments(brokerage)) {
    const { house, goodHouse, jointSale, terms } = entrustment;
    if (goodHouse?.paperId === paperId) feature(house);
    if (jointSale?.paperId !== paperId) continue;
    const { Price, MinPrice } = jointSale.terms;
    // The signed terms are in yuan, while the house and the owner's terms are kept in 万: 3200000
    // becomes 320. Both change inside the callback, so that changePrice surrounds the whole
    // change.
    changePrice(brokerage, entrustment, () => {
      Object.assign(house, saleFigures(yuanToWan(Price), house.buildingArea));
      terms.MinPrice = yuanToWan(MinPrice);
    });
  }
}

function contractOf(call: CustomerCall, entrustment: Entrustment): GoodHouseContract | undefined {
  const { house, goodHouse } = entrustment;
  // The list of contracts drops an undefined result, so a house without an agreement leaves no gap
  // in it.
  if (!goodHouse) return undefined;
  const isSigned = isGoodHouse(call, entrustment);
  // The signature outweighs the listing: a signed agreement stays signed after the house is taken
  // down, while an unsigned one then loses its signing address.
  const isOpen = !isSigned && !downReasonOf(entrustment);
  return {
    ContractId: goodHouse.paperId,
    ContractType: 'vu好房',
    Status: isSigned ? '已签' : isOpen ? '签约中' : '房源已下架',
    SignUrl: isOpen ? signingAddress(goodHousePaper(call, house, goodHouse), call.customer) : '',
    RelationNo: house.houseNo,
    RelationId: house.houseId,
    CreateDate: dateText(goodHouse.createdAt),
  };
}

function feature(house: House) {
  // Any other tag from PROMOTIONS gives way and the new one stands first, while ordinary tags keep
  // their order. As vuVIP is itself in PROMOTIONS, featuring a house twice does not double it.
  house.tag = ['vuVIP', ...house.tag.filter((tag) => !(tag in PROMOTIONS))];
  house.weightsType = PROMOTIONS.vuVIP;
}
