/*
 * Lays out a listing's page from its model, which is made for the visit and shared by all the
 * parts below. Until the listing has come and the first delay has passed, the page has only its
 * frame, or a failure with a retry. The sections then appear together, each filling in as its own
 * record loads. The agent bar, the floating booking button and the sheets stand outside the
 * scrolled content.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { AgentQuestionPanel } from '#/ui/detail/agents/AgentQuestionPanel';
import { DetailAgentBar } from '#/ui/detail/agents/DetailAgentBar';
import { ReservationFloat } from '#/ui/detail/agents/ReservationFloat';
import { AppointmentModal } from '#/ui/detail/booking/AppointmentContent';
import { DetailPage } from '#/ui/detail/DetailPage';
import { HouseImageSwiper } from '#/ui/detail/media/HouseImageSwiper';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { LoadFailure } from '#/ui/page/states/LoadFailure';
import { ShareModal } from '#/ui/sheet/ShareSheet';
import { CColor } from '#/ui/style';
import { ListingFacts } from './ListingFacts';
import { MoreListings, SameEstate } from './OtherListings';
import { Introduction, Surroundings } from './QuestionBlocks';
import { ShopDetailsModel } from './ShopDetails.model';
import { shareTimeLine, shareWechat } from './shareListing';

/**
 * Shared by the grey frame and the swiper in it, so the content below does not jump when the
 * pictures come.
 */
const MEDIA_HEIGHT = 300;

type PageProps = { page: ShopDetailsModel };

export default observer(function ShopDetailsScreen(params: RouteParams['shopDetails']) {
  const page = useModel((visit) => new ShopDetailsModel(visit, params));
  // True only while the list glides on after a fling. The float gets it as startScroll and its
  // opposite as endScroll, so exactly one of the two is true at a time.
  const [isFlung, setIsFlung] = useState(false);
  // The bar further down needs an agent and a hidden keyboard; it goes while the visitor types and
  // comes back afterwards.
  const { listing, agent } = page;
  return (
    <DetailPage
      title="商业详情"
      placeholder={listing.failure && <LoadFailure failure={listing.failure} onRetry={listing.restart} />}
      buttons={<HeaderButton label="分享" icon="share-alt" color={CColor.CommonBlack} onPress={page.share} />}
      bar={page.showBotton && agent && <AgentBar page={page} />}
      hasField
      onMomentumScrollBegin={() => setIsFlung(true)}
      onMomentumScrollEnd={() => setIsFlung(false)}
      overlays={
        <>
          <ReservationFloat
            isShowRedEnvelope={agent?.guid}
            startScroll={isFlung}
            endScroll={!isFlung}
            callback={page.openBooking}
          />
          <Sheets page={page} />
        </>
      }
    >
      {page.start && listing.value && (
        <>
          <Media page={page} />
          <ListingFacts page={page} />
          <Introduction page={page} />
          <SameEstate page={page} />
          <Surroundings page={page} />
          <Agents page={page} />
          <MoreListings page={page} />
          <View style={styles.clearOfFloat} />
        </>
      )}
    </DetailPage>
  );
});

/**
 * The frame is drawn at once and keeps its height; the swiper waits for showSwpier, that is until
 * the pictures are settled. The urls of the tour and the video are read at the tap.
 */
const Media = observer(function Media({ page }: PageProps) {
  const { data, media, showSwpier } = page;
  return (
    <View style={styles.media}>
      {showSwpier && (
        <HouseImageSwiper
          media={media}
          data={data}
          height={MEDIA_HEIGHT}
          strip={null}
          enterVR={() => push('myWebView', { url: data.vrUrl })}
          enterVideoList={() => push('videoPlayScreen', { videoUrl: data.videoUrl })}
        />
      )}
    </View>
  );
});

const Agents = observer(function Agents({ page }: PageProps) {
  const { list } = page.consults.agents;
  // Nothing is drawn before agents have come, nor when there are none.
  if (list.length === 0) return null;
  return (
    <AgentQuestionPanel
      houseInfo={page.data}
      agent={page.agent}
      agents={list}
      right
      rightTitle="查看更多"
      onSubmitRight={() =>
        push('recommendAgent', { type: page.tradeType, agentData: list, cardFor: page.consults.cardFor })
      }
      canRequest
    />
  );
});

/**
 * An observer of its own, so a change in the listing's data redraws the bar without drawing the
 * whole screen again. It passes on cardFor rather than a finished card, so a card is made from the
 * listing as it is when needed.
 */
const AgentBar = observer(function AgentBar({ page }: PageProps) {
  return (
    <DetailAgentBar
      agent={page.agent}
      tradeType={page.tradeType}
      houseGuid={page.guid}
      estateGuid={page.data.estateGuid}
      houseInfo={page.data}
      cardFor={page.consults.cardFor}
    />
  );
});

/**
 * Both sheets stay mounted and differ only in `show`, which compares the one `sheet` field of the
 * model; closeSheet therefore serves both. The share handlers are wrapped because they are plain
 * functions that take the page.
 */
const Sheets = observer(function Sheets({ page }: PageProps) {
  return (
    <>
      <AppointmentModal
        show={page.sheet === 'booking'}
        agent={page.agent}
        house={page.data}
        onClose={page.closeSheet}
        onBook={page.book}
      />
      <ShareModal
        show={page.sheet === 'share'}
        about={page.data}
        shareWechat={() => shareWechat(page)}
        shareTimeLine={() => shareTimeLine(page)}
        closeModal={page.closeSheet}
      />
    </>
  );
});

/**
 * The empty space at the end lets the last rows scroll clear of the floating button.
 */
const styles = StyleSheet.create({
  media: { height: MEDIA_HEIGHT, marginBottom: 10, backgroundColor: CColor.CommonGray },
  clearOfFloat: { height: 90 },
});
