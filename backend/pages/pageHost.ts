/*
 * Registers the routes of the web pages on the Fastify server: browser files, pages and the forms
 * that some pages post. A page function receives the brokerage and the parameters and returns a
 * page or undefined; turning that into a status, headers and a document is left to the host. Forms
 * run the other way: their function takes the key and the body and returns a boolean, after which
 * the host saves the brokerage's memory and replies without a body.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { FastifyInstance } from 'fastify';
import type { Brokerage, BrokerageOptions } from '../brokerage';
import { withAskersOrigin } from '../origin';
import { agreementPages } from './agreements';
import { articlePage } from './articles';
import { h5Pages } from './h5/h5Site';
import { documentOf, html, type Page } from './html';
import { linksPage } from './links';
import { watchPage } from './live';
import { orderCodePage } from './orderCode';
import { promisePage } from './promises';
import { rewardPages } from './rewards';
import { acceptSignature, documentPage, signingPage } from './signing';
import { tourPage } from './tour';
import { acceptIdentity, verificationPage } from './verification';

export interface PageRequest {
  brokerage: Brokerage;
  /** Of the path and of the query. */
  params: Record<string, string | undefined>;
}

/** Pages by their path. One that gives nothing is not there. */
export type Pages = Record<string, (request: PageRequest) => Page | undefined>;

/**
 * A path written out here would replace the same path from the spreads above it. `AGENTS_APP` sits
 * in an arrow function because the constant is declared further down and could not be read yet
 * while this table is built.
 */
const PAGES: Pages = {
  ...agreementPages,
  ...h5Pages,
  ...rewardPages,
  '/api/article/web/article/detail/:guid': articlePage,
  '/api/article/web/article/detail/promise/:guid': promisePage,
  '/pages/vr/:serial/:kind?': tourPage,
  '/pages/sign/:key': signingPage,
  '/pages/document/:key': documentPage,
  '/pages/verify/:key': verificationPage,
  '/pages/live/watch/:channel': watchPage,
  '/api/content/order/qrCode': orderCodePage,
  '/pages/links': linksPage,
  '/api/wechat/download/corvel': () => AGENTS_APP,
};

/** What the pages with a form post to their own address. Each tells whether it took the form. */
const FORMS = {
  '/pages/sign/:key': acceptSignature,
  '/pages/verify/:key': acceptIdentity,
};

/** The style sheet and the scripts that the pages load. */
const BROWSER_FILES = join(__dirname, 'browser');

const AGENTS_APP: Page = {
  title: '下载Corvel看房',
  body: html`<main class="notice"><h1>Corvel看房</h1><p>经纪人使用的应用。本地环境不提供安装包。</p></main>`,
};

const NOT_THERE: Page = {
  title: '页面不存在',
  body: html`<main class="notice"><h1>页面不存在</h1><p>内容可能已经下线，去看看别的吧。</p></main>`,
};

/** The web pages that the app shows, or links to in what it shares. */
export async function pageHost(server: FastifyInstance, { brokerage }: BrokerageOptions) {
  // The directory is listed once at the start, but a file is read anew at each request. An edited
  // script therefore shows at the next load, whereas a new one needs a restart. Whatever does not
  // end in `.css` goes out as JavaScript.
  for (const name of readdirSync(BROWSER_FILES)) {
    server.get(`/pages/browser/${name}`, async (_request, reply) =>
      reply
        .type(`text/${name.endsWith('.css') ? 'css' : 'javascript'}; charset=utf-8`)
        .send(readFileSync(join(BROWSER_FILES, name))),
    );
  }

  for (const [path, pageFor] of Object.entries(PAGES)) {
    server.get<Record<'Params' | 'Querystring', PageRequest['params']>>(path, async (request, reply) => {
      // The path's parameters are spread last and win over the query: `/pages/sign/a?key=b` gives
      // the key `a`.
      const page = pageFor({ brokerage, params: { ...request.query, ...request.params } });
      // The same address can show something else a moment later, such as a signed paper in place
      // of the signing field, so the browser must not keep a copy.
      return reply
        .code(page ? 200 : 404)
        .type('text/html; charset=utf-8')
        .header('cache-control', 'no-store')
        .send(withAskersOrigin(documentOf(page ?? NOT_THERE), request));
    });
  }

  for (const [path, accept] of Object.entries(FORMS)) {
    server.post<{ Params: { key: string } }>(path, async ({ params, body }, reply) => {
      const isTaken = accept(brokerage, params.key, body);
      // Runs before the reply and also after a refused form.
      brokerage.memory.save();
      return reply.code(isTaken ? 204 : 400).send();
    });
  }
}
