import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';

/** What a block shows under its tabs. The rows keep the choice that they were asked for. */
export class TabbedRows<Choice, Rows> {
  /** Undefined until the first answer. */
  shown?: { choice: Choice; rows: Rows } = undefined;
  /** Nothing has been answered yet, so it is too early to say that there is nothing. */
  isPending = true;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly name: string,
    /** What is marked; it runs ahead of the rows while a load is under way. */
    public chosen: Choice,
    private readonly request: (choice: Choice) => Promise<Rows>,
    /** False for a request that shows no toast, or its own. */
    private readonly showsToast = true,
  ) {
    makeModel(this);
  }

  /** The first load, which shows no toast. It is repeated by itself when it may succeed. */
  load(): Promise<void> {
    return this.take(this.chosen, this.request(this.chosen));
  }

  /** `isMarked` says that the tap was on what is chosen already; that only repeats a first load which failed. */
  async choose(choice: Choice, isMarked = choice === this.chosen): Promise<void> {
    if (isMarked && (this.shown || this.isPending)) return;
    this.chosen = choice;
    this.isPending = !this.shown;
    const asked = this.request(choice);
    await this.take(
      choice,
      this.showsToast ? withLoading('加载中...', asked, { seconds: 5, visit: this.visit }) : asked,
    );
  }

  private async take(choice: Choice, asked: Promise<Rows>) {
    const answer = await this.visit.latest(this.name, to(asked));
    if (!answer) return;
    const [error, rows] = answer;
    if (error) log.warn(`A detail page could not load its ${this.name}`, error);
    runInAction(() => {
      this.isPending = false;
      if (error) this.chosen = this.shown?.choice ?? choice;
      else this.shown = { choice, rows };
    });
    if (!this.shown) this.visit.onSecondChance(() => this.shown ?? this.load());
  }
}
