/*
 * Shows a tabbed list of recommended homes below a header picture. ActivityHouseModel holds the
 * state: its paging supplies the rows with their retry and refresh actions, and its current tab
 * decides which tab is highlighted. The header is a sibling of the list, not part of it, so it
 * stays in place while the rows scroll. Taps on tabs, cards and the footer go straight to model
 * methods, so the components here only draw.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL, IMAGE_OTHER_URL } from '#/core/settings/config';
import { Artwork } from '#/ui/Artwork';
import { PageList } from '#/ui/list/PageList';
import { Picture } from '#/ui/Picture';
import { FloatingBackButton } from '#/ui/page/FloatingBackButton';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { ACTIVITY_TABS, ActivityHouseModel } from './ActivityHouse.model';
import { ActivityHouseCard } from './ActivityHouseCard';

export default observer(function ActivityHouseScreen(params: RouteParams['activityHouse']) {
  const activity = useModel((visit) => new ActivityHouseModel(visit, params));
  // Only the values that change what is drawn, and the retry action, are unpacked here. Pulling to
  // refresh takes paging.pull directly.
  const { data, isWaiting, onRetry } = activity.paging.listProps;

  // The footer is used only when there is at least one row. With an empty list the empty picture
  // stands alone, without a button for more.
  const more = (
    <>
      <Tap onPress={activity.showMore} style={styles.more}>
        <Text style={styles.moreText}>查看更多好房</Text>
      </Tap>
      <SafeBottom />
    </>
  );

  // isLoaded is passed as a constant, so the list hears about a running request through isWaiting
  // alone.
  return (
    <View style={styles.page}>
      <FloatingBackButton />
      <Head activity={activity} />
      <PageList
        isLoaded
        data={data}
        isWaiting={isWaiting}
        onRetry={onRetry}
        onRefresh={activity.paging.pull}
        renderItem={({ item }) => (
          <ActivityHouseCard house={item} onConsult={activity.consultOnline} onCall={activity.consultByPhone} />
        )}
        showEmptyComponent={<EmptyPicture text="暂无推荐房源" style={styles.empty} />}
        showFooterComponent={data.length > 0 ? more : null}
        style={styles.page}
      />
    </View>
  );
});

/**
 * A change inside the model does not alter the activity prop, so Head has to be an observer itself
 * to redraw when the current tab changes.
 */
const Head = observer(function Head({ activity }: { activity: ActivityHouseModel }) {
  return (
    <>
      <Picture source={activity.headerPicture} fit="cover" style={styles.headerPicture} />
      <Artwork
        source={`${IMAGE_OTHER_URL}/app_activity_house_good_house.png`}
        fit="fill"
        height={73}
        style={styles.banner}
      />
      <View role="tablist" style={styles.tabs}>
        {ACTIVITY_TABS.map((tab) => {
          // Tabs are compared by identity, so current must be one of the objects in ACTIVITY_TABS;
          // a copy with the same fields would leave every tab unmarked. The result also picks the
          // icon file, which needs a "_choose" variant for each tab.
          const isCurrent = tab === activity.current;
          return (
            <Tap
              key={tab.icon}
              role="tab"
              aria-selected={isCurrent}
              onPress={() => activity.chooseTab(tab)}
              style={[styles.tab, isCurrent && styles.currentTab]}
            >
              <Picture
                source={`${IMAGE_ICON_URL}/app_activity_house_${tab.icon}${isCurrent ? '_choose' : ''}.png`}
                style={styles.tabIcon}
              />
              <Text style={[styles.tabTitle, isCurrent && styles.currentTitle]}>{tab.title}</Text>
            </Tap>
          );
        })}
      </View>
    </>
  );
});

/**
 * The negative margin lifts the banner over the header picture: with a height of 225 and a margin
 * of -20 it starts at 205. The current styles come after the plain ones in the style arrays, so
 * their colours win.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#FFF5EE' },
  headerPicture: { height: 225, backgroundColor: '#FFE3D2' },
  banner: { marginTop: -20, marginHorizontal: 12, borderRadius: 10 },
  tabs: { ...CFlex.row, gap: 8, margin: 12 },
  tab: { ...CFlex.row, ...CFlex.cc, flex: 1, gap: 5, height: 44, borderRadius: 10, backgroundColor: '#FFE9DC' },
  currentTab: { backgroundColor: CColor.CommonOrgin },
  tabIcon: { width: 18, height: 18 },
  tabTitle: { fontSize: 15, color: CColor.CommonGeneralGray },
  currentTitle: { fontWeight: 'bold', color: CColor.CommonWhite },
  empty: { paddingVertical: 30 },
  more: {
    ...CFlex.cc,
    height: 46,
    marginHorizontal: 60,
    marginTop: 8,
    marginBottom: 28,
    borderRadius: 23,
    backgroundColor: CColor.CommonOrgin,
  },
  moreText: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonWhite },
});
