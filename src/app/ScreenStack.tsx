import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import {
  CommonActions,
  createNavigationContainerRef,
  DefaultTheme,
  NavigationContainer,
  type NavigationState,
  type ParamListBase,
  type RouteProp,
  TabActions,
} from '@react-navigation/native';
import { createNativeStackNavigator, type NativeStackScreenProps } from '@react-navigation/native-stack';
import { when } from 'mobx';
import { useEffect, useState } from 'react';
import { type OpenScreen, type ScreenTree, screenId } from '#/core/navigation';
import { type RouteKey, TAB_KEYS, type TabKey } from '#/core/routes';
import { screensWithOwnWayBack } from '#/core/screen';
import { screenStack } from '#/platform/screenStack';
import { CColor } from '#/ui/style';
import { ScreenHost } from './ScreenHost';
import { ROUTE_KEYS } from './screens';
import { TabBar } from './tabs/TabBar';
import { TabScreen } from './tabs/TabScreen';

const Stack = createNativeStackNavigator();
const Tabs = createBottomTabNavigator();

const THEME = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: CColor.CommonWhite } };
const STACK_OPTIONS = { headerShown: false, ...screenStack.options };
const KEEP_TITLE = { enabled: false };

interface ScreenStackProps {
  onReady(tree: ScreenTree): void;
  /** Other screens have been drawn, also after a gesture of the customer. */
  onChange(): void;
}

/** The tabs, and every other screen in a stack above them. */
export function ScreenStack({ onReady, onChange }: ScreenStackProps) {
  const [{ navigator, tree }] = useState(newTree);
  return (
    <NavigationContainer
      ref={navigator}
      theme={THEME}
      documentTitle={KEEP_TITLE}
      onReady={() => onReady(tree)}
      onStateChange={onChange}
    >
      <Stack.Navigator screenOptions={STACK_OPTIONS}>
        <Stack.Screen name="main" component={MainTabs} />
        {/* One route for all: the navigator goes through every declared one at each step. */}
        <Stack.Screen name="screen" component={StackScreen} />
      </Stack.Navigator>
    </NavigationContainer>
  );
}

function MainTabs({ route }: { route: RouteProp<ParamListBase> }) {
  return (
    <Tabs.Navigator
      backBehavior="none"
      screenOptions={{ headerShown: false }}
      tabBar={({ state }) => <TabBar shown={TAB_KEYS[state.index]} />}
    >
      {TAB_KEYS.map((tab) => (
        <Tabs.Screen key={tab} name={tab}>
          {() => <TabScreen id={screenId({ id: route.key, tab })} tab={tab} />}
        </Tabs.Screen>
      ))}
    </Tabs.Navigator>
  );
}

/**
 * The open screens, by their ids. Their parameters are records and callbacks of our own, and the navigator
 * must not see them: it reads meaning into fields named `screen`, `params` or `state`, and freezes what it is given.
 */
let opened = new Map<string, OpenScreen>();

function StackScreen({ route, navigation }: NativeStackScreenProps<ParamListBase>) {
  // Kept, because a screen is still drawn while it slides out.
  const [screen] = useState(() => opened.get(route.key));
  useEffect(() => {
    const forbidSwipeBack = () => navigation.setOptions({ gestureEnabled: false });
    return when(() => screensWithOwnWayBack.has(route.key), forbidSwipeBack);
  }, [route.key, navigation]);
  return screen && <ScreenHost id={screen.id} name={screen.key as RouteKey} params={screen.params} />;
}

/** Each root has its own: Android may make the next before it has ended the last. */
function newTree() {
  const navigator = createNavigationContainerRef<ParamListBase>();
  // The tree is handed over only once the navigator has a state.
  const stackState = () => navigator.getRootState() as NavigationState;

  const tree: ScreenTree = {
    routeKeys: ROUTE_KEYS,

    screens: () =>
      stackState().routes.flatMap(({ key, name, params, state }) => {
        if (name !== 'main') return opened.get(key) ?? [];
        return {
          id: key,
          key: name,
          tab: (state?.routes[state.index ?? 0]?.name ??
            (params as { screen?: TabKey })?.screen ??
            'homePage') as TabKey,
        };
      }),

    show(screens) {
      const stack = stackState();
      opened = new Map(screens.map((screen) => [screen.id, screen]));
      const routes = screens.map(({ id, key, tab }) => {
        const open = stack.routes.find((route) => route.key === id);
        if (!tab) return open ?? { key: id, name: 'screen' };
        // Tabs that have not been drawn yet have no state to jump in: they are told where to begin.
        return open?.state ? open : { key: id, name: key, params: { screen: tab } };
      });
      navigator.dispatch({ ...CommonActions.reset({ ...stack, routes, index: routes.length - 1 }), target: stack.key });

      const tab = screens.find((screen) => screen.tab)?.tab;
      const tabs = routes.flatMap((route) => ('state' in route && route.state) || [])[0];
      const isShown = tabs?.routes[tabs.index ?? 0]?.name === tab;
      if (tab && tabs?.key && !isShown) navigator.dispatch({ ...TabActions.jumpTo(tab), target: tabs.key });
    },
  };
  return { navigator, tree };
}
