import { contractsOf } from '../../deals/contracts';
import { seededGuid } from '../../seed/chance';
import { RENT, type Trade } from '../../seed/houses/house';
import { houseTypesOf } from '../../seed/newHomes/details';
import { timeText } from '../../time';
import { bookingsOf } from '../../viewings/bookings';
import { action } from '../contents';
import { type Card, type Matter, wantedHomes } from './matter';
import { projectOf } from './news';

export const estateOrder: Card = (matter) => {
  const project = projectOf(matter, 0);
  const [houseType] = houseTypesOf(project);
  if (!houseType) return undefined;
  const { room, hall, bathRoom, coverImage } = houseType;
  return action('订单状态提醒', {
    orderGuid: seededGuid('order', matter.customer.guid, project.guid),
    headerAction: '新房优惠订单',
    statusDesc: '已取消',
    cancelRemark: '超时未支付',
    houseTypeGuid: houseType.guid,
    estateName: project.name,
    buildingArea: `${houseType.buildingArea}㎡`,
    ...{ room, hall, bathRoom, coverImage, orderPrice: 99, quantity: 1 },
    updateTime: timeText(matter.time),
  });
};

export const houseOrder: Card = (matter) => {
  const [house] = wantedHomes(matter);
  if (!house) return undefined;
  const { room, hall, bathRoom, orientation, coverImage } = house;
  const order = {
    orderGuid: seededGuid('order', matter.customer.guid, house.guid),
    headerAction: '购房礼包订单',
    statusDesc: '已支付',
    houseGuid: house.guid,
    houseTitle: house.title,
    housePrice: Math.round((house.price ?? 0) * 10_000),
    buildingArea: `${house.buildingArea}㎡`,
    ...{ room, hall, bathRoom, orientation, coverImage, orderPrice: 199, quantity: 1 },
    updateTime: timeText(matter.time),
  };
  return action('您的订单已支付', order, 'houseOrder');
};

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

export const reservation: Card = (matter) =>
  action('预约看房', { action: 'houseReservation', header: '请确认本次看房安排', ...viewingOf(matter) });

export const viewingEntrust: Card = (matter) =>
  action('请签署看房委托', {
    action: 'houseTakeEntrust',
    header: '看房前请先签署带看委托书',
    pageType: 1,
    contractId: seededGuid('viewing entrust', matter.customer.guid),
    ...viewingOf(matter),
  });

export const ratingRequest: Card = (matter) =>
  action(
    '请为本次服务打分',
    { orderGuid: viewingOf(matter).orderGuid, type: 1, typeDesc: '带看' },
    'serviceEvaluation',
  );

/** The customer's latest booking, else a viewing that the agent proposes. */
function viewingOf(matter: Matter) {
  const [booking] = bookingsOf(matter);
  return { orderGuid: booking?.guid ?? seededGuid('viewing', matter.customer.guid), orderItemNo: booking?.orderItemNo };
}
