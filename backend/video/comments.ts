/*
 * Lists and accepts the comments under a house's video. Reading puts what customers wrote, kept by
 * house in lasting state, before remarks generated from the house's guid; posting checks the text
 * and adds to the stored part.
 */
import type { VideoComment } from '#/core/records/video';
import { refuse } from '../api/envelope';
import { forAnyone, forCustomer } from '../api/operation';
import { rowsOf } from '../api/paging';
import { type Brokerage, lastingState } from '../brokerage';
import { requireHouse } from '../market';
import { seedTalk } from '../seed/video/talk';
import { DAY, startOfDay, timeText } from '../time';

const LONGEST = 100;
const PHONE_NUMBER = /1\d{10}/;

/** By house, what customers have written; the newest first. */
const writtenOf = lastingState('videoComments', (): Record<string, VideoComment[]> => ({}));

export const commentOperations = [
  forAnyone.get('/real/customer/video/comment', ({ brokerage, input }) => {
    const comments = commentsOn(brokerage, requireHouse(brokerage, input.text('houseGuid')).guid);
    // The count is of all comments, while the rows are just the page asked for.
    return { count: comments.length, comments: rowsOf(comments, input) };
  }),

  forCustomer.post('/real/customer/video/comment', ({ brokerage, input, customer }) => {
    const { guid } = requireHouse(brokerage, input.text('houseGuid'));
    // Trimmed first, so a text of mere spaces counts as empty.
    const content = input.text('content')?.trim() || refuse('请输入评论内容');
    if (content.length > LONGEST) refuse(`评论不能超过${LONGEST}个字`);
    if (PHONE_NUMBER.test(content)) refuse('评论中请不要留下电话号码');

    // Name and avatar are stored as they are now, so a later change of profile leaves old comments
    // alone.
    const comment = { content, nickName: customer.name, avatar: customer.avatar, date: timeText(brokerage.now()) };
    const written = writtenOf(brokerage);
    written[guid] = [comment, ...(written[guid] ?? [])];
    return true;
  }),
];

function commentsOn(brokerage: Brokerage, houseGuid: string): VideoComment[] {
  const earlier = seedTalk(houseGuid, 0, 14).map(({ name, avatar, content }, place) => ({
    content,
    nickName: name,
    avatar,
    date: timeText(startOfDay(brokerage.now()) - (place + 0.3) * DAY),
  }));
  return [...(writtenOf(brokerage)[houseGuid] ?? []), ...earlier];
}
