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
 * The listeners of one event type. The list may change while it runs: one that is removed is not called any more,
 * one that is added is first called by the next run. So changes replace the array and never touch a running one.
 */
export class ListenerList {
  private listeners: readonly Listener[] = [];

  get size(): number {
    return this.listeners.length;
  }

  /** The same handler and receiver count once. */
  add(handler: Handler, receiver: unknown, priority: number, once: boolean): void {
    if (this.listeners.some((entry) => entry.handler === handler && entry.receiver === receiver))
      return;
    const after = this.listeners.findIndex((entry) => entry.priority < priority);
    const at = after < 0 ? this.listeners.length : after;
    const entry = { handler, receiver, priority, once, gone: false };
    this.listeners = [...this.listeners.slice(0, at), entry, ...this.listeners.slice(at)];
  }

  remove(handler: Handler, receiver: unknown): void {
    const entry = this.listeners.find(
      (each) => each.handler === handler && each.receiver === receiver,
    );
    if (entry) this.drop(entry);
  }

  clear(): void {
    for (const entry of this.listeners) entry.gone = true;
    this.listeners = [];
  }

  run(event: GameEvent): void {
    const running = this.listeners;
    for (let i = 0; i < running.length && !event.stopped; i++) {
      const entry = running[i]!;
      if (entry.gone) continue;
      if (entry.once) this.drop(entry);
      try {
        entry.handler.call(entry.receiver, event);
      } catch (error) {
        faults.report(error);
      }
    }
  }

  private drop(entry: Listener): void {
    entry.gone = true;
    this.listeners = this.listeners.filter((each) => each !== entry);
  }
}
