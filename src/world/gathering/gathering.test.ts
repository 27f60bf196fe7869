import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { MapType } from '#tables/map/MapType';
import { createHero, line } from '../../../test/field';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { clearMap } from '../map/clearMap';
import { ControlState } from '../units/control/UnitEntity';

const POINT = 5;
const FAR_POINT = 6;
let requests: object[];

beforeEach(() => {
  useSteppedClock();
  requests = [];
  line.answer = (cmd, record) => cmd === 1208 && requests.push(record);
  createHero();
  Core.isLoginEnterMap = true;
  const mapType = MapType.CAMP_BATTLE;
  line.push(1201, { code: { ok: true }, mapId: 2001, line: 1, x: 11, y: 44, mapType });
  line.push(1108, { collectionDTOs: [{ guid: POINT, templateId: '1', x: 11, y: 42 }] });
  stepFrame();
  Core.unitEntity!.changeState(ControlState.STANDBY);
  Core.unitEntity!.target = POINT;
});
afterEach(() => {
  clearMap();
  Core.unitEntity = undefined;
  vi.useRealTimers();
});

it('gathering takes five seconds, and ends with a single request', () => {
  stepFrames(4500);
  expect(Core.unitEntity!.state).toBe(ControlState.GATHERING);
  expect(requests).toEqual([]);
  stepFrames(10_000);
  expect(requests).toEqual([{ guid: POINT }]);
});

it('the hero walks to a distant gathering point, and stops gathering there if the server refuses', () => {
  line.push(1108, { collectionDTOs: [{ guid: FAR_POINT, templateId: '1', x: 11, y: 30 }] });
  stepFrame();
  Core.unitEntity!.target = FAR_POINT;
  stepFrames(12_000);
  expect(requests).toEqual([{ guid: FAR_POINT }]);
  line.push(1208, { code: { ok: false, code: 2101 } });
  stepFrames(100);
  expect(Core.unitEntity!.state).toBe(ControlState.STANDBY);
});

it('stops gathering without a request when the hero does something else', () => {
  stepFrames(3000);
  Core.unitEntity!.changeState(ControlState.WAIT);
  stepFrames(5000);
  expect(requests).toEqual([]);
});

it('stops gathering without a request when the hero dies', () => {
  stepFrames(3000);
  line.push(1304, { dto: { guid: Core.hero!.id, curHp: 0, maxHp: 100 } });
  stepFrames(5000);
  expect(requests).toEqual([]);
});

it('shows a gathering point only once if the server sends it twice, and removes it when the server says so', () => {
  const count = () => layerTree.getLayer(LayerId.UNITS)!.children.length;
  const before = count();
  line.push(1108, { collectionDTOs: [{ guid: POINT, templateId: '1', x: 11, y: 40 }] });
  stepFrame();
  expect(count()).toBe(before);
  line.push(1138, { guids: [POINT, 77] });
  stepFrame();
  expect(count()).toBe(before - 1);
});
