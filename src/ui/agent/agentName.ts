/*
 * Picks the name to show, passing over empty ones: name, then trueName, then `otherwise`.
 */
import type { Agent } from '#/core/records/agent';

export function agentName(agent: Agent | null | undefined, otherwise = ''): string {
  return agent?.name || agent?.trueName || otherwise;
}
