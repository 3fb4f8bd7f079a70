/*
 * Sends deeds through `sendOnce` and `underOneNumber` whose answers get lost, are refused or come
 * late, and checks how often each is sent and what each tap gets back. `thing()` gives a test its
 * own key, a switch for what the server has, and a `send` that loses its answer unless told
 * otherwise. Results pass through `to`, so a failure reads `[failure, undefined]` and a success
 * `[null, answer]`.
 */
import { toasts } from '#test/dialogs';
import { nimStore } from './nimStore';
import { EARLIER_STANDS, sendOnce, underOneNumber } from './sendOnce';
import { forceLogout, logout } from './session/logout';
import { to } from './to';

// The clock is fake as well as the timers, so `openedAt` and the moment an outcome is found can be
// compared exactly.
beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

const LOST = { isUnanswered: true };
const lost = (_sent?: unknown) => Promise.reject(LOST);

const openForm = () => ({ ended: false, openedAt: Date.now() });

let things = 0;
/** Each test is about a thing of its own, which the server has, or not, as `stands` says. */
function thing() {
  // The map of attempts lives as long as the module, so a doubt left by one test would hold up the
  // next if both used the same key.
  const about = ['thing', things++];
  // Undefined means that nobody knows, false that it has not arrived, and an object is the answer
  // that got lost.
  const server = { stands: undefined as { data?: string } | false | undefined };
  const send = jest.fn(lost as () => Promise<{ data?: string }>);
  const first = openForm();
  const attempt = (content: string, form = first) =>
    to(sendOnce({ form, about, content, send, findOut: async () => server.stands }));
  return { server, send, attempt, first };
}

test('in doubt nothing is sent again, and then only what has not arrived', async () => {
  const { server, send, attempt } = thing();
  expect(await attempt('1 day')).toEqual([LOST, undefined]);
  expect(await attempt('1 day')).toEqual([LOST, undefined]);
  expect(send).toHaveBeenCalledTimes(1);

  // False is believed here because the doubt is no longer new. Straight after the first loss it
  // would still have been thrown as LOST, since the request might yet arrive.
  server.stands = false;
  send.mockResolvedValueOnce({ data: 'done' });
  expect(await attempt('1 day')).toEqual([null, { data: 'done' }]);
  expect(send).toHaveBeenCalledTimes(2);
});

test('a lost answer counts as success only for what was sent', async () => {
  const { server, send, attempt } = thing();
  await attempt('1 day');
  // The kept text is "1 day" and the new one "3 days", so the found answer is not passed off as
  // hers. The entry is dropped all the same, which lets the next try send.
  server.stands = { data: 'one day' };
  expect(await attempt('3 days')).toEqual([EARLIER_STANDS, undefined]);
  expect(send).toHaveBeenCalledTimes(1);

  // Now she knows, and orders more.
  send.mockResolvedValueOnce({ data: 'three days' });
  expect(await attempt('3 days')).toEqual([null, { data: 'three days' }]);
});

test('what a service adds to the record that it sends makes no other content', async () => {
  const about = ['a record that is written into'];
  const form = openForm();
  const attempt = () => {
    const content: object = { days: 1 };
    // The record changes only when `send` runs, after the attempt has kept {"days":1} as text.
    // Kept as an object, it would hold `companyGuid` too and no longer match the second try.
    const send = () => lost(Object.assign(content, { companyGuid: 'c1' }));
    // The first attempt's own `findOut` is asked both times: its rejection counts as not knowing,
    // and its second call, made by the second try, finds the answer.
    const findOut = jest.fn(async () => ({ data: 'one day' })).mockRejectedValueOnce(LOST);
    return to(sendOnce({ form, about, content, send, findOut }));
  };
  await attempt();
  expect(await attempt()).toEqual([null, { data: 'one day' }]);
});

test('another tap waits for the one under way, and shares its success', async () => {
  const { send, attempt } = thing();
  let answer = (_: object) => {};
  send.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  // The second tap comes from another form, yet means the same while no failure is known. The
  // third differs in content, so it learns only that something earlier stands.
  const tries = [attempt('1 day'), attempt('1 day', openForm()), attempt('3 days')];
  answer({ data: 'done' });
  expect(await Promise.all(tries)).toEqual([
    [null, { data: 'done' }],
    [null, { data: 'done' }],
    [EARLIER_STANDS, undefined],
  ]);
  expect(send).toHaveBeenCalledTimes(1);
});

