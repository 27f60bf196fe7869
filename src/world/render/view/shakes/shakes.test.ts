/*
 * Runs the presets of `ShakeManage` on a ground layer under a stepped clock. `watch` advances the
 * time and collects what `place` reads after each frame.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DisplayObject } from '#engine/display/DisplayObject';
import { Global } from '#framework/clock/Global';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { stepFrame, useSteppedClock } from '../../../../../test/frames';
import { ShakeManage } from './ShakeManage';

Global.initTick();
beforeEach(() => {
  useSteppedClock();
  layerTree.root = new DisplayObject();
  layerTree.addCfgs(LayerId.GROUND);
  stepFrame();
});
afterEach(() => vi.useRealTimers());

const ground = () => layerTree.getLayer(LayerId.GROUND)!;

const place = () => `${ground().x + 0},${ground().y + 0}`;

/** Returns the position of the ground after each of the given number of steps. */
const watch = (steps: number): string[] =>
  Array.from({ length: steps }, () => {
    // The presets keep the default gap of 30 milliseconds, so one frame makes exactly one step.
    stepFrame(30);
    return place();
  });

// Positions are cut to whole pixels: the first step of preset 1 has radius 5 and an angle of 60
// degrees, so 2.5 and 4.33 become 2 and 4.
it.each([
  [1, 13, ['2,4', '-2,3', '-4,0']],
  [2, 12, ['4,0', '4,0', '0,0', '-4,0']],
  [3, 12, ['0,20', '0,20', '0,0', '0,-20']],
  [4, 5, ['5,2', '6,7', '2,9', '0,5']],
  [5, 21, ['32,23', '11,36']],
])(
  'shakes the screen by preset %i, which takes %i steps and ends in the original position',
  (preset, steps, begin) => {
    new ShakeManage().shakeStage(preset);
    const way = watch(steps + 2);
    expect(way.slice(0, begin.length)).toEqual(begin);
    expect(way.slice(steps - 1)).toEqual(['0,0', '0,0', '0,0']);
  },
);

it('ends the running screen shake when another one starts', () => {
  const manager = new ShakeManage();
  manager.shakeStage(5);
  watch(2);
  manager.shakeStage(3);
  // The old shake puts the ground back within the call, before another frame passes.
  expect(place()).toBe('0,0');
  expect(watch(2)).toEqual(['0,20', '0,20']);
});
