import type { permissions as phonePermissions } from './permissions';

/** The browser asks by itself, at the moment a facility is used. */
export const permissions: typeof phonePermissions = {
  check: async () => true,
  request: async () => 'granted',
  requestAll: async (names) => names.map(() => 'granted'),
};
