/*
 * Runs a quiet brokerage for the process that forked this one. It sends that process one message
 * with the origin, seed and openings, and then takes each incoming message as a kind of sample to
 * post to the demo customer.
 */
import { SAMPLES } from '../../backend/im/agents/samples';
import { talkOf } from '../../backend/im/agents/talk';
import { text } from '../../backend/im/contents';
import { post } from '../../backend/im/post';
import { DEMO_CUSTOMER } from '../../backend/seed/customers';
import { startBrokerage } from '../../backend/server';
import { allOpenings } from './openings/all';
import { found, samples } from './openings/scene';

// A process of its own: the phone's globals and its clock are not for a server.

startBrokerage({ quiet: true }).then(({ origin, brokerage, close }) => {
  const seed = samples();
  // The channel closes when the parent goes, and the server goes with it.
  process.on('disconnect', close);
  process.on('message', (kind: string) => {
    const { accountGuid } = DEMO_CUSTOMER;
    const sample = found(SAMPLES[kind]?.(talkOf(brokerage, seed.agent, accountGuid, [])));
    post(brokerage, seed.agent.accountGuid, accountGuid, sample, text(`以上是${kind}。`));
  });
  // Sent after the handlers are set, so an early reply finds them.
  process.send?.({ origin, seed, openings: allOpenings({ ...seed, brokerage, origin }) });
});
