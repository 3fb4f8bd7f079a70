/*
 * Checks what becomes of a customer's bookings, and what she hears, when she writes to an agent
 * about viewings. Before each test a new brokerage has its clock set to the same Wednesday
 * morning, so that words like "明天" lead to fixed dates. A scene books viewings for one customer
 * with one agent and keeps the messages of both sides. Each line passes through talkOf and
 * repliesTo, and the replies join those messages before the next line is read. The order of the
 * lines therefore matters: an answer can depend on the agent's last words and on the last card.
 */
import { accountsOf } from '../../accounts/accounts';
import { Brokerage } from '../../brokerage';
import { marketOf, takeOffMarket } from '../../market';
import { inTurn } from '../../seed/chance';
import type { House } from '../../seed/houses/house';
import { SALE } from '../../seed/houses/house';
import { NEW_HOMES } from '../../seed/newHomes/projects';
import { NOTHING_AGREED } from '../../viewings/agentSide';
import { addBooking } from '../../viewings/bookings';
import { appointDateOf } from '../../viewings/records';
import { type Booking, bookingsOf } from '../../viewings/store';
import { TO_BE_AGREED, type When } from '../../viewings/times';
import { type Content, cardOf, text } from '../contents';
import { repliesTo } from './replies';
import { talkOf } from './talk';

// 2025-12-31 is a Wednesday.
const WEDNESDAY_MORNING = new Date('2025-12-31T09:00').getTime();
const FRIDAY: When = { appointStartDate: '2026-01-02 12:00', slot: '上午（12:00前）' };
const SUNDAY: When = { appointStartDate: '2026-01-04 12:00', slot: '下午（12:00--18:00）' };

let brokerage: Brokerage;
beforeEach(() => {
  brokerage = new Brokerage({ quiet: true });
  brokerage.setTime(WEDNESDAY_MORNING);
});

/** A customer without bookings of her own, who talks with the first agent. */
function scene(...booked: When[]) {
  const customer = inTurn(accountsOf(brokerage), 1);
  const { agents, houses } = marketOf(brokerage);
  const agent = inTurn(agents, 0);
  const always = houses.filter((house) => house.tradeType === SALE && house.openDayTimeSlotParam?.length === 3);
  const owner = { brokerage, customer };
  // The index serves as order number and picks the home, so tests can tell bookings apart by their
  // place in the call, and the first one is for the first of the homes returned.
  for (const [index, when] of booked.entries())
    addBooking(owner, {
      orderItemNo: `${index}`,
      agentGuid: agent.guid,
      houseGuids: [inTurn(always, index).guid],
      ...when,
    });

  const messages: Parameters<typeof talkOf>[3] = [];
  const write = (fromGuid: string, content: Content) =>
    messages.push({ ...content, guid: '', fromGuid, targetGuid: '', time: brokerage.now() });
  const send = (content: Content) => write(customer.accountGuid, content);
  /** The agent's words in answer to each line. */
  function say(...lines: (string | Content)[]) {
    return lines.map((line) => {
      const content = typeof line === 'string' ? text(line) : line;
      send(content);
      const talk = talkOf(brokerage, agent, customer.accountGuid, messages);
      // Before the agent's first message talkOf finds no greeting, so the flag is set by hand and
      // each line counts as said in mid-conversation.
      const replies = repliesTo(content, { ...talk, hasGreeted: true });
      for (const reply of replies) write(agent.accountGuid, reply);
      return replies.map(({ data }) => data).join();
    });
  }
  // The booking made last comes first, and cancelled ones are gone: after scene(FRIDAY, SUNDAY)
  // this gives Sunday, then Friday.
  const times = () => bookingsOf(owner).map(appointDateOf);
  return { say, send, times, houses: always as House[], agent, owner };
}

