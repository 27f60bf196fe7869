import { reportOnce } from '../faults';

export type FrameFunction = (time: number) => unknown;

class Entry {
  gone = false;

  constructor(
    readonly callback: FrameFunction,
    readonly receiver: unknown,
  ) {}
}

/**
 * Functions that run every frame, in the order of registration or the newest first. A function that is added while the
 * list runs is first called in the next frame. A removed one is not called any more.
 */
export class FrameList {
  private readonly entries: Entry[] = [];
  private running = false;
  private hasGone = false;

  constructor(private readonly newestFirst = false) {}

  get size(): number {
    return this.entries.length;
  }

  has(callback: FrameFunction, receiver?: unknown): boolean {
    return this.find(callback, receiver) !== undefined;
  }

  /** Adds a function. Returns false if the same pair of function and receiver exists. */
  add(callback: FrameFunction, receiver?: unknown): boolean {
    if (this.find(callback, receiver)) return false;
    this.entries.push(new Entry(callback, receiver));
    return true;
  }

  remove(callback: FrameFunction, receiver?: unknown): boolean {
    const entry = this.find(callback, receiver);
    if (!entry) return false;
    entry.gone = true;
    this.hasGone = true;
    if (!this.running) this.compact();
    return true;
  }

  run(time: number): void {
    this.running = true;
    const { entries, newestFirst } = this;
    const count = entries.length;
    for (let i = 0; i < count; i++) {
      const entry = entries[newestFirst ? count - 1 - i : i]!;
      if (entry.gone) continue;
      try {
        entry.callback.call(entry.receiver, time);
      } catch (error) {
        reportOnce(entry, error);
      }
    }
    this.running = false;
    if (this.hasGone) this.compact();
  }

  private find(callback: FrameFunction, receiver: unknown): Entry | undefined {
    for (const entry of this.entries) {
      if (!entry.gone && entry.callback === callback && entry.receiver === receiver) return entry;
    }
    return undefined;
  }

  private compact(): void {
    let kept = 0;
    for (const entry of this.entries) if (!entry.gone) this.entries[kept++] = entry;
    this.entries.length = kept;
    this.hasGone = false;
  }
}
