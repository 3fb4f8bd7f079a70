/*
 * Carries the call engines' events to their listeners, with each event's payload typed by its
 * name. Nothing is stored: an event that nobody listens to at that moment is gone.
 */
import type { MediaEnd } from './MediaSession';

interface EngineEvents {
  LoginEvent: [];
  LoginEventVideo: [];
  MediaEnd: [why: MediaEnd];
}

type Listener<Name extends keyof EngineEvents> = (...payload: EngineEvents[Name]) => void;

const listeners: { [Name in keyof EngineEvents]: Set<Listener<Name>> } = {
  LoginEvent: new Set(),
  LoginEventVideo: new Set(),
  MediaEnd: new Set(),
};

/** Apart from the engines, so that listening does not load them. */
export const engineEvents = {
  on<Name extends keyof EngineEvents>(name: Name, run: Listener<Name>): () => void {
    listeners[name].add(run);
    return () => void listeners[name].delete(run);
  },

  emit<Name extends keyof EngineEvents>(name: Name, ...payload: EngineEvents[Name]): void {
    // Goes through a copy, so listeners may come or go during the round.
    for (const run of [...listeners[name]]) run(...payload);
  },
};
