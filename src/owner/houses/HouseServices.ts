/*
 * Carries out what the buttons on an owner's house ask for and holds what `HouseSheets` shows of
 * it: an offer of agents, an agent to call or a take-down reason. `cardOf` gives a card the
 * callbacks that fill these fields, `choose` and `acknowledge` take the owner's answer, and
 * `close` empties all three. An upgrade goes to the server and ends in `onUpgraded`.
 */
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { OwnerHouse } from '#/core/records/owner';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { showInfo } from '#/platform/dialogs';
import { OwnerService } from '#/services/api/OwnerService';
import { submit } from '#/ui/form/submit';
import {
  type AgentOffer,
  FOR_CONTACT,
  FOR_UPGRADE,
  type OwnerCard,
  type OwnerCardRequest,
  type TakeDown,
} from '#/ui/house/ownerActions';
import { LISTED_HOUSES, loadOwnHouses, refreshMineTabAfter } from '../ownHouses';

interface Options {
  /** The upgrade has been accepted, and its toast shows from now on for `TOAST_MS`. */
  onUpgraded(): unknown;
  reload(): Promise<unknown>;
}

export const TOAST_MS = 2000;

/** A list's side of the actions on a house: the agent picker, the call popup, the take-down reason, the upgrade. */
export class HouseServices {
  offer?: AgentOffer;
  called?: Agent;
  takeDown?: TakeDown;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly options: Options,
  ) {
    makeModel(this);
  }

  cardOf(item: OwnerHouse): OwnerCard {
    return {
      item,
      visit: this.visit,
      reload: this.options.reload,
      callback: this.answer,
      setData: this.showOffer,
    };
  }

  choose({ classCount, current }: AgentOffer, agent: Agent): void {
    if (classCount === FOR_UPGRADE) this.upgrade(current, agent);
    else if (classCount === FOR_CONTACT) this.called = agent;
    else push('saleAgreementSurvey', { houseGuid: current.guid, agent });
  }

  /** The button of the take-down reason. */
  acknowledge(): void {
    // Read before `close`, which clears the field. Closing in turn comes before `called` is set,
    // or it would wipe the call as well.
    const { takeDown } = this;
    this.close();
    if (takeDown?.isAgentDown && takeDown.fixTel) this.called = { name: takeDown.name, fixTel: takeDown.fixTel };
  }

  close(): void {
    this.offer = undefined;
    this.called = undefined;
    this.takeDown = undefined;
  }

  private showOffer(offer: AgentOffer): void {
    if (this.visit.isFront) this.offer = offer;
  }

  private answer(...request: OwnerCardRequest): void {
    // A reply may come after she has moved on, and must not open a sheet on a page behind.
    if (!this.visit.isFront) return;
    // The requests are told apart by their length alone: four entries upgrade the first, three
    // call the agent in second place, and the rest carry a take-down reason. A new kind of request
    // needs a length of its own.
    if (request.length === 4) this.upgrade(request[0]);
    else if (request.length === 3) this.called = request[1];
    else this.takeDown = request[0];
  }

  private upgrade(house: OwnerHouse, agent?: Agent): Promise<void> {
    return this.visit.once(`upgrade ${house.guid}`, async () => {
      const wish = {
        houseGuid: house.guid,
        ...(agent && { agentGuid: agent.guid }),
      };
      const request = sendOnce({
        form: this.visit,
        about: ['good house', house.guid],
        content: wish,
        send: () => OwnerService.updateGoodRoom(house, wish),
        // If the reply is lost, the house's own `goodHouseUpgrade` tells whether the upgrade went
        // through.
        findOut: async () => {
          const { all } = await loadOwnHouses({}, LISTED_HOUSES);
          return all.some(({ guid, goodHouseUpgrade }) => guid === house.guid && goodHouseUpgrade) && { data: true };
        },
      });
      const reply = await submit('提交中···', request, { visit: this.visit, onEarlier: this.options.onUpgraded });
      if (!reply?.data) return;
      showInfo('收到您的委托，经纪人稍后将与您联系。', TOAST_MS / 1000);
      refreshMineTabAfter(this.visit);
      await this.options.onUpgraded();
    });
  }
}
