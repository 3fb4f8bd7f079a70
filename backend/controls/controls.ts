/*
 * Lets tests and developers steer a running brokerage over HTTP: reset it, log in, order faults,
 * move its clock and push notifications. A hook checks where a request comes from before a handler
 * runs. The control helper then reads the input, runs one function and sends its result in the
 * envelope, while the notification stream writes its own reply. Faults are merely queued here and
 * strike when the hooks in faults.ts take them.
 */
import type { FastifyInstance, FastifyReply } from 'fastify';
import { accountOfMobile, openAccount } from '../accounts/accounts';
import { lastPictureCode } from '../accounts/pictureCodes';
import { lastSmsCode } from '../accounts/smsCodes';
import { endLogins, logIn } from '../accounts/tokens';
import { Refusal, refuse, sendData, speakEnvelope } from '../api/envelope';
import { Input } from '../api/input';
import { releaseOf } from '../app/versions';
import { type Brokerage, type BrokerageOptions, state } from '../brokerage';
import { messagingControls } from '../im/controls';
import { reviewDeveloper } from '../newHomes/developers';
import { checkBooks } from '../orders/money/books';
import { DEMO_CUSTOMER } from '../seed/customers';
import { timeText } from '../time';
import { faultsOf, type Mishap } from './faults';

/**
 * Also takes an IPv4 loopback address in its IPv6 form, such as ::ffff:127.0.0.1.
 */
const LOOPBACK = /^(::1|(::ffff:)?127\.[\d.]+)$/;
const LOCAL_ADDRESS = /^https?:\/\/(localhost|127\.[\d.]+|\[::1\])(:\d+)?$/;
const REQUEST_LOG_LENGTH = 200;

const requestLogOf = state((): unknown[] => []);

/** What tests and developers may ask of the brokerage, from this machine only. */
export async function controls(server: FastifyInstance, { brokerage }: BrokerageOptions) {
  speakEnvelope(server, brokerage);
  server.addHook('onRequest', async ({ ip, headers: { host, origin } }) => {
    // Any site that is open in this machine's browser calls from loopback too, under a name of its own or by its origin.
    const addresses = [`http://${host}`, origin ?? 'http://localhost'];
    const isLocal = LOOPBACK.test(ip) && addresses.every((address) => LOCAL_ADDRESS.test(address));
    if (!isLocal) throw new Refusal('Test controls answer on loopback only', 403, 403);
  });

  const control = (method: 'GET' | 'POST', url: string, run: (input: Input) => unknown) =>
    server.route({ method, url, handler: (request, reply) => sendData(reply, run(Input.of(request))) });

  const orderFault = (input: Input, mishap: Mishap) => {
    // One time is the default. A negative number becomes Infinity, which stays Infinity as
    // takeFault subtracts, so that fault lasts until /mend or a reset of the list. Zero queues a
    // fault that does not strike, because takeFault wants more than zero.
    const times = input.number('times') ?? 1;
    faultsOf(brokerage).push({ ...mishap, path: input.requiredText('path'), timesLeft: times < 0 ? Infinity : times });
  };

  control('POST', '/reset', () => brokerage.reset());

  control('POST', '/login', (input) => {
    const mobile = input.text('mobile') ? input.mobile() : DEMO_CUSTOMER.phone;
    // A number without an account gets one here, so a test can log in anybody without a sign-up.
    return logIn(brokerage, accountOfMobile(brokerage, mobile) ?? openAccount(brokerage, mobile), input.text('mode'));
  });
  control('POST', '/expire', () => endLogins(brokerage));
  control('GET', '/code', (input) => lastSmsCode(brokerage, input.text('mobile'))?.code ?? refuse('No code was sent'));
  control('GET', '/captcha', () => lastPictureCode(brokerage) ?? refuse('No picture code is open'));

  control('POST', '/fail', (input) => {
    const refusal = new Refusal(
      input.text('message') ?? '服务器繁忙，请稍后再试',
      input.number('code') ?? 500,
      input.number('status'),
    );
    // With a body the fault sends that text as it stands, under the refusal's status; without one
    // it sends the usual envelope.
    orderFault(input, { kind: 'fail', refusal, body: input.text('body') });
  });
  control('POST', '/delay', (input) => orderFault(input, { kind: 'delay', ms: input.requiredNumber('ms') }));
  // With a path this orders a fault for matching calls, and `late` lets the call be carried out
  // before its answer is cut. Without a path it tells the brokerage's listeners to drop at once.
  control('POST', '/drop', (input) =>
    input.text('path') ? orderFault(input, { kind: input.flag('late') ? 'lose' : 'drop' }) : brokerage.emit('drop'),
  );
  // Empties the shared array in place and answers how many faults it held, spent ones included,
  // since takeFault leaves those in the list.
  control('POST', '/mend', () => faultsOf(brokerage).splice(0).length);

  for (const [name, run] of Object.entries(messagingControls)) {
    control('POST', `/im/${name}`, (input) => run(brokerage, input));
  }

  control('POST', '/time', (input) => {
    // A number goes before a date text. Without either, the count starts at the brokerage's
    // present time, so an `advance` of 60000 alone moves it on by a minute.
    const moment = input.number('now') ?? Date.parse(input.text('now') ?? new Date(brokerage.now()).toISOString());
    // The detour through Date turns a moment beyond the range of dates into NaN as well, so it is
    // refused before the clock is touched.
    const then = new Date(moment + (input.number('advance') ?? 0)).getTime();
    if (Number.isNaN(then)) refuse('`now` and `advance` give no date');
    brokerage.setTime(then);
    return timeText(brokerage.now());
  });

  control('POST', '/developer', (input) => reviewDeveloper(brokerage, input));

  control('GET', '/books', () => checkBooks(brokerage));

  // Changes the release in place. The input comes last, so a version it names replaces 9.9.9.
  control('POST', '/version', (input) => Object.assign(releaseOf(brokerage), { version: '9.9.9' }, input.all()));

  control('POST', '/log', (input) => {
    const log = requestLogOf(brokerage);
    // push returns the new length: the 201st entry drives out the oldest and 200 remain.
    if (log.push(input.all()) > REQUEST_LOG_LENGTH) log.shift();
    brokerage.log(`App log: ${input.text('method')} ${input.text('url')}`);
  });
  control('GET', '/log', () => requestLogOf(brokerage));

  control('POST', '/push', (input) => {
    // emit calls its listeners before it returns, so the open streams have been written to when
    // the count is answered.
    brokerage.emit('push', input.all());
    return { listeners: brokerage.listenerCount('push') };
  });
  server.get('/notifications', (_request, reply) => streamNotifications(brokerage, reply));
}

function streamNotifications(brokerage: Brokerage, reply: FastifyReply) {
  // After hijack Fastify sends nothing for this reply, so the status and all headers have to be
  // written by hand.
  const stream = reply.hijack().raw;
  const send = (notification: unknown) => stream.write(`data: ${JSON.stringify(notification)}\n\n`);
  stream.writeHead(200, {
    'content-type': 'text/event-stream',
    'cache-control': 'no-store',
    'access-control-allow-origin': '*',
  });
  // Asks the browser to wait one second before it connects again after a break.
  stream.write('retry: 1000\n\n');
  brokerage.on('push', send);
  // off needs the very function that was given to on. Without this, closed streams would stay
  // subscribed and count as listeners in /push.
  stream.on('close', () => brokerage.off('push', send));
}
