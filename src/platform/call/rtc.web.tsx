/*
 * Offers the browser's own WebRTC objects through the same functions as on the phone, and draws a
 * stream in a video element.
 */
import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import type { StreamViewProps } from './rtc';

export const createConnection = () => new RTCPeerConnection();

export const openDevices = (wanted: MediaStreamConstraints) => navigator.mediaDevices.getUserMedia(wanted);

export const streamOf = (track: MediaStreamTrack) => new MediaStream([track]);

export function closeDevices(stream: MediaStream): void {
  for (const track of stream.getTracks()) track.stop();
}

export function StreamView({ stream, isOwn, isMirrored, style }: StreamViewProps) {
  const video = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    // A stream is an object, not an address, so it is set on the element itself after rendering.
    if (video.current) video.current.srcObject = stream;
  }, [stream]);

  // Browsers let a muted video start without a touch. A horizontal scale of -1 mirrors it.
  return (
    <View style={style}>
      <video
        ref={video}
        aria-label={isOwn ? '我的画面' : '对方画面'}
        autoPlay
        muted
        playsInline
        style={{ width: '100%', height: '100%', objectFit: 'cover', scale: isMirrored ? '-1 1' : undefined }}
      />
    </View>
  );
}
