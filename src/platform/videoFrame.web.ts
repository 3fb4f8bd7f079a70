/*
 * Loads the video into an element outside the page, seeks, and draws the picture on a canvas. The
 * path is an object URL, which keeps its blob in memory until it is revoked or the page goes.
 */
import type { videoFrame as phoneFrame } from './videoFrame';

export const videoFrame: typeof phoneFrame = {
  /** Fails for a video whose host does not let other pages read it. */
  async take(address, { timeStamp, format }) {
    const video = Object.assign(document.createElement('video'), { crossOrigin: 'anonymous', muted: true });
    await new Promise((resolve, reject) => {
      video.onloadedmetadata = () => {
        // Seeking waits for the metadata and counts in seconds: 1500 ms becomes 1.5.
        video.currentTime = timeStamp / 1000;
      };
      video.onseeked = resolve;
      video.onerror = () => reject(new Error(`Could not load ${address}`));
      video.src = address;
    });

    const size = { width: video.videoWidth, height: video.videoHeight };
    const canvas = Object.assign(document.createElement('canvas'), size);
    canvas.getContext('2d')?.drawImage(video, 0, 0);
    const frame = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, `image/${format}`));
    return { path: frame ? URL.createObjectURL(frame) : undefined };
  },
};
