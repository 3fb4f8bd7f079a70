import {
  AudioModule,
  AudioQuality,
  IOSOutputFormat,
  type RecordingOptions,
  requestRecordingPermissionsAsync,
} from 'expo-audio';
import { ISIOS } from './device';
import { soundMode } from './soundMode';

export interface Recording {
  /** Closes the microphone, also when it rejects. */
  stop(): Promise<{ path: string; seconds: number }>;
}

const PROGRESS_MS = 250;

/** AAC in an ADTS stream, which is what the agents' app plays. At this rate an iPhone writes no fewer bits. */
const FORMAT: RecordingOptions = {
  extension: '.aac',
  sampleRate: 44_100,
  numberOfChannels: 1,
  bitRate: ISIOS ? 32_000 : 16_000,
  android: { outputFormat: 'aac_adts', audioEncoder: 'aac' },
  ios: { outputFormat: IOSOutputFormat.MPEG4AAC, audioQuality: AudioQuality.MEDIUM },
  web: {},
};

export const recorder = {
  /** Whether the microphone may be used. On Android ask through `core/permission` first. */
  async prepare(): Promise<boolean> {
    return !ISIOS || (await requestRecordingPermissionsAsync()).granted;
  },

  async start(onProgress: (seconds: number) => void): Promise<Recording> {
    const tape = new AudioModule.AudioRecorder({ ...FORMAT, ...(ISIOS ? FORMAT.ios : FORMAT.android) });
    const release = () => {
      tape.release();
      return soundMode.record(false);
    };
    try {
      await soundMode.record(true);
      // Given the format again, it writes to a file of its own: the last one may still be uploading.
      await tape.prepareToRecordAsync(FORMAT);
      tape.record();
    } catch (error) {
      await release();
      throw error;
    }

    const secondsSoFar = () => tape.getStatus().durationMillis / 1000;
    const progress = setInterval(() => onProgress(secondsSoFar()), PROGRESS_MS);
    return {
      async stop() {
        clearInterval(progress);
        try {
          // After the stop the length reads 0.
          const seconds = secondsSoFar();
          await tape.stop();
          if (!tape.uri) throw new Error('The recording left no file');
          return { path: tape.uri, seconds };
        } finally {
          await release();
        }
      },
    };
  },
};
