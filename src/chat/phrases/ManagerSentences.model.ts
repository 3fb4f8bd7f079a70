/*
 * Keeps the customer's phrases and lets a pin or a deletion show before the server has answered.
 * The loaded list holds what is confirmed, and pending changes are functions replayed over it for
 * display. A change that succeeds is applied to the loaded list; a refused one is just dropped,
 * which leaves the others intact.
 */
import { runInAction } from 'mobx';
import { emit } from '#/core/events';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { QuickPhrase } from '#/core/records/customer';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail } from '#/platform/dialogs';
import { AccountService } from '#/services/api/AccountService';
import { loadPhrases } from './loadPhrases';

type Change = (phrases: QuickPhrase[]) => QuickPhrase[];

export class ManagerSentencesModel {
  readonly phrases: Loader<QuickPhrase[]>;
  /** Shown at once, and dropped again when the server refuses. */
  private pending: Change[] = [];

  constructor(private readonly visit: ScreenVisit) {
    this.phrases = new Loader(visit, () => withLoading('加载中···', loadPhrases(), { visit }));
    makeModel(this);
    visit.listen('refreshManagerSentences', (edited) => this.confirm(placing(edited)));
  }

  get data(): QuickPhrase[] {
    // Replayed in the order of the taps: from a^ b c, with ^ for pinned, pinning c gives c^ a^ b,
    // and unpinning a then gives c^ b a.
    return this.pending.reduce((phrases, change) => change(phrases), this.phrases.value ?? []);
  }

  setTopSentences(phrase: QuickPhrase) {
    const change = placing({ ...phrase, top: !phrase.top });
    return this.attempt(phrase, change, () => AccountService.setTopSentences({ value: phrase.guid }));
  }

  edit({ guid, content }: QuickPhrase) {
    push('addSentences', { guid, value: content });
  }

  delSentences(phrase: QuickPhrase) {
    return this.attempt(phrase, removing(phrase), () => AccountService.delSentences({ guid: phrase.guid }));
  }

  private attempt({ guid }: QuickPhrase, change: Change, request: () => Promise<unknown>) {
    // The key holds the guid, so changes to different phrases may overlap while one phrase has a
    // single change under way.
    return this.visit.once(`change ${guid}`, async () => {
      this.pending = [...this.pending, change];
      const [error] = await to(request());
      // Dropped and confirmed in one action, so no view sees the list between the two steps, with
      // the row back in its old place.
      runInAction(() => {
        this.pending = this.pending.filter((other) => other !== change);
        if (!error) this.confirm(change);
      });
      if (error) showFail(error);
      // It may have been changed all the same, and another tap on the pin would take that back.
      if (error?.isUnanswered) await this.phrases.reload();
      emit('refreshSentencesList', '');
    });
  }

  private confirm(change: Change) {
    // Before a list has loaded there is nothing to change.
    if (this.phrases.value) this.phrases.set(change(this.phrases.value));
  }
}

function removing({ guid }: QuickPhrase): Change {
  return (phrases) => phrases.filter((other) => other.guid !== guid);
}

/** A pinned phrase goes to the front, an unpinned one to the end. */
function placing(phrase: QuickPhrase): Change {
  return (phrases) => {
    // Taking the old row out first means an edited phrase replaces itself instead of appearing
    // twice.
    const others = removing(phrase)(phrases);
    return phrase.top ? [phrase, ...others] : [...others, phrase];
  };
}
