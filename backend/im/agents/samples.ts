import { photo } from '../../files/addresses';
import { CARDS } from '../cards/cards';
import type { Card } from '../cards/matter';
import { type Content, cardOf, invitation, picture, voice } from '../contents';
import { houseToOffer, type Talk, withMatter } from './talk';

/** What an agent sends on "发一张" and a name. Without a known name it sends them in turn. */
export const SAMPLES: Record<string, (talk: Talk) => Content | undefined> = {
  图片: ({ house, recent }) => picture(house?.coverImage ?? photo('living', recent.length)),
  语音: voice,
  房源: (talk) => {
    const house = houseToOffer(talk);
    return house && cardOf(house, talk.agent);
  },
  找房卡: invitation,
  ...Object.fromEntries(Object.entries(CARDS).map(([name, card]) => [name, sampleOf(card)])),
};

function sampleOf(card: Card) {
  return (talk: Talk) => withMatter(talk, card);
}
