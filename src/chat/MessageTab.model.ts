/*
 * Decides which of four states the message tab shows and opens the pages that lead on from it.
 * What it shows is worked out from the stores at each read, so an observing component follows
 * them; the tap guard is the only state kept here.
 */
import { autorun } from 'mobx';
import { push } from '#/core/navigation';
import type { ScreenVisit } from '#/core/screen';
import type { ChatSession } from '#/im/chatRecords';
import { imStore } from '#/im/imStore';
import { reloadAgentsIfFailed } from '#/im/sessions/agentSessions';
import { myAccountGuid } from '#/im/sessions/askServer';

const TAP_GUARD_MS = 2000;

export class MessageTabModel {
  private isGoing = false;

  constructor(private readonly visit: ScreenVisit) {
    reloadAgentsIfFailed();
    // Back from one chat she may want the next at once.
    visit.onFront(() => (this.isGoing = false));
    // Runs again whenever `agentsFailed` changes, and asks for a second chance only while it is
    // true. The disposer goes to `onEnd`, or the autorun would outlive the visit.
    visit.onEnd(autorun(() => imStore.agentsFailed && visit.onSecondChance(reloadAgentsIfFailed)));
  }

  /**
   * The order matters: sessions already loaded stay visible even when a reload has failed.
   */
  get shows(): 'login' | 'failure' | 'nobody' | 'sessions' {
    if (!myAccountGuid()) return 'login';
    if (imStore.sessionList.length > 0) return 'sessions';
    return imStore.agentsFailed ? 'failure' : 'nobody';
  }

  readonly gotoChat = ({ agentAccountGuid, agentGuid, roles }: ChatSession) => {
    if (this.isGoing) return;
    this.isGoing = true;
    push('msgChat', { agentAccountGuid, agentGuid, roles });
    // Lifts the guard even if the tab never returns to the front.
    this.visit.after(TAP_GUARD_MS, () => {
      this.isGoing = false;
    });
  };

  readonly logIn = () => push('otherMobileLogin');

  readonly findHouses = () => push('sellHouseList');
}

/** Empty where no badge shows. */
export function badgeText(unreadCount = 0): string {
  // 0 becomes empty through `||`, 99 stays '99' and 100 turns into dots.
  return unreadCount > 99 ? '···' : String(unreadCount || '');
}
