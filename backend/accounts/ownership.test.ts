/*
 * Checks that no operation shows or changes one customer's records for another. It calls the
 * operations directly, without HTTP, as the owner, as a stranger and as a guest. First the owner
 * fills her file by writing and by reading everything; then the others name her records in each
 * operation, and her file is compared with a copy taken before. All tests share one brokerage, so
 * what the setup leaves behind is what the later tests examine.
 */
import { Refusal } from '../api/envelope';
import { Input } from '../api/input';
import type { Operation } from '../api/operation';
import { Brokerage } from '../brokerage';
import { contractsOf } from '../deals/contracts';
import { marketOf } from '../market';
import { operations } from '../operations';
import { ownHouses } from '../owner/ownHouses';
import { notedDemands } from '../viewings/notedDemands';
import { type Account, accountsOf, openAccount } from './accounts';

const brokerage = new Brokerage({ quiet: true });
const [owner] = accountsOf(brokerage) as [Account];
// The seed's second customer is no stranger: he is the other party of her orders.
const stranger = openAccount(brokerage, '13700137000');
const { agent, guid: houseGuid, cityCode } = marketOf(brokerage).houses[0] ?? fail();

/** Enough for an operation to get as far as the record that it is about. */
const FORM = {
  ...{ cityCode, houseGuid, agentGuid: agent.guid, accountGuid: agent.accountGuid },
  ...{ appointStartDate: '2999-01-01', content: '改过了', level: 5, status: 0, totalTime: 7 },
};
/**
 * The fields under which operations take the record they are about. An operation that reads its
 * key from a field not listed here is not really put to the test.
 */
const NAMING_FIELDS = ['guid', 'Guid', 'value', 'refGuid', 'orderItemNo', 'customerGuid', 'houseGuid', 'HouseId'];

/** The answer as text; nothing when it is a refusal. */
async function ask({ answer }: Operation, customer: Account | undefined, fields: object) {
  try {
    // JSON.stringify gives undefined for undefined, which would look like a refusal. With null in
    // its place, an operation that answers nothing still yields the text "null".
    return JSON.stringify(
      (await answer({ brokerage, customer, mode: 'app_client', input: new Input(fields) })) ?? null,
    );
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
  }
}

const operation = (name: string) => operations.find(({ method, path }) => `${method} ${path}` === name) ?? fail();
/**
 * Reads the same state, by the same name and guid, that customerState writes to.
 */
const herFile = () => brokerage.memory.recall<Record<string, object>>('customers', () => ({}))[owner.guid] ?? {};
/**
 * Puts one key into every naming field at once, so no operation needs its own form. It comes after
 * FORM and therefore replaces the houseGuid there.
 */
const naming = (key: string | number) => ({ ...FORM, ...Object.fromEntries(NAMING_FIELDS.map((name) => [name, key])) });

/** What she keeps under guids that others get as well. Nothing can be told from who sees those. */
let shared: [name: string, kept: Record<string, unknown>][] = [];

function fail(): never {
  throw new Error('The brokerage lacks what this test builds on');
}

beforeAll(async () => {
  const orderItemNo = JSON.parse((await ask(operation('GET /real/house/order/customer/orderItemNo'), owner, {})) ?? '');
  await ask(operation('POST /real/house/order/customer/addOrUpdate'), owner, { ...FORM, orderItemNo });
  await ask(operation('POST /real/customer/buyHouse/card'), owner, { ...FORM, otherDemand: '只告诉经纪人' });
  await ask(operation('POST /real/report/list/person'), owner, FORM);
  // Kept things are seeded when first asked for, so reading everything as the owner brings them
  // into being before anyone else looks.
  const readings = operations.filter(({ method }) => method === 'GET');
  for (const reading of readings) await ask(reading, owner, FORM);

  const othersGet = (await Promise.all(readings.map((reading) => ask(reading, stranger, FORM)))).join();
  // The stranger named nothing of hers here, so a guid that turns up in his answers was handed to
  // him as his own or as public. Only lists whose first record has a guid can be judged.
  shared = Object.entries(herFile()).filter(([, kept]) => kept[0]?.guid && othersGet.includes(kept[0].guid));
});

test('the guids of what a customer keeps are hers alone', () => {
  const advice = shared.map(
    ([name]) => `customerState('${name}'): make each guid from customer.guid, or with newGuid()`,
  );
  expect(advice).toEqual([]);
});

test.each([
  ['another customer', stranger],
  ['a guest', undefined],
])("%s who names a customer's records in every operation neither changes nor reads them", async (_, asker) => {
  const own = Object.entries(herFile()).filter(([name]) => !shared.some(([other]) => other === name));
  const firstRecords = own.flatMap(([, kept]) => (kept[0]?.guid ? [kept[0]] : []));
  // A record without an order number adds an empty list, which flat() removes: [guid, []] becomes
  // [guid].
  const keys = [owner.guid, ...firstRecords.flatMap(({ guid, orderItemNo }) => [guid, orderItemNo ?? []].flat())];
  // The operations change records in place, so without a deep copy the comparison at the end would
  // compare the objects with themselves.
  const before = structuredClone([owner, herFile()]);
  // The keys are among the secrets, so an answer that merely repeats the guid it was asked about
  // counts as a leak as well.
  const secrets = new RegExp([owner.phone, owner.name, '只告诉经纪人', '511100199001010000', ...keys].join('|'));

  const leaks = new Set<string>();
  for (const key of keys) {
    for (const each of operations) if (secrets.test((await ask(each, asker, naming(key))) ?? '')) leaks.add(each.path);
  }

  // Guards against passing for nothing: were her file empty, there would be no records to name.
  expect(Object.keys(herFile())).toEqual(expect.arrayContaining(['phrases', 'houseCards', 'bookings', 'views']));
  expect([...leaks]).toEqual([]);
  expect([owner, herFile()]).toEqual(before);
});

const hers = { brokerage, customer: owner };
/**
 * Read while the module loads, because the table below is built before beforeAll runs. The third
 * house is skipped.
 */
const [onOffer, promoted, , takenDown] = ownHouses(hers);

test.each([
  ['/real/customer/verify/agents', onOffer?.guid],
  ['/real/customer/verify/downShelfReason', takenDown?.guid],
  ['/real/customer/goodHouse/agents', onOffer?.guid],
  ['/real/customer/buyHouse/goodRoomContactAgent', promoted?.guid],
  ['/real/customer/unitedSell/agents', onOffer?.guid],
  ['/real/customer/unitedSell/signUrl', promoted?.guid],
  ['/real/customer/unitedSell/contractPreviewUrl', promoted?.guid],
  ['/real/customer/interview/houseDetail', onOffer?.houseId],
  ['/real/customer/verify', notedDemands(hers)[0]?.SId],
  ['/house/customer/online/contract/:guid', contractsOf(hers)[0]?.guid],
])('%s answers the owner alone', async (path, key = '') => {
  const answers = [owner, stranger, undefined].map((asker) => ask(operation(`GET ${path}`), asker, naming(key)));
  // Undefined means refused. An empty answer to an outsider would arrive as text and fail the
  // test.
  expect(await Promise.all(answers)).toEqual([expect.any(String), undefined, undefined]);
});
