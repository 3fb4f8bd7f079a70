import { observer } from 'mobx-react-lite';
import { type RefObject, useEffect, useRef, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import type { RealHouse } from '#/core/records/house';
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
import type { HouseDetailModel } from './HouseDetail.model';
import { HouseFooter } from './HouseFooter';
import { HouseHeader } from './HouseHeader';
import { HouseSheets } from './HouseSheets';
import { blocksOf, MANAGED_RENTAL_TAB } from './pageOrder';

const REST_DELAY_MS = 50;

export const HousePage = observer(function HousePage({ page }: { page: HouseDetailModel }) {
  const { start } = page;
  const data = start ? page.data : undefined;
  // Whatever else the page holds follows once picture and price are seen.
  // Not as a deferred drawing: React may begin one several times, and each time the blocks' models would load.
  const isWhole = useLater(REST_DELAY_MS, start);
  useEffect(() => {
    if (isWhole) page.saleInfo?.load();
  }, [isWhole, page]);
  const blocks = () => (page.data ? blocksOf(page.data, page.isRentHouse) : []);
  const [sections] = useState(() => new SectionTabs(blocks, { firstTop: SWIPER_HEIGHT, hidesEmpty: true }));
  const scrollView = useRef<ScrollView>(null);

  return (
    <View style={styles.page}>
      {data ? <Body {...{ page, data, isWhole, sections, scrollView }} /> : <Placeholder />}
      {isWhole && page.hasAgentBar && <AgentBar page={page} />}
      {isWhole && data && (
        <>
          <RightVideo houseInfo={data} enterVideoList={page.actions.enterVideoList} />
          <ReservationFloat isShowRedEnvelope={page.agent?.guid} callback={() => openBooking(data, page.agent)} />
          <HouseSheets page={page} />
        </>
      )}
      <HouseHeader page={page} sections={sections}>
        <SectionTabBar sections={sections} scrollPageTo={(y) => scrollTo(scrollView, y)} />
      </HouseHeader>
    </View>
  );
});

interface BodyProps {
  page: HouseDetailModel;
  data: RealHouse;
  isWhole: boolean;
  sections: SectionTabs;
  scrollView: RefObject<ScrollView | null>;
}

const Body = observer(function Body({ page, data, isWhole, sections, scrollView }: BodyProps) {
  const { isRentHouse, actions } = page;
  const scrollToManagedRental = () => {
    const section = sections.tabs.find(({ name }) => name === MANAGED_RENTAL_TAB);
    if (section) scrollTo(scrollView, section.top + (ISIOS ? 20 : 0));
  };

  return (
    <SteadyScrollView ref={scrollView} sections={sections}>
      <HouseImageSwiper
        media={page.media}
        data={data}
        isRentHouse={isRentHouse}
        updateState={page.updateState}
        enterVideoList={actions.enterVideoList}
        enter3DVR={actions.enter3DVR}
        enterMsgChat={() => afterLogin(() => page.consults.enterMsgChat())}
        scrollTo={scrollToManagedRental}
      />
      {blocksOf(data, isRentHouse)
        .slice(0, isWhole ? undefined : 1)
        .map(({ name }, index) => {
          const block = <HouseBlock key={name} name={name} page={page} house={data} />;
          // Only a rent house has tabs that need the heights.
          if (!isRentHouse) return block;
          return (
            <View key={name} onLayout={({ nativeEvent }) => sections.measure(index, nativeEvent.layout.height)}>
              {block}
            </View>
          );
        })}
      {isWhole && <HouseFooter houseNo={data.houseNo} />}
    </SteadyScrollView>
  );
});

function scrollTo(scrollView: BodyProps['scrollView'], y: number): void {
  scrollView.current?.scrollTo({ y, animated: true });
}

function Placeholder() {
  return (
    <View style={styles.placeholder}>
      <DetailEmpty />
    </View>
  );
}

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
  placeholder: { flex: 1, paddingTop: 44, backgroundColor: CColor.CommonWhite },
});