const FRI = appointDateOf(FRIDAY);
const SUN = appointDateOf(SUNDAY);
const OPEN: When = { ...FRIDAY, slot: TO_BE_AGREED };
const SATURDAY: When = { appointStartDate: '2026-01-03 12:00', slot: SUNDAY.slot };
/**
 * An hour inside the slot of SATURDAY, so the two overlap. "周六" alone fits both at different times
 * and cancels neither. "周六下午3点" is exactly this one, which wins over the one it merely overlaps.
 */
const SATURDAY_AT_3: When = { appointStartDate: '2026-01-03 15:00' };

// The lines of a case form one conversation, so a "好的" also shows that the answer before it left
// nothing to consent to. A move keeps what she leaves unsaid: from Friday morning, "改到周六，下午没空"
// gives Saturday morning, because the second clause says more than a time. "下周六，中午11点半" is read as
// one time, 11:30 on January 10, since its second clause is only a time and names no day.
test.each<[stood: When[], said: string[], stands: string[]]>([
  [[FRIDAY], ['我不想买了，取消看房'], []],
  [[FRIDAY], ['不看了'], []],
  [[FRIDAY], ['您好，取消周五的预约。谢谢'], []],
  [
    [FRIDAY],
    ['取消周六的看房', '别取消看房', '没说不看了', '能取消带看吗', '如何取消看房', '如果下雨，就取消看房'],
    [FRI],
  ],
  [[FRIDAY], ['其他的不看了', '今天不看了，改到周六下午', '取消看房，可以吗', '好的', '取消关注'], [FRI]],
  [[FRIDAY], ['周六没空，看房改到周日下午'], [SUN]],
  [[FRIDAY], ['带看改到周六三点'], ['2026-01-03 15:00']],
  [[FRIDAY], ['预约改到下周六，中午11点半'], ['2026-01-10 11:30']],
  [[FRIDAY], ['看房改到下个星期六，周五见'], ['2026-01-10 上午（12:00前）']],
  [[FRIDAY], ['看房改到下个月31号'], ['2026-01-31 上午（12:00前）']],
  [[FRIDAY], ['看房改到周六，下午没空'], ['2026-01-03 上午（12:00前）']],
  [
    [FRIDAY],
    ['别把看房改到周六', '看房不要改到周六', '看房能改到周六吗', '好的', '看房改到2月30号', '看房改到今天上午8点'],
    [FRI],
  ],
  [
    [FRIDAY],
    ['改时间', '周六下午', '取消', '是的', '来不了', '没空', '几点见', '晚点到', '周六交定金可以吗', '好的'],
    [FRI],
  ],
  [
    [FRIDAY, SUNDAY],
    ['取消看房', '看房改到周一'],
    [SUN, FRI],
  ],
  [[FRIDAY, SUNDAY], ['取消一下周五的看房'], [SUN]],
  [[FRIDAY, SUNDAY], ['周日的看房改到周五下午', '周五上午不看了'], ['2026-01-02 下午（12:00--18:00）']],
  [[SATURDAY, SATURDAY_AT_3], ['取消周六的看房', '取消周六下午3点的看房'], ['2026-01-03 下午（12:00--18:00）']],
  [[SATURDAY, SATURDAY_AT_3], ['周六下午不看了'], ['2026-01-03 15:00']],
  [[OPEN], ['看房改到周日下午'], [SUN]],
  [[OPEN], ['几点见', '周日下午可以吗，谢谢'], [SUN]],
  [[OPEN], ['几点见', '周日我要上班', '周日有约了', '周日去签合同', '好的', '离2号线多远'], [TO_BE_AGREED]],
  [[OPEN, SUNDAY], ['取消周日的看房', '不看了'], []],
  [
    [OPEN, SUNDAY],
    ['几点见', '周五上午'],
    [SUN, FRI],
  ],
])('of viewings at %j, after she has said %j, there stand %j', (stood, lines, stands) => {
  const { say, times } = scene(...stood);
  say(...lines);
  expect(times()).toEqual(stands);
});

