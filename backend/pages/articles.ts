/*
 * Builds the page of one seeded article, plus the row by which lists point to an article.
 * `articlePage` finds the article by the guid in the route, settles on a company, and takes the
 * homes and the author from that company's side of the market. The article's topic, if it has one,
 * picks an entry of `INVITATIONS`, whose links become buttons under the text. `articleRow` draws
 * the further reading here and can serve other lists as well.
 */
import { authorOf } from '../articles/articles';
import { Chance, inTurn } from '../seed/chance';
import { COMPANIES, type Company } from '../seed/companies';
import { ARTICLES, type ArticleTopic, LEAGUE_CATEGORY, type SeededArticle } from '../seed/content/articles';
import { SALE } from '../seed/houses/house';
import { GROUP_BUY, NEW_HOMES, SELL_STATES } from '../seed/newHomes/projects';
import { homesOnOffer, houseRow } from './h5/houses';
import { calls, type Html, html, linkButtons, type Page, type ScreenLink } from './html';
import type { PageRequest } from './pageHost';

/** The way to what an article invites to. */
const INVITATIONS: Record<ArticleTopic, (request: PageRequest, company: Company) => ScreenLink[]> = {
  complaints: () => [['我的投诉', 'personReportList']],
  // Gives one button for each project of this company that is on sale and runs a group purchase,
  // so the list can be empty.
  groupBuy: (_, { guid }) =>
    NEW_HOMES.filter(
      ({ activityTypeCode, sellState, companyGuid }) =>
        activityTypeCode === GROUP_BUY && sellState === SELL_STATES.在售 && companyGuid === guid,
    ).map((project) => [
      `报名${project.name}`,
      'estateDiscount',
      {
        estateGuid: project.guid,
        estateName: project.name,
        activityTitle: `${project.name}团购专场`,
        activityType: project.activityTypeDesc,
      },
    ]),
  // Rentals are dropped before the cut to three; cutting first could leave fewer than three homes
  // for sale.
  package: ({ brokerage }, { city }) =>
    homesOnOffer(brokerage, city.code)
      .filter(({ tradeType }) => tradeType === SALE)
      .slice(0, 3)
      .map(({ guid, companyGuid, title }) => [
        title,
        'pay',
        { type: 1, params: { companyGuid, houseLevel: 1, houseGuid: guid } },
      ]),
  newcomers: () => [
    ['设置昵称', 'customerFieldEdit'],
    ['生成找房卡', 'houseCardList'],
  ],
};

export function articlePage(request: PageRequest): Page | undefined {
  const { brokerage, params } = request;
  const article = ARTICLES.find(({ guid }) => guid === params.guid);
  if (!article) return undefined;
  const { guid, title, cover, paragraphs, categoryGuid, topic } = article;
  // The draw starts from the article's guid, so the picks below depend on the article and not on a
  // random source.
  const chance = new Chance(guid);
  // A link without a known company still gets one, because the city, the homes and the author
  // below all need it.
  const company = COMPANIES.find(({ guid }) => guid === params.companyGuid) ?? inTurn(COMPANIES, 0);
  const homes = homesOnOffer(brokerage, company.city.code);
  const agent = authorOf(brokerage, article, company);
  // Comparing objects works here because `article` was taken from the same `ARTICLES` list.
  const others = ARTICLES.filter((other) => other !== article && other.categoryGuid === categoryGuid);
  return {
    title,
    body: html`<main class="prose">
      <h1>${title}</h1>
      <img class="cover" src="${cover}" alt="">
      ${paragraphs.map((text) => html`<p>${text}</p>`)}
      ${topic && linkButtons(INVITATIONS[topic](request, company))}
      ${
        categoryGuid !== LEAGUE_CATEGORY &&
        html`<h2>为您推荐</h2>${chance.some(homes, 2).map(houseRow)}
          ${linkButtons([[`${agent.name}的全部房源`, 'agentHouse', { agentGuid: agent.guid, agent, tradeType: SALE }]])}`
      }
      ${others.length > 0 && html`<h2>继续阅读</h2>${chance.some(others, 2).map(articleRow)}`}
    </main>`,
  };
}

/** Opens the article in the app. */
export function articleRow({ guid, title, cover, paragraphs }: SeededArticle): Html {
  return html`<button class="row article" ${calls('pushArticleDetail', guid)}>
    <img src="${cover}" alt="" loading="lazy">
    <span><b>${title}</b><small>${paragraphs[0]}</small></span>
  </button>`;
}
