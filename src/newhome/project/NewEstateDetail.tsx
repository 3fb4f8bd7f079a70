/*
 * Lays out the project page from the state of one NewEstateDetailModel, which useModel ties to the
 * screen's visit. A SectionTabs object follows the scrolling and is shared by the page, the
 * sections and both places of the tab bar. The pictures, the info card and the sections appear
 * once the project is loaded; a failed load shows a retry instead. The sharing sheets lie over the
 * page and follow the model's shares, whose single sheet value decides which of them is open.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { push } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { iosWechat } from '#/platform/device';
import { appPictures } from '#/ui/appPictures';
import { DetailAgentBar } from '#/ui/detail/agents/DetailAgentBar';
import { DetailPage, DetailSection } from '#/ui/detail/DetailPage';
import { DisclaimTip } from '#/ui/detail/DisclaimTip';
import { HouseImageSwiper, SWIPER_HEIGHT } from '#/ui/detail/media/HouseImageSwiper';
import { PROJECT_PAGE } from '#/ui/detail/media/priceHeader';
import { ChatButton, CompareButton, FollowButton, ShareButton } from '#/ui/detail/sections/HeaderButtons';
import { type PlacedTab, SectionTabs } from '#/ui/detail/sections/SectionTabs';
import { RedEnvelopeActivity } from '#/ui/detail/share/RedEnvelopeActivity';
import { Picture } from '#/ui/Picture';
import { LoadFailure } from '#/ui/page/states/LoadFailure';
import { BottomModal } from '#/ui/sheet/BottomModal';
import { ShareModal } from '#/ui/sheet/ShareSheet';
import { CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import type { ProjectBlockProps } from './blocks/blockProps';
import { EstateInfo } from './blocks/EstateInfo';
import { HouseTypes } from './blocks/HouseTypes';
import { Agents, Buildings, GuessYouLike, News, Surroundings } from './blocks/lowerBlocks';
import { NewEstateDetailModel } from './NewEstateDetail.model';
import type { ProjectShares } from './ProjectShares';
import { ProjectTabBar } from './ProjectTabBar';

/**
 * Serves both as a key of the labels and as the image type at which the voice tour is offered, so
 * the two stay in step.
 */
const VR = 3;
const MEDIA_LABELS = { 2: '效果图', [VR]: 'VR样板间', 4: '视频讲房' };
/**
 * Where the first section is taken to begin. SectionTabs and highlight() must use the same value.
 */
const FIRST_TOP = 500;
const TAB_ROW_HEIGHT = 40;

/**
 * The order is that of the page, and the place in this list is the index by which a section is
 * known to SectionTabs. The house types must stay first, as their block carries the row of tabs
 * that the first offset allows for. An entry without a tab is a section that gets no label.
 */
const SECTIONS = [
  { tab: '户型', Block: HouseTypes },
  { Block: News },
  { tab: '周边', Block: Surroundings },
  { tab: '详情', Block: Buildings },
  { tab: '评价', Block: Agents },
  { tab: '推荐', Block: GuessYouLike },
];

export default observer(function NewEstateDetail(params: RouteParams['newEstateDetail']) {
  const page = useModel((visit) => new NewEstateDetailModel(visit, params));
  const { top } = useSafeAreaInsets();
  // The first section begins with the row of tabs. The others have none, and must stop so much earlier.
  const places = SECTIONS.map(({ tab }, index) => ({ tab, extra: index === 0 ? -TAB_ROW_HEIGHT - top : 0 }));
  // The initializer runs once, so the scroll state survives renders and keeps the places of the
  // first one. With a top inset of 44 the first section's extra is -40 - 44 = -84, and the others'
  // is 0.
  const [sections] = useState(
    () => new SectionTabs(() => places, { firstTop: FIRST_TOP, solidAt: SWIPER_HEIGHT, highlight }),
  );
  const { consult, follow, shares } = page;
  const { value: project, failure } = page.project;

  // The header gets no tab bar while the page is above the sections, since the one inside the
  // first block is then in view. When the visitor came with an appointed agent, the agents' block
  // is left out but its DetailSection stays, so that the indexes of the sections don't shift.
  return (
    <DetailPage
      sections={sections}
      tabBar={sections.isAboveSections ? null : <ProjectTabBar sections={sections} />}
      placeholder={failure && <LoadFailure failure={failure} onRetry={page.project.restart} />}
      buttons={
        <>
          <CompareButton hasDot onPress={page.compare} />
          <FollowButton what="楼盘" isFollowed={follow.isFollowed} onPress={follow.toggle} />
          {!!page.agent?.guid && <ChatButton onPress={page.chat} />}
          {iosWechat && <ShareButton isRewarded={shares.isRewarded} onPress={shares.offer} />}
        </>
      }
      bar={page.agent && <DetailAgentBar {...consult.barProps} />}
      overlays={<Shares shares={shares} />}
    >
      {project && (
        <>
          <Media page={page} project={project} offersVoiceTour={!sections.showTopHeader} />
          <EstateInfo page={page} project={project} />
          {SECTIONS.map(({ Block }, index) => (
            <DetailSection key={index} of={sections} index={index}>
              {!(Block === Agents && params.appointAgent) && (
                <Block page={page} project={project} sections={sections} />
              )}
            </DetailSection>
          ))}
          <DisclaimTip />
        </>
      )}
    </DetailPage>
  );
});

