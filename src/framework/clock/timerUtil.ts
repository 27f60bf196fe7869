import { faults } from '#engine/faults';
import { CallbackInfo } from './CallbackInfo';

/** All callbacks with the same interval. They run at the same time. */
class Bucket {
  readonly list: CallbackInfo[] = [];
  private isRunning = false;
  /** Callbacks removed during a run. They keep their places until its end, so that none is skipped or called twice. */
  private readonly removed = new Set<CallbackInfo>();

  constructor(
    readonly tid: number,
    public nt: number,
  ) {}

  run(): void {
    this.isRunning = true;
    for (let i = 0; i < this.list.length; i++) {
      const info = this.list[i]!;
      if (this.removed.has(info)) continue;
      try {
        info.execute(false);
      } catch (error) {
        faults.report(error);
      }
    }
    this.isRunning = false;
    this.sweep();
  }

  add(callback: Function, thisObj: unknown, args: unknown[]): void {
    this.removed.delete(CallbackInfo.addToList(this.list, callback, thisObj, ...args));
  }

  remove(callback: Function, thisObj: unknown): void {
    const info = this.list.find((each) => each.checkHandle(callback, thisObj));
    if (!info) return;
    this.removed.add(info);
    if (!this.isRunning) this.sweep();
  }

  private sweep(): void {
    for (const info of this.removed) {
      this.list.splice(this.list.indexOf(info), 1);
      info.recycle();
    }
    this.removed.clear();
  }
}

/** Repeating callbacks, grouped by interval. Intervals are rounded up to multiples of 10 ms. */
class TimerUtil {
  /** Groups of callbacks with the same interval, ordered by interval. */
  private buckets: Bucket[] = [];
  private now = 0;

  add(interval: number, callback: Function, thisObj?: unknown, ...args: unknown[]): void {
    this.bucket(adjust(interval)).add(callback, thisObj, args);
  }

  remove(interval: number, callback: Function, thisObj?: unknown): void {
    const bucket = this.buckets.find((each) => each.tid === adjust(interval));
    if (!bucket) return;
    bucket.remove(callback, thisObj);
    if (bucket.list.length === 0) this.drop(bucket);
  }

  tick(now: number): void {
    this.now = now;
    const { buckets } = this;
    for (const bucket of buckets) {
      if (bucket.nt >= now) continue;
      bucket.nt = now + bucket.tid;
      bucket.run();
      if (bucket.list.length === 0) this.drop(bucket);
    }
  }

  private bucket(tid: number): Bucket {
    const known = this.buckets.find((each) => each.tid === tid);
    if (known) return known;
    const bucket = new Bucket(tid, this.now + tid);
    this.buckets = [...this.buckets, bucket].sort((a, b) => a.tid - b.tid);
    return bucket;
  }

  /** Removes a bucket. Replaces the array, because a running tick may still iterate over the old one. */
  private drop(bucket: Bucket): void {
    this.buckets = this.buckets.filter((each) => each !== bucket);
  }
}

const adjust = (interval: number): number => Math.ceil(interval / 10) * 10;

export const timerUtil = new TimerUtil();
