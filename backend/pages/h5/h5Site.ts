/*
 * Maps the routes under `/h5` to functions that build their pages from a request. The start page
 * has an empty body and only runs the script that moves the route from the hash into the path.
 * Lists of homes and guides are filtered here and framed by `listPage`, while a house and an agent
 * get pages of their own with a button to phone. A page function returns undefined when the guid
 * or number in the route leads to nothing.
 */
import { localValues } from '#/core/settings/localValues';
import { highestFirst } from '../../lists';
import { findAgent, findHouse, marketOf } from '../../market';
import { ARTICLES } from '../../seed/content/articles';
import { SALE } from '../../seed/houses/house';
import { articlePage, articleRow } from '../articles';
import { type Html, html, type Page } from '../html';
import { livePage } from '../live';
import type { PageRequest, Pages } from '../pageHost';
import { factsOf, homesOnOffer, houseRow, priceOf } from './houses';
import { mortgagePage } from './mortgage';
import { houseTypePage, projectPage } from './newHomes';

/**
 * The most homes that a list or an agent's page shows.
 */
const LIST_LENGTH = 20;

/** The site that links shared to WeChat lead to. Its first page turns `/h5/#/route` into `/h5/route`. */
export const h5Pages: Pages = {
  '/h5': () => ({ title: '加载中...', script: 'hashRoute', body: html`` }),
  '/h5/mortgageCalculator': mortgagePage,
  '/h5/articleDetail/:guid': articlePage,
  '/h5/articleDetail/:guid/*': articlePage,
  '/h5/secondHouseDetails/:agent/:guid/*': housePage,
  '/h5/reservationPage/:agent/:guid/*': housePage,
  '/h5/HouseDetail/:activityHouse/:agent/1/:houseNo/*': housePage,
  '/h5/agentDetail/:guid': agentPage,
  '/h5/realHouseEstate/:guid': projectPage,
  '/h5/realhouseTypeDetail/:guid/:project': houseTypePage,
  '/h5/liveOrder/:channel': livePage,
  '/h5/goodRoom/:city/*': ({ brokerage, params }) => {
    // `homesOnOffer` has already narrowed the houses to homes in this city; rentals go here.
    const homes = homesOnOffer(brokerage, params.city).filter((house) => house.tradeType === SALE);
    const promoted = homes.filter((house) => house.weightsType);
    // Not every company promotes homes.
    const chosen = promoted.length > 0 ? promoted : highestFirst(homes, (house) => house.hotCount);
    return listPage('好房精选', chosen.slice(0, LIST_LENGTH).map(houseRow));
  },
  '/h5/dynamicFind/:city/*': ({ brokerage, params }) => {
    const homes = homesOnOffer(brokerage, params.city).filter((house) => house.tradeType === SALE);
    // Sorting in place is harmless to the market's own list, since `filter` has made a new array.
    // The cut to `LIST_LENGTH` must come after it, or the newest could be missing.
    const newest = homes.sort((a, b) => (a.onSaleTime < b.onSaleTime ? 1 : -1));
    return listPage('最新上架', newest.slice(0, LIST_LENGTH).map(houseRow));
  },
  '/h5/dynamicLaw': () => {
    const guides = ARTICLES.filter(({ categoryGuid }) => categoryGuid === localValues.homeArticleCategoryGuid);
    return listPage('购房指南', guides.map(articleRow));
  },
  '/h5/*': () => ({
    title: '请在 App 中查看',
    body: html`<main class="notice"><h1>请在 App 中查看</h1><p>这项内容没有网页版。</p></main>`,
  }),
};

/**
 * An empty list shows a line saying so, because an empty array would be written as nothing.
 */
function listPage(title: string, rows: Html[]): Page {
  return {
    title,
    body: html`<main class="prose"><h2>${title}</h2>${rows.length ? rows : html`<p>暂无内容</p>`}</main>`,
  };
}

function housePage({ brokerage, params }: PageRequest): Page | undefined {
  const { guid, houseNo } = params;
  // The `HouseDetail` route carries a `houseNo` and no `guid`, so the search by number serves it;
  // the other two routes bring a `guid`.
  const house = findHouse(brokerage, guid) ?? marketOf(brokerage).houses.find((house) => house.houseNo === houseNo);
  if (!house) return undefined;
  // The agent named in the link is the one to phone, and the house's own agent steps in when that
  // one is not found.
  const agent = findAgent(brokerage, params.agent) ?? house.agent;
  return {
    title: house.title,
    body: html`<main class="prose">
      <img class="cover" src="${house.coverImage}" alt="">
      <h1>${house.title}</h1>
      <p><em>${priceOf(house)}</em> ${factsOf(house)}</p>
      <p class="lead">${[house.address, house.orientation, house.decorate, ...house.tag].join(' · ')}</p>
      <div class="actions"><a class="main" href="tel:${agent.mobile}">致电${agent.name}</a></div>
    </main>`,
  };
}

function agentPage({ brokerage, params }: PageRequest): Page | undefined {
  const agent = findAgent(brokerage, params.guid);
  if (!agent) return undefined;
  // Takes in the agent's houses of any city and kind, for sale and for rent alike.
  const houses = marketOf(brokerage).houses.filter((house) => house.agent.guid === agent.guid);
  return {
    title: `${agent.name}的名片`,
    body: html`<main class="prose">
      <h1>${agent.name}</h1>
      <p class="lead">${agent.departmentName} · ${agent.agentManifes}</p>
      <div class="actions"><a class="main" href="tel:${agent.mobile}">打电话</a></div>
      <h2>在售在租</h2>
      ${houses.slice(0, LIST_LENGTH).map(houseRow)}
    </main>`,
  };
}
