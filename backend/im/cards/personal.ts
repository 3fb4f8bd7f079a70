/*
 * Turns an agent's details, a project, an article or a home into content for the chat. Most cards
 * go through action(), with the visible line in data and the fields in extension; newHome alone is
 * a house message with its whole card in data.
 */
import { estateCard } from '#/im/houseMsgCard';
import { MsgData_ContentType as ContentType } from '#/im/wire/im_pb';
import { ARTICLES } from '../../seed/content/articles';
import { action } from '../contents';
import { type Card, type Matter, wantedHomes } from './matter';
import { projectOf } from './news';

// What an agent sends in their own name.

export const callRequest: Card = ({ agent }) =>
  action('申请与您电话沟通', {
    action: 'authCall',
    agentGuid: agent.guid,
    headerText: '方便电话沟通吗？',
    agentMsgData: `我是${agent.name}，想用两三分钟了解您的需求，帮您更快找到合适的房子。`,
  });

export const phoneNumber: Card = ({ agent }) => action('这是我的电话，有问题随时打给我。', { phone: agent.mobile });

export const missedCall: Card = ({ agent }) =>
  action('未接来电，点击回拨', { action: 'voice', isClick: true, mobile: agent.mobile });

export const newHome: Card = (matter) => {
  const project = projectOf(matter, 1);
  // estateCard is given the project's name as title and its totalPrices as price.
  const card = estateCard({ ...project, title: project.name, price: project.totalPrices }, matter.agent);
  return { contentType: ContentType.HOUSE, data: JSON.stringify(card) };
};

export const article: Card = (matter) => {
  const [first] = ARTICLES;
  return first && action(first.title, { ...signed(matter, '为您推荐文章'), action: 'articleView', guid: first.guid });
};

export const houseTip: Card = (matter) => {
  // wantedHomes sorts by hotCount, so this is the company's most wanted home for sale; without one
  // there is no tip.
  const [house] = wantedHomes(matter);
  if (!house) return undefined;
  const line = `${house.estateName}的${house.room}室，${house.price}万，最近看的人很多。`;
  return action(line, {
    ...signed(matter, '好房提醒'),
    action: 'HouseDetail',
    guid: house.guid,
    tradeType: house.tradeType,
  });
};

function signed({ agent }: Matter, headerAction: string) {
  return { headerAction, agentGuid: agent.guid, agentAvater: agent.avatar };
}
