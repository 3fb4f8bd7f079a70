/*
 * Builds the rows for an article and for a page of the running server.
 */
import type { Openings, Scene } from './scene';

export function openings({ article, origin }: Scene): Openings {
  return {
    articleView: [article.title, { guid: article.guid }],
    myWebView: ['看房须知', { title: '看房须知', url: `${origin}/pages/links` }],
  };
}
