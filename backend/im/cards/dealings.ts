import type { ShopOrder } from '#/core/records/order';
import { contractsOf } from '../../deals/contracts';
import { escrowsOf } from '../../deals/escrow/bank';
import { dealsOf } from '../../deals/register';
import { SHOP_KIND } from '../../orders/order';
import { shopOrderRecord } from '../../orders/shopOrders';
import { productOrdersOf } from '../../orders/store';
import { type DemoDeal, demoDealGuid } from '../../seed/deals/deals';
import { RENT } from '../../seed/houses/house';
import { timeText } from '../../time';
import { action } from '../contents';
import type { Card, Matter } from './matter';

export const estateOrder: Card = (matter) => {
  const order = latestOrder(matter, SHOP_KIND.deposit);
  if (!order) return undefined;
  const { houseTypeGuid, estateName } = order;
  return action('订单状态提醒', {
    ...orderNotice(order, matter),
    headerAction: '新房优惠订单',
    houseTypeGuid,
    estateName,
  });
};

export const houseOrder: Card = (matter) => {
  const order = latestOrder(matter, SHOP_KIND.houseProduct);
  if (!order) return undefined;
  const { houseGuid, title: houseTitle, price: housePrice, orientation } = order;
  const notice = {
    ...orderNotice(order, matter),
    headerAction: '购房礼包订单',
    houseGuid,
    houseTitle,
    housePrice,
    orientation,
  };
  return action('您的订单状态已更新', notice, 'houseOrder');
};

function latestOrder({ brokerage, customer }: Matter, kind: number): ShopOrder | undefined {
  const own = productOrdersOf(brokerage).filter(({ buyerGuid }) => buyerGuid === customer.guid);
  return own.map(shopOrderRecord).find(({ orderTypeCode }) => orderTypeCode === kind);
}

function orderNotice(order: ShopOrder, { time }: Matter) {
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
    const deal = deals.find(({ guid }) => guid === demoDealGuid(name)) ?? deals[0];
    const contract = contractsOf(matter).find(({ guid }) => guid === deal?.guid);
    if (!deal || !contract) return undefined;
    const { guid, contractId, contractNo, contractTrade, signStatusDesc } = contract;
    const notice = {
      guid,
      contractId,
      contractNo,
      contractTrade,
      type: '1',
      buyer: deal.buyer.name,
      seller: deal.seller.name,
    };
    const kind = deal.trade === RENT ? '租赁' : '买卖';
    return action(
      signStatusDesc === '已签' ? `您的${kind}合同已签署完成` : `您有一份${kind}合同待签署`,
      notice,
      'signingMsg',
    );
  };
}

export const escrowTask: Card = (matter) => {
  const [transfer] = escrowsOf(matter).flatMap(({ transfers }) => transfers);
  if (!transfer) return undefined;
  return action(`您的存管账户有一笔${transfer.amount}元的划款申请。`, {
    action: 'onlineContractFund',
    headerAction: '资金存管待办',
    fundGuid: transfer.guid,
  });
};
