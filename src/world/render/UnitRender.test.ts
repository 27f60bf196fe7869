import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DisplayObject } from '#engine/display/DisplayObject';
import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { recyclable } from '#framework/core/recyclable';
import { stepFrame, useSteppedClock } from '../../../test/frames';
import { UnitState } from '../units/UnitState';
import { ActionInfo } from './frames/ActionInfo';
import type { UnitRes } from './frames/UnitRes';
import { ResBitmap } from './ResBitmap';
import { UnitRender } from './UnitRender';

/** An attack that hits on its third and on its last frame */
const attack = ActionInfo.fromData(
  [
    [
      [11, 0, 50],
      [11, 1, 5],
      [11, 2, 100, 1],
      [11, 3, 100, 2],
    ],
  ],
  11,
);

let log: string[];
let render: UnitRender;
let model: DisplayObject;
const unit = {
  state: UnitState.LIVE as number,
  getActionInfo: () => attack,
  dispatchEvent: (event: number) => log.push(`event ${event}`),
  playComplete: () => log.push('complete'),
  onRenderFrame: () => {},
};

Global.initTick();
beforeEach(() => {
  useSteppedClock();
  stepFrame();
  log = [];
  model = new DisplayObject();
  render = recyclable(UnitRender);
  render.initialize(unit, model);
});
afterEach(() => {
  render.recycle();
  vi.useRealTimers();
});

function tick(ms = 16): void {
  stepFrame(ms);
  render.doData(Global.now);
  render.render(Global.now);
}

it('reports each hit of an attack animation once, and before the animation ends', () => {
  render.actionInfo = attack;
  for (let passed = 0; passed < 90; passed += 16) tick();
  tick(150);
  while (!log.includes('complete')) tick();
  expect(log).toEqual(['event 1', 'event 2', 'complete']);
});

it('reports all hits of an attack animation in order on a slow phone, without a longer animation', () => {
  render.actionInfo = attack;
  for (let frame = 0; frame < 3; frame++) tick(120);
  expect(log.slice(0, 3)).toEqual(['event 1', 'event 2', 'complete']);
});

it.each([
  [2, -1, 1, 2],
  [6, -1, -1, 2],
  [7, -1, -1, 1],
  [6, 4, 1, 4],
])(
  'draws a unit that looks in direction %i (fixed direction: %i) at scale %i, with the pictures of direction %i',
  (face, own, scale, d) => {
    render.actionInfo = ActionInfo.fromData([[[0, 0, 100, 0, own]]], 0);
    render.faceTo = face;
    tick();
    expect([model.scaleX, render.d]).toEqual([scale, d]);
  },
);

it('updates a unit as soon as it comes into view', () => {
  const part = model.addChild(recyclable(ResBitmap));
  const draw = vi.fn(() => true);
  part.res = { draw } as unknown as UnitRes;
  const isLeftOut = vi.spyOn(part, 'wasLeftOut', 'get').mockReturnValue(true);
  render.actionInfo = attack;
  part.isBehind = true;
  tick();
  draw.mockClear();
  tick();
  expect(draw).not.toHaveBeenCalled();
  isLeftOut.mockReturnValue(false);
  tick();
  expect(draw).toHaveBeenCalledOnce();
});

it('goes on drawing a unit that has died', () => {
  const draw = vi.fn(() => true);
  model.addChild(recyclable(ResBitmap)).res = { draw } as unknown as UnitRes;
  tick();
  draw.mockClear();
  unit.state = UnitState.DEAD;
  tick();
  unit.state = UnitState.LIVE;
  expect(draw).toHaveBeenCalledOnce();
  expect(log).toEqual([]);
});

it('a unit counts as loaded when each part of its figure has shown a picture for the direction of the unit', () => {
  const draw = vi.fn((part: ResBitmap) => part.parent!.dispatch(Events.TEXTURE_READY));
  const complete = vi.fn();
  for (let part = 0; part < 2; part++) {
    model.addChild(recyclable(ResBitmap)).res = { draw } as unknown as UnitRes;
  }
  model.on(Events.UNIT_RESOURCES_READY, complete);
  expect(render.isResCompleted).toBe(false);
  tick();
  expect(render.isResCompleted).toBe(true);
  expect(complete).toHaveBeenCalledTimes(1);
  render.faceTo = 3;
  expect(render.isResCompleted).toBe(false);
});
