/*
 * Keeps what the comments panel shows and sends what the customer writes there. Opening fixes the
 * house and agent in one record, and loading, drafts and sending go by that record instead of the
 * feed's current video. A comment that went through is followed by a refresh of the list; a
 * refused one leaves its draft and a message in the panel.
 */
import { runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import { number } from '#/core/readers';
import type { VideoComment } from '#/core/records/video';
import { rowsOf } from '#/core/rows';
import { sendOnce } from '#/core/sendOnce';
import { withLoading } from '#/core/withLoading';
import { LiveVideoService } from '#/services/api/LiveVideoService';
import { afterLogin } from '#/services/loginGuard';
import { isSameText } from '#/services/text/texts';
import { submit } from '#/ui/form/submit';
import { type PageRequest, Paging } from '#/ui/paging';
import type { VideoListModel } from '../VideoList.model';

/** The comments on the current video, and the customer's own. */
export class Comments {
  isOpen = false;
  readonly paging: Paging<VideoComment>;
  count = 0;
  /** Shown inside the panel. A new record each time, so that the same words show again. */
  message?: { text: string };
  /**
   * Replaced as a whole at each opening and not changed in place, so that a running request can
   * tell by identity whether its opening still holds.
   */
  private about = { houseGuid: '', agentGuid: '' };
  /** What is half-written, by the house whose film it is about. */
  private drafts: Record<string, string> = {};

  constructor(private readonly feed: VideoListModel) {
    this.paging = new Paging(feed.visit, { request: (page) => this.loadCommentList(page) });
    makeModel(this);
  }

  get comment(): string {
    return this.drafts[this.about.houseGuid] ?? '';
  }

  open(): void {
    this.feed.loop();
    afterLogin(this.show);
  }

  close(): void {
    this.isOpen = false;
  }

  /** Keeps the blank at the end, behind which the next word is typed. */
  type(text: string): void {
    this.write(this.about.houseGuid, text.trimStart());
  }

  async onSubmitComment(): Promise<void> {
    const { visit } = this.feed;
    if (!this.comment) return this.tell('请输入您要说的话!');
    await visit.once('comment', async () => {
      // Taken before the wait, so a reply that comes after the panel has moved from h1 to h2
      // clears the draft of h1 only.
      const { about } = this;
      const comment = { ...about, content: this.comment.trimEnd() };
      const request = sendOnce({
        form: visit,
        about: ['comment', comment],
        send: () => LiveVideoService.pushComment(comment),
        // Looks for the comment among the first ten of the list, by the customer's name and the
        // text. If it is there, the result has the form of a successful reply, otherwise it is
        // false.
        findOut: async () => {
          const { data } = await LiveVideoService.getCommentList({ ...about, page: 1, itemsPerPage: 10 });
          const { name } = nimStore.currentUserInfo;
          const isHere = ({ nickName, content }: VideoComment) =>
            nickName === name && isSameText(content, comment.content);
          return rowsOf(data?.comments).some(isHere) && { data: true };
        },
      });
      const reply = await submit('提交中···', request, { visit, onRefused: ({ msg }) => this.tell(msg) });
      // A refusal ends here without a reply, as onRefused has told it already; a reply with empty
      // data gets the default message. Both keep the draft.
      if (!reply) return;
      if (!reply.data) return this.tell();
      this.write(about.houseGuid, '');
      await this.paging.refresh();
    });
  }

  private write(houseGuid: string, comment: string): void {
    this.drafts = { ...this.drafts, [houseGuid]: comment };
  }

  private show(): void {
    const { shareHouse, agent } = this.feed;
    if (this.isOpen || !shareHouse?.guid) return;
    // Must be set before the paging restarts, because loadCommentList reads it.
    this.about = { houseGuid: shareHouse.guid, agentGuid: agent?.guid ?? '' };
    this.count = 0;
    this.message = undefined;
    this.isOpen = true;
    void this.paging.restart();
  }

  private async loadCommentList(page: PageRequest) {
    const { about, feed } = this;
    const request = LiveVideoService.getCommentList({ ...page, ...about });
    const { data } = await withLoading('数据加载中···', request, { seconds: 999, visit: feed.visit });
    // A late answer for an earlier opening must not set the count of this one.
    if (about === this.about) runInAction(() => (this.count = number(data?.count) ?? 0));
    return { data: data?.comments };
  }

  private tell(text?: string): void {
    this.message = { text: text || '评论失败，请稍后再试' };
  }
}
