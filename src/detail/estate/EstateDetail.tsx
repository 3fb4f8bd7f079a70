import { observer } from 'mobx-react-lite';
import { type ReactNode, useRef, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { DetailAgentBar } from '#/ui/detail/agents/DetailAgentBar';
import { HouseImageSwiper, SWIPER_HEIGHT } from '#/ui/detail/media/HouseImageSwiper';
import { ESTATE_PAGE } from '#/ui/detail/media/priceHeader';
import { FloatingButton, FloatingHeader } from '#/ui/detail/sections/FloatingHeader';
import { SectionTabBar } from '#/ui/detail/sections/SectionTabBar';
import { type Section, SectionTabs } from '#/ui/detail/sections/SectionTabs';
import { SteadyScrollView } from '#/ui/detail/sections/SteadyScrollView';
import { RenderLoading } from '#/ui/page/Loading';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { ShareModal } from '#/ui/sheet/ShareSheet';
import { CColor } from '#/ui/style';
import { BestAgents } from './blocks/BestAgents';
import { EstateFacts } from './blocks/EstateFacts';
import { EstateHouses } from './blocks/EstateHouses';
import { EstatePrice } from './blocks/EstatePrice';
import { Related } from './blocks/Related';
import { Surroundings } from './blocks/Surroundings';
import { EstateDetailModel } from './EstateDetail.model';

const SECTIONS: Section[] = [
  { tab: '概况', extra: 30 },
  { tab: '房源' },
  { tab: '周边' },
  { tab: '服务' },
  { tab: '推荐' },
];

export default observer(function EstateDetailScreen(params: RouteParams['estateDetail']) {
  const page = useModel((visit) => new EstateDetailModel(visit, params));
  const [sections] = useState(() => new SectionTabs(() => SECTIONS, { firstTop: SWIPER_HEIGHT }));
  const scrollView = useRef<ScrollView>(null);
  const { data: estate, agent } = page;
  if (!estate) return <RenderLoading />;

  const section = (index: number, block: ReactNode) => (
    <View onLayout={({ nativeEvent }) => sections.measure(index, nativeEvent.layout.height)}>{block}</View>
  );
  return (
    <View style={styles.page}>
      <SteadyScrollView ref={scrollView} sections={sections}>
        <HouseImageSwiper media={page.media} data={estate} houseType={ESTATE_PAGE} enterVR={page.enterVR} />
        {section(0, <EstateFacts page={page} estate={estate} />)}
        <EstatePrice estate={estate} />
        {section(1, <EstateHouses page={page} estate={estate} />)}
        {section(2, <Surroundings estate={estate} onAsk={agent?.guid ? page.ask : undefined} />)}
        {section(3, <BestAgents agents={page.recommendAgents} />)}
        {section(4, <Related related={page.related} />)}
        {agent?.guid ? <View style={styles.spacer} /> : <SafeBottom />}
      </SteadyScrollView>
      {!!agent?.guid && <DetailAgentBar appointAgent={agent} />}
      <Header page={page} sections={sections}>
        <SectionTabBar sections={sections} scrollPageTo={(y) => scrollView.current?.scrollTo({ y, animated: true })} />
      </Header>
      <ShareModal
        show={page.showShare}
        showShareTimeLine={false}
        shareWechat={page.shareWechat}
        closeModal={() => page.setShowShare(false)}
      />
    </View>
  );
});

interface HeaderProps {
  page: EstateDetailModel;
  sections: SectionTabs;
  children: ReactNode;
}

const Header = observer(function Header({ page, sections: { showTopHeader }, children }: HeaderProps) {
  return (
    <FloatingHeader isSolid={showTopHeader} onBack={page.goBack} below={children}>
      <FloatingButton
        label="分享"
        picture={`${IMAGE_ICON_URL}/app_icon_share_${showTopHeader ? 'black_1' : 'white'}.png`}
        onPress={() => page.setShowShare(true)}
      />
    </FloatingHeader>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CColor.CommonBackground },
  spacer: { height: 90 },
});
