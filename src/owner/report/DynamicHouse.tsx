/*
 * Shows an owner either the weekly report on a house or, when the model says so, the state of its
 * paid place at the top. The model made from the route parameters holds the data, and the heads
 * and blocks below read it directly. Scroll position and the measured height of the head stay
 * local, since together they decide when the costly chart is mounted. The share sheet is opened
 * and closed through the model, so a button deep in the head can raise it.
 */
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { getWindow } from '#/platform/device';
import { CHOSEN_CITY } from '#/services/place';
import { RenderEmpty } from '#/ui/page/states/RenderEmpty';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { ShareModal } from '#/ui/sheet/ShareSheet';
import { OwnerPage } from '../parts/OwnerPage';
import { DynamicHouseModel } from './DynamicHouse.model';
import { HeatChart } from './HeatChart';
import { ReportHead, TopHead } from './heads';
import { Maintenance, Neighbours, VipOffer } from './reportBlocks';
import { shareTopHouse } from './shareTopHouse';

/** The chart is rendered only beyond this offset, or from where its place comes into view on a shorter page. */
const CHART_OFFSET = 1400;

export default observer(function DynamicHouseScreen(params: RouteParams['dynamicHouse']) {
  const page = useModel((visit) => new DynamicHouseModel(visit, params));
  const [showEchart, setShowEchart] = useState(false);
  // Infinity until the first layout, so that the minimum taken in scrolledTo falls back to
  // CHART_OFFSET. A ref suffices because a new height matters only at the next scroll event and
  // need not redraw the screen.
  const chartTop = useRef(Number.POSITIVE_INFINITY);
  const { isTopView, chart } = page;

  function scrolledTo(offset: number) {
    // The measured block starts at the top of the scroll content, so its height is also where the
    // chart begins. With a block of 1500 and a window of 800 the chart is due beyond 700; with a
    // block of 2500 the limit stays 1400.
    const threshold = isTopView ? CHART_OFFSET : Math.min(CHART_OFFSET, chartTop.current - getWindow().HEIGHT);
    // Resting exactly on the threshold keeps the present state, and scrolling back above it
    // unmounts the chart again.
    if (offset !== threshold) setShowEchart(offset > threshold);
  }

  return (
    <OwnerPage title={isTopView ? '房源置顶' : '房源周报'}>
      <WhenLoaded record={page.report} waiting={<View />} none={<RenderEmpty emptyComponentText="暂无数据" />}>
        {() => (
          <ScrollView
            showsVerticalScrollIndicator={false}
            scrollEventThrottle={200}
            onScroll={({ nativeEvent }) => scrolledTo(nativeEvent.contentOffset.y)}
            contentContainerStyle={styles.content}
          >
            <View onLayout={({ nativeEvent }) => (chartTop.current = nativeEvent.layout.height)}>
              {isTopView ? <TopHead page={page} /> : <ReportHead page={page} />}
              <View style={styles.inset}>
                {page.showsOffer && <VipOffer page={page} />}
                {!isTopView && <Maintenance page={page} />}
              </View>
            </View>
            {showEchart && chart && (
              <View style={styles.inset}>
                <HeatChart
                  columns={chart}
                  period={page.details.estateCounts.value?.lastWeekStatistics?.statisticalTimeStr}
                />
              </View>
            )}
            {!isTopView && <Neighbours page={page} />}
          </ScrollView>
        )}
      </WhenLoaded>
      <ShareModal
        show={page.showShare}
        about={page.house.detail ?? CHOSEN_CITY}
        shareWechat={() => shareTopHouse(page.house, 'chat')}
        shareTimeLine={() => shareTopHouse(page.house, 'moments')}
        closeModal={() => page.setShowShare(false)}
      />
    </OwnerPage>
  );
});

const styles = StyleSheet.create({
  content: { paddingBottom: 24 },
  inset: { paddingHorizontal: 15 },
});
