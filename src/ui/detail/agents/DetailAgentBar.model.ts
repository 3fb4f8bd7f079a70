import { runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { isDue, markDone, marks } from '#/core/onceADay';
import type { Agent } from '#/core/records/agent';
import type { HouseMsgCard } from '#/core/records/chat';
import type { RealHouse, RentRoom } from '#/core/records/house';
import type { ScreenVisit } from '#/core/screen';
import { consult } from '#/im/consult';
import { showInfo } from '#/platform/dialogs';
import { afterLogin } from '#/services/loginGuard';
import { callMerchant, pushCallInfo } from '#/services/phone';

const [PROJECT, HOUSE_TYPE] = [3, 4];
const BUSY_MS = 500;

export interface DetailAgentBarProps {
  agent?: Agent | null;
  /** 1 a house for rent, 2 for sale, 3 a new-home project, 4 one of its house types. */
  tradeType?: number;
  /** On the pages of a project, its guid. */
  houseGuid?: string;
  estateGuid?: string;
  houseInfo?: RealHouse;
  /** On the page of one of that flat's rooms. */
  roomData?: RentRoom;
  /** What the agent is shown of the page. */
  cardFor?: (agent: Agent) => HouseMsgCard | undefined;
  /** A project's own consult, in place of the chat. */
  sendEstateMsg?: () => void;
}

/** The page's properties are handed to each operation, since they go on changing. */
export class DetailAgentBarModel {
  isShowTip = false;
  private isBusy = false;

  constructor(private readonly visit: ScreenVisit) {
    makeModel(this);
    void this.loadShowTip();
  }

  openAgent(agent: Agent): void {
    this.isShowTip = false;
    markDone(marks.agentTip());
    push('agentDetail', { guid: agent.guid });
  }

  doChat(page: DetailAgentBarProps): void {
    if (this.isBusy) return;
    this.isBusy = true;
    this.visit.after(BUSY_MS, () => runInAction(() => (this.isBusy = false)));

    const { agent, sendEstateMsg, cardFor, estateGuid, houseInfo, roomData } = page;
    const chat = { estateGuid, houseInfo, roomData };
    if (sendEstateMsg) afterLogin(sendEstateMsg);
    else if (agent) afterLogin(() => consult(agent, { card: cardFor?.(agent), chat }));
    else showInfo('经纪人不存在！');
  }

  doCall(page: DetailAgentBarProps): void {
    const { agent, tradeType, estateGuid, houseGuid } = page;
    void callMerchant(agent);
    if (tradeType === PROJECT || tradeType === HOUSE_TYPE) void pushCallInfo(agent?.guid, houseGuid);
    else void pushCallInfo(agent?.guid, estateGuid, houseGuid);
  }

  private async loadShowTip() {
    if (await this.visit.latest('tip', isDue(marks.agentTip()))) runInAction(() => (this.isShowTip = true));
  }
}
