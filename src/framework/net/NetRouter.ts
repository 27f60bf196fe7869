import { faults } from '#engine/faults';
import type { NetData } from './NetData';

export type MessageHandler<T = any> = (message: NetData<T>) => unknown;

interface RouterEntry {
  handler: MessageHandler;
  priority: number;
  once: boolean;
}

/** Message handlers by command, the highest priority first. */
export class NetRouter {
  private readonly _listenerMaps = new Map<number, readonly RouterEntry[]>();

  /** Adds a handler. Returns false if it is already registered with the same priority. */
  register(cmd: number, handler: MessageHandler, priority = 0, once = false): boolean {
    const entries = this._listenerMaps.get(cmd) ?? [];
    if (entries.some((entry) => entry.handler === handler && entry.priority === priority))
      return false;
    const others = entries.filter((entry) => entry.handler !== handler);
    const after = others.findIndex((entry) => entry.priority < priority);
    others.splice(after < 0 ? others.length : after, 0, { handler, priority, once });
    this._listenerMaps.set(cmd, others);
    return true;
  }

  remove(cmd: number, handler: MessageHandler): boolean {
    const entries = this._listenerMaps.get(cmd) ?? [];
    const others = entries.filter((entry) => entry.handler !== handler);
    if (others.length === 0) this._listenerMaps.delete(cmd);
    else this._listenerMaps.set(cmd, others);
    return others.length < entries.length;
  }

  /** Calls all handlers of a message. If one of them adds or removes handlers, this only affects later messages. */
  dispatch(message: NetData): void {
    const { cmd } = message;
    for (const entry of this._listenerMaps.get(cmd) ?? []) {
      try {
        entry.handler(message);
      } catch (error) {
        faults.report(error);
      }
      if (entry.once) this.remove(cmd, entry.handler);
    }
  }
}
