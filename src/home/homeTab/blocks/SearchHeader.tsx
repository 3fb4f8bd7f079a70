/*
 * Provides the home tab's search row and the header that floats it at the top of the screen. The
 * same row is drawn over the carousel and in the floating header, and the model's scroll state
 * decides when the floating one, and the feed tabs beneath it, appear. The header's height is
 * shared as a hook, because the page needs it to leave room and to work out where its own tabs go
 * under.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { push } from '#/core/navigation';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { MapButton } from '../../lists/MapButton';
import type { FeedTab } from '../feed/HomeFeed';
import type { HomePageModel } from '../HomePage.model';
import { FeedTabs } from './FeedTabs';

/**
 * Also the side of the square buttons, and half of it rounds the ends of the search box.
 */
const ROW_HEIGHT = 44;
const ROW_MARGIN = 8;

/** Without its feed tabs. */
export function useFloatingHeaderHeight(): number {
  // With a top inset of 24 this is 24 + 44 + 16 = 84.
  return useSafeAreaInsets().top + ROW_HEIGHT + 2 * ROW_MARGIN;
}

/** The search row at the top of the screen, once the one over the carousel has scrolled away. */
export const FloatingHeader = observer(function FloatingHeader(props: {
  home: HomePageModel;
  onChooseTab: (tab: FeedTab) => void;
}) {
  const { home, onChooseTab } = props;
  const height = useFloatingHeaderHeight();
  // The floating tabs depend on this too: without the search row they stay away, even past their
  // own offset. The hook above must run before this return.
  if (!home.showHeaderSearch) return null;
  // The fixed height applies to the search row's part alone. The tabs come below it and add their
  // own height, so the offset worked out in HomePage holds whether they show or not.
  return (
    <View testID="floating-header" style={styles.floating}>
      <View style={[styles.aboveTabs, { height }]}>
        <SearchRow home={home} isFloating />
      </View>
      {home.showHeaderTab && <FeedTabs selected={home.feed.tab} onChoose={onChooseTab} />}
    </View>
  );
});

export const SearchRow = observer(function SearchRow(props: {
  home: HomePageModel;
  isFloating?: boolean;
  style?: StyleProp<ViewStyle>;
}) {
  const { home, isFloating, style } = props;
  // Empty until the model has entered a city; the row is drawn all the same.
  const city = home.chooseLocation?.city ?? '';
  const scan = () => push('scannerScreen');
  // The search opens with the trade type of the tab selected at the moment of the tap. The search
  // box is raised in both places, the map button only when the row does not float.
  return (
    <View style={[styles.row, style]}>
      <View style={[styles.raised, styles.box]}>
        <Tap label={`切换城市，当前${city}`} onPress={() => push('location')} style={styles.city}>
          <Text numberOfLines={1} style={styles.cityName}>
            {city}
          </Text>
          <View style={styles.downArrow} />
        </Tap>
        <View style={styles.divider} />
        <Tap onPress={() => push('searchPage', { tradeType: home.feed.tab.value })} style={styles.search}>
          <Icon name="search" size={15} color={CColor.CommonDarkGray} />
          <Text numberOfLines={1} style={styles.placeholder}>
            请输入小区或商圈名
          </Text>
        </Tap>
        <Tap label="扫一扫" onPress={scan} style={styles.square}>
          <Picture source={`${IMAGE_OTHER_URL}/app_icon_home_scan.png`} style={styles.scanIcon} />
        </Tap>
      </View>
      <MapButton style={[styles.square, !isFloating && styles.raised]} />
    </View>
  );
});

/**
 * The row sits at the bottom of its part of the header with 8 points below it, which leaves the
 * inset and another 8 above, clear of the status bar.
 */
const styles = StyleSheet.create({
  floating: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: CColor.CommonBackground },
  aboveTabs: { justifyContent: 'flex-end', paddingBottom: ROW_MARGIN },
  row: { ...CFlex.row, paddingHorizontal: 12, gap: 8 },
  raised: {
    borderRadius: ROW_HEIGHT / 2,
    backgroundColor: CColor.CommonWhite,
    boxShadow: '0 2px 8px rgba(40,40,90,0.1)',
  },
  box: { ...CFlex.row, ...CFlex.sc, flex: 1, height: ROW_HEIGHT, paddingRight: 2 },
  city: { ...CFlex.row, ...CFlex.sc, height: ROW_HEIGHT, paddingLeft: 16, paddingRight: 10, gap: 4 },
  cityName: { maxWidth: 64, fontSize: 15, fontWeight: 'bold', color: CColor.CommonBlack },
  downArrow: {
    borderTopWidth: 5,
    borderLeftWidth: 4,
    borderRightWidth: 4,
    borderTopColor: CColor.CommonBlack,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  divider: { width: 1, height: 16, backgroundColor: CColor.CommonGray },
  search: { ...CFlex.row, ...CFlex.sc, flex: 1, height: ROW_HEIGHT, paddingLeft: 10, gap: 6 },
  placeholder: { flexShrink: 1, fontSize: 14, color: CColor.CommonDarkGray },
  square: { ...CFlex.cc, width: ROW_HEIGHT, height: ROW_HEIGHT },
  scanIcon: { width: 18, height: 18 },
});
