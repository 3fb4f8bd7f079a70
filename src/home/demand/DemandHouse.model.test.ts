/*
 * Tests the demand wizard through its model, against a scripted server and recorded events. Each
 * test opens a fresh wizard, answers its questions through the model's methods, and then checks
 * the posted bodies, the toasts, the announced events and the open screens. Timers are advanced by
 * hand because the wizard announces its result and closes only after the success message. The last
 * test checks the budget choices of a card without a wizard.
 */
import { emit } from '#/core/events';
import { RENT, SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { affordableText, budgetText, CARD_BUDGETS, cardBudgetTexts, handlesOf, PayType } from './budgets';
import { DemandHouseModel } from './DemandHouse.model';
import { CARD_EVENTS, CHENGDU, type DemandScene, demandScene, LESHAN, MOBILE } from './demand.fixture';

/**
 * The empty object only satisfies the destructuring; beforeEach assigns the real values before
 * each test.
 */
let { server, screens, heard, posted } = {} as DemandScene;
beforeEach(() => {
  ({ server, screens, heard, posted } = demandScene());
  server.answer(Path.HOUSE_CARD, true);
  server.answer(Path.DEMAND_HOUSE_FORM, true);
});

/**
 * Waits for the requests that the constructor starts, so a test begins with the districts loaded
 * unless it holds their answer.
 */
async function open(params: RouteParams['demandHouse'] = {}) {
  const wizard = new DemandHouseModel(screens.visit('demandHouse', params), params);
  await settle();
  return wizard;
}

/** From a first page that has its budget to the tap that submits. */
async function finish(wizard: DemandHouseModel) {
  // The four calls of next lead from page 1 to 2, 3 and 4, and the last one submits. The district
  // is chosen on page 2, which cannot be left without it.
  wizard.next();
  wizard.demand.getCityLabal(LESHAN.city_code, 'centre');
  wizard.next();
  wizard.next();
  await settle(wizard.next);
}

test('a card: budget and district are required, and the answers are posted once', async () => {
  const wizard = await open({ fromIM: true, houseType: 3 });
  const { demand } = wizard;
  wizard.next();
  demand.updateFrom({ minBudget: 60, maxBudget: 9999 });
  wizard.next();
  wizard.next();
  expect([wizard.step, ...toasts()]).toEqual([2, '请完善找房卡价格信息', '请完善找房卡区域信息']);

  // A repeated value is taken back, whether it is text or a number: '2' and 3 are added, 2 removes
  // '2', 4 is added, '3' removes 3, and the last 3 is added again. That leaves [4, 3].
  for (const rooms of ['2', 3, 2, 4, '3', 3]) demand.multipleControll('houseRoom', rooms);
  wizard.back();
  await finish(wizard);
  // A further tap after the success must not post a second card.
  await settle(wizard.next);
  expect(server.requestsTo(Path.HOUSE_CARD).map(({ body }) => body)).toEqual([
    {
      ...{ type: 1, tradeType: 2, houseType: 3, payType: 2, buyTime: 1, mobile: MOBILE },
      ...{ budget: '', totalPrice: '', minBudget: 60, maxBudget: 9999, houseRoom: [4, 3] },
      ...{ cityCode: LESHAN.city_code, cityName: LESHAN.city, regionCode: 'centre', regionName: '乐山-市中区' },
      ...{ destination: '', area: [], orientation: [], floor: [], houseAge: [], otherDemand: '' },
      ...{ rentType: '', rentDemand: [] },
    },
  ]);

  // Nothing is announced while the success message is showing; the events and the closing follow
  // after its two seconds.
  expect(heard).toEqual([]);
  jest.advanceTimersByTime(2000);
  expect(heard).toEqual(CARD_EVENTS);
  expect(screens.keys()).toEqual(['main']);
});

// The columns are the name, the rent parameter, a choice made before the handles move, the handles
// in the slider's unit, and the fields expected in the post. By down payment, 10 becomes 100,000
// yuan, and 2.5 times that is the total price of 250,000.
test.each<[string, boolean, (wizard: DemandHouseModel) => void, [number, number] | undefined, object]>([
  [
    'with the first figures that it shows',
    false,
    () => {},
    undefined,
    { type: 1, payType: 1, buyTime: 1, budget: 50_000, maxBudget: 500_000, totalPrice: 125_000 },
  ],
  [
    'by down payment',
    false,
    () => {},
    [10, 20],
    { type: 1, payType: 1, buyTime: 1, budget: 100_000, maxBudget: 200_000, totalPrice: 250_000 },
  ],
  [
    'by total price',
    false,
    (wizard) => wizard.choosePayType(PayType.totalPrice),
    [30, 200],
    { type: 1, payType: 2, buyTime: 0, budget: 300_000, maxBudget: 2_000_000, totalPrice: 300_000 },
  ],
  [
    'to rent',
    true,
    () => {},
    [1000, 10_000],
    { type: 4, houseType: 4, payType: 1, buyTime: 1, budget: 1000, maxBudget: 10_000, totalPrice: 0 },
  ],
  [
    'to rent, after all',
    false,
    (wizard) => wizard.chooseTrade(RENT),
    [1500, 3000],
    { type: 4, tradeType: 1, houseType: 4, payType: 0, buyTime: 0 },
  ],
  ['to buy, after all', true, (wizard) => wizard.chooseTrade(SALE), [5, 6], { type: 1, tradeType: 2, houseType: 3 }],
])('a demand %s', async (_, rent, choose, handles, record) => {
  const wizard = await open({ rent });
  choose(wizard);
  if (handles) wizard.moveHandles(handles);
  // handlesOf reverses the conversion to yuan. Without a move, the handles stand at the ends of
  // the down payment scale, 5 and 50.
  expect(handlesOf(wizard.demand.form)).toEqual(handles ?? [5, 50]);
  await finish(wizard);
  expect(server.requestsTo(Path.DEMAND_HOUSE_FORM).map(({ body }) => body)).toMatchObject([record]);
  expect(posted()[0]).not.toHaveProperty('minBudget');
  jest.advanceTimersByTime(2000);
  // The first event is for the card page and is expected only if the wizard was opened to rent.
  // The parameter decides this, not a trade chosen later.
  expect(heard).toEqual(CARD_EVENTS.slice(rent ? 0 : 1));
});

test('another trade starts over; a refused demand can be sent again', async () => {
  const wizard = await open();
  wizard.moveHandles([10, 20]);
  wizard.demand.multipleControll('houseRoom', 3);
  // The budget of 10万 to 20万 is multiplied by 2.5 at both ends.
  expect([budgetText, affordableText].map((text) => text(wizard.demand.form))).toEqual(['10万-20万', '25万-50万']);
  await settle(() => wizard.chooseTrade(RENT));
  expect([budgetText(wizard.demand.form), wizard.demand.form.houseRoom]).toEqual(['1000元-10000元', []]);

  server.refuse(Path.DEMAND_HOUSE_FORM, 400, '请填写手机号');
  wizard.moveHandles([1000, 2000]);
  await finish(wizard);
  expect(toasts()).toEqual(['请填写手机号']);
  // After a refusal the next tap posts again. Both posts are refused here, so nothing is announced
  // and the wizard stays open.
  await settle(wizard.next);
  jest.advanceTimersByTime(2000);
  expect([posted().length, heard, screens.keys()]).toEqual([2, [], ['main', 'demandHouse']]);
});

test('another city clears the district, and its districts outlast late answers', async () => {
  const options = server.hold(Path.BUY_HOUSE_PARAMS);
  const wizard = await open({ fromIM: true });
  // No areas within a district: a demand could not hold the chosen one.
  expect(wizard.demand.region[0]?.children).toEqual([{ label: '市中区', value: 'centre' }]);
  wizard.demand.getCityLabal(LESHAN.city_code, 'centre');
  const trees = server.hold(Path.HOUSE_PARAMETER_GET_V2);
  await settle(() => emit('chooseLocationCall', { city_code: 'elsewhere', city: '峨眉山' }));
  await settle(() => emit('chooseLocationCall', CHENGDU));
  expect(wizard.demand.form).toMatchObject({ cityName: '成都', regionCode: '', regionName: '' });
  expect(wizard.demand.region).toEqual([]);

  // The newer request is answered first. If the late answer for the older city were taken,
  // 'chengdu' would not be found among the regions and the name would be empty.
  await trees[1]?.answer({ region: [{ name: '成都', value: 'chengdu' }] });
  await trees[0]?.answer({ region: [{ name: '峨眉山', value: 'emei' }] });
  await options[0]?.answer({ buyHouseParam: {} });
  wizard.demand.getCityLabal('chengdu');
  expect(wizard.demand.form).toMatchObject({ regionCode: 'chengdu', regionName: '成都' });
});

test('the upper bound of a card lies above the lower one, or is open', () => {
  // An upper bound must exceed its lower one, so 95万 leaves 100万 and no limit, and 100万 leaves no
  // limit alone.
  expect(CARD_BUDGETS.slice(-2).map(({ label, children = [] }) => [label, children.map(({ label }) => label)])).toEqual(
    [
      ['95万', ['100万', '不限']],
      ['100万', ['不限']],
    ],
  );
  expect([{}, { minBudget: 5, maxBudget: 100 }, { minBudget: 100, maxBudget: 9999 }].map(cardBudgetTexts)).toEqual([
    ['最小', '最大'],
    ['5万', '100万'],
    ['100万', '不限'],
  ]);
});
