import { type CSSProperties, useEffectEvent, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import type { VideoHandle, VideoProps } from './video';

/** The browser's own element. Expo's neither tells when playing is refused nor ever stops its position timer. */
export function Video({ address, paused, fit, ref, ...on }: VideoProps) {
  const element = useRef<HTMLVideoElement>(null);
  const onRefused = useEffectEvent(() => on.onRefused?.());

  useLayoutEffect(() => {
    const video = element.current;
    if (!video) return;
    video.src = address;
    // Otherwise the decoder and its buffers stay until the element is collected.
    return () => {
      video.removeAttribute('src');
      video.load();
    };
  }, [address]);

  // Before the paint, so that the player starts up while the page is still being drawn.
  useLayoutEffect(() => {
    if (paused) element.current?.pause();
    else element.current?.play().catch(({ name }) => name === 'NotAllowedError' && onRefused());
  }, [address, paused]);

  useImperativeHandle(ref, () => handleOf(element), []);

  return (
    // biome-ignore lint/a11y/useMediaCaption: the brokerage's videos come without captions
    <video
      ref={element}
      playsInline
      disablePictureInPicture
      preload="auto"
      onLoadStart={() => on.onWaiting?.()}
      onWaiting={() => on.onWaiting?.()}
      onLoadedData={({ currentTarget }) => on.onLoaded(currentTarget.duration)}
      onTimeUpdate={({ currentTarget }) => on.onPosition?.(currentTarget.currentTime)}
      onEnded={() => on.onEnd?.()}
      onError={({ currentTarget }) => on.onError(currentTarget.error?.message)}
      style={{ ...FILL_PARENT, objectFit: fit }}
    />
  );
}

function handleOf(element: { current: HTMLVideoElement | null }): VideoHandle {
  function seek(seconds: number) {
    if (element.current) element.current.currentTime = seconds;
  }
  return {
    seek,
    replay() {
      seek(0);
      // It rejects when a pause overtakes it.
      element.current?.play().catch(() => {});
    },
  };
}

const FILL_PARENT: CSSProperties = {
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  pointerEvents: 'none',
};