test('whatever else touches a viewing is answered with what stands and how to change it, all else as ever', () => {
  const { say, agent, houses } = scene(FRIDAY);
  const home = inTurn(houses, 0);
  // Used as a pattern. The date can stand in it unescaped because its brackets are full-width
  // ones, which form no group.
  const how = `我们约的是${FRI}.*要改时间就说“看房改到周六下午”，不看了就说“取消看房”。`;
  // The Friday viewing is for this very home, so a time named now must not make a second booking.
  say(cardOf(home, agent));
  for (const line of [
    '不想买了，取消吧',
    '出租的那套几点见',
    '明天下午3点可以吗',
    '什么时候可以看房',
    '想买这套，明天能看吗',
    '你推荐那套几点看',
    '周五看房还有什么要带的吗',
    '我还有多久看房',
  ])
    expect([line, ...say(line)]).toEqual([line, expect.stringMatching(how)]);
  // These share words with viewings, such as "约" in "大约", "几点" and "周末", but must get their usual
  // answers.
  expect(say('大约多少钱', '晚上吵吗', '你们门店几点关门', '周末有其他推荐吗', '想买这个小区的，帮我看看')).toEqual([
    expect.stringContaining(`${home.price}万`),
    expect.stringContaining('这栋楼离'),
    expect.stringContaining('9点到20点'),
    expect.stringContaining('您看看合不合适'),
    expect.stringContaining('您看看合不合适'),
  ]);
  // By now the last card shows a home that he has suggested, so "这套" is not the agreed one and
  // cancels nothing. "明天还有空吗" is still taken for the viewing because he has just spoken of it.
  for (const line of ['这套不看了', '看房改成周六', '堵车了', '其他时间可以吗', '明天还有空吗'])
    expect([line, ...say(line)]).toEqual([line, expect.stringMatching(how)]);
});

test('of two viewings the one whose day she names is cancelled, though the last card shows the other home', () => {
  const { say, times, agent, houses } = scene(FRIDAY, SUNDAY);
  // The card's home has the Friday viewing. That is enough for "那套" to be taken as an order, and
  // the day then picks the booking.
  say(cardOf(inTurn(houses, 0), agent), '周日那套不看了');
  expect(times()).toEqual([FRI]);
});

test('an order that names places means the viewing that leads there and nowhere else', () => {
  const { say, owner, agent, houses } = scene();
  const book = (when: When, ...places: string[]) => {
    const houseGuids = places.map((place) => houses.find(({ estateName }) => estateName === place)?.guid ?? '');
    return addBooking(owner, { orderItemNo: places.join(), agentGuid: agent.guid, houseGuids, ...when });
  };
  const stands = () => bookingsOf(owner).map(({ orderItemNo }) => orderItemNo);
  book(SUNDAY, '棕榈泉');
  book(SUNDAY, '青衣别院');
  book(FRIDAY, '竹溪花园', '府街小区');

  // None of these may change anything: the first place has no viewing, the second is only one of
  // the two places on Friday's tour, "除了" rules out a plain reading, and "别" denies the order.
  say('取消阳光春华的看房', '竹溪花园不看了', '除了棕榈泉，都不看了', '别取消棕榈泉的看房');
  expect(stands()).toHaveLength(3);
  // The move has to come first. While both viewings stand on Sunday afternoon, "周日下午不看了" means
  // both, as they share one time; after it only 棕榈泉 is left there.
  say('青衣别院的看房改到周一下午，棕榈泉照常', '周日下午不看了');
  expect(stands()).toEqual(['竹溪花园,府街小区', '青衣别院']);
  // With viewings at two times the bare order is unclear, so he answers with an example sentence.
  // It is cut from the end of his reply and said back to him, which proves that the advice works.
  const [example = ''] = /取消[^“”]+的看房(?=”。$)/.exec(`${say('取消看房')}`) ?? [];
  say(example);
  expect(stands()).toEqual(['青衣别院']);
  say('有其他房源吗', '那套不看了');
  expect(stands()).toEqual(['青衣别院']);
  // With the place named it no longer matters which home the last card shows, unlike for "那套不看了"
  // above.
  say('青衣别院那套不看了');
  expect(stands()).toEqual([]);
});

