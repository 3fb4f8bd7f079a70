import { type CSSProperties, memo, type ReactNode, useEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { type OpenScreen, type ScreenTree, screenId } from '#/core/navigation';
import type { TabKey } from '#/core/routes';
import { ScreenHost } from '../ScreenHost';
import { TabBar } from '../tabs/TabBar';
import { TabScreen } from '../tabs/TabScreen';
import type { ScreenStackProps } from './ScreenStack';

const AT_START: OpenScreen[] = [{ id: 'main', key: 'main', tab: 'homePage' }];

let openScreens = AT_START;
let redraw: (() => void) | undefined;

const tree: ScreenTree = {
  screens: () => openScreens,
  show(screens) {
    openScreens = screens;
    redraw?.();
  },
};

function watchTree(onShow: () => void) {
  redraw = onShow;
  return () => {
    redraw = undefined;
    openScreens = AT_START;
  };
}

/** A browser has no stack of its own to drive, so the screens simply lie on each other. Opening one redraws no other. */
export function ScreenStack({ onReady, onChange }: ScreenStackProps) {
  const screens = useSyncExternalStore(watchTree, tree.screens);
  useEffect(() => onReady(tree), [onReady]);
  useEffect(() => {
    if (screens !== AT_START) onChange();
  }, [screens, onChange]);

  return (
    <View style={styles.pile}>
      {screens.map((screen) => (
        <Layer key={screen.id} isCovered={screen !== screens.at(-1)}>
          <StackScreen screen={screen} />
        </Layer>
      ))}
    </View>
  );
}

const StackScreen = memo(function StackScreen({
  screen: { id, key, params, tab = 'homePage' },
}: {
  screen: OpenScreen;
}) {
  return key === 'main' ? <MainTabs id={id} shown={tab} /> : <ScreenHost id={id} name={key} params={params} />;
});

const KeptTab = memo(TabScreen);

/** A tab is drawn when it is first shown, and stays. */
function MainTabs({ id, shown }: { id: string; shown: TabKey }) {
  const [visited, setVisited] = useState([shown]);
  if (!visited.includes(shown)) setVisited([...visited, shown]);
  return (
    <>
      <View style={styles.pile}>
        {visited.map((tab) => (
          <Layer key={tab} isCovered={tab !== shown}>
            <KeptTab id={screenId({ id, tab })} tab={tab} />
          </Layer>
        ))}
      </View>
      <TabBar shown={shown} />
    </>
  );
}

function Layer({ isCovered, children }: { isCovered: boolean; children: ReactNode }) {
  return (
    <div aria-hidden={isCovered} style={isCovered ? COVERED : LAYER}>
      {children}
    </div>
  );
}

const LAYER: CSSProperties = {
  position: 'absolute',
  inset: 0,
  display: 'flex',
  flexDirection: 'column',
  contain: 'strict',
};

/** It keeps its layout, and its lists their place, but is neither seen, reached by the keyboard nor worked on. */
const COVERED: CSSProperties = { ...LAYER, visibility: 'hidden', contentVisibility: 'hidden' };

const styles = StyleSheet.create({
  pile: { flex: 1 },
});
