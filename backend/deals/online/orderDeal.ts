/*
 * Turns an order for a home into the deal and the printed terms of its contract, for sales and
 * leases alike. drawUpContract first takes the deal from dealOfOrder, then the terms from
 * termsOfOrder. House, agent and names are looked up at that moment and copied into the deal. The
 * order itself is only read here, so whatever the contract should show must be on it before.
 */
import { accountsOf } from '../../accounts/accounts';
import { legalNameOf } from '../../accounts/realName';
import type { Brokerage } from '../../brokerage';
import { findAgent, findHouse, refuseGoneHouse } from '../../market';
import type { HouseOrder } from '../../orders/order';
import { roomNoOf } from '../../owner/register';
import { seededGuid } from '../../seed/chance';
import { addressOf, type House, RENT, SALE } from '../../seed/houses/house';
import type { Deal, Person } from '../deal';

/** The owner who has no account. */
const STRANGER: Person = { name: '刘淑珍' };

export function ownerGuidOf(order: HouseOrder): string {
  return order.kind === 'sale' ? order.sellerGuid : order.ownerGuid;
}

/**
 * Has to give the same guid for the same order each time: paperOf and followSignature find the way
 * between order and paper by it alone.
 */
export function dealGuidOf(order: HouseOrder): string {
  return seededGuid('contract', order.guid);
}

/** The deal that an order becomes with its contract. */
export function dealOfOrder(brokerage: Brokerage, order: HouseOrder, contractId: number, createdAt: number): Deal {
  // A missing house is refused here, before drawUpContract adds anything to the register.
  const house = findHouse(brokerage, order.houseGuid) ?? refuseGoneHouse();
  const { cityCode, companyGuid, headCompanyGuid, companyName, estateName, room, hall } = house;
  // When the agent on the order is not found, the house's own agent takes the place.
  const agent = findAgent(brokerage, order.agentGuid) ?? house.agent;
  // Someone with an account appears under the legal name and with a guid. Without an account the
  // guid stays absent, so the deal ties that side to no customer.
  const person = (guid: string): Person => {
    const customer = accountsOf(brokerage).find((one) => one.guid === guid);
    return customer ? { name: legalNameOf({ brokerage, customer }), customerGuid: guid } : STRANGER;
  };
  // The price of a sale stays in 万, as dealPrice holds it; only a sale has an earnest.
  return {
    ...{ cityCode, companyGuid, headCompanyGuid, companyName, contractId, createdAt },
    guid: dealGuidOf(order),
    trade: order.kind === 'sale' ? SALE : RENT,
    houseName: order.isCotenancy ? `${estateName} 合租单间` : `${estateName} ${room}室${hall}厅`,
    address: wholeAddressOf(brokerage, order, house),
    cover: order.houseCoverImage ?? house.coverImage,
    price: Number(order.kind === 'sale' ? order.dealPrice : order.rentPrice),
    agencyFee: order.agencyFee,
    earnest: order.kind === 'sale' ? order.payPrice : undefined,
    buyer: person(order.buyerGuid),
    seller: person(ownerGuidOf(order)),
    agent: { Name: agent.name, Mobile: agent.mobile },
  };
}

/** In full, as its owner has confirmed it for a sale, else as the brokerage knows it. */
function wholeAddressOf(brokerage: Brokerage, { aliasName }: HouseOrder, house: House): string {
  // An alias that merely repeats the plain address adds nothing, so the room number is still
  // appended. A different alias is taken as it stands, without the number.
  const address = addressOf(house);
  return aliasName && aliasName !== address ? aliasName : `${address}${roomNoOf(brokerage, house)}`;
}

/** What the contract takes over from the order. */
export function termsOfOrder(order: HouseOrder): [string, string][] {
  const terms =
    order.kind === 'sale'
      ? {
          建筑面积: `${order.square}㎡`,
          付款方式: order.payWay,
          税费承担: order.tax,
          定金: `${order.payPrice}元，已由诚意金转入，抵作房款`,
        }
      : {
          租房方式: order.rentHouseWay,
          付款方式: order.payWay,
          押金: `${order.cashPledge}元`,
          租期: `${order.month}个月，自${order.renews ? `上一份租约到期（${order.houseStartTime}）` : '双方签署完成'}之日起`,
          ...(order.isCotenancy && { 房间: order.houseTitle }),
        };
  // The terms keep the order in which they are written above. A missing value, such as a lease
  // without payWay, becomes an empty text, so its label stays.
  return Object.entries(terms).map(([label, value = '']) => [label, value]);
}
