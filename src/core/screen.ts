import { configure, observable, reaction, runInAction, untracked } from 'mobx';
import { createContext, useContext, useLayoutEffect, useState } from 'react';
import { backKey } from '#/platform/backKey';
import { network } from '#/platform/network';
import { type EventHandler, type EventName, on } from './events';
import { frontScreenId, onNavigation, pop, replace } from './navigation';
import { nextTick } from './nextTick';
import { nimStore } from './nimStore';
import { beginDeed } from './onItsWay';
import type { RouteArguments, StackKey } from './routes';

/** Ends one timer or subscription before its screen ends. */
export type Stop = () => void;

/** So long may prices and states stand before a return to the app asks for them again. */
const A_WHILE_MS = 5 * 60_000;

/** Per event, the visits that listen "on top", in the order in which they were opened. */
const onTopListeners = new Map<EventName, ScreenVisit[]>();

/** The ids of the screens that claim the back key. An iPhone's swipe back would skip what they do there. */
export const screensWithOwnWayBack = observable.set<string>();

/** One opening of a screen. Whatever is started through it ends with it. */
export class ScreenVisit {
  readonly openedAt = Date.now();
  private hasEnded = false;
  private readonly stops = new Set<Stop>();
  private readonly questions = new Map<string, Promise<unknown>>();
  private readonly running = observable.set<string>();
  private readonly succeeded = new Set<string>();
  private stopLeaving?: Stop;

  /** An overlay belongs to no screen: it has no id and is never in front. */
  constructor(private readonly screenId?: string) {}

  get ended(): boolean {
    return this.hasEnded;
  }

  get isFront(): boolean {
    return !this.hasEnded && this.screenId !== undefined && this.screenId === frontScreenId();
  }

  listen<Name extends EventName>(name: Name, handler: EventHandler<Name>): Stop {
    return this.onEnd(on(name, handler));
  }

  /** Of all open screens that listen so, only the one opened last hears the event. */
  listenOnTop<Name extends EventName>(name: Name, handler: EventHandler<Name>): Stop {
    const visits = onTopListeners.get(name) ?? [];
    onTopListeners.set(name, visits);
    visits.push(this);
    const stopListening = on(name, (payload) => visits.at(-1) === this && handler(payload));
    return this.onEnd(() => {
      stopListening();
      visits.splice(visits.lastIndexOf(this), 1);
    });
  }

  after(ms: number, run: () => unknown): Stop {
    const timer = setTimeout(() => {
      stop();
      run();
    }, ms);
    const stop = this.onEnd(() => clearTimeout(timer));
    return stop;
  }

  /** Never resolves once the screen has closed, so what follows the pause is dropped with it. */
  pause(ms: number): Promise<void> {
    return new Promise((resolve) => this.after(ms, resolve));
  }

  every(ms: number, run: () => unknown): Stop {
    const timer = setInterval(run, ms);
    return this.onEnd(() => clearInterval(timer));
  }

  /** The answer, or nothing when the screen has closed or a newer question of that name has been asked. */
  async latest<T>(question: string, answer: Promise<T>): Promise<T | undefined> {
    this.questions.set(question, answer);
    const isWanted = () => !this.hasEnded && this.questions.get(question) === answer;
    try {
      const value = await answer;
      return isWanted() ? value : undefined;
    } catch (error) {
      if (isWanted()) throw error;
      return undefined;
    }
  }

  /** Takes a question back: its answer, if one is on the way, gives nothing. */
  forget(question: string): void {
    this.questions.delete(question);
  }

  /** Ignores further taps on this action until `run` has ended. What it sends shows that it is on its way. */
  async once<T>(action: string, run: () => T | Promise<T>): Promise<T | undefined> {
    if (this.hasEnded || this.running.has(action)) return undefined;
    runInAction(() => this.running.add(action));
    const endDeed = this.onEnd(beginDeed());
    try {
      return await run();
    } finally {
      endDeed();
      runInAction(() => this.running.delete(action));
    }
  }

  /** The same for what may succeed only once: when `run` tells that it did, the action stays barred. */
  async onceForGood(action: string, run: () => Promise<boolean>): Promise<void> {
    if (this.succeeded.has(action)) return;
    await this.once(action, async () => (await run()) && this.succeeded.add(action));
  }

  /** Whether `once` is running this action. Observable, for a button that shows it. */
  isBusy(action: string): boolean {
    return this.running.has(action);
  }

  /** Closes this screen, never one that has been opened above it: a covered screen closes once it is back in front. */
  close(): void {
    this.leave(pop);
  }

  replace<Key extends StackKey>(key: Key, ...params: RouteArguments<Key>): void {
    this.leave(() => replace(key, ...params));
  }

  /** Runs at once in front, else once the screen is back there; never after it has closed. */
  whenInFront(run: () => unknown): Stop {
    if (this.isFront) {
      run();
      return () => {};
    }
    // The step that brings it back may not be over yet, and the next one may cover it again.
    let stop = this.onFront(() => {
      stop();
      nextTick(() => (stop = this.whenInFront(run)));
    });
    return () => stop();
  }

