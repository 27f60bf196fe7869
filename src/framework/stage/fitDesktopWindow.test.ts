/*
 * Drives the delayed fitting of the stage with a stepped clock and a stubbed window size. Both
 * cases go through the same sequence of a first request, a resize event and the end of the delay,
 * and differ in the final size and the number of notices.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Stage } from '#engine/display/Stage';
import { stepFrames, useSteppedClock } from '../../../test/frames';
import { Global } from '../clock/Global';
import { Events } from '../core/Events';
import { facade } from '../core/Facade';
import { fitDesktopWindow } from './fitDesktopWindow';

Global.initTick();
beforeEach(() => {
  useSteppedClock();
  stepFrames(16);
  vi.spyOn(console, 'info').mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it.each([
  ['takes the size of a wide window', 1280, 720, 1280, 720, 1],
  ['keeps the size of a phone in a narrow window', 600, 720, 640, 1136, 0],
])('on a desktop, the stage %s', (_, w, h, width, height, notices) => {
  const resized = vi.fn();
  // A separate event target keeps the resize listener off the real global object, where it would
  // outlast the test.
  const window = new EventTarget();
  vi.stubGlobal('addEventListener', window.addEventListener.bind(window));
  vi.stubGlobal('innerWidth', w);
  vi.stubGlobal('innerHeight', h);
  facade.on(Events.STAGE_RESIZED, ({ data }) => resized(data));
  const stage = new Stage();
  stage.scaleMode = 'showAll';
  fitDesktopWindow(stage);
  stepFrames(200);
  window.dispatchEvent(new Event('resize'));
  stepFrames(200);
  // 400 ms have passed since the first request, more than the delay of 300 ms, but the resize
  // event has started the delay again.
  expect([stage.width, stage.height]).toEqual([640, 1136]);
  stepFrames(600);
  expect([stage.width, stage.height]).toEqual([width, height]);
  // A width of 600 leaves the stage at the size of a phone, so `fit` returns before it sends a
  // notice.
  expect(resized.mock.calls).toEqual(Array(notices).fill([{ w, h }]));
  facade.removeListeners(Events.STAGE_RESIZED);
});
