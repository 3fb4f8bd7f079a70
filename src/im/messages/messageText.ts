import { EnumMessageSendType } from '../messageKinds';

const { text, image, acc, house, article, actions, card, cardText } = EnumMessageSendType();

const LABELS = new Map<unknown, string>([
  ...labelled(text, '[文本消息]'),
  ...labelled(image, '[图片消息]'),
  ...labelled(acc, '[语音消息]'),
  ...labelled(house, '[房源消息]'),
  ...labelled(article, '[文章消息]'),
  [actions.value, '[系统消息]'],
  ...labelled(card, '[找房卡邀请]'),
  ...labelled(cardText, '[找房卡信息]'),
]);

/** The label of a message by its content type, given as number or as name. */
export function mapMsgType({ contentType }: { contentType?: unknown }): string | undefined {
  return LABELS.get(contentType);
}

/** A message in one line, as the session list shows it. */
export function previewOf(message: { contentType?: unknown; data?: unknown }): string | undefined {
  const isPlainText = message.contentType === text.value || message.contentType === actions.value;
  if (!isPlainText) return mapMsgType(message);
  return typeof message.data === 'string' ? message.data : undefined;
}

/** Cuts a text to a display width, in which everything beyond ASCII counts twice. */
export function shortenWord(word: string, limit = 20): string {
  let width = 0;
  for (let index = 0; index < word.length; index += 1) {
    width += word.charCodeAt(index) < 128 ? 1 : 2;
    // Half an emoji at the cut would be drawn as a broken character.
    if (width > limit) return `${word.slice(0, Math.max(index - 1, 0)).replace(/[\ud800-\udbff]$/, '')}...`;
  }
  return word;
}

function labelled({ key, value }: { key: string; value: number }, label: string): [unknown, string][] {
  return [
    [value, label],
    [key, label],
  ];
}
