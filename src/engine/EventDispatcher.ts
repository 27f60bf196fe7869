import { ListenerList } from './ListenerList';

/** Priority of listeners that are called first, so that they can stop an event before it reaches any other. */
export const BEFORE_ALL_OTHERS = 99_999_999;

export type EventType = string | number;
export type Handler<T = any> = (event: GameEvent<T>) => unknown;

/** Argument of a listener. It is valid only during the call, because the object is reused for later events. */
export class GameEvent<T = any> {
  type: EventType = '';
  data!: T;
  /** The object on which the event happened. */
  target: unknown = null;
  currentTarget: unknown = null;
  stopped = false;

  /** Stops the event: no further listener receives it, neither on this object nor on any other. */
  stop(): void {
    this.stopped = true;
  }
}

const spare: GameEvent[] = [];

/** Takes an event from the pool for one dispatch. `releaseEvent` puts it back. */
export function takeEvent<T>(type: EventType, data: T, target: unknown): GameEvent<T> {
  const event = (spare.pop() ?? new GameEvent()) as GameEvent<T>;
  event.type = type;
  event.data = data;
  event.target = target;
  event.stopped = false;
  return event;
}

export function releaseEvent(event: GameEvent): void {
  event.data = undefined;
  event.target = null;
  event.currentTarget = null;
  spare.push(event);
}

type Listeners = Map<EventType, ListenerList>;

/**
 * Listeners by event type. They are called by descending priority, then in the order of registration. Those of the
 * capture phase are called before the others.
 */
export class EventDispatcher {
  private listeners: Listeners | undefined;
  private captures: Listeners | undefined;

  on<T = any>(
    type: EventType,
    handler: Handler<T>,
    receiver?: unknown,
    priority = 0,
    capture = false,
  ): void {
    this.listOf(type, capture).add(handler, receiver, priority, false);
  }

  /** Adds a listener that is removed after its first call. */
  once<T = any>(type: EventType, handler: Handler<T>, receiver?: unknown, priority = 0): void {
    this.listOf(type, false).add(handler, receiver, priority, true);
  }

  off(type: EventType, handler: Handler, receiver?: unknown, capture = false): void {
    this.phase(capture)?.get(type)?.remove(handler, receiver);
  }

  hasListen(type: EventType): boolean {
    return this.hears(type, false) || this.hears(type, true);
  }

  dispatch<T>(type: EventType, data?: T): void {
    if (!this.hasListen(type)) return;
    const event = takeEvent(type, data, this);
    this.receive(event, true);
    this.receive(event, false);
    releaseEvent(event);
  }

  removeAllListeners(): void {
    for (const list of this.listeners?.values() ?? []) list.clear();
    for (const list of this.captures?.values() ?? []) list.clear();
  }

  removeListeners(type: EventType, capture = false): void {
    this.phase(capture)?.get(type)?.clear();
  }

  protected hears(type: EventType, capture: boolean): boolean {
    return (this.phase(capture)?.get(type)?.size ?? 0) > 0;
  }

  /** Calls the listeners that were added to this object itself: either those of the capture phase or the usual ones. */
  protected receive(event: GameEvent, capture: boolean): void {
    const list = this.phase(capture)?.get(event.type);
    if (!list || event.stopped) return;
    event.currentTarget = this;
    list.run(event);
  }

  private phase(capture: boolean): Listeners | undefined {
    return capture ? this.captures : this.listeners;
  }

  private listOf(type: EventType, capture: boolean): ListenerList {
    const listeners = capture ? (this.captures ??= new Map()) : (this.listeners ??= new Map());
    let list = listeners.get(type);
    if (!list) {
      list = new ListenerList();
      listeners.set(type, list);
    }
    return list;
  }
}
