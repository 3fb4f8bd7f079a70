/*
 * Shows the agent rows, cards and pick sheet with sample agents. The agent picked in the sheet
 * becomes the one in the bar above the page and in the call popup, because they share one piece of
 * state.
 */
import { useState } from 'react';
import type { Agent } from '#/core/records/agent';
import { AgentItem, AgentItemHorizontal } from '#/ui/agent/listKit';
import { AgentActionSheet, FlatAgent, RecommedAgent } from '#/ui/agent/ownerKit';
import { PlayPhone } from '#/ui/agent/PlayPhone';
import { agent, bareAgent, veteran } from './records';
import { Exhibit, Showcase } from './Showcase';

/**
 * The lists below use guid as the React key, so these records need distinct guids.
 */
const agents = [agent, veteran, bareAgent];

export default function AgentExamples() {
  // The sheet's callback replaces this agent, and its closeModal puts the first sample agent back.
  const [called, setCalled] = useState<Agent>(agent);
  // Separate from the picked agent: a pick changes who would be called but does not open the
  // popup. Pressing FlatAgent does.
  const [isAsking, setAsking] = useState(false);
  return (
    <Showcase title="经纪人" above={<FlatAgent agent={called} onClick={() => setAsking(true)} />}>
      <Exhibit name="AgentItem">
        {agents.map((each) => (
          <AgentItem key={each.guid} agent={each} />
        ))}
      </Exhibit>
      <Exhibit name="AgentItemHorizontal">
        {agents.map((each) => (
          <AgentItemHorizontal key={each.guid} recommendAgent={each} />
        ))}
      </Exhibit>
      <Exhibit name="RecommedAgent">
        <RecommedAgent agent={veteran} />
      </Exhibit>
      <Exhibit name="AgentActionSheet">
        <AgentActionSheet
          title="选择经纪人"
          data={[{ ...agent, type: 1, date: '2025-06-02 10:30' }, { ...veteran, showCompany: true }, bareAgent]}
          callback={setCalled}
          closeModal={() => setCalled(agent)}
        />
      </Exhibit>
      <PlayPhone agent={called} showAgent={isAsking} onClose={() => setAsking(false)} />
    </Showcase>
  );
}
