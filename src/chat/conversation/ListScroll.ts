import type { ScreenVisit, Stop } from '#/core/screen';
import type { ChatListHandle } from './ChatList';

const SCROLL_AFTER_MS = 200;

/** Brings one opening's list to its newest message. */
export class ListScroll {
  list: ChatListHandle | null = null;
  private cancel?: Stop;

  constructor(private readonly visit: ScreenVisit) {}

  /** A burst of calls gives one scroll, after the last. */
  toEnd(): void {
    this.cancel?.();
    this.cancel = this.visit.after(SCROLL_AFTER_MS, () => this.list?.scrollToEnd());
  }
}
