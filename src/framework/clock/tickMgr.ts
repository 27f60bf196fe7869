import { reportOnce } from '#engine/faults';
import { ticker } from '#engine/ticker';

interface TickEntry {
  callback: Function;
  thisObj: unknown;
  gone: boolean;
}

/** Callbacks that run every frame, the newest first. */
export class TickMgr {
  list: TickEntry[] = [];
  running = false;
  private updating = false;
  private live = 0;

  add(callback: Function, thisObj?: unknown): boolean {
    if (this.has(callback, thisObj)) return false;
    this.list.push({ callback, thisObj, gone: false });
    if (++this.live === 1) this.start();
    return true;
  }

  remove(callback: Function, thisObj?: unknown): boolean {
    const entry = this.find(callback, thisObj);
    if (!entry) return false;
    entry.gone = true;
    if (--this.live === 0) this.stop();
    if (!this.updating) this.sweep();
    return true;
  }

  has(callback: Function, thisObj?: unknown): boolean {
    return this.find(callback, thisObj) !== undefined;
  }

  start(): void {
    if (this.running) return;
    this.running = true;
    ticker.add(this.update, this);
  }

  stop(): void {
    if (!this.running) return;
    this.running = false;
    ticker.remove(this.update, this);
  }

  update(): void {
    this.updating = true;
    for (let i = this.list.length - 1; i >= 0; i--) {
      const entry = this.list[i]!;
      if (entry.gone) continue;
      try {
        entry.callback.call(entry.thisObj);
      } catch (error) {
        reportOnce(entry, error);
      }
    }
    this.updating = false;
    this.sweep();
  }

  private find(callback: Function, thisObj: unknown): TickEntry | undefined {
    for (let i = this.list.length - 1; i >= 0; i--) {
      const entry = this.list[i]!;
      if (!entry.gone && entry.callback === callback && entry.thisObj === thisObj) return entry;
    }
    return undefined;
  }

  private sweep(): void {
    if (this.live === this.list.length) return;
    let kept = 0;
    for (const entry of this.list) if (!entry.gone) this.list[kept++] = entry;
    this.list.length = kept;
  }
}

export const tickMgr = new TickMgr();
