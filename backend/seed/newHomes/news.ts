/*
 * Writes a project's news from its own figures, so that stories agree with its price, areas and
 * sales. newsOf goes round the categories in the key order of STORIES and hands each template the
 * project and the story's age within its category. Age 0 describes the present, and higher ages
 * step back from there.
 */
import type { EstateNews } from '#/core/records/newHome';
import { photo } from '../../files/addresses';
import { inTurn, seededGuid } from '../chance';
import { dayFromNow, type NewHome, SELL_STATES } from './projects';

export const NEWS_CATEGORIES = { 销售动态: 1, 价格变动: 2, 工程进度: 3, 楼盘活动: 4 };

type Category = keyof typeof NEWS_CATEGORIES;
type Story = Pick<EstateNews, 'title' | 'content' | 'imageList'>;

/** By how many yuan the price has changed with each report on it. */
export const priceStepOf = ({ serial }: NewHome) => (serial % 2 ? 100 : -100);

/**
 * Runs from the latest stage back to the earliest, because age 0 is the newest story.
 */
const BUILDING_STAGES = ['外立面已亮相', '主体结构已封顶', '主体已建至十二层', '地下室已完工'];
const EVENTS = ['样板间开放', '周末亲子市集', '园林示范区开放', '业主答谢会'];

/** `age` counts the stories of one category, from the newest. */
const STORIES: Record<Category, (project: NewHome, age: number) => Story> = {
  // Only the newest story quotes recentSales. Older ones name a release of 60 homes at age 1, 72
  // at age 2.
  销售动态: ({ name, areas, recentSales }, age) => ({
    title: age === 0 ? '主力户型在售' : '加推一批房源',
    content: `${name}建面${areas}m²户型在售，${age === 0 ? `近30天成交${recentSales}套` : `本次加推${48 + age * 12}套`}，楼层以售楼处公示为准。`,
  }),
  价格变动: (project, age) => {
    // Walks back from today's price so the reports join up. With a price of 12,000 and a step of
    // 100, age 0 tells of 11,900 to 12,000 and age 1 of 11,800 to 11,900.
    const price = project.averagePrice - age * priceStepOf(project);
    return {
      title: `均价调整为${price}元/m²`,
      content: `${project.name}参考均价由${price - priceStepOf(project)}元/m²调整为${price}元/m²，一房一价。`,
    };
  },
  工程进度: ({ name, serial }, age) => ({
    title: `1栋${inTurn(BUILDING_STAGES, age)}`,
    content: `${name}1栋${inTurn(BUILDING_STAGES, age)}，其余楼栋按计划施工。`,
    imageList: [photo('building', serial + age), photo('project', serial + age)],
  }),
  楼盘活动: ({ name, serial }, age) => ({
    title: inTurn(EVENTS, age),
    content: `${name}${inTurn(EVENTS, age)}，预约到访可享免费专车接送。`,
    imageList: [photo('living', serial + age), photo('garden', serial + age), photo('dining', serial + age)],
  }),
};

/** The newest first, spread over the days since the opening. Only a project on sale has news. */
export function newsOf(project: NewHome, now: number) {
  if (project.sellState !== SELL_STATES.在售) return [];
  const categories = Object.keys(STORIES) as Category[];
  // At least four, so each category appears.
  const count = project.traits.includes('large') ? 14 : 4 + (project.serial % 4);
  // The newest story is a day old. With five stories over 100 days they are 1, 21, 41, 61 and 81
  // days old, so none precedes the opening.
  return Array.from({ length: count }, (_, serial) => {
    const category = inTurn(categories, serial);
    return {
      ...STORIES[category](project, Math.floor(serial / categories.length)),
      guid: seededGuid('project news', project.guid, serial),
      tag: category,
      categoryName: category,
      categoryValue: NEWS_CATEGORIES[category],
      updateTime: dayFromNow(now, -1 - Math.floor((project.daysOnSale * serial) / count)),
    };
  });
}
