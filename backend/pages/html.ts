import type { RouteKey } from '#/core/routes';
import { PAGE_OBJECT_SCRIPT } from '#/ui/web/pageObject';

/** Text that is safe to put into a page. */
export class Html {
  constructor(readonly text: string) {}
}

type Insert = Html | string | number | false | undefined | Insert[];

/** Escapes whatever is put in, unless it came out of `html` itself. */
export function html(pieces: TemplateStringsArray, ...inserts: Insert[]): Html {
  return new Html(pieces.map((piece, i) => piece + written(inserts[i])).join(''));
}

function written(insert: Insert): string {
  if (insert instanceof Html) return insert.text;
  if (Array.isArray(insert)) return insert.map(written).join('');
  if (insert === undefined || insert === false) return '';
  return String(insert).replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);
}

export interface Page {
  title: string;
  body: Html;
  /** A file of `browser/`, without its ending. */
  script?: string;
  /** White on black, from edge to edge. */
  dark?: boolean;
}

export function documentOf({ title, body, script, dark }: Page): string {
  return html`<!doctype html>
<html lang="zh-CN">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<link rel="icon" href="data:,">
<link rel="stylesheet" href="/pages/browser/pages.css">
<script>${new Html(PAGE_OBJECT_SCRIPT)}</script>
<script type="module" src="/pages/browser/appLinks.js"></script>
${script && html`<script type="module" src="/pages/browser/${script}.js"></script>`}
</head>
<body class="${dark && 'dark'}">${body}</body>
</html>`.text;
}

/** The attribute that makes a button call a function of `CorvelExt`. */
export function calls(command: `push${string}`, ...values: unknown[]): Html {
  return html`data-call="${JSON.stringify([command, ...values])}"`;
}

/** A button of the page of links. */
export type ScreenLink = [label: string, screen: RouteKey, params?: object];

export function opens(page: string, params: object = {}): Html {
  return calls('pushPage', { page, ...params });
}

/** Buttons side by side that open screens. */
export function linkButtons(links: ScreenLink[]): Html {
  return html`<div class="links">${links.map(
    ([label, screen, params]) => html`<button ${opens(screen, params)}>${label}</button>`,
  )}</div>`;
}