test.each([
  [true, '明天可以看房吗'],
  [false, '明天可以看房吗'],
  [false, '明天下午'],
])('the day after a viewing that she has missed, its card at hand: %s, "%s" asks her for a time', (isAtHand, line) => {
  const { say, times, agent, houses } = scene(FRIDAY);
  const home = inTurn(houses, 0);
  if (isAtHand) say(cardOf(home, agent));
  say('几点见');
  // Saturday, the day after the viewing. From here "明天下午" is Sunday afternoon, and the missed
  // booking must not remain beside the new one.
  brokerage.setTime(new Date('2026-01-03T09:00').getTime());
  for (const wish of [line, `${home.estateName}还能看吗`])
    expect(say(wish)).toEqual([expect.stringMatching(/您(?:定个时间|哪天方便)/)]);
  say('明天下午');
  expect(times()).toEqual([SUN]);
});

test('a home keeps to the times at which its owner lets viewers in', () => {
  const { say, times, owner, agent } = scene();
  const weekend = marketOf(brokerage).houses.find(({ openDaysParam }) => openDaysParam?.[0]?.key === '6');
  addBooking(owner, { orderItemNo: '1', agentGuid: agent.guid, houseGuids: [weekend?.guid ?? ''], ...SUNDAY });
  // The objection and what still stands come in one reply, and the booking stays on Sunday until
  // she names a time that suits the owner.
  expect(say('看房改到周五上午')[0]).toMatch(/周六、周日.*那时看不了.*要改就换个时间/);
  say('看房改到周六上午');
  expect(times()).toEqual(['2026-01-03 上午（12:00前）']);
});

// The second column is the booking's place in the scene call below. At 14:10 on Friday the morning
// slot is over, so the afternoon one, number 0, is due.
test.each([
  ['2026-01-02T11:40', 1],
  ['2026-01-02T14:10', 0],
  ['2026-01-04T13:00', 2],
])('at %s "我到了" begins the viewing that is due, whichever was booked last', (now, due) => {
  const FRIDAY_AFTERNOON = { ...SUNDAY, appointStartDate: FRIDAY.appointStartDate };
  const { say, owner } = scene(FRIDAY_AFTERNOON, FRIDAY, SUNDAY);
  brokerage.setTime(new Date(now).getTime());
  say('我到了');
  const begun = bookingsOf(owner).filter(({ stage }) => stage === 'shown');
  expect(begun.map(({ orderItemNo }) => orderItemNo)).toEqual([`${due}`]);
});

// On a day other than the agreed one the first arrival only makes him ask her to say it again. The
// second counts if it answers that request directly and is itself a plain arrival, which "到家了" and
// "我看到了" are not.
test.each([
  [['我到了'], 'booked'],
  [['我到了', '不是，到家了'], 'booked'],
  [['我到了', '我到门口了'], 'shown'],
  [['我来了', '我在门口了'], 'shown'],
  [['你好我到了', '我到了哦'], 'shown'],
  [['我到了你在哪？', '我到了你在哪'], 'shown'],
  [['等我到了再说', '是的', '我看到了', '好的'], 'booked'],
])('days ahead of a viewing, %j leaves it %s', (lines, stage) => {
  const { say, owner } = scene(FRIDAY);
  say(...lines);
  expect(bookingsOf(owner).map((booking) => booking.stage)).toEqual([stage]);
});

test('a home that is sold meanwhile is not shown, and without homes there is no viewing left', () => {
  const { say, owner, agent, houses } = scene();
  const [sold, ...others] = houses.slice(0, 2).map(({ guid }) => guid);
  const today = { agentGuid: agent.guid, appointStartDate: '2025-12-31 12:00', slot: FRIDAY.slot };
  addBooking(owner, { ...today, orderItemNo: '1', houseGuids: [`${sold}`, ...others] });
  takeOffMarket(brokerage, `${sold}`);
  say('我到了');
  expect(bookingsOf(owner)).toMatchObject([{ stage: 'shown', houseGuids: others, viewedGuids: others }]);

  // With its only home sold, this booking no longer counts as agreed, neither for a move nor for
  // an arrival, yet it stays in the list as booked.
  addBooking(owner, { ...today, orderItemNo: '2', houseGuids: [`${sold}`] });
  expect(say('看房改到周六下午', '我到了')).toEqual([NOTHING_AGREED, NOTHING_AGREED]);
  expect(bookingsOf(owner)[0]?.stage).toBe('booked');
});

