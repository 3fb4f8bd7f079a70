/*
 * Checks the agent's replies from end to end: a message goes in, and the words or cards that come
 * back are compared with the record of the house, deal or project it was about. The tests share
 * one seeded brokerage, and repliesAfter builds a short talk for each question. Expected values
 * are mostly read from the seed, so the tests follow it when it changes.
 */
import { openAccount } from '../../accounts/accounts';
import { Brokerage } from '../../brokerage';
import { dealsOf } from '../../estates/deals';
import { marketOf } from '../../market';
import { allEntrustments } from '../../owner/register';
import { inTurn } from '../../seed/chance';
import { DEMO_CUSTOMER } from '../../seed/customers';
import type { Deal } from '../../seed/houses/deals';
import { type House, RENT, SALE } from '../../seed/houses/house';
import { NEW_HOMES } from '../../seed/newHomes/projects';
import { type Content, cardOf, text } from '../contents';
import { repliesTo } from './replies';
import { SAMPLES } from './samples';
import { talkOf } from './talk';

const brokerage = new Brokerage({ quiet: true });
const { houses, agents, estates } = marketOf(brokerage);
const agent = inTurn(agents, 0);
const forSale = houses.find(({ tradeType }) => tradeType === SALE) as House;
const forRent = houses.find(({ tradeType }) => tradeType === RENT) as House;
const office = houses.find(({ propertyType }) => propertyType === '写字楼') as House;
const project = inTurn(NEW_HOMES, 0);
/**
 * A home with an entrustment has an owner who uses the app, and the case about bargaining below
 * expects a different answer for it.
 */
const customersHome = allEntrustments(brokerage)[0]?.house as House;

/** The replies to the last of these messages, the greeting left out. */
function repliesAfter(...said: Content[]): Content[] {
  const [fromGuid, targetGuid] = [DEMO_CUSTOMER.accountGuid, agent.accountGuid];
  // The messages lie two seconds apart in the order given, so a card put first is already part of
  // the talk when the question comes.
  const messages = said.map((content, i) => ({ ...content, guid: '', fromGuid, targetGuid, time: i * 2000 }));
  const talk = talkOf(brokerage, agent, fromGuid, messages);
  return repliesTo(said.at(-1) as Content, { ...talk, hasGreeted: true });
}

const wordsOf = (replies: Content[]) => replies.map(({ data }) => data).join();
const answerAbout = (house: House, question: string) => wordsOf(repliesAfter(cardOf(house, agent), text(question)));

test.each([
  ['多少钱？', forSale, `${forSale.price}万`],
  ['租金多少', forRent, `${forRent.rentPrice}元`],
  ['在几楼', forSale, `${forSale.currentFloor}楼`],
  ['什么时候可以看房', forSale, `${forSale.openDayTimeSlotParam?.[0]?.value}`],
  ['税费多少', forSale, '契税'],
  ['税费多少', forRent, '没有税费'],
  ['离学校多远', forSale, '约'],
  ['房子靠近马路吗?', forSale, '这栋楼离'],
  ['楼道环境怎么样?', forSale, '楼道'],
  ['小区有车位吗?', forSale, '车库'],
  ['房子着急买吗?', forSale, '着急'],
  ['价格还有商量的余地吗？', forSale, '空间'],
  ['能便宜吗？', customersHome, '价格由业主本人定'],
  ['早晚高峰堵吗?', forRent, '主干道'],
  ['请问这个房子的优点?', forSale, `${forSale.sellPoint}`],
  ['能注册公司么', office, '可以注册'],
  ['有更多照片么', office, '/office-'],
  ['附近有几条地铁', office, '乐山还没有地铁'],
])('"%s" is answered from the house that was shown', (question, house, fact) => {
  expect(answerAbout(house, question)).toContain(fact);
});

test.each([SALE, RENT])('what a home of trade %i went for is told, though its card keeps it back', (trade) => {
  // The three prices are taken out of what goes on the card. For a sale, the agent therefore has
  // to find the figure in the brokerage's own deals.
  const { price, dealPrice, unitPrice, ...deal } = dealsOf(brokerage).find(
    ({ tradeType }) => tradeType === trade,
  ) as Deal;
  const card = { ...cardOf(forSale, agent), data: JSON.stringify({ ...deal, traded: true }) };
  const question = text(`您好，我想咨询【${deal.estateName}3室】在2025.12.01 成交的这套房源的成交价？`);
  expect(wordsOf(repliesAfter(card, question))).toContain(
    trade === SALE ? `${dealPrice}万成交` : `${deal.rentPrice}元`,
  );
});

