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
  /** The agent's words in answer to each line. */
  function say(...lines: (string | Content)[]) {
    return lines.map((line) => {
      const content = typeof line === 'string' ? text(line) : line;
      write(customer.accountGuid, content);
      const talk = talkOf(brokerage, agent, customer.accountGuid, messages);
      const replies = repliesTo(content, { ...talk, hasGreeted: true });
      for (const reply of replies) write(agent.accountGuid, reply);
      return replies.map(({ data }) => data).join();
    });
  }
  const times = () => bookingsOf(owner).map(appointDateOf);
  return { say, times, houses: always as House[], agent, owner };
}

test.each([
  [['改到周六下午'], ['2026-01-03 下午（12:00--18:00）']],
  [['明天去不了', '周五那次改到下周一'], ['2026-01-05 上午（12:00前）']],
  [['能改时间吗', '1月6号下午3点半'], ['2026-01-06 15:30']],
  [['改到昨天'], ['2026-01-02 上午（12:00前）']],
  [['改时间', '今天上午8点', '算了，多少钱'], ['2026-01-02 上午（12:00前）']],
  [['不想看了', '是的'], []],
  [['看房会取消吗', '谢谢'], ['2026-01-02 上午（12:00前）']],
  [['别取消看房'], ['2026-01-02 上午（12:00前）']],
  [['取消关注这套房，我再看看'], ['2026-01-02 上午（12:00前）']],
  [['我老公不去了，我自己来'], ['2026-01-02 上午（12:00前）']],
  [['改天再说', '周六我要上班', '不是'], ['2026-01-02 上午（12:00前）']],
  [['能改到周六吗', '好的'], ['2026-01-03 上午（12:00前）']],
  [['周五下午行吗', '好的'], ['2026-01-02 下午（12:00--18:00）']],
  [['周六我要加班', '是的', '周日去不了', '对', '改到2月30号'], ['2026-01-02 上午（12:00前）']],
  [['改到下午'], ['2026-01-02 下午（12:00--18:00）']],
  [['明天见', '对'], ['2026-01-01 上午（12:00前）']],
  [['取消周五的看房'], []],
  [['取消周六的看房'], ['2026-01-02 上午（12:00前）']],
  [['路上堵车，要晚点到'], ['2026-01-02 上午（12:00前）']],
  [['能换个大点的吗', '房子晚上吵吗'], ['2026-01-02 上午（12:00前）']],
])('a viewing on Friday, after she has said %j, is at %j', (lines, expected) => {
  const { say, times } = scene(FRIDAY);
  say(...lines);
  expect(times()).toEqual(expected);
});

test.each([
  [['约的几点', '周六下午'], '2026-01-03 下午（12:00--18:00）'],
  [['周六下午', '对'], '2026-01-03 下午（12:00--18:00）'],
  [['周六下午', '不是'], TO_BE_AGREED],
  [['离2号线多远', '对', '你周六上班吗', '好的'], TO_BE_AGREED],
])('a viewing whose time is still open, after she has said %j, is at %s', (lines, expected) => {
  const { say, times } = scene({ ...FRIDAY, slot: TO_BE_AGREED });
  say(...lines);
  expect(times()).toEqual([expected]);
});

test('of two viewings the agent asks which one she means', () => {
  const { say, times } = scene(FRIDAY, SUNDAY);
  expect(say('看房取消吧')[0]).toContain('哪一次');
  expect(times()).toHaveLength(2);
  expect(say('周五的')[0]).toContain('已经取消');
  expect(times()).toEqual([appointDateOf(SUNDAY)]);
});

test('a home keeps to the times at which its owner lets viewers in', () => {
  const { say, times, owner, agent } = scene();
  const weekend = marketOf(brokerage).houses.find(({ openDaysParam }) => openDaysParam?.[0]?.key === '6');
  addBooking(owner, { orderItemNo: '1', agentGuid: agent.guid, houseGuids: [weekend?.guid ?? ''], ...SUNDAY });
  expect(say('改到周五上午')[0]).toContain('那时看不了');
  say('周六上午');
  expect(times()).toEqual(['2026-01-03 上午（12:00前）']);
});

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

test.each([
  [['我到了'], 'booked'],
  [['我到了', '不是，到家了'], 'booked'],
  [['我到了', '是的'], 'shown'],
  [['我到了', '我到了'], 'shown'],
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

  addBooking(owner, { ...today, orderItemNo: '2', houseGuids: [`${sold}`] });
  expect(say('改到周六下午', '我到了')).toEqual([NOTHING_AGREED, NOTHING_AGREED]);
  expect(bookingsOf(owner)[0]?.stage).toBe('booked');
});

test('whoever books a home anew hears that its earlier time has gone', () => {
  const { say, owner } = scene(FRIDAY);
  const [{ guid, ...earlier }] = bookingsOf(owner) as [Booking];
  const booked = addBooking(owner, { ...earlier, ...SUNDAY, orderItemNo: '1' });
  const extension = JSON.stringify({ action: 'houseReservation', orderGuid: booked.guid });
  expect(say({ contentType: 6, data: '预约看房', extension })[0]).toContain(`原来约在${appointDateOf(FRIDAY)}的那套`);
});

test('the time that she names when she is asked for one makes a viewing, of a project as of a home', () => {
  const { say, times, houses, agent, owner } = scene();
  const project = { contentType: 4, data: JSON.stringify({ guid: inTurn(NEW_HOMES, 0).guid, isEstate: true }) };
  say(project, '想去看房', '周五没空', '周日我要上班', '周六上午');
  say(cardOf(inTurn(houses, 0), agent), '什么时候可以看房', '明天下午');
  expect(times()).toEqual(['2026-01-01 下午（12:00--18:00）', '2026-01-03 上午（12:00前）']);
  expect(bookingsOf(owner).map(({ ofProjects }) => !!ofProjects)).toEqual([false, true]);
});