test('once it is known that the first stands, she is told, and another form does the same on purpose', async () => {
  const { server, send, attempt, first } = thing();
  await attempt('100,000');
  server.stands = { data: 'the first' };
  await jest.advanceTimersByTimeAsync(5000);
  expect(toasts()).toEqual([EARLIER_STANDS.msg]);
  expect(await attempt('100,000')).toEqual([null, { data: 'the first' }]);

  server.stands = undefined;
  await attempt('100,000');
  first.ended = true;
  // It took a while until the servers could be asked.
  await jest.advanceTimersByTimeAsync(5000);
  server.stands = { data: 'the second' };
  // This reaches the second question, 20,000 ms after the loss. The form opened next has the same
  // clock time as the finding, which is just enough to count as opened afterwards.
  await jest.advanceTimersByTimeAsync(15_000);
  send.mockResolvedValueOnce({ data: 'the third' });
  expect(await attempt('100,000', openForm())).toEqual([null, { data: 'the third' }]);
  expect(toasts()).toEqual([]);
});

test('a form that she has opened while nobody knew neither does it again nor calls the first its own', async () => {
  const { server, send, attempt, first } = thing();
  await attempt('100,000');
  first.ended = true;
  // Opened at 0 ms and the outcome found at 5000, so this form could not have shown it. Being
  // another form after a lost answer, it does not count as the same deed either.
  const early = openForm();
  server.stands = { data: 'the first' };
  await jest.advanceTimersByTimeAsync(5000);
  expect(await attempt('100,000', early)).toEqual([EARLIER_STANDS, undefined]);
  expect(send).toHaveBeenCalledTimes(1);
});

test('of two taps that wait for the outcome, one sends', async () => {
  const { server, send, attempt } = thing();
  await attempt('1 day');
  server.stands = false;
  send.mockResolvedValue({ data: 'done' });
  // Both wait for one question. The first to go on removes the doubt and sends; the other then
  // finds a new attempt in the map and waits for that. With the lost one, that makes two sends.
  expect(await Promise.all([attempt('1 day'), attempt('1 day')])).toEqual(Array(2).fill([null, { data: 'done' }]));
  expect(send).toHaveBeenCalledTimes(2);
});

test("a doubt outlives a login that expires, and is nobody else's", async () => {
  const { server, send, attempt } = thing();
  const logIn = (accountGuid: string) => nimStore.update({ currentUserInfo: { accountGuid } });
  logIn('she');
  await attempt('1 day');
  // An expired login does not run what `onLogout` has collected, so her entry stays under her guid
  // while his key finds nothing.
  await forceLogout();
  logIn('he');
  send.mockResolvedValueOnce({ data: 'his' });
  expect(await attempt('1 day')).toEqual([null, { data: 'his' }]);
  logIn('she');
  server.stands = { data: 'hers' };
  expect(await attempt('1 day')).toEqual([null, { data: 'hers' }]);
});

test('a refusal stands, and leaves no doubt', async () => {
  const { send, attempt } = thing();
  const refusal = { code: 1, msg: '余额不足' };
  // A failure without `isUnanswered` settles the matter, so the entry goes and the next try sends
  // at once. The empty object is still an answer, not a failure.
  send.mockRejectedValueOnce(refusal).mockResolvedValueOnce({});
  expect(await attempt('1 day')).toEqual([refusal, undefined]);
  expect(await attempt('1 day')).toEqual([null, {}]);
});

test('what waited for an outcome is not sent for the next customer', async () => {
  const { server, send, attempt } = thing();
  await attempt('1 day');
  server.stands = false;
  const retry = attempt('1 day');
  // Logging out drops her entries before it first waits. The retry then finds no attempt under its
  // key and passes on the old failure instead of sending.
  await logout();
  expect(await retry).toEqual([LOST, undefined]);
  expect(send).toHaveBeenCalledTimes(1);
});

test('an order in doubt keeps its number until the login ends', async () => {
  let numbers = 0;
  const newNumber = async () => `no. ${++numbers}`;
  const order = (send: (number: string) => Promise<string>) => to(underOneNumber(['house'], {}, { newNumber, send }));
  const echo = async (number: string) => number;

  expect([await order(lost), await order(echo), await order(echo)]).toEqual([
    [LOST, undefined],
    [null, 'no. 1'],
    [null, 'no. 2'],
  ]);
  // Number 3 is kept in doubt, then refused as closed, so the same call goes on with number 4.
  // Number 5 gets lost and is forgotten at logout, which leaves 6 for the last order.
  await order(lost);
  const closed = async (number: string) =>
    number === 'no. 3' ? Promise.reject({ msg: '该订单已关闭，无法支付' }) : number;
  expect(await order(closed)).toEqual([null, 'no. 4']);
  await order(lost);
  await logout();
  expect(await order(echo)).toEqual([null, 'no. 6']);
});
