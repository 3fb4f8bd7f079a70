import type { Agent } from '#/core/records/agent';
import type { HouseMsgCard } from '#/core/records/chat';
import { consult } from '#/im/consult';
import { wholeHouseMsgCard } from '#/im/houseMsgCard';
import type { HouseDetailModel } from '../HouseDetail.model';

/** What the page's consults tell an agent. */
export class HouseConsults {
  constructor(private readonly page: HouseDetailModel) {}

  /** The house, for whoever is asked about it. */
  readonly cardFor = (agent: Agent): HouseMsgCard | undefined => {
    const { data, tradeType } = this.page;
    return data && wholeHouseMsgCard(data, agent, { tradeType, nextAccountGuids: this.nextAccountGuids });
  };

  /** The accounts of the agents offered for the house, behind that of whoever she came with or the first of them. */
  private get nextAccountGuids(): string {
    const { companion, list } = this.page.agents;
    return list.length > 0 ? [companion ?? list[0], ...list].map((agent) => agent?.accountGuid).join(',') : '';
  }

  /** Asks what the managed rental's offer is about. */
  enterMsgChat(): void {
    const { agent, data } = this.page;
    if (!agent?.accountGuid) return;
    consult(agent, { card: this.cardFor(agent), question: `您好,房源【${data?.title ?? ''}】省心租活动是什么?` });
  }
}
