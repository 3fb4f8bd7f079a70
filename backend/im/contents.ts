import { houseMsgCard } from '#/im/houseMsgCard';
import { MsgData_ContentType as ContentType } from '#/im/wire/im_pb';
import { FILES } from '../files/addresses';
import { VOICE_NOTE } from '../files/sounds';
import type { StaffAgent } from '../seed/agents/agents';
import type { House } from '../seed/houses/house';

/** What a message says, apart from who sends it to whom. */
export interface Content {
  contentType: number;
  data: string;
  extension?: string;
  actions?: string;
}

export function text(data: string): Content {
  return { contentType: ContentType.TEXT, data };
}

export function picture(url: string, width = 800, height = 600): Content {
  return { contentType: ContentType.IMAGE, data: JSON.stringify({ url, width, height, w: width, h: height }) };
}

export function voice(): Content {
  const recording = { url: `${FILES}/${VOICE_NOTE.name}`, dur: VOICE_NOTE.seconds * 1000 };
  return { contentType: ContentType.ACC, data: JSON.stringify(recording) };
}

export function cardOf(house: House, agent: StaffAgent): Content {
  return { contentType: ContentType.HOUSE, data: JSON.stringify(houseMsgCard(house, agent)) };
}

/** The invitation to fill in a find-house card. */
export function invitation(): Content {
  return { contentType: ContentType.CARD, data: '{}' };
}

/** A card or notice. `line` is what the list of sessions shows of it; `actions` selects some kinds of cards. */
export function action(line: string, extension: object, actions?: string): Content {
  return { contentType: ContentType.ACTIONS, data: line, extension: JSON.stringify(extension), actions };
}
