/*
 * Builds the rows for coins, cards, posters and red packets.
 */
import { activitiesOf } from '../../backend/coins/activities';
import { found, type Openings, type Scene } from './scene';

export function openings({ brokerage, forSale }: Scene): Openings {
  // The first activity gives both its own guid and its agent's, so `agentHouseList` opens with a
  // pair that belongs together.
  const activity = found(activitiesOf(brokerage)[0]);
  return {
    welfareAllowance: ['我的找房卡', { isShowTask: true }],
    myCoin: ['总资产'],
    myCoinUse: ['立即置顶'],
    coinQuestion: ['置顶一天是多长时间'],
    houseSetToTop: ['￥260', { house: forSale }],
    scannerScreen: ['将二维码放入框内', { localScan: true }],
    posterHouse: ['录入好友推广码', { type: 1 }],
    pinDuoDuoHome: ['阿敏'],
    pinDuoDuoHelp: ['继续领现金', { content: '感谢助力' }],
    redBagHouse: ['兑换需先分享'],
    agentHouseList: ['红包房源', { agentGuid: activity.agent.guid, activityGuid: activity.guid }],
  };
}
