/*
 * Drives sales, leases and escrow accounts through the API of a local brokerage with seeded data,
 * then checks the answers, the stored orders and the books. Each customer logs in as a separate
 * caller, while signatures and real-name forms are posted straight to addresses that the API has
 * handed out. The clock is moved on by hand so that parties whom nobody plays can take their turn.
 * Within a test the order of calls matters, since most steps are refused until the one before them
 * is done.
 */
import type { ContractStep, DealContract, DealSchedule } from '#/core/records/deal';
import type {
  EscrowList,
  FundApplyItem,
  FundDetail,
  FundDetailWithAmount,
  TransferParties,
} from '#/core/records/escrow';
import type { ContractAddresses, OnlineHouseOrder } from '#/core/records/onlineOrder';
import { type Caller, localBrokerage } from '#test/localBrokerage';
import { sum } from '../lists';
import { checkBooks } from '../orders/money/books';
import { RENT_STATUS } from '../orders/order';
import { leaseOrdersOf, saleOrdersOf } from '../orders/store';
import { seededGuid } from '../seed/chance';
import { DEMO_CUSTOMER, OTHER_CUSTOMER } from '../seed/customers';
import { demoDealGuid } from '../seed/deals/deals';
import { A_MOMENT } from './counterpart';

const { guest, logIn, brokerage, origin } = localBrokerage();

const CONTRACT = '/house/customer/online/contract';
const FUND = '/house/online/contract/fund';
const SELLER = '/shop/onlineOrderHouseSeller';
const RENTING = '/shop/onlineOrderRentHouse';
const IN_ESCROW = 260_104;
const SOLD = 260_105;
const OPEN_TRANSFER = seededGuid('transfer', 0);

/**
 * Moves the clock by exactly the wait that actedAloneAt adds. It compares with `<=`, so a party
 * without an account whose turn came just now counts as having acted after one such call.
 */
const waitAMoment = () => guest.post('/test/time', { advance: A_MOMENT });
/**
 * Gives the HTTP status and not the `code` of an API answer, so a signature that is taken reads
 * 204 and a refused one 400.
 */
const submit = async (address: string | undefined, form: object) =>
  (
    await fetch(address ?? '', {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(form),
    })
  ).status;
const sign = (address: string | undefined) => submit(address, { signature: 'data:image/png;base64,AAAA' });
const contractOf = async (who: Caller, guid: string) => (await who.get<DealContract>(`${CONTRACT}/${guid}`)).data;
/**
 * A step without a status becomes '-', so four untouched steps read '- - - -', whereas an absent
 * or empty list gives an empty text.
 */
const statesOf = (steps: ContractStep[] = []) => steps.map(({ Status }) => Status ?? '-').join(' ');

async function apply(who: Caller, id: number, amount: number | string) {
  // An application is accepted only with a payee guid that belongs to one side of the deal, so
  // that guid is asked for first. The helper names the seller as payee, whoever applies.
  const { data } = await who.get<TransferParties>(`${FUND}/param`, { id });
  return who.post(`${FUND}/apply`, { id, amount, receiveAccountGuid: data.seller?.appGuid, remark: '过户完成' });
}

async function linksOf(who: Caller, { houseId, contractNo = '' }: OnlineHouseOrder) {
  return who.get<ContractAddresses>('/house/customer/online/order/contractUrl', { houseId, contractNo });
}

