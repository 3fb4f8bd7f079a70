/*
 * Shows one promise of the seed data as an article: its own description and terms, then a passage
 * on how to apply that is the same for every promise.
 */
import { PROMISE_GROUPS } from '../seed/deals/promises';
import { html, type Page } from './html';
import type { PageRequest } from './pageHost';

export function promisePage({ params }: PageRequest): Page | undefined {
  // The guid does not tell the group, so all groups are searched as one list.
  const promise = PROMISE_GROUPS.flatMap(({ promises }) => promises).find(({ guid }) => guid === params.guid);
  return (
    promise && {
      title: promise.articleTitle,
      body: html`<main class="prose">
        <h2>我们的承诺</h2><p class="lead">${promise.description}</p>
        <h2>适用范围</h2><p>${promise.terms}</p>
        <h2>如何申请</h2><p>联系您的经纪人或签约门店，提供合同编号和相关凭证。我们在三个工作日内答复，核实后七个工作日内兑现。</p>
      </main>`,
    }
  );
}
