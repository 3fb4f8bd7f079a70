import type { ComponentType } from 'react';
import type { ViewProps } from 'react-native';
import { callKit } from './callKit';
import { ISANDROID, ISIOS } from './device';

export interface VoiceEngine {
  connectServer(host: string, port: number): void;
  login(appCode: string, accountGuid: string, token: string): void;
  start(peer?: string): void;
  stop(): void;
  restart(): void;
  alertNotice(): void;
  useSpeaker(): void;
  useNoSpeaker(): void;
  openNetworkSettings(): void;
}

export interface VideoEngine {
  connectVideoServer(host: string, port: number): void;
  loginVideo(appCode: string, accountGuid: string, token: string): void;
  startVideo(peer: string): void;
  stopVideo(): void;
  switchDevice(): void;
}

/** With these the view connects by itself; without them it shows the video engine's stream. */
export interface VideoViewProps extends ViewProps {
  start?: number;
  ip?: string;
  port?: number;
  toAccountGuid?: string;
  accountGuid?: string;
  loginToken?: string;
  direction?: 0 | 1;
}

/** The engine has logged in. */
export type EngineEvent = 'LoginEvent' | 'LoginEventVideo';

export interface CallKit {
  voice?: VoiceEngine;
  video?: VideoEngine;
  VideoView?: ComponentType<VideoViewProps>;
  listen(event: EngineEvent, run: () => void): () => void;
  routeThroughEarpiece?(isOn: boolean): void;
}

const { voice, video } = callKit;
const onIos = <Engine>(engine: Engine) => (ISIOS ? engine : undefined);

/** The way to the app's own native call engines. A build without them cannot carry a call: ask `isAvailable` first. */
export const NativeCallBridge = {
  isAvailable: (): boolean => voice !== undefined,

  /** Each listens until the function it returns is called. */
  addLoginEventListener: (run: () => void) => callKit.listen('LoginEvent', run),
  addLoginEventVideoListener: (run: () => void) => callKit.listen('LoginEventVideo', run),

  connectServer: (host: string, port: number) => voice?.connectServer(host, port),
  login: (appCode: string, accountGuid: string, token: string) => voice?.login(appCode, accountGuid, token),
  start: (peer?: string) => voice?.start(peer),
  stop(): void {
    voice?.stop();
    onIos(video)?.stopVideo();
  },
  restart: () => voice?.restart(),
  alertNotice: () => voice?.alertNotice(),
  useSpeaker: () => onIos(voice)?.useSpeaker(),
  useNoSpeaker: () => onIos(voice)?.useNoSpeaker(),
  /** Android's way to choose. It switches every sound of the phone, also after the call. */
  routeThroughEarpiece: (isOn: boolean) => (ISANDROID ? callKit.routeThroughEarpiece?.(isOn) : undefined),
  openNetworkSettings: () => (ISANDROID ? voice?.openNetworkSettings() : undefined),

  connectVideoServer: (host: string, port: number) => video?.connectVideoServer(host, port),
  loginVideo: (appCode: string, accountGuid: string, token: string) => video?.loginVideo(appCode, accountGuid, token),
  startVideo: (peer: string) => video?.startVideo(peer),
  stopVideo: () => video?.stopVideo(),
  switchDevice: () => video?.switchDevice(),
};

/** Nothing in a build without the video engine. */
export const CVVideoView = callKit.VideoView;
