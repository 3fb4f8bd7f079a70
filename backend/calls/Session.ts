import type { WebSocket } from 'ws';
import {
  type AppSignal,
  type MediaKind,
  type MediaLogin,
  type RefusalReason,
  readAppSignal,
  type ServerSignal,
} from '#/platform/call/signals';
import { accountOfToken } from '../accounts/tokens';
import { type Brokerage, state } from '../brokerage';
import { type Call, callsOf } from '../im/calls';
import type { AgentPeer } from './AgentPeer';

/** The open sessions. `isDown` turns new ones away, as a media server that cannot be reached. */
export const mediaOf = state((brokerage) => {
  const sessions = new Set<Session>();
  brokerage.once('reset', () => {
    for (const session of sessions) session.cut();
  });
  return { sessions, isDown: false };
});

/** One socket of the media server: a login, then one stream of one call. */
export class Session {
  login?: MediaLogin;
  stream?: { call: Call; kind: MediaKind };
  agent?: AgentPeer;
  private isOver = false;

  constructor(
    private readonly brokerage: Brokerage,
    private readonly socket: WebSocket,
    private readonly ownAddress: string,
  ) {
    mediaOf(brokerage).sessions.add(this);
    socket.on('message', (text) => this.hear(readAppSignal(text)));
    socket.on('error', () => this.cut());
    socket.on('close', () => this.release());
  }

  hasValidLogin(): boolean {
    return !!this.login && accountOfToken(this.brokerage, this.login.token)?.accountGuid === this.login.accountGuid;
  }

  refuse(reason: RefusalReason) {
    this.endWith({ type: 'refused', reason });
  }

  endWith(signal: ServerSignal) {
    this.send(signal);
    this.socket.close();
    this.release();
  }

  /** As a failing network does it: without a word. */
  cut() {
    this.socket.terminate();
    this.release();
  }

  private hear(signal: AppSignal | undefined) {
    if (this.isOver) return;
    if (signal?.type === 'login' && !this.login) this.logIn(signal);
    else if (signal?.type === 'start' && this.login && !this.stream) void this.start(this.login, signal);
    else this.refuse('badSignal');
  }

  private logIn(login: MediaLogin) {
    this.login = login;
    if (this.hasValidLogin()) this.send({ type: 'loggedIn' });
    else this.refuse('badLogin');
  }

  private async start({ accountGuid }: MediaLogin, { kind, peer, sdp }: AppSignal & { type: 'start' }) {
    const call = callsOf(this.brokerage).get(accountGuid);
    if (!call?.acceptedBy || peer !== agentOf(call)) return this.refuse('noCall');

    // After a change of network the old socket may still look open from here.
    for (const other of mediaOf(this.brokerage).sessions) {
      if (other.stream?.call === call && other.stream.kind === kind) other.cut();
    }
    this.stream = { call, kind };

    // Loaded only now: most runs have no call, and WebRTC would slow every start.
    const { AgentPeer }: typeof import('./AgentPeer') = require('./AgentPeer');
    try {
      this.agent = new AgentPeer(kind, this.ownAddress);
      this.send({ type: 'answer', sdp: await this.agent.answer(sdp) });
    } catch {
      this.refuse('badOffer');
    }
    // It may have bound its port after it was closed.
    if (this.isOver) void this.agent?.close();
  }

  private send(signal: ServerSignal) {
    if (!this.isOver) this.socket.send(JSON.stringify(signal));
  }

  private release() {
    if (this.isOver) return;
    this.isOver = true;
    mediaOf(this.brokerage).sessions.delete(this);
    void this.agent?.close();
  }
}

function agentOf({ customer, caller, acceptedBy }: Call): string | undefined {
  return caller === customer ? acceptedBy : caller;
}
