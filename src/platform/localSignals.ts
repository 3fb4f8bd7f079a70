type Signal = Record<string, unknown>;

const listeners = new Set<{ type: string; run: (signal: Signal) => void }>();
let stream: EventSource | undefined;

/** In development: what `POST /test/push` of the local brokerage sends to the app in the browser. */
export const localSignals = {
  /** Of the local brokerage, once connected. */
  origin: '',

  connect(origin: string): void {
    if (stream) return;
    localSignals.origin = origin;
    stream = new EventSource(`${origin}/test/notifications`);
    stream.onmessage = ({ data }) => localSignals.send(JSON.parse(data));
  },

  /** A signal without a `type` is a tapped notification; the other types are development switches. */
  send(signal: Signal): void {
    for (const { type, run } of [...listeners]) if (type === (signal.type ?? 'notification')) run(signal);
  },

  on(type: string, run: (signal: Signal) => void): () => void {
    const listener = { type, run };
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
