/*
 * Reads articles: paged lists by category, by league or by keyword, one article by its guid, and
 * the category tree.
 */
import type { Article } from '#/core/records/article';
import type { PagedRecords } from '#/core/records/paging';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { call, get } from '../call';
import type { InCity } from './params';

type Articles = PagedRecords<Article>;

export const ArticleService = {
  getArticleList: (categoryGuid?: string, page?: number, itemsPerPage?: number, cityCode?: string) =>
    call<Articles>('GET', 'ARTICLE_LIST', { categoryGuid, page, itemsPerPage, cityCode }),
  // The second pair of braces has no dollar sign, so `{guid}` stays in the path as literal text
  // while the value itself is passed in the query object.
  getArticleByGuid: (guid?: string) => call<Article>('GET', `${HttpConfig.ARTICLE_CURD}/{guid}`, { guid }),
  getLeagueArticle: get<InCity & { articleType?: number }, Articles>('ARTICLE_LEAGUEA'),
  // The arguments are positional, so a caller who wants just a page must pass undefined for those
  // before it; an undefined `keywords` becomes an empty string.
  pageArticle: (
    keywords = '',
    status?: number,
    isTemplate?: boolean,
    categoryGuid?: string,
    page?: number,
    itemsPerPage?: number,
  ) => call<Articles>('GET', 'ARTICLE_PAGE', { page, status, categoryGuid, itemsPerPage, isTemplate, keywords }),
  // No reply type is declared here, so callers have to establish the tree's shape themselves.
  treeArticle: () => call('GET', 'ARTICLE_CATEGORY_TREE'),
};
