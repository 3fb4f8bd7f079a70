/*
 * Follows coins and cash from being earned to being spent or paid out, by way of the routes that
 * the app calls. Several tests put awaited calls into one array; these run from left to right, and
 * the later ones depend on what the earlier ones changed. Exact balances rest on the seeded ledger
 * of the default customer: 40 days of signing in at 5, 20 shares at 10, 100 for the real-name
 * check and 100 spent leave 400 coins. Time is moved forward through a test route instead of
 * waiting.
 */
import type { Customer } from '#/core/records/customer';
import type { OwnerHouse } from '#/core/records/owner';
import type { CashPayoutRecord, CashRewardActivity, CoinBalance, ShareCashActivity } from '#/core/records/rewards';
import { type Caller, localBrokerage } from '#test/localBrokerage';
import { found } from '#test/openings/scene';
import { accountOfMobile } from '../accounts/accounts';
import { OWN_CONTRACT } from '../seed/content/contractCodes';
import { OTHER_CUSTOMER } from '../seed/customers';
import { LESHAN } from '../seed/geography';
import { DAY } from '../time';
import { activitiesOf } from './activities';
import { payCash } from './cash';

const { guest, logIn, brokerage, sendInWechat } = localBrokerage();
const cityCode = LESHAN.code;

const balanceOf = async (customer: Caller) => (await customer.get<CoinBalance>('/auth/welfareAllowance')).data.balance;
const codeOf = async (customer: Caller) =>
  (await customer.get<Customer>('/auth/appClientCustomer/me')).data.invitedCode;

test("days at the top cost their price, add up, and end; only one's own house can be put there", async () => {
  const owner = await logIn();
  const ownHouses = async () =>
    (await owner.get<OwnerHouse[]>('/real/customer/verify/houseList/v2', { tradeType: 2, status: 0 })).data;
  // The house must not be at the top yet. Otherwise the new days would follow those still running,
  // and the times checked below would be wrong.
  const houseGuid = (await ownHouses()).find((house) => !house.houseTop)?.guid;
  const order = async (customer: Caller, days: number) =>
    (await customer.post('/real/house/customer/houseTOP/top', { houseGuid, days, cityCode })).code === 0;
  const isPinned = async () =>
    (await guest.get<OwnerHouse[]>('/real/house/customer/houseTOP/houseTopList', { cityCode })).data.some(
      ({ guid }) => guid === houseGuid,
    );

  const stranger = await logIn(OTHER_CUSTOMER.phone);
  // None of the refused orders may cost anything, which the balance on the next line confirms.
  expect([await order(stranger, 1), await order(owner, 2), await order(owner, 7)]).toEqual([false, false, false]);
  // One day and three days together take 360 of the 400 coins, which leaves 40.
  expect([await order(owner, 1), await order(owner, 3), await balanceOf(owner)]).toEqual([true, true, 40]);

  // The second order extends the first, so the place lasts 1 + 3 = 4 days. After 3.9 days the
  // house is still listed, and after 4.1 it is gone.
  await guest.post('/test/time', { advance: 3.9 * DAY });
  expect(await isPinned()).toBe(true);
  await guest.post('/test/time', { advance: 0.2 * DAY });
  expect(await isPinned()).toBe(false);
});

// Starts from data that agrees with the contract and changes one field at a time, so each refusal
// comes from that field.
test('a deduction must agree with its contract, and is made once', async () => {
  const customer = await logIn();
  const good = { ContractId: OWN_CONTRACT.id, Amount: 200, IdCard: OWN_CONTRACT.customer.idCard, type: 3 };
  const deduct = async (changes: object) =>
    (await customer.post('/auth/welfareAllowance/contractDeduction', { ...good, ...changes })).code === 0;

  // Type 4 claims to be the contract's owner, while this customer is its other party.
  for (const wrong of [{ Amount: 1 }, { type: 4 }, { IdCard: '1' }]) expect(await deduct(wrong)).toBe(false);
  // 400 − 200 = 200: the second, identical request is refused and takes nothing more.
  expect([await deduct({}), await deduct({}), await balanceOf(customer)]).toEqual([true, false, 200]);
});

test("a friend's code pays the inviter once, and one's own code nothing", async () => {
  const [inviter, friend] = [await logIn(), await logIn(OTHER_CUSTOMER.phone)];
  const invitedCode = await codeOf(inviter);
  const enter = async (customer: Caller) => (await customer.post('/auth/agentPromoCode', { invitedCode })).code === 0;
  // The refused attempts come before and after the valid one, so the balance below shows that
  // neither of them paid.
  expect([await enter(inviter), await enter(friend), await enter(friend)]).toEqual([false, true, false]);
  // The seeded 400 and one award of 60 for inviting a friend.
  expect(await balanceOf(inviter)).toBe(460);
});

