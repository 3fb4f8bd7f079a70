/*
 * Runs lists of events through `nextState`, beginning at the opening state, and compares the end
 * with the fields that each case names.
 */
import { type BoxEvent, type BoxState, nextState, OPENING_STATE } from './boxState';

const typed = (text: string): BoxEvent => ({ type: 'typed', text });
/**
 * A caret without a selection starts and ends at the same place. No `at` stays undefined, which
 * sends the emoji to the end.
 */
const emoji = (text: string, at?: number): BoxEvent => ({
  type: 'emojiPicked',
  text,
  at: at === undefined ? at : { start: at, end: at },
});
/**
 * Not the opening state, which has the phrases open.
 */
const OPENED = { msgText: '', panel: 'none' } as const;
const the = (type: Exclude<BoxEvent, { text: string }>['type']): BoxEvent => ({ type });

test.each<[string, BoxEvent[], Partial<BoxState>]>([
  [
    'emoji go to the end, and their panel stays',
    [typed('好'), the('showEmoji'), emoji('[大笑]'), emoji('[OK]')],
    { msgText: '好[大笑][OK]', panel: 'emoji' },
  ],
  [
    'an emoji goes to the caret, which follows it',
    [typed('好的'), emoji('[OK]', 1)],
    { msgText: '好[OK]的', caret: { start: 5, end: 5 } },
  ],
  ['a second tap closes a panel', [the('showExtra'), the('showExtra')], { panel: 'none' }],
  [
    'a phrase takes the place of what is marked, keeps the rest, and closes its panel',
    [typed('你好啊'), the('showPhrases'), { type: 'phrasePicked', text: '在吗', at: { start: 2, end: 3 } }],
    { msgText: '你好在吗', panel: 'none' },
  ],
  [
    'the text outlives voice mode',
    [typed('好'), the('showVoice'), the('hideVoice')],
    { msgText: '好', isTextMsg: true, panel: 'none' },
  ],
  ['the phrases end voice mode', [the('showVoice'), the('showPhrases')], { isTextMsg: true, panel: 'phrases' }],
  ['sending empties the field and closes the emoji', [the('showEmoji'), emoji('[强]'), the('sent')], OPENED],
  ['sending leaves the extras open', [the('showExtra'), the('sent')], { panel: 'extra' }],
])('%s', (_, events, state) => {
  // `toMatchObject` ignores fields that a case leaves out, so a caret is checked only where one is
  // written down.
  expect(events.reduce(nextState, OPENING_STATE)).toMatchObject(state);
});
