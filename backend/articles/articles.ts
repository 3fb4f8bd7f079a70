/*
 * Answers the lists of articles and the single article, to guests as well. Both go through
 * `asRecord`, which turns a seeded article into what the app gets and signs it with an agent of
 * the company that the call asks for. The same guid can therefore name another author under
 * another city or edition.
 */
import { refuse } from '../api/envelope';
import { type Call, forAnyone } from '../api/operation';
import { pageOf } from '../api/paging';
import { companyAsked } from '../api/scope';
import type { Brokerage } from '../brokerage';
import { marketOf } from '../market';
import { inTurn } from '../seed/chance';
import type { Company } from '../seed/companies';
import { ARTICLES, LEAGUE_CATEGORY, type SeededArticle } from '../seed/content/articles';

export const articleOperations = [
  forAnyone.get('/article/customer/article', (call) => pageOfCategory(call, call.input.text('categoryGuid'))),
  forAnyone.get('/article/article/leagueArticle', (call) => pageOfCategory(call, LEAGUE_CATEGORY)),
  forAnyone.get('/article/article/:guid', (call) =>
    asRecord(call, ARTICLES.find(({ guid }) => guid === call.input.text('guid')) ?? refuse('文章不存在', 404)),
  ),
];

function pageOfCategory(call: Call, category: string | undefined) {
  // Without a category every article is listed.
  const articles = ARTICLES.filter(({ categoryGuid }) => !category || categoryGuid === category);
  return pageOf(
    articles.map((article) => asRecord(call, article)),
    call.input,
  );
}

/**
 * The article's place in `ARTICLES` picks the agent, so the list and the single article name the
 * same one. `indexOf` compares by identity: pass the seeded object itself, as a copy would give
 * -1.
 */
export function authorOf(brokerage: Brokerage, article: SeededArticle, company: Company) {
  const agents = marketOf(brokerage).agents.filter(({ companyGuid }) => companyGuid === company.guid);
  return inTurn(agents, ARTICLES.indexOf(article));
}

/** All companies publish the same articles, each under the name of one of its own agents. */
function asRecord(call: Call, article: SeededArticle) {
  // `paragraphs` and `topic` are taken out so that they don't reach the app; the paragraphs go out
  // as HTML in `content`.
  const { paragraphs, topic, ...head } = article;
  return {
    ...head,
    tmpImages: article.cover,
    agentGuid: authorOf(call.brokerage, article, companyAsked(call)).guid,
    content: paragraphs.map((paragraph) => `<p>${paragraph}</p>`).join(''),
  };
}
