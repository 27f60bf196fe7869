import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { recyclable } from '#framework/core/recyclable';
import { singleton } from '#framework/core/singleton';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { Domain } from '#world/units/Domain';
import { FightController } from '#world/units/FightController';
import { GUnit } from '#world/units/GUnit';
import { UnitSetting } from '#world/units/UnitSetting';
import { UnitState } from '#world/units/UnitState';
import { createHero } from '../../../test/field';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { LordFall } from './LordFall';

let lord: GUnit;
let fall: LordFall;

beforeEach(() => {
  useSteppedClock();
  createHero();
  stepFrame();
  lord = recyclable(GUnit);
  lord.guid = 5;
  lord.initialize('NA10', new UnitSetting());
  Object.assign(lord, { x: 300, y: 400 });
  singleton(FightController).addEntity(lord, Domain.MONSTER);
  fall = new LordFall();
  fall.begin(lord);
});
afterEach(() => {
  fall.dispose();
  singleton(FightController).removeEntity(5);
  vi.useRealTimers();
});

const left = () => layerTree.getLayer(LayerId.EFFECTS)!.children.at(-1);

it('the defeated lord of the opening battle turns white, bursts into pieces and leaves only a sword', () => {
  stepFrames(400);
  expect([lord.state, lord.x, lord.y]).toEqual([UnitState.DYING, 300, 400]);
  expect(lord.body.filters).toHaveLength(1);
  stepFrames(200);
  expect(singleton(FightController).getEntity(5)).toBeUndefined();
  expect(lord.body.filters).toBeNull();
  expect(left()).toMatchObject({ x: 300, y: 400 });
  expect(left()!.children.length).toBeGreaterThan(20);
  stepFrames(2500);
  expect(left()!.children).toHaveLength(1);
});

it('removes the white light of the defeated lord when the player skips the opening battle', () => {
  const { stage } = resizeMgr;
  const shown = stage.children.length;
  stepFrames(100);
  fall.dispose();
  expect(stage.children).toHaveLength(shown - 1);
  expect(lord.body.filters).toBeNull();
  stepFrames(1000);
  expect(singleton(FightController).getEntity(5)).toBe(lord);
});
