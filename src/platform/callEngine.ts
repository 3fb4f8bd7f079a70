import type { ComponentType } from 'react';
import { requireNativeComponent, type ViewProps } from 'react-native';
import { ISANDROID, ISIOS } from './device';
import { nativeModule, onNativeEvent } from './nativeModule';

interface VoiceEngine {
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

interface VideoEngine {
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

const voice = () => nativeModule<VoiceEngine>('Corvel');
const video = () => nativeModule<VideoEngine>('CVVideo');
const onIos = <Engine>(engine: () => Engine) => (ISIOS ? engine() : undefined);

/** The way to the app's own native call engines. A build without them cannot carry a call: ask `isAvailable` first. */
export const NativeCallBridge = {
  isAvailable: (): boolean => voice() !== undefined,

  /** Each listens until the function it returns is called. */
  addLoginEventListener: (run: () => void) => onNativeEvent('LoginEvent', run),
  addLoginEventVideoListener: (run: () => void) => onNativeEvent('LoginEventVideo', run),

  connectServer: (host: string, port: number) => voice()?.connectServer(host, port),
  login: (appCode: string, accountGuid: string, token: string) => voice()?.login(appCode, accountGuid, token),
  start: (peer?: string) => voice()?.start(peer),
  stop(): void {
    voice()?.stop();
    onIos(video)?.stopVideo();
  },
  restart: () => voice()?.restart(),
  alertNotice: () => voice()?.alertNotice(),
  useSpeaker: () => onIos(voice)?.useSpeaker(),
  useNoSpeaker: () => onIos(voice)?.useNoSpeaker(),
  openNetworkSettings: () => (ISANDROID ? voice()?.openNetworkSettings() : undefined),

  connectVideoServer: (host: string, port: number) => video()?.connectVideoServer(host, port),
  loginVideo: (appCode: string, accountGuid: string, token: string) => video()?.loginVideo(appCode, accountGuid, token),
  startVideo: (peer: string) => video()?.startVideo(peer),
  stopVideo: () => video()?.stopVideo(),
  switchDevice: () => video()?.switchDevice(),
};

/** Nothing in a build without the video engine. */
export const CVVideoView: ComponentType<VideoViewProps> | undefined =
  video() && requireNativeComponent<VideoViewProps>('CVVideo');
