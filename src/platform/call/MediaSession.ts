/*
 * Carries one kind of media between the app and a server: signals go over a WebSocket, sound or
 * picture over a peer connection. The constructor connects at once; login and start may then come
 * in either order, and offer waits until the login is confirmed, the peer known and the device
 * open. A break throws away socket and connection but keeps device, credentials and peer, so the
 * next attempt repeats login and offer unaided. One deadline spans the attempts, and end closes
 * everything before it reports why.
 */
import { closeDevices, createConnection, openDevices, streamOf } from './rtc';
import { type AppSignal, type MediaKind, type MediaLogin, readServerSignal, type ServerSignal } from './signals';

const RETRY_MS = 1000;
const GIVE_UP_MS = 10_000;
const PICTURE = { width: 640, height: 480, frameRate: 24 };

/** 0 is the camera that faces the customer. */
export type Direction = 0 | 1;

/** Why a stream has ended by itself. `ended` is no fault: the call is over on the server. */
export type MediaEnd = 'ended' | 'noMicrophone' | 'noCamera' | 'unreachable' | 'refused' | 'lost';

interface Events {
  loggedIn(): void;
  /** `own` or `remote` is another stream now. */
  changed(): void;
  ended(why: MediaEnd): void;
}

/** One stream of a call, both ways. When its connection breaks it makes a new one, for ten seconds. */
export class MediaSession {
  own?: MediaStream;
  remote?: MediaStream;
  direction: Direction = 0;

  private credentials?: MediaLogin;
  private peer?: string;
  private socket?: WebSocket;
  private connection?: RTCPeerConnection;
  /**
   * Also serves as a token: openDevice compares it after waiting to see whether its request is
   * still the current one.
   */
  private opening?: Promise<MediaStream>;
  private retry?: ReturnType<typeof setTimeout>;
  private deadline?: ReturnType<typeof setTimeout>;
  private isLoggedIn = false;
  /**
   * Stays true across reconnects, unlike isLoggedIn, so loggedIn is reported once per session.
   */
  private hasLoggedIn = false;
  /**
   * Decides how later trouble is named: 'lost' instead of 'unreachable', and 'ended' instead of
   * 'refused' when the server answers noCall.
   */
  private hasFlowed = false;

  constructor(
    private readonly kind: MediaKind,
    private readonly address: string,
    private readonly events: Events,
  ) {
    this.connect();
  }

  login(credentials: MediaLogin): void {
    if (this.credentials) return;
    this.credentials = credentials;
    this.sendLogin();
  }

  /** May come before the login has been answered. */
  start(peer: string): void {
    if (this.peer !== undefined) return;
    this.peer = peer;
    void this.openDevice();
  }

  switchCamera(): void {
    this.direction = this.direction === 0 ? 1 : 0;
    // Without an opening there is no device to swap, so only the direction is noted for a later
    // start.
    if (this.opening) void this.openDevice();
  }

  close(): void {
    clearTimeout(this.deadline);
    this.disconnect();
    this.closeDevice();
  }

  private connect(): void {
    this.setDeadline();
    const socket = new WebSocket(this.address);
    this.socket = socket;
    socket.onopen = () => this.sendLogin();
    socket.onmessage = ({ data }) => this.hear(readServerSignal(data));
    socket.onclose = () => this.reconnect();
  }

  private sendLogin(): void {
    if (this.credentials) this.send({ type: 'login', ...this.credentials });
  }

  private hear(signal: ServerSignal | undefined): void {
    if (signal?.type === 'loggedIn') this.onLoggedIn();
    if (signal?.type === 'answer') void this.accept(signal.sdp);
    if (signal?.type === 'ended') this.end('ended');
    // The call may have ended while the connection was down.
    if (signal?.type === 'refused') this.end(signal.reason === 'noCall' && this.hasFlowed ? 'ended' : 'refused');
  }

  private onLoggedIn(): void {
    this.isLoggedIn = true;
    // The customer may take her time over the system's question about the microphone.
    if (!this.own) this.clearDeadline();
    void this.offer();
    if (this.hasLoggedIn) return;
    this.hasLoggedIn = true;
    this.events.loggedIn();
  }

