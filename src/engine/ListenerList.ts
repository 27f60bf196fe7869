import type { GameEvent, Handler } from './EventDispatcher';
import { faults } from './faults';

interface Listener {
  handler: Handler;
  receiver: unknown;
  priority: number;
  once: boolean;
  gone: boolean;
}

/**
 * Listeners of one event type. They may be added or removed while an event is dispatched: a removed one is not called
 * any more, an added one is first called for the next event.
 */
export class ListenerList {
  private listeners: Listener[] = [];
  /**
   * Number of `run` calls that are in progress. There can be several, because a listener may dispatch the same event.
   */
  private runs = 0;

  get size(): number {
    return this.listeners.length;
  }

  /** Adds a listener. The same pair of handler and receiver is added only once. */
  add(handler: Handler, receiver: unknown, priority: number, once: boolean): void {
    if (this.indexOf(handler, receiver) >= 0) return;
    const listeners = this.change();
    let at = listeners.length;
    while (at > 0 && listeners[at - 1]!.priority < priority) at--;
    listeners.splice(at, 0, { handler, receiver, priority, once, gone: false });
  }

  remove(handler: Handler, receiver: unknown): void {
    const index = this.indexOf(handler, receiver);
    if (index >= 0) this.drop(index);
  }

  clear(): void {
    for (const entry of this.listeners) entry.gone = true;
    this.listeners = [];
  }

  run(event: GameEvent): void {
    const { listeners } = this;
    this.runs++;
    for (let i = 0; i < listeners.length && !event.stopped; i++) {
      const entry = listeners[i]!;
      if (entry.gone) continue;
      if (entry.once) this.drop(this.listeners.indexOf(entry));
      try {
        entry.handler.call(entry.receiver, event);
      } catch (error) {
        faults.report(error);
      }
    }
    this.runs--;
  }

  private indexOf(handler: Handler, receiver: unknown): number {
    const { listeners } = this;
    for (let i = 0; i < listeners.length; i++) {
      if (listeners[i]!.handler === handler && listeners[i]!.receiver === receiver) return i;
    }
    return -1;
  }

  private drop(index: number): void {
    const [entry] = this.change().splice(index, 1);
    entry!.gone = true;
  }

  /**
   * Returns the list of listeners so that the caller can change it. During a dispatch, the list is copied first, so
   * that the running loop continues with the old one.
   */
  private change(): Listener[] {
    if (this.runs > 0) this.listeners = this.listeners.slice();
    return this.listeners;
  }
}
