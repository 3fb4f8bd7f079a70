/*
 * Drives `Loader` with requests that are answered by hand, so that a test decides in which order
 * the replies arrive. `loaderOf` collects the requests in the order they were made, and the tests
 * reply to them or refuse them by index. None of these loaders is lazy: the constructor has
 * already made `requests[0]`, and a first `reload` is `requests[1]`. The tests about ageing put
 * the loader on an opened screen and emit `APP_ACTIVE` for a return to the app.
 */
import { openScreens } from '#test/screens';
import { emit } from './events';
import { Loader, type LoaderOptions } from './loader';
import { pop, push } from './navigation';
import { nextTick } from './nextTick';
import { ScreenVisit } from './screen';

function loaderOf(options?: LoaderOptions<string>, visit = new ScreenVisit()) {
  const requests: { reply(data?: string): Promise<void>; refuse(msg: string): Promise<void> }[] = [];
  // A timeout runs after the promise callbacks that are already due, so whoever awaits `reply` or
  // `refuse` finds the outcome in the state of the loader.
  const settled = () => new Promise<void>((resolve) => setTimeout(resolve));
  const request = () =>
    new Promise<{ data?: string }>((resolve, reject) => {
      requests.push({
        reply(data) {
          resolve({ data });
          return settled();
        },
        refuse(msg) {
          reject({ msg });
          return settled();
        },
      });
    });
  return { loader: new Loader(visit, request, options), visit, requests };
}

test('the newest request wins, whichever reply comes first', async () => {
  const { loader, requests } = loaderOf();
  loader.reload();
  // This load has turn 2, and its reply raises the counter to 3 through `set`. The older one, with
  // turn 1, no longer matches and is dropped.
  await requests[1]?.reply('new');
  await requests[0]?.reply('old');
  expect(loader.state).toEqual({ value: 'new', isPending: false });
});

test('a reload keeps the value, also when it fails, and a restart does not show it under the new heading', async () => {
  const onFailure = jest.fn();
  const { loader, requests } = loaderOf({ onFailure });
  await requests[0]?.reply('sale');
  loader.reload();
  expect(loader.state).toEqual({ value: 'sale', isPending: false });

  await requests[1]?.refuse('网络错误');
  expect(loader.state).toEqual({ value: 'sale', isPending: false, failure: { msg: '网络错误' } });
  expect(onFailure).toHaveBeenCalledTimes(1);

  loader.restart();
  expect(loader.state).toEqual({ isPending: true });
});

test('news is asked for beside a load under way, and what she does herself later is newer', async () => {
  const onValue = jest.fn();
  const { loader, requests } = loaderOf({ onValue });
  loader.renew();
  await requests[1]?.reply('news');
  await requests[0]?.reply('older');
  loader.renew();
  // `reload` calls `set` on the inner loader behind `renew`, which outdates `requests[2]`. That
  // reply is therefore dropped, although it belongs to another loader with a counter of its own.
  loader.reload();
  await requests[3]?.reply('hers');
  await requests[2]?.reply('older');
  expect(onValue.mock.calls).toEqual([['news'], ['hers']]);
});

test('a reply that comes after the screen has closed, or after its own change, is dropped', async () => {
  const onValue = jest.fn();
  const { loader, visit, requests } = loaderOf({ onValue });
  loader.set('changed');
  await requests[0]?.reply('older');
  loader.reload();
  visit.end();
  await requests[1]?.reply('late');
  expect(loader.value).toBe('changed');
  expect(onValue).not.toHaveBeenCalled();
});

test('a failure is told as a repeated one when the loader has tried again by itself', async () => {
  const told: boolean[] = [];
  const { loader, visit, requests } = loaderOf({ onFailure: (_, isRepeated) => void told.push(isRepeated) });
  const tryAgain = jest.spyOn(visit, 'onSecondChance');
  await requests[0]?.refuse('网络错误');
  // Runs what `fail` left with the visit, `load(true)`, so the next failure is told as repeated.
  // The `reload` by hand after it starts with false again.
  tryAgain.mock.calls[0]?.[0]();
  await requests[1]?.refuse('网络错误');
  loader.reload();
  await requests[2]?.refuse('网络错误');
  expect(told).toEqual([false, true, false]);
});

test('a required record that is missing is a failure', async () => {
  const { loader, requests } = loaderOf({ required: true, onFailure() {} });
  await requests[0]?.reply(undefined);
  expect(loader.failure?.msg).toBe('网络错误');
});

test('what ages loads again with each return to the app, under another screen once that has closed', async () => {
  const { requests } = loaderOf({ ages: 'fast' }, openScreens().visit('aboutUs'));
  emit('APP_ACTIVE', {});
  expect(requests).toHaveLength(1);
  await requests[0]?.reply('yesterday');
  emit('APP_ACTIVE', {});
  expect(requests).toHaveLength(2);

  await requests[1]?.reply('today');
  push('feedback');
  emit('APP_ACTIVE', {});
  emit('APP_ACTIVE', {});
  expect(requests).toHaveLength(2);
  pop();
  await nextTick(() => {});
  expect(requests).toHaveLength(3);
});

test.each(['fast', 'slowly', undefined] as const)(
  'what has failed is asked for once when the customer comes back; it ages %s',
  async (ages) => {
    const { requests } = loaderOf({ ages }, openScreens().visit('aboutUs'));
    // On this return a failed record that ages has two reasons to load. Whichever runs first rules
    // out the other: `load` withdraws the second chance and goes back to pending, which the ageing
    // callback checks.
    await requests[0]?.refuse('网络错误');
    emit('APP_ACTIVE', {});
    expect(requests).toHaveLength(2);
  },
);

test('what ages slowly loads again only after a while, and once for each', async () => {
  const start = Date.now();
  const { requests } = loaderOf({ ages: 'slowly' }, openScreens().visit('aboutUs'));
  await requests[0]?.reply('66万');
  // Minutes 1 and 4 are too early and 6 is late enough. At 7 only one minute has passed since that
  // load, at 12 six have. The unanswered request from minute 6 does not hold up the last one,
  // because a reload over an old value does not set `isPending`.
  const asked = [1, 4, 6, 7, 12].map((minutes) => {
    jest.spyOn(Date, 'now').mockReturnValue(start + minutes * 60_000);
    emit('APP_ACTIVE', {});
    return requests.length;
  });
  expect(asked).toEqual([1, 1, 2, 2, 3]);
});
