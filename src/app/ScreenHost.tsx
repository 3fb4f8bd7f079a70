import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { RouteKey } from '#/core/routes';
import { ScreenIdContext } from '#/core/screen';
import type { ScreenLoader } from '#/core/screenList';
import { screenStack } from '#/platform/screenStack';
import { whenNeeded } from '#/ui/page/whenNeeded';
import { CColor } from '#/ui/style';
import { FailureBoundary } from './FailureBoundary';
import { ScreenFailed } from './ScreenFailed';
import { screens } from './screens';

type ScreenName = RouteKey | 'examples';

/** Draws one opening of a screen: loads its code, hands it its parameters, and keeps its failures to itself. */
export function ScreenHost({ id, name, params }: { id: string; name: ScreenName; params?: object }) {
  const Screen = components.get(name);
  return (
    <ScreenFrame name={name}>
      <ScreenIdContext value={id}>
        <FailureBoundary>{Screen && <Screen {...params} />}</FailureBoundary>
      </ScreenIdContext>
    </ScreenFrame>
  );
}

/** On its own, so that a screen does not render again for being covered or uncovered. */
function ScreenFrame({ name, children }: { name: ScreenName; children: ReactNode }) {
  const isFocused = useIsFocused();
  return (
    <View style={[styles.screen, !isFocused && screenStack.coveredStyle]} testID={`screen-${name}`}>
      {children}
    </View>
  );
}

/** After this the screen opens at once, and also when the line has gone. */
export async function fetchScreen(name: ScreenName): Promise<void> {
  await components.get(name)?.fetchCode();
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: CColor.CommonWhite },
  waiting: { flex: 1 },
});

const standIns = {
  waiting: <ActivityIndicator style={styles.waiting} color={CColor.CommonPurple} />,
  failed: (retry: () => void) => <ScreenFailed onRetry={retry} />,
};

const loaders = { ...screens, ...(__LOCAL__ ? { examples: () => import('./examples/Examples') } : {}) };

const components = new Map(
  Object.entries(loaders).map(([name, load]) => [name, whenNeeded(load as ScreenLoader<object>, standIns)]),
);

// Ready before the first drawing, which then holds the home tab instead of a waiting sign.
fetchScreen('homePage');
