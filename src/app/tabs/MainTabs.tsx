/*
 * Builds the main screen as a bottom-tab navigator with one scene for each entry of `TAB_KEYS`,
 * and draws its own bar in place of the library's. Each scene hosts its screen inside a view that
 * watches for sideways swipes. A swipe ends in `jump`, as does a tap on the bar. The bar finds the
 * focused tab by comparing positions, so scenes and buttons must both follow the order of
 * `TAB_KEYS`.
 */
import { type BottomTabBarProps, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import type { ParamListBase, RouteProp } from '@react-navigation/native';
import { useMemo } from 'react';
import { PanResponder, Pressable, StyleSheet, View } from 'react-native';
import { jump, screenId } from '#/core/navigation';
import { ROUTE_TITLES, TAB_KEYS, type TabKey } from '#/core/routes';
import { ISANDROID } from '#/platform/device';
import { CColor } from '#/ui/style';
import { ScreenHost } from '../ScreenHost';
import { FinderTabIcon, HomeTabIcon, MessageTabIcon, MineTabIcon, pressHomeTab } from './TabIcons';

const Tabs = createBottomTabNavigator();

/**
 * The bar renders what it finds here without a check, so each key of `TAB_KEYS` needs an entry.
 */
const ICONS = { homePage: HomeTabIcon, finder: FinderTabIcon, message: MessageTabIcon, setting: MineTabIcon };

/** A carousel or a horizontal list has claimed the finger long before it has come this far. */
const SWIPE_DISTANCE = 60;
/**
 * In points per millisecond, the unit in which PanResponder reports `vx`.
 */
const FLING_SPEED = 0.3;

export function MainTabs({ route }: { route: RouteProp<ParamListBase> }) {
  // With `backBehavior` at none, the back button never steps through the tabs visited before.
  return (
    <Tabs.Navigator backBehavior="none" screenOptions={{ headerShown: false }} tabBar={(bar) => <TabBar {...bar} />}>
      {TAB_KEYS.map((tab) => (
        <Tabs.Screen key={tab} name={tab}>
          {() => <TabScreen id={screenId({ id: route.key, tab })} tab={tab} />}
        </Tabs.Screen>
      ))}
    </Tabs.Navigator>
  );
}

function TabScreen({ id, tab }: { id: string; tab: TabKey }) {
  // The responder holds the running state of a gesture. A new one on each render would lose a
  // swipe halfway.
  const fling = useMemo(() => flingToNeighbour(tab), [tab]);
  return (
    <View style={styles.screen} {...fling.panHandlers}>
      <ScreenHost id={id} name={tab} />
    </View>
  );
}

function flingToNeighbour(tab: TabKey) {
  return PanResponder.create({
    // Claims only clearly sideways moves, so that vertical lists keep theirs: 70 across and 20
    // down is claimed, 70 across and 25 down is not, as 70 is less than 75.
    onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dx) > SWIPE_DISTANCE && Math.abs(dx) > 3 * Math.abs(dy),
    // A finger moving left has a negative `dx`, and the minus turns that into the next tab: from
    // index 1 with `dx` -80 it is 1 - (-1) = 2. Beyond either end the lookup gives undefined and
    // nothing happens.
    onPanResponderRelease: (_, { dx, vx }) => {
      // `dx` counts anew from where the finger was claimed. A slow swipe must go as far again.
      const neighbour = TAB_KEYS[TAB_KEYS.indexOf(tab) - Math.sign(dx || vx)];
      if (neighbour && (Math.abs(vx) > FLING_SPEED || Math.abs(dx) > SWIPE_DISTANCE)) jump(neighbour);
    },
  });
}

function TabBar({ state, insets }: BottomTabBarProps) {
  return (
    <View role="tablist" style={[styles.bar, { paddingBottom: ISANDROID ? 0 : insets.bottom }]}>
      {TAB_KEYS.map((tab, index) => {
        const Icon = ICONS[tab];
        // `state.index` counts the navigator's scenes, which were declared from the same list.
        const focused = index === state.index;
        return (
          <Pressable
            key={tab}
            role="tab"
            aria-label={ROUTE_TITLES[tab]}
            aria-selected={focused}
            style={styles.tab}
            onPress={() => (tab === 'homePage' ? pressHomeTab() : jump(tab))}
          >
            <Icon focused={focused} title={ROUTE_TITLES[tab]} />
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  bar: {
    flexDirection: 'row',
    backgroundColor: CColor.CommonWhite,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: '#E8E8EC',
  },
  tab: { flex: 1, height: 52, alignItems: 'center', justifyContent: 'center' },
});
