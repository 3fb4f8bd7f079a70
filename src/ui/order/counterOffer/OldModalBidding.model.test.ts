/*
 * Drives the counter-offer model against a scripted server, from an empty offer to the reset after
 * success.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { payingScene } from '#test/paying';
import { settle } from '#test/scriptedServer';
import { OldModalBiddingModel } from './OldModalBidding.model';

test('an offer is posted once, in yuan and with its decimals', async () => {
  const { server, screens, bodiesTo } = payingScene();
  server.answer(HttpConfig.DEMAND_HOUSE_FORM);
  const form = new OldModalBiddingModel(screens.visit('houseDetail'));
  const props = { houseInfo: { houseNo: 'LS1' }, updateState: jest.fn() };
  // Nothing is typed yet, so this send must not post.
  await settle(() => form.send(props));
  form.type('123.5');
  // Two sends in the same turn must still give a single body: 123.5 万 × 10,000 = 1,235,000 yuan.
  await settle(() => [form.send(props), form.send(props)]);

  expect(bodiesTo(HttpConfig.DEMAND_HOUSE_FORM)).toMatchObject([
    { type: 3, tradeType: 2, houseNo: 'LS1', departmentGuid: '', totalPrice: 1_235_000 },
  ]);
  expect([toasts(), form.offer, props.updateState.mock.calls]).toEqual([
    ['提交成功！'],
    '',
    [[{ showBidding: false }]],
  ]);
});
