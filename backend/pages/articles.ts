import { Chance } from '../seed/chance';
import { COMPANIES } from '../seed/companies';
import { ARTICLES, LEAGUE_CATEGORY, type SeededArticle } from '../seed/content/articles';
import { homesOnOffer, houseRow } from './h5/houses';
import { calls, type Html, html, type Page } from './html';
import type { PageRequest } from './pageHost';

export function articlePage({ brokerage, params }: PageRequest): Page | undefined {
  const article = ARTICLES.find(({ guid }) => guid === params.guid);
  if (!article) return undefined;
  const { guid, title, cover, paragraphs, categoryGuid } = article;
  const chance = new Chance(guid);
  const company = COMPANIES.find(({ guid }) => guid === params.companyGuid);
  const homes = homesOnOffer(brokerage, company?.city.code);
  const others = ARTICLES.filter((other) => other !== article && other.categoryGuid === categoryGuid);
  return {
    title,
    body: html`<main class="prose">
      <h1>${title}</h1>
      <img class="cover" src="${cover}" alt="">
      ${paragraphs.map((text) => html`<p>${text}</p>`)}
      ${categoryGuid !== LEAGUE_CATEGORY && html`<h2>为您推荐</h2>${chance.some(homes, 2).map(houseRow)}`}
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
