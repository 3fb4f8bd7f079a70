/*
 * Checks that what the routes offer in coins and red envelopes is what they then pay. The tests
 * read an offer over HTTP, carry out the deed, and read the balance or the list of envelopes
 * again. Sharing takes two calls, a record posted to the server and a card sent in WeChat, and it
 * pays when both have arrived. Some tests also reach into the brokerage's own state, to find a
 * house, to plant spent envelopes or to see who was paid.
 */
import type { EstateActivity } from '#/core/records/newHome';
import type { CoinBalance, ShareCashActivity, WelfareTask } from '#/core/records/rewards';
import { type Caller, localBrokerage } from '#test/localBrokerage';
import { found } from '#test/openings/scene';
import { accountOfMobile, invitedCodeOf } from '../accounts/accounts';
import { passRealNameCheck } from '../accounts/realName';
import { bucketOf } from '../files/bucket';
import { marketOf } from '../market';
import { allEntrustments } from '../owner/register';
import { DEMO_CUSTOMER } from '../seed/customers';
import { EMEISHAN, LESHAN } from '../seed/geography';
import { type House, isHome, RENT, SALE } from '../seed/houses/house';
import { NEW_HOMES } from '../seed/newHomes/projects';
import { activitiesOf, envelopesOf } from './activities';
import { TASK, type TaskType } from './tasks';

/**
 * The brokerage comes as a function, so the helpers below call it when a test uses them and not
 * while the module loads.
 */
const { guest, logIn, brokerage, origin, sendInWechat } = localBrokerage();
const cityCode = LESHAN.code;

const demo = () => found(accountOfMobile(brokerage(), DEMO_CUSTOMER.phone));
const ownHouse = () =>
  found(allEntrustments(brokerage()).find(({ house, isPublished }) => isPublished && house.cityCode === cityCode))
    .house;
/**
 * A missing balance counts as 0, so that the differences taken below stay numbers.
 */
const balanceOf = async (customer: Caller) =>
  (await customer.get<CoinBalance>('/auth/welfareAllowance')).data.balance ?? 0;

/**
 * Does both halves of a share. The card's link carries the house's guid, which is also in the
 * record, and that lets the server match the two. Without the second call the record would wait
 * and no coins would come. No assist guid is sent, so this kind of share can't earn an envelope.
 */
async function share(customer: Caller, fits: (house: House) => boolean) {
  const { guid: houseGuid, houseNo } = found(marketOf(brokerage()).houses.find(fits));
  const { data } = await customer.post<string>('/shop/share', { houseGuid, houseNo });
  await sendInWechat(`/h5/#/reservationPage/${houseGuid}?shareGuid=${data}`);
}

function uploaded(): string {
  bucketOf(brokerage()).put('mine.png', Buffer.from('picture'));
  return `${origin()}/files/mine.png`;
}

