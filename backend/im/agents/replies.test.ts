import { Brokerage } from '../../brokerage';
import { marketOf } from '../../market';
import { inTurn } from '../../seed/chance';
import { DEMO_CUSTOMER } from '../../seed/customers';
import { type House, RENT, SALE } from '../../seed/houses/house';
import { type Content, cardOf, text } from '../contents';
import { repliesTo } from './replies';
import { SAMPLES } from './samples';
import { talkOf } from './talk';

const brokerage = new Brokerage({ quiet: true });
const { houses, agents } = marketOf(brokerage);
const agent = inTurn(agents, 0);
const forSale = houses.find(({ tradeType }) => tradeType === SALE) as House;
const forRent = houses.find(({ tradeType }) => tradeType === RENT) as House;

/** The replies to the last of these messages, the greeting left out. */
function repliesAfter(...said: Content[]): Content[] {
  const [fromGuid, targetGuid] = [DEMO_CUSTOMER.accountGuid, agent.accountGuid];
  const messages = said.map((content) => ({ ...content, guid: '', fromGuid, targetGuid, time: 0 }));
  const talk = talkOf(brokerage, agent, fromGuid, messages);
  return repliesTo(said.at(-1) as Content, { ...talk, hasGreeted: true });
}

const answerAbout = (house: House, question: string) =>
  repliesAfter(cardOf(house, agent), text(question))
    .map(({ data }) => data)
    .join();

test.each([
  ['多少钱？', forSale, `${forSale.price}万`],
  ['租金多少', forRent, `${forRent.rentPrice}元`],
  ['在几楼', forSale, `${forSale.currentFloor}楼`],
  ['什么时候可以看房', forSale, `${forSale.openDayTimeSlotParam?.[0]?.value}`],
  ['税费多少', forSale, '契税'],
  ['税费多少', forRent, '没有税费'],
  ['离学校多远', forSale, '约'],
])('"%s" is answered from the house that was shown', (question, house, fact) => {
  expect(answerAbout(house, question)).toContain(fact);
});

test('no answer about any kind of house has a hole in it', () => {
  const questions = '还在吗 税 首付 便宜 价格 看房 楼层 朝向 学校 交通 周边 物业 房龄 装修 户型 照片'.split(' ');
  const everyKind = houses.filter((_, place) => place % 7 === 0);
  const answers = everyKind.flatMap((house) => questions.map((question) => answerAbout(house, question)));

  expect(answers.filter((answer) => /^$|undefined|NaN|null/.test(answer))).toEqual([]);
});

test('a recommendation is another house of the same trade', () => {
  const card = JSON.parse(repliesAfter(cardOf(forRent, agent), text('还有其他推荐吗')).at(-1)?.data ?? '');

  expect(card).toMatchObject({ tradeType: RENT, realHouse: true });
  expect(card.guid).not.toBe(forRent.guid);
});

test('a card that cannot be read is answered all the same', () => {
  expect(repliesAfter({ contentType: 4, data: '{' })).toEqual([text(expect.stringContaining('这套房'))]);
});

test('asked for "one", the agent sends each kind of message in turn', () => {
  const asked = (times: number) => repliesAfter(...Array<Content>(times).fill(text('发一张')))[0]?.contentType;

  expect([1, 2, Object.keys(SAMPLES).length + 1].map(asked)).toEqual([2, 3, 2]);
  expect(repliesAfter(text('发一张找房卡'))).toMatchObject([{ contentType: 7 }]);
});
