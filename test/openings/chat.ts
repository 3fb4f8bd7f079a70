/*
 * Builds the rows for conversations, stock phrases and calls, around the scene's one agent.
 */
import type { Openings, Scene } from './scene';

export function openings({ forSale, agent, estate }: Scene): Openings {
  // Shared by the call screens. Only `talkingAgent` adds the agent's guid, and it expects the
  // estate's name.
  const call = { load: true, toAccountGuid: agent.accountGuid, houseGuid: forSale.guid };
  return {
    msgChat: ['约好了', { agentGuid: agent.guid }],
    cloudHistoryMsg: ['约好了', { agentAccountGuid: agent.accountGuid }],
    addSentences: ['添加常用语'],
    managerSentences: ['这套房子还在吗'],
    message: [agent.name],
    messageList: [agent.name, { back: true }],
    talkingAgent: [estate.name, { ...call, agentGuid: agent.guid }],
    talkingAgentNoHouse: [agent.name, call],
    talkingAgentVideo: ['等待接听中', call],
    talkingAgentVideoAndroid: ['等待接听中', call],
    talkingView: [agent.name],
    talkView: ['开始录音'],
  };
}
