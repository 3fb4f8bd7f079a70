/*
 * Builds the blocks of a company's home and rent pages, from carousels down to single cards. Each
 * item names the page it opens and carries that page's parameters as JSON text, so a slide or
 * theme is in effect a link to a filtered list. The company decides the city's name and the new
 * projects; the rest is the same for all of them.
 */
import type { LayoutBlock, LayoutItem } from '#/core/records/layout';
import { type Banner, banner, photo } from '../files/addresses';
import { lowestFirst } from '../lists';
import type { Company } from './companies';
import { NEW_HOMES, type NewHome } from './newHomes';

const HOME_TAB = 1;
const RENT_HOME = 4;

/** The blocks that a company has arranged for each page, by the page's `type`. */
export function layoutsOf(company: Company): Record<number, LayoutBlock[]> {
  const { city } = company;
  return {
    [HOME_TAB]: [
      carousel([
        slide(
          { title: `在${city.name}安个家`, subtitle: '真房源，天天上新', tint: 'purple', art: 'house-with-garden' },
          'sellHouseList',
        ),
        slide(
          { title: 'VR看房', subtitle: '不出门，先把每个房间走一遍', tint: 'blue', art: 'goggles' },
          'sellHouseList',
          { defaultTags: ['VR'] },
        ),
        slide({ title: '省心租', subtitle: '押一付一，拎包入住', tint: 'teal', art: 'key' }, 'rentHouseList', {
          defaultTags: ['省心租'],
        }),
      ]),
      projectTabs(company),
      {
        layout: 'homeThemes',
        category: [
          {
            name: '主题找房',
            layout: 'hengpai3',
            items: [
              theme('新上好房', '本周刚挂牌', photo('living', 2), { defaultSort: 1 }),
              theme('业主急售', '价格好商量', photo('bedroom', 4), { defaultTags: ['急售'] }),
              theme('随时看房', '钥匙在门店', photo('dining', 1), { defaultTags: ['随时看房'] }),
            ],
          },
        ],
      },
    ],
    [RENT_HOME]: [
      carousel([
        slide(
          { title: '租个好房子', subtitle: '整租合租，都有管家', tint: 'teal', art: 'couch-and-lamp' },
          'rentHouseList',
          { defaultTags: ['省心租'] },
        ),
      ]),
    ],
  };
}

function carousel(items: LayoutItem[]): LayoutBlock {
  return { layout: 'homeCarousel', category: [{ name: '轮播图', items }] };
}

function projectTabs(company: Company): LayoutBlock {
  const projects = NEW_HOMES.filter((project) => project.companyGuid === company.guid);
  // Both tabs start from the same array, so lowestFirst has to leave its argument in the order it
  // was in.
  const tabs = { 热门新盘: projects, 低总价: lowestFirst(projects, (project) => project.totalPrices) };
  // The tabs appear in the order of the keys above, with the first one selected. Each shows four
  // projects at most, and a company without projects gets two empty tabs.
  return {
    layout: 'homeProjects',
    category: Object.entries(tabs).map(([name, shown], place) => ({
      name,
      layout: 'horizontal',
      selected: place === 0,
      items: shown.slice(0, 4).map(projectCard),
    })),
  };
}

/**
 * The card shows the average price while the second tab sorts by total price, so the figures there
 * need not rise from card to card.
 */
function projectCard(project: NewHome): LayoutItem {
  return {
    showType: 3,
    title: project.name,
    image: project.coverImage,
    tag: project.sellStateDesc,
    estateType: project.propertyTypeDesc,
    region: project.area2,
    price: String(project.averagePrice),
    page: 'newEstateDetail',
    pageParameter: JSON.stringify({ guid: project.guid }),
  };
}

/**
 * The design is spread after the size, so a width or height of its own would win. Without
 * parameters the page gets an empty object as text.
 */
function slide(design: Banner, page: string, parameters = {}): LayoutItem {
  return { image: banner({ width: 375, height: 220, ...design }), page, pageParameter: JSON.stringify(parameters) };
}

/**
 * The title goes both on the card and to the list it opens: 新上好房 passes
 * {"title":"新上好房","tradeType":2,"defaultSort":1}. A theme's own parameters come last and can
 * replace the trade type.
 */
function theme(title: string, subTitle: string, image: string, parameters: object): LayoutItem {
  const pageParameter = JSON.stringify({ title, tradeType: 2, ...parameters });
  return { showType: 1, title, subTitle, image, page: 'rentHouseList', pageParameter };
}
