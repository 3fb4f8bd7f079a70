import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { format } from 'node:util';
import { runInThisContext } from 'node:vm';
import { cleanup, fireEvent, render, screen } from '@testing-library/react-native/pure';
import { Profiler } from 'react';
import { DeviceEventEmitter, StyleSheet, type ViewProps } from 'react-native';
import { WebSocket } from 'ws';
import type { LoginResult } from '#/core/records/customer';
import type { MapMarker } from '#/ui/map/mapContent';
import type { Openings, Seed } from './openings/scene';

interface View {
  type: unknown;
  props: ViewProps & { placeholder?: string; markers?: MapMarker[] };
  children: (View | string)[] | null;
}

const PATIENCE_MS = 60_000;
const LOOK_EVERY_MS = 15;
const REAL = ['nextTick', 'queueMicrotask', 'setImmediate'] as const;

/** Jest's own `fetch` is Expo's, which has no native side here. */
const nodeFetch: typeof fetch = runInThisContext('fetch');

/** The whole app on a phone without a display, and a local brokerage for it. */
export class Phone {
  origin = '';
  seed!: Seed;
  openings: Openings = {};
  private unanswered = 0;
  readonly sockets: WebSocket[] = [];
  private readonly faults = new Set<string>();
  /** The native views, until the app draws again. */
  private views?: View[];
  private brokerage?: ChildProcess;

  /** Starts the app with the demo customer's login saved. The app reads its settings when it is imported, so only now. */
  async switchOn(): Promise<void> {
    this.brokerage = fork(join(__dirname, 'brokerageProcess.ts'), { execArgv: ['--import', 'tsx'] });
    const [started] = await Promise.race([once(this.brokerage, 'message'), once(this.brokerage, 'exit')]);
    if (!started?.origin) throw new Error('The brokerage did not start');
    ({ origin: this.origin, seed: this.seed, openings: this.openings } = started);
    process.env.EXPO_PUBLIC_LOCAL_BROKERAGE = this.origin;

    // This clock slows down with the machine, so load sets off none of the app's time limits.
    jest.useFakeTimers({ advanceTimers: true, doNotFake: [...REAL] });
    Object.assign(globalThis, { fetch: this.fetch, WebSocket: keptIn(this.sockets), IS_REACT_ACT_ENVIRONMENT: false });
    for (const level of ['error', 'warn'] as const) console[level] = (...line) => this.faults.add(format(...line));
    for (const level of ['info', 'debug'] as const) console[level] = () => {};

    await this.saveLogin();
    const { default: App } = await import('#/app/App');
    render(
      <Profiler id="app" onRender={() => (this.views = undefined)}>
        <App />
      </Profiler>,
    );
  }

  async switchOff(): Promise<void> {
    cleanup();
    // The clock stands still from here on, or messaging would connect again.
    jest.useFakeTimers({ doNotFake: [...REAL] });
    if (this.brokerage?.kill()) await once(this.brokerage, 'exit');
    while (this.unanswered > 0 || this.sockets.some(({ readyState }) => readyState !== WebSocket.CLOSED)) {
      await pause(LOOK_EVERY_MS);
    }
  }

  /** Calls `POST /test/<name>` of the brokerage and gives the `data` of its answer. */
  async control<Data>(name: string, body: object = {}): Promise<Data> {
    const request = { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(body) };
    const { code, message, data } = await (await nodeFetch(`${this.origin}/test/${name}`, request)).json();
    if (code !== 0) throw new Error(`/test/${name}: ${message}`);
    return data;
  }

  /** One of `seed.messageKinds`. The text "以上是<kind>。" follows it. */
  haveAgentSend(kind: string): void {
    this.brokerage?.send(kind);
  }

  /** Taps the view with that name or text; of several the last, which lies in front. */
  async tap(name: string): Promise<void> {
    fireEvent.press(await this.find(name));
  }

  async type(field: string, text: string): Promise<void> {
    fireEvent.changeText(await this.find(field), text);
  }

  pressBackKey(): void {
    DeviceEventEmitter.emit('hardwareBackPress');
  }

