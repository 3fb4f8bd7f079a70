import type { FlashListRef } from '@shopify/flash-list';
import type { ScreenVisit, Stop } from '#/core/screen';

const SCROLL_AFTER_MS = 200;

type List = Pick<FlashListRef<unknown>, 'scrollToEnd' | 'scrollToOffset' | 'getAbsoluteLastScrollOffset'>;

/** Brings one opening's list to its newest message. */
export class ListScroll {
  list: List | null = null;
  /** Set while older messages are loaded, so that the view stays where the customer reads. */
  notScroll = false;
  private height = 0;
  private cancel?: Stop;

  constructor(private readonly visit: ScreenVisit) {}

  /** What a new message asks for. */
  follow(): void {
    if (!this.notScroll) this.toEnd();
  }

  /** A burst of calls gives one scroll, after the last. */
  toEnd(): void {
    this.cancel?.();
    this.cancel = this.visit.after(SCROLL_AFTER_MS, () => this.list?.scrollToEnd({ animated: false }));
  }

  /** What takes room from the list (keyboard, panel, reconnect bar) pushes its messages up and covers none. */
  resize(height: number): void {
    // A covered screen has no height in a browser.
    if (height === 0) return;
    const lost = this.height - height;
    this.height = height;
    if (lost > 0)
      this.list?.scrollToOffset({ offset: this.list.getAbsoluteLastScrollOffset() + lost, animated: false });
  }
}
