import type { ChatMessage } from '#/im/chatRecords';
import type { imSdk } from '#/im/imSdk';
import type { imStore } from '#/im/imStore';
import type { Message } from '../../backend/im/archive';
import type { Bench, Trial } from '../Bench';
import type { Figure } from '../figure';
import { median } from '../median';

declare const corvel: { stores: { imSdk: typeof imSdk; imStore: typeof imStore } };

const FEW = 10;
const MANY = 10_000;
const ROUNDS = 4;
const NEW_MESSAGES = 10;

/** A very long conversation on a slow machine: what it costs to open, and what a further message costs. */
export async function messages(bench: Bench): Promise<Figure[]> {
  const took = await bench.time(timeConversation);
  const { value: afterFew } = took('afterFew');
  return [
    { name: 'a conversation of 10,000 messages opened', unit: 'ms', ...took('opening'), below: 300 },
    { name: 'a new message after 10', unit: 'ms', value: afterFew },
    { name: 'a new message after 10,000', unit: 'ms', ...took('afterMany'), below: Math.ceil(afterFew * 1.25) },
  ];
}

async function timeConversation(trial: Trial) {
  const { app } = trial;
  await app.control('reset');
  await app.start({ loggedIn: true });
  await app.page.waitForFunction(() => corvel.stores.imStore.globalUnread > 0);
  const { fromGuid: peer } = await app.control<Message>('im/say', { text: '您好' });
  await app.settle();
  await trial.slowMachine();

  await openConversation(trial, peer, FEW);
  await timeNewMessages(trial, peer);

  // Warmed up, the two lengths take turns, so that both meet the same noise and the same table.
  const times = { opening: [] as number[], afterFew: [] as number[], afterMany: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    await openConversation(trial, peer, FEW);
    times.afterFew.push(...(await timeNewMessages(trial, peer)));
    times.opening.push(await openConversation(trial, peer, MANY));
    times.afterMany.push(...(await timeNewMessages(trial, peer)));
  }
  return { opening: median(times.opening), afterFew: median(times.afterFew), afterMany: median(times.afterMany) };
}

/** The worst case: the list is new to the app, and out of order, as messages may come. Gives the time it took. */
async function openConversation({ app }: Trial, peer: string, length: number): Promise<number> {
  const took = await app.page.evaluate(
    ([peer, length]) => {
      const { imSdk, imStore } = corvel.stores;
      const model = imStore.sessionMap.get(peer)?.at(-1) as ChatMessage;
      const list = Array.from({ length }, (_, place) => ({
        ...model,
        guid: `CVMSG${String(place).padStart(13, '0')}`,
        time: place * 1000 + (place % 3) * 1500,
      }));
      imSdk.clearCurrentSession();
      imStore.sessionMap.set(peer, list);
      const start = performance.now();
      imSdk.setCurrentSession(peer);
      return performance.now() - start;
    },
    [peer, length] as const,
  );
  await app.settle();
  return took;
}

/** The time for which the page is busy with each message: frame, list, table, receipt and counts. */
async function timeNewMessages({ app, devtools }: Trial, peer: string): Promise<number[]> {
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' });
  const busyMs = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN) * 1000;
  };
  const costs: number[] = [];
  for (let count = 0; count < NEW_MESSAGES; count++) {
    const before = await busyMs();
    const { guid } = await app.control<Message>('im/say', { from: peer, text: '新消息' });
    await app.page.waitForFunction((guid) => corvel.stores.imStore.sessionList[0]?.lastGuid === guid, guid, {
      polling: 50,
    });
    costs.push((await busyMs()) - before);
  }
  await devtools.send('Performance.disable');
  return costs;
}
