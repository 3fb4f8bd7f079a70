import { engineEvents } from './call/engineEvents';
import type { MediaEnd } from './call/MediaSession';
import { ISANDROID, ISIOS } from './device';
import { links } from './links';
import { systemLog } from './systemLog';

type Engines = typeof import('./call/engines');

/** The phone gives a call's sound back some time after it was told to, and does not say when. */
const SOUND_RETURNS_MS = 500;

let loading: Promise<Engines> | undefined;
let stopping = Promise.resolve();
let engines: Engines | undefined;

/** The way to the voice and the video engine. They are loaded with the first call, and take their orders in turn. */
export const NativeCallBridge = {
  /** A browser gives the microphone only to pages on https or on this machine. */
  isAvailable: (): boolean => ISANDROID || ISIOS || 'mediaDevices' in navigator,

  /** Whether a call has the phone's sound and microphone. */
  isRunning: (): boolean => engines?.voice.session !== undefined,

  /** Loads the engines while the phone rings. */
  prepare: (): void => void load().catch(() => {}),

  /** Each listens until the function it returns is called. */
  addLoginEventListener: (run: () => void) => engineEvents.on('LoginEvent', run),
  addLoginEventVideoListener: (run: () => void) => engineEvents.on('LoginEventVideo', run),
  addMediaEndListener: (run: (why: MediaEnd) => void) => engineEvents.on('MediaEnd', run),

  connectServer: (host: string, port: number) => order(({ voice }) => voice.connect(host, port)),
  login: (appCode: string, accountGuid: string, token: string) =>
    order(({ voice }) => voice.session?.login({ appCode, accountGuid, token })),
  start: (peer = '') => order(({ voice }) => voice.session?.start(peer)),
  /** Ends the picture too. */
  stop(): void {
    if (!loading) return;
    order(({ voice, video }) => {
      voice.stop();
      video.stop();
    });
    const giveBack = () => new Promise<void>((resolve) => setTimeout(resolve, SOUND_RETURNS_MS));
    stopping = loading.then(giveBack, () => {});
  },
  /** Resolves at once, or when a call that is just ending has given the phone's sound back. */
  hasStopped: (): Promise<void> => stopping,
  /** Puts the voice engine back to where it was before its connection. */
  restart: () => order(({ voice }) => voice.stop()),
  alertNotice: () => order(({ alertNotice }) => alertNotice()),
  /** Both hold to the end of the call. */
  useSpeaker: () => order(({ routeSound }) => routeSound(true)),
  useNoSpeaker: () => order(({ routeSound }) => routeSound(false)),
  openNetworkSettings(): void {
    if (ISANDROID) links.open('app-settings:').catch((error) => systemLog.warn('No settings opened', error));
  },

  connectVideoServer: (host: string, port: number) => order(({ video }) => video.connect(host, port)),
  loginVideo: (appCode: string, accountGuid: string, token: string) =>
    order(({ video }) => video.session?.login({ appCode, accountGuid, token })),
  startVideo: (peer: string) => order(({ video }) => video.session?.start(peer)),
  stopVideo: () => order(({ video }) => video.stop()),
  switchDevice: () => order(({ video }) => video.session?.switchCamera()),
};

function order(run: (engines: Engines) => unknown): void {
  load()
    .then(run)
    .catch((error) => {
      systemLog.warn('A call engine failed', error);
      engineEvents.emit('MediaEnd', 'unreachable');
    });
}

function load(): Promise<Engines> {
  loading ??= import('./call/engines').then(
    (loaded) => (engines = loaded),
    (error) => {
      loading = undefined;
      throw error;
    },
  );
  return loading;
}
