/*
 * Keeps each customer's quick phrases for the chat in one list whose order is the order shown.
 * Editing, pinning and deleting all take the phrase out with takeOut; the first two then put it
 * back with putIn, which picks the end of the list by the pin. No sorting is ever done, so a
 * change that bypasses putIn can break the order.
 */
import type { QuickPhrase } from '#/core/records/customer';
import { customerState } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { type CustomerCall, forCustomer } from '../api/operation';
import { pageOf } from '../api/paging';
import { newGuid } from '../guid';
import { removeWhere } from '../lists';
import { seededGuid } from '../seed/chance';

type Phrase = Required<QuickPhrase>;

const CHAT_PHRASE = 3;
const MAX_LENGTH = 200;

/** Every customer starts with these. */
const FIRST_PHRASES = [
  '您好，这套房子还在吗？',
  '什么时候方便带我去看房？',
  '价格还有商量的余地吗？',
  '首付和税费大概需要多少？',
  '小区附近有哪些学校？',
  '还有类似的房源可以推荐吗？',
];

/** Kept in the order of the list: the newest pin first, the last unpinned at the end. */
const phrasesOf = customerState('phrases', ({ customer }): Phrase[] =>
  FIRST_PHRASES.map((content, index) => ({
    guid: seededGuid('phrase', customer.guid, index),
    content,
    type: CHAT_PHRASE,
    top: false,
  })),
);

export const phraseOperations = [
  forCustomer.get('/real/customer/phrase', (call) => pageOf(phrasesOf(call), call.input)),

  forCustomer.post('/real/customer/phrase', (call) => {
    // A phrase is kept as it was typed: untrimmed, and also when it is empty.
    const { content } = call.input.all();
    if (typeof content !== 'string') return refuse('缺少参数 content');
    // Both checks on the content come before takeOut, since a refusal after it would lose the
    // phrase being edited.
    if (content.length > MAX_LENGTH) return refuse(`常用语最多${MAX_LENGTH}个字`);
    const guid = call.input.text('guid') ? takeOut(call, 'guid').guid : newGuid();
    return putIn(call, { guid, content, type: CHAT_PHRASE, top: call.input.flag('top') });
  }),

  forCustomer.put('/real/customer/phrase/top', (call) => {
    const phrase = takeOut(call, 'value');
    // The same call pins and unpins. A copy goes back in, with the guid unchanged.
    return putIn(call, { ...phrase, top: !phrase.top });
  }),

  forCustomer.delete('/real/customer/phrase', (call) => takeOut(call, 'guid')),
];

function takeOut(call: CustomerCall, guidField: string): Phrase {
  const phrase = phrasesOf(call).find(({ guid }) => guid === call.input.text(guidField)) ?? refuse('常用语不存在', 404);
  // Removes by identity, so only the object just found goes.
  removeWhere(phrasesOf(call), (other) => other === phrase);
  return phrase;
}

function putIn(call: CustomerCall, phrase: Phrase): Phrase {
  if (phrase.top) phrasesOf(call).unshift(phrase);
  else phrasesOf(call).push(phrase);
  return phrase;
}
