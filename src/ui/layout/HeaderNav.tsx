/*
 * Lays shortcuts out side by side, each opening its page with its own parameters.
 */
import { View } from 'react-native';
import { push } from '#/core/navigation';
import type { RouteKey } from '#/core/routes';
import type { PictureSource } from '../Picture';
import { CFlex } from '../style';
import { NavButton } from './NavButton';

export interface NavEntry {
  title: string;
  icon: PictureSource;
  page: RouteKey;
  param?: object;
}

/** One row of equal shortcuts. */
export function HeaderNav({ NAVLIST }: { NAVLIST: readonly NavEntry[] }) {
  // Titles serve as keys and must differ. `param` is copied per press, though nested values stay
  // shared.
  return (
    <View style={CFlex.row}>
      {NAVLIST.map(({ title, icon, page, param }) => (
        <NavButton key={title} title={title} icon={icon} onPress={() => push(page, param && { ...param })} />
      ))}
    </View>
  );
}
