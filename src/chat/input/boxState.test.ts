import { type BoxEvent, type BoxState, nextState, OPENING_STATE } from './boxState';

const typed = (text: string): BoxEvent => ({ type: 'typed', text });
const emoji = (text: string): BoxEvent => ({ type: 'emojiPicked', text });
const the = (type: Exclude<BoxEvent, { text: string }>['type']): BoxEvent => ({ type });

test.each<[string, BoxEvent[], Partial<BoxState>]>([
  [
    'the emoji panel hides the send button of a typed text',
    [typed('好'), the('showEmoji')],
    { panel: 'emoji', showSendButton: false },
  ],
  [
    'emoji go to the end, and their panel stays',
    [typed('好'), the('showEmoji'), emoji('[大笑]'), emoji('[OK]')],
    { msgText: '好[大笑][OK]', panel: 'emoji', showSendButton: true },
  ],
  ['a second tap closes a panel', [the('showExtra'), the('showExtra')], { panel: 'none' }],
  [
    'a phrase replaces the text and closes its panel',
    [typed('好'), the('focus'), { type: 'phrasePicked', text: '在吗' }],
    { msgText: '在吗', panel: 'none', showSendButton: true },
  ],
  ['an emptied field brings the plus back', [typed('好'), typed('')], { showSendButton: false }],
  [
    'the text outlives voice mode',
    [typed('好'), the('showVoice'), the('hideVoice')],
    { msgText: '好', isTextMsg: true, panel: 'none', showSendButton: true },
  ],
  ['the phrases end voice mode', [the('showVoice'), the('showPhrases')], { isTextMsg: true, panel: 'phrases' }],
  [
    'sending empties the field and closes the emoji',
    [the('showEmoji'), emoji('[强]'), the('sent')],
    { msgText: '', panel: 'none', showSendButton: false },
  ],
  ['sending leaves the extras open', [the('showExtra'), the('sent')], { panel: 'extra' }],
  [
    'closing the panels brings a hidden send button back',
    [typed('好'), the('showExtra'), the('closePanels')],
    { panel: 'none', showSendButton: true },
  ],
])('%s', (_, events, state) => {
  expect(events.reduce(nextState, OPENING_STATE)).toMatchObject(state);
});
