/*
 * Draws the feed screen from one VideoListModel, which the screen makes and hands down to its
 * parts. Gestures and presses go straight to methods of the model, and the observer wrappers
 * redraw the parts that read what has changed. The methods are passed bare, without their object,
 * so they must stay bound to their model.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { HouseVideo } from '#/core/records/video';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { CHOSEN_CITY } from '#/services/place';
import { ShareModal } from '#/ui/sheet/ShareSheet';
import { Controls, LightStatusBar, NIGHT, PauseLayer, RetryPill, TopBar, TopTabs, Waiting } from '../overVideo';
import { Pager } from '../pager/Pager';
import { Film } from '../player/Film';
import { BottomBar } from './controls/BottomBar';
import { Entries } from './controls/Entries';
import { HouseControls } from './controls/HouseControls';
import { FEED_TABS } from './FeedVideos';
import { CommentsPanel } from './panels/CommentsPanel';
import { RecommendedPanel } from './panels/RecommendedPanel';
import { VideoListModel } from './VideoList.model';

type Props = { feed: VideoListModel };

export default observer(function VideoListScreen(params: RouteParams['videoList']) {
  const feed = useModel((visit) => new VideoListModel(visit, params));
  const { paging, videos, currentType } = feed.list;
  const hasStarted = paging.isLoaded;
  // Until the first load is done there are no tabs and Waiting has no picture; a loaded but empty
  // list shows the cover picture and keeps the tabs. The retry pill needs an empty stage besides
  // the failure, so a later page that fails does not put it over the films.
  const hasVideos = hasStarted && videos.length > 0;
  return (
    <View style={styles.page}>
      <LightStatusBar />
      <View style={styles.stage}>
        {hasVideos ? (
          <Videos feed={feed} />
        ) : (
          <Waiting picture={hasStarted ? Constants.LIVE_VIDEO_COVER : undefined} isOver={!paging.isLoading} />
        )}
        {!hasVideos && paging.hasFailed && <RetryPill onPress={paging.refresh} />}
      </View>
      {hasVideos && <BottomBar feed={feed} />}
      <Controls>
        <TopBar>{hasStarted && <TopTabs tabs={FEED_TABS} current={currentType} onChoose={feed.handleTab} />}</TopBar>
        {hasStarted && <Entries actions={feed.actions} />}
      </Controls>
      <RecommendedPanel feed={feed} />
      <CommentsPanel comments={feed.comments} />
      <Sharing feed={feed} />
    </View>
  );
});

const Videos = observer(function Videos({ feed }: Props) {
  // Pages are keyed by guid, because a house put in front shifts the places: the current film may
  // move from place 1 to 2 and must stay the same page.
  return (
    <Pager
      items={feed.list.videos}
      keyOf={({ guid }) => guid}
      current={feed.current}
      isLocked={feed.hasOpenPanel}
      onTurn={feed.turnTo}
      onPastEnd={feed.onPastEnd}
      onSideways={feed.stepTab}
      renderPage={(house, isCurrent) => <VideoPage feed={feed} house={house} isCurrent={isCurrent} />}
    >
      <HouseControls feed={feed} />
    </Pager>
  );
});

const VideoPage = observer(function VideoPage({
  feed,
  house,
  isCurrent,
}: Props & { house: HouseVideo; isCurrent: boolean }) {
  // The pages share one Playback, but only the current film is given it, so that its neighbours
  // are not steered by it.
  const { playback } = feed;
  return (
    <Film
      address={house.videoUrl}
      poster={house.videoImageUrl}
      fit="cover"
      playback={isCurrent ? playback : undefined}
      onEnd={feed.onEnd}
    >
      <PauseLayer isPaused={playback.isPaused} onPress={playback.toggle} />
    </Film>
  );
});

const Sharing = observer(function Sharing({ feed }: Props) {
  // The sheet is drawn even while there is no current house, and then takes the chosen city as its
  // subject.
  const { showShare, shareWechat, shareTimeLine, closeShare } = feed.actions;
  return (
    <ShareModal
      about={feed.shareHouse ?? CHOSEN_CITY}
      show={showShare}
      shareWechat={shareWechat}
      shareTimeLine={shareTimeLine}
      closeModal={closeShare}
    />
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: NIGHT },
  stage: { flex: 1 },
});
