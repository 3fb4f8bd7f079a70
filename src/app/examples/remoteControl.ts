import { emit } from '#/core/events';
import { currentScene, push } from '#/core/navigation';
import { stores } from '../stores';

/** What `npm run shot`, the browser tests and a developer's console reach the running app by: `corvel.open(…)`. */
export interface RemoteControl {
  open(key: string, params?: object): void;
  emit(name: string, payload?: unknown): void;
  currentScene(): string | undefined;
}

export function offerRemoteControl(): void {
  Object.assign(globalThis, { corvel: { open: push, emit, currentScene, stores } });
}
