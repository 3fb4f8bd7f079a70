/*
 * Writes the cards about a customer's shop orders, contracts and escrow payments. A card such as
 * estateOrder looks up the customer's own record and passes it to a builder like orderCard or
 * contractCard, which turns the record into message content. The builders are exported too, so a
 * caller that already holds the record can skip the lookup. Where no record is found, undefined is
 * handed back and there is no card.
 */
import type { ShopOrder } from '#/core/records/order';
import { wanToYuan } from '#/services/money';
import type { Owner } from '../../accounts/customerState';
import { contractsOf } from '../../deals/contracts';
import type { Deal } from '../../deals/deal';
import { escrowsOf } from '../../deals/escrow/bank';
import type { Transfer } from '../../deals/escrow/transfer';
import { dealsOf } from '../../deals/register';
import { type ProductOrder, SHOP_KIND } from '../../orders/order';
import { shopOrderRecord } from '../../orders/shopOrders';
import { productOrdersOf } from '../../orders/store';
import { type DemoDeal, demoDealGuid } from '../../seed/deals/deals';
import { RENT } from '../../seed/houses/house';
import { timeText } from '../../time';
import { action, type Content } from '../contents';
import type { Card, Matter } from './matter';

export const estateOrder: Card = (matter) => latestOrder(matter, SHOP_KIND.deposit);
export const houseOrder: Card = (matter) => latestOrder(matter, SHOP_KIND.houseProduct);

/**
 * Takes the first match, so this is the latest order only as long as productOrdersOf lists the
 * newest first.
 */
function latestOrder({ brokerage, customer, time }: Matter, kind: number) {
  const order = productOrdersOf(brokerage).find(
    ({ buyerGuid, orderTypeCode }) => buyerGuid === customer.guid && orderTypeCode === kind,
  );
  return order && orderCard(order, time);
}

/** Its title names the kind of order. */
export function orderCard(order: ProductOrder, time: number, cancelRemark = order.cancelRemark): Content {
  // A remark passed by the caller replaces the order's own on the card alone; the order is not
  // changed.
  const record = { ...shopOrderRecord(order), cancelRemark };
  const { houseTypeGuid, estateName, houseGuid, title: houseTitle, orientation } = record;
  const isEarnest = [SHOP_KIND.houseEarnest, SHOP_KIND.houseTypeEarnest].some((kind) => kind === order.orderTypeCode);
  const notice = orderNotice(record, time);
  if (houseTypeGuid) {
    const headerAction = isEarnest ? '新房诚意金订单' : '新房优惠订单';
    return action('订单状态提醒', { ...notice, headerAction, houseTypeGuid, estateName });
  }
  const headerAction = isEarnest ? '二手房诚意金订单' : '购房礼包订单';
  // An earnest order's price is converted from wan to yuan, a missing one counting as 0; the other
  // kind goes out as recorded.
  const housePrice = isEarnest ? wanToYuan(record.price ?? 0) : record.price;
  const home = { houseGuid, houseTitle, housePrice, orientation };
  return action('您的订单状态已更新', { ...notice, headerAction, ...home }, 'houseOrder');
}

/**
 * orderPrice is the deposit, not the price of the home, and updateTime is when the card is
 * written.
 */
function orderNotice(order: ShopOrder, time: number) {
  const { orderGuid, statusDesc, cancelRemark, room, hall, bathRoom, coverImage, quantity } = order;
  return {
    ...{ orderGuid, statusDesc, cancelRemark, room, hall, bathRoom, coverImage, quantity },
    buildingArea: `${order.buildingArea}㎡`,
    orderPrice: order.deposit,
    updateTime: timeText(time),
  };
}

/** About the demo customer's deal of that name; for anybody else, about their latest. */
export function signing(name: DemoDeal): Card {
  return (matter) => {
    const deals = dealsOf(matter);
    // The fallback ignores the name: a customer with neither demo deal gets the same card from
    // signing('toSign') and signing('leased').
    const deal = deals.find(({ guid }) => guid === demoDealGuid(name)) ?? deals[0];
    return deal && contractCard(matter, deal);
  };
}

export function contractCard(party: Owner, deal: Deal): Content | undefined {
  const contract = contractsOf(party).find(({ guid }) => guid === deal.guid);
  if (!contract) return undefined;
  const { guid, contractId, contractNo, contractTrade, signStatusDesc } = contract;
  const notice = { guid, contractId, contractNo, contractTrade, type: '1' };
  const kind = deal.trade === RENT ? '租赁' : '买卖';
  // Only the exact status 已签 reads as completed; with any other the card says that the contract
  // waits to be signed.
  return action(
    signStatusDesc === '已签' ? `您的${kind}合同已签署完成` : `您有一份${kind}合同待签署`,
    { ...notice, buyer: deal.buyer.name, seller: deal.seller.name },
    'signingMsg',
  );
}

export const escrowTask: Card = (matter) => {
  // Flattens the transfers of all escrows and takes the first, so an escrow without transfers is
  // passed over.
  const [transfer] = escrowsOf(matter).flatMap(({ transfers }) => transfers);
  return transfer && transferCard(transfer);
};

export function transferCard({ guid, amount }: Transfer): Content {
  const notice = { action: 'onlineContractFund', headerAction: '资金存管待办', fundGuid: guid };
  return action(`您的存管账户有一笔${amount}元的划款申请。`, notice);
}
