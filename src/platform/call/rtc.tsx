import type { StyleProp, ViewStyle } from 'react-native';
import * as native from 'react-native-webrtc';

export interface StreamViewProps {
  stream: MediaStream;
  /** The customer's own picture, which lies over the agent's. */
  isOwn?: boolean;
  isMirrored?: boolean;
  style: StyleProp<ViewStyle>;
}

// The library follows the standard interface, under types of its own.
export const createConnection = () => new native.RTCPeerConnection() as unknown as RTCPeerConnection;

export const openDevices = (wanted: MediaStreamConstraints) =>
  native.mediaDevices.getUserMedia(wanted as never) as unknown as Promise<MediaStream>;

export const streamOf = (track: MediaStreamTrack) => new native.MediaStream([track as never]) as unknown as MediaStream;

/** Stopping its tracks alone would keep the camera's capturer in memory. */
export function closeDevices(stream: MediaStream): void {
  for (const track of stream.getTracks()) track.stop();
  asNative(stream).release();
}

export function StreamView({ stream, isOwn, isMirrored, style }: StreamViewProps) {
  const url = asNative(stream).toURL();
  return <native.RTCView streamURL={url} objectFit="cover" mirror={isMirrored} zOrder={isOwn ? 1 : 0} style={style} />;
}

const asNative = (stream: MediaStream) => stream as unknown as native.MediaStream;
