import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { Rectangle } from '#engine/geometry';
import { Core } from '#framework/core/Core';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { $DD } from '#tables/DD';
import type { MapEfCfg } from '#tables/map/MapEfCfg';
import { countActivity } from '../../../../test/field';
import { stepFrame, stepFrames, useSteppedClock } from '../../../../test/frames';
import { MapInfo } from '../MapInfo';
import { DecorateElementMgr } from './DecorateElementMgr';

const MAP = 1002;
const layer = () => layerTree.getLayer(LayerId.EFFECTS)!;

let decorations: DecorateElementMgr;
let map: MapInfo;

beforeEach(() => {
  useSteppedClock();
  stepFrame();
  Core.mapId = MAP;
  // Without a row in this table, the map is decorated with clouds.
  delete $DD.MapEf[MAP];
  decorations = new DecorateElementMgr();
  map = new MapInfo();
  map.cloudUp = [
    [5, 20],
    [8, 20],
    [30, 20],
  ];
});
afterEach(() => {
  decorations.removeAll();
  vi.useRealTimers();
});

/** Shows another part of the map. */
function look(x: number): void {
  const view: Rectangle = { x, y: 0, width: 690, height: 1186 };
  layerTree.getLayer(LayerId.NEAR_WORLD)!.clipRect = view;
  decorations.decorate(map, 'near', view);
}

function setEffect(row: Partial<MapEfCfg>): void {
  $DD.MapEf[MAP] = { id: MAP, type: 1, ef: 'dot', params: [], ...row } as MapEfCfg;
}

it('places one cloud at each visible point of a map, and a new one when the old cloud has gone', () => {
  look(0);
  look(10);
  expect(layer().children).toHaveLength(2);
  const [first] = layer().children;
  expect(first!.children).toHaveLength(1);
  layer().removeChild(first!);
  // A removed cloud releases its picture, because the picture would keep the cloud in memory.
  expect(first!.children).toHaveLength(0);
  look(0);
  expect(layer().children).toHaveLength(2);
  decorations.removeAll();
  expect(layer().children).toHaveLength(0);
});

it('lets meteors fly through given points of a map until these points are out of view', () => {
  const before = countActivity();
  setEffect({ params: ['360', '1000', '1000'] });
  look(0);
  const [meteor] = layer().children;
  const start = meteor!.x;
  expect(start).toBeGreaterThan(690);
  stepFrames(500);
  expect(meteor!.x).toBeCloseTo(5 * 64 + 32, -2);
  stepFrames(500);
  expect(meteor!.x).toBeGreaterThan(690);
  look(400);
  stepFrame();
  expect(layer().children).toHaveLength(1);
  look(1000);
  stepFrame();
  expect(layer().children).toHaveLength(0);
  expect(countActivity()).toEqual(before);
});

it('plays decorations other than clouds and meteors without moving them', () => {
  setEffect({ type: 2 });
  look(0);
  stepFrames(3000);
  expect(layer().children.map(({ x, y }) => [x, y])).toEqual([
    [352, 656],
    [544, 656],
  ]);
});
