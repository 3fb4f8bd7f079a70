/*
 * Draws the tab bar without a navigator's state: whoever renders it names the highlighted tab in
 * `shown`, and without `shown` none is highlighted. Taps leave through `pressHomeTab` for the home
 * tab and through `jump` for the others. While the screen around it is out of focus, the bar also
 * wears the covered style from `screenStack`.
 */
import { useIsFocused } from '@react-navigation/native';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { jump } from '#/core/navigation';
import { TAB_KEYS, type TabKey } from '#/core/routes';
import { ISANDROID } from '#/platform/device';
import { screenStack } from '#/platform/screenStack';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { FinderTabIcon, HomeTabIcon, MessageTabIcon, MineTabIcon, pressHomeTab } from './TabIcons';

const TABS = {
  homePage: { title: '首页', Icon: HomeTabIcon },
  finder: { title: '看点', Icon: FinderTabIcon },
  message: { title: '消息', Icon: MessageTabIcon },
  setting: { title: '我的', Icon: MineTabIcon },
};

/**
 * Through `memo` a parent's render alone does not redraw the bar; a new `shown`, changed insets or
 * a change of focus does.
 */
export const TabBar = memo(function TabBar({ shown }: { shown?: TabKey }) {
  const insets = useSafeAreaInsets();
  const isCovered = !useIsFocused();
  return (
    <View
      role="tablist"
      style={[styles.bar, { paddingBottom: ISANDROID ? 0 : insets.bottom }, isCovered && screenStack.coveredBarStyle]}
    >
      {TAB_KEYS.map((tab) => {
        const { title, Icon } = TABS[tab];
        const focused = tab === shown;
        // The home tab needs its label spelled out because its focused icon is a bare picture with
        // no title beneath.
        return (
          <Tap
            key={tab}
            role="tab"
            feedback="none"
            // The others are named by what they show, the unread count included.
            label={tab === 'homePage' ? title : undefined}
            aria-selected={focused}
            style={styles.tab}
            onPress={() => (tab === 'homePage' ? pressHomeTab() : jump(tab))}
          >
            <Icon focused={focused} title={title} />
          </Tap>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    backgroundColor: CColor.CommonWhite,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: '#E8E8EC',
  },
  tab: { flex: 1, height: 52, alignItems: 'center', justifyContent: 'center' },
});
