import type { Agent } from '#/core/records/agent';
import { consult, sendHouseMsg } from '#/im/consult';
import { wholeHouseMsgCard } from '#/im/houseMsgCard';
import { fullRecord } from '#/ui/detail/agents/fullRecord';
import type { HouseDetailModel } from '../HouseDetail.model';

/** Sends the page's house to an agent when a consult begins, be it on the page or in the chat above it. */
export class HouseConsults {
  /** The accounts of the agents offered for the house, joined by commas. */
  private nextAccountGuids = '';
  /** Whose turn it was when the agents came. Later turns do not earn another card. */
  private position = 0;
  /** The cards sent: by a customer with an agent of their own, and by any other in each agent's turn. */
  private sendHouseMsgCount = 0;
  private sendHouseCounts: number[] = [];

  constructor(private readonly page: HouseDetailModel) {
    page.visit.listenOnTop('sendHouseMsg', (asked) =>
      this.sendHouseCard(asked && fullRecord(asked, [page.agent, ...page.recommendAgents])),
    );
  }

  /** A new list allows one more card to a customer who has no agent of their own. */
  offerAgents(agents: Agent[]): void {
    this.position = this.page.count;
    if (agents.length === 0) return;
    this.nextAccountGuids = agents.map((agent) => agent.accountGuid).join(',');
    this.sendHouseCounts = [];
  }

  /** Asks what the managed rental's offer is about. */
  enterMsgChat(): void {
    const { agent, data } = this.page;
    if (!agent?.accountGuid) return;
    const question = `您好,房源【${data?.title ?? ''}】省心租活动是什么?`;
    consult(agent, { toast: '咨询中...', card: () => this.sendHouseCard(), question });
  }

  private sendHouseCard(namedAgent?: Agent): void {
    const { page, position, nextAccountGuids } = this;
    const { data, tradeType } = page;
    const addressee = namedAgent ?? page.agent ?? page.recommendAgents[position];
    const tally = page.recommendAgentInfo ? this.sendHouseMsgCount : (this.sendHouseCounts[position] ?? 0);
    page.rotateFrom(position);
    if (!data || !addressee?.accountGuid || tally > 0) return;

    if (page.recommendAgentInfo) this.sendHouseMsgCount += 1;
    else this.sendHouseCounts[position] = 1;
    sendHouseMsg(wholeHouseMsgCard(data, addressee, { tradeType, nextAccountGuids }), addressee);
  }
}
