import { createContext, useContext } from 'react';
import { ScreenVisit } from '#/core/screen';
import type { SentHouse } from './contents';

/** What bubbles and cards may ask of the screen that draws them. A tap that needs what is missing does nothing. */
export interface BubbleHost {
  visit: ScreenVisit;
  /** The agent of the conversation, who goes along to what its cards open. A system account has none. */
  agentGuid?: string;
  showPicture?(url: string): void;
  /** Takes her offers for the houses that she has sent. */
  bidding?: { open(card: SentHouse): void };
  /** Opens the panel with her find-house card. */
  openHouseCard?(): void;
  /** Tells an owner that the house is not published yet, and offers to phone this agent. */
  setAgent?(agent: { name?: string; fixTel?: string }): void;
}

export const BubbleHostContext = createContext<BubbleHost>({ visit: new ScreenVisit() });

export function useBubbleHost(): BubbleHost {
  return useContext(BubbleHostContext);
}
