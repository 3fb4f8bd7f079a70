/*
 * Draws the recording screen and leaves the decisions to VideoRecordModel. The model's uri picks
 * one of two faces: the viewfinder without a clip, or the looping replay with upload, save and
 * retake under it. Because the faces replace each other, a finished clip unmounts the camera and a
 * retake mounts it again. The back button and the upload overlay stand outside that choice and so
 * are present in both.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Camera, HAS_TORCH } from '#/platform/camera';
import { showFail } from '#/platform/dialogs';
import { Video, type VideoHandle } from '#/platform/video';
import { Icon, type IconName } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { useIsWatched } from '#/ui/useIsWatched';
import { RoundBack } from '../parts/RoundBack';
import { CountdownRing, useRunningValue } from './CountdownRing';
import { UploadOverlay } from './UploadOverlay';
import { COUNTDOWN_SECONDS, VideoRecordModel } from './VideoRecord.model';

export default observer(function VideoRecordScreen(params: RouteParams['videoRecord']) {
  const page = useModel((visit) => new VideoRecordModel(visit, params));
  return (
    <View style={styles.page}>
      {page.uri ? (
        <>
          <Replay uri={page.uri} />
          <View style={styles.controls}>
            <Choice icon="cloud-upload" text=" 上传 " onPress={page.send} />
            <Choice icon="download" text=" 保存本地 " onPress={page.save} />
            <Choice icon="reload" text=" 重拍 " onPress={page.retake} />
          </View>
        </>
      ) : (
        <Viewfinder page={page} />
      )}
      <SafeBottom />
      <RoundBack />
      <UploadOverlay upload={page.upload} />
    </View>
  );
});

/**
 * The camera's ref goes straight to page.attach: React passes the handle on mount and null on
 * unmount, so the record button does nothing while there is no camera. A new arrow function in
 * that place would detach and attach the handle at every render. The light and facing labels name
 * what a press will do: with facing 'back' the button reads 前置, the front camera.
 */
const Viewfinder = observer(function Viewfinder({ page }: { page: VideoRecordModel }) {
  // Handed to Camera for a refusal, since mayOpenCamera becomes true whatever the answer to the
  // permission question was.
  const refused = <Text style={styles.refused}>无法使用相机，请在设置中开启相机权限</Text>;
  return (
    <>
      {page.mayOpenCamera && (
        <Camera ref={page.attach} facing={page.facing} torch={page.isFlashOn} whenRefused={refused} />
      )}
      <View style={styles.controls}>
        <View style={styles.control}>
          {HAS_TORCH && (
            <Tap onPress={page.toggleFlash} style={styles.torch}>
              <Text style={styles.torchText}>{page.isFlashOn ? '关灯' : '开灯'}</Text>
            </Tap>
          )}
        </View>
        <Tap label={page.isRecording ? '停止拍摄' : '开始拍摄'} onPress={page.toggleRecording} style={styles.control}>
          {page.isRecording ? (
            <Countdown />
          ) : (
            <Picture source={`${IMAGE_ICON_URL}/erp_icon_start.png`} style={styles.start} />
          )}
        </Tap>
        <Tap onPress={page.toggleFacing} style={styles.control}>
          <Picture source={`${IMAGE_ICON_URL}/erp_icon_toggle.png`} style={styles.toggle} />
          <Text style={styles.label}>{page.facing === 'back' ? '前置' : '后置'}</Text>
        </Tap>
      </View>
    </>
  );
});

function Countdown() {
  // Countdown is mounted only while isRecording holds, so each recording starts with fresh hook
  // state. The model derives its time limit from the same constant, so a change moves the ring and
  // the limit together.
  const progress = useRunningValue(1, COUNTDOWN_SECONDS);
  return (
    <CountdownRing
      progress={progress}
      durationTime={COUNTDOWN_SECONDS}
      size={62}
      strokeWidth={4}
      circleStroke="rgba(255,255,255,0.35)"
      circleFill={CColor.CommonWhite}
      fill={CColor.CommonRed}
      textStyle={styles.seconds}
    />
  );
}

/**
 * Loops by asking the player to replay at each end, and pauses while useIsWatched gives false.
 */
const Replay = observer(function Replay({ uri }: { uri: string }) {
  const player = useRef<VideoHandle>(null);
  const isWatched = useIsWatched();
  return (
    <Video
      ref={player}
      address={uri}
      paused={!isWatched}
      fit="cover"
      onLoaded={() => undefined}
      onEnd={() => player.current?.replay()}
      onError={() => showFail('视频无法播放')}
    />
  );
});

/**
 * onPress may return anything, so the model's async methods can be passed as they are.
 */
function Choice({ icon, text, onPress }: { icon: IconName; text: string; onPress: () => unknown }) {
  return (
    <Tap onPress={onPress} style={styles.control}>
      <View style={styles.disc}>
        <Icon name={icon} size={24} color={CColor.CommonPurple} />
      </View>
      <Text style={styles.label}>{text}</Text>
    </Tap>
  );
}

/**
 * The start picture and the countdown ring are both 62 wide inside a fixed 90 by 90 control, so
 * the middle button keeps its place and size when one replaces the other.
 */
const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'flex-end', backgroundColor: CColor.CommonDarkBlack },
  refused: {
    position: 'absolute',
    top: '40%',
    left: 30,
    right: 30,
    fontSize: 15,
    textAlign: 'center',
    color: CColor.CommonWhite,
  },
  controls: { ...CFlex.row, ...CFlex.sac, height: 140, backgroundColor: 'rgba(0,0,0,0.3)' },
  control: { ...CFlex.cc, width: 90, height: 90, gap: 6 },
  torch: { ...CFlex.cc, width: 48, height: 48, borderRadius: 24, backgroundColor: CColor.CommonWhite },
  torchText: { fontSize: 13, color: CColor.CommonBlack },
  start: { width: 62, height: 62 },
  seconds: { fontSize: 14 },
  toggle: { width: 30, height: 30 },
  disc: { ...CFlex.cc, width: 56, height: 56, borderRadius: 28, backgroundColor: CColor.CommonWhite },
  label: { fontSize: 13, color: CColor.CommonWhite },
});
