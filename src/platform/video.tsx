import { useEventListener } from 'expo';
import { useVideoPlayer, VideoView } from 'expo-video';
import { type Ref, useEffect, useImperativeHandle } from 'react';
import { StyleSheet } from 'react-native';
import { legalAddress } from './legalAddress';

export interface VideoHandle {
  seek(seconds: number): void;
  /** Plays from the beginning, also after the end. */
  replay(): void;
}

export interface VideoProps {
  address: string;
  paused: boolean;
  fit: 'contain' | 'cover' | 'fill';
  /** It waits for data: at first, or in the middle. */
  onWaiting?(): void;
  /** There is a picture to show. Can be told more than once. */
  onLoaded(duration: number): void;
  /** Four times a second while it plays. */
  onPosition?(seconds: number): void;
  onEnd?(): void;
  onError(message: string | undefined): void;
  /** A browser plays no sound before the first tap on its page. */
  onRefused?(): void;
  ref?: Ref<VideoHandle>;
}

/** A video that fills its parent, without controls. A paused one loads all the same. */
export function Video({ address, paused, fit, ref, ...on }: VideoProps) {
  const player = useVideoPlayer(legalAddress(address));

  useEffect(() => {
    player.timeUpdateEventInterval = paused ? 0 : 0.25;
    if (paused) player.pause();
    else player.play();
  }, [player, paused]);

  useImperativeHandle(
    ref,
    () => ({
      seek(seconds) {
        player.currentTime = seconds;
      },
      replay() {
        player.currentTime = 0;
        player.play();
      },
    }),
    [player],
  );

  useEventListener(player, 'statusChange', ({ status, error }) => {
    if (status === 'loading') on.onWaiting?.();
    if (status === 'readyToPlay') on.onLoaded(player.duration);
    if (status === 'error') on.onError(error?.message);
  });
  useEventListener(player, 'timeUpdate', ({ currentTime }) => on.onPosition?.(currentTime));
  useEventListener(player, 'playToEnd', () => on.onEnd?.());

  return (
    <VideoView
      player={player}
      contentFit={fit}
      nativeControls={false}
      // Android's default surface neither moves with its page nor keeps to its frame.
      surfaceType="textureView"
      style={StyleSheet.absoluteFill}
    />
  );
}
