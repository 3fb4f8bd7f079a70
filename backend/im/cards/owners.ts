/*
 * Writes the cards for a customer who owns a house, has noted a demand or earns rewards. The house
 * cards are made by aboutOwnHouse, which picks the house and calls the writer given to it, so the
 * writers can count on having one. The reward cards are fixed texts that need nothing from the
 * matter.
 */
import { tileIcon } from '../../files/addresses';
import { backOfficeHouse } from '../../owner/backOffice';
import { ownHouses } from '../../owner/ownHouses';
import type { House } from '../../seed/houses/house';
import { notedDemands } from '../../viewings/notedDemands';
import { action, type Content } from '../contents';
import type { Card } from './matter';

export const tourShot = aboutOwnHouse((house) =>
  action(
    '您的房源VR已拍摄完成，买家可以在线看房了。',
    { Type: 3, DetailData: backOfficeHouse(house) },
    'ownerServiceMsg',
  ),
);

export const tourNotPublished = aboutOwnHouse((house) => {
  // JSON.stringify drops a key whose value is undefined, so this card arrives without the
  // HouseGuid that tourShot carries.
  const DetailData = { ...backOfficeHouse(house), HouseGuid: undefined };
  return action('VR已拍摄完成，房源发布后即可查看。', { Type: 3, DetailData }, 'ownerServiceMsg');
});

export const keyDeposited = aboutOwnHouse((house) => {
  const line = `钥匙已由${house.agent.name}存入门店，每次借用都会登记。`;
  return action(line, { Type: 4, DetailData: backOfficeHouse(house) }, 'ownerServiceMsg');
});

export const listingTask = aboutOwnHouse((house) =>
  action('请核对您的房源信息', { Type: 2, DetailData: backOfficeHouse(house) }, 'houseResourceMsg'),
);

export const certificateTask = aboutOwnHouse((house) =>
  action('请上传房屋产权证', { Type: 1, DetailData: backOfficeHouse(house) }, 'houseResourceMsg'),
);

/**
 * The agent is split off here so that only the rest of the house goes into the card.
 */
export const viewingFeedback = aboutOwnHouse(({ agent: _, ...house }) =>
  action('您的房源有新带看', {
    action: 'takeLookFeedback',
    house,
    customersBargain: '3万',
    customersSatisfaction: '采光好',
    customersDissatisfaction: '厨房偏小',
    agentAppraisingHouse: '有意向复看',
  }),
);

export function demandTask(trade: '买房' | '租房'): Card {
  return (matter) => {
    const demand = notedDemands(matter).find(({ Trade }) => Trade === trade);
    // The card reads the price from the fields of the first payment.
    const prices = { FirstPayMin: demand?.PriceMin, FirstPayMax: demand?.PriceMax };
    // A customer without such a demand still gets a card: these fields are then undefined and fall
    // out of the JSON, leaving the agent's mobile.
    const stated = { ...prices, CustomerId: demand?.SId, Usage: demand?.PropertyUsage };
    const DetailData = { ...demand, ...stated, AgentMobile: matter.agent.mobile };
    return action(`请确认您的${trade}需求`, { DetailData }, 'customerResourceMsg');
  };
}

export const coinsEarned: Card = () =>
  action(
    '您完成了“每日签到”任务，Corvel币已到账，可用来置顶房源。',
    { type: 3, headerMsg: 'Corvel币到账提醒', headerRightImg: tileIcon('coin-2', 'gold') },
    'serviceInform',
  );

export const allowanceTasks: Card = () =>
  action('本周的福利任务已更新，完成后可领取购房津贴。', { type: 4, headerMsg: '福利津贴提醒' }, 'serviceInform');

/**
 * Called while the module loads, above its own place in the file. That works because function
 * declarations are hoisted; as a const arrow it would throw.
 */
function aboutOwnHouse(write: (house: House) => Content): Card {
  return (matter) => ownHouses(matter).slice(0, 1).map(write)[0];
}
