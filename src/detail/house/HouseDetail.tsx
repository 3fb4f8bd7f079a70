import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { ISIOS } from '#/platform/device';
import { afterLogin } from '#/services/loginGuard';
import { DetailAgentBar } from '#/ui/detail/agents/DetailAgentBar';
import { ReservationFloat } from '#/ui/detail/agents/ReservationFloat';
import { HouseImageSwiper, SWIPER_HEIGHT } from '#/ui/detail/media/HouseImageSwiper';
import { SectionTabBar } from '#/ui/detail/sections/SectionTabBar';
import { SectionTabs } from '#/ui/detail/sections/SectionTabs';
import { SteadyScrollView } from '#/ui/detail/sections/SteadyScrollView';
import { DetailEmpty } from '#/ui/page/Skeleton';
import { CColor } from '#/ui/style';
import { useLater } from '#/ui/useLater';
import { RightVideo } from '../blocks/floats/RightVideo';
import { openBooking } from '../openBooking';
import { HouseBlock } from './HouseBlock';
import { HouseDetailModel } from './HouseDetail.model';
import { HouseFooter } from './HouseFooter';
import { HouseHeader } from './HouseHeader';
import { HouseSheets } from './HouseSheets';
import { blocksOf, MANAGED_RENTAL_TAB } from './pageOrder';

const REST_DELAY_MS = 50;

export default observer(function HouseDetailScreen(params: RouteParams['houseDetail']) {
  const page = useModel((visit) => new HouseDetailModel(visit, params));
  const { agent, start, actions } = page;
  // Picture and price are made ready behind the placeholder, in the pauses between the load's requests.
  const { data } = page;
  // Whatever else the page holds follows once those two are seen.
  // Not as a deferred drawing: React may begin one several times, and each time the blocks' models would load.
  const isWhole = useLater(REST_DELAY_MS, start);
  const blocks = () => (page.data ? blocksOf(page.data, page.isRentHouse) : []);
  const [sections] = useState(() => new SectionTabs(blocks, { firstTop: SWIPER_HEIGHT, hidesEmpty: true }));

  const scrollView = useRef<ScrollView>(null);
  const scrollPageTo = (y: number) => scrollView.current?.scrollTo({ y, animated: true });
  const scrollToManagedRental = () => {
    const section = sections.tabs.find(({ name }) => name === MANAGED_RENTAL_TAB);
    if (section) scrollPageTo(section.top + (ISIOS ? 20 : 0));
  };

  return (
    <View style={styles.page}>
      {data && (
        <SteadyScrollView ref={scrollView} sections={sections} aria-hidden={!start}>
          <HouseImageSwiper
            media={page.media}
            data={data}
            isRentHouse={page.isRentHouse}
            updateState={page.updateState}
            enterVideoList={actions.enterVideoList}
            enter3DVR={actions.enter3DVR}
            enterMsgChat={() => afterLogin(() => page.consults.enterMsgChat())}
            scrollTo={scrollToManagedRental}
          />
          {blocks()
            .slice(0, isWhole ? undefined : 1)
            .map(({ name }, index) => (
              <View key={name} onLayout={({ nativeEvent }) => sections.measure(index, nativeEvent.layout.height)}>
                <HouseBlock name={name} page={page} house={data} />
              </View>
            ))}
          {isWhole && <HouseFooter houseNo={data.houseNo} />}
        </SteadyScrollView>
      )}
      {isWhole && page.hasAgentBar && <AgentBar page={page} />}
      {isWhole && data && (
        <>
          <RightVideo houseInfo={data} enterVideoList={actions.enterVideoList} />
          <ReservationFloat isShowRedEnvelope={agent?.guid} callback={() => openBooking(data, agent)} />
          <HouseSheets page={page} />
        </>
      )}
      {!start && (
        <View style={[StyleSheet.absoluteFill, styles.placeholder]}>
          <DetailEmpty />
        </View>
      )}
      <HouseHeader page={page} sections={sections}>
        <SectionTabBar sections={sections} scrollPageTo={scrollPageTo} />
      </HouseHeader>
    </View>
  );
});

const AgentBar = observer(function AgentBar({ page }: { page: HouseDetailModel }) {
  return (
    <DetailAgentBar
      appointAgent={page.appointAgent}
      otherAgents={page.recommendAgents}
      count={page.count}
      increaseCount={page.increaseCount}
      tradeType={page.tradeType}
      houseGuid={page.guid}
      estateGuid={page.data?.estateGuid}
      houseInfo={page.data}
      estateAttention={page.actions.collection}
      changeEstateAttention={() => afterLogin(page.actions.toggleFollow)}
    />
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CColor.CommonBackground },
  placeholder: { paddingTop: 44, backgroundColor: CColor.CommonWhite },
});
