/*
 * Sets the stage for tests of the house lists and acts for the customer in them. Storage and the
 * shared store are cleared first, then a scripted server is given its answers, and that server is
 * handed on to the helpers that log in or read requests back. The helpers that change the city or
 * the filter wait for things to settle, so a test can look at the rows straight after.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { emit } from '#/core/events';
import { nimStore } from '#/core/nimStore';
import { SessionStorage } from '#/core/session/SessionStorage';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { storage } from '#/core/storage';
import type { FilterItem } from '#/ui/filter/filterItem';
import type { ListFilter } from '#/ui/filter/ListFilter';
import { offer } from '#/ui/filter/offer.fixture';
import { type RecordedRequest, scriptServer, settle } from '#test/scriptedServer';
import type { HouseList } from './HouseList';

export const LESHAN = Constants.DEFAULT_CITY_CODE;
export const CHENGDU = '156510100';

export type Server = ReturnType<typeof scriptServer>;

/** A guest in 乐山, on a fake clock, with two pinned houses and `stock` others. */
export async function startInLeshan(stock = 55): Promise<Server> {
  jest.useFakeTimers();
  jest.clearAllTimers();
  jest.spyOn(console, 'log').mockImplementation();
  jest.spyOn(console, 'warn').mockImplementation();
  await SessionStorage.clearInfo();
  await AsyncStorage.clear();
  nimStore.reset();
  // Timers that the clearing and the reset have started run out here, before the city is set.
  jest.runAllTimers();
  nimStore.update({ cityCompany: { companyGuid: 'leshan', headCompanyGuid: 'head' }, companyCityCode: LESHAN });

  const server = scriptServer();
  // For another city the spread gets false and adds nothing, so the region named here goes to 成都
  // alone.
  server.answer(Path.HOUSE_PARAMETER_GET_V2, ({ query }) => ({
    ...offer,
    rentSort: offer.sort,
    ...(query.cityCode === CHENGDU && { region: [{ name: '成都', value: 'chengdu' }] }),
  }));
  server.answer(Path.LOAD_COMPANY_BY_CITY_CODE, { cityCompanyGuid: 'leshan', headCompanyGuid: 'head' });
  server.answer(Path.HOUSE_TOP_LIST, [{ guid: 'top1' }, { guid: 'top2' }]);
  server.answer(Path.REALHOUSE_GET_V2, (request) => pageOf(stock, request));
  return server;
}

export function pageOf(total: number, { body, query }: RecordedRequest) {
  // Parameters from a query are strings, whatever the cast says; the sums below turn them into
  // numbers.
  const { page, itemsPerPage } = (body ?? query) as { page: number; itemsPerPage: number };
  const all = Array.from({ length: total }, (_, place) => ({ guid: `${place + 1}` }));
  // With 55 houses in pages of 10, page 6 is slice(50, 60) and holds 51 to 55, and page 7 is
  // empty.
  return { total, records: all.slice((page - 1) * itemsPerPage, page * itemsPerPage) };
}

export async function logIn(server: Server): Promise<void> {
  await storage.save({ key: 'token', data: 'token' });
  nimStore.update({ currentUserInfo: { phone: '13800138000' } });
  server.answer(Path.GET_AGENT_INFO, { guid: 'agent', companyGuid: 'hers', headCompanyGuid: 'head' });
}

/** What the city picker does. */
export function moveToChengdu(): Promise<void> {
  // The store changes before the event goes out, so a listener already finds the new company and
  // city code.
  nimStore.update({ cityCompany: { companyGuid: 'chengdu', headCompanyGuid: 'partner' }, companyCityCode: CHENGDU });
  return settle(() => emit('chooseLocationCall', { city_code: CHENGDU, city: '成都' }));
}

/** What the filter bar does. */
export function choose(
  filter: ListFilter,
  choices: Record<string, FilterItem['value']>,
  text = filter.text,
): Promise<void> {
  // A choice of undefined leaves the item its old value. Chosen items are copies, so the filter's
  // own are not changed here.
  const items = filter.items.map((item) =>
    item.key in choices ? { ...item, value: choices[item.key] ?? item.value } : item,
  );
  return settle(() => filter.onSearch(items, text));
}

export function bodiesTo(server: Server, path: string = Path.REALHOUSE_GET_V2) {
  return server.requestsTo(path).map(({ body }) => body as Record<string, unknown>);
}

export function rowNames({ paging }: HouseList): unknown[] {
  return paging.rows.map((row) => row.type ?? row.guid);
}
