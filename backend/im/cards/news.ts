/*
 * Writes the cards about new-home projects and the rankings of estates and homes. The matter
 * narrows what they draw on: the customer's follows choose the project for estateNews, while the
 * agent's company limits the activity, the deal ranking and the lists built on wantedHomes.
 * Figures are read when the card is written, and the content keeps them as JSON text, so a card
 * already sent does not follow later changes.
 */
import { estatePhotos } from '../../files/addresses';
import { highestFirst } from '../../lists';
import { marketOf } from '../../market';
import { followedProjects } from '../../newHomes/follows';
import { mostViewed } from '../../newHomes/rankings';
import { inTurn } from '../../seed/chance';
import { companyOfCity } from '../../seed/companies';
import type { House } from '../../seed/houses/house';
import { priceStepOf } from '../../seed/newHomes/news';
import { NEW_HOMES, type NewHome } from '../../seed/newHomes/projects';
import { timeText } from '../../time';
import { action } from '../contents';
import { type Card, type Matter, wantedHomes } from './matter';

const isOnSale = ({ sellStateDesc }: NewHome) => sellStateDesc === '在售';

/** What each says, and of which projects it is true. */
const NEWS: Record<string, [header: string, price: string, isTrueOf: (project: NewHome) => boolean]> = {
  在售: ['新盘开售', '首批房源今日开放认购', isOnSale],
  降价: ['您关注的楼盘降价了', '均价下调100元/㎡', (project) => isOnSale(project) && priceStepOf(project) < 0],
  涨价: ['您关注的楼盘调价了', '均价上调100元/㎡', (project) => isOnSale(project) && priceStepOf(project) > 0],
  售罄: ['您关注的楼盘已售罄', '本期房源已全部售出', ({ sellStateDesc }) => sellStateDesc === '售罄'],
};

export function estateNews(estateAction: string): Card {
  return (matter) => {
    // An action missing from NEWS has no header or price line and falls back to projects on sale.
    // Otherwise the row decides: a followed project on sale with a price step of -1 fits 降价 but
    // not 涨价, and a step of 0 fits neither.
    const [headerAction, priceAction, isTrueOf = isOnSale] = NEWS[estateAction] ?? [];
    const project = followedProjects(matter).find(isTrueOf);
    if (!project) return undefined;
    return action(estateAction === '在售' ? '新房动态' : '关注的新房动态', {
      ...{ estateAction, headerAction, priceAction },
      estateGuid: project.guid,
      name: project.name,
      coverImage: project.coverImage,
      geographicAreaName: project.regionDesc,
      buildingArea: `建面${project.areas}㎡`,
      totalPrices: project.totalPrices,
      averagePrice: project.averagePrice,
      updateTime: timeText(matter.time),
    });
  };
}

export const estateActivity: Card = (matter) => {
  const { guid, name } = projectOf(matter, 0);
  // images is JSON text inside an extension that action() stringifies again, so its reader has to
  // parse twice.
  return action('新房活动通知', {
    estateGuid: guid,
    title: `${name}样板间开放`,
    tag: '到访有礼',
    content: '本周六、周日实景样板间开放，提前预约可享专车接送，当天认购再减2万元。',
    images: JSON.stringify(estatePhotos(3, 3)),
    updateTime: timeText(matter.time),
  });
};

export const newEstateReport: Card = () =>
  action('本周开盘、加推和特价的楼盘都整理好了，三分钟看懂新房行情。', {
    action: 'newEstateWeekReport',
    header: '新房周报已更新',
    type: 1,
  });

export const dealRanking: Card = ({ brokerage, agent }) => {
  // filter makes a new array, so the sort leaves the market's own list of estates in its order. A
  // company with two estates gets a ranking of two, and one with none still gets a card, with an
  // empty list.
  const houseData = marketOf(brokerage)
    .estates.filter(({ companyGuid }) => companyGuid === agent.companyGuid)
    .sort((a, b) => b.dealCount - a.dealCount)
    .slice(0, 3)
    .map(({ name, coverImage, area2, area3, estateUsage, completeYear, saleCount, rentCount, price }) => ({
      ...{ name, coverImage, area2, area3, estateUsage, completeYear, saleCount, rentCount, price },
    }));
  return action('本周成交小区榜', { houseData }, 'hotSellEstateWeekReport');
};

/**
 * The card takes a list even though it shows one home, hence slice and not an index.
 */
export const viewingReport: Card = (matter) =>
  action(
    '本周大家都在看这些房',
    { type: 1, houseData: mostViewed(matter.brokerage, wantedHomes(matter)).slice(0, 1).map(ranked) },
    'buyerAllWatch',
  );

export const newListingRanking: Card = (matter) => {
  const newest = highestFirst(wantedHomes(matter), ({ onSaleTime }) => onSaleTime);
  // Without a company for the city this is undefined, and JSON.stringify then leaves the key out
  // of the card.
  const city = companyOfCity(matter.agent.cityCode)?.city.name;
  return action('热门新上房源榜', { city, houseData: newest.slice(0, 3).map(ranked) }, 'hotNewRankTopHouse');
};

/**
 * The turn chooses among the company's projects: estateActivity asks for turn 0 and the newHome
 * card for turn 1, so the two need not advertise the same one.
 */
export function projectOf({ agent }: Matter, turn: number): NewHome {
  return inTurn(
    NEW_HOMES.filter(({ companyGuid }) => companyGuid === agent.companyGuid),
    turn,
  );
}

/**
 * Copies only the listed fields, which keeps the rest of the house, its agent included, out of the
 * message.
 */
function ranked(house: House) {
  const { title, coverImage, area2, area3, estateName, room, hall, orientation, tag, price, unitPrice } = house;
  const floors = { currentFloor: house.currentFloor, totalFloor: house.totalFloor };
  return { title, coverImage, area2, area3, estateName, room, hall, orientation, tag, price, unitPrice, ...floors };
}