test('two customers take a paid offer to the release of the last yuan, and the books agree', async () => {
  const [seller, buyer] = [await logIn(), await logIn(OTHER_CUSTOMER.phone)];
  // Has to be the stored record and not a copy, because its status is read again further down
  // without another search.
  const order = saleOrdersOf(brokerage()).find(
    (one) => one.sellerGuid === DEMO_CUSTOMER.guid && one.status === '立即下定',
  );
  if (!order) throw new Error('The seed lacks a paid offer on her house');
  const value = order.guid;
  // The deal price is in 万, so 100 becomes 1,000,000 yuan, the unit of the contract form and of
  // the escrow figures.
  const price = Number(order.dealPrice) * 10_000;
  const contract = { OrderGuid: value, Price: price, AliasName: '嘉州大道1号', Square: '90', CertificateNo: 'Q1' };

  // Steps out of turn fail: the buyer cannot confirm in the seller's place, no contract can be
  // drawn up before she has confirmed, and she cannot cancel afterwards.
  expect((await buyer.put(`${SELLER}/status`, { value })).code).toBe(404);
  expect((await seller.post(`${SELLER}/previewContract`, contract)).code).toBe(400);
  await seller.put(`${SELLER}/status`, { value });
  expect((await seller.put(`${SELLER}/cancel`, { value })).code).toBe(400);

  await waitAMoment();
  expect((await seller.put(`${SELLER}/realName/status`, { value })).data).toEqual({
    buyerStatus: '未实名',
    sellerStatus: '已实名',
  });
  const check = (await buyer.get<string>('/auth/fadada/getPersonVerifyUrl', { customerIdentType: 0 })).data;
  // A number of three digits is refused, and the form can then be sent again to the same address
  // with one of eighteen.
  expect(await submit(check, { name: '周子航', number: '123' })).toBe(400);
  await submit(check, { name: '周子航', number: '511100199001010000' });
  await buyer.put(`${SELLER}/realName/status`, { value });

  expect((await linksOf(buyer, order)).message).toContain('未生成');
  // A price that differs from the agreed one is refused, yet does not use up the attempt: the same
  // form with the right price then yields an address to sign at. Once that is signed, a further
  // preview is refused.
  expect((await seller.post(`${SELLER}/previewContract`, { ...contract, Price: 1 })).code).toBe(400);
  await sign((await seller.post<string>(`${SELLER}/previewContract`, contract)).data);
  expect((await seller.post(`${SELLER}/previewContract`, contract)).code).toBe(400);
  await waitAMoment();
  await sign((await linksOf(buyer, order)).data.signUrl);
  await seller.post(SELLER, {});
  expect(order.status).toBe('签约完成');
  expect((await guest.get('/shop/onlineOrderHouseBuyer/dickerCount', { houseGuid: order.houseGuid })).code).toBe(404);

  const id = Number((await buyer.get<EscrowList>(FUND)).data.FundList?.[0]?.Id);
  // Refused because the account is still empty: the money counts as paid in only when both have
  // signed the escrow agreement, which the loop below does.
  expect((await apply(seller, id, 1)).code).toBe(400);
  for (const party of [seller, buyer])
    await sign((await party.get<FundDetail>(`${FUND}/detail`, { id })).data.MyContract?.SignUrl);
  // A function and not a value, since the figures are needed both before and after the transfer.
  const amounts = async () => (await seller.get<FundDetailWithAmount>(`${FUND}/detailWithAmount`, { id })).data.Amount;
  await apply(seller, id, (await amounts())?.FKAmount ?? 0);
  // Lets the agency's vote fall due. The buyer is logged in and has to vote in person, so the
  // transfer is still listed under status 0.
  await waitAMoment();
  const [waiting] = (await buyer.get<FundApplyItem[]>(`${FUND}/todo/statusList`, { id, status: 0 })).data;
  await buyer.post(`${FUND}/operate`, { guid: waiting?.applyGuid, status: 1 });

  // Releasing all the house money frees the retention as well. Of a price of 1,000,000 yuan that
  // is 980,000 and 20,000, which together make up the price again.
  const [houseMoney, retention] = (await amounts())?.Items ?? [];
  expect((houseMoney?.JieDongMoney ?? 0) + (retention?.JieDongMoney ?? 0)).toBe(price);
  const [deal] = (await buyer.get<DealContract[]>(CONTRACT, { type: 0 })).data;
  expect(statesOf((await buyer.get<DealSchedule>(`${CONTRACT}/step/${deal?.guid}`)).data.step)).toBe(
    '已办理 已办理 已办理 已办理',
  );
  expect(checkBooks(brokerage()).faults).toEqual([]);
});

test('an owner whom nobody plays agrees, draws up the contract and signs after the buyer', async () => {
  const buyer = await logIn();
  const order = saleOrdersOf(brokerage()).find(
    (one) => one.buyerGuid === DEMO_CUSTOMER.guid && one.status === '立即下定',
  );
  // The request comes before the wait, so each look returns what was due when it was sent. That is
  // why the first look still shows the old status and the second one the owner's answer.
  const look = async () => {
    await buyer.post('/shop/onlineOrderHouseBuyer/page', {});
    await waitAMoment();
    return order?.status;
  };
  expect([await look(), await look()]).toEqual(['立即下定', '已下定房东确认']);
  await look();
  await buyer.put(`${SELLER}/realName/status`, { value: order?.guid });
  expect([await look(), await look(), await look()]).toEqual(['实名认证', '预览合同', '预览合同']);
  await sign((await linksOf(buyer, order ?? {})).data.signUrl);
  // The first look after the buyer's signature changes nothing yet, as the owner's moment has only
  // begun; the second finds the contract signed.
  expect([await look(), await look()]).toEqual(['预览合同', '签约完成']);
});

