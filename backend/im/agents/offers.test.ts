/*
 * Checks what an offer for a house sets off in the chats: who answers, in what words, and what the
 * owner hears. Both tests build a new brokerage, call answerOffer, run the clock forward five
 * seconds and read the conversations back. The first takes the price from lowestPrice, the second
 * from the terms of an owner with an account.
 */
import { type Account, accountOfMobile } from '../../accounts/accounts';
import { Brokerage } from '../../brokerage';
import { marketOf } from '../../market';
import { allEntrustments } from '../../owner/register';
import { DEMO_CUSTOMER, OTHER_CUSTOMER } from '../../seed/customers';
import { type House, SALE } from '../../seed/houses/house';
import { conversationOf } from '../archive';
import { cardOf } from '../contents';
import { post } from '../post';
import { lowestPrice } from './houseTopics';
import { answerOffer } from './offers';

// answerOffer only schedules its lines, so without a faked clock the conversations would be read
// before anything was posted.
jest.useFakeTimers();

test.each([
  ['enough', 0, '业主愿意按'],
  ['too low', -1, '还差一些，最低'],
])("an offer that is %s is answered with the owner's word by whoever showed the house last", (_, difference, word) => {
  const brokerage = new Brokerage({ quiet: true });
  const customer = accountOfMobile(brokerage, DEMO_CUSTOMER.phone);
  const { agents, houses } = marketOf(brokerage);
  const house = houses.find(({ tradeType }) => tradeType === SALE) as House;
  // Neither of the two is the house's own agent, to whom answerOffer falls back when no chat holds
  // a card of the house.
  const [first, latest] = agents.filter((agent) => agent !== house.agent);
  if (!customer || !first || !latest) throw new Error('The seed lacks somebody');

  // The newest card is in the chat with latest, though that chat also holds the oldest one.
  for (const agent of [latest, first, latest])
    post(brokerage, agent.accountGuid, customer.accountGuid, cardOf(house, agent));
  answerOffer(brokerage, house, customer, lowestPrice(house) + difference);
  jest.advanceTimersByTime(5000);
  const said = conversationOf(brokerage, customer.accountGuid, latest.accountGuid).messages.slice(-2);
  expect(said.map(({ data }) => data)).toEqual([expect.stringContaining('出价'), expect.stringContaining(word)]);
});

test.each([
  [0, '业主愿意按'],
  [-1, '还差一些。'],
])(
  'for an owner who uses the app, %d万 beside the least that she takes gets "%s", and she reads it',
  (difference, word) => {
    const brokerage = new Brokerage({ quiet: true });
    const [owner, customer] = [DEMO_CUSTOMER, OTHER_CUSTOMER].map(({ phone }) => accountOfMobile(brokerage, phone));
    const { house, terms } = allEntrustments(brokerage).find((one) => one.alsoForRent) ?? {};
    if (!owner || !customer || !house || !terms?.MinPrice) throw new Error('The seed lacks somebody');

    const offer = terms.MinPrice + difference;
    answerOffer(brokerage, house, customer, offer);
    jest.advanceTimersByTime(5000);
    const lastTo = ({ accountGuid }: Account) =>
      conversationOf(brokerage, accountGuid, house.agent.accountGuid).messages.at(-1)?.data;
    expect(lastTo(customer)).toContain(word);
    // The offer must be the sole number in the reply. With a least of 80 and an offer of 79, a
    // reply that also gave 80 would fail.
    expect(lastTo(customer)?.match(/[\d.]+/g)).toEqual([`${offer}`]);
    expect(lastTo(owner)).toContain(`出价${offer}万`);
  },
);
