import { createAvatar } from '@dicebear/core';
import * as personas from '@dicebear/personas';
import { box, moved, type Picture, scene, TINTS } from './svg';

const HAIR: Record<'male' | 'female', personas.Options['hair']> = {
  male: ['shortCombover'],
  female: ['long', 'bobCut', 'bobBangs', 'straightBun', 'extraLong'],
};
const GROUNDS = Object.values(TINTS).map(({ pale }) => pale);

export const portrait = (seed: number, sex: 'male' | 'female'): Picture =>
  scene(80, 80, () => {
    const avatar = createAvatar(personas, {
      seed: `${sex}-${seed}`,
      hair: HAIR[sex],
      hairColor: ['2b2533', '362c47', '4a3328', '5c3d33'],
      skinColor: ['f6cfb2', 'f2c4a4', 'eeb99a'],
      clothingColor: ['456dff', '706ef6', '2f3a66', '3d8fb8', '54b7a7', 'e2607a'],
      body: ['squared', 'rounded'],
      eyes: ['open', 'open', 'open', 'happy', 'happy', 'glasses'],
      mouth: sex === 'female' ? ['smile', 'bigSmile', 'lips'] : ['smile', 'bigSmile'],
      nose: ['smallRound', 'mediumRound'],
      facialHairProbability: 0,
    });
    const inside = avatar.toString().replace(/^<svg[^>]*>|<metadata.*<\/metadata>|<\/svg>$/gs, '');
    return [
      box(0, 0, 80, 80, GROUNDS[seed % GROUNDS.length] ?? 'none'),
      moved('translate(-4 -7) scale(1.375)', `<g fill="none">${inside}</g>`),
    ];
  });
