import { getThumbnailAsync } from 'expo-video-thumbnails';

export interface FrameOptions {
  /** Milliseconds into the video. */
  timeStamp: number;
  /** A wish: the phones always write JPEG. */
  format: 'png' | 'jpeg';
}

export const videoFrame = {
  /** Writes one frame of a video into a file. */
  async take(address: string, { timeStamp }: FrameOptions): Promise<{ path?: string }> {
    return { path: (await getThumbnailAsync(address, { time: timeStamp })).uri };
  },
};