  /** Runs each time the screen comes back to the front; not at its opening. */
  onFront(run: () => unknown): Stop {
    return this.onFrontChange((isFront) => isFront && run());
  }

  /** Runs each time another screen or tab covers this one. */
  onCovered(run: () => unknown): Stop {
    return this.onFrontChange((isFront) => isFront || run());
  }

  /** Runs each time the customer comes back to the app; for a covered screen, once it is in front again. */
  onAppReturn(run: () => unknown): Stop {
    let stopWaiting: Stop | undefined;
    return this.listen('APP_ACTIVE', () => {
      stopWaiting?.();
      stopWaiting = this.whenInFront(run);
    });
  }

  /** The same, but only once a while has passed since the last time, or since this was called. */
  onLateReturn(run: () => unknown): Stop {
    let last = Date.now();
    return this.onAppReturn(() => {
      if (Date.now() - last < A_WHILE_MS) return;
      last = Date.now();
      run();
    });
  }

  /** Runs when a guest logs in, on this screen or above it: what she was told as a guest need not hold any more. */
  onLogin(run: () => unknown): Stop {
    return this.onEnd(
      reaction(
        () => nimStore.currentUserInfo.guid,
        (customerGuid) => customerGuid && run(),
      ),
    );
  }

  /** Runs once, when a failed request may succeed: network, screen or customer are back, or she tries again. */
  onSecondChance(run: () => unknown): Stop {
    const tryAgain = () => {
      stop();
      run();
    };
    const tryInFront = () => this.isFront && tryAgain();
    const events = [on('APP_ACTIVE', tryInFront), on('tryAgain', tryInFront)];
    const chances = [this.onFront(tryAgain), network.onReturn(tryInFront), ...events];
    const stop = this.onEnd(() => {
      for (const stopWaiting of chances) stopWaiting();
    });
    return stop;
  }

  /** While the screen is in front it is asked first about the back key; true claims the press. */
  onBackKey(handler: () => boolean): Stop {
    const { screenId } = this;
    if (screenId) runInAction(() => screensWithOwnWayBack.add(screenId));
    return this.onEnd(backKey.listen(() => this.isFront && handler()));
  }

  /** Runs `stop` once: when the screen ends, or earlier through the returned function. */
  onEnd(stop: Stop): Stop {
    const stopOnce = () => {
      if (this.stops.delete(stopOnce)) stop();
    };
    this.stops.add(stopOnce);
    if (this.hasEnded) stopOnce();
    return stopOnce;
  }

  end(): void {
    this.hasEnded = true;
    for (const stop of [...this.stops]) stop();
  }

  /** Whoever leaves a screen twice means the last way. */
  private leave(run: () => void): void {
    this.stopLeaving?.();
    this.stopLeaving = this.whenInFront(run);
  }

  private onFrontChange(run: (isFront: boolean) => unknown): Stop {
    let wasFront = this.isFront;
    return this.onEnd(
      onNavigation(() => {
        if (wasFront === this.isFront) return;
        wasFront = this.isFront;
        run(wasFront);
      }),
    );
  }
}

/** The id of the screen that a component is drawn on. */
export const ScreenIdContext = createContext<string | undefined>(undefined);

/**
 * Makes the model of a screen, or of a block on it, once, and ends its visit when the component goes. Mount such
 * a component in no transition or deferred drawing: React may begin those several times.
 */
export function useModel<Model>(create: (visit: ScreenVisit) => Model): Model {
  const screenId = useContext(ScreenIdContext);
  const [opening, setOpening] = useState(() => open(screenId, create));

  useLayoutEffect(() => {
    opening.isDrawn = true;
    // Reloading while you write runs effects again on a component that stays.
    if (opening.visit.ended) setOpening(open(screenId, create));
    releaseReactions();
    return () => opening.visit.end();
  }, [opening]);

  return opening.model;
}

function open<Model>(screenId: string | undefined, create: (visit: ScreenVisit) => Model) {
  const visit = new ScreenVisit(screenId);
  const opening = { visit, isDrawn: false };
  // A drawing that fails is thrown away without any effect being run, and its model must not go on listening.
  nextTick(() => {
    if (!opening.isDrawn) visit.end();
    releaseReactions();
  });
  heldReactions ??= [];
  return Object.assign(opening, { model: untracked(() => create(visit)) });
}

// A model is made while React draws, when no other component may be told to redraw. So that a constructor may
// still open a toast or write to a store, whatever observes those hears of it only when the drawing is done.
let heldReactions: (() => void)[] | undefined;

configure({ reactionScheduler: (run) => (heldReactions ? heldReactions.push(run) : run()) });

function releaseReactions(): void {
  const held = heldReactions ?? [];
  heldReactions = undefined;
  for (const run of held) run();
}
