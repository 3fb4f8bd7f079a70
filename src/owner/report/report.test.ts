/*
 * Tests the report's model against a scripted server and its pure helpers with plain values. The
 * model tests control when answers arrive, which lets them check the states between two answers.
 * The sharing test replaces only the call that would leave the app and inspects the link passed to
 * it.
 */
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { VisitShareService } from '#/services/api/VisitShareService';
import { shareToTimeline } from '#/services/share';
import { settle } from '#test/scriptedServer';
import { ownerScene } from '../owner.fixture';
import { DynamicHouseModel } from './DynamicHouse.model';
import { areAllUpgraded, axisTicks, countRows, neighbourTitle } from './figures';
import { shareTopHouse } from './shareTopHouse';

// The rest of the module stays real, so only posting to the timeline is cut off.
jest.mock('#/services/share', () => ({
  ...jest.requireActual('#/services/share'),
  shareToTimeline: jest.fn(),
}));

test("the chart waits for the house's counts, and taps do nothing before their records are there", async () => {
  const { server, screens } = ownerScene();
  const reports = server.hold(HttpConfig.WEEK_HOUSE);
  const counts = server.hold(HttpConfig.WEEK_TAKE_VIEW);
  server.answer(HttpConfig.WEEK_CHART, { lastWeekStatistics: { visitOfWeek: 40 } });
  server.answer(HttpConfig.CUSTOMER_OWNER_HOUSE_V2, [{ guid: 'other' }, { guid: 'house', houseTop: true }]);
  const page = new DynamicHouseModel(screens.visit('dynamicHouse'), { houseGuid: 'house' });
  // The methods are passed without their object, as the buttons do, so this also checks that they
  // stay bound to the model.
  for (const tap of [page.openHouse, page.renewTop, page.setToTop]) await settle(tap);
  expect(screens.keys()).toEqual(['main', 'dynamicHouse']);

  await reports[0]?.answer({ detail: { guid: 'house' } });
  // The estate's chart data is already available to the model, but without the house's own counts
  // there is nothing to compare it with.
  expect(page.chart).toBeUndefined();
  await counts[0]?.answer({ currentWeekStatistics: { visitOfWeek: 3 }, lastWeekStatistics: { visitOfWeek: 55 } });
  // Both bars come from last week: the house shows 55 and not the 3 of the current week.
  expect(page.chart?.[0]).toEqual({ category: '浏览', house: 55, estate: 40 });
  page.setToTop();
  expect(screens.front().params).toEqual({ houseGuid: 'house', type: 1 });
});

// A sale is invited only where the company offers good houses; a rental is not, even there.
test.each([
  [{ tradeType: 2 }, true, true],
  [{ tradeType: 2 }, false, false],
  [{ tradeType: 1 }, true, false],
])(
  'the report on a home with %j, where good houses are offered: %s, invites to become one: %s',
  async (detail, goodRoomSwitch, invites) => {
    const { server, screens } = ownerScene();
    nimStore.update({ companyConfig: { goodRoomSwitch } });
    server.answer(HttpConfig.WEEK_HOUSE, { detail });
    const page = new DynamicHouseModel(screens.visit('dynamicHouse'), { houseGuid: 'house' });
    await settle();
    expect(page.showsOffer).toBe(invites);
  },
);

test('a share without an agent names 0, and one without the house does not happen', () => {
  ownerScene();
  const record = jest.spyOn(VisitShareService, 'addShareLog').mockResolvedValue({ code: 0 });
  jest.mocked(shareToTimeline).mockResolvedValue(true);
  // Without a detail this call must leave no trace: the expectations below match exactly one call
  // of each mock.
  shareTopHouse({}, 'moments');
  shareTopHouse({ detail: { guid: 'house', title: '三房' } }, 'moments');
  const link = expect.stringMatching(/#\/secondHouseDetails\/0\/house\/2\/0\?companyGuid=ours$/);
  // Nothing is awaited before this, so the log and the share must both have been started by the
  // time shareTopHouse returns.
  expect(record.mock.calls).toMatchObject([[{ sharePath: link, shareType: 5 }]]);
  expect(jest.mocked(shareToTimeline).mock.calls).toMatchObject([[{ webpageUrl: link, title: '三房' }]]);
});

test('a week rises only when it beats the last', () => {
  const rows = countRows({
    currentWeekStatistics: { takeLookOfWeek: 5, attentionOfWeek: 3 },
    lastWeekStatistics: { takeLookOfWeek: 5 },
  });
  // In the order of COUNTS: 5 against 5 is no rise, 3 against a missing figure is, and two missing
  // figures compare as 0 with 0.
  expect(rows.map(({ isRising }) => isRising)).toEqual([false, true, false, false]);
});

// The first row guards the chart's scale, which divides by the last tick.
test.each([
  [0, [0, 1]],
  [7, [0, 2, 4, 6, 8]],
  [260, [0, 100, 200, 300]],
])('the axis up to %i has the ticks %j', (highest, ticks) => {
  expect(axisTicks(highest)).toEqual(ticks);
});

// The second row holds a rental without goodHouse, which must not spoil the answer.
test.each([
  [[], false],
  [[{ tradeType: 2, goodHouse: true }, { tradeType: 1 }], true],
  [[{ tradeType: 2, goodHouse: true }, { tradeType: 2 }], false],
])('of %j all are upgraded: %s', (houses, answer) => {
  expect(areAllUpgraded(houses)).toBe(answer);
});

// The orientation 未选择 counts as not chosen, so the decoration takes its place.
test('a neighbour without rooms or orientation shows its floor and decoration', () => {
  expect(
    neighbourTitle({ currentFloor: '中楼层', buildingArea: 89, orientation: '未选择', decorateDesc: '精装' }),
  ).toBe('中楼层/89m²/精装');
});
