import type { ShopOrder } from '#/core/records/order';
import { contractsOf } from '../../deals/contracts';
import { SHOP_KIND } from '../../orders/order';
import { shopOrderRecord } from '../../orders/shopOrders';
import { productOrdersOf } from '../../orders/store';
import { seededGuid } from '../../seed/chance';
import { RENT, type Trade } from '../../seed/houses/house';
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

export function signing(trade: Trade): Card {
  return (matter) => {
    const contract = contractsOf(matter).find(({ contractTrade }) => contractTrade === trade);
    if (!contract) return undefined;
    const { guid, contractId, contractTrade } = contract;
    const isLease = trade === RENT;
    const notice = {
      ...{ guid, contractId, contractTrade, type: '1' },
      contractNo: `${isLease ? 'ZL' : 'MM'}${contractId}`,
      buyer: matter.customer.name,
      seller: isLease ? '何秀兰' : '王建国',
    };
    return action(isLease ? '您的租赁合同已签署完成' : '您有一份买卖合同待签署', notice, 'signingMsg');
  };
}

export const escrowTask: Card = (matter) =>
  action('您的资金存管账户已开通，请核对存管协议。', {
    action: 'onlineContractFund',
    headerAction: '资金存管待办',
    fundGuid: seededGuid('escrow task', matter.customer.guid),
  });
