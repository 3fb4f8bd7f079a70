/*
 * Arranges the blocks of three pages for one company and one reader. Each item names the page it
 * opens and carries that page's parameters as a JSON string, so the blocks are plain data. The
 * company's switches, the reader's state and the projects on sale decide which items appear. Small
 * makers below supply slides, themes, tiles and project cards, and the project tabs appear on both
 * the home tab and the page of new homes. Everything is built anew for each call, since some items
 * depend on the present time.
 */
import type { LayoutBlock, LayoutItem } from '#/core/records/layout';
import { type Banner, banner, FILES } from '../../files/addresses';
import { lowestFirst } from '../../lists';
import { OWN_ORIGIN } from '../../origin';
import type { Company } from '../companies';
import { dayFromNow, HOLIDAY_HOME, NEW_HOMES, type NewHome, SELL_STATES } from '../newHomes/projects';
import { ARTICLES } from './articles';

/**
 * These three numbers are the keys of the result. Any other page type, such as 3, has no entry, so
 * a lookup gives undefined.
 */
const HOME_TAB = 1;
const NEW_HOME = 2;
const RENT_HOME = 4;

interface Reader {
  /**
   * Sets when the group buy expires, and goes into a guest's link as `guestSince`.
   */
  now: number;
  /**
   * Changes only the address of the navigation slide, not which slides are shown.
   */
  isGuest: boolean;
  /** Red envelopes wait for her in this city. */
  earnsByShares: boolean;
}

/** The blocks that a company has arranged for each page, by the page's `type`. */
export function layoutsOf(company: Company, reader: Reader): Record<number, LayoutBlock[]> {
  const { city } = company;
  const { now, isGuest, earnsByShares } = reader;
  // Slides appear in the order written, and a condition that fails spreads an empty list, leaving
  // no gap. The weekly offers take `orderType` from their place in the short list, 二手房 giving 1
  // and 新房 giving 2, so that list may not be reordered.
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
        ...(earnsByShares
          ? [
              slide(
                { title: '分享领红包', subtitle: '转发好房，现金到账', tint: 'red', art: 'red-envelope' },
                'redBagHouse',
              ),
            ]
          : []),
        ...(company.switches.live
          ? [
              slide(
                { title: '直播看房', subtitle: '经纪人在现场，边看边问', tint: 'pink', art: 'movie-camera' },
                'liveList',
              ),
              slide(
                { title: '为你推荐', subtitle: '上下滑动，一套一套看', tint: 'night', art: 'sparkles' },
                'swiperPage',
              ),
            ]
          : []),
        slide(
          { title: '线上订房', subtitle: '付诚意金，好房为你保留', tint: 'red', art: 'alarm-clock' },
          'activityOrder',
        ),
        ...(['二手房', '新房'] as const).map((homes, place) =>
          slide(
            { title: `${homes}周周特惠`, subtitle: '领券下定，成交立减', tint: 'orange', art: 'admission-tickets' },
            'costEffective',
            { orderType: place + 1, title: '周周特惠' },
          ),
        ),
        // Of the screens that take any address under a title, only this one lets its page open others.
        slide(
          { title: '页面导航', subtitle: '演示入口：每个页面，一点就到', tint: 'night', art: 'compass' },
          'onlineSign',
          {
            title: '页面导航',
            url: `${OWN_ORIGIN}/pages/links${isGuest ? `?guestSince=${now}` : ''}`,
          },
        ),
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
    [NEW_HOME]: newHomeBlocks(company, now),
    [RENT_HOME]: [
      carousel([
        slide(
          { title: '租个好房子', subtitle: '整租合租，都有管家', tint: 'teal', art: 'couch-and-lamp', lowered: 22 },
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
  // The filter keeps the order of `NEW_HOMES`, which is thus the order of the first tab.
  const projects = NEW_HOMES.filter(
    (project) => project.companyGuid === company.guid && project.sellState === SELL_STATES.在售,
  );
  // Sorting comes before the cut to four, so the second tab has the cheapest four of all projects,
  // not the first four rearranged. The keys are the tabs' names, and the one written first is
  // selected. Without projects both tabs remain, but empty.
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

function newHomeBlocks(company: Company, now: number): LayoutBlock[] {
  // Here `layout` belongs to the category inside the block, whereas the carousel and the project
  // tabs have one on the block itself.
  const block = (layout: string, name: string, items: LayoutItem[]) => ({ category: [{ name, layout, items }] });
  // A starting point to be spread: what follows it may replace its fields, as the timed group buy
  // does when it turns `showType` 1 into 2.
  const leadingTo = (page: string, title: string, parameters: object) => ({
    showType: 1,
    title,
    page,
    pageParameter: JSON.stringify(parameters),
  });
  // The tag is at once the title, the second title and the filter of the list that opens. The
  // picture is independent of it, and 江景房 and 公园旁 share 'river'.
  const tile = (tag: string, picture: string): LayoutItem => ({
    ...leadingTo('newEstateList', tag, { tag }),
    theSecondaryTitle: tag,
    image: `${FILES}/lumsey/other/layout_tile_${picture}.png`,
  });
  // If no article had this topic, the guid would be undefined, which JSON leaves out, and the
  // parameters would be '{}'.
  const groupBuys = leadingTo('articleView', '限时团购', {
    guid: ARTICLES.find(({ topic }) => topic === 'groupBuy')?.guid,
  });
  const hasHolidayHomes = NEW_HOMES.some(
    ({ companyGuid, tags }) => companyGuid === company.guid && tags.includes(HOLIDAY_HOME),
  );
  // Two banners of 173 share a row, 346 together; when the company has no holiday homes, the group
  // buy stands alone and takes 351. The same condition must decide both the width and whether the
  // second banner is shown.
  const tileSize = { width: hasHolidayHomes ? 173 : 351, height: 74 };
  const holidayHomes = {
    ...leadingTo('travelEstate', '旅居地产', { tag: HOLIDAY_HOME }),
    image: banner({ title: '旅居地产', tint: 'teal', art: 'national-park', ...tileSize }),
  };
  return [
    block('zuodayouxiao', '主题选盘', [
      { ...groupBuys, showType: 2, subTitle: '人多价更优', expireTime: dayFromNow(now, 6) },
      tile('品牌房企', 'brand'),
      tile('近学校', 'school'),
      tile('江景房', 'river'),
      tile('精装交付', 'ready'),
    ]),
    projectTabs(company),
    block('hengpai3', '专题', [
      ...(hasHolidayHomes ? [holidayHomes] : []),
      { ...groupBuys, image: banner({ title: '新房团购', tint: 'orange', art: 'wrapped-gift', ...tileSize }) },
    ]),
    block('hengpai5', '楼盘特色', [
      tile('公园旁', 'river'),
      tile('低密度', 'ready'),
      tile('小户型', 'price'),
      tile('人车分流', 'brand'),
    ]),
  ];
}

function projectCard(project: NewHome): LayoutItem {
  // The card shows the average price for a square metre, although the second tab is sorted by
  // total price. Only the guid travels to the detail page.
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
  // The size comes first, so a design may bring its own.
  const image = banner({ width: 375, height: 220, ...design });
  return { title: design.title, image, page, pageParameter: JSON.stringify(parameters) };
}

/**
 * Leads to homes for rent. The extra parameters are spread last and could replace the title or the
 * trade type.
 */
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