const cardFor = ({ guid }: Booking): Content => {
  const extension = JSON.stringify({ action: 'houseReservation', orderGuid: guid });
  return { contentType: 6, data: '预约看房', extension };
};

test.each([SUNDAY, { agentGuid: 'another agent' }])(
  'whoever books a home anew, with %j, hears what it replaces',
  (anew) => {
    const { say, owner } = scene(FRIDAY);
    const [{ guid, ...earlier }] = bookingsOf(owner) as [Booking];
    const booked = addBooking(owner, { ...earlier, ...anew, orderItemNo: '1' });
    expect(say(cardFor(booked))[0]).toContain(`原来约在${FRI}的那套`);
    expect(bookingsOf(owner)).toEqual([booked]);
  },
);

test('a home that is booked anew without a time keeps its viewing until she names one', () => {
  const { say, times, owner } = scene(FRIDAY);
  const [{ guid, ...earlier }] = bookingsOf(owner) as [Booking];
  const booked = addBooking(owner, { ...earlier, ...OPEN, orderItemNo: '1' });
  expect(times()).toEqual([TO_BE_AGREED, FRI]);
  // The second reply is the one that matters: until she names a time, the old viewing stands
  // beside the new booking.
  expect(say(cardFor(booked), '周日下午')[1]).toContain(`原来约在${FRI}的那套`);
  expect(times()).toEqual([SUN]);
});

test('the time that she names when she is asked for one makes a viewing, of a project as of a home', () => {
  const { say, times, houses, agent, owner } = scene();
  const project = { contentType: 4, data: JSON.stringify({ guid: inTurn(NEW_HOMES, 0).guid, isEstate: true }) };
  // Neither "周五没空" nor "周日我要上班" is only a time, so they book nothing. "上午10点" lacks a day and
  // makes him ask again, which lets "周六上午" settle it.
  say(project, '想去看房', '周五没空', '周日我要上班', '上午10点', '周六上午');
  say(cardOf(inTurn(houses, 0), agent), '请问可以全城接送免费看房吗', '明天下午3点可以吗');
  expect(times()).toEqual(['2026-01-01 15:00', '2026-01-03 上午（12:00前）']);
  expect(bookingsOf(owner).map(({ ofProjects }) => !!ofProjects)).toEqual([false, true]);
});

test('a project that she asks about ends what they have said of an earlier viewing', () => {
  const { say, send, times } = scene(FRIDAY);
  say('几点见');
  // Sent without letting him reply, so the card lies between his words about Friday and her next
  // line. Those words then no longer count, and her time goes to the project while Friday stays.
  send({ contentType: 4, data: JSON.stringify({ guid: inTurn(NEW_HOMES, 0).guid, isEstate: true }) });
  say('你好，我对该楼盘有意向，请帮我联系看房事宜', '周日下午');
  expect(times()).toEqual([SUN, FRI]);
});

test.each(['明天签合同可以吗', '明天交定金可以吗', '明天要加班'])('"%s" is no wish for a viewing', (line) => {
  const { say, times, houses, agent } = scene();
  // The bare time at the end would make a booking if the line before it had led him to ask for
  // one.
  const [, answer] = say(cardOf(inTurn(houses, 0), agent), line, '明天下午');
  expect(answer).not.toMatch('定个时间');
  expect(times()).toEqual([]);
});

test('without a home at hand, whoever wants to be driven is sent to the booking page', () => {
  expect(scene().say('请问可以全城接送免费看房吗')).toEqual([expect.stringContaining('预约看房')]);
});
