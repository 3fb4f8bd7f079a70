/*
 * Times the chat screen with a very long conversation: its opening, for both the app and the bare
 * app, then typing and sending in the app alone. The backend supplies one real message, and the
 * 10,000 before it are made inside the page from that one. Writing starts from the same opened
 * chat, so the keys and bubbles are timed under the same load and on the same slowed processor.
 * Moments are taken from the page and subtracted there from each other, not from the bench's own
 * clock.
 */
import type { Page } from '@playwright/test';
import type { ChatMessage } from '#/im/chatRecords';
import type { imStore } from '#/im/imStore';
import type { Message } from '../../backend/im/archive';
import type { Bench, Trial } from '../Bench';
import type { Figure } from '../figure';
import { median } from '../median';
import { lookAround, lookOutFor, timeOpening } from '../moments';

declare const corvel: { stores: { imStore: typeof imStore } };

const EARLIER = 10_000;
const TEXTS = [
  '好的',
  '这套房子还在吗？周末方便看房吗？',
  '业主说价格还可以再谈，您看周六上午十点在小区门口见可以吗？',
];
const LAST_WORDS = '那就周六见';
const MODERATION = '/api/wechat/baidu/contentApproval/textCensorUserDefined';
/**
 * Each character is sent as one key press, so the texts keep to letters and spaces that a keyboard
 * has keys for.
 */
const TYPED = ['see you at ten', 'at the gate', 'thank you'];

/** The chat screen on a slow machine, with 10,000 messages before. */
export async function chat(bench: Bench): Promise<Figure[]> {
  const opening = await bench.compare(openLongChat);
  const writing = await bench.time(write);
  return [
    { name: 'a chat of 10,000 messages on the screen', unit: 'ms', ...opening('shown'), atMostTimes: 1.2 },
    { name: 'from a key press to its character', unit: 'ms', ...writing('character'), below: 50 },
    { name: "from the moderation's answer to the bubble", unit: 'ms', ...writing('bubble'), below: 100 },
  ];
}

/**
 * Prepares everything at full speed and slows the processor only just before the opening that is
 * timed. The last words occur in no earlier text, so seeing them means that the end of the
 * conversation is drawn.
 */
async function openLongChat({ subject, app, slowMachine }: Trial) {
  const { page } = app;
  await app.control('reset');
  await app.control('im/agents', { answer: false });
  await app.start({ loggedIn: true });
  const last = await app.control<Message>('im/say', { text: LAST_WORDS });
  await lookAround(app);
  if (subject === 'app') await app.open('message');
  await app.settle();

  const messages = await conversationEndingIn(page, last);
  const peer = last.fromGuid;
  // The app finds the conversation in its store under the peer's guid, while the bare chat takes
  // it as a prop. Both get a handle, so the messages stay in the page and do not travel through
  // the devtools.
  const params =
    subject === 'app'
      ? await messages.evaluateHandle((messages, peer) => {
          corvel.stores.imStore.sessionMap.set(peer, messages);
          return { agentAccountGuid: peer };
        }, peer)
      : await messages.evaluateHandle((messages, peer) => ({ messages, peer }), peer);
  await slowMachine();
  const sight = { within: '[data-testid="peers-message"]', text: LAST_WORDS };
  return { shown: await timeOpening(page, 'msgChat', params, sight) };
}

/** Made in the page: both sides write in turn, texts of one to three lines. */
function conversationEndingIn(page: Page, last: Message) {
  return page.evaluateHandle(
    ([last, count, texts]) => {
      // Odd places swap sender and receiver; for even ones the 0 spreads nothing and the peer
      // speaks. Times rise by one up to the real message: place 0 lies 10,000 before it, place
      // 9,999 lies 1 before.
      const earlier = Array.from({ length: count }, (_, place) => ({
        ...last,
        ...(place % 2 && { fromGuid: last.targetGuid, targetGuid: last.fromGuid }),
        guid: `EARLY${String(place).padStart(13, '0')}`,
        time: last.time - count + place,
        data: texts[place % texts.length],
      }));
      return [...earlier, last].map((message) => ({ ...message, readStatus: 2 }) as ChatMessage);
    },
    [last, EARLIER, TEXTS] as const,
  );
}

/**
 * Opens the long chat without using its time, then types and sends three texts. Their 14, 11 and 9
 * characters give 34 key times and 3 bubble times, and the medians of these are returned.
 */
async function write(trial: Trial) {
  const { app } = trial;
  await openLongChat(trial);
  // No real moderation answers while the page is still drawing its waiting toast.
  await app.control('delay', { path: MODERATION, ms: 200, times: TYPED.length });

  const times = { characters: [] as number[], bubbles: [] as number[] };
  for (const text of TYPED) {
    await app.screen('msgChat').getByRole('textbox').click();
    // Lets the focus, and the bubble of the text before, come to rest before the first key is
    // timed.
    await app.settle();
    for (let length = 1; length <= text.length; length++) times.characters.push(await timeKey(app.page, text, length));
    times.bubbles.push(await timeBubble(app.page, text));
  }
  return { character: median(times.characters), bubble: median(times.bubbles) };
}

/** Until the app has taken the character too: it draws a copy of the text beside the field. */
async function timeKey(page: Page, text: string, length: number): Promise<number> {
  // The promise is wrapped in an object because evaluateHandle would wait for a bare one, and the
  // key is pressed only later. Listening in the capture phase takes the event before the field's
  // own handlers.
  const pressed = await page.evaluateHandle(() => ({
    at: new Promise<number>((resolve) =>
      addEventListener('keydown', (key) => resolve(key.timeStamp), { capture: true, once: true }),
    ),
  }));
  // The lookout is set before the press, or a quick drawing could be missed. For the second key of
  // "see you at ten" it awaits "se" followed by the zero-width space.
  const drawnAt = await lookOutFor(page, { within: 'div:has(> textarea)', text: `${text.slice(0, length)}\u200b` });
  await page.keyboard.press(text.charAt(length - 1));
  return (await drawnAt()) - (await pressed.evaluate(({ at }) => at));
}

async function timeBubble(page: Page, text: string): Promise<number> {
  // Forgets the requests of earlier texts, as find takes the first entry with the moderation's
  // path and would otherwise return an old answer.
  await page.evaluate(() => performance.clearResourceTimings());
  const drawnAt = await lookOutFor(page, { within: '[data-testid="own-message"]', text });
  await page.keyboard.press('Enter');
  const shownAt = await drawnAt();
  const answeredAt = await page.evaluate((path) => {
    const loads = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return loads.find(({ name }) => name.endsWith(path))?.responseEnd;
  }, MODERATION);
  // Without a finished moderation request there is nothing to count from, so the trial fails and
  // gives no number.
  if (!answeredAt) throw new Error('The text was not moderated');
  return shownAt - answeredAt;
}
