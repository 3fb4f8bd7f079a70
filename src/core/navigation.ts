import { showAlert } from '#/platform/dialogs';
import { isRecord } from './isRecord';
import { isLoggedIn, nimStore } from './nimStore';
import {
  ACTING_FIELDS,
  isForCustomers,
  isTabKey,
  type RouteArguments,
  type RouteKey,
  type StackKey,
  type TabKey,
} from './routes';

/** One entry of the stack. `main` is the container of the four tabs and names the one it shows. */
export interface OpenScreen {
  id: string;
  key: StackKey;
  params?: object;
  tab?: TabKey;
}

/** What draws the screens. The root hands the real one over; tests hand over a list. */
export interface ScreenTree {
  /** The route key of every screen that it can show. */
  readonly routeKeys: readonly RouteKey[];
  /** The open screens, bottom first. */
  screens(): OpenScreen[];
  show(screens: OpenScreen[]): void;
}

/** For so long a screen counts as still opening, and the tap that opened it may come a second time. */
const OPENING_MS = 700;

/** Whoever controls a web page, a code or a message must not be able to lead into a change of the account. */
const CLOSED_TO_OUTSIDE: readonly RouteKey[] = ['bindingMobile', 'verificationMobile', 'bindingNewMobile'];

/** Opened with `load`, these place a call. */
const CALL_SCREENS: readonly RouteKey[] = [
  'talkingAgent',
  'talkingAgentNoHouse',
  'talkingAgentVideo',
  'talkingAgentVideoAndroid',
];

let tree: ScreenTree | undefined;
let waitingForTree: Change[] = [];
let openedCount = 0;
let lastPush: { id: string; at: number } | undefined;
const watchers = new Set<() => void>();

type Destination = Exclude<StackKey, 'main'> | TabKey;
type Change = (screens: OpenScreen[]) => OpenScreen[];

/** Opens a screen on top of the stack. */
export function push<Key extends Destination>(key: Key, ...[params]: RouteArguments<Key>): void {
  open(key, params);
}

/** Puts a screen in place of the front one. With `main`, nothing but one new `main` is left. */
export function replace<Key extends StackKey>(key: Key, ...[params]: RouteArguments<Key>): void {
  if (key === 'main') reset('main');
  else if (needsLogin(key)) replace('otherMobileLogin', { resume: () => open(key as Destination, params) });
  else change((screens) => [...screens.slice(0, -1), newScreen(key, params)]);
}

/** Closes the front screen. The last one never closes into nothing: it gives way to `main`. */
export function pop(): void {
  change((screens) => {
    if (screens.length > 1) return screens.slice(0, -1);
    return screens[0]?.key === 'main' ? screens : [newMain()];
  });
}

/** Closes everything down to and including the uppermost screen of this key; without one, only the front screen. */
export function popThrough(key: StackKey): void {
  change((screens) => {
    const kept = screens.slice(0, screens.map((screen) => screen.key).lastIndexOf(key));
    return kept.length > 0 ? kept : [newMain()];
  });
}

/** Opens a screen anew in place of the uppermost one of its key and of all above that; without one, on top. */
export function returnTo<Key extends StackKey>(key: Key, ...[params]: RouteArguments<Key>): void {
  change((screens) => {
    const place = screens.findLastIndex((screen) => screen.key === key);
    return [...screens.slice(0, place < 0 ? undefined : place), newScreen(key, params)];
  });
}

/** Shows a tab, closing whatever stands above the tabs. */
export function jump(tab: TabKey): void {
  change((screens) => [{ ...(screens.find(({ key }) => key === 'main') ?? newMain()), tab }]);
}

/** Drops the stack and starts with this screen; with `main`, with new tabs. */
export function reset<Key extends StackKey>(key: Key, ...[params]: RouteArguments<Key>): void {
  change(() => [key === 'main' ? newMain() : newScreen(key, params)]);
}

/** Opens a screen named by a web page, a scanned code, a layout or a message. Tells whether it did. */
export function openFromOutside(key: unknown, params?: unknown): boolean {
  if (!canOpenFromOutside(key, params)) return false;
  if (!isRecord(params)) {
    open(key, undefined);
    return true;
  }
  const harmless = withoutActs(params);
  if (CALL_SCREENS.includes(key) && harmless.load) askBeforeCalling(() => open(key, harmless));
  else open(key, harmless);
  return true;
}

function withoutActs(params: Record<string, unknown>): Record<string, unknown> {
  const harmless = Object.entries(params).filter(([name]) => !(name in ACTING_FIELDS));
  return Object.fromEntries(harmless.map(([name, value]) => [name, isRecord(value) ? withoutActs(value) : value]));
}

