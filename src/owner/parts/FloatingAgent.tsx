import { useState } from 'react';
import type { Agent } from '#/core/records/agent';
import { FlatAgent } from '#/ui/agent/ownerKit';
import { PlayPhone } from '#/ui/agent/PlayPhone';

/** The agent's face over a page, once they are known; a tap offers to phone them. */
export function FloatingAgent({ agent }: { agent: Agent | null | undefined }) {
  const [isCalling, setIsCalling] = useState(false);
  if (!agent?.guid) return null;
  return (
    <>
      <FlatAgent agent={agent} onClick={() => setIsCalling(true)} />
      <PlayPhone agent={agent} showAgent={isCalling} onClose={() => setIsCalling(false)} />
    </>
  );
}
