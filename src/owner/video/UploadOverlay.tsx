/*
 * Shows the percentage of a running upload inside a ring, in a modal over the screen. The overlay
 * reads percent from the VideoUpload it is given and, as an observer, renders again when it
 * changes, so no caller has to open or close it.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { BottomModal } from '#/ui/sheet/BottomModal';
import { CColor, CFlex } from '#/ui/style';
import { CountdownRing, useRunningValue } from './CountdownRing';
import type { VideoUpload } from './VideoUpload';

const INK = '#492499';

/** Covers the screen while a video is being uploaded. It cannot be closed. */
export const UploadOverlay = observer(function UploadOverlay({ upload: { percent } }: { upload: VideoUpload }) {
  // The check is against undefined because 0 already means a running upload; the ring's fallback
  // to 0 covers renders without one.
  return (
    <BottomModal
      label="视频上传中"
      show={percent !== undefined}
      style={styles.box}
      positionStyle={CFlex.cc}
      renderContent={<Ring percent={percent ?? 0} />}
    />
  );
});

function Ring({ percent }: { percent: number }) {
  const progress = useRunningValue(100, 100);
  return (
    <CountdownRing
      progress={progress}
      strokeWidth={10}
      radius={200}
      circleStroke={INK}
      circleFill={CColor.CommonWhite}
      selfValue={`${percent}%`}
      textStyle={styles.text}
    />
  );
}

const styles = StyleSheet.create({
  box: { padding: 20, borderRadius: 16, backgroundColor: CColor.PalePurple },
  text: { color: INK },
});
