import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { dispatch, facade } from '#framework/core/Facade';
import { Proxy } from '#framework/core/Proxy';
import { alarmClock } from '#framework/time/AlarmClock';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { AdditionRequest } from './AdditionRequest';

const asked: string[] = [];

class TitleService extends Proxy {
  protected override _startSync(): void {
    this.selfReady();
  }
  titleGetInfo_C2S(): void {
    asked.push('titles');
  }
}
class UpRankService extends TitleService {
  upRankGetInfo_C2S(): void {
    asked.push('ranks');
  }
}

Global.initTick();
facade.registerInlineProxy(TitleService, 61);
facade.registerInlineProxy(UpRankService, 66);
alarmClock.start();
new AdditionRequest();

beforeEach(() => {
  useSteppedClock(new Date(2026, 4, 20, 23, 50));
  stepFrame();
  asked.length = 0;
});
afterEach(() => vi.useRealTimers());

const sleep = (ms: number) => {
  vi.setSystemTime(Date.now() + ms);
};

it.each([16, 17, 33, 990])(
  "requests the new day's data once at midnight with frames of %i ms",
  (frame) => {
    dispatch(Events.LOGIN_COMPLETED);
    stepFrames(15 * 60_000, frame);
    expect(asked).toEqual(['titles', 'ranks']);
    dispatch(Events.SOCKET_CLOSED);
    dispatch(Events.LOGIN_COMPLETED);
    stepFrames(2000);
    expect(asked).toHaveLength(2);
  },
);

it("requests the new day's data once with the next login if the phone slept over midnight", () => {
  dispatch(Events.LOGIN_COMPLETED);
  stepFrames(1100);
  sleep(8 * 3_600_000);
  dispatch(Events.SOCKET_CLOSED);
  stepFrames(5000);
  expect(asked).toEqual([]);
  dispatch(Events.LOGIN_COMPLETED);
  stepFrames(5000);
  expect(asked).toEqual(['titles', 'ranks']);
});
