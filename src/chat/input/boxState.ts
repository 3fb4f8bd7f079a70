/** What stands under the input row; at most one at a time. */
export type Panel = 'none' | 'extra' | 'emoji' | 'phrases';

export interface BoxState {
  msgText: string;
  /** False while the hold-to-talk button stands in place of the text field. */
  isTextMsg: boolean;
  panel: Panel;
  /** The send button stands in place of the plus. */
  showSendButton: boolean;
}

export type BoxEvent =
  | { type: 'showVoice' | 'hideVoice' | 'showEmoji' | 'showExtra' | 'showPhrases' | 'focus' | 'sent' | 'closePanels' }
  | { type: 'typed' | 'emojiPicked' | 'phrasePicked'; text: string };

export const OPENING_STATE: BoxState = { msgText: '', isTextMsg: true, panel: 'phrases', showSendButton: false };

export function nextState(state: BoxState, event: BoxEvent): BoxState {
  return { ...state, ...changesOf(state, event) };
}

function changesOf({ panel, msgText }: BoxState, event: BoxEvent): Partial<BoxState> {
  const toggled = (other: Panel) => (panel === other ? 'none' : other);
  switch (event.type) {
    case 'showVoice':
      return { isTextMsg: false, panel: 'none' };
    case 'hideVoice':
      return { isTextMsg: true };
    case 'showEmoji':
      return { panel: toggled('emoji'), showSendButton: false };
    case 'showExtra':
      return { panel: toggled('extra'), showSendButton: false };
    case 'showPhrases':
      return { panel: toggled('phrases'), isTextMsg: true };
    case 'focus':
      return { panel: 'none' };
    case 'typed':
      return { msgText: event.text, showSendButton: event.text !== '' };
    case 'emojiPicked':
      return { msgText: msgText + event.text, showSendButton: true };
    case 'phrasePicked':
      return { msgText: event.text, panel: 'none', showSendButton: true };
    case 'sent':
      return { msgText: '', panel: panel === 'extra' ? panel : 'none', showSendButton: false };
    case 'closePanels':
      return { panel: 'none', showSendButton: msgText !== '' };
  }
}
