/*
 * Sets simulated customers loose on one running brokerage and judges the outcome from two sides:
 * what the server's books say and what the shoppers counted themselves. The phones are opened and
 * the books read once before anyone shops, so that later figures can leave out what was there
 * already. All shoppers then act at the same time, adding to one shared `done` tally, and rest
 * before the books are read again. The figures are printed first; a counted fault, or a run
 * without a payment, then ends in an error.
 */
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { openAccount } from '../../backend/accounts/accounts';
import { logIn } from '../../backend/accounts/tokens';
import type { Brokerage } from '../../backend/brokerage';
import { newGuid } from '../../backend/guid';
import { sum } from '../../backend/lists';
import { marketOf } from '../../backend/market';
import { checkBooks } from '../../backend/orders/money/books';
import { Chance } from '../../backend/seed/chance';
import { ACTIVITIES } from '../../backend/seed/orders/activities';
import { termsOfHouse } from '../../backend/seed/orders/leaseTerms';
import { startBrokerage } from '../../backend/server';
import { command } from '../../scripts/tools';
import { bundlePhone } from '../soak/phoneFactory';
import type { Goods } from './phone';
import { type Phone, Shopper } from './Shopper';

/** `npm run soak:pay -- 200` does fewer, `npm run soak:pay -- 200 <seed>` what the run with that seed did. */
const ACTIONS = Number(process.argv[2]) || 1000;
/**
 * The heading prints it, so that the same dice can be thrown again.
 */
const SEED = process.argv[3] ?? newGuid().slice(0, 8);
const CUSTOMERS = 10;
/** Longer than the slowest response and the pause before WeChat together. */
const REST_MS = 2500;

command(async () => {
  const { brokerage, origin, close } = await startBrokerage({ quiet: true });
  try {
    console.log(
      `${CUSTOMERS} customers do ${ACTIONS} things by chance, over lines that stall and break (seed ${SEED})…\n`,
    );
    const shoppers = await openPhones(brokerage, origin);
    const before = checkBooks(brokerage);
    const done: Record<string, number> = {};
    await Promise.all(shoppers.map((shopper) => shop(shopper, done)));

    const books = checkBooks(brokerage);
    // Sorts faults by a phrase in their text, so these phrases must follow the wording that
    // `checkBooks` uses.
    const count = (fault: string) => books.faults.filter((text) => text.includes(fault)).length;
    const canPay = await Promise.all(shoppers.map(({ phone }) => phone.canPay()));
    // A gap between the payments the shoppers count and the charges in the books is a fault in
    // either direction: 41 paid against 40 charged adds 1, and so does 39 against 40.
    const faults = {
      'orders paid twice': count('paid twice') + count('booked twice'),
      'payments lost': count('is lost') + Math.abs(sum(shoppers.map(({ paid }) => paid)) - books.charges),
      'rooms or houses sold twice': count('sold twice'),
      'orders whose money does not add up': count('instead of'),
      'two payments at once on one phone': sum(shoppers.map(({ overlaps }) => overlaps)),
      'phones that cannot pay any more': canPay.filter((can) => !can).length,
    };
    const figures = {
      ...done,
      'orders placed': books.orders - before.orders,
      payments: books.charges,
      'yuan taken': (books.takenFen - before.takenFen) / 100,
      'yuan refunded': (books.refundedFen - before.refundedFen) / 100,
      ...faults,
    };
    for (const [name, figure] of Object.entries(figures))
      console.log(`  ${name.padEnd(38)}${String(figure).padStart(10)}`);

    const found = Object.entries(faults).flatMap(([name, figure]) => (figure > 0 ? name : []));
    // Without a payment the counts above could all be zero and prove nothing.
    if (books.charges === 0) found.push('nothing at all was paid');
    if (found.length > 0) throw new Error(`✗ ${[...found, ...books.faults].join('; ')}`);
    console.log('\n✓ Every payment stands once in the books, and nothing is sold twice.');
  } finally {
    await close();
  }
});

async function shop(shopper: Shopper, done: Record<string, number>) {
  // Each customer's share is rounded up: 205 actions make 20.5, so all ten take 21 steps.
  for (let step = 0; step < ACTIONS / CUSTOMERS; step++) {
    const action = shopper.act();
    done[action] = (done[action] ?? 0) + 1;
    await wait(shopper.chance.whole(50, 300));
    await shopper.answer({ dawdles: true });
  }
  // A question may lead to WeChat, and WeChat to a last alert.
  for (let round = 0; round < 3; round++) {
    await wait(REST_MS);
    await shopper.answer({ dawdles: false });
  }
}

async function openPhones(brokerage: Brokerage, origin: string): Promise<Shopper[]> {
  const newPhone = await bundlePhone<Phone>(origin, join(__dirname, 'phone.ts'), join(__dirname, 'facilities.ts'));
  const goods = goodsOf(brokerage);
  return Promise.all(
    Array.from({ length: CUSTOMERS }, async (_, serial) => {
      // Dice of her own: which customer's response comes first differs from run to run.
      const chance = new Chance(`${SEED} ${serial}`);
      const shopper = new Shopper(origin, chance);
      // The shopper comes first because the phone is built around her: its facilities call her as
      // `holder`, and its requests go through her `fetch`.
      shopper.phone = newPhone({ holder: shopper, fetch: shopper.fetch });
      const [login] = logIn(brokerage, openAccount(brokerage, `1370000${1000 + serial}`));
      // The screens draw from the same dice as the shopper, so one seed governs both.
      await shopper.phone.start(login?.accessToken ?? '', login?.customer ?? {}, goods, (choices) =>
        chance.pick(choices),
      );
      return shopper;
    }),
  );
}

function goodsOf(brokerage: Brokerage): Goods {
  const { houses } = marketOf(brokerage);
  const leases = houses.flatMap((house) => {
    const terms = termsOfHouse(house);
    return terms ? { house, terms } : [];
  });
  // An activity without rooms adds no guid.
  return {
    houses: houses.filter((house) => house.onlineOrderConfigVo).slice(0, 20),
    leases: leases.slice(0, 12),
    houseTypeGuids: ACTIVITIES.slice(0, 3).flatMap(({ rooms }) => rooms[0]?.houseType.guid ?? []),
  };
}