function highlight(tabs: readonly PlacedTab[], offset: number): number {
  // Anything above the first section counts as the first tab.
  if (offset < FIRST_TOP) return 0;
  // Both comparisons are strict, so an offset exactly on a top matches no tab and gives -1. With
  // tops at 500 and 900, an offset of 700 gives 0, 900 gives -1 and 902 gives 1. The last tab has
  // no successor and reaches to Infinity.
  return tabs.findIndex(({ top }, place) => top < offset && offset < (tabs[place + 1]?.top ?? Infinity));
}

/** Keeps its height also without media: the sections count on it. */
const Media = observer(function Media({
  page,
  project,
  offersVoiceTour,
}: ProjectBlockProps & { offersVoiceTour: boolean }) {
  const { guid, vrUrl, videoUrl } = project;
  // The swiper waits for hasMedia, while the grey box stands from the start. The voice tour is
  // offered only on the VR slide and while the top header is hidden.
  return (
    <View style={styles.media}>
      {page.hasMedia && (
        <HouseImageSwiper
          media={page.media}
          data={{ guid, vrUrl }}
          houseType={PROJECT_PAGE}
          tagMap={MEDIA_LABELS}
          strip={null}
          enterVideoList={() => push('videoPlayScreen', { videoUrl, screenType: 0 })}
        />
      )}
      {offersVoiceTour && page.media.imageType === VR && (
        <Tap label="VR语音带看" hitSlop={7} onPress={page.tourByVoice} style={styles.voiceTour}>
          <Picture source={appPictures['vr_img.png']} style={styles.voiceTourPicture} />
        </Tap>
      )}
    </View>
  );
});

const Shares = observer(function Shares({ shares }: { shares: ProjectShares }) {
  // Names the sheet it closes, so a late call can't close another one that has opened since.
  const closeEnvelope = () => shares.close('redEnvelope');
  // The floating button gives way while the envelope dialog is open and returns when that is
  // closed. As one value holds the open sheet, the share sheet and the envelope can't show
  // together.
  return (
    <>
      {shares.isRewarded && !shares.offersEnvelope && (
        <Tap label="分享到朋友圈领红包" onPress={shares.shareTimeLine} style={styles.envelope}>
          <Picture source={`${IMAGE_ICON_URL}/app_icon_share.png`} style={StyleSheet.absoluteFill} />
        </Tap>
      )}
      <ShareModal
        show={shares.sheet === 'share'}
        about={shares.about}
        shareWechat={shares.shareWechat}
        shareTimeLine={shares.shareTimeLine}
        closeModal={() => shares.close('share')}
      />
      <BottomModal
        show={shares.offersEnvelope}
        label="分享领红包"
        style={CFlex.cc}
        positionStyle={CFlex.cc}
        onEscape={closeEnvelope}
        renderContent={
          <RedEnvelopeActivity
            shareAwardPrice={shares.reward}
            updateState={closeEnvelope}
            shareTimeLine={shares.shareTimeLine}
          />
        }
      />
    </>
  );
});

/**
 * The media box has the same height as the solidAt given to SectionTabs, so the two must change
 * together.
 */
const styles = StyleSheet.create({
  media: { height: SWIPER_HEIGHT, backgroundColor: '#E4E5EC' },
  voiceTour: { position: 'absolute', top: 100, right: 6 },
  voiceTourPicture: { width: 92, height: 30 },
  envelope: { position: 'absolute', right: 5, bottom: 130, width: 60, height: 60 },
});
