import { runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import { ensureSession, findSession, sendHouseMsg, sendMsg } from '#/im/consult';
import { type HouseMsgCard, houseMsgCard } from '#/im/houseMsgCard';
import { imStore } from '#/im/imStore';
import { showFail, showLoading, showSuccess } from '#/platform/dialogs';
import { isLoggedInOrComesBack, isLogin } from '#/services/loginGuard';

export const DEFAULT_QUESTION = '请问这个房子的优点?';

/** Long enough for one message to get its guid before the next is sent. */
const STEP_MS = 1000;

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
  private readonly sentQuestions = new Set<string>();
  private hasAskedForCard = false;

  constructor() {
    makeModel(this);
  }

  type(text: string): void {
    this.text = text;
  }

  /** A ready-made question goes to one agent, once; every tap opens the chat. */
  askReadyMade(question: string, agents: Agent[]): void {
    const agent = ownAgent() ?? agents[0];
    if (!agent) return void showFail('暂无经纪人');
    if (!isLogin('', { datail: 'toChat', agentGuid: agent.guid })) return;

    if (!this.sentQuestions.has(question) && sendMsg(agent.accountGuid, question)) this.sentQuestions.add(question);
    push('msgChat', { agentGuid: agent.guid, sendHouseMsg: !this.hasAskedForCard });
    this.hasAskedForCard = true;
  }

  /** The question in the box goes to every recipient, a second apart, and then the house in the same order. */
  async toQuestion(subject: Subject): Promise<void> {
    if (this.isSending || !isLoggedInOrComesBack()) return;
    const recipients = recipientsOf(subject);
    if (recipients.length === 0) return void showFail('暂无经纪人');

    const question = this.text.trim() || DEFAULT_QUESTION;
    const card = cardOf(subject);
    let isHandedOver = false;
    this.isSending = true;
    showLoading('提问中···', 2);
    const hasFinished = await oneByOne([
      ...recipients.map((agent) => () => {
        if (sendQuestion(agent, question)) isHandedOver = true;
      }),
      ...recipients.map((agent) => () => sendHouseMsg(card, agent)),
    ]);

    runInAction(() => {
      this.isSending = false;
      if (isHandedOver) this.text = '';
    });
    if (!hasFinished) return;
    if (isHandedOver) showSuccess('发送成功,请等待经纪人回复', 1);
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

function cardOf({ houseInfo: house, agent }: Subject): HouseMsgCard {
  const { rentPrice, agentGuid } = house;
  return houseMsgCard(house, agent ?? {}, { rentPrice, agentGuid, ...(house.price == null && { price: null }) });
}

function sendQuestion(agent: Agent, question: string): boolean {
  void ensureSession({ agent, waitsForBinding: false });
  return sendMsg(findSession({ agent })?.agentAccountGuid ?? agent.accountGuid, question);
}

/** Tells whether all steps were taken: a logout ends them. */
async function oneByOne(steps: (() => unknown)[]): Promise<boolean> {
  const isSameCustomer = imStore.watchCustomer();
  for (const [place, step] of steps.entries()) {
    if (place > 0) await new Promise((resolve) => setTimeout(resolve, STEP_MS));
    if (!isSameCustomer()) return false;
    step();
  }
  return true;
}
