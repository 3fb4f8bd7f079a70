/** Every app-wide event with what it carries. The names are known to web pages and chat cards: they stay as spelt. */
export interface AppEvents {
  // Start-up and the state of the app
  initAppStatus: undefined;
  APP_ACTIVE: Record<string, never>;
  APP_BG: Record<string, never>;

  // Login and account

  // City, home tab and lists
  /** The vertical offset of the home tab's list. */
  homePageScrollEmit: number;

  // Houses and estates

  // Messages and calls
}

export type EventName = keyof AppEvents;
export type EventHandler<Name extends EventName> = (payload: AppEvents[Name]) => unknown;

type Payload<Name extends EventName> = undefined extends AppEvents[Name]
  ? [payload?: AppEvents[Name]]
  : [payload: AppEvents[Name]];

interface Listener {
  handler: (payload: never) => unknown;
}

const listeners = new Map<EventName, Set<Listener>>();

/** Tells every listener, in the order in which they signed up. One that throws does not silence the others. */
export function emit<Name extends EventName>(name: Name, ...[payload]: Payload<Name>): void {
  for (const listener of [...(listeners.get(name) ?? [])]) {
    if (!listeners.get(name)?.has(listener)) continue;
    try {
      listener.handler(payload as never);
    } catch (error) {
      console.error(`A listener of ${name} failed`, error);
    }
  }
}

/** Listens until the returned function is called. Screens use `listen` of their visit instead. */
export function on<Name extends EventName>(name: Name, handler: EventHandler<Name>): () => void {
  const listener = { handler };
  listeners.set(name, (listeners.get(name) ?? new Set()).add(listener));
  return () => void listeners.get(name)?.delete(listener);
}

export function removeAllListeners(): void {
  listeners.clear();
}
