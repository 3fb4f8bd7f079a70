import { compareStructural, computed } from 'mobx';
import { createRef } from 'react';
import type { ChatHost } from '#/chat/chatHost';
import { loadPhrases } from '#/chat/phrases/loadPhrases';
import { emit } from '#/core/events';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { QuickPhrase } from '#/core/records/customer';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { showFail } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { OwnerService } from '#/services/api/OwnerService';
import { callMerchant } from '#/services/phone';
import type { TextInputHandle } from '#/ui/Text';
import { type BoxEvent, nextState, OPENING_STATE, type Panel } from './boxState';
import { HouseCardModel } from './houseCard/HouseCard.model';
import { Outbox } from './Outbox';
import { getLatestHouse, type VrHouse } from './vrHouse';

interface Tag {
  name: string;
  onPress: () => unknown;
}

export class ImChatBoxModel {
  state = OPENING_STATE;
  readonly input = createRef<TextInputHandle>();
  readonly outbox: Outbox;
  readonly houseCard: HouseCardModel;
  private readonly phrases: Loader<QuickPhrase[]>;
  /** First requested at a tap: when the chat opens, agent and customer may not be bound yet. */
  private readonly mayRate: Loader<boolean>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly chat: ChatHost,
  ) {
    this.outbox = new Outbox(visit, chat);
    this.houseCard = new HouseCardModel(visit, chat, this.outbox);
    this.mayRate = new Loader(visit, () => OwnerService.getChatCommentStatus(chat.agentGuid), { lazy: true });
    this.phrases = new Loader(visit, loadPhrases);
    makeModel(this, { vrHouse: computed({ equals: compareStructural }) });
    visit.onEnd(chat.onClosePanels(() => this.handle({ type: 'closePanels' })));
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
    this.input.current?.blur();
    this.handle({ type });
    this.chat.scrollToEnd();
  }

  focused() {
    this.handle({ type: 'focus' });
    this.chat.scrollToEnd();
    emit('updateFocursEmiter');
  }

  pickPhrase(text: string) {
    this.handle({ type: 'phrasePicked', text });
    this.input.current?.focus();
    this.chat.scrollToEnd();
  }

  /** The send button. The keyboard's send key goes straight to `sendTextMessage`. */
  sendWhenOnline() {
    return this.visit.once('send', async () => (await this.outbox.checkOnline()) && this.sendTextMessage());
  }

  sendTextMessage() {
    const text = this.state.msgText;
    const giveBack = () => this.handle({ type: 'typed', text: text + this.state.msgText });
    if (!this.outbox.sendText(text, giveBack)) return;
    this.handle({ type: 'sent' });
    this.chat.scrollToEnd();
  }

  onSendImgMsg() {
    this.toggle('showExtra');
    return this.outbox.sendPicture();
  }

  private bookViewing() {
    const { agentGuid, houseInfo = '', estateGuid } = this.chat;
    push('appointmentHouse', { agentGuid, appoinitmentHouse: houseInfo, estateGuid });
  }

  private async callPhone() {
    const { agentGuid } = this.chat;
    if (!agentGuid) return;
    await this.visit.once('call', async () => {
      const [, reply] = await to(AgentCustomerService.getAgentByGuid(agentGuid));
      if (reply && !this.visit.ended) await callMerchant(reply.data);
    });
  }

  private async rate() {
    const { visit, mayRate, chat } = this;
    await visit.once('rate', async () => {
      const isAllowed = mayRate.value ?? (await mayRate.reload());
      if (!visit.isFront) return;
      if (isAllowed) push('chatComment', { agentGuid: chat.agentGuid });
      else showFail(mayRate.failure ? mayRate.failure.msg : '请勿重复评价', 1.5);
    });
  }
}
