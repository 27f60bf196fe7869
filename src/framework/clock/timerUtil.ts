import { faults } from '#engine/faults';
import { CallbackInfo } from './CallbackInfo';

/** The callbacks of one interval. They share one phase. */
class Bucket {
  list: CallbackInfo[] = [];
  running = false;

  constructor(
    readonly tid: number,
    public nt: number,
  ) {}

  /** A record removed meanwhile stays in place until the end, so that nobody misses a turn or runs for a stranger. */
  run(): void {
    this.running = true;
    for (let i = 0; i < this.list.length; i++) {
      const info = this.list[i]!;
      if (!info.callback) continue;
      try {
        info.execute(false);
      } catch (error) {
        faults.report(error);
      }
    }
    this.running = false;
    this.sweep();
  }

  remove(callback: Function, thisObj: unknown): void {
    const info = this.list.findLast((each) => each.checkHandle(callback, thisObj));
    if (!info) return;
    info.onRecycle();
    if (!this.running) this.sweep();
  }

  private sweep(): void {
    let kept = 0;
    for (const info of this.list) {
      if (info.callback) this.list[kept++] = info;
      else info.recycle();
    }
    this.list.length = kept;
  }
}

/** Repeating callbacks by interval, each interval raised to the next multiple of 10 ms. */
class TimerUtil {
  /** By rising interval. */
  private buckets: Bucket[] = [];
  private now = 0;

  add(interval: number, callback: Function, thisObj?: unknown, ...args: unknown[]): void {
    CallbackInfo.addToList(this.bucket(adjust(interval)).list, callback, thisObj, ...args);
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

  /** Replaces the array, because a tick may be walking the old one. */
  private drop(bucket: Bucket): void {
    this.buckets = this.buckets.filter((each) => each !== bucket);
  }
}

const adjust = (interval: number): number => Math.ceil(interval / 10) * 10;

export const timerUtil = new TimerUtil();
