import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { faults } from '#engine/faults';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { Global } from './Global';
import { tickMgr } from './tickMgr';
import { timerUtil } from './timerUtil';

const calls: string[] = [];
const call = (name: string) => () => calls.push(name);

Global.initTick();
beforeEach(() => {
  useSteppedClock();
  stepFrame();
  calls.length = 0;
});
afterEach(() => vi.useRealTimers());

describe('call-later', () => {
  it('runs delayed calls in the first frame after their delay, starting with the one scheduled last', () => {
    Global.callLater(call('a'), 100);
    Global.callLater(call('b'), 100);
    stepFrame(100);
    expect(calls).toEqual([]);
    stepFrame(1);
    expect(calls).toEqual(['b', 'a']);
  });

  it('scheduling the same callback again replaces its earlier delayed call, including delay and arguments', () => {
    const say = (text: string) => calls.push(text);
    Global.callLater(say, 10, calls, 'first');
    Global.callLater(say, 50, calls, 'second');
    stepFrames(48);
    expect(calls).toEqual([]);
    stepFrames(48);
    expect(calls).toEqual(['second']);
  });

  it('a delayed call can schedule itself again, and a cancelled one never runs', () => {
    const again = () => {
      calls.push('again');
      if (calls.length < 3) Global.callLater(again, 16);
    };
    Global.callLater(again, 16);
    const cancelled = call('cancelled');
    Global.callLater(cancelled, 16);
    Global.clearCallLater(cancelled);
    stepFrames(200);
    expect(calls).toEqual(['again', 'again', 'again']);
  });

  it("keeps delays right when the device's clock is set back by an hour", () => {
    Global.callLater(call('due'), 1000);
    vi.setSystemTime(Date.now() - 3_600_000);
    stepFrames(1100);
    expect(calls).toEqual(['due']);
  });
});

describe('interval timers', () => {
  it('runs timers of nearly equal intervals in the same frame, and lets a timer remove itself', () => {
    const names = ['a', 'b', 'c'];
    const timers = names.map((name) => () => {
      calls.push(name);
      if (name === 'a') timerUtil.remove(1000, timers[0]!);
    });
    timers.forEach((timer, i) => {
      timerUtil.add(i === 1 ? 995 : 1000, timer);
    });
    stepFrames(2100);
    expect(calls).toEqual(['a', 'b', 'c', 'b', 'c']);
    for (const timer of timers) timerUtil.remove(1000, timer);
  });

  it('runs a timer once per frame, even if its callback starts it again', () => {
    const late = call('late');
    const again = () => {
      calls.push('again');
      timerUtil.remove(1000, again);
      timerUtil.add(1000, again);
      timerUtil.add(1000, late);
    };
    timerUtil.add(1000, again);
    stepFrames(1100);
    expect(calls).toEqual(['again', 'late']);
    stepFrames(1100);
    expect(calls).toEqual(['again', 'late', 'again', 'late']);
    for (const timer of [again, late]) timerUtil.remove(1000, timer);
  });
});

describe('tick manager', () => {
  it('runs the newest frame callback first, and lets callbacks add or remove others', () => {
    const late = call('late');
    const victim = call('victim');
    const first = () => {
      calls.push('first');
      tickMgr.remove(victim);
      tickMgr.add(late);
    };
    tickMgr.add(victim);
    tickMgr.add(first);
    expect(tickMgr.add(first)).toBe(false);
    stepFrame();
    expect(calls).toEqual(['first']);
    stepFrame();
    expect(calls).toEqual(['first', 'late', 'first']);
    tickMgr.remove(first);
    tickMgr.remove(late);
  });
});

it('if a frame callback or delayed call throws an error, reports it once and still runs the others', () => {
  const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
  const fail = () => {
    throw new Error('broken');
  };
  const alive = call('alive');
  tickMgr.add(alive);
  tickMgr.add(fail);
  Global.callLater(call('due'), 16);
  Global.callLater(fail, 16);
  stepFrames(48);
  expect(calls).toEqual(['alive', 'due', 'alive', 'alive']);
  expect(report).toHaveBeenCalledTimes(2);
  report.mockRestore();
  tickMgr.remove(alive);
  tickMgr.remove(fail);
});
