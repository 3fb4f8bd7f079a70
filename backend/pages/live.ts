import { film } from '../files/addresses';
import { Chance } from '../seed/chance';
import { homesOnOffer, houseRow } from './houses';
import { html, type Page } from './html';
import type { PageRequest } from './pageHost';

const COMMENTS = [
  ['小鱼', '客厅采光怎么样？'],
  ['嘉州老李', '这个户型方正'],
  ['青青', '可以看看厨房吗'],
  ['阿杰', '周末能约看房吗？'],
];

/** Nobody is on air on this machine, so every channel shows a recording. */
export function livePage({ brokerage, params: { channel = '' } }: PageRequest): Page {
  const chance = new Chance(channel);
  const house = chance.pick(homesOnOffer(brokerage));
  const { url, poster } = film(chance.whole(0, 2));
  return {
    title: '直播看房',
    dark: true,
    body: html`<video class="stage" src="${url}" poster="${poster}" autoplay muted loop playsinline></video>
      <header class="host">
        <img src="${house.agent.avatar}" alt="">
        <span><b>${house.agent.name}</b><small>直播回放</small></span>
      </header>
      <footer class="audience">
        ${COMMENTS.map(([name, text]) => html`<p><i>${name}</i> ${text}</p>`)}
        ${houseRow(house)}
      </footer>`,
  };
}
