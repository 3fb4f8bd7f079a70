/*
 * Draws a person's portrait from a seed and a sex. The seed decides between the looks of agents
 * and of customers and picks the pale ground, and together with the sex it seeds the avatar
 * library, so the same pair gives the same face again.
 */
import { createAvatar } from '@dicebear/core';
import * as personas from '@dicebear/personas';
import { FIRST_CUSTOMER_FACE } from '../addresses';
import { box, moved, type Picture, scene, TINTS } from './svg';

type Looks = Pick<personas.Options, 'hairColor' | 'clothingColor'> &
  Record<'male' | 'female', personas.Options['hair']>;

const AGENTS: Looks = {
  male: ['shortCombover'],
  female: ['long', 'bobCut', 'bobBangs', 'straightBun', 'extraLong'],
  hairColor: ['2b2533', '362c47', '4a3328', '5c3d33'],
  clothingColor: ['456dff', '706ef6', '2f3a66', '3d8fb8', '54b7a7', 'e2607a'],
};
/** Nothing in common with the agents, so that the two sides of a chat never look alike. */
const CUSTOMERS: Looks = {
  male: ['buzzcut', 'fade', 'cap'],
  female: ['pigtails', 'curlyBun'],
  hairColor: ['8a5636', '9c6644'],
  clothingColor: ['f3b63a', 'f08a4b', '8cc152'],
};
const GROUNDS = Object.values(TINTS).map(({ pale }) => pale);

export const portrait = (seed: number, sex: 'male' | 'female'): Picture =>
  scene(80, 80, () => {
    // Seed 199 still looks like an agent, 200 like a customer.
    const looks = seed < FIRST_CUSTOMER_FACE ? AGENTS : CUSTOMERS;
    const avatar = createAvatar(personas, {
      seed: `${sex}-${seed}`,
      hair: looks[sex],
      hairColor: looks.hairColor,
      skinColor: ['f6cfb2', 'f2c4a4', 'eeb99a'],
      clothingColor: looks.clothingColor,
      body: ['squared', 'rounded'],
      eyes: ['open', 'open', 'open', 'happy', 'happy', 'glasses'],
      mouth: sex === 'female' ? ['smile', 'bigSmile', 'lips'] : ['smile', 'bigSmile'],
      nose: ['smallRound', 'mediumRound'],
      facialHairProbability: 0,
    });
    // The avatar arrives as a whole SVG document. Its outer tags and metadata go, so that only the
    // shapes are nested in this scene; the group below sets `fill` again, as the root tag is gone.
    const inside = avatar.toString().replace(/^<svg[^>]*>|<metadata.*<\/metadata>|<\/svg>$/gs, '');
    return [
      box(0, 0, 80, 80, GROUNDS[seed % GROUNDS.length] ?? 'none'),
      moved('translate(-4 -7) scale(1.375)', `<g fill="none">${inside}</g>`),
    ];
  });
