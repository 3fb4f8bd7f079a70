import type { Page } from '@playwright/test';

/** Everything that the page has opened. */
declare const opened: { tracks: MediaStreamTrack[]; connections: RTCPeerConnection[] };

/** Call before the app starts. */
export async function watchMedia(page: Page): Promise<void> {
  await page.addInitScript(() => {
    Object.assign(globalThis, { opened: { tracks: [], connections: [] } });
    if (!navigator.mediaDevices) return;
    const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
    navigator.mediaDevices.getUserMedia = async (wanted) => {
      const stream = await open(wanted);
      opened.tracks.push(...stream.getTracks());
      return stream;
    };
    globalThis.RTCPeerConnection = class extends RTCPeerConnection {
      constructor() {
        super();
        opened.connections.push(this);
      }
    };
  });
}

/** As a customer who says no to the browser's question. */
export async function refuseDevice(page: Page, device: 'audio' | 'video'): Promise<void> {
  await page.evaluate((device) => {
    const open = navigator.mediaDevices.getUserMedia;
    navigator.mediaDevices.getUserMedia = (wanted) =>
      wanted?.[device] ? Promise.reject(new DOMException('Permission denied', 'NotAllowedError')) : open(wanted);
  }, device);
}

/** The kinds of the tracks that are live, and a "connection" for each that is not closed. */
export function stillOpen(page: Page): Promise<string[]> {
  return page.evaluate(() =>
    [
      ...opened.tracks.filter(({ readyState }) => readyState === 'live').map(({ kind }) => kind),
      ...opened.connections.filter(({ signalingState }) => signalingState !== 'closed').map(() => 'connection'),
    ].sort(),
  );
}

/** What has come from the agent on the open connections. */
export function received(page: Page) {
  return page.evaluate(async () => {
    const sum = { voicePackets: 0, soundEnergy: 0, frames: 0 };
    for (const connection of opened.connections.filter(({ connectionState }) => connectionState === 'connected')) {
      (await connection.getStats()).forEach((report) => {
        if (report.type !== 'inbound-rtp') return;
        if (report.kind === 'audio') sum.voicePackets += report.packetsReceived;
        sum.soundEnergy += report.totalAudioEnergy ?? 0;
        sum.frames += report.framesDecoded ?? 0;
      });
    }
    return sum;
  });
}
