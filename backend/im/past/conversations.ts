/*
 * Composes the messages that the demo customer finds from before the start: notices of the system
 * accounts and chats with her agents. `demoAgents` lists her agents, and an agent's place in that
 * list picks the script. `sceneOf` finds a house for the script to talk about, and the turns
 * become messages whose times count back from now. The result is one list sorted by time, without
 * message guids.
 */
import { accountOfMobile } from '../../accounts/accounts';
import { contactsOf } from '../../agents/contacts';
import type { Brokerage } from '../../brokerage';
import { findAgent, marketOf, requireEstate } from '../../market';
import type { StaffAgent } from '../../seed/agents/agents';
import { DEMO_CUSTOMER } from '../../seed/customers';
import { type House, isHome, RENT, SALE, type Trade } from '../../seed/houses/house';
import { DAY, HOUR, MINUTE } from '../../time';
import { answersAboutHouse, introduction } from '../agents/houseTopics';
import { type Content, cardOf, invitation, text, voice } from '../contents';
import { NOTICES } from './notices';

interface Scene {
  agent: StaffAgent;
  /**
   * A house of the agent's department, not necessarily one that the agent looks after.
   */
  house: House;
  /** The customer's question, and what the agent knows of the house. */
  asked(question: string): Turn[];
}

/** "unread" is the agent, in words that the customer has not seen yet. */
type Turn = [who: 'customer' | 'agent' | 'unread', said: string | Content];

/** The demo customer's conversations, one with each of her agents. `age` is that of the last message. */
const CONVERSATIONS: { trade: Trade; age: number; turns(scene: Scene): Turn[] }[] = [
  {
    trade: SALE,
    age: 18 * MINUTE,
    // Each `asked` spreads into the question and however many answers the house yields, so the
    // length of a script is known only once it has been run.
    turns: ({ agent, house, asked }) => [
      ['customer', cardOf(house, agent)],
      ['agent', `林女士您好，我是${agent.departmentName}的${agent.name}。${introduction(house)}`],
      ...asked('在几楼？采光怎么样？'),
      ...asked('首付和月供大概多少？'),
      ...asked('有户型图吗？'),
      ['customer', '挺合适的，我想这周六带家里人去看看。'],
      ['unread', '没问题，我去和业主约时间。'],
      ['unread', '约好了，周六上午10点，我在小区门口等您。'],
    ],
  },
  {
    trade: SALE,
    age: DAY + 2 * HOUR,
    turns: ({ agent, house, asked }) => [
      ['customer', '你好，想找一套离学校近的房子，孩子明年上小学。'],
      ['agent', `您好！${house.estateName}刚好有一套，您先看看。`],
      ['agent', cardOf(house, agent)],
      ...asked('小区好停车吗？'),
      ...asked('税费要多少？'),
      ['agent', voice()],
      ['customer', '好的，我和家里商量一下。'],
      ['unread', '不着急。业主今天说，诚心要的话价格还可以谈。'],
    ],
  },
  {
    trade: RENT,
    age: 4 * DAY + 3 * HOUR,
    turns: ({ agent, house, asked }) => [
      ['customer', cardOf(house, agent)],
      ['agent', introduction(house)],
      ...asked('帮朋友问问，家具家电齐吗？'),
      ...asked('有照片吗？'),
      ['agent', invitation()],
      ['customer', '谢谢，我转给她看看。'],
    ],
  },
];

/**
 * `customer` and `peer` are accounts, and `isOwn` tells that the customer wrote the message.
 * Notices set neither `isOwn` nor `isUnread`.
 */
export interface PastMessage {
  customer: string;
  peer: string;
  isOwn?: boolean;
  isUnread?: boolean;
  time: number;
  content: Content;
}

/** All that was written before the brokerage first started, oldest first. */
export function pastMessages(brokerage: Brokerage): PastMessage[] {
  const customer = DEMO_CUSTOMER.accountGuid;
  const now = brokerage.now();
  const account = accountOfMobile(brokerage, DEMO_CUSTOMER.phone);
  const [herAgent] = demoAgents(brokerage);
  const notices = NOTICES.flatMap(({ from, age, card }) => {
    const time = now - age;
    // Without the customer's account or a first agent there are no notices at all, since the cards
    // are given both.
    const content = account && herAgent && card({ brokerage, customer: account, agent: herAgent, time });
    return content ? [{ customer, peer: from, time, content }] : [];
  });
  const chats = demoAgents(brokerage).flatMap((agent, place) => {
    // The first agent gets the first script, and so on. An agent beyond the third has no script
    // and therefore no chat.
    const conversation = CONVERSATIONS[place];
    const scene = conversation && sceneOf(brokerage, agent, conversation.trade);
    if (!scene) return [];
    // Turns lie a minute apart and the last one has the script's age: with eight turns and an age
    // of 18 minutes, the first is 18 + 7 = 25 minutes old and the last 18.
    return conversation.turns(scene).map(([who, said], turn, { length }) => ({
      ...{ customer, peer: agent.accountGuid, isOwn: who === 'customer', isUnread: who === 'unread' },
      time: now - conversation.age - (length - 1 - turn) * MINUTE,
      content: typeof said === 'string' ? text(said) : said,
    }));
  });
  return [...notices, ...chats].sort((a, b) => a.time - b.time);
}

/**
 * Keeps the order of her contacts, on which the choice of script depends. Contacts that are no
 * agents are dropped, and without an account the list is empty.
 */
export function demoAgents(brokerage: Brokerage): StaffAgent[] {
  const customer = accountOfMobile(brokerage, DEMO_CUSTOMER.phone);
  return customer ? contactsOf({ brokerage, customer }).flatMap((guid) => findAgent(brokerage, guid) ?? []) : [];
}

function sceneOf(brokerage: Brokerage, agent: StaffAgent, trade: Trade): Scene | undefined {
  // Takes the first home in the market's order that fits the department and the trade and has more
  // than one room. If there is none, the agent's chat is left out.
  const house = marketOf(brokerage).houses.find(
    (house) =>
      house.agent.departmentGuid === agent.departmentGuid &&
      house.tradeType === trade &&
      isHome(house) &&
      house.room > 1,
  );
  if (!house) return undefined;
  const estate = requireEstate(brokerage, house.estateGuid);
  const asked = (question: string): Turn[] => [
    ['customer', question],
    ...answersAboutHouse(question, house, estate).map((answer): Turn => ['agent', answer]),
  ];
  return { agent, house, asked };
}
