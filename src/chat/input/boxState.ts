/** What stands under the input row; at most one at a time. */
export type Panel = 'none' | 'extra' | 'emoji' | 'phrases';

/** Where the caret stands, or what it has marked. */
export interface Caret {
  start: number;
  end: number;
}

export interface BoxState {
  msgText: string;
  /** False while the hold-to-talk button stands in place of the text field. */
  isTextMsg: boolean;
  panel: Panel;
  /** Where the field must put its caret, until it says that it did. */
  caret?: Caret;
}

export type BoxEvent =
  | { type: 'showVoice' | 'hideVoice' | 'showEmoji' | 'showExtra' | 'showPhrases' | 'focus' | 'sent' | 'closePanels' }
  | { type: 'typed'; text: string }
  /** Without a place they go to the end. */
  | { type: 'emojiPicked' | 'phrasePicked'; text: string; at?: Caret };

export const OPENING_STATE: BoxState = { msgText: '', isTextMsg: true, panel: 'phrases' };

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
      return { panel: toggled('emoji') };
    case 'showExtra':
      return { panel: toggled('extra') };
    case 'showPhrases':
      return { panel: toggled('phrases'), isTextMsg: true };
    case 'focus':
    case 'closePanels':
      return { panel: 'none' };
    case 'typed':
      return { msgText: event.text, caret: undefined };
    case 'emojiPicked':
      return inserted(msgText, event.text, event.at);
    case 'phrasePicked':
      return { ...inserted(msgText, event.text, event.at), panel: 'none' };
    case 'sent':
      return { msgText: '', caret: undefined, panel: panel === 'extra' ? panel : 'none' };
  }
}

function inserted(
  msgText: string,
  text: string,
  { start, end }: Caret = { start: msgText.length, end: msgText.length },
) {
  const behind = start + text.length;
  return { msgText: msgText.slice(0, start) + text + msgText.slice(end), caret: { start: behind, end: behind } };
}
