import type { BrowserContextOptions, Page, Request } from '@playwright/test';
import type { Conversation } from '../../backend/im/archive';
import type { checkBooks } from '../../backend/orders/money/books';
import type { RemoteControl } from '../../src/app/examples/remoteControl';
import type { LoginResult } from '../../src/core/records/customer';
import { storedName } from '../../src/platform/storedName.web';

declare const corvel: RemoteControl;

const NAMES = ['aria-label', 'placeholder', 'alt', 'title'];
const QUIET_MS = 600;
const SETTLE_LIMIT_MS = 20_000;
const ENDLESS_REQUESTS = ['eventsource', 'media'];

/** The browser as a phone in China. */
export const PHONE = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  hasTouch: true,
  locale: 'zh-CN',
  timezoneId: 'Asia/Shanghai',
  geolocation: { latitude: 29.5632, longitude: 103.7598 },
  permissions: ['geolocation', 'microphone'],
} satisfies BrowserContextOptions;

// The brokerage runs in this process and writes its times as local ones, so it must live where the phone does.
process.env.TZ = PHONE.timezoneId;

/** The app in a page, and the test controls of the brokerage that serves it. */
export class AppDriver {
  /** What no run may show: uncaught errors, and pictures that the file host does not know. */
  readonly faults: string[] = [];
  private readonly pending = new Set<Request>();
  private lastAnswerAt = 0;

  constructor(
    readonly page: Page,
    readonly origin: string,
    private readonly edition?: string,
  ) {
    page.on('pageerror', (error) => this.faults.push(error.stack || String(error)));
    page.on('request', (request) => {
      if (!ENDLESS_REQUESTS.includes(request.resourceType())) this.pending.add(request);
    });
    const ended = (request: Request) => {
      if (this.pending.delete(request)) this.lastAnswerAt = Date.now();
    };
    page.on('requestfinished', ended).on('requestfailed', ended);
    page.on('response', (response) => {
      const isPicture = response.url().startsWith(`${origin}/files/`);
      if (isPicture && response.status() === 404) this.faults.push(`Missing picture: ${response.url()}`);
    });
  }

  /** Opens the app on its home tab. `loggedIn` is true for the demo customer, or the body for `/test/login`. */
  async start({ loggedIn }: { loggedIn?: boolean | object } = {}): Promise<void> {
    if (loggedIn) await this.saveLogin(loggedIn === true ? {} : loggedIn);
    // A development bundle that finds its bundler's socket closed reloads the page with every screen it fetches.
    if (process.env.APP_BUNDLER) await this.page.routeWebSocket(/\/(hot|message)$/, () => {});
    await this.page.goto(this.origin);
    await this.page.waitForFunction(() => 'corvel' in globalThis);
  }

  /** The token expires while the app is closed: a running app might notice, and log out, before it is opened anew. */
  async returnWithExpiredToken(): Promise<void> {
    await this.page.goto('about:blank');
    await this.control('expire');
    await this.start();
  }

  /** Opens any screen or tab by its route key. */
  async open(key: string, params?: object): Promise<void> {
    await this.page.evaluate(([key, params]) => corvel.open(key, params), [key, params] as const);
  }

  /** Goes on looking in another city, as its name stands in the list. */
  async chooseCity(name: string): Promise<void> {
    await this.open('location');
    await this.button('location', name).click();
    await this.settle();
  }

  async emit(name: string, payload?: unknown): Promise<void> {
    await this.page.evaluate(([name, payload]) => corvel.emit(name, payload), [name, payload] as const);
  }

  currentScene(): Promise<string | undefined> {
    return this.page.evaluate(() => corvel.currentScene());
  }

  /** The screen of that key while it is in front. Covered screens stay in the page, so look for texts in here. */
  screen(key: string) {
    return this.page.getByTestId(`screen-${key}`).filter({ visible: true });
  }

  /** The first place on a screen that says this, be it by the name of a view. */
  content(screen: string, text: string) {
    const named = this.screen(screen).locator(NAMES.map((name) => `[${name}*="${text}"]`).join());
    return this.screen(screen).getByText(text).or(named).first();
  }

  /** The first button of that name on a screen. A text must be the whole name. */
  button(screen: string, name: string | RegExp) {
    return this.screen(screen).getByRole('button', { name, exact: true }).first();
  }

  /** Presses a button of the uppermost alert or sheet. */
  answer(name: string): Promise<void> {
    const dialogs = this.page.locator('[role=dialog], [role=alertdialog]');
    return dialogs.getByRole('button', { name, exact: true }).last().click();
  }

  toast(text: string) {
    return this.page.getByRole('alert').filter({ hasText: text });
  }

  tab(title: '首页' | '看点' | '消息' | '我的') {
    return this.page.getByRole('tablist').last().getByRole('tab', { name: title });
  }

  /** The verification code that the brokerage sent last to this number. */
  async smsCode(mobile: string): Promise<string> {
    return (await (await fetch(`${this.origin}/test/code?mobile=${mobile}`)).json()).data;
  }

  /** What the newest picture check code shows. */
  async pictureCode(): Promise<string> {
    return (await (await fetch(`${this.origin}/test/captcha`)).json()).data;
  }

  /** The chats as the brokerage holds them: the demo customer's, or those of whoever has this number. */
  async conversations(mobile?: string): Promise<Conversation[]> {
    return (await this.control<{ conversations: Conversation[] }>('im/state', { mobile })).conversations;
  }

  /** All orders, held against what WeChat has taken. */
  async books(): Promise<ReturnType<typeof checkBooks>> {
    return (await (await fetch(`${this.origin}/test/books`)).json()).data;
  }

  /** Calls `POST /test/<name>` and gives the `data` of its answer. */
  async control<Data = unknown>(name: string, body: object = {}): Promise<Data> {
    const response = await fetch(`${this.origin}/test/${name}`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(body),
    });
    const { code, message, data } = await response.json();
    if (code !== 0) throw new Error(`/test/${name}: ${message}`);
    return data;
  }

  /** Waits until nothing has been requested for a moment, and the pictures have faded in. */
  async settle(): Promise<void> {
    const giveUpAt = Date.now() + SETTLE_LIMIT_MS;
    do await this.page.waitForTimeout(QUIET_MS);
    while (Date.now() < giveUpAt && (this.pending.size > 0 || Date.now() - this.lastAnswerAt < QUIET_MS));
  }

  private async saveLogin(body: object): Promise<void> {
    const [login] = await this.control<LoginResult>('login', body);
    const saved = { token: login?.accessToken, customer: login?.customer, account: login?.account };
    const entries = Object.entries(saved).map(([key, value]) => [storedName(key, this.edition), value] as const);
    // Written from an empty page of the same origin: the app would start before the login is there.
    await this.page.route('**/empty', (route) => route.fulfill({ contentType: 'text/html', body: '' }));
    await this.page.goto(`${this.origin}/empty`);
    await this.page.unroute('**/empty');
    await this.page.evaluate((entries) => {
      for (const [key, value] of entries) localStorage.setItem(key, JSON.stringify(value));
    }, entries);
  }
}
