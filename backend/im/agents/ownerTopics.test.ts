/*
 * Checks which wordings make the agent unlock a home's record for another edit while the chat is
 * about a different house. Each case goes through repliesTo, then compares the reply with the
 * canEdit flag on the entrustment itself.
 */
import { accountOfMobile } from '../../accounts/accounts';
import { Brokerage } from '../../brokerage';
import { marketOf } from '../../market';
import { entrustmentsOf } from '../../owner/register';
import { inTurn } from '../../seed/chance';
import { DEMO_CUSTOMER } from '../../seed/customers';
import { cardOf, text } from '../contents';
import { repliesTo } from './replies';
import { talkOf } from './talk';

test.each([
  ['我要改价格', true],
  ['房源信息可以修改吗', true],
  ['我想再修改一次', true],
  ['我想降价', true],
  ['价格能改吗', false],
  ['降价了告诉我', false],
  ['时间我想再修改一次', false],
  ['看房改到周六，价格再谈', false],
])('while they talk about another home, "%s" opens the record of her own one: %s', (line, isOpened) => {
  const brokerage = new Brokerage({ quiet: true });
  const customer = accountOfMobile(brokerage, DEMO_CUSTOMER.phone);
  // A home already open for editing would prove nothing, since the flag has to turn from false to
  // true.
  const own = customer && entrustmentsOf({ brokerage, customer }).find(({ canEdit }) => !canEdit);
  if (!own) throw new Error('The seed lacks her edited home');
  const { agent } = own.house;
  const said = [cardOf(inTurn(marketOf(brokerage).houses, 0), agent), text(line)].map((content) => ({
    ...content,
    guid: '',
    fromGuid: customer.accountGuid,
    targetGuid: agent.accountGuid,
    time: brokerage.now(),
  }));
  // With hasGreeted set, the first reply is the answer and not a greeting.
  const [answer] = repliesTo(text(line), { ...talkOf(brokerage, agent, customer.accountGuid, said), hasGreeted: true });
  expect([own.canEdit, /修改房屋信息/.test(answer?.data ?? '')]).toEqual([isOpened, isOpened]);
});
