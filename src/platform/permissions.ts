import { PermissionsAndroid, type Rationale } from 'react-native';

export type PermissionName = keyof typeof PermissionsAndroid.PERMISSIONS & string;

/** What Android tells a customer who has refused before. */
export type { Rationale };

const idOf = (name: PermissionName) => PermissionsAndroid.PERMISSIONS[name];

/** Android's run-time permissions. Ask through `core/permission`, which knows when not to. */
export const permissions = {
  check: (name: PermissionName): Promise<boolean> => PermissionsAndroid.check(idOf(name)),

  /** Gives "granted" or another text. */
  request: (name: PermissionName, rationale?: Rationale): Promise<string> =>
    PermissionsAndroid.request(idOf(name), rationale),

  /** One dialog for several permissions; gives an answer for each, in their order. */
  async requestAll(names: readonly PermissionName[]): Promise<string[]> {
    const answers = await PermissionsAndroid.requestMultiple(names.map(idOf));
    return names.map((name) => answers[idOf(name)]);
  },
};
