/*
 * Holds what the customer is writing to an agent and carries out what she taps around it. Taps and
 * key presses become events for `nextState`, whose result replaces `state` whole, so the text and
 * the open panel change together. Sending goes through `outbox`, which the house card shares. The
 * caret is kept twice: the private one remembers where she is, the one in `state` is an order to
 * the field. Work that waits for a server looks at the visit again before it moves to another
 * screen or dials.
 */
import { compareStructural, computed, reaction, when } from 'mobx';
import { createRef } from 'react';
import type { ChatHost } from '#/chat/chatHost';
import { loadPhrases } from '#/chat/phrases/loadPhrases';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { QuickPhrase } from '#/core/records/customer';
import type { ScreenVisit } from '#/core/screen';
import { Draft } from '#/core/session/drafts';
import { isGone, to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { imStore } from '#/im/imStore';
import { showFail } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { OwnerService } from '#/services/api/OwnerService';
import { RealHouseService } from '#/services/api/RealHouseService';
import type { pickImage } from '#/services/files/media';
import { callMerchant } from '#/services/phone';
import type { TextInputHandle } from '#/ui/Text';
import { type BoxEvent, type Caret, nextState, OPENING_STATE, type Panel } from './boxState';
import { homeInTalk } from './homeInTalk';
import { HouseCardModel } from './houseCard/HouseCard.model';
import { Outbox } from './Outbox';
import { getLatestHouse, type VrHouse } from './vrHouse';

const SAVE_AFTER_MS = 500;

interface Tag {
  name: string;
  onPress: () => unknown;
}

export class ImChatBoxModel {
  state = OPENING_STATE;
  readonly input = createRef<TextInputHandle>();
  /** Where she would go on writing. */
  private caret?: Caret;
  readonly outbox: Outbox;
  readonly houseCard: HouseCardModel;
  private readonly phrases: Loader<QuickPhrase[]>;
  /** First requested at a tap: when the chat opens, agent and customer may not be bound yet. */
  private readonly mayRate: Loader<boolean>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly chat: ChatHost,
  ) {
    // The outbox comes first because the house card sends through the same one, and so waits for
    // the same moderation.
    this.outbox = new Outbox(visit, chat);
    this.houseCard = new HouseCardModel(visit, chat, this.outbox);
    this.mayRate = new Loader(visit, () => OwnerService.getChatCommentStatus(chat.agentGuid), { lazy: true });
    this.phrases = new Loader(visit, loadPhrases);
    makeModel(this, { vrHouse: computed({ equals: compareStructural }) });
    visit.onEnd(chat.onClosePanels(() => this.handle({ type: 'closePanels' })));
    // The draft is filed under the agent's account, so nothing is read before that is known.
    // Handing the disposer of `when` to `onEnd` stops the waiting if the screen ends first.
    visit.onEnd(when(() => chat.agentAccountGuid !== '', this.keepDraft));
    visit.listen('refreshSentencesList', this.phrases.reload);
    visit.listen('refreshChatCommentStatus', this.mayRate.restart);
  }

  get sentences(): QuickPhrase[] {
    return this.phrases.value ?? [];
  }

  /** Apart from `state`, so that a key press redraws the input row alone. */
  get panel(): Panel {
    return this.state.panel;
  }

  get tags(): Tag[] {
    const { chat, vrHouse } = this;
    // `nextAccountGuids` stands after the spread so that null wins over a value from the house.
    // Without a house the whole is undefined and the tag is left out.
    const vrCall = vrHouse && { load: true, ...vrHouse, nextAccountGuids: null };
    return [
      { name: '常用语', onPress: () => this.toggle('showPhrases') },
      { name: '预约看房', onPress: this.bookViewing },
      ...(vrCall ? [{ name: 'VR看房', onPress: () => push('talkingAgent', vrCall) }] : []),
      { name: '我的找房卡', onPress: () => chat.setHouseCard(!chat.houseCard) },
      { name: '免费咨询', onPress: this.callPhone },
      ...(chat.agentGuid ? [{ name: '评价', onPress: this.rate }] : []),
    ];
  }

  private get vrHouse(): VrHouse | undefined {
    return getLatestHouse(this.chat.messages);
  }

  handle(event: BoxEvent) {
    this.state = nextState(this.state, event);
  }

  /** A panel takes the keyboard's place. */
  toggle(type: 'showEmoji' | 'showExtra' | 'showPhrases') {
    // In voice mode the field is not mounted and the ref is null, hence the `?.`. Naming the panel
    // that is already open closes it.
    this.input.current?.blur();
    this.handle({ type });
    this.chat.scrollToEnd();
  }

  focused() {
    this.handle({ type: 'focus' });
    this.chat.scrollToEnd();
  }

  type(text: string) {
    // The remembered place belongs to the text before this change. Until the field reports a new
    // one, an insertion goes to the end.
    this.caret = undefined;
    this.handle({ type: 'typed', text });
  }

  moveCaret(caret: Caret) {
    this.caret = caret;
    // The field has reported its caret, so the order is withdrawn; left in place, it would go on
    // holding the selection there.
    if (this.state.caret) this.state = { ...this.state, caret: undefined };
  }

  pickEmoji(text: string) {
    this.insert({ type: 'emojiPicked', text });
  }

  pickPhrase(text: string) {
    this.insert({ type: 'phrasePicked', text });
    this.input.current?.focus();
    this.chat.scrollToEnd();
  }

  /** The send button. The keyboard's send key goes straight to `sendTextMessage`. */
  sendWhenOnline() {
    return this.visit.once('send', async () => (await this.outbox.checkOnline()) && this.sendTextMessage());
  }

  sendTextMessage() {
    const text = this.state.msgText;
    // Runs after the field was emptied. If she has begun another text by then, that one stays and
    // the refused one is not put back.
    const giveBack = () => this.state.msgText || this.type(text);
    // A text that was not taken stays in the field with its caret and panel.
    if (!this.outbox.sendText(text, giveBack)) return;
    this.caret = undefined;
    this.handle({ type: 'sent' });
    this.chat.scrollToEnd();
  }

  sendPicture(pick: typeof pickImage) {
    // Offered only while the extras are open, so this toggle closes them.
    this.toggle('showExtra');
    return this.outbox.sendPicture(pick);
  }

  private insert(event: { type: 'emojiPicked' | 'phrasePicked'; text: string }) {
    // With '好的' and the caret at 1, '[OK]' gives '好[OK]的' and a caret at 5. Remembering that 5
    // lets a second emoji follow the first, even before the field reports back.
    this.handle({ ...event, at: this.caret });
    this.caret = this.state.caret;
  }

  /** What she has half written stands there when she comes back. */
  private async keepDraft() {
    const draft = new Draft<string>(`chat ${this.chat.agentAccountGuid}`);
    const isSameCustomer = imStore.watchCustomer();
    const written = await draft.read();
    // Reading takes time: what she has typed meanwhile wins over the draft, and a draft read for
    // another customer is dropped.
    if (written && !this.state.msgText && isSameCustomer()) this.type(written);
    const save = () => isSameCustomer() && draft.save(this.state.msgText || undefined);
    // Saves at once on leaving, since the delayed reaction below may still be holding back the
    // last key presses.
    this.visit.onEnd(save);
    // For as long as the box lives: the moderation may give a text back after she has left.
    reaction(() => this.state.msgText, save, { delay: SAVE_AFTER_MS });
  }

  /** A card does not tell when its home can be seen, so that is asked first. */
  private async bookViewing() {
    const { visit, chat } = this;
    const { guid, room } = homeInTalk(chat, visit.openedAt);
    await visit.once('book', async () => {
      // With no home in the talk nothing is requested, and the form opens with the chat's own
      // estate. A home that is gone ends the same way; other failures are shown and stop here.
      const load = async () => (guid ? withLoading('加载中...', RealHouseService.getRealHouseById(guid)) : undefined);
      const [failure, reply] = await to(load());
      if (!visit.isFront) return;
      if (failure && !isGone(failure)) return showFail(failure);
      const home = reply?.data;
      push('appointmentHouse', {
        agentGuid: chat.agentGuid,
        appoinitmentHouse: home ?? '',
        estateGuid: home?.estateGuid || chat.estateGuid,
        roomData: home && room,
      });
    });
  }

  private async callPhone() {
    const { agentGuid } = this.chat;
    if (!agentGuid) return;
    await this.visit.once('call', async () => {
      const [, reply] = await to(AgentCustomerService.getAgentByGuid(agentGuid));
      // A failed request ends silently, and nobody is dialled once the screen has ended.
      if (reply && !this.visit.ended) await callMerchant(reply.data);
    });
  }

  private async rate() {
    const { visit, mayRate, chat } = this;
    await visit.once('rate', async () => {
      // A known answer, even false, is used again; only a missing one is requested.
      const isAllowed = mayRate.value ?? (await mayRate.reload());
      if (!visit.isFront) return;
      if (isAllowed) push('chatComment', { agentGuid: chat.agentGuid });
      else showFail(mayRate.failure ? mayRate.failure.msg : '请勿重复评价', 1.5);
    });
  }
}
