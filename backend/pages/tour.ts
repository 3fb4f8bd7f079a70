/*
 * Lays out a panoramic tour: a canvas for the view and a button for each stop, which carries the
 * address of its panorama for the `tour` script.
 */
import { groundsViews, type RoundView, roundViews } from '../files/addresses';
import { html, type Page } from './html';
import type { PageRequest } from './pageHost';

export function tourPage({ params: { serial = '', kind } }: PageRequest): Page | undefined {
  // A missing serial has become an empty text and fails here as well, which leads to a 404.
  if (!/^\d{1,9}$/.test(serial)) return undefined;
  return {
    title: 'VR看房',
    dark: true,
    script: 'tour',
    body: html`<canvas class="stage" tabindex="0" role="img" aria-label="全景，拖动或按方向键环顾"></canvas>
      <p class="hint" role="status">加载中...</p>
      <nav class="stops" aria-label="场景">
        ${stopsOf(Number(serial), kind).map(
          ({ name, url, preview }) =>
            html`<button data-view="${url}"><img src="${preview}" alt="" draggable="false"><span>${name}</span></button>`,
        )}
      </nav>`,
  };
}

function stopsOf(serial: number, kind?: string): RoundView[] {
  // An unknown kind is treated like none and shows all the rooms. For `premises` the first room is
  // copied before it is renamed, so the list's own entry keeps its name.
  if (kind === 'grounds') return groundsViews(serial);
  const rooms = roundViews(serial);
  return kind === 'premises' ? rooms.slice(0, 1).map((room) => ({ ...room, name: '接待区' })) : rooms;
}
