/*
 * Runs the signing page against a scripted server, a stack of screens and a clock moved by `pass`.
 * Each test sets the contract's state, opens the page through `open` and lets time go by or
 * presses back. The results are read from the address, the tabs, the stack and the number of
 * status requests.
 */
import type { RouteParams } from '#/core/routes';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { type DealScene, dealScene, pass } from '../deals.fixture';
import { AgreementDetailModel } from './AgreementDetail.model';
import { agreementTabs } from './agreementTabs';

const STATUS = HttpConfig.GET_CONTRACT_STATUS;
let scene: DealScene;

/**
 * The address `signed` comes with every state, so a switch to it shows that the state was heeded.
 */
const stateIs = (signStatusDesc: string) => scene.server.answer(STATUS, { signStatusDesc, contractUrl: 'signed' });
const polls = () => scene.server.requestsTo(STATUS).length;

function open(further: RouteParams['agreementDetail'] = {}) {
  const params = { guid: 'g', signUrl: 'to sign', ...further };
  return new AgreementDetailModel(scene.screens.visit('agreementDetail', params), params);
}

beforeEach(() => {
  scene = dealScene();
  stateIs('已发起签约');
});

// Polls at 1000 and 2000 ms find it unsigned, the one at 3000 finds it signed, and the document is
// due at 5000. At 4999 the old address still stands, and at 9999 there are still three requests.
test('polls until the contract is signed, and shows the document two seconds later', async () => {
  const page = open();
  await pass(2000);
  stateIs('已签');
  await pass(1000);
  await pass(1999);
  expect([page.address, page.tabs]).toEqual(['to sign', []]);
  await pass(5000);
  expect([page.address, page.tabs.length, polls()]).toEqual(['signed', 3, 3]);
});

test('one failed poll ends the polling, and back leaves although the state is unknown', async () => {
  scene.server.drop(STATUS);
  const page = open();
  await pass(1000);
  await pass(5000);
  expect(polls()).toBe(1);
  await page.goBack();
  expect(scene.screens.front().key).toBe('homePage');
});

// No time passes before back is pressed, so it is the request made by back itself that finds the
// signature.
test('back right after signing shows the document first', async () => {
  const page = open();
  stateIs('已签');
  await page.goBack();
  expect([page.address, scene.screens.front().key]).toEqual(['signed', 'agreementDetail']);
  await page.goBack();
  expect(scene.screens.keys()).toEqual(['main']);
});

test.each([[['videoPlayScreen']], [[]]] as const)(
  'after the video, back closes the schedule too (between: %j)',
  async (between) => {
    for (const key of ['dealOrderList', 'dealSchedule', ...between] as const) scene.screens.visit(key, {});
    await open({ isPlayEnd: true }).goBack();
    expect(scene.screens.keys()).toEqual(['main', 'dealOrderList']);
  },
);

// The one request is the one that back makes; the three seconds after it add none.
test('back from a linked contract opens the list and ends the polling', async () => {
  await open({ isTransfer: true }).goBack();
  await pass(3000);
  expect([scene.screens.front().key, polls()]).toEqual(['dealOrderList', 1]);
});

test.each([
  [{}, [1, 2, 3]],
  [{ contractTrade: 0 }, []],
  [{ contractTrade: 0, tabKeys: [1, 2] }, [1, 2]],
  [{ contractTrade: 1, tabKeys: [1, 2, 3] }, [1]],
  [{ offlineContract: true, tabKeys: [2, 3] }, [2, 3]],
])('%j offers the tabs %j', (params, keys) => {
  expect(agreementTabs(params).map(({ key }) => key)).toEqual(keys);
});
