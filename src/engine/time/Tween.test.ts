/*
 * Checks tweens and the timer against a clock that moves only by hand. Each test sets up its
 * target, then moves the faked date and steps the shared ticker, and looks at the values and
 * callbacks that result. The ticker and the list of running tweens outlive a test, so a tween that
 * never ends must be removed by its test.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { quadIn } from './ease';
import { Timer } from './Timer';
import { getTween, removeTweens } from './Tween';
import { ticker } from './ticker';

beforeEach(() => {
  // Only Date is faked; frames come from explicit ticker steps.
  vi.useFakeTimers({ toFake: ['Date'] });
  pass(0);
});
afterEach(() => {
  vi.useRealTimers();
});

function pass(milliseconds: number): void {
  vi.setSystemTime(Date.now() + milliseconds);
  ticker.step();
}

describe('tweens', () => {
  it('an animation does not get stuck if the animated object rounds its position to whole numbers', () => {
    const unit = {
      place: 0,
      get x() {
        return this.place;
      },
      set x(value) {
        this.place = Math.trunc(value);
      },
    };
    getTween(unit).to({ x: 10 }, 1000);
    // Each frame adds 0.1, which truncation would swallow if the tween read x back. It computes
    // from its stored start instead: 500 of 1000 ms gives 5.
    for (let i = 0; i < 50; i++) pass(10);
    expect(unit.x).toBe(5);
  });

  it('runs the steps of a tween in sequence; time left over in a frame counts for the next step', () => {
    const log: unknown[] = [];
    const target = { x: 0, y: 1 };
    getTween(target, { onStep: () => log.push(target.x) })
      .to({ x: 10 }, 100)
      .call((word: string) => log.push(word), null, ['there'])
      .wait(50)
      .to({ x: 20, y: 2 }, 100, quadIn);
    // Frames fall at 60, 120, 200 and 300 ms. The wait runs from 100 to 150, so at 200 the last
    // step is half done: 10 + 10 * 0.25 = 12.5.
    for (const milliseconds of [60, 60, 80, 100]) pass(milliseconds);
    expect(log).toEqual([6, 10, 'there', 12.5, 20]);
    expect(target).toEqual({ x: 20, y: 2 });
  });

  it('a tween advances by the real time that has passed, also after 60 s in the background', () => {
    const target = { x: 0 };
    getTween(target).to({ x: 100 }, 100_000);
    pass(60_000);
    expect(target.x).toBe(60);
  });

  it('counts the time of a tween from its creation, not from the previous frame', () => {
    const target = { x: 0 };
    // The clock moves without a frame; counting from the previous frame would give 40 instead of
    // 10.
    vi.setSystemTime(Date.now() + 300);
    getTween(target).to({ x: 100 }, 1000);
    pass(100);
    expect(target.x).toBe(10);
  });

  it('a tween without a duration sets its final values in the next frame', () => {
    const target = { x: 0 };
    getTween(target).to({ x: 5 });
    expect(target.x).toBe(0);
    pass(0);
    expect(target.x).toBe(5);
  });

  it('calls no callbacks of a removed tween, even if another callback removed it in the same frame', () => {
    const target = { x: 0 };
    const late = vi.fn();
    getTween(target)
      .to({ x: 1 }, 10)
      .call(() => removeTweens(target))
      .call(late);
    // Created second, so it is still waiting for its turn in the frame when the first tween
    // removes both.
    getTween(target).wait(10).call(late);
    pass(20);
    pass(20);
    expect(late).not.toHaveBeenCalled();
    expect(target.x).toBe(1);
  });

  it('replaces the running tweens of the same target on request', () => {
    const target = { x: 0 };
    getTween(target).to({ x: 100 }, 100);
    getTween(target, {}, true).to({ x: -100 }, 100);
    pass(50);
    expect(target.x).toBe(-50);
  });

  it('repeats a looping tween, but does not catch up on the loops missed during a long pause', () => {
    const target = { x: 0 };
    const lap = vi.fn();
    getTween(target, { loop: true }).to({ x: 100 }, 100).call(lap);
    pass(130);
    expect(target.x).toBe(30);
    pass(100_000);
    // The second pass ends one lap, then skips 999 whole laps and keeps the 30 ms left over.
    expect(target.x).toBe(30);
    expect(lap).toHaveBeenCalledTimes(2);
    removeTweens(target);
  });
});

it('a timer fires at most once a frame, and stops after the given number of times', () => {
  const log: string[] = [];
  const timer = new Timer(10, 3);
  timer.on('timer', () => log.push('timer'));
  timer.on('timerComplete', () => log.push('complete'));
  timer.start();
  // Calls come at 55, 65 and 75 ms. The long frame fires once and moves the due time to 65; the
  // last frame finds the timer stopped.
  for (const milliseconds of [5, 50, 10, 10, 10]) pass(milliseconds);
  expect(log).toEqual(['timer', 'timer', 'timer', 'complete']);
});
