import { emit } from '#/core/events';
import { log } from '#/core/log';
import { currentScene, push } from '#/core/navigation';
import { screens } from '../screens';
import { stores } from '../stores';

/** What `npm run shot`, the browser tests and a developer's console reach the running app by: `corvel.open(…)`. */
export interface RemoteControl {
  open(key: string, params?: object): void;
  emit(name: string, payload?: unknown): void;
  currentScene(): string | undefined;
}

export function offerRemoteControl(): void {
  Object.assign(globalThis, { corvel: { open, emit, currentScene, stores } });
}

/** A developer may mistype the key. */
function open(key: string, params?: object): void {
  if (key in screens || key === 'examples') push(key as 'examples', params);
  else log.error(`There is no screen "${key}"`);
}
