import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { FastifyInstance } from 'fastify';
import type { Brokerage, BrokerageOptions } from '../brokerage';
import { withAskersOrigin } from '../origin';
import { agreementPages } from './agreements';
import { articlePage } from './articles';
import { h5Pages } from './h5Site';
import { documentOf, html, type Page } from './html';
import { linksPage } from './links';
import { livePage } from './live';
import { acceptSignature, signingPage } from './signing';
import { tourPage } from './tour';

export interface PageRequest {
  brokerage: Brokerage;
  params: Record<string, string | undefined>;
}

/** Pages by their path. One that gives nothing is not there. */
export type Pages = Record<string, (request: PageRequest) => Page | undefined>;

const PAGES: Pages = {
  ...agreementPages,
  ...h5Pages,
  '/api/article/web/article/detail/:guid': articlePage,
  '/pages/vr/:serial': tourPage,
  '/pages/sign/:guid': signingPage,
  '/pages/live/:channel': livePage,
  '/pages/links': linksPage,
};

/** The style sheet and the scripts that the pages load. */
const BROWSER_FILES = join(__dirname, 'browser');

const NOT_THERE: Page = {
  title: '页面不存在',
  body: html`<main class="notice"><h1>页面不存在</h1><p>内容可能已经下线，去看看别的吧。</p></main>`,
};

/** The web pages that the app shows, or links to in what it shares. */
export async function pageHost(server: FastifyInstance, { brokerage }: BrokerageOptions) {
  for (const name of readdirSync(BROWSER_FILES)) {
    server.get(`/pages/browser/${name}`, async (_request, reply) =>
      reply
        .type(`text/${name.endsWith('.css') ? 'css' : 'javascript'}; charset=utf-8`)
        .send(readFileSync(join(BROWSER_FILES, name))),
    );
  }

  for (const [path, pageFor] of Object.entries(PAGES)) {
    server.get<{ Params: PageRequest['params'] }>(path, async (request, reply) => {
      const page = pageFor({ brokerage, params: request.params });
      return reply
        .code(page ? 200 : 404)
        .type('text/html; charset=utf-8')
        .send(withAskersOrigin(documentOf(page ?? NOT_THERE), request));
    });
  }

  server.post<{ Params: { guid: string } }>('/pages/sign/:guid', async ({ params, body }, reply) =>
    reply.code(acceptSignature(brokerage, params.guid, body) ? 204 : 400).send(),
  );
}
