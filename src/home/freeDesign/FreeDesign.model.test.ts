/*
 * Runs the design application against a scripted server, from the first filling to the closing of
 * the page. Each test starts with a freshly opened model and reads the outcome from the form, the
 * toasts, the posted bodies and the open screens.
 */
import { runInAction } from 'mobx';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { removeItem, setItem } from '#/core/storedItems';
import { CHENGDU, type DemandScene, demandScene, MOBILE } from '#/home/demand/demand.fixture';
import { openDialogs } from '#/platform/dialogs';
import { answerAlert, toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { FreeDesignModel } from './FreeDesign.model';

let { server, screens, posted } = {} as DemandScene;
let design: FreeDesignModel;
// The model starts reading its draft and city in its constructor, so the tests wait for that
// before they touch the form.
beforeEach(async () => {
  ({ server, screens, posted } = demandScene());
  design = new FreeDesignModel(screens.visit('freeDesign'));
  await settle();
});

/**
 * Writes past change(), so these values reach the form but are not saved as a draft.
 */
const fillIn = (values: Partial<FreeDesignModel['form']>) => runInAction(() => Object.assign(design.form, values));

// The stored text is cut off in the middle of its JSON. The form then keeps its empty city instead
// of taking the default.
test('a stored city that cannot be read leaves the city open, where none means the default one', async () => {
  expect(design.form.cityName).toBe(Constants.DEFAULT_CITY_NAME);
  await setItem(Constants.CHOOSELOCATION, '{"city_code":');
  design = new FreeDesignModel(screens.visit('freeDesign'));
  await settle();
  await removeItem(Constants.CHOOSELOCATION);
  expect(design.form).toMatchObject({ cityCode: '', cityName: '' });
});

test('the first empty field is named', async () => {
  await settle(design.submit);
  fillIn({ estateName: '海棠名苑' });
  await settle(design.submit);
  expect([toasts(), posted()]).toEqual([['请完善小区名称', '请完善具体地址'], []]);
});

// Reopening builds a second model, so whatever it shows must have come from the draft and not from
// the first model's memory.
test('a form that she has left comes back as it was, until it is sent', async () => {
  const reopened = async () => {
    design = new FreeDesignModel(screens.visit('freeDesign'));
    await settle();
    return design.form;
  };
  server.answer(Path.DEMAND_HOUSE_FORM, true);
  design.chooseCity(CHENGDU);
  for (const key of ['estateName', 'address'] as const) design.change('海棠', { key, type: 'TextInput', title: '' });
  expect(await reopened()).toMatchObject({ cityName: '成都', estateName: '海棠', address: '海棠', phone: MOBILE });
  await settle(design.submit);
  expect(await reopened()).toMatchObject({ cityName: Constants.DEFAULT_CITY_NAME, estateName: '' });
});

// The double submits check the guard in both waits: once while the dialog is open, once while the
// request is held.
test('consent is asked for; the application goes once, again after a refusal, and closes the page', async () => {
  const applications = server.hold(Path.DEMAND_HOUSE_FORM);
  fillIn({ estateName: '海棠名苑', address: '3-2-501' });
  design.chooseCity(CHENGDU);
  design.toggleAgree();
  await settle(design.submit);
  await settle(design.submit);
  expect(openDialogs.alerts).toHaveLength(1);
  await answerAlert('取消');
  expect(posted()).toEqual([]);

  await settle(design.submit);
  await answerAlert('确定');
  await settle(design.submit);
  await applications[0]?.refuse(400, '暂未开通');
  expect(toasts()).toEqual(['暂未开通']);
  // No dialog comes this time, because the consent given before the refused attempt is kept.
  await settle(design.submit);
  await applications[1]?.answer(true);
  await settle(design.submit);

  const place = { cityName: '成都', cityCode: CHENGDU.city_code, regionName: '海棠名苑-3-2-501' };
  expect(posted()).toEqual(Array(2).fill({ ...place, customerName: '', mobile: MOBILE, tradeType: 2, type: 13 }));
  // The closing hangs on the five seconds of the success message: at 4999 ms the page is still
  // there, one millisecond later it is gone.
  jest.advanceTimersByTime(4999);
  expect(screens.keys()).toEqual(['main', 'freeDesign']);
  jest.advanceTimersByTime(1);
  expect(screens.keys()).toEqual(['main']);
});
