import { useIsFocused } from '@react-navigation/native';
import { Component, type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { RouteKey } from '#/core/routes';
import { ScreenIdContext } from '#/core/screen';
import { screenStack } from '#/platform/screenStack';
import { CColor } from '#/ui/style';
import { ScreenFailed, ScreenToCome } from './NoticePages';
import { type ScreenLoader, screens } from './screens';

type ScreenName = RouteKey | 'examples';

const loaded = new Map<ScreenName, ComponentType<object>>();

/** Draws one opening of a screen: loads its code, hands it its parameters, and keeps its failures to itself. */
export function ScreenHost({ id, name, params }: { id: string; name: ScreenName; params?: object }) {
  const isFocused = useIsFocused();
  return (
    <View style={[styles.screen, !isFocused && screenStack.coveredStyle]} testID={`screen-${name}`}>
      <ScreenIdContext value={id}>
        <FailureBoundary>
          <LoadedScreen name={name} params={params} />
        </FailureBoundary>
      </ScreenIdContext>
    </View>
  );
}

// Not `lazy` and `Suspense`: they hold a waiting view for 300 ms, and remember a failed load for good.
function LoadedScreen({ name, params }: { name: ScreenName; params?: object }) {
  const load = loaderOf(name);
  const [Screen, setScreen] = useState(() => loaded.get(name));
  const [failure, setFailure] = useState<unknown>();

  useEffect(() => {
    if (loaded.has(name)) return;
    loaderOf(name)?.().then((module) => {
      loaded.set(name, module.default);
      setScreen(() => module.default);
    }, setFailure);
  }, [name]);

  if (failure) throw failure;
  if (Screen) return <Screen {...params} />;
  return load ? <ActivityIndicator style={styles.waiting} color={CColor.CommonPurple} /> : <ScreenToCome name={name} />;
}

const loadExamples = __LOCAL__ ? () => import('./examples/Examples') : undefined;

function loaderOf(name: ScreenName) {
  return (name === 'examples' ? loadExamples : screens[name]) as ScreenLoader<object> | undefined;
}

class FailureBoundary extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  render() {
    if (!this.state.hasFailed) return this.props.children;
    return <ScreenFailed onRetry={() => this.setState({ hasFailed: false })} />;
  }
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#fff' },
  waiting: { flex: 1 },
});
