/*
 * Holds the text of one phrase while it is written and saves it as a new phrase or over an
 * existing one. A successful save tells the other screens through events and then closes the
 * visit; a failed one leaves the text in place for another try.
 */
import { emit } from '#/core/events';
import { makeModel } from '#/core/model';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail, showInfo } from '#/platform/dialogs';
import { AccountService } from '#/services/api/AccountService';
import { isSameText } from '#/services/text/texts';
import { CHAT_PHRASE, loadPhrases } from './loadPhrases';

export class AddSentencesModel {
  value: string;
  /** Of the phrase that is edited; a new one has none. */
  private readonly guid?: string;

  constructor(
    private readonly visit: ScreenVisit,
    { guid, value }: RouteParams['addSentences'],
  ) {
    this.guid = guid;
    this.value = value ?? '';
    makeModel(this);
  }

  setValue(value: string) {
    this.value = value;
  }

  doSubmit() {
    // Taps during a running save send nothing more; after a failure the next tap can save again.
    return this.visit.once('save', async () => {
      const { guid } = this;
      if (!this.value.trim()) return void showInfo('请输入常用语');
      // The blank check trims, but the text is sent as typed. Each save also pins the phrase, an
      // edited one included.
      const phrase = { content: this.value, type: CHAT_PHRASE, top: true, ...(guid ? { guid } : {}) };
      const saving = sendOnce({
        form: this.visit,
        about: ['phrase', phrase],
        send: () => AccountService.addAndEditSentences(phrase),
        // When the answer is lost, a phrase with the same text in the reloaded list counts as
        // saved.
        findOut: async () =>
          (await loadPhrases()).data.some(({ content }) => isSameText(content, phrase.content)) && {},
      });
      const [error] = await withLoading('加载中...', to(saving));
      if (error) return void showFail(error);
      emit('refreshSentencesList', '');
      if (guid) emit('refreshManagerSentences', phrase);
      this.visit.close();
    });
  }
}