// Each row names a deed, the task it should count for and how to do it. The deed need not be done
// by the customer whose balance is read: in the last row a second account enters her code, and the
// coins must reach her as the inviter.
test.each<[string, TaskType, (customer: Caller) => unknown]>([
  ['signing in', TASK.signIn, (customer) => customer.post('/auth/welfareAllowance/signIn', { cityCode })],
  [
    'sharing a home for sale',
    TASK.shareHouse,
    (customer) => share(customer, (it) => isHome(it) && it.tradeType === SALE),
  ],
  ['sharing a rental', TASK.shareHouse, (customer) => share(customer, (it) => isHome(it) && it.tradeType === RENT)],
  ['sharing a shop', TASK.shareHouse, (customer) => share(customer, (it) => !isHome(it))],
  ['a find-house card', TASK.houseCard, (customer) => customer.post('/real/customer/buyHouse/card', { cityCode })],
  ['the real-name check', TASK.realName, () => passRealNameCheck({ brokerage: brokerage(), customer: demo() })],
  [
    'photos of her home',
    TASK.ownPhotos,
    (customer) =>
      customer.post('/real/customer/verify/updateImg', {
        PrpId: ownHouse().houseId,
        ImgList: [{ ImgType: '阳台', ImgUrl: uploaded() }],
      }),
  ],
  [
    'inviting a friend',
    TASK.inviteFriend,
    async () => (await logIn('13600136000')).post('/auth/agentPromoCode', { invitedCode: invitedCodeOf(demo()) }),
  ],
])('%s pays the coins that the task list promises, and no more often', async (_, type, act) => {
  // The same customer is read before and after, so the test needs no fixed balance. She starts
  // with a ledger that already holds some of these awards.
  const customer = await logIn();
  const read = async () => {
    const { data } = await customer.get<WelfareTask[]>('/auth/welfareAllowance/task', { cityCode });
    // Missing counts become 0, which makes such a task closed, since 0 < 0 is false, and then no
    // coins are expected.
    const { award = 0, completeCount = 0, totalCount = 0 } = found(data.find((it) => it.welfareAllowanceType === type));
    return { award, isOpen: completeCount < totalCount, balance: await balanceOf(customer) };
  };
  const before = await read();
  await act(customer);
  const { balance } = await read();
  // A task that was already used up must add nothing. The real-name check, for example, pays 100
  // coins one time, and her ledger starts with that award, so doing it again should leave the
  // balance as it was.
  expect(balance - before.balance).toBe(before.isOpen ? before.award : 0);
});

test('where the company has no good houses, no task is about one', async () => {
  const tasksIn = async (city: string) => {
    const { data } = await guest.get<WelfareTask[]>('/auth/welfareAllowance/task', { cityCode: city });
    return data.filter(({ welfareAllowanceTypeDesc }) => welfareAllowanceTypeDesc?.includes('好房'));
  };
  // The two are the tasks that need `goodRoomSwitch`, viewing such a home and upgrading to one.
  // The description must come from the title: the tip of the daily sharing task holds the same
  // word and would make it three.
  expect(await tasksIn(LESHAN.code)).toHaveLength(2);
  expect(await tasksIn(EMEISHAN.code)).toEqual([]);
});

const projectNamed = (name: string) => found(NEW_HOMES.find((project) => project.name === name));

// Runs in a fixed order on one project: offer, share to a chat, two shares to Moments, then a
// friend's claim. Each step relies on the envelopes left by those before it.
test('a project pays the red envelope that its page offers, once, and only for a share to Moments', async () => {
  const customer = await logIn();
  const { guid: estateGuid } = projectNamed('澜山悦府');
  const offer = async () =>
    (await customer.get<EstateActivity>('/shop/activity/estate/source/customer', { estateGuid })).data.activityRuleDto;
  const share = async (shareAssistGuid: string) => {
    await customer.post('/shop/share', { estateGuid, shareAssistGuid });
    await sendInWechat(`/h5/#/realHouseEstate/${estateGuid}?shareGuid=${shareAssistGuid}`);
  };
  expect(await offer()).toMatchObject({ minPrice: 1, maxPrice: 88 });
  // An empty assist guid marks a share to a chat, for which `rewardShare` stops before it gives an
  // envelope.
  await share('');
  expect(envelopesOf(brokerage())).toEqual([]);
  // Two different assist guids make two separate shares, yet the list below must hold one
  // envelope: the limit goes by project and payee, not by share.
  for (const guid of ['a', 'b']) await share(guid);
  expect(envelopesOf(brokerage())).toMatchObject([{ shared: estateGuid, payee: demo().guid }]);
  expect(await offer()).toBeUndefined();

  // The shared card promises one to whoever follows it.
  const page = await (await fetch(`${origin()}/h5/realHouseEstate/${estateGuid}?shareGuid=a`)).text();
  expect(page).toContain('1-88元');
  const claim = async () =>
    (await guest.post('/shop/activity/estate/envelope', { estateGuid, name: '小鱼' })).code === 0;
  // The friend is paid under a WeChat name, not a customer's guid, so the envelope already given
  // to the customer doesn't block the first claim. The second claim with the same name is refused.
  expect([await claim(), await claim()]).toEqual([true, false]);
});

