/*
 * Loads the customer's card for one city and house type, and sends it or opens the screens that
 * make and change it. The agent's guid leads to the city, and the city to the card; a new tab or a
 * refresh event repeats only the last step. Whether the panel is open is kept by the chat, not
 * here.
 */
import { reaction, runInAction } from 'mobx';
import type { ChatHost } from '#/chat/chatHost';
import type { Outbox } from '#/chat/input/Outbox';
import { Loader } from '#/core/loader';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { ChosenCity } from '#/core/records/city';
import type { HouseHuntingCard } from '#/core/records/demand';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { RealHouseService } from '#/services/api/RealHouseService';
import { cityOfAgent } from './agentCity';

const SECOND_HAND = 3;

/** The kinds of house that the panel offers a card for. */
export const HOUSE_CARD_TABS = [{ name: '二手房', value: SECOND_HAND }];

/** The customer's find-house card of the agent's city, ready to be handed to him. */
export class HouseCardModel {
  houseType = SECOND_HAND;
  /** As the server gave it, because it is sent on unchanged. */
  card: HouseHuntingCard = {};
  private readonly city: Loader<ChosenCity>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly chat: ChatHost,
    private readonly outbox: Outbox,
  ) {
    // Lazy, because the reaction at the end of the constructor starts it, at once and again
    // whenever the agent changes.
    this.city = new Loader(visit, async () => ({ data: await cityOfAgent(chat.agentGuid) }), {
      lazy: true,
      onValue: () => this.loadHouseCard(),
    });
    makeModel(this);
    visit.listen('refreshIMHouseCard', this.loadHouseCard);
    // A chat that a notification opens learns only later with whom it is.
    visit.onEnd(reaction(() => chat.agentGuid, this.city.restart, { fireImmediately: true }));
  }

  get isOpen(): boolean {
    return this.chat.houseCard;
  }

  /**
   * No card is an empty object, not null, so its keys are counted.
   */
  get hasCard(): boolean {
    return Object.keys(this.card).length > 0;
  }

  closeHouseCardPanel() {
    this.chat.setHouseCard(false);
  }

  chooseTab(houseType: number) {
    // A tap on the tab already chosen asks for nothing.
    if (houseType === this.houseType) return;
    this.houseType = houseType;
    void this.loadHouseCard();
  }

  create() {
    push('demandHouse', { fromIM: true, houseType: this.houseType, city: this.city.value });
    this.closeHouseCardPanel();
  }

  edit() {
    const { customerAccountGuid: from, agentAccountGuid: target } = this.chat;
    push('editHouseCard', { cityCode: this.city.value?.city_code, houseType: this.houseType, from, target });
    this.closeHouseCardPanel();
  }

  send() {
    // The panel stays open when the outbox does not take the card, so she can try again.
    if (this.outbox.sendCard(this.card)) this.closeHouseCardPanel();
  }

  private async loadHouseCard() {
    const cityCode = this.city.value?.city_code;
    // Without a city there is nothing to ask for; `onValue` calls this again when one arrives.
    if (!cityCode) return;
    const query = { houseType: this.houseType, cityCode };
    // If `latest` yields nothing, error and reply are both undefined and the card stays as it was.
    // A failure also keeps it and is only logged, while a reply without data empties it.
    const [error, reply] = (await this.visit.latest('card', to(RealHouseService.loadHouseCard(query)))) ?? [];
    if (error) log.warn('The find-house card was not loaded', error);
    // After an `await` the code is outside any MobX action, so the change is wrapped in one.
    runInAction(() => {
      if (reply) this.card = reply.data ?? {};
    });
  }
}
