import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { log } from '#/core/log';
import { Constants } from '#/core/settings/Constants';
import { Video, type VideoHandle, type VideoProps } from '#/platform/video';
import { Picture } from '#/ui/Picture';
import { useIsWatched } from '#/ui/useIsWatched';
import { RetryPill } from '../overVideo';
import type { Playback } from './Playback';

/** A video that has been paged away goes back to its beginning after so long. */
const OUT_OF_SIGHT_MS = 400;

interface Props {
  address: string | undefined;
  /** Shown until the first frame. */
  poster?: string;
  fit: VideoProps['fit'];
  /** Without one the video is only loaded, and waits at its beginning. */
  playback?: Playback;
  onEnd: () => void;
  /** What takes the taps on the picture. */
  children?: ReactNode;
}

/** A video that fills its parent. It stands still behind another screen, in the background and during a call. */
export const Film = observer(function Film({ address, poster, fit, playback, onEnd, children }: Props) {
  const player = useRef<VideoHandle>(null);
  const [duration, setDuration] = useState<number>();
  const [hasFailed, setHasFailed] = useState(false);
  const isWatched = useIsWatched();

  // On a phone, a player that has been released throws when it is told to seek.
  useEffect(() => {
    playback?.attach(player.current, duration ?? 0);
    return () => playback?.attach(null, 0);
  }, [playback, duration, hasFailed]);
  useEffect(() => {
    if (playback) return;
    const timer = setTimeout(() => player.current?.seek(0), OUT_OF_SIGHT_MS);
    return () => clearTimeout(timer);
  }, [playback]);

  function fail(message: string | undefined) {
    log.info('视频播放失败', message);
    setHasFailed(true);
    setDuration(undefined);
  }

  return (
    <View style={styles.frame}>
      {!!address && !hasFailed && (
        <Video
          ref={player}
          address={address}
          fit={fit}
          paused={!playback || playback.isPaused || !isWatched}
          onLoaded={setDuration}
          onPosition={playback?.reach}
          onEnd={playback && onEnd}
          onWaiting={() => log.debug(duration === undefined ? '视频开始加载' : '视频缓冲中...')}
          onError={fail}
          onRefused={playback?.pause}
        />
      )}
      {duration === undefined && (
        <Picture source={poster} fallback={Constants.LIVE_VIDEO_COVER} photo={false} fit={fit} style={styles.frame} />
      )}
      {children}
      {hasFailed && <RetryPill text="视频播放失败，点击重试" onPress={() => setHasFailed(false)} />}
    </View>
  );
});

const styles = StyleSheet.create({
  frame: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
});
