/*
 * Runs on a quiet brokerage of its own under fake timers: it entrusts the same agent twice and
 * expects one greeting from him in the customer's conversation.
 */
import { accountsOf } from '../accounts/accounts';
import { Brokerage } from '../brokerage';
import { marketOf } from '../market';
import { inTurn } from '../seed/chance';
import { conversationOf } from './archive';
import { notifyCustomers } from './notifier';

jest.useFakeTimers();

test('an agent whom she has entrusted gets in touch, unless they talk already', () => {
  const brokerage = new Brokerage({ quiet: true });
  notifyCustomers(brokerage);
  const customer = inTurn(accountsOf(brokerage), 1);
  const agent = inTurn(marketOf(brokerage).agents, 0);

  for (const _ of ['the first time', 'again']) {
    brokerage.emit('agentEntrusted', agent, customer);
    // Five seconds outlast the three that the greeting waits, so the first one is already stored
    // when the second event comes and holds the next back.
    jest.advanceTimersByTime(5000);
  }
  const { messages } = conversationOf(brokerage, customer.accountGuid, agent.accountGuid);
  expect(messages.map(({ fromGuid }) => fromGuid)).toEqual([agent.accountGuid]);
});
