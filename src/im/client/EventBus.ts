import type { Failure } from '#/core/to';

/** The code that the client gives itself when no answer comes: the time ran out, or the line was given up. */
export const NO_ANSWER = 502;
export const OK = 200;

export interface Answer {
  code: number;
}

interface Wait {
  func(answer: Answer): void;
  timer?: ReturnType<typeof setTimeout>;
}

let eventStack = new Map<string, Wait>();

/** The one table of everything that waits for the server, by the guid under which its answer will come. */
export const EventBus = {
  /** Takes the place of an earlier wait under the same guid. */
  on(id: string, func: Wait['func'], { timeout = 0 }: { timeout?: number } = {}): void {
    const expire = () => {
      EventBus.remove(id);
      func({ code: NO_ANSWER });
    };
    EventBus.remove(id);
    eventStack.set(id, { func, timer: timeout > 0 ? setTimeout(expire, timeout) : undefined });
  },

  notify(id: string, answer: Answer): void {
    eventStack.get(id)?.func(answer);
  },

  remove(id: string): void {
    clearTimeout(eventStack.get(id)?.timer);
    eventStack.delete(id);
  },

  /** Nobody is left waiting: each dropped wait hears that no answer will come. */
  clear(): void {
    const dropped = [...eventStack.values()];
    eventStack = new Map();
    for (const { timer } of dropped) clearTimeout(timer);
    for (const { func } of dropped) func({ code: NO_ANSWER });
  },
};

/** The server heard the request and said no. Any other failure is one of the connection. */
export function isRefusal({ code }: Failure): boolean {
  return code !== undefined && code !== NO_ANSWER;
}
