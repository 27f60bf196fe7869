import { afterEach, expect, it, vi } from 'vitest';
import '../../../test/field';
import { stepFrames, useSteppedClock } from '../../../test/frames';
import { stage } from '../../../test/screens';
import { MapEffect } from './MapEffect';

afterEach(() => {
  vi.useRealTimers();
});

it('keeps touches away until it has opened again, also when it closes twice', () => {
  useSteppedClock();
  const curtain = new MapEffect();
  const isClosed = () => stage.hitTest(300, 500) !== stage;
  curtain.show();
  stepFrames(1000);
  curtain.show();
  stepFrames(1550);
  expect(isClosed()).toBe(true);
  stepFrames(100);
  expect(isClosed()).toBe(false);
});
