import { createContext, useContext } from 'react';
import { ScreenVisit } from '#/core/screen';
import type { SentHouse } from './contents';

export type ChatRequest = { type: 'bidding'; data: SentHouse } | { type: 'houseCard'; data: boolean };

/** What bubbles and cards may ask of the screen that draws them. A tap that needs what is missing does nothing. */
export interface BubbleHost {
  visit: ScreenVisit;
  /** Opens the picture viewer. */
  updateParent?(viewer: { isImageShow: boolean; imageData: { url: string }[] }): void;
  updateParentByIndex?(request: ChatRequest): void;
  toInqDetail?(agentGuid: string): void;
  /** Tells an owner that the house is not published yet, and offers to phone this agent. */
  setAgent?(agent: { name?: string; fixTel?: string }): void;
}

export const BubbleHostContext = createContext<BubbleHost>({ visit: new ScreenVisit() });

export function useBubbleHost(): BubbleHost {
  return useContext(BubbleHostContext);
}
