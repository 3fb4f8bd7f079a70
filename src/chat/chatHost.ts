import type { RentRoom } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { Stop } from '#/core/screen';
import type { ChatMessage } from '#/im/chatRecords';

/** The chat screen as its input box sees it. The values are observable. */
export interface ChatHost {
  readonly customerAccountGuid: string;
  /** Empty until the session is there. */
  readonly agentAccountGuid: string;
  /** As the opener gave it: a tapped notification gives none. */
  readonly agentGuid?: string;
  readonly houseInfo: RouteParams['msgChat']['houseInfo'];
  readonly roomData?: RentRoom;
  readonly estateGuid: string;
  readonly messages: readonly ChatMessage[];

  /** Whether the find-house card panel is open. An invitation in the conversation opens it too. */
  readonly houseCard: boolean;
  setHouseCard(open: boolean): void;

  /** Runs at each touch of the message list and, from the first on, at each change of the chat. */
  onClosePanels(run: () => void): Stop;
  /** Scrolls 200 ms after the last of a burst of calls. */
  scrollToEnd(): void;
}
