import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { isDue, markDone, marks } from '#/core/onceADay';
import { record, text } from '#/core/readers';
import type { Agent } from '#/core/records/agent';
import type { HouseMsgCard } from '#/core/records/chat';
import type { RouteParams } from '#/core/routes';
import { Constants } from '#/core/settings/Constants';
import type { ChatMessage } from './chatRecords';
import { homeOn } from './houseMsgCard';
import { imStore } from './imStore';
import { EnumMessageSendType } from './messageKinds';
import { messagesOf } from './messages/conversation';
import { resend, sendActionMsg, sendHouseMsg, sendTextMsg } from './messages/sending';
import { myAccountGuid } from './sessions/askServer';
import { ensureSession } from './sessions/newSessions';

export { ensureSession, findSession } from './sessions/newSessions';

const HOUSE = EnumMessageSendType().house.value;
const readCard = record({ guid: text });

/** What an agent is told when she asks about something. */
interface Enquiry {
  /** The house or project that the question is about. */
  card?: HouseMsgCard;
  /** One of the page's own. Like the card, it is not said again while it stands there already. */
  question?: string;
  /** What she has typed herself. It goes out each time. */
  words?: string;
}

/** Opens the chat with an agent about the home on the card, in which card and question stand already. */
export function consult(agent: Agent, { chat, ...enquiry }: Enquiry & { chat?: RouteParams['msgChat'] } = {}): void {
  void tell(agent, enquiry);
  const guid = enquiry.card && homeOn(enquiry.card);
  push('msgChat', { agentGuid: agent.guid, ...(guid && { houseInfo: { guid } }), ...chat });
}

/** Writes to an agent whose chat stays closed. Tells whether all of it has reached the brokerage. */
export async function tell(agent: Agent, { card, question, words }: Enquiry): Promise<boolean> {
  const me = myAccountGuid();
  const isSameCustomer = imStore.watchCustomer();
  // With the agent's account the session is there at once, so that all this needs no line.
  const session = await ensureSession(agent.accountGuid ? { agent } : { agentGuid: agent.guid });
  if (!me || !session || !isSameCustomer()) return false;

  const peer = session.agentAccountGuid;
  const said = messagesOf(peer);
  const lastCard = said.findLast(({ contentType }) => contentType === HOUSE);
  const isSame = lastCard?.fromGuid === me && !!card?.guid && readCard(lastCard.data)?.guid === card.guid;
  const isAtHand = !card || isSame;
  const since = isAtHand ? said.slice(lastCard && said.indexOf(lastCard)).filter(({ localKey }) => localKey) : [];
  const sameQuestion = since.find(({ data }) => data === question);
  const sameWords = since.find(({ data, status }) => data === words && status === 'fail');
  const sending = [
    card && (isSame ? sayAgain(lastCard) : sendHouseMsg(me, peer, JSON.stringify(card))),
    question && (sameQuestion ? sayAgain(sameQuestion) : sendTextMsg(me, peer, question)),
    words && (sameWords ? sayAgain(sameWords) : sendTextMsg(me, peer, words)),
  ];
  return (await Promise.all(sending)).every((hasArrived) => hasArrived !== false);
}

/** Only what has failed goes out once more. */
async function sayAgain(said: ChatMessage): Promise<boolean> {
  return said.status === 'fail' ? resend(said) : said.status !== 'sending';
}

/** Tells the agent of a viewing that the customer has just booked, with `wish` in her own words. */
export function announceBooking(agent: Agent, orderGuid: string | undefined, wish?: string): void {
  const extension = JSON.stringify({
    action: 'houseReservation',
    header: '预约看房确认',
    cover: `${Constants.IMAGE_URL_OTHER}app_other_appointment_house_mini_10.png`,
    orderGuid,
    type: 2,
  });
  const [me, peer] = [myAccountGuid(), agent.accountGuid ?? ''];
  void sendActionMsg(me, peer, '预约看房', extension);
  if (wish) void sendTextMsg(me, peer, wish);
}

/** Reminds an agent of a consult about an activity (`left` is its name), once a day at most. */
export async function pushVoiceMsg({ agent, houseNo, left = '' }: { agent?: Agent; houseNo?: string; left?: string }) {
  if (!agent?.guid || !agent.accountGuid) return;
  const mark = marks.consultReminder(agent.guid);
  const isSameCustomer = imStore.watchCustomer();
  if (!(await isDue(mark)) || !isSameCustomer()) return;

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
  markDone(mark);
  void sendActionMsg(myAccountGuid(), agent.accountGuid, `${left}活动咨询提醒`, extension);
}
