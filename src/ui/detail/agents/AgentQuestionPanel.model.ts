import { runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import type { Agent } from '#/core/records/agent';
import type { HouseMsgCard } from '#/core/records/chat';
import { withLoading } from '#/core/withLoading';
import { consult, tell } from '#/im/consult';
import { houseMsgCard } from '#/im/houseMsgCard';
import { showFail, showSuccess } from '#/platform/dialogs';
import { afterLogin } from '#/services/loginGuard';

export const DEFAULT_QUESTION = '请问这个房子的优点?';

/** Whom the panel asks, and about what. */
export interface Subject {
  /** In the order in which they are shown. */
  agents: Agent[];
  /** The page's own agent, who takes the ready-made questions. */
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

  askReadyMade(question: string, subject: Subject): void {
    const { agent } = subject;
    if (agent) afterLogin(() => consult(agent, { card: cardOf(subject), question }));
    else showFail('暂无经纪人');
  }

  /** The question in the box goes out with the house: to all agents, unless the customer has one of her own here. */
  toQuestion(subject: Subject) {
    return this.isSending ? undefined : afterLogin(() => this.send(subject));
  }

  private async send(subject: Subject): Promise<void> {
    const recipients = recipientsOf(subject);
    if (recipients.length === 0) return void showFail('暂无经纪人');

    const words = this.text.trim();
    const enquiry = { card: cardOf(subject), ...(words ? { words } : { question: DEFAULT_QUESTION }) };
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

function recipientsOf({ agents, agent }: Subject): Agent[] {
  const isHers = agent && agent.guid !== agents[0]?.guid;
  const reachable = (isHers ? [agent] : agents).filter(({ accountGuid }) => accountGuid);
  return reachable.filter((one, place) => reachable.findIndex(({ guid }) => guid === one.guid) === place);
}

export function cardOf({ houseInfo: house, agent }: Subject): HouseMsgCard {
  const { rentPrice, agentGuid } = house;
  return houseMsgCard(house, agent ?? {}, { rentPrice, agentGuid, ...(house.price == null && { price: null }) });
}