  hasSheet(): boolean {
    return this.viewsOf().some(({ props }) => props.role === 'dialog');
  }

  has(name: string): boolean {
    return this.viewsOf().some((view) => contentOf(view).includes(name));
  }

  /** Waits until the app, or the screen of that key, shows a text or has a view of that name, and all is answered. */
  async shows(content: string, key?: string): Promise<void> {
    const shown = () => this.viewsOf(key).flatMap(contentOf).join('');
    await this.until(
      () => shown().includes(content),
      () => `"${content}" is not among: ${shown()}`,
    );
  }

  /** Waits until something holds twice in a row with no request under way. Throws at whatever goes wrong meanwhile. */
  async until(holds: () => boolean, complaint = () => `Still not so: ${holds}`): Promise<void> {
    const giveUpAt = jest.getRealSystemTime() + PATIENCE_MS;
    for (let times = 0; times < 2; times = this.unanswered === 0 && holds() ? times + 1 : 0) {
      await pause(LOOK_EVERY_MS);
      this.viewsOf();
      const faults = [...this.faults];
      this.faults.clear();
      if (faults.length > 0) throw new Error(faults.join('\n\n'));
      if (jest.getRealSystemTime() > giveUpAt) throw new Error(complaint());
    }
  }

  /** The native views of the app, or of the screen of that key. */
  private viewsOf(key?: string): View[] {
    const views = this.views ?? this.look();
    return key ? views.filter(({ props }) => props.testID === `screen-${key}`).flatMap((root) => viewsIn(root)) : views;
  }

  private look(): View[] {
    this.views = [screen.toJSON() ?? []].flat().flatMap((root) => viewsIn(root));
    for (const view of this.views) this.inspect(view);
    return this.views;
  }

  private async find(name: string) {
    await this.until(
      () => this.has(name),
      () => `Nothing is called "${name}"`,
    );
    const named = screen.root.findAll((view) => typeof view.type === 'string' && contentOf(view).includes(name));
    return named.at(-1) as typeof screen.root;
  }

  private inspect(view: View): void {
    const texts = (view.children ?? []).filter((child) => typeof child === 'string').join('');
    if (texts && view.type !== 'Text')
      this.faults.add(`"${texts}" stands outside a Text, which ends the app on a phone`);
    if (/页面加载失败|地图加载失败|NaN|undefined|null/.test(texts)) this.faults.add(`"${texts}" is shown`);

    for (const [name, value] of Object.entries(StyleSheet.flatten(view.props.style) ?? {})) {
      const isForBrowsers = /^(fixed|sticky|calc\(.*|[\d.]+(px|r?em|vh|vw))$/.test(String(value));
      if (isForBrowsers || Number.isNaN(value)) this.faults.add(`A phone cannot draw ${name}: ${value}`);
    }
  }

  private readonly fetch = async (address: string, options?: RequestInit) => {
    this.unanswered += 1;
    try {
      const answer = await nodeFetch(address, options);
      const text = await answer.text();
      return { status: answer.status, ok: answer.ok, text: async () => text, json: async () => JSON.parse(text) };
    } finally {
      this.unanswered -= 1;
    }
  };

  private async saveLogin(): Promise<void> {
    const [login] = await this.control<LoginResult>('login');
    const saved = { token: login?.accessToken, customer: login?.customer, account: login?.account };
    const { storage } = await import('#/core/storage');
    for (const [key, data] of Object.entries(saved)) await storage.save({ key, data });
  }
}

function keptIn(sockets: WebSocket[]) {
  return class extends WebSocket {
    constructor(address: string) {
      super(address);
      sockets.push(this);
    }
  };
}

function viewsIn(root: View, found: View[] = []): View[] {
  found.push(root);
  for (const child of root.children ?? []) if (typeof child !== 'string') viewsIn(child, found);
  return found;
}

function contentOf({ children, props }: View): string[] {
  const name = props['aria-label'] ?? props.accessibilityLabel ?? props.placeholder;
  // A map is drawn in a web view, out of sight.
  const markers = props.markers?.map(({ text }) => text) ?? [];
  return [name, ...(children ?? []), ...markers].filter((part) => typeof part === 'string');
}
