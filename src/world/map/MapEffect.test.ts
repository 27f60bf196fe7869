import { afterEach, expect, it, vi } from 'vitest';
import { Events } from '#framework/core/Events';
import { on } from '#framework/core/Facade';
import '../../../test/field';
import { stepFrames, useSteppedClock } from '../../../test/frames';
import { stage } from '../../../test/screens';
import { MapEffect } from './MapEffect';

afterEach(() => {
  vi.useRealTimers();
});

it('blocks touches during the animation between two maps, even if the animation starts again before its end', () => {
  useSteppedClock();
  const curtain = new MapEffect();
  const finished = vi.fn();
  on(Events.MAP_EFFECT_FINISHED, finished);
  const isClosed = () => stage.hitTest(300, 500) !== stage;
  curtain.show();
  stepFrames(1000);
  curtain.show();
  stepFrames(1550);
  expect([isClosed(), finished.mock.calls.length]).toEqual([true, 0]);
  stepFrames(100);
  expect([isClosed(), finished.mock.calls.length]).toEqual([false, 1]);
});