test('a lease that its landlord refuses takes no signature and is paid back', async () => {
  const [tenant, landlord] = [await logIn(), await logIn(OTHER_CUSTOMER.phone)];
  const order = leaseOrdersOf(brokerage()).find(({ status }) => status === RENT_STATUS.toSign);
  // Fetched before the refusal, so that an address which was good until then can be tried
  // afterwards.
  const { signUrl } = (await linksOf(tenant, order ?? {})).data;
  expect((await tenant.get(`${RENTING}/cancelContract`, { guid: order?.guid })).code).toBe(404);
  await landlord.get(`${RENTING}/cancelContract`, { guid: order?.guid });
  expect([await sign(signUrl), order?.refunds.length, checkBooks(brokerage()).faults]).toEqual([400, 1, []]);
});

test('a lease waits for the real name of a landlord who is there', async () => {
  // The second login is not kept, but it is needed: it makes the landlord somebody who is there,
  // so the lease has to wait for him.
  const [tenant] = [await logIn(), await logIn(OTHER_CUSTOMER.phone)];
  const order = leaseOrdersOf(brokerage()).find(
    ({ status, isCotenancy }) => status === RENT_STATUS.paid && !isCotenancy,
  );
  expect((await tenant.post(`${RENTING}/createContract`, { OrderGuid: order?.guid })).message).toContain('实名未通过');
});

test('a landlord signs a lease only after the real-name check, and under its name', async () => {
  const landlord = await logIn(OTHER_CUSTOMER.phone);
  // Gives the account a name that differs from the verified one below, so that the paper shows
  // which of the two it takes.
  await landlord.put('/auth/appClientCustomer/simple', { name: '国王' });
  const [lease] = (await landlord.get<DealContract[]>(CONTRACT, { type: 1 })).data;
  const textOf = async () => (await fetch(lease?.signUrl ?? '')).text();
  expect([await sign(lease?.signUrl), await textOf()]).toEqual([400, expect.stringContaining('未进行实名认证')]);

  const check = (await landlord.get<string>('/auth/fadada/getPersonVerifyUrl', { customerIdentType: 0 })).data;
  await submit(check, { name: '周文', number: '511100199001010000' });
  expect(await sign(lease?.signUrl)).toBe(204);
  const paper = await textOf();
  expect(paper).toContain('出租方：周文');
  // The `s` flag lets the dot match line breaks, as label and room need not stand on the same line
  // of the page.
  expect(paper).toMatch(/房间.*01主卧/s);
  expect(paper).not.toContain('国王');
});

test('only the random link signs, a contract waits for her until she has, and is signed once both have', async () => {
  const customer = await logIn();
  const guid = demoDealGuid('toSign');
  const waits = async () =>
    (await customer.get<DealContract[]>(`${CONTRACT}/status`)).data.some((contract) => contract.guid === guid);
  // The guid of the deal is not enough to sign with; the address that works comes from the
  // contract as its own party sees it.
  expect(await sign(`${origin()}/pages/sign/${guid}`)).toBe(400);
  await waitAMoment();
  expect(await waits()).toBe(true);
  await sign((await contractOf(customer, guid)).signUrl);
  // A moment has gone by already, yet the other signature is still expected to be open here. It
  // arrives only after the next wait, which follows hers.
  expect([(await contractOf(customer, guid)).signStatusDesc, await waits()]).toEqual(['已发起签约', false]);
  await waitAMoment();
  const { signStatusDesc, contractUrl = '' } = await contractOf(customer, guid);
  expect([signStatusDesc, await (await fetch(contractUrl)).text()]).toEqual([
    '已签',
    expect.stringContaining('文件已生效'),
  ]);
});

// The states are listed in the order of the steps. The empty text of the withdrawn deal means that
// it has no steps at all, unlike the dashes of a deal whose steps have not begun.
test.each([
  ['toSign', '- - - -'],
  ['inEscrow', '已办理 已办理 办理中 -'],
  ['settled', '已办理 已办理 已办理 已办理'],
  ['withdrawn', ''],
] as const)('the steps of the deal %s', async (name, states) => {
  const { data } = await (await logIn()).get<DealSchedule>(`${CONTRACT}/step/${demoDealGuid(name)}`);
  expect(statesOf(data.step)).toBe(states);
});

