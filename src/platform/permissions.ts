import { PermissionsAndroid } from 'react-native';

export type PermissionName = keyof typeof PermissionsAndroid.PERMISSIONS & string;

const idOf = (name: PermissionName) => PermissionsAndroid.PERMISSIONS[name];

/** Android's run-time permissions. Ask through `core/permission`, which knows when not to. */
export const permissions = {
  check: (name: PermissionName): Promise<boolean> => PermissionsAndroid.check(idOf(name)),

  /** Gives "granted" or another text. */
  request: (name: PermissionName): Promise<string> => PermissionsAndroid.request(idOf(name)),

  /** One dialog for several permissions; gives an answer for each, in their order. */
  async requestAll(names: readonly PermissionName[]): Promise<string[]> {
    const answers = await PermissionsAndroid.requestMultiple(names.map(idOf));
    return names.map((name) => answers[idOf(name)]);
  },
};