test('the words of a title are not taken for questions', () => {
  const replies = repliesAfter(
    cardOf(forSale, agent),
    text('你好，请帮我算下【采光好 诚心出售 看房方便】的首付和税费?'),
  );

  // The whole list is compared, so a further answer, set off by 采光 or 看房 in the title, would fail
  // the test.
  expect(replies).toEqual([text(expect.stringContaining('月供')), text(expect.stringContaining('契税'))]);
});

// The questions that name the largest type expect the highest total price. If the name were
// overlooked, the down payment would be worked out for the smallest type instead.
test.each([
  ['哪个户型还在售', `${project.minBuildingArea}、`],
  ['楼盘有优惠吗?', '团购'],
  ['中小学情况?', '划片'],
  [`你好，请问【${project.name}4室建面${project.maxBuildingArea}m²】最低首付？`, `总价约${project.maxTotalPrice}万`],
  [
    `我想了解【${project.name}4室建面${project.maxBuildingArea}m²】这个户型的房屋功能`,
    `总价约${project.maxTotalPrice}万`,
  ],
])('"%s" is answered from the project that was shown', (question, fact) => {
  // The card carries little more than the guid, so the facts have to come from the project that it
  // points to.
  const card = { contentType: 4, data: JSON.stringify({ guid: project.guid, isEstate: true }) };

  expect(wordsOf(repliesAfter(card, text(question)))).toContain(fact);
});

test('an estate that is named goes before the house that was shown', () => {
  // The hospitals expected below are in Chengdu, so the answer must start from the estate that is
  // named and not from the card.
  const faraway = estates.find(({ area1 }) => area1 === '成都');

  expect(answerAbout(forSale, `你好，${faraway?.name}周边医院有哪些？`)).toMatch(/华西医院|四川省人民医院/);
});

test('a question is answered when its house follows', () => {
  // The last message here is the card. Its reply has to reach back to the question that was left
  // open before it.
  expect(wordsOf(repliesAfter(text('在几楼'), cardOf(forSale, agent)))).toContain(`在${forSale.currentFloor}楼`);
});

test('no answer about any kind of house has a hole in it', () => {
  const questions =
    '还在吗 税 首付 便宜 价格 看房 楼层 朝向 学校 交通 周边 物业 房龄 装修 户型 照片 马路 楼道 车位 着急 优点 医院 公园 商场'.split(
      ' ',
    );
  // Every seventh house, from the first one on, keeps the number of answers down while still
  // mixing kinds of houses.
  const everyKind = houses.filter((_, place) => place % 7 === 0);
  const answers = everyKind.flatMap((house) => questions.map((question) => answerAbout(house, question)));

  // 几家可选 is what the search for the nearest place says when it finds none, so it counts as a hole
  // like undefined or NaN.
  expect(answers.filter((answer) => /^$|undefined|NaN|null|几家可选/.test(answer))).toEqual([]);
});

test('a recommendation is another house of the same trade', () => {
  // The card comes after the sentence that introduces it, hence the last reply.
  const card = JSON.parse(repliesAfter(cardOf(forRent, agent), text('还有其他推荐吗')).at(-1)?.data ?? '');

  expect(card).toMatchObject({ tradeType: RENT, realHouse: true });
  expect(card.guid).not.toBe(forRent.guid);
});

test('a card that cannot be read is answered all the same', () => {
  // Data that cannot be parsed yields no name, so the agent speaks of 这套房.
  expect(repliesAfter({ contentType: 4, data: '{' })).toEqual([text(expect.stringContaining('这套房'))]);
});

test('asked for "one", the agent sends in turn each kind of message that the customer can get', () => {
  // A new account has its own count of samples, untouched by the other tests.
  const newcomer = openAccount(brokerage, '13700137000');
  const ask = (line: string) =>
    repliesTo(text(line), { ...talkOf(brokerage, agent, newcomer.accountGuid, []), hasGreeted: true })[0];
  // Asking by name does not move the turn on, so this finds out what she can get without
  // disturbing the round that follows.
  const round = Object.keys(SAMPLES).filter((name) => ask(`发一张${name}`)?.data !== '这个我手头暂时没有。');
  // One request more than there are kinds: with seven to be had, the eighth must bring the first
  // again.
  const sent = [...round, 'again'].map(() => ask('发一张'));

  expect(new Set(sent.map((content) => JSON.stringify(content))).size).toBe(round.length);
  expect(sent.at(-1)).toEqual(sent[0]);
  expect(ask('发一张找房卡')).toMatchObject({ contentType: 7 });
});
