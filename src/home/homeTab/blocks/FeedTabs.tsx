/*
 * Draws the row of feed tabs, used both inside the scrolling page and in the floating header. It
 * keeps no state: the selected tab comes in and a tap goes out through onChoose.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { type FeedTab, feedTabs } from '../feed/HomeFeed';

/**
 * HomePage subtracts this to find where the tabs start to float, so the bar must really be this
 * high: 44 for a tab and 4 of padding.
 */
export const FEED_TABS_HEIGHT = 48;

interface Props {
  selected: FeedTab;
  onChoose: (tab: FeedTab) => void;
}

/**
 * The selected tab is found by identity, so it must be an object from feedTabs; an equal copy
 * would highlight none.
 */
export const FeedTabs = memo(function FeedTabs({ selected, onChoose }: Props) {
  return (
    <View role="tablist" style={styles.bar}>
      {feedTabs.map((tab) => (
        <Tap key={tab.key} role="tab" aria-selected={tab === selected} onPress={() => onChoose(tab)} style={styles.tab}>
          <Text style={[styles.name, tab === selected && styles.selected]}>{tab.name}</Text>
          {tab === selected && (
            <Picture source={`${IMAGE_OTHER_URL}/app_home_choose_tag.png`} style={styles.underline} />
          )}
        </Tap>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { ...CFlex.row, height: FEED_TABS_HEIGHT, paddingBottom: 4 },
  tab: { ...CFlex.cc, height: 44, paddingHorizontal: 14 },
  name: { fontSize: 17, color: CColor.CommonDarkGray },
  selected: { fontWeight: 'bold', color: CColor.CommonDarkBlack },
  underline: { position: 'absolute', right: 14, bottom: 4, width: 22, height: 4 },
});
