import { runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import { withLoading } from '#/core/withLoading';
import { consult, tell } from '#/im/consult';
import { type HouseMsgCard, houseMsgCard } from '#/im/houseMsgCard';
import { showFail, showSuccess } from '#/platform/dialogs';
import { afterLogin } from '#/services/loginGuard';

export const DEFAULT_QUESTION = '请问这个房子的优点?';

/** Whom the panel asks, and about what. */
export interface Subject {
  /** In the order in which they are shown and asked. */
  agents: Agent[];
  /** The agent whom the page shows. */
  agent?: Agent | null;
  houseInfo: HouseMsgCard;
}

/** The questions of one panel. What has been asked goes on being sent when the page closes. */
export class AgentQuestionPanelModel {
  text = '';
  isSending = false;

  constructor() {
    makeModel(this);
  }

  type(text: string): void {
    this.text = text;
  }

  askReadyMade(question: string, { agents, ...subject }: Subject): void {
    const agent = ownAgent() ?? agents[0];
    if (agent) afterLogin(() => consult(agent, { card: cardOf(subject), question }));
    else showFail('暂无经纪人');
  }

  /** The question in the box goes to every recipient, with the house. */
  toQuestion(subject: Subject) {
    return this.isSending ? undefined : afterLogin(() => this.send(subject));
  }

  private async send(subject: Subject): Promise<void> {
    const recipients = recipientsOf(subject);
    if (recipients.length === 0) return void showFail('暂无经纪人');

    const enquiry = { card: cardOf(subject), question: this.text.trim() || DEFAULT_QUESTION };
    this.isSending = true;
    const telling = Promise.all(recipients.map((agent) => tell(agent, enquiry)));
    const hasArrived = await withLoading('提问中···', telling);
    runInAction(() => {
      this.isSending = false;
      // Also what has not gone out yet stands in the chats.
      this.text = '';
    });
    if (hasArrived.includes(true)) showSuccess('发送成功,请等待经纪人回复', 1);
    else showFail('网络连接失败，请稍后再试');
  }
}

function ownAgent(): Agent | undefined {
  return nimStore.recommendAgentInfo?.guid ? nimStore.recommendAgentInfo : undefined;
}

function recipientsOf({ agents, agent }: Subject): Agent[] {
  const own = ownAgent();
  const reachable = (own ? [own] : [...agents, agent ?? {}]).filter(({ accountGuid }) => accountGuid);
  return reachable.filter((one, place) => reachable.findIndex(({ guid }) => guid === one.guid) === place);
}

function cardOf({ houseInfo: house, agent }: Omit<Subject, 'agents'>): HouseMsgCard {
  const { rentPrice, agentGuid } = house;
  return houseMsgCard(house, agent ?? {}, { rentPrice, agentGuid, ...(house.price == null && { price: null }) });
}