test.each([[['record', 'card']], [['card', 'record']]])('a share pays once, with the later of %j', async (steps) => {
  const customer = await logIn();
  const { guid: estateGuid } = projectNamed('澜山悦府');
  const { guid: houseGuid } = found(marketOf(brokerage()).houses.find(isHome));
  const project = `/h5/#/realHouseEstate/${estateGuid}`;
  // Coins and envelopes are compared as a pair, so a step that pays either too early fails the
  // test.
  const earned = async () => [await balanceOf(customer), envelopesOf(brokerage()).length];
  const [coins = 0] = await earned();
  // To a chat, of which no record is made.
  await sendInWechat(project);

  // `link` is split off because it is what WeChat reports, while the rest is posted as the record.
  // The project is matched by its assist guid and the house by its own guid. The chat card sent
  // above has neither in its link, so it must not complete these shares.
  for (const { link, ...record } of [
    { estateGuid, shareAssistGuid: 'own', link: `${project}?shareGuid=own` },
    { houseGuid, link: `/pages/house/secondHouseDetails?houseGuid=${houseGuid}` },
  ]) {
    const before = await earned();
    for (const step of steps) {
      // On the second step this proves that the first one alone paid nothing, whichever of the two
      // it was.
      expect(await earned()).toEqual(before);
      await (step === 'card' ? sendInWechat(link) : customer.post('/shop/share', record));
    }
  }
  // Two shares at 10 coins each make 20, within the three a day that the task allows. The one
  // envelope is for the project, as the house's record has no assist guid.
  expect(await earned()).toEqual([coins + 20, 1]);
});

test('an activity offers what is left of its budget, and nothing once that is spent', async () => {
  // The activity has to be in this city, because the route falls back to it for a guest who has
  // chosen none.
  const activity = found(activitiesOf(brokerage()).find((it) => it.agent.cityCode === cityCode));
  const offered = async () =>
    (
      await guest.get<{ records: ShareCashActivity[] }>('/shop/activity/enable/now', { itemsPerPage: -1 })
    ).data.records.find(({ guid }) => guid === activity.guid);
  // Writes an envelope straight into the state, for a house and a payee that are made up, so that
  // the budget shrinks without a real share.
  const spend = (yuan: number) =>
    envelopesOf(brokerage()).push({ activityGuid: activity.guid, shared: 'another', payee: 'somebody', yuan });
  expect(await offered()).toMatchObject({ maxPrice: activity.maxPrice, balance: activity.budget });
  spend(activity.budget - activity.minPrice);
  // With just `minPrice` left, the highest sum on offer drops to that as well. Spending it too
  // leaves 0, and the activity goes from the list.
  expect(await offered()).toMatchObject({ maxPrice: activity.minPrice, balance: activity.minPrice });
  spend(activity.minPrice);
  expect(await offered()).toBeUndefined();
});

test('where the company has no Moments, nothing promises a red envelope', async () => {
  const { guid: estateGuid } = projectNamed('金顶雅筑');
  const { data } = await guest.get<EstateActivity>('/shop/activity/estate/source/customer', { estateGuid });
  expect(data.activityRuleDto).toBeUndefined();
  const city = { cityCode: EMEISHAN.code };
  const list = await guest.post('/real/estate/customer/page/v2', { ...city, activityEstate: true });
  expect(list.data).toEqual([]);
  // Searches the whole answer as text, so a mention of red envelopes in any field of the layout
  // would fail.
  expect(JSON.stringify(await guest.get('/wechat/layout/category/item', { ...city, type: 1 }))).not.toContain('红包');
});
