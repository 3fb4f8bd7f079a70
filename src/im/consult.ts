import { when } from 'mobx';
import { emit } from '#/core/events';
import { frontScreenId, push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { isDue, markDone, marks } from '#/core/onceADay';
import type { Agent } from '#/core/records/agent';
import type { RouteParams } from '#/core/routes';
import { Constants } from '#/core/settings/Constants';
import { to } from '#/core/to';
import { removeLoading, showLoading } from '#/platform/dialogs';
import type { HouseMsgCard } from './houseMsgCard';
import { imStore } from './imStore';
import { sendActionMsg, sendHouseMsg as sendCardJson, sendTextMsg } from './messages/sending';
import { myAccountGuid } from './sessions/askServer';
import { ensureSession } from './sessions/newSessions';
import { selectCustomer } from './sessions/sessionList';

export { ensureSession, findSession } from './sessions/newSessions';

/** The usual pause between two steps of a consult. */
const STEP_MS = 500;
/** No request for a guid takes longer. */
const LONGEST_WAIT_MS = 10_000;

interface Consult {
  /** A loading toast that stands from the tap until the chat opens. */
  toast?: string;
  /** The house card, or the page's own way to send it. It goes out at the tap. */
  card?: HouseMsgCard | (() => unknown);
  question?: string;
  /** Agent and customer are bound first when they have no session; when that fails, nothing is sent. */
  binds?: boolean;
  /** Milliseconds after the tap. */
  questionAt?: number;
  chatAt?: number | 'never';
  /** What the chat is told besides the agent. */
  chat?: RouteParams['msgChat'];
  /** Told when the chat opens, or when it is clear that it will not. */
  onEnd?: () => void;
}

/** The toast lets taps through, so the last consult is remembered for as long as a double tap takes. */
let justAsked: { agent: Agent; question?: string } | undefined;

/** House card, question, chat. The steps go on when the page closes; only a logout ends them. */
export function consult(agent: Agent, steps: Consult): void {
  if (isDoubleTap(agent, steps)) return void steps.onEnd?.();
  const toastKey = steps.toast ? showLoading(steps.toast, 999) : undefined;
  if (imStore.logining) void consultOnceConnected(agent, steps, toastKey);
  else takeSteps(agent, steps, toastKey);
}

function isDoubleTap(agent: Agent, { question }: Consult): boolean {
  if (!question) return false;
  if (justAsked?.agent === agent && justAsked.question === question) return true;
  const asked = { agent, question };
  justAsked = asked;
  setTimeout(() => {
    if (justAsked === asked) justAsked = undefined;
  }, STEP_MS);
  return false;
}

/** A consult that a login has resumed comes a moment before the line to the agents. */
async function consultOnceConnected(agent: Agent, steps: Consult, toastKey: number | undefined): Promise<void> {
  const isSameCustomer = imStore.watchCustomer();
  const page = frontScreenId();
  await connected();
  // Once the page is left, another one would send its card in answer.
  const card = typeof steps.card === 'function' && page !== frontScreenId() ? undefined : steps.card;
  if (isSameCustomer()) takeSteps(agent, { ...steps, card }, toastKey);
  else endConsult(steps, toastKey);
}

function connected() {
  return to(when(() => !imStore.logining, { timeout: LONGEST_WAIT_MS }));
}

function takeSteps(agent: Agent, steps: Consult, toastKey: number | undefined): void {
  const { card, question = '', binds, questionAt = STEP_MS, chatAt = 2 * STEP_MS, chat } = steps;
  if (typeof card === 'function') card();
  else if (card && binds) void initMsgPage(agent, '', undefined, { type: 2, house: card });
  else if (card) sendHouseMsg(card, agent);

  if (question) after(questionAt, () => (binds ? initMsgPage(agent, question) : ask(agent.accountGuid, question)));
  if (toastKey !== undefined || steps.onEnd) {
    setTimeout(() => endConsult(steps, toastKey), chatAt === 'never' ? questionAt : chatAt);
  }
  if (chatAt !== 'never') after(chatAt, () => push('msgChat', { agentGuid: agent.guid, ...chat }));
}

function endConsult({ onEnd }: Consult, toastKey: number | undefined): void {
  if (toastKey !== undefined) removeLoading(toastKey);
  onEnd?.();
}

/** The other order: agent and customer are bound, the question goes first, card and chat follow. Tells whether they did. */
export async function askBeforeCard(agent: Agent, question: string, card: HouseMsgCard): Promise<boolean> {
  const isSameCustomer = imStore.watchCustomer();
  if (imStore.logining) await connected();
  if (!(await ensureSession({ agent })) || !isSameCustomer()) return false;
  void ask(agent.accountGuid, question);
  await new Promise((resolve) => setTimeout(resolve, STEP_MS));
  if (!isSameCustomer()) return false;
  void whenLineIsFree(() => sendHouseMsg(card, agent));
  push('msgChat', { agentGuid: agent.guid });
  return true;
}

/** Sends a text, unless another message still waits for its guid. Tells whether it did. */
export function sendMsg(peer: string | undefined, text: string): boolean {
  return text !== '' && !imStore.tempMsg && sendTextMsg(myAccountGuid(), peer ?? '', text);
}

/** Sends a question as soon as the message before it has its guid, so that a slow line does not lose it. */
async function ask(peer: string | undefined, question: string): Promise<boolean> {
  return question !== '' && whenLineIsFree(() => sendTextMsg(myAccountGuid(), peer ?? '', question));
}

/** Binds agent and customer when they have no session, then asks. Tells whether the question went out. */
export async function bindAndAsk(agent: Agent, question: string): Promise<boolean> {
  if (imStore.logining) await connected();
  return Boolean(await ensureSession({ agent })) && ask(agent.accountGuid, question);
}

/** Sends a house card, unless another message still waits for its guid. Tells whether it did. */
export function sendHouseMsg(card: HouseMsgCard | undefined, agent: Agent | undefined): boolean {
  // The card of a deal opens no page, so it needs no guid.
  if (!(card?.guid || card?.traded) || !agent?.accountGuid) return false;
  return sendCardJson(myAccountGuid(), agent.accountGuid, JSON.stringify(card));
}

/** Runs a send when neither a login nor another message is under way, at once if none is. Gives false after a logout. */
export async function whenLineIsFree(send: () => boolean): Promise<boolean> {
  const isSameCustomer = imStore.watchCustomer();
  if (imStore.logining) await connected();
  while (imStore.tempMsg) {
    const ahead = imStore.tempMsg;
    const [tookTooLong] = await to(when(() => imStore.tempMsg !== ahead, { timeout: LONGEST_WAIT_MS }));
    if (tookTooLong) break;
  }
  return isSameCustomer() && send();
}

/**
 * Finds or makes the session with an agent and sends the first message: the text (`type` 1) or a house card (2).
 * `done` follows 500 ms later. When the binding fails, nothing happens at all.
 */
export async function initMsgPage(
  agent: Agent,
  text = '',
  done?: () => unknown,
  { type, house }: { type: number; house?: HouseMsgCard } = { type: 1 },
): Promise<void> {
  if (!selectCustomer(agent.guid) && !(await ensureSession({ agent }))) return;
  if (type === 1) void ask(agent.accountGuid, text);
  if (type === 2) void whenLineIsFree(() => sendHouseMsg(house, agent));
  if (done) after(STEP_MS, done);
}

/** Tells the agent of a viewing that the customer has just booked. */
export function announceBooking(agent: Agent, orderGuid: string | undefined): void {
  emit('viewingBooked');
  const extension = JSON.stringify({
    action: 'houseReservation',
    header: '预约看房确认',
    cover: `${Constants.IMAGE_URL_OTHER}app_other_appointment_house_mini_10.png`,
    orderGuid,
    type: 2,
  });
  const me = nimStore.currentUserInfo.accountGuid ?? '';
  void whenLineIsFree(() => sendActionMsg(me, agent.accountGuid ?? '', '预约看房', extension));
}

/** Reminds an agent of a consult about an activity (`left` is its name), once a day at most. */
export async function pushVoiceMsg({ agent, houseNo, left = '' }: { agent?: Agent; houseNo?: string; left?: string }) {
  if (!agent?.guid) return;
  const mark = marks.consultReminder(agent.guid);
  const isSameCustomer = imStore.watchCustomer();
  const isStillDue = async () => (await isDue(mark)) && isSameCustomer();
  if (!(await isStillDue())) return;

  await initMsgPage(agent, '', async () => {
    // Asked again: a second tap may have got here first.
    if (!(await isStillDue())) return;
    const { name, avatar, phone, guid } = nimStore.currentUserInfo;
    const extension = JSON.stringify({
      header: `${name ?? ''}向您发起单边房源咨询`,
      avatar: avatar || Constants.DEFAULT_AVATAR,
      mobile: phone,
      no: houseNo,
      guid,
      action: 'voice',
      isClick: true,
    });
    if (sendActionMsg(myAccountGuid(), agent.accountGuid ?? '', `${left}活动咨询提醒`, extension)) markDone(mark);
  });
}

function after(ms: number, step: () => unknown): void {
  const isSameCustomer = imStore.watchCustomer();
  if (ms === 0) step();
  else setTimeout(() => isSameCustomer() && step(), ms);
}
