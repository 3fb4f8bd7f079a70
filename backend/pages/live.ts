/*
 * Builds the page on which a viewer watches a live broadcast. One entrance compares a signature
 * first, the other goes straight to the room; from there both take the same path, where the room's
 * status chooses between a notice and the player. An unknown channel gives undefined, which the
 * page host answers with 404, while a signature that does not match gives an ordinary page with a
 * notice.
 */
import { createHash } from 'node:crypto';
import { localValues } from '#/core/settings/localValues';
import type { Brokerage } from '../brokerage';
import { timeText } from '../time';
import { COMING, ENDED, findRoom, type Room, statusOf } from '../video/lives';
import { html, type Page } from './html';
import type { PageRequest } from './pageHost';

const SHOWN_MESSAGES = 5;

/** The watch page of the live-video service: only for a viewer whom the app has signed for. */
export function watchPage(request: PageRequest): Page | undefined {
  const { userid, ts, sign } = request.params;
  const key = localValues.liveSecretKey;
  // The signed text is key, userid, key, ts, in that order and without separators. The digest is
  // lower-case hex, so a sign in capitals does not match.
  const isSigned = userid && ts && sign === createHash('md5').update(`${key}${userid}${key}${ts}`).digest('hex');
  return isSigned ? livePage(request) : notice('无法观看', '观看地址的签名无效，请重新进入直播间。');
}

/** Where a shared link leads. */
export function livePage({ brokerage, params }: PageRequest): Page | undefined {
  const room = findRoom(brokerage, params.channel);
  return room && pageOf(room, brokerage);
}

function pageOf(room: Room, brokerage: Brokerage): Page {
  const status = statusOf(room, brokerage);
  if (status === COMING)
    return notice('直播还未开始', `《${room.name}》${timeText(room.beginsAt).slice(5, 16)} 开播。`);
  if (status === ENDED) return notice('直播已结束', `可以在“直播回顾”中观看《${room.name}》的回放。`);

  // Nobody is on air on this machine, so the channel shows a recording.
  const { url, poster } = room.recording;
  // Browsers commonly refuse to autoplay a video with sound, hence `muted`. The audience is
  // derived from the bookings: 40 of them read as 120 viewers.
  return {
    title: room.name,
    dark: true,
    script: 'live',
    body: html`<video class="stage" src="${url}" poster="${poster}" autoplay muted loop playsinline></video>
      <header class="host">
        <img src="${room.agent.avatar}" alt="">
        <span><b>${room.agent.name}</b><small>直播中 · ${room.bookings * 3}人看过</small></span>
      </header>
      <footer class="audience">
        ${room.chat.slice(-SHOWN_MESSAGES).map(({ nickname, content }) => html`<p><i>${nickname}</i> ${content}</p>`)}
      </footer>`,
  };
}

function notice(title: string, words: string): Page {
  return { title, dark: true, body: html`<main class="notice"><h1>${title}</h1><p>${words}</p></main>` };
}