test("a partner's sale comes to its end without an account that the partner's edition does not show", async () => {
  const buyer = await logIn();
  const guid = demoDealGuid('withoutVideo');
  const steps = async () => (await buyer.get<DealSchedule>(`${CONTRACT}/step/${guid}`)).data.step;
  // Searching the serialized steps covers every text in them at once, whichever field it stands
  // in.
  expect(JSON.stringify(await steps())).not.toContain('我的');
  await sign((await contractOf(buyer, guid)).signUrl);
  await waitAMoment();
  expect((await contractOf(buyer, guid)).signStatusDesc).toBe('已签');
  await waitAMoment();
  expect(statesOf(await steps())).toBe('已办理 已办理 已办理 已办理');
});

test('a transfer is whole yuan out of what is left, and one is open at a time', async () => {
  const seller = await logIn();
  const left =
    (await seller.get<FundDetailWithAmount>(`${FUND}/detailWithAmount`, { id: SOLD })).data.Amount?.FKAmount ?? 0;
  const codes = [];
  // The amounts go in one after another on the same account. Zero, a sign, a fraction, an exponent
  // and one yuan too many are refused and leave nothing open. The whole remainder is taken, and
  // because it then waits for votes, even a single yuan is refused after it.
  for (const amount of [0, '-5', '12.5', '1e3', left + 1, left, 1])
    codes.push((await apply(seller, SOLD, amount)).code);
  expect(codes).toEqual([400, 400, 400, 400, 400, 0, 400]);
});

test('the seed has an account in every state, whose total is the sum of its items', async () => {
  const customer = await logIn();
  // Compared as a set, so the seed must show each of the four states at least once and no other,
  // in any order.
  const states = new Set<unknown>();
  for (const { Id, TotalAmount, ContractStatus } of (await customer.get<EscrowList>(FUND)).data.FundList ?? []) {
    const { Amount } = (await customer.get<FundDetail>(`${FUND}/detail`, { id: Id })).data;
    const held = sum(Amount?.AccountItem?.map(({ Money = 0 }) => Money) ?? []);
    expect([Amount?.TotalMoney, TotalAmount]).toEqual([held, held]);
    states.add(ContractStatus);
  }
  expect(states).toEqual(new Set(['待签约', '待他人签约', '签约完成', '资金已结清']));
});

test('a refusal stands', async () => {
  const buyer = await logIn();
  await buyer.post(`${FUND}/operate`, { guid: OPEN_TRANSFER, status: 2 });
  // Agreeing after a refusal fails and leaves the state as it was, since one refusal closes the
  // transfer for everybody.
  expect((await buyer.post(`${FUND}/operate`, { guid: OPEN_TRANSFER, status: 1 })).code).toBe(400);
  expect((await buyer.get(`${FUND}/todo/detail`, { applyGuid: OPEN_TRANSFER })).data).toMatchObject({
    status: '已拒绝',
  });
});

test.each([
  ['get', `${CONTRACT}/step/${demoDealGuid('inEscrow')}`, {}],
  ['get', `${CONTRACT}/detail`, { contractId: IN_ESCROW }],
  ['get', '/auth/fadada/contractUrl', { contractId: demoDealGuid('inEscrow') }],
  ['post', '/house/customer/offline/contractList', { Mobile: DEMO_CUSTOMER.phone }],
  ['post', '/house/customer/offline/contractDetail', { ContractId: 260_121 }],
  ['get', FUND, { mobile: DEMO_CUSTOMER.phone }],
  ['get', `${FUND}/detailWithAmount`, { id: IN_ESCROW }],
  ['post', `${FUND}/operate`, { guid: OPEN_TRANSFER, status: 1 }],
] as const)('%s %s is for the parties alone', async (method, path, fields) => {
  const [stranger, party] = [await logIn(OTHER_CUSTOMER.phone), await logIn()];
  await party.get(CONTRACT);
  // Both 403 and 404 pass, because some paths deny access and others simply do not find the record
  // for a stranger. The party then sends the same request with success, which proves that the
  // stranger was not refused for a malformed one.
  expect((await stranger[method](path, fields)).code).toBeGreaterThanOrEqual(403);
  expect((await party[method](path, fields)).code).toBe(0);
});

test('a seal cannot be changed', async () => {
  const customer = await logIn();
  const save = async (value: string) => (await customer.post('/auth/fadada/companySignature', { value })).code;
  // The three calls run from left to right. The second stores a seal, so the third fails although
  // its value begins like the accepted one.
  expect([await save('/9j/4AAQ'), await save('iVBORw0KGgoAAAA'), await save('iVBORw0KGgoBBBB')]).toEqual([400, 0, 400]);
});
