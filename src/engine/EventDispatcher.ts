import { ListenerList } from './ListenerList';

export type EventType = string | number;
export type Handler<T = any> = (event: GameEvent<T>) => unknown;

/** What a listener receives. Valid only during the call: the object is used again for later events. */
export class GameEvent<T = any> {
  type: EventType = '';
  data!: T;
  /** Where the event happened, and whose listener is being called. */
  target: unknown = null;
  currentTarget: unknown = null;
  stopped = false;

  /** Keeps the event from every later listener, on this object and on those behind it. */
  stop(): void {
    this.stopped = true;
  }
}

const spare: GameEvent[] = [];

/** Takes an event for one dispatch; `releaseEvent` gives it back. */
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

/** Listeners by event type, called by falling priority and then in the order of registration. */
export class EventDispatcher {
  private readonly listeners = new Map<EventType, ListenerList>();

  on<T = any>(type: EventType, handler: Handler<T>, receiver?: unknown, priority = 0): void {
    this.listOf(type).add(handler, receiver, priority, false);
  }

  /** Like `on`, for one call. */
  once<T = any>(type: EventType, handler: Handler<T>, receiver?: unknown, priority = 0): void {
    this.listOf(type).add(handler, receiver, priority, true);
  }

  off(type: EventType, handler: Handler, receiver?: unknown): void {
    this.listeners.get(type)?.remove(handler, receiver);
  }

  hasListen(type: EventType): boolean {
    return (this.listeners.get(type)?.size ?? 0) > 0;
  }

  dispatch<T>(type: EventType, data?: T): void {
    const list = this.listeners.get(type);
    if (!list || list.size === 0) return;
    const event = takeEvent(type, data, this);
    event.currentTarget = this;
    list.run(event);
    releaseEvent(event);
  }

  removeAllListeners(): void {
    for (const list of this.listeners.values()) list.clear();
  }

  removeListeners(type: EventType): void {
    this.listeners.get(type)?.clear();
  }

  private listOf(type: EventType): ListenerList {
    let list = this.listeners.get(type);
    if (!list) {
      list = new ListenerList();
      this.listeners.set(type, list);
    }
    return list;
  }
}
