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
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useState } from 'react';
import { type ScreenTree, screenId } from '#/core/navigation';
import { isTabKey, ROUTE_KEYS, type RouteKey, type StackKey, TAB_KEYS, type TabKey } from '#/core/routes';
import { screenStack } from '#/platform/screenStack';
import { CColor } from '#/ui/style';
import { ScreenHost } from './ScreenHost';
import { TabBar } from './tabs/TabBar';
import { TabScreen } from './tabs/TabScreen';

const Stack = createNativeStackNavigator();
const Tabs = createBottomTabNavigator();
const navigator = createNavigationContainerRef<ParamListBase>();

const STACK_KEYS = [...ROUTE_KEYS.filter((key) => !isTabKey(key)), ...(__LOCAL__ ? ['examples'] : [])];
const THEME = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: CColor.CommonWhite } };
const STACK_OPTIONS = { headerShown: false, ...screenStack.options };
/** Their way back does not lead to the screen below, so an iPhone's swipe must not either. */
const NO_SWIPE_BACK: Record<string, object> = {
  dealOrderList: { gestureEnabled: false },
  agreementDetail: { gestureEnabled: false },
};
const KEEP_TITLE = { enabled: false };

interface ScreenStackProps {
  onReady(tree: ScreenTree): void;
  /** Other screens have been drawn, also after a gesture of the customer. */
  onChange(): void;
}

/** The tabs, and every other screen in a stack above them. */
export function ScreenStack({ onReady, onChange }: ScreenStackProps) {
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
        {STACK_KEYS.map((key) => (
          <Stack.Screen key={key} name={key} component={StackScreen} options={NO_SWIPE_BACK[key]} />
        ))}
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
 * The parameters of the open screens, by their ids. They are records and callbacks of our own, and the navigator
 * must not see them: it reads meaning into fields named `screen`, `params` or `state`, and freezes what it is given.
 */
let paramsOf = new Map<string, object | undefined>();

function StackScreen({ route }: { route: RouteProp<ParamListBase> }) {
  // Kept, because a screen is still drawn while it slides out.
  const [params] = useState(() => paramsOf.get(route.key));
  return <ScreenHost id={route.key} name={route.name as RouteKey} params={params} />;
}

const tree: ScreenTree = {
  screens: () =>
    stackState().routes.map(({ key, name, params, state }) => {
      if (name !== 'main') return { id: key, key: name as StackKey, params: paramsOf.get(key) };
      return {
        id: key,
        key: name,
        tab: (state?.routes[state.index ?? 0]?.name ?? (params as { screen?: TabKey })?.screen ?? 'homePage') as TabKey,
      };
    }),

  show(screens) {
    const stack = stackState();
    paramsOf = new Map(screens.map(({ id, params }) => [id, params]));
    const routes = screens.map(({ id, key, tab }) => {
      const open = stack.routes.find((route) => route.key === id);
      if (!tab) return open ?? { key: id, name: key };
      // Tabs that have not been drawn yet have no state to jump in: they are told where to begin.
      return open?.state ? open : { key: id, name: key, params: { screen: tab } };
    });
    navigator.dispatch({ ...CommonActions.reset({ ...stack, routes, index: routes.length - 1 }), target: stack.key });

    const tab = screens.find((screen) => screen.tab)?.tab;
    const tabs = routes.flatMap((route) => ('state' in route && route.state?.key) || [])[0];
    if (tab && tabs) navigator.dispatch({ ...TabActions.jumpTo(tab), target: tabs });
  },
};

// The tree is handed over only once the navigator has a state.
const stackState = () => navigator.getRootState() as NavigationState;
