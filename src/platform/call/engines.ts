/*
 * Holds a voice and a video engine, each with at most one media session, and mirrors that
 * session's streams into a MobX box for observers. The session reports back through callbacks: a
 * change refreshes the box, and an end clears the engine before it is announced. Only the voice
 * engine drives the phone's sound, so stopping the picture leaves the voice audible.
 */
import { observable, runInAction } from 'mobx';
import { showAlert } from '../dialogs';
import { callAudio } from './callAudio';
import { engineEvents } from './engineEvents';
import { type Direction, MediaSession } from './MediaSession';
import type { MediaKind } from './signals';

interface Streams {
  own?: MediaStream;
  remote?: MediaStream;
  direction?: Direction;
}

/** Runs one session at a time: connecting again replaces it. */
class Engine {
  session?: MediaSession;
  /**
   * Shallow, because each change puts a new object in the box.
   */
  private readonly shown = observable.box<Streams>({}, { deep: false });

  constructor(private readonly kind: MediaKind) {}

  get streams(): Streams {
    return this.shown.get();
  }

  connect(host: string, port: number): MediaSession {
    // Does not go through stop(), which would also end the call's sound and forget the chosen
    // loudspeaker.
    this.session?.close();
    // The token travels on this socket. Only a host given as a whole address, as in development, goes without TLS.
    const address = host.includes('://') ? host : `wss://${host}:${port}/call`;
    this.session = new MediaSession(this.kind, address, {
      loggedIn: () => engineEvents.emit(this.kind === 'voice' ? 'LoginEvent' : 'LoginEventVideo'),
      changed: () => this.show(),
      ended: (why) => {
        // Comes first, so that a listener to MediaEnd finds no session and may connect anew.
        this.stop();
        engineEvents.emit('MediaEnd', why);
      },
    });
    this.show();
    return this.session;
  }

  stop(): void {
    this.session?.close();
    this.session = undefined;
    this.show();
    if (this.kind === 'voice') callAudio.end();
  }

  private show(): void {
    const { own, remote, direction } = this.session ?? {};
    runInAction(() => this.shown.set({ own, remote, direction }));
    if (this.kind !== 'voice') return;
    // Repeated on each change; callAudio ignores the repeats within a call.
    if (own) callAudio.keepMicrophone();
    if (remote) callAudio.play(remote);
  }
}

export const voice = new Engine('voice');
export const video = new Engine('video');
export const routeSound = callAudio.route;

/** For developers: what the voice engine is doing. */
export function alertNotice(): void {
  const { own, remote } = voice.streams;
  const steps = { 会话: voice.session, 麦克风: own, 对方声音: remote };
  const lines = Object.entries(steps).map(([name, isThere]) => `${name}：${isThere ? '已开启' : '未开启'}`);
  showAlert('语音引擎', lines.join('\n'));
}