  private async openDevice(): Promise<void> {
    // Most phones cannot have both cameras open.
    this.closeDevice();
    const facingMode = this.direction === 0 ? 'user' : 'environment';
    const opening = openDevices(this.kind === 'voice' ? { audio: true } : { video: { facingMode, ...PICTURE } });
    this.opening = opening;
    this.events.changed();

    const stream = await opening.catch(() => undefined);
    // A newer openDevice or a close has taken over, so this late stream is shut again, or its
    // microphone or camera would stay on.
    if (this.opening !== opening) return stream && closeDevices(stream);
    if (!stream) return this.end(this.kind === 'voice' ? 'noMicrophone' : 'noCamera');
    this.own = stream;
    this.events.changed();

    const { connection } = this;
    if (!connection) return this.offer();
    // A session has one kind of media and so one sender; swapping its track changes the camera
    // without a new offer.
    const [track = null] = stream.getTracks();
    await this.negotiate(connection, async () => connection.getSenders()[0]?.replaceTrack(track));
  }

  private async offer(): Promise<void> {
    const { own, peer, kind } = this;
    // Both onLoggedIn and openDevice call this, and whichever completes the conditions sends the
    // offer; the connection check prevents a second one.
    if (!this.isLoggedIn || !own || peer === undefined || this.connection) return;
    // onLoggedIn may have stopped the clock while the device was still opening; from here it runs
    // until the state is 'connected'.
    this.setDeadline();
    const connection = createConnection();
    this.connection = connection;

    connection.ontrack = ({ track }) => {
      this.remote = streamOf(track);
      this.events.changed();
    };
    connection.onconnectionstatechange = () => {
      if (['disconnected', 'failed'].includes(connection.connectionState)) this.reconnect();
      if (connection.connectionState !== 'connected') return;
      this.hasFlowed = true;
      this.clearDeadline();
    };

    await this.negotiate(connection, async () => {
      for (const track of own.getTracks()) connection.addTrack(track, own);
      // It is sent as it was made, without candidates: the app calls the server, never the other way round.
      const offer = await connection.createOffer();
      await connection.setLocalDescription(offer);
      // During the two waits a reconnect may have dropped this connection, and its offer must not
      // start a call then.
      if (connection === this.connection) this.send({ type: 'start', kind, peer, sdp: offer.sdp ?? '' });
    });
  }

  private async accept(sdp: string): Promise<void> {
    const { connection } = this;
    if (connection) await this.negotiate(connection, () => connection.setRemoteDescription({ type: 'answer', sdp }));
  }

  private negotiate(connection: RTCPeerConnection, step: () => Promise<void>): Promise<void> {
    return step().catch(() => {
      // A failed step on a connection already dropped is ignored, or it would tear down its
      // successor.
      if (connection === this.connection) this.reconnect();
    });
  }

  private send(signal: AppSignal): void {
    // A signal is dropped while the socket is not open. The login is sent again by onopen, and its
    // confirmation leads to a new offer.
    if (this.socket?.readyState === WebSocket.OPEN) this.socket.send(JSON.stringify(signal));
  }

  private reconnect(): void {
    this.disconnect();
    this.setDeadline();
    this.retry = setTimeout(() => this.connect(), RETRY_MS);
  }

  private disconnect(): void {
    const { socket, connection } = this;
    clearTimeout(this.retry);
    this.socket = undefined;
    this.connection = undefined;
    this.isLoggedIn = false;
    // The handlers go first, since the onclose of a socket closed here on purpose would otherwise
    // schedule a reconnect.
    if (socket) Object.assign(socket, { onopen: null, onmessage: null, onclose: null }).close();
    if (connection) Object.assign(connection, { ontrack: null, onconnectionstatechange: null }).close();
  }

  private closeDevice(): void {
    if (this.own) closeDevices(this.own);
    this.own = undefined;
    this.opening = undefined;
  }

  private setDeadline(): void {
    // A deadline already running is kept, so retries do not extend it: after a break at second 0
    // the session ends at second 10, however many attempts were made, unless the stream is
    // connected again before.
    this.deadline ??= setTimeout(() => this.end(this.hasFlowed ? 'lost' : 'unreachable'), GIVE_UP_MS);
  }

  private clearDeadline(): void {
    clearTimeout(this.deadline);
    this.deadline = undefined;
  }

  private end(why: MediaEnd): void {
    this.close();
    this.events.ended(why);
  }
}
