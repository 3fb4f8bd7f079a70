import { type Loaded, Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';

/** What a block shows under its tabs. The rows keep the choice that they were asked for. */
export class TabbedRows<Choice, Rows> implements Loaded<Rows> {
  private readonly answer: Loader<{ choice: Choice; rows: Rows }>;

  constructor(
    private readonly visit: ScreenVisit,
    /** What is marked; it runs ahead of the rows while a load is under way. */
    public chosen: Choice,
    request: (choice: Choice) => Promise<Rows>,
    /** False for a request that shows no toast, or its own. */
    private readonly showsToast = true,
  ) {
    const ask = async () => {
      const choice = this.chosen;
      return { data: { choice, rows: await request(choice) } };
    };
    this.answer = new Loader(visit, ask, { lazy: true, onFailure: () => this.returnMark() });
    makeModel(this);
  }

  /** Undefined until the first answer. */
  get shown() {
    return this.answer.value;
  }

  get value() {
    return this.shown?.rows;
  }

  get isPending() {
    return this.answer.isPending;
  }

  get failure() {
    return this.answer.failure;
  }

  restart() {
    return this.answer.restart();
  }

  /** The first load, which shows no toast. */
  async load(): Promise<void> {
    await this.answer.reload();
  }

  /** `isMarked` says that the tap was on what is chosen already; that only repeats a first load which failed. */
  async choose(choice: Choice, isMarked = choice === this.chosen): Promise<void> {
    if (isMarked && (this.shown || this.isPending)) return;
    this.chosen = choice;
    const loading = this.shown ? this.answer.reload() : this.answer.restart();
    await (this.showsToast ? withLoading('加载中...', loading, { seconds: 5, visit: this.visit }) : loading);
  }

  private returnMark(): void {
    if (this.shown) this.chosen = this.shown.choice;
  }
}
