/*
 * Plays the part of the voice and video engines in a browser, without any connection. A login is
 * answered by an event, a voice start by a looped tune and a notice on the page, and a video start
 * by a looped film. The tune and notice live outside React and are held in a module variable; the
 * video state is a MobX object, so a change to it redraws VideoView.
 */
import { action, observable } from 'mobx';
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import type { CallKit, EngineEvent, VideoViewProps } from './callEngine';

const FILES = `${process.env.EXPO_PUBLIC_LOCAL_BROKERAGE ?? ''}/files`;

const events = new EventTarget();
const videoEngine = observable({ isRunning: false, camera: 0 });
let agentsSide: { voice: HTMLAudioElement; notice: HTMLElement } | undefined;

/** Carries nothing to anybody. It says so, and plays a tune and a film of the local brokerage as the agent's side. */
export const callStandIn: CallKit = {
  voice: {
    connectServer() {},
    login: () => report('LoginEvent'),
    start: startVoice,
    stop: stopVoice,
    restart: stopVoice,
    alertNotice() {},
    useSpeaker() {},
    useNoSpeaker() {},
    openNetworkSettings() {},
  },

  video: {
    connectVideoServer() {},
    loginVideo: () => report('LoginEventVideo'),
    startVideo: action(() => Object.assign(videoEngine, { isRunning: true })),
    stopVideo: action(() => Object.assign(videoEngine, { isRunning: false })),
    switchDevice: action(() => Object.assign(videoEngine, { camera: 1 - videoEngine.camera })),
  },

  VideoView: observer(function VideoView({ start, direction, style }: VideoViewProps) {
    // A given direction, 0 included, goes before the switched camera. Films count from 1, so
    // camera 1 shows film-2.
    const film = `${FILES}/films/film-${(direction ?? videoEngine.camera) + 1}`;
    return (
      <View style={style}>
        {(start === 1 || videoEngine.isRunning) && (
          <video src={`${film}.mp4`} poster={`${film}.jpg`} autoPlay loop muted playsInline style={FILM} />
        )}
      </View>
    );
  }),

  listen(event, run) {
    // A wrapper for each registration keeps the Event from `run` and lets the same function be
    // registered twice and removed separately.
    const listener = () => run();
    events.addEventListener(event, listener);
    return () => events.removeEventListener(event, listener);
  },
};

/** An engine never answers within the step that asked it. */
function report(event: EngineEvent): void {
  // Even without a delay the timer fires after the current code, so a listener added right after
  // the login still hears the event.
  setTimeout(() => events.dispatchEvent(new Event(event)));
}

function startVoice(): void {
  // A second start would otherwise overwrite the only reference to the first tune and notice, and
  // nothing could end them.
  stopVoice();
  const voice = Object.assign(new Audio(`${FILES}/voice-note.wav`), { loop: true, volume: 0.3 });
  // A page that has not been touched yet may not make a sound.
  voice.play().catch(() => undefined);

  const notice = Object.assign(document.createElement('div'), {
    role: 'note',
    textContent: '通话引擎（开发环境模拟）',
  });
  notice.style.cssText = NOTICE;
  document.body.append(notice);
  agentsSide = { voice, notice };
}

function stopVoice(): void {
  // Does nothing when no voice is playing, so stop and restart may come at any time.
  agentsSide?.voice.pause();
  agentsSide?.notice.remove();
  agentsSide = undefined;
}

const FILM = { width: '100%', height: '100%', objectFit: 'cover' } as const;
const NOTICE =
  'position:fixed;top:0;left:50%;transform:translateX(-50%);padding:0 10px;border-radius:0 0 8px 8px;' +
  'background:#07a352;color:#fff;font:10px/16px system-ui,sans-serif;white-space:nowrap;pointer-events:none';
