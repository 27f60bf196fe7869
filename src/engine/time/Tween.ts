import { faults, guard } from '../faults';
import { type Ease, linear } from './ease';
import { PropertyChange } from './PropertyChange';
import { ticker } from './ticker';

type Numbers = Record<string, number>;

interface Step {
  next: Step | undefined;
  duration: number;
  ease?: Ease;
  changes?: readonly PropertyChange[];
  callback?: () => unknown;
}

export interface TweenSettings {
  /** Whether the tween restarts at its end. */
  loop?: boolean;
  /** Called after every change of the target. */
  onStep?: (() => unknown) | undefined;
}

/**
 * Changes numbers of an object over time, step by step: `getTween(unit).to({ x: 100 }, 500).wait(200).call(land,
 * this)`.
 *
 * The target is read only when a step is added. Some targets round the values that they receive, and would never move
 * if the tween continued from those.
 */
export class Tween {
  loop = false;
  onStep: (() => unknown) | undefined;

  private first: Step | undefined;
  private last: Step | undefined;
  /** The step of the tween that is running. */
  private step: Step | undefined;
  /** Values that the target will have at the end of all steps that have been added so far. */
  private readonly finalValues: Numbers = {};
  private total = 0;
  private removed = false;
  /** Start time of the running step. The first one starts when the tween is created. */
  private begin = ticker.now;

  constructor(readonly target: object) {}

  to(values: Readonly<Numbers>, duration = 0, ease: Ease = linear): this {
    const changes = Object.entries(values).map(([key, end]) => {
      const start = this.finalValues[key] ?? (this.target as Numbers)[key]!;
      return new PropertyChange(this.target, key, start, end);
    });
    Object.assign(this.finalValues, values);
    return this.add({ next: undefined, duration, ease, changes });
  }

  wait(duration: number): this {
    return this.add({ next: undefined, duration });
  }

  call(callback: Function, receiver?: unknown, args: readonly unknown[] = []): this {
    return this.add({
      next: undefined,
      duration: 0,
      callback: () => guard(callback, receiver, args),
    });
  }

  remove(): void {
    this.removed = true;
  }

  /** Advances the tween to a time. Returns false when the tween is finished. */
  advance(now: number): boolean {
    let lap = 0;
    while (!this.removed) {
      const { step } = this;
      if (!step) {
        if (!this.loop) return false;
        this.step = this.first;
        if (this.total === 0 || lap++ > 0) return true;
        this.skipLaps(now);
        continue;
      }
      if (now - this.begin < step.duration) {
        this.write(step, (now - this.begin) / step.duration);
        return true;
      }
      this.finish(step);
    }
    return false;
  }

  private add(step: Step): this {
    if (this.last) this.last.next = step;
    else this.first = step;
    this.last = step;
    this.step ??= step;
    this.total += step.duration;
    return this;
  }

  private finish(step: Step): void {
    this.begin += step.duration;
    this.step = step.next;
    this.write(step, 1);
    if (!this.removed) step.callback?.();
  }

  private write({ changes, ease }: Step, share: number): void {
    if (!changes) return;
    const done = share === 1 ? 1 : ease!(share);
    for (let i = 0; i < changes.length; i++) changes[i]!.apply(done);
    if (this.onStep) guard(this.onStep, undefined);
  }

  /** Skips complete repetitions of a looping tween after a long pause. */
  private skipLaps(now: number): void {
    this.begin += Math.floor((now - this.begin) / this.total) * this.total;
  }
}

const running: Tween[] = [];
const byTarget = new Map<object, Tween[]>();

/** Creates a tween of the target. `override` first removes its other tweens. */
export function getTween(target: object, settings?: TweenSettings, override = false): Tween {
  if (override) removeTweens(target);
  const tween = Object.assign(new Tween(target), settings);
  const others = byTarget.get(target);
  if (others) others.push(tween);
  else byTarget.set(target, [tween]);
  running.push(tween);
  return tween;
}

/** Removes all tweens of the target without calling back. The target keeps its present values. */
export function removeTweens(target: object): void {
  for (const tween of byTarget.get(target) ?? []) tween.remove();
  byTarget.delete(target);
}

ticker.tweens.add((now) => {
  const count = running.length;
  let kept = 0;
  for (let i = 0; i < count; i++) {
    const tween = running[i]!;
    if (goOn(tween, now)) running[kept++] = tween;
    else forget(tween);
  }
  // Keep the tweens that callbacks have added to the end of the list meanwhile. They start in the next frame.
  running.copyWithin(kept, count);
  running.length -= count - kept;
});

/** Advances a tween. Returns false, which removes the tween, when it is finished or has caused an error. */
function goOn(tween: Tween, now: number): boolean {
  try {
    return tween.advance(now);
  } catch (error) {
    faults.report(error);
    return false;
  }
}

function forget(tween: Tween): void {
  const others = byTarget.get(tween.target);
  const index = others?.indexOf(tween) ?? -1;
  if (index >= 0) others!.splice(index, 1);
  if (others?.length === 0) byTarget.delete(tween.target);
}
