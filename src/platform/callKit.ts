/*
 * Gathers the native call modules of this build into one object, beside their events and the
 * switch to the earpiece.
 */
import { setAudioModeAsync } from 'expo-audio';
import { requireNativeComponent } from 'react-native';
import type { CallKit, VideoEngine, VideoViewProps, VoiceEngine } from './callEngine';
import { nativeModule, onNativeEvent } from './nativeModule';
import { systemLog } from './systemLog';

/**
 * Kept apart because VideoView depends on it: the native view is requested only where the module
 * exists.
 */
const video = nativeModule<VideoEngine>('CVVideo');

/** The app's own native engines, as far as this build holds them. */
export const callKit: CallKit = {
  voice: nativeModule<VoiceEngine>('Corvel'),
  video,
  VideoView: video && requireNativeComponent<VideoViewProps>('CVVideo'),
  listen: onNativeEvent,
  routeThroughEarpiece(shouldRouteThroughEarpiece) {
    // Nobody waits for the routing, so a failure is only logged.
    setAudioModeAsync({ shouldRouteThroughEarpiece }).catch((error) =>
      systemLog.warn('The sound could not be routed', error),
    );
  },
};
