/*
 * Runs the model of the house type order page against scripted server answers, without drawing
 * anything. The tests follow a deposit from the choice of a room through the form to the pay page,
 * check that rooms are refreshed, and check which phone number the contact offers. They share one
 * helper that builds the page and waits for its loads.
 */
import { emit } from '#/core/events';
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { payingScene } from '#test/paying';
import { pass, settle } from '#test/scriptedServer';
import { HouseTypeDetailOrderModel } from './HouseTypeDetailOrder.model';

/**
 * The answers are scripted before the model is built, because its construction already starts
 * requests. The guids link them: the project named by the house type is the one compared with the
 * customer's binding.
 */
async function open() {
  const scene = payingScene();
  scene.server.answer(HttpConfig.NEW_ESTATE_HOUSE_TYPE_DETAIL, { guid: 'type', estateGuid: 'project' });
  scene.server.answer(HttpConfig.ORDER_HOUSE_TYPE_ACTIVITY_INFO, { guid: 'activity' });
  scene.server.answer(HttpConfig.NEW_ESTATE_SELL_INFO, { phone: 'office' });
  scene.server.answer(HttpConfig.DISTRIBUTOR_ESTATE, true);
  const page = new HouseTypeDetailOrderModel(scene.screens.visit('houseTypeDetailOrder'), { guid: 'type' });
  await settle();
  return { ...scene, page, order: page.order };
}

test('from the bar over a room and the form to one pay page, and no further once it is paid', async () => {
  const { order, screens } = await open();
  order.goOn();
  // A room with status 3 is refused with a toast, and the sheet stays open for another choice.
  order.checkEvent({ statusCode: 3 });
  expect([order.isPicking, toasts()]).toEqual([true, ['该房间已被出售']]);

  order.checkEvent({ statusCode: 2, activityItemGuid: 'room' });
  order.openRooms();
  order.closeRooms();
  order.toggleNotice();
  order.closeForm();
  // The first call opens the form again and the second tries to submit it. After closeForm the
  // notice counts as unread, so the submission stops with a toast.
  order.goOn();
  order.goOn();
  expect([order.stage, order.isPicking, toasts().at(-1)]).toEqual(['form', false, '请确认已阅读用户须知']);

  order.toggleNotice();
  order.setRemark('高层');
  order.goOn();
  await pass(2000);
  // Submitting once more after the pause must not put a second pay page on the stack.
  order.goOn();
  expect(screens.keys()).toEqual(['main', 'houseTypeDetailOrder', 'pay']);
  expect(screens.front().params).toEqual({
    type: 0,
    params: { activityGuid: 'activity', remark: '高层', activityItemGuid: 'room' },
  });

  emit('refreshHouseType', '');
  expect([order.stage, order.room]).toEqual(['paid', undefined]);
});

test('a room that another customer has got is marked when the sheet opens again', async () => {
  const { server, order } = await open();
  server.answer(HttpConfig.ESTATE_BUILDING_ALL, { rooms: [{ guid: 'room', statusCode: 3 }] });
  await settle(order.openRooms);
  expect(order.rooms).toEqual([{ guid: 'room', statusCode: 3 }]);
});

test.each([
  ['no agent of her own', null, null, 'office'],
  ['an agent whose company sells the project', { guid: 'hers', mobile: 'agent' }, null, 'agent'],
  ['such an agent, but bound to the project', { guid: 'hers', mobile: 'agent' }, { estateGuid: 'project' }, 'office'],
])('whom a customer with %s phones', async (_, recommendAgentInfo, bindNewEstateInfo, phone) => {
  // Set before the page opens, since its contact looks up the agent while loading. The store
  // outlives a case, so both fields are given in each row, null included.
  nimStore.update({ recommendAgentInfo, bindNewEstateInfo });
  expect((await open()).page.contact?.phone).toBe(phone);
});