test('a full sum waits for a customer without WeChat, longer than a round lasts, and is paid once she has bound one', async () => {
  const customer = await logIn('13600136000');
  const ask = async () => (await customer.post<CashRewardActivity>('/shop/cashReward')).data;
  const paidTo = async () =>
    (await customer.get<{ records: CashPayoutRecord[] }>('/shop/cashReward/withdrawn', { itemsPerPage: 1 })).data
      .records[0]?.nickName;
  await ask();
  const code = await codeOf(customer);
  // Looping over the string gives one name per character, six friends in all. Their answers aren't
  // checked here; that the sum is full shows below.
  for (const name of '甲乙丙丁戊己') await guest.post('/shop/cashReward/help', { code, name });
  await guest.post('/test/time', { advance: 10 * DAY });
  // Ten days later the sum still stands at 100 with no friends needed, and the latest payout isn't
  // hers: 6000 is how her phone number ends.
  expect([await ask(), await paidTo()]).toEqual([
    { currentAmount: 100, userCount: 0 },
    expect.not.stringContaining('6000'),
  ]);

  const account = found(accountOfMobile(brokerage(), '13600136000'));
  // The account is changed directly and `payCash` is called by hand, so this covers the payment
  // and not the route for binding WeChat.
  account.wechatOpenId = 'wechat-new';
  payCash({ brokerage: brokerage(), customer: account });
  expect(await paidTo()).toBe(account.name);
  // Once paid, asking again begins a new round, which holds less than the full sum.
  expect((await ask()).currentAmount).toBeLessThan(100);
});

test('different friends fill the cash up to exactly 100 yuan, which is paid out and announced', async () => {
  const customer = await logIn(OTHER_CUSTOMER.phone);
  const { data } = await customer.post<CashRewardActivity>('/shop/cashReward');
  const code = await codeOf(customer);
  // The round opens with a sum of its own, which counts towards the 100 along with what the
  // friends add.
  let total = data.currentAmount ?? 0;
  for (let friend = 0; friend < (data.userCount ?? 0); friend++) {
    total += (await guest.post<number>('/shop/cashReward/help', { code, name: `朋友${friend}` })).data;
    // The same name a second time must be refused, and its answer is not added to the total.
    expect((await guest.post('/shop/cashReward/help', { code, name: `朋友${friend}` })).code).not.toBe(0);
  }
  // The parts are fractions added in floating point, so the sum may be off by less than 0.000005.
  expect(total).toBeCloseTo(100, 5);
  const payouts = await customer.get('/shop/cashReward/withdrawn', { itemsPerPage: 1 });
  expect(payouts.data).toMatchObject({ records: [{ nickName: OTHER_CUSTOMER.name }] });
  const { data: chats } = await guest.post('/test/im/state', { mobile: OTHER_CUSTOMER.phone });
  // With the `g` flag `match` returns all the hits, so a length of 1 means that the payout was
  // announced a single time.
  expect(JSON.stringify(chats).match(/获得100元现金/g)).toHaveLength(1);
});

test("an activity's house pays from the budget once, and only for a share to Moments", async () => {
  const customer = await logIn();
  const { guid: houseGuid, houseNo } = activitiesOf(brokerage())[0]?.houses[0] ?? {};
  // Records a share, sends its card and returns what a guest then sees left of the first
  // activity's budget. The link needs no assist guid, since the house's guid in it is enough to
  // match the record.
  const leftAfter = async (shareAssistGuid: string) => {
    await customer.post('/shop/share', { houseGuid, houseNo, shareAssistGuid });
    await sendInWechat(`/h5/#/HouseDetail/${houseGuid}`);
    return (await guest.get<{ records: ShareCashActivity[] }>('/shop/activity/enable/now')).data.records[0]?.balance;
  };
  const [afterChat, afterMoments, afterAnother] = [await leftAfter(''), await leftAfter('a'), await leftAfter('b')];
  expect(afterChat).toBe(activitiesOf(brokerage())[0]?.budget);
  expect(afterMoments).toBeLessThan(Number(afterChat));
  // The second share to Moments has a new assist guid but the same house and customer, so the
  // budget must not shrink again.
  expect(afterAnother).toBe(afterMoments);
});
