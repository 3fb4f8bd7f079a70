import type { LayoutBlock, LayoutItem } from '#/core/records/layout';
import { type Banner, banner } from '../../files/addresses';
import { lowestFirst } from '../../lists';
import type { Company } from '../companies';
import { NEW_HOMES, type NewHome } from '../newHomes/projects';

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
              theme({ title: '业主急售', tint: 'orange', art: 'fire' }, { defaultTags: ['急售'] }),
              theme({ title: '随时看房', tint: 'teal', art: 'key' }, { defaultTags: ['随时看房'] }),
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
  const tabs = { 热门新盘: projects, 低总价: lowestFirst(projects, (project) => project.totalPrices) };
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

function projectCard(project: NewHome): LayoutItem {
  return {
    showType: 3,
    title: project.name,
    image: project.coverImage,
    tag: project.sellStateDesc,
    estateType: project.propertyTypeDesc,
    region: project.area2,
    price: `${project.averagePrice}元/m²`,
    page: 'newEstateDetail',
    pageParameter: JSON.stringify({ guid: project.guid }),
  };
}

function slide(design: Banner, page: string, parameters = {}): LayoutItem {
  return { image: banner({ width: 375, height: 220, ...design }), page, pageParameter: JSON.stringify(parameters) };
}

function theme(design: Banner, parameters: object): LayoutItem {
  const { title } = design;
  const pageParameter = JSON.stringify({ title, tradeType: 2, ...parameters });
  return {
    showType: 1,
    title,
    image: banner({ width: 180, height: 74, ...design }),
    page: 'rentHouseList',
    pageParameter,
  };
}
