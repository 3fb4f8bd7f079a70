/*
 * Importing this module registers an afterEach for the importing test file, which clears dialogs,
 * pending timers and mocks between tests. Calling demandScene then resets the shared storage,
 * listeners and user store before it scripts a server and opens screens. The returned heard and
 * posted let a test check which card events fired and which bodies were sent.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { on, removeAllListeners } from '#/core/events';
import { nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { removeLoading } from '#/platform/dialogs';
import { closeAlerts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer } from '#test/scriptedServer';

export const MOBILE = '13800138000';
export const LESHAN = { city_code: Constants.DEFAULT_CITY_CODE, city: Constants.DEFAULT_CITY_NAME };
export const CHENGDU = { city_code: '156510100', city: '成都' };
export const CARD_EVENTS = ['refreshHouseCard', 'refrenshHomeList', 'refreshIMHouseCard'] as const;

afterEach(() => {
  removeLoading();
  closeAlerts();
  jest.clearAllTimers();
  jest.restoreAllMocks();
});

/** A logged-in customer in the default city, with a fake clock and a server that offers the form's choices. */
export function demandScene() {
  // The fake clock comes first, so that timers started by the later steps already run on it.
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockImplementation(() => {});
  AsyncStorage.clear();
  removeAllListeners();
  nimStore.reset();
  // The user is put in after the reset, which would otherwise wipe it.
  nimStore.update({ currentUserInfo: { guid: 'me', phone: MOBILE, accountGuid: 'me' } });

  const server = scriptServer();
  server.answer(Path.BUY_HOUSE_PARAMS, { buyHouseParam: { room: [{ name: '三室', value: 3 }] } });
  // The region echoes the requested code: '156510100' is answered as 成都, and any other code as 乐山.
  server.answer(Path.HOUSE_PARAMETER_GET_V2, ({ query: { cityCode } }) => ({
    region: [
      {
        name: cityCode === CHENGDU.city_code ? '成都' : '乐山',
        value: cityCode,
        children: [{ name: '市中区', value: 'centre', children: [{ name: '肖坝', value: 'xiaoba' }] }],
      },
    ],
  }));

  const heard: string[] = [];
  // Subscribing has to follow removeAllListeners, or these recorders would be dropped with the old
  // ones. Names are kept in firing order, duplicates included.
  for (const name of CARD_EVENTS) on(name, () => heard.push(name));
  // Filters the requests anew on each call, so it also sees those sent after the scene was built.
  const posted = () => server.requests.filter(({ method }) => method === 'POST').map(({ body }) => body);
  return { server, screens: openScreens(), heard, posted };
}

export type DemandScene = ReturnType<typeof demandScene>;
