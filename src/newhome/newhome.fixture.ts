/*
 * Sets the common scene for the new-home tests: a guest with a known company, a scripted server
 * and a stack of screens. Tests call startAsGuest() first and then add their own answers, a login
 * or a search.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { nimStore } from '#/core/nimStore';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { removeLoading } from '#/platform/dialogs';
import type { FilterItem } from '#/ui/filter/filterItem';
import type { ListFilter } from '#/ui/filter/ListFilter';
import { offer } from '#/ui/filter/offer.fixture';
import { closeAlerts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';

export type Scene = Awaited<ReturnType<typeof startAsGuest>>;

/** In the default city, on a fake clock, with a server that offers filters. */
export async function startAsGuest() {
  // The clock is faked before the cleanup, so whatever that schedules can be run off below and
  // doesn't leak into the test.
  jest.useFakeTimers();
  jest.clearAllTimers();
  // Errors are not silenced and still reach the output.
  for (const level of ['log', 'info', 'warn'] as const) jest.spyOn(console, level).mockImplementation();
  removeLoading();
  closeAlerts();
  await AsyncStorage.clear();
  nimStore.reset();
  jest.runAllTimers();
  // Has to follow the reset, which would wipe it.
  nimStore.update({ cityCompany: { companyGuid: 'leshan', headCompanyGuid: 'head' } });

  const server = scriptServer();
  server.answer(Path.NEW_ESTATE_PARAMS, offer);
  server.answer(Path.HOUSE_PARAMETER_GET_V2, { ...offer, rentSort: offer.sort });
  /** What the requests to a path have said, in their body or their query. */
  const sent = (path: string) => server.requestsTo(path).map(({ body, query }) => body ?? query);
  return { server, sent, screens: openScreens() };
}

export function logIn(): void {
  nimStore.update({ currentUserInfo: { phone: '13800138000', accountGuid: 'me' } });
}

/**
 * Guids count from 1, so rows(2) gives '1' and '2'.
 */
export const rows = (count: number) => Array.from({ length: count }, (_, place) => ({ guid: `${place + 1}` }));

/** What the filter bar does. */
export function search(filter: ListFilter, choices: Record<string, Partial<FilterItem>> = {}): Promise<void> {
  // Choices are laid over the item with the same key; items without one go back unchanged.
  const items = filter.items.map((item) => ({ ...item, ...choices[item.key] }));
  return settle(() => filter.onSearch(items, filter.text));
}
