import { roundViews } from '../files/addresses';
import { html, type Page } from './html';
import type { PageRequest } from './pageHost';

export function tourPage({ params: { serial = '', kind } }: PageRequest): Page | undefined {
  if (!/^\d{1,9}$/.test(serial)) return undefined;
  const rooms = roundViews(Number(serial));
  const stops = kind === 'premises' ? rooms.slice(0, 1).map(({ url }) => ({ name: '接待区', url })) : rooms;
  return {
    title: 'VR看房',
    dark: true,
    script: 'tour',
    body: html`<canvas class="stage" tabindex="0" role="img" aria-label="全景，拖动或按方向键环顾"></canvas>
      <p class="hint" role="status">加载中...</p>
      <nav class="stops" aria-label="房间">
        ${stops.map(
          ({ name, url }) => html`<button><img src="${url}" alt="" draggable="false"><span>${name}</span></button>`,
        )}
      </nav>`,
  };
}