function askBeforeCalling(call: () => void): void {
  showAlert('温馨提示', '是否向经纪人发起通话？', [
    { text: '取消', style: 'cancel' },
    { text: '呼叫', onPress: call },
  ]);
}

/** Whether `openFromOutside` would obey; for callers that close their own screen first. */
export function canOpenFromOutside(key: unknown, params?: unknown): key is RouteKey {
  return isRouteKey(key) && !CLOSED_TO_OUTSIDE.includes(key) && (params == null || isRecord(params));
}

function isRouteKey(key: unknown): key is RouteKey {
  return !!tree?.routeKeys.includes(key as RouteKey);
}

/** The route key of the screen in front; of the tab, when the tabs are in front. */
export function currentScene(): Destination | undefined {
  const front = tree?.screens().at(-1);
  return front?.key === 'main' ? front.tab : front?.key;
}

/** Whether `pop` leads anywhere: from everything but the tabs, also from a login page that has replaced them. */
export function canGoBack(): boolean {
  return !!tree?.screens().some(({ key }) => key !== 'main');
}

/** What the screen in front was opened with. */
export function frontParams(): object | undefined {
  return tree?.screens().at(-1)?.params;
}

export function isOpen(key: StackKey): boolean {
  return !!tree?.screens().some((screen) => screen.key === key);
}

/** Nothing stands below the front screen: it was put in the place of everything. */
export function standsAlone(): boolean {
  return tree?.screens().length === 1;
}

/** Tells one opening of a screen from every other; a tab is named within its `main`. */
export function screenId({ id, tab }: Pick<OpenScreen, 'id' | 'tab'>): string {
  return tab ? `${id}/${tab}` : id;
}

export function frontScreenId(): string | undefined {
  const front = tree?.screens().at(-1);
  return front && screenId(front);
}

/** Runs after every push, pop, replace, jump and reset, until the returned function is called. */
export function onNavigation(run: () => void): () => void {
  const watcher = () => run();
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
}

/** Gives a question to ask later: is the screen that is now in front still open? */
export function watchFrontScreen(): () => boolean {
  const front = tree?.screens().at(-1);
  return () => !front || !!tree?.screens().some(({ id }) => id === front.id);
}

/** Runs when the screen that is now in front has closed, unless the returned function is called first. */
export function onFrontScreenClosed(run: () => void): () => void {
  const isOpen = watchFrontScreen();
  const stop = onNavigation(() => {
    if (isOpen()) return;
    stop();
    run();
  });
  return stop;
}

/** The tree calls this whenever its screens have changed, also by a gesture of the customer. */
export function reportNavigation(): void {
  for (const watcher of [...watchers]) if (watchers.has(watcher)) watcher();
}

/**
 * What was asked before there was a tree (a forced logout during the start) happens now. The returned function detaches it,
 * unless a new root has brought its own meanwhile.
 */
export function attachScreenTree(newTree: ScreenTree): () => void {
  tree = newTree;
  const waiting = waitingForTree;
  waitingForTree = [];
  for (const step of waiting) change(step);
  return () => {
    if (tree === newTree) tree = undefined;
  };
}

function open(key: Destination, params: object | undefined): void {
  if (isTabKey(key)) {
    jump(key);
    return;
  }
  if (needsLogin(key)) {
    open('otherMobileLogin', { resume: () => open(key, params) });
    return;
  }
  change((screens) => {
    if (isStillOpening(screens.at(-1), key, params)) return screens;
    const screen = newScreen(key, params);
    lastPush = { id: screen.id, at: Date.now() };
    return [...screens, screen];
  });
}

/** While the saved login is still being looked for, she may turn out to be a customer. */
function needsLogin(key: StackKey): boolean {
  return isForCustomers(key) && nimStore.isLoginKnown && !isLoggedIn();
}

function isStillOpening(front: OpenScreen | undefined, key: StackKey, params: object | undefined): boolean {
  if (!front || front.key !== key || front.id !== lastPush?.id || Date.now() - lastPush.at >= OPENING_MS) return false;
  // Compared as text, because each tap makes its records and callbacks anew.
  return JSON.stringify(front.params ?? {}) === JSON.stringify(params ?? {});
}

function change(step: Change): void {
  if (!tree) {
    waitingForTree.push(step);
    return;
  }
  const before = tree.screens();
  const after = step(before);
  if (after !== before) tree.show(after);
}

function newScreen(key: StackKey, params?: object): OpenScreen {
  openedCount += 1;
  return { id: `${key}-${openedCount}`, key, params };
}

function newMain(): OpenScreen {
  return { ...newScreen('main'), tab: 'homePage' };
}
